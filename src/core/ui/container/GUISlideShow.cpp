/*
 * Shows slides as an endless ring on a masked strip, turned by finger, dot, timer or call. _nPage
 * counts pages without end and _nCurrentIndex names the slide; both change together, so that
 * slideAt(_nPage) stays the current slide. The turner holds the position, from which placeSlides()
 * lays out at most two slides. Calls, dots and timer go through turnTo(), the finger through
 * onTurnedByFinger() and onRestAfterFinger(). Adding or removing slides ends in onNumberChanged(),
 * which uses what build() has made, so build() has to come first.
 */
#include "core/ui/container/GUISlideShow.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/style/ComponentFactory.h"
#include "core/timer/GameTimer.h"
#include "core/ui/TweenUtils.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/behavior/PageTurner.h"
#include "core/util/MathUtils.h"

void GUISlideShow::build()
{
    StyleGUISlideShow& style = *_styleGUISlideShow;
    // Has to come before drawPanel(), which subtracts both values: with the default style, a show
    // without dots gets a panel 18 higher.
    if (!style.bShowControlSection)
        style.nHeightControlSection = style.nMarginControlSection = 0;
    drawPanel();
    drawCustomBackground();
    const double W = _contBG->width(), H = _contBG->height();
    KQSprite* const layer = style.bUseBackgroundContainer ? _contBG->getBGContainer() : _contBG->getContainer();
    _spArea = SpritePool::getSprite(layer);
    // The fill is fully transparent. It gives the area the size of the panel even where no slide
    // covers it.
    Pen(_spArea).drawRect(0, 0, W, H, {0x000000, 0});
    _spStrip = SpritePool::getSprite(_spArea);
    const Ref<Shape> mask = ShapePool::getShape(_contBG);
    // The mask leaves the panel's outline free.
    const auto inner = [](double nRadius) { return std::max(nRadius - 1, 0.0); };
    const Rounding& r = style.rounding;
    const QSizeF beyond = beyondPanel();
    // The mask grows to both sides but only downwards: with 10 by 5 beyond a panel of 288 by 170,
    // it starts at x = -10 and is 308 wide and 175 high.
    Pen(mask).drawRoundRect(-beyond.width(), 0, W + 2 * beyond.width(), H + beyond.height(),
                            Rounding(inner(r.nTL), inner(r.nTR), inner(r.nBL), inner(r.nBR)), 0x000000);
    _spStrip->mask(mask);
    _turner = make<PageTurner>(_spArea, Callback<>(this, &GUISlideShow::placeSlides),
                               Callback<int>(this, &GUISlideShow::onTurnedByFinger),
                               Callback<>(this, &GUISlideShow::onRestAfterFinger));
    // Equals the step of placeSlides() while the finger holds the strip: a panel of 288 and a gap
    // of 12 give 300.
    _turner->pageLength(W + style.nAdditionalMargin);
    _turner->bTurnsOnePage = true;
    // The style's duration is meant for half a panel, so a whole page takes twice as long: 0.4
    // becomes 0.8 seconds.
    _turner->nSecondsPerPage = 2 * style.nSlideDuration;
    onNumberChanged();
}

void GUISlideShow::drawPanel()
{
    const StyleGUISlideShow& style = *_styleGUISlideShow;
    // A plain GUIContent draws nothing.
    _contBG = _bShowOutline ? ComponentFactory::createContent(getContent()) : make<GUIContent>(getContent());
    _contBG->styleGUIContent()->rounding = style.rounding;
    // With the default style, a show of 300 by 200 gets a panel of 288 by 170. It ends at y = 176,
    // and the dots begin at 184.
    _contBG->setSize(
        _width - 2 * style.nMarginContentWidth,
        _height - 2 * style.nMarginContentHeight - style.nHeightControlSection - style.nMarginControlSection);
    _contBG->move(style.nMarginContentWidth, style.nMarginContentHeight);
}

void GUISlideShow::drawCustomBackground()
{
    constexpr double LeastWidth = 480, LeastHeight = 120;
    const double W = _contBG->width(), H = _contBG->height();
    // The least size counts for the gradient alone; the rectangle keeps the size of the panel. A
    // narrow panel thus shows a part of a wide gradient instead of a squeezed one.
    const double w = std::max(LeastWidth, std::trunc(W)), h = std::max(LeastHeight, std::trunc(H));
    // The middle of the gradient lies below the panel, so that its last colour is above, like a sky.
    const Fill fill(_styleGUISlideShow->colorGradDescrBG, gradientBox(2 * w, 3 * h, 0, 1 - w / 2, 2 - h / 3));
    _shCustomBackground = ShapePool::getShape(_contBG->getBGContainer());
    Pen(_shCustomBackground).drawRoundRect(0, 0, W, H, _styleGUISlideShow->rounding, fill);
    _shCustomBackground->visible(false);
}

double GUISlideShow::getContainerWidth() const
{
    return _contBG->width() - 2 * _styleGUISlideShow->nMarginSlideElements;
}
double GUISlideShow::getContainerHeight() const
{
    return _contBG->height() - 2 * _styleGUISlideShow->nMarginSlideElements;
}

GUIElement* GUISlideShow::getSlideElementAt(int nIndex) const
{
    return bHasSlide(nIndex) ? _slides[nIndex].element.get() : nullptr;
}

// The slide is sized before append(), because prepare() reads its height to centre it.
GUIElement* GUISlideShow::addSlideElement(const SlideMaker& maker, bool bShowCustomBackground)
{
    const Ref<GUIElement> slide = maker.make(_spStrip);
    slide->setSize(getContainerWidth(), getContainerHeight());
    append(slide, bShowCustomBackground);
    return slide;
}

// The slide moves into the strip with the size it has. Its height must be final by now, since it
// is centred vertically just once; its width is read again at each placement.
void GUISlideShow::addSlideElement(GUIElement* slide, bool bShowCustomBackground)
{
    _spStrip->addChild(slide->getAnchor());
    append(slide, bShowCustomBackground);
}

void GUISlideShow::append(GUIElement* slide, bool bShowCustomBackground)
{
    prepare(slide);
    _slides.append({slide, bShowCustomBackground});
    // The first slide turns -1 into 0; later ones leave the slide on show. This must precede
    // onNumberChanged(), which takes an index of 0 or more as a sign that there is a slide.
    _nCurrentIndex = std::max(_nCurrentIndex, 0);
    onNumberChanged();
}

// Puts a new slide into the middle of the height, and hides it: placeSlides() shows it when its turn comes.
void GUISlideShow::prepare(GUIElement* slide)
{
    // Leaves x alone, which placeSlides() sets.
    slide->move(Unset, (_contBG->height() - slide->height()) / 2);
    slide->bIsVisible(false);
}

void GUISlideShow::addSlides(int nCount, const MakerByPlace& maker, bool bShowCustomBackground)
{
    // Without this, a count of 0 on an empty show would raise the index to 0 with no slide behind
    // it.
    if (nCount <= 0)
        return;
    for (int i = 0; i < nCount; ++i)
        _slides.append({nullptr, bShowCustomBackground, maker});
    _nCurrentIndex = std::max(_nCurrentIndex, 0);
    onNumberChanged();
}

// The maker gets the place the slide has when it is first seen, not the one it was added at: if
// slide 2 is removed before slide 5 is made, that one is made with 4.
GUIElement* GUISlideShow::slideToShow(int nIndex)
{
    if (!_slides[nIndex].element) {
        const Ref<GUIElement> slide = _slides[nIndex].maker(_spStrip, nIndex);
        slide->setSize(getContainerWidth(), getContainerHeight());
        prepare(slide);
        _slides[nIndex].element = slide;
    }
    return _slides[nIndex].element;
}

// Adapts to another number of slides. The slide on show stays.
void GUISlideShow::onNumberChanged()
{
    const bool bTurns = getNumOfSlides() > 1;
    _spArea->mouseEnabled(bTurns);
    _turner->forgetFinger();
    _turner->range(bTurns ? -PageTurner::Endless : 0, bTurns ? PageTurner::Endless : 0);
    // Going back to the lowest page of the current slide keeps it on show. With four slides, page
    // 9 shows slide 1; with a fifth, page 9 would show slide 4, but page 1 still shows slide 1.
    _nPage = std::max(_nCurrentIndex, 0);
    _turner->turnTo(_nPage, 0);
    buildDots();
    if (_nCurrentIndex >= 0)
        showCustomBackground();
}

void GUISlideShow::buildDots()
{
    // The member is emptied first, so that nothing called during destroy() finds the old dots.
    if (const Ref<GUISlideShowControl> old = std::exchange(_slideShowControl, nullptr))
        old->destroy();
    if (!_styleGUISlideShow->bShowControlSection || getNumOfSlides() < 2)
        return;
    _slideShowControl = make<GUISlideShowControl>(getContent(), getNumOfSlides());
    _slideShowControl->styleGUISlideShowControl(_styleGUISlideShow->styleGUISlideShowControl);
    _slideShowControl->setSize(_width - _styleGUISlideShow->nControlBarWidthDeduction,
                               _styleGUISlideShow->nHeightControlSection);
    _slideShowControl->move(0, _height - _styleGUISlideShow->nHeightControlSection);
    // Set before the listener is added, so that new dots don't call onDot().
    _slideShowControl->setPosition(_nCurrentIndex);
    _slideShowControl->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISlideShow::onDot});
}

void GUISlideShow::removeSlide(int nIndex)
{
    if (!bHasSlide(nIndex))
        return;
    if (const Ref<GUIElement> removed = _slides.takeAt(nIndex).element)
        removed->destroy();
    // With slide 3 on show, removing slide 1 makes it number 2, and removing slide 3 itself shows
    // slide 2. If slide 0 is on show and removed, the index stays 0 and the next slide moves up.
    if (nIndex < _nCurrentIndex || (nIndex == _nCurrentIndex && _nCurrentIndex > 0))
        --_nCurrentIndex;
    if (_slides.isEmpty())
        _nCurrentIndex = -1;
    onNumberChanged();
}

void GUISlideShow::clearAllSlides()
{
    for (const Slide& slide : std::exchange(_slides, {}))
        if (slide.element)
            slide.element->destroy();
    _nCurrentIndex = -1;
    onNumberChanged();
}

// The functions below place the slides.

int GUISlideShow::slideAt(int nPage) const { return MathUtils::inRing(nPage, getNumOfSlides()); }

// Shows the slide of the current page, and while the strip moves also the one after it. All others are hidden.
void GUISlideShow::placeSlides()
{
    if (_slides.isEmpty())
        return;
    // The gap comes with the finger, and stays until the strip rests, which is when its slides take taps.
    if (_spStrip->mouseChildren())
        _nGap = _turner->isHeld() ? _styleGUISlideShow->nAdditionalMargin : 0;
    // Keeping the gap during a move keeps this step constant; a change from 300 to 288 halfway
    // would make the slides jump.
    const double nStep = _contBG->width() + _nGap, nPosition = _turner->position();
    // Rounds down, also below 0: with four slides and a step of 300, position -0.25 belongs to
    // page -1, which is slide 3. The strip then stands at -225, and slide 0 follows at 75.
    const int nPage = int(std::floor(nPosition));
    const bool bMoves = nPosition != nPage;
    for (int i = 0; i < getNumOfSlides(); ++i) {
        const bool bIsNext = bMoves && i == slideAt(nPage + 1), bIsSeen = bIsNext || i == slideAt(nPage);
        // Slides out of sight are merely looked up, so that those not yet made stay unmade.
        GUIElement* const slide = bIsSeen ? slideToShow(i) : getSlideElementAt(i);
        if (!slide)
            continue;
        slide->move((bIsNext ? nStep : 0) + (_contBG->width() - slide->width()) / 2);
        if (bIsSeen != slide->bIsVisible())
            slide->bIsVisible(bIsSeen);
    }
    _spStrip->x((nPage - nPosition) * nStep);
    // Slides take no taps while they move.
    _spStrip->mouseChildren(!bMoves);
}

// Turns to a slide, past those between. Way::Onward never turns back: after the last slide it goes on to the first.
void GUISlideShow::turnTo(int nIndex, Way way, double nSeconds)
{
    _turner->forgetFinger();
    // With four slides, going onward from slide 3 to 0 adds 0 - 3 + 4 = 1 page, while the direct
    // way goes back 3 pages. The old index is needed here, so it is replaced afterwards.
    const bool bPassesTheEnd = way == Way::Onward && nIndex <= _nCurrentIndex;
    _nPage += nIndex - _nCurrentIndex + (bPassesTheEnd ? getNumOfSlides() : 0);
    _nCurrentIndex = nIndex;
    _turner->turnTo(_nPage, nSeconds);
    showCustomBackground();
}

void GUISlideShow::showCustomBackground()
{
    // Callers make sure that there is a current slide; an index of -1 would reach outside the
    // list.
    const bool bShow = _slides[_nCurrentIndex].bShowCustomBackground;
    if (bShow == _shCustomBackground->visible())
        return;
    if (bShow)
        TweenUtils::show(_shCustomBackground);
    else
        TweenUtils::hide(_shCustomBackground);
}

void GUISlideShow::onDot()
{
    const int nPosition = _slideShowControl->nCurrentPos();
    // The dots may only have followed the slides.
    if (nPosition == _nCurrentIndex)
        return;
    turnTo(nPosition, Way::Direct, _styleGUISlideShow->nSlideDuration);
    // Comes last, since a listener may remove slides or destroy the show.
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUISlideShow::selectSlide(int nIndex)
{
    // Keeps the show alive while listeners of the dots run, as one of them may let go of it.
    const Ref<GUISlideShow> held = this;
    if (!bHasSlide(nIndex))
        return;
    if (_slideShowControl)
        _slideShowControl->setPosition(nIndex);
    // The dots have called onDot(), which begins to turn to the slide. It shall show at once, unless a listener has
    // removed it.
    if (!bIsDestroyed() && bHasSlide(nIndex))
        turnTo(nIndex, Way::Direct, 0);
}

void GUISlideShow::start()
{
    if (!Settings::ANIMATIONS_ON())
        return;
    _bAutoSlidingOn = true;
    // The style has seconds, the timer gets milliseconds: 5 becomes 5000.
    GameTimer::getInstance()->addCallback({this, &GUISlideShow::onTimer},
                                          quint32(_styleGUISlideShow->nSlideTimeOffset * 1000));
}

void GUISlideShow::stop()
{
    _bAutoSlidingOn = false;
    GameTimer::getInstance()->removeCallback({this, &GUISlideShow::onTimer});
}

void GUISlideShow::onTimer()
{
    // A change that falls due while the finger holds the strip is left out, not made up for.
    if (getNumOfSlides() < 2 || _turner->isHeld())
        return;
    // Sets the current index before the dots follow, so that onDot() finds nothing new and sends
    // no event. onTurnedByFinger() keeps the same order.
    turnTo(getNextPossibleIndex(), Way::Onward, _styleGUISlideShow->nSlideDuration);
    if (_slideShowControl)
        _slideShowControl->setPosition(_nCurrentIndex);
}

// The functions below follow the finger.

void GUISlideShow::enableDragging() { _turner->bEnabled = true; }
void GUISlideShow::disableDragging() { _turner->bEnabled = false; }

void GUISlideShow::onTurnedByFinger(int nPage)
{
    if (_slides.isEmpty())
        return;
    // The turner is already on its way to this page, so turnTo() isn't called. The background and
    // the event wait for onRestAfterFinger().
    _nPage = nPage;
    _nCurrentIndex = slideAt(nPage);
    if (_slideShowControl)
        _slideShowControl->setPosition(_nCurrentIndex);
}

void GUISlideShow::onRestAfterFinger()
{
    // The time until the next slide begins anew.
    if (_bAutoSlidingOn) {
        // start() checks the setting again: if animations have been switched off meanwhile, the
        // slides no longer change by themselves.
        stop();
        start();
    }
    if (_slides.isEmpty())
        return;
    showCustomBackground();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUISlideShow::onDestroy()
{
    // Takes the callback out of the timer, which would otherwise go on calling a destroyed show.
    stop();
    GUIElement::onDestroy();
}
