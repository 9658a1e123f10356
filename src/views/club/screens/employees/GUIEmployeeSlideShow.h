#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIButtonRoundArrow;
class GUIEmployeeSlide;
class PageTurner;

// A row of three slides between two arrows. An arrow moves the row by one slide, and so does a swipe; then
// ElementEvent::CHANGE_EVENT follows.
//
//     _letters = make<GUIEmployeeSlideShow>(getContent());
//     _letters->setSize(_width, 360);
//     _letters->setSlides({make<GUIEmployeeApplicationEnvelope>(_letters->spSlideCont()), …});
class GUIEmployeeSlideShow : public GUIElement {
public:
    static constexpr int Slots = 3;

    using GUIElement::GUIElement;

    // Two settings that count only before setSize(): whether after the last slide the first one comes again, and
    // whether the row begins at the right. Then it fades in at its left edge, beyond which it goes on.
    bool bIsRing = false;
    bool bBeginsAtTheRight = false;

    // Returns the parent of the slides.
    KQSprite* spSlideCont() const { return _spSlideCont; }
    // Shows these slides in place of the old ones, which are destroyed.
    void setSlides(const std::vector<Ref<GUIEmployeeSlide>>& slides);
    const std::vector<Ref<GUIEmployeeSlide>>& vectSlides() const { return _slides; }

    // Returns the index of the first of the slides on show.
    int nFirst() const;
    // Moves to these slides, without an event. The row glides to its neighbours, while the player has animations on.
    void showFrom(int nFirst);
    // Shows these slides at once, or the last ones.
    void jumpTo(int nFirst) { turnTo(nFirst, 0); }
    // Places the slides anew. Must follow a change of their sizes.
    void doPositioning();

protected:
    void build() override;

private:
    Ref<GUIButtonRoundArrow> addArrow(bool bIsLeft);
    void buildMask() const;
    GUIEmployeeSlide* slideAt(int nIndex) const;
    QSizeF sizeAt(int nFirst, int nSlot) const;
    // Returns the free room beside each slide; a negative one if three slides are too wide.
    double nRoom(int nFirst) const;
    // Returns where a slide stands when the row begins with another one.
    double placeOf(int nFirst, int nSlot) const;
    // Returns the last index from which the row can begin.
    int nLast() const;
    // The turner's pages have the sign of the way that the finger goes for the next slide.
    int pageOf(int nFirst) const { return bBeginsAtTheRight ? -nFirst : nFirst; }
    void turnTo(int nFirst, double nSeconds);
    void step(int nSteps);
    void onTurnedByFinger(int nPage);
    // Opens the slide in the middle and closes the others, then shows which of the arrows lead on.
    void onNewFirst();
    void updateArrows();

    Ref<KQSprite> _spSlideCont;
    Ref<PageTurner> _turner;
    Ref<GUIButtonRoundArrow> _btnSlideLeft;
    Ref<GUIButtonRoundArrow> _btnSlideRight;
    std::vector<Ref<GUIEmployeeSlide>> _slides;
    // Counts on beyond both ends of a ring.
    int _nFirst = 0;
};
