#include "core/ui/container/GUISlideShow.h"

#include "core/ComponentFactory.h"
#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/timer/GameTimer.h"
#include "core/ui/container/GUIContent.h"
#include "core/util/DraggerDisplObj.h"
#include "core/util/TweenUtils.h"
#include "runtime/input/Finger.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Clock.h"

void GUISlideShow::build()
{
    StyleGUISlideShow& style = *_styleGUISlideShow;
    if (!style.bShowControlSection)
        style.nHeightControlSection = style.nMarginControlSection = 0;
    drawPanel();
    const double W = _contBG->width(), H = _contBG->height();
    _shCustomBackground = ShapePool::getShape(_contBG->getBGContainer());
    Pen(_shCustomBackground).drawRoundRect(0, 0, W, H, style.rounding, style.colorGradDescrBG);
    _shCustomBackground->visible(false);

    KQSprite* const layer = style.bUseBackgroundContainer ? _contBG->getBGContainer() : _contBG->getContainer();
    const Ref<KQSprite> ground = SpritePool::getSprite(layer);
    Pen(ground).drawRect(0, 0, W, H, {0x000000, 0});
    _spStrip = SpritePool::getSprite(layer);
    // A touch anywhere on the panel counts, wherever the strip has got to.
    _spStrip->hitArea(ground);
    const Ref<Shape> mask = ShapePool::getShape(_contBG);
    const auto inner = [](double nRadius) { return std::max(nRadius - 1, 0.0); };
    const Rounding& r = style.rounding;
    const QSizeF beyond = beyondPanel();
    Pen(mask).drawRoundRect(-beyond.width(), 0, W + 2 * beyond.width(), H + beyond.height(),
                            Rounding(inner(r.nTL), inner(r.nTR), inner(r.nBL), inner(r.nBR)), 0x000000);
    _spStrip->mask(mask);
}

void GUISlideShow::drawPanel()
{
    const StyleGUISlideShow& style = *_styleGUISlideShow;
    // Without an outline it is only the place where the slides lie.
    _contBG = _bShowOutline ? ComponentFactory::createContent(getContent()) : make<GUIContent>(getContent());
    _contBG->styleGUIContent()->rounding = style.rounding;
    _contBG->setSize(
        _width - 2 * style.nMarginContentWidth,
        _height - 2 * style.nMarginContentHeight - style.nHeightControlSection - style.nMarginControlSection);
    _contBG->move(style.nMarginContentWidth, style.nMarginContentHeight);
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
    return nIndex >= 0 && nIndex < getNumOfSlides() ? _slides[nIndex].element.get() : nullptr;
}

GUIElement* GUISlideShow::addSlideElement(const SlideMaker& maker, bool bShowCustomBackground)
{
    const Ref<GUIElement> slide = maker.make(_spStrip);
    slide->setSize(getContainerWidth(), getContainerHeight());
    append(slide, bShowCustomBackground);
    return slide;
}

void GUISlideShow::addSlideElement(GUIElement* slide, bool bShowCustomBackground)
{
    _spStrip->addChild(slide->getAnchor());
    append(slide, bShowCustomBackground);
}

void GUISlideShow::append(GUIElement* slide, bool bShowCustomBackground)
{
    slide->move(Unset, (_contBG->height() - slide->height()) / 2);
    _slides.append({slide, bShowCustomBackground});
    if (_nCurrentIndex < 0)
        return changeSlide(0, 0, false);
    slide->bIsVisible(false);
    buildControl();
    if (getNumOfSlides() > 2)
        return;
    _spStrip->mouseEnabled(true);
    _spStrip->addEventListener(SwipeEvent::SWIPE, {this, &GUISlideShow::onSwipe});
    enableDragging();
}

void GUISlideShow::buildControl()
{
    if (const Ref<GUISlideShowControl> old = std::exchange(_slideShowControl, nullptr))
        old->destroy();
    if (!_styleGUISlideShow->bShowControlSection || getNumOfSlides() < 2)
        return;
    _slideShowControl = make<GUISlideShowControl>(getContent(), getNumOfSlides());
    _slideShowControl->styleGUISlideShowControl(_styleGUISlideShow->styleGUISlideShowControl);
    _slideShowControl->setSize(_width - _styleGUISlideShow->nControlBarWidthDeduction,
                               _styleGUISlideShow->nHeightControlSection);
    _slideShowControl->move(0, _height - _styleGUISlideShow->nHeightControlSection);
    _slideShowControl->setPosition(_nCurrentIndex);
    _slideShowControl->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISlideShow::onControl});
}

void GUISlideShow::removeSlide(int nIndex)
{
    if (!getSlideElementAt(nIndex))
        return;
    const Ref<GUIElement> shown = getSlideElementAt(_nCurrentIndex);
    const Slide removed = _slides.takeAt(nIndex);
    removed.element->destroy();
    if (nIndex < _nCurrentIndex || (removed.element == shown && _nCurrentIndex > 0))
        --_nCurrentIndex;
    if (_slides.isEmpty())
        return clearAllSlides();
    buildControl();
    changeSlide(_nCurrentIndex, 0, false);
}

void GUISlideShow::clearAllSlides()
{
    stopTweens(_spStrip);
    for (const Slide& slide : std::exchange(_slides, {}))
        slide.element->destroy();
    _nCurrentIndex = -1;
    buildControl();
}

void GUISlideShow::place(int nIndex, double nOffset)
{
    GUIElement* slide = _slides[nIndex].element;
    slide->move(nOffset + (_contBG->width() - slide->width()) / 2);
    slide->bIsVisible(true);
}

// All slides between the old one and the new one pass by.
void GUISlideShow::changeSlide(int nIndex, int nDirection, bool bAnimated)
{
    const int n = getNumOfSlides();
    if (nDirection == 0)
        nDirection = nIndex > _nCurrentIndex ? 1 : -1;
    if (_bDragRegistered && Finger::getInstance()->holds(_spStrip)) {
        // He has pulled at the slide before: where he lets go no longer counts.
        DraggerDisplObj::getInstance()->registerDisplObj(_spStrip);
        disableDragging();
        enableDragging();
        if (_bAutoSlidingOn)
            start();
    }
    stopTweens(_spStrip);
    for (const Slide& slide : _slides)
        slide.element->bIsVisible(false);
    double nOffset = 0;
    if (_nCurrentIndex >= 0) {
        for (int i = _nCurrentIndex; i != nIndex; i = (i + nDirection + n) % n) {
            place(i, nOffset);
            nOffset += nDirection * _contBG->width();
        }
    }
    place(nIndex, nOffset);
    _nCurrentIndex = nIndex;
    _spStrip->x(0);
    showCustomBackground();
    if (!bAnimated)
        return settle();
    _spStrip->mouseChildren(false);
    tween(_spStrip, _styleGUISlideShow->nSlideDuration, {TweenTo::x(-nOffset)},
          {.onComplete = {this, &GUISlideShow::settle}});
}

void GUISlideShow::settle()
{
    for (const Slide& slide : _slides)
        slide.element->bIsVisible(false);
    if (_nCurrentIndex >= 0)
        place(_nCurrentIndex, 0);
    _spStrip->x(0);
    _spStrip->mouseChildren(true);
}

void GUISlideShow::showCustomBackground()
{
    const bool bShow = _slides[_nCurrentIndex].bShowCustomBackground;
    if (bShow == _shCustomBackground->visible())
        return;
    if (bShow)
        TweenUtils::show(_shCustomBackground);
    else
        TweenUtils::hide(_shCustomBackground);
}

void GUISlideShow::onControl()
{
    const int nPosition = _slideShowControl->nCurrentPos();
    if (nPosition == _nCurrentIndex)
        return;
    changeSlide(nPosition, 0, true);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUISlideShow::selectSlide(int nIndex)
{
    const Ref<GUISlideShow> held = this;
    if (!getSlideElementAt(nIndex))
        return;
    if (_slideShowControl)
        _slideShowControl->setPosition(nIndex);
    if (!bIsDestroyed() && getSlideElementAt(nIndex))
        changeSlide(nIndex, 0, false);
}

void GUISlideShow::start()
{
    if (!Settings::ANIMATIONS_ON())
        return;
    _bAutoSlidingOn = true;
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
    if (getNumOfSlides() < 2)
        return;
    changeSlide(getNextPossibleIndex(), 1, true);
    if (_slideShowControl)
        _slideShowControl->setPosition(_nCurrentIndex);
}

void GUISlideShow::enableDragging()
{
    if (std::exchange(_bDragRegistered, true))
        return;
    const double W = _contBG->width();
    DraggerDisplObj::getInstance()->registerDisplObj(_spStrip, QRectF(-W, 0, 2 * W, 0), {this, &GUISlideShow::onDrag},
                                                     DraggerDisplObj::Kind::GROUND);
}

void GUISlideShow::disableDragging()
{
    if (std::exchange(_bDragRegistered, false))
        DraggerDisplObj::getInstance()->unregister(_spStrip);
}

void GUISlideShow::onDrag(const DragEvent& event)
{
    if (event.type() == DragEvent::STOP_DRAG_EVENT && _bAutoSlidingOn)
        start();
    // Whatever became of the others meanwhile.
    if (getNumOfSlides() < 2)
        return _spStrip->x(0);
    if (event.type() == DragEvent::START_DRAG_EVENT)
        onDragStart();
    else if (event.type() == DragEvent::DRAG_EVENT)
        onDragMove();
    else if (event.type() == DragEvent::STOP_DRAG_EVENT)
        onDragStop();
}

void GUISlideShow::onDragStart()
{
    GameTimer::getInstance()->removeCallback({this, &GUISlideShow::onTimer});
    const double W = _contBG->width();
    double xCaught = 0;
    _bIsCaught = isTweening(_spStrip);
    if (_bIsCaught) {
        const GUIElement& slide = *_slides[_nCurrentIndex].element;
        xCaught = std::clamp(_spStrip->x() + slide.x() - (W - slide.width()) / 2, -W, W);
        Finger::getInstance()->take(_spStrip);
    }
    stopTweens(_spStrip);
    settle();
    // On its way it goes on from where the finger has caught it.
    _spStrip->x(xCaught);
    DraggerDisplObj::getInstance()->resetStaringPosition();
    placeNeighbours();
}

void GUISlideShow::placeNeighbours()
{
    const int n = getNumOfSlides();
    const double nOffset = _contBG->width() + _styleGUISlideShow->nAdditionalMargin;
    // The other of two slides comes from both sides.
    if (n > 2 || _spStrip->x() >= 0)
        place((_nCurrentIndex - 1 + n) % n, -nOffset);
    if (n > 2 || _spStrip->x() < 0)
        place((_nCurrentIndex + 1) % n, nOffset);
}

void GUISlideShow::onDragMove()
{
    if (getNumOfSlides() == 2)
        placeNeighbours();
}

void GUISlideShow::onDragStop()
{
    constexpr double SwipeCounts = 400;
    const double W = _contBG->width(), x = _spStrip->x();
    int nStep = x < -W / 2 ? 1 : x > W / 2 ? -1 : 0;
    // A swipe goes on to the next slide that way, which may be the one that has been dragged aside. One that catches the strip on its
    // way counts from where that was going.
    if (Clock::current().elapsedTime() - _nSwipeTime < SwipeCounts)
        nStep = std::clamp((_bIsCaught ? 0 : nStep) + std::exchange(_nSwipeStep, 0), -1, 1);
    const int n = getNumOfSlides();
    _nCurrentIndex = (_nCurrentIndex + n + nStep) % n;
    if (_slideShowControl)
        _slideShowControl->setPosition(_nCurrentIndex);
    _spStrip->mouseChildren(false);
    const double nEnd = -nStep * (W + _styleGUISlideShow->nAdditionalMargin);
    place(_nCurrentIndex, -nEnd);
    tween(_spStrip, _styleGUISlideShow->nSlideDuration * 2 * std::min(std::abs(nEnd - x) / W, 0.5), {TweenTo::x(nEnd)},
          {.onComplete = {this, &GUISlideShow::onSettled}});
}

void GUISlideShow::onSettled()
{
    settle();
    showCustomBackground();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUISlideShow::onSwipe(const SwipeEvent& event)
{
    if (event.offsetX() == 0 || !Finger::getInstance()->holds(_spStrip))
        return;
    _nSwipeStep = -event.offsetX();
    _nSwipeTime = Clock::current().elapsedTime();
}

void GUISlideShow::onDestroy()
{
    disableDragging();
    stop();
    GUIElement::onDestroy();
}
