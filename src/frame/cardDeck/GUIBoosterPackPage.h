#pragma once

#include "frame/cardDeck/GUICardDeckPage.h"
#include "look/controls/PanelRead.h"

class GUIBoosterCardTable;
class GUIBoosterPack;
class GUIElementScrollList;
class GUI_KQ_Button;

// The page of the card book with the packs that wait to be opened, four at a time. A tap opens a pack, whose cards the
// GUICardDeck then shows. While they are still shown, a tap puts them into the book instead.
class GUIBoosterPackPage : public GUICardDeckPage {
public:
    explicit GUIBoosterPackPage(Sprite* spParent);

    QString getPageName() const override;
    void show() override;

    // Returns the pack that was tapped last; nullptr when it is gone.
    GUIBoosterPack* currentBoosterPack() const;
    // Shows, in place of the packs, the cards that came out of all of them.
    void showCardTable();
    void showPacks();

protected:
    void build() override;

private:
    void read();
    void onRefused();
    void updatePacks();
    void enableUnpackingAll();
    void onPack(const Event& event);
    void onUnpackAll();

    Ref<KQSprite> _spPacks;
    Ref<GUIElementScrollList> _list;
    Ref<GUI_KQ_Button> _btnUnpackAll;
    Ref<GUIBoosterCardTable> _cardsTable;
    Weak<GUIBoosterPack> _currentPack;
    PanelRead _read{this};
};
