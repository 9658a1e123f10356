#pragma once

#include "frame/cardDeck/GUICardDeckPage.h"
#include "look/controls/PanelRead.h"

class GUIBoosterCardTable;
class GUIBoosterPack;
class GUIElementScrollList;
class GUI_KQ_Button;
class GUI_KQ_Content;

// The page of the card book with the packs that wait to be opened, four at a time. A tap opens a pack, whose cards the
// GUICardDeck then shows. An opened pack leaves a gap, so that the others stay where they are until the page is shown
// again.
class GUIBoosterPackPage : public GUICardDeckPage {
public:
    explicit GUIBoosterPackPage(Sprite* spParent);

    QString getPageName() const override;
    void show() override;
    void hide() override;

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
    void buildPacks();
    // Takes the slide on view away once all of its packs are opened, unless it is the only one.
    void removeOpenedSlide();
    void enableUnpackingAll();
    void onPack(const Event& event);
    void onUnpackAll();

    Ref<GUI_KQ_Content> _panel;
    Ref<GUIElementScrollList> _list;
    // The packs on the slides, with those that were opened since the slides were built.
    QList<Ref<GUIBoosterPack>> _packs;
    Ref<GUI_KQ_Button> _btnUnpackAll;
    Ref<GUIBoosterCardTable> _cardsTable;
    Weak<GUIBoosterPack> _currentPack;
    PanelRead _read{this};
};
