#pragma once

#include "frame/cardDeck/CardDeckBoosterController.h"
#include "look/panels/GUI_KQ_Content.h"

class CardPopup;
class ElementEvent;
class GUIDataGrid;

// A table of all cards from packs that were opened together. A tap on one opens its details.
class GUIBoosterCardTable : public GUI_KQ_Content {
public:
    explicit GUIBoosterCardTable(Sprite* spParent);

    void fillTable(const QList<CardDeckBoosterController::Card>& cards);
    void hide() override;

protected:
    void build() override;

private:
    void onRow(const ElementEvent& event);

    Ref<GUIDataGrid> _dgCardTable;
    const Ref<CardPopup> _popup;
};
