#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIBoosterCardsPage;
class GUIBoosterPack;
class GUICard;
class GUICardDeckPageControl;
class GUIMovie;

// Shows the opening of a pack: it comes near and burns away from its cards, which then fly one after another to their
// places on the page of new cards.
class GUIBoosterFireUnwarp : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows how the pack burns and its cards fly to the page; for nullptr only the cards fly. In the end it calls
    // CardDeckBoosterController::endUnpacking().
    void unpack(GUIBoosterPack* pack, GUIBoosterCardsPage* page);
    // Cuts the opening short, since the player has turned away from it: all cards lie in their places at once, and wait
    // there until he comes back. Also ends the flight of cards to their categories.
    void finish();

    // Shows how the new cards are filed into the card book: they fly to the buttons of their categories.
    void flyToCategories(const GUIBoosterCardsPage& page, GUICardDeckPageControl& control);

protected:
    void build() override;

private:
    void burn();
    void removePack();
    // Lays the cards on a stack, and lets them fly from there after so many seconds.
    void dealCards(double nDelay);
    void onCardArrived(int nCard);
    void end();
    // Makes the copy of a card that flies. The card itself stays in its place on the page.
    static Ref<GUICard> copyOf(const GUICard& card, Sprite* spParent);

    Ref<GUIMovie> _fire;
    // The pack that comes near and burns; nullptr before and after that.
    Ref<GUIBoosterPack> _pack;
    // The page of new cards; nullptr while no pack is being opened.
    Ref<GUIBoosterCardsPage> _page;
    // The copies that fly to the page, in the order of its cards.
    QList<Ref<GUICard>> _flying;
    // The copies that fly to the buttons of their categories.
    QList<Ref<GUICard>> _filed;
};
