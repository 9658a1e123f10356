#include "views/club/screens/employees/GUIEmployeeSlideShow.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/behavior/PageTurner.h"
#include "core/util/MathUtils.h"
#include "look/controls/GUIButtonRoundArrow.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/employees/GUIEmployeeSlide.h"

static constexpr double ArrowSize = 30, Gap = 10, Seconds = 0.4;

void GUIEmployeeSlideShow::build()
{
    const double x = ArrowSize + Gap, w = _width - 2 * x;
    const Ref<KQSprite> spArea = SpritePool::getSprite(getContent());
    spArea->x(x);
    // Draws an invisible ground, so that the finger can move the row from anywhere.
    Pen(spArea).drawRect(0, 0, w, _height, {0, 0});
    _spSlideCont = SpritePool::getSprite(spArea);
    buildMask();
    // turnTo() disables the arrows until the row has arrived. If the finger catches the row on its way, updateArrows()
    // enables them again.
    _turner = make<PageTurner>(spArea, Callback<>(this, &GUIEmployeeSlideShow::doPositioning),
                               Callback<int>(this, &GUIEmployeeSlideShow::onTurnedByFinger),
                               Callback<>(this, &GUIEmployeeSlideShow::updateArrows));
    _turner->pageLength(w / Slots);
    _turner->bTurnsOnePage = true;
    _btnSlideLeft = addArrow(true);
    _btnSlideRight = addArrow(false);
}

void GUIEmployeeSlideShow::buildMask() const
{
    // A slide may stand at the very edge, and its outline goes a little beyond that.
    constexpr double FadeWidth = 40, Outline = 2;
    const double xSharp = bBeginsAtTheRight ? FadeWidth : -Outline, xEnd = _width - 2 * (ArrowSize + Gap) + Outline;
    const Ref<Shape> mask = ShapePool::getShape(static_cast<KQSprite*>(_spSlideCont->parent()));
    Pen pen(mask);
    if (bBeginsAtTheRight) {
        pen.drawRect(0, 0, FadeWidth, _height, ColorGradientDescriptor{{0xFFFFFF, 0xFFFFFF}, {0, 1}, {0, 255}});
        // The mask fades the row only if both are kept as pictures. Otherwise it would cut the row off at a sharp edge.
        mask->cacheAsBitmap(true);
        _spSlideCont->cacheAsBitmap(true);
    }
    pen.drawRect(xSharp, 0, xEnd - xSharp, _height, 0xFFFFFF);
    _spSlideCont->mask(mask);
}

Ref<GUIButtonRoundArrow> GUIEmployeeSlideShow::addArrow(bool bIsLeft)
{
    // In a row that begins at the right the left arrow leads on.
    const int nSteps = bIsLeft == bBeginsAtTheRight ? 1 : -1;
    const auto arrow = makeButton<GUIButtonRoundArrow>(
        getContent(),
        {bIsLeft ? Gap / 2 : _width - Gap / 2 - ArrowSize, (_height - ArrowSize) / 2, ArrowSize, ArrowSize}, {},
        {this, [=, this] { step(nSteps); }}, bIsLeft ? u"slideLeft"_s : u"slideRight"_s);
    arrow->setArrowDirection(bIsLeft ? GUIButtonRoundArrow::ARROW_LEFT : GUIButtonRoundArrow::ARROW_RIGHT);
    return arrow;
}

void GUIEmployeeSlideShow::setSlides(const std::vector<Ref<GUIEmployeeSlide>>& slides)
{
    for (const Ref<GUIEmployeeSlide>& slide : std::exchange(_slides, slides))
        slide->destroy();
    _turner->forgetFinger();
    const int nEnd = nLast();
    if (bIsRing)
        _turner->range(-PageTurner::Endless, PageTurner::Endless);
    else
        _turner->range(std::min(0, pageOf(nEnd)), std::max(0, pageOf(nEnd)));
    _nFirst = 0;
    turnTo(0, 0);
}

// The functions below place the slides.

GUIEmployeeSlide* GUIEmployeeSlideShow::slideAt(int nIndex) const
{
    return _slides[MathUtils::inRing(nIndex, int(_slides.size()))];
}

QSizeF GUIEmployeeSlideShow::sizeAt(int nFirst, int nSlot) const
{
    return slideAt(nFirst + nSlot)->sizeAt(nSlot == Slots / 2);
}

double GUIEmployeeSlideShow::nRoom(int nFirst) const
{
    double nFree = _width - 2 * (ArrowSize + Gap);
    for (int i = 0; i < Slots; ++i)
        nFree -= sizeAt(nFirst, i).width();
    return nFree / Slots;
}

double GUIEmployeeSlideShow::placeOf(int nFirst, int nSlot) const
{
    // The distance between slides that don't fit.
    constexpr double SlotMargin = 30;
    const double nRoom = this->nRoom(nFirst), nBetween = nRoom < 0 ? SlotMargin : nRoom;
    double x = std::max(0.0, nRoom / 2);
    for (int i = 0; i < nSlot; ++i)
        x += sizeAt(nFirst, i).width() + nBetween;
    // While the row moves on, the slide that leaves it has the slot -1.
    for (int i = -1; i >= nSlot; --i)
        x -= sizeAt(nFirst, i).width() + nBetween;
    return x;
}

void GUIEmployeeSlideShow::doPositioning()
{
    const int n = int(_slides.size());
    // The places are reckoned from a slide in each slot.
    if (n < Slots)
        return;
    const double nPosition = bBeginsAtTheRight ? -_turner->position() : _turner->position();
    const int nBefore = int(std::floor(nPosition));
    const double nOnTheWay = nPosition - nBefore, nStrip = _width - 2 * (ArrowSize + Gap);
    // Of three slides that don't fit, the last one is cut off.
    const int nCutOff = nRoom(nBefore) < 0 ? Slots - 1 : Slots;
    for (int i = 0; i < n; ++i) {
        const int nSlot = bIsRing ? MathUtils::inRing(i - nBefore, n) : i - nBefore;
        // While they move, a part of a fourth slide is seen.
        const bool bIsSeen = nSlot >= 0 && nSlot < Slots + (nOnTheWay > 0);
        _slides[i]->bIsVisible(bIsSeen);
        _slides[i]->bIsCutOff(nSlot >= nCutOff);
        if (!bIsSeen)
            continue;
        const double x = std::lerp(placeOf(nBefore, nSlot), placeOf(nBefore + 1, nSlot - 1), nOnTheWay);
        const QSizeF size = _slides[i]->sizeAt(slideAt(_nFirst + Slots / 2) == _slides[i]);
        _slides[i]->move(bBeginsAtTheRight ? nStrip - x - size.width() : x, (_height - size.height()) / 2, Rounded);
    }
}

// The functions below move the row.

int GUIEmployeeSlideShow::nFirst() const { return bIsRing ? MathUtils::inRing(_nFirst, int(_slides.size())) : _nFirst; }

int GUIEmployeeSlideShow::nLast() const
{
    if (int(_slides.size()) < Slots)
        return 0;
    // Of three slides that don't fit, two are seen as a whole.
    const int nWhole = nRoom(0) < 0 ? Slots - 1 : Slots;
    return int(_slides.size()) - nWhole;
}

void GUIEmployeeSlideShow::turnTo(int nFirst, double nSeconds)
{
    _nFirst = bIsRing ? nFirst : std::clamp(nFirst, 0, nLast());
    const double nGlideSeconds = Settings::ANIMATIONS_ON() ? nSeconds : 0;
    onNewFirst();
    // Until the slides have arrived, the arrows don't move them on.
    if (nGlideSeconds > 0) {
        _btnSlideLeft->disable();
        _btnSlideRight->disable();
    }
    _turner->turnTo(pageOf(_nFirst), nGlideSeconds, {this, &GUIEmployeeSlideShow::updateArrows});
}

void GUIEmployeeSlideShow::showFrom(int nFirst)
{
    const int n = int(_slides.size());
    int nSteps = nFirst - this->nFirst();
    // Takes the shorter way round the ring.
    if (bIsRing)
        nSteps = MathUtils::inRing(nSteps + n / 2, n) - n / 2;
    if (nSteps != 0)
        turnTo(_nFirst + nSteps, std::abs(nSteps) == 1 ? Seconds : 0);
}

void GUIEmployeeSlideShow::step(int nSteps)
{
    turnTo(_nFirst + nSteps, Seconds);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIEmployeeSlideShow::onTurnedByFinger(int nPage)
{
    // pageOf() only changes the sign, and so also leads from a page to its first slide.
    if (pageOf(nPage) == _nFirst)
        return;
    _nFirst = pageOf(nPage);
    onNewFirst();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIEmployeeSlideShow::onNewFirst()
{
    if (int(_slides.size()) >= Slots)
        for (const Ref<GUIEmployeeSlide>& slide : _slides)
            slide->showAt(slide == slideAt(_nFirst + Slots / 2));
    doPositioning();
    updateArrows();
}

void GUIEmployeeSlideShow::updateArrows()
{
    const auto update = [this](GUIButtonRoundArrow* arrow, int nSteps) {
        if (bIsRing || (nSteps < 0 ? _nFirst > 0 : _nFirst < nLast()))
            arrow->enable();
        else
            arrow->disable();
    };
    update(_btnSlideLeft, bBeginsAtTheRight ? 1 : -1);
    update(_btnSlideRight, bBeginsAtTheRight ? -1 : 1);
}
