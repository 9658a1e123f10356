#pragma once

#include "frame/cardDeck/CardDeckBoosterController.h"
#include "frame/cardDeck/GUICardDeckPage.h"

class CardPopup;
class ElementEvent;
class GUICard;
class GUICardAmount;
class GUIElementScrollList;
class GUI_KQ_Button;

// The page with the cards that came out of the packs, nine at a time, until they are filed into the book.
class GUIBoosterCardsPage : public GUICardDeckPage {
public:
    explicit GUIBoosterCardsPage(Sprite* spParent);

    QString getPageName() const override;
    void show() override;
    void hide() override;
    void onCardDeckHide() override;

    // Places the cards. Without bShown they stay hidden until showCard() shows them one by one. With bSeen the player
    // has the page before him. Otherwise the cards wait until he comes to it.
    void setCards(QList<CardDeckBoosterController::Card> cards, bool bShown, bool bSeen);
    void showCard(int nIndex);
    // Lets the cards wait until the player comes to the page again.
    void waitForPlayer() { _bSeen = false; }
    void clear();
    const QList<Ref<GUICard>>& cards() const { return _cards; }
    // Returns the cards on the slide that is seen, nine at most.
    QList<Ref<GUICard>> cardsInView() const;

protected:
    void build() override;

private:
    void addCard(GUIElement* slide, const CardDeckBoosterController::Card& entry, bool bShown);
    void enableSorting();
    void onCard(const ElementEvent& event);
    // Files the cards into the book.
    void onSort() { CardDeckBoosterController::getInstance()->sortCards(); }

    Ref<GUIElementScrollList> _list;
    Ref<GUI_KQ_Button> _btnSort;
    QList<Ref<GUICard>> _cards;
    QList<Ref<GUICardAmount>> _amounts;
    // Whether the player has seen the cards.
    bool _bSeen = false;
    const Ref<CardPopup> _popup;
};
