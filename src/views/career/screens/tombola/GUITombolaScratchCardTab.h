#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_lottery_booth_ticket;
class GUIImage;
class GUIInfoContainer;
class GUISpendStarsButton;
class GUITombolaScratchCard;
class GUIWindow;
class GUI_KQ_Button;
class GameDataEvent;
class ScratchCards;

// The scratch cards as a stack. The player rubs the one on top and collects what it brings. When none is left, he buys
// new ones or waits for a free one.
class GUITombolaScratchCardTab : public GUIElement {
public:
    GUITombolaScratchCardTab(Sprite* spParent, const Ref<ScratchCards>& cards) : GUIElement(spParent), _cards(cards) {}

protected:
    void build() override;

private:
    static constexpr int BUTTONS = 3;

    void buildButtons();
    void onConfig();
    void showPrices();
    void update();
    void updateStack();
    void layOutStack();
    void updateButtons();
    void showEmptyNote();
    void onRedeemed(const GameDataEvent& event);
    // Lets a redeemed card fade. Then the others move to the middle.
    void fadeOut(qint64 nTicket);
    void onFaded();
    // Opens the window that tells of a better skill or of a footballer on loan. There is none for other cards, nor for
    // money and stars, since the header shows them.
    void openPrize(const Data_lottery_booth_ticket& ticket);

    const Ref<ScratchCards> _cards;
    Ref<GUIInfoContainer> _panel;
    Ref<GUIImage> _imgBackground;
    Ref<KQSprite> _spCards;
    // The cards of the stack. The last one lies on top.
    std::vector<Ref<GUITombolaScratchCard>> _shown;
    // The redeemed card while it fades.
    Ref<GUITombolaScratchCard> _fading;
    // Where the row of the cards stands, or to where it moves.
    double _xRow = 0;
    // Whether the last card has gone because it was redeemed, and not by a read or a purchase.
    bool _bHasRedeemed = false;
    // Stands in place of an empty stack, and tells when the next free card comes; nullptr while there are cards.
    Ref<GUIElement> _emptyNote;
    Ref<GUI_KQ_Button> _btnCollect;
    std::array<Ref<GUISpendStarsButton>, BUTTONS> _btnsBuy;
};
