#pragma once

#include "core/ui/elements/GUIElement.h"

class GUICardDeckPage;
class GUIImage;
class Timeline;

// Turns the pages of the card book like those of a real one. What turns is a picture of a page, in depth and above the
// book. ElementEvent::COMPLETE_EVENT tells that the turn is over.
class GUICardDeckTurn : public GUIElement {
public:
    // Two pages that lie side by side, or a single one.
    using Pages = QList<Ref<GUICardDeckPage>>;

    // The pictures show the book's background behind their pages.
    GUICardDeckTurn(Sprite* spParent, const Ref<GUIImage>& background);

    // Turns from the old pages to the new ones. Both are shown in their places already. The player sees the new ones only
    // when they are uncovered, and the old ones until they are covered.
    void turn(const Pages& from, const Pages& to, bool bForwards);
    bool bIsTurning() const { return _steps != nullptr; }
    // Ends the turn at once, if there is one: only the new pages are seen.
    void finish();

protected:
    void build() override;

private:
    // Turns the leaf between two pages. It lifts off with an old page, and comes down with a new one on its back.
    void turnLeaf();
    void liftOff();
    void comeDown();
    // Turns a page that lies alone: the old one away, or the new one back over it.
    void turnSinglePage();
    // Takes a picture of a page as it looks now.
    void showPicture(const GUICardDeckPage& page, bool bLeft);

    const Ref<GUIImage> _background;
    // The turn under way; nullptr if there is none.
    Ref<Timeline> _steps;
    Pages _from, _to;
    bool _bForwards = true;
};
