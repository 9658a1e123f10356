#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIBoosterCardsPage;
class GUIBoosterPack;
class GUICard;
class GUICardDeckPageControl;
class GUIMovie;

// Shows the opening of a pack: it comes near and burns away, and its cards fly one after another to their places on the
// page of new cards.
class GUIBoosterFireUnwarp : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the opening; without a pack only its cards. In the end it calls CardDeckBoosterController::endUnpacking().
    void unpack(GUIBoosterPack* pack, GUIBoosterCardsPage* page);
    // Cuts the opening short: all cards lie in their places at once.
    void finish();

    // Shows how the new cards are filed into the card book: they fly to the buttons of their categories.
    void flyToCategories(const GUIBoosterCardsPage& page, const GUICardDeckPageControl& control);

protected:
    void build() override;

private:
    void burn();
    void dealCards();
    void onCardArrived(int nCard);
    Ref<GUICard> copyOf(const GUICard& card);

    Ref<GUIMovie> _fire;
    Ref<GUIBoosterPack> _pack;
    Ref<GUIBoosterCardsPage> _page;
    QList<Ref<GUICard>> _flying;
};
