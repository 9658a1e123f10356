/*
 * Scrolls a container behind a mask, with one ScrollAxis for each direction that the style allows.
 * update() and doResize() both end up in fitToContent(), which decides on the bars and brings the
 * content back within its ends. A press passes through onPress(), onMove() and onRelease(), and a
 * flick then runs on as a tween through onRun() to onStop(). Whether the content is moving is not
 * kept in a field: it is the container's mouseChildren flag, which startScroll() clears and
 * stopScroll() sets. Listeners may destroy the pane during an event, so loops that send several
 * check for that.
 */
#include "core/ui/container/GUIBlittedScrollPane.h"

#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/ScrollAxis.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "core/ui/text/MakeText.h"
#include "core/util/MathUtils.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

void GUIBlittedScrollPane::build()
{
    StyleGUIBlittedScrollPane& style = *_styleGUIBlittedScrollPane;
    // Must come before the axes are made, because makeAxis() copies the size into the bars. It
    // changes the style object itself, so nBarRoom() is 0 from here on.
    if (style.bMobileUsage)
        style.nScrollBarSize = 0;
    _shBG = ShapePool::getShape(this);
    _spWindow = SpritePool::getSprite(this);
    _spContainer = SpritePool::getSprite(_spWindow);
    _shOutline = ShapePool::getShape(this);
    _shMask = ShapePool::getShape(this);
    _spWindow->mask(_shMask);
    // The horizontal axis must be made first: onWheel() walks _axes from the back to prefer the
    // vertical one.
    if (style.bScrollHorizontally)
        _axisX = makeAxis(Qt::Horizontal);
    if (style.bScrollVertically)
        _axisY = makeAxis(Qt::Vertical);

    _spHitArea = SpritePool::getSprite(this);
    hitArea(_spHitArea);
    addEventListener(PointerEvent::MOUSE_DOWN, {this, &GUIBlittedScrollPane::onPress});
    _ctrMouseWheel.registerMouseWheel(this, {this, &GUIBlittedScrollPane::onWheel});
    // No content has been measured yet, so both used sizes are 0 and the bars start hidden.
    doResize();
}

Ref<ScrollAxis> GUIBlittedScrollPane::makeAxis(Qt::Orientation direction)
{
    const auto axis = make<ScrollAxis>(this, _spContainer, direction == Qt::Vertical);
    GUIScrollBar* const bar = axis->scrollBar();
    StyleGUIScrollBar& style = *bar->styleGUIScrollBar();
    style.nWidthThumb = _styleGUIBlittedScrollPane->nScrollBarSize;
    style.rounding.nTR = _styleGUIBlittedScrollPane->rounding.nTR;
    style.rounding.nBR = _styleGUIBlittedScrollPane->rounding.nBR;
    bar->setSize();
    bar->addEventListener(ScrollEvent::EVENT, {this, &GUIBlittedScrollPane::onScrollBar});
    bar->addEventListener(DragEvent::START_DRAG_EVENT, {this, &GUIBlittedScrollPane::onScrollBarDrag});
    bar->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUIBlittedScrollPane::onScrollBarDrag});
    // _axes holds plain pointers. The caller has to keep the returned Ref, as build() does in
    // _axisX and _axisY, or the entry would dangle.
    _axes.push_back(axis);
    return axis;
}

void GUIBlittedScrollPane::doResize()
{
    drawFrame();
    placeScrollBars();
    fitToContent();
    // Comes after fitToContent(), since getContainerHeight() depends on whether the horizontal bar
    // is visible now. An area from setHitArea() is left as it is.
    if (!_bHasOwnHitArea)
        drawHitArea({0, 0, getContainerWidth(), getContainerHeight()});
}

void GUIBlittedScrollPane::drawFrame()
{
    const StyleGUIBlittedScrollPane& style = *_styleGUIBlittedScrollPane;
    Pen ground(_shBG);
    ground.clear();
    if (style.bDrawBackground)
        ground.drawRoundRect(0, 0, _width, _height, style.rounding, style.colorGradDescrBG);
    Pen outline(_shOutline);
    outline.clear();
    if (style.lineThickness != 0) {
        outline.lineStyle(style.lineThickness, style.lineColor, style.lineAlpha, LineCaps::None);
        // Set in by half a point at the top and the bottom: with a height of 100 the lines lie at
        // 0.5 and 99.5. The lower limit keeps a pane less than 1 high from getting a negative
        // height.
        outline.drawRect(0, 0.5, _width, std::max(0.0, _height - 1));
    }
    Pen mask(_shMask);
    mask.clear();
    // The width makes up for the shifted left edge, so the right edge stays at _width. With
    // nXPosMask at -10 and a width of 300, the mask runs from -10 over 310 to 300.
    mask.drawRoundRect(style.nXPosMask, 0, _width - style.nXPosMask, _height, style.rounding, 0);
}

// Places the scroll bars so that they leave the corner between them free.
void GUIBlittedScrollPane::placeScrollBars()
{
    // In a pane of 300 by 200 with bars of 10, the horizontal bar is 290 long and the vertical one
    // 190. The corner stays free even while one of the two is hidden, so a bar doesn't change its
    // length when the other appears.
    const double nSize = _styleGUIBlittedScrollPane->nScrollBarSize, nCorner = _axisX && _axisY ? nBarRoom() : 0;
    const bool bLeft = _styleGUIBlittedScrollPane->sAlignScrollBar == GUI_Enum_Alignment::LEFT;
    if (_axisX) {
        _axisX->scrollBar()->resize(_width - nCorner, nSize);
        _axisX->scrollBar()->move(bLeft ? nCorner : 0, _height - nSize, Rounded);
    }
    if (_axisY) {
        _axisY->scrollBar()->resize(nSize, _height - nCorner);
        _axisY->scrollBar()->move(bLeft ? 0 : _width - nSize, 0);
    }
}

double GUIBlittedScrollPane::nBarRoom() const
{
    return _styleGUIBlittedScrollPane->bOnlyBarXOverContent ? 0 : _styleGUIBlittedScrollPane->nScrollBarSize;
}

// The functions below follow changes of the content.

void GUIBlittedScrollPane::update(bool bScrollToBottom, bool bScrollToRight, double nFixWidth, double nFixHeight)
{
    // Sizes are cut to whole numbers, so a change from 120.2 to 120.7 counts as none. A fixed size
    // of 0 is used as it stands; only a negative one leads to measuring.
    const int w = int(nFixWidth >= 0 ? nFixWidth : getScrollWidth());
    const int h = int(nFixHeight >= 0 ? nFixHeight : getScrollHeight());
    // With an unchanged size the flags have no effect either: the content stays where the user has
    // scrolled it.
    if (w == _nUsedWidth && h == _nUsedHeight)
        return;
    _nUsedWidth = w;
    _nUsedHeight = h;
    // A listener may let go of the pane between the two events.
    const Ref<GUIBlittedScrollPane> self = this;
    // Noted before fitToContent(), which may already move the content when it has become shorter.
    // The events go out only after both axes have their final position, and only for an axis that
    // really moved.
    const double xBefore = _axisX ? _axisX->position() : 0, yBefore = _axisY ? _axisY->position() : 0;
    fitToContent();
    if (_axisX && bScrollToRight)
        _axisX->scrollTo(_axisX->end());
    if (_axisY && bScrollToBottom)
        _axisY->scrollTo(_axisY->end());
    dispatchScrollUnlessAt(_axisX, xBefore);
    dispatchScrollUnlessAt(_axisY, yBefore);
}

// Shows the scroll bars that the content needs, and keeps the content within its ends.
void GUIBlittedScrollPane::fitToContent()
{
    const StyleGUIBlittedScrollPane& style = *_styleGUIBlittedScrollPane;
    // The order matters: the horizontal bar is judged by the full width, and its room then lowers
    // the height by which the vertical bar is judged. In a pane of 300 by 200 with bars of 10,
    // content of 320 by 195 gets the horizontal bar, which leaves a height of 190, and so the
    // vertical bar too.
    const bool bBarX = _axisX && _nUsedWidth > _width;
    _nVisibleHeight = _height - (bBarX ? nBarRoom() : 0);
    const bool bBarY = _axisY && _nUsedHeight > _nVisibleHeight;
    const double nVisibleWidth = _width - (bBarY ? nBarRoom() : 0);
    if (_axisX) {
        // Content that fits into the pane must not scroll sideways only because the vertical bar takes some room.
        _axisX->setLengths(_nUsedWidth, bBarX ? nVisibleWidth : _width);
        _axisX->scrollBar()->bIsVisible(bBarX && !style.bMobileUsage);
    }
    if (_axisY) {
        _axisY->setLengths(_nUsedHeight, _nVisibleHeight);
        _axisY->scrollBar()->bIsVisible(bBarY && !style.bMobileUsage && !style.bOnlyBarXOverContent);
        _spWindow->x(bBarY && style.sAlignScrollBar == GUI_Enum_Alignment::LEFT ? nBarRoom() : 0);
    }
    // The ends may have changed, so each axis is sent to its own position again to be limited
    // anew. No event is sent here; update() does that for its callers.
    for (ScrollAxis* axis : _axes)
        axis->scrollTo(axis->position());
}

double GUIBlittedScrollPane::getContainerWidth() const { return _width - (_axisY ? nBarRoom() : 0); }

double GUIBlittedScrollPane::getContainerHeight() const
{
    return _height - (isHorizontalScrollBarVisible() ? nBarRoom() : 0);
}

// Measured from the container's origin, not from the leftmost element. Content that lies wholly
// left of it gives 0.
double GUIBlittedScrollPane::getScrollWidth() const { return std::max(0.0, _spContainer->bounds().right()); }

double GUIBlittedScrollPane::getScrollHeight() const
{
    // The margin counts even when the container is empty.
    return std::max(0.0, _spContainer->bounds().bottom()) + _styleGUIBlittedScrollPane->nMarginBottom;
}

void GUIBlittedScrollPane::setEmptyText(const QString& locaKey)
{
    constexpr double Margin = 12, AboveMiddle = 6;
    // Made only once; later calls just change the text. It is a child of the container, so it is
    // measured like other content.
    if (!_txtEmpty)
        _txtEmpty = makeText(_spContainer, {.w = _width - 2 * Margin}, greyText().wrapped().center());
    _txtEmpty->setLocaText(locaKey);
    // The text must be set before its height is read. In a pane 200 high, a text 20 high goes to
    // (200 - 20) / 2 - 6 = 84.
    _txtEmpty->move(Margin, (_height - _txtEmpty->textHeight()) / 2 - AboveMiddle, Rounded);
}

// The functions below belong to the scroll bars.

GUIScrollBar* GUIBlittedScrollPane::scrollBarX() const { return _axisX ? _axisX->scrollBar().get() : nullptr; }
GUIScrollBar* GUIBlittedScrollPane::scrollBarY() const { return _axisY ? _axisY->scrollBar().get() : nullptr; }
bool GUIBlittedScrollPane::isHorizontalScrollBarVisible() const { return _axisX && scrollBarX()->bIsVisible(); }
bool GUIBlittedScrollPane::isVerticalScrollBarVisible() const { return _axisY && scrollBarY()->bIsVisible(); }

void GUIBlittedScrollPane::onScrollBar(const ScrollEvent& event)
{
    ScrollAxis* const axis = event.element() == scrollBarY() ? _axisY : _axisX;
    const double nBefore = axis->position();
    // The bar reports a share of the way, and end() turns it into an offset: 0.25 with an end of
    // -400 gives -100. A thumb movement that rounds to the same offset sends no event.
    axis->position(MathUtils::round(event.nScrollPosition() * axis->end()));
    if (axis->position() != nBefore)
        dispatchScroll(axis);
}

// Treats a dragged thumb like a dragged content: taps are blocked meanwhile, and the bar's event
// is passed on as the pane's own.
void GUIBlittedScrollPane::onScrollBarDrag(const DragEvent& event)
{
    if (event.type() == DragEvent::START_DRAG_EVENT)
        startScroll();
    else
        stopScroll();
    dispatchEvent(event);
}

void GUIBlittedScrollPane::onWheel(const PointerEvent& event)
{
    // Begins with the vertical axis, which is the last one. The wheel scrolls sideways only if that can't move.
    const auto found = std::ranges::find_if(_axes.rbegin(), _axes.rend(), &ScrollAxis::canScroll);
    // Leaves the event to travel on, so that a pane around this one can scroll instead.
    if (found == _axes.rend())
        return;
    // A pane around this one must not scroll as well.
    event.stopPropagation();
    GUIScrollBar* const bar = (*found)->scrollBar();
    // Converts pixels into a share of the content's length. A delta of 1 at 20 pixels over a
    // content of 1000 is 0.02. It is subtracted, so a positive delta goes towards the start.
    const double nStep = event.delta() * _styleGUIBlittedScrollPane->nPixelScrollPerDelta / (*found)->nContent();
    bar->setScrollPosition(bar->nScrollPosition() - nStep);
}

// The functions below move the content.

void GUIBlittedScrollPane::scrollVertically(double nY)
{
    const double nRounded = MathUtils::round(nY);
    if (_axisY) {
        _axisY->scrollTo(nRounded);
        // Compares with the wish, not with the former position. If the end is at -400, a wish for
        // -500 stops there and sends an event, while -300 is met and sends none.
        dispatchScrollUnlessAt(_axisY, nRounded);
    } else {
        // Without an axis there are no ends: the container goes wherever it is told, and no event
        // follows.
        _spContainer->y(nRounded);
    }
}

void GUIBlittedScrollPane::scrollHorizontally(double nX)
{
    if (_axisX) {
        _axisX->scrollTo(nX);
        dispatchScrollUnlessAt(_axisX, nX);
    } else {
        _spContainer->x(nX);
    }
}

void GUIBlittedScrollPane::scrollTo(ScrollAxis* axis, double nPosition)
{
    const double nBefore = axis->position();
    axis->scrollTo(nPosition);
    dispatchScrollUnlessAt(axis, nBefore);
}

void GUIBlittedScrollPane::dispatchScrollUnlessAt(ScrollAxis* axis, double nPosition)
{
    // The axis may be null, as callers pass on _axisX and _axisY unchecked.
    if (axis && !bIsDestroyed() && axis->position() != nPosition)
        dispatchScroll(axis);
}

void GUIBlittedScrollPane::dispatchScroll(const ScrollAxis* axis)
{
    dispatchEvent(ScrollEvent(scrollEventType(axis->bVertical()), this, axis->scrolledShare()));
}

QString GUIBlittedScrollPane::scrollEventType(bool bVertical) const
{
    return bVertical ? ScrollEvent::SCROLL_Y_EVENT : ScrollEvent::SCROLL_X_EVENT;
}

// This flag is also what isScrolling() reads, so a call from an owner makes the pane count as
// moving.
void GUIBlittedScrollPane::startScroll() { _spContainer->mouseChildren(false); }
void GUIBlittedScrollPane::stopScroll() { _spContainer->mouseChildren(true); }

void GUIBlittedScrollPane::stopRun() { stopTweens(_spContainer); }

// The functions below follow the finger.

void GUIBlittedScrollPane::setHitArea(double nX, double nY, double nWidth, double nHeight)
{
    _bHasOwnHitArea = true;
    drawHitArea({nX, nY, nWidth, nHeight});
}

void GUIBlittedScrollPane::drawHitArea(const QRectF& area)
{
    Pen pen(_spHitArea);
    pen.clear();
    pen.drawRect(area.x(), area.y(), area.width(), area.height(), {0, 0});
}

void GUIBlittedScrollPane::enable()
{
    _bEnabled = true;
    mouseEnabled(true);
    mouseChildren(true);
}

void GUIBlittedScrollPane::disable()
{
    _bEnabled = false;
    mouseEnabled(false);
    mouseChildren(false);
    // Ends a pull without going through onRelease(), so it causes no run. The marks vanish at once
    // instead of fading.
    forgetFinger();
    stopScroll();
    for (ScrollAxis* axis : _axes)
        axis->shrinkMarks(0);
}

void GUIBlittedScrollPane::onPress(const PointerEvent& event)
{
    const Node* const pressed = as<Node>(event.target());
    Finger* const finger = Finger::getInstance();
    const bool bCanScroll = std::ranges::any_of(_axes, &ScrollAxis::canScroll);
    const bool bIsOnBar =
        std::ranges::any_of(_axes, [&](const ScrollAxis* axis) { return axis->scrollBar()->contains(pressed); });
    // A second finger, a pane whose content fits, and a press on a bar are all left alone here.
    // The bars handle their own dragging.
    if (!_bEnabled || !finger->isFree() || !bCanScroll || bIsOnBar)
        return;
    // Halts content that runs on after a flick but leaves its taps blocked, which is how
    // isScrolling() below can tell that it was caught in motion.
    stopTweens(_spContainer);
    int nDirections = 0;
    for (ScrollAxis* axis : _axes) {
        axis->startPull({_width, _height}, *_styleGUIBlittedScrollPane);
        nDirections |= axis->ways();
    }
    // A press on content that still moves gets the finger at once, without waiting for a pull.
    if (isScrolling())
        finger->take(this);
    else
        finger->offer(this, nDirections);
    // Each press chooses its direction afresh.
    _onlyAxis = nullptr;
    // Taken in the coordinates of the pane, which stands still while the container moves under the
    // finger.
    _pHeld = mousePosition();
    EventDispatcher* const mover = _styleGUIBlittedScrollPane->bContinueScrollingOutsideBox
                                       ? static_cast<EventDispatcher*>(Stage::getInstance())
                                       : this;
    mover->addEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIBlittedScrollPane::onMove});
    // Listens on the stage so that lifting the finger outside the pane also ends the pull.
    Stage::getInstance()->addEventListener(PointerEvent::MOUSE_UP, {this, &GUIBlittedScrollPane::onRelease});
}

void GUIBlittedScrollPane::forgetFinger()
{
    // Removes the listener from both places, so it need not know which one onPress() chose, even
    // if the style has changed since.
    for (EventDispatcher* mover :
         {static_cast<EventDispatcher*>(this), static_cast<EventDispatcher*>(Stage::getInstance())})
        mover->removeEventListener(PointerEvent::MOUSE_MOVE, {this, &GUIBlittedScrollPane::onMove});
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_UP, {this, &GUIBlittedScrollPane::onRelease});
}

void GUIBlittedScrollPane::onMove()
{
    const Finger& finger = *Finger::getInstance();
    const bool bHolds = finger.holds(this);
    // Until the pane has the finger to itself, the content moves only if the style wants that.
    const bool bContentMoves = bHolds || !_styleGUIBlittedScrollPane->bUseBitmapCaching;
    // If something else has taken the finger, all goes back to where it was.
    if (!bHolds && !finger.isFree()) {
        // An empty way sets the pull of each axis to 0, and followPull() then returns content that
        // had already moved.
        pull({});
        if (bContentMoves)
            followPull();
        return onRelease();
    }
    // Uses the whole way since the press rather than the step since the last move, so rounding
    // errors can't add up.
    pull(mousePosition() - _pHeld);
    if (bHolds && isDirectionOpen()) {
        chooseDirection();
        // A finger that has caught moving content holds it from the first point on, before its direction is clear.
        if (isDirectionOpen())
            return;
    }
    // True only for the first move that counts. Content caught in motion is already scrolling, so
    // its new pull sends no second START_DRAG_EVENT.
    if (bHolds && !isScrolling()) {
        startScroll();
        dispatchEvent(DragEvent(DragEvent::START_DRAG_EVENT));
    }
    if (!bContentMoves)
        return;
    followPull();
    if (!bIsDestroyed() && _styleGUIBlittedScrollPane->bDispatchMouseMoveEvents)
        _screenBus.dispatchEvent(ElementMouseEvent(ElementMouseEvent::MOUSE_MOVE_EVENT, this));
}

void GUIBlittedScrollPane::pull(const QPointF& way)
{
    for (ScrollAxis* axis : _axes)
        axis->pull(wayAlong(axis, way));
}

void GUIBlittedScrollPane::followPull()
{
    for (ScrollAxis* axis : _axes) {
        if (bIsDestroyed())
            return;
        axis->follow();
        dispatchScroll(axis);
    }
}

double GUIBlittedScrollPane::wayAlong(const ScrollAxis* axis, const QPointF& way) const
{
    // Once the vertical axis is chosen, a way of (30, 8) gives 0 to the horizontal axis and 8 to
    // the vertical one.
    if (_onlyAxis && axis != _onlyAxis)
        return 0;
    return axis->bVertical() ? way.y() : way.x();
}

bool GUIBlittedScrollPane::isDirectionOpen() const
{
    return _styleGUIBlittedScrollPane->bOneDirectionAtATime && !_onlyAxis;
}

// Keeps the direction in which the finger has gone farther, if that is too far for a tap. How far the content can
// follow does not count: just before its end that is next to nothing.
void GUIBlittedScrollPane::chooseDirection()
{
    const auto pullOf = [](const ScrollAxis* axis) { return Finger::getInstance()->pullOf(axis->ways()); };
    // There is at least one axis here, because onPress() listens for moves only if some axis can
    // scroll. With equal pulls the first one wins, which is the horizontal one.
    ScrollAxis* const farthest = *std::ranges::max_element(_axes, {}, pullOf);
    if (pullOf(farthest) <= Finger::TapDistance)
        return;
    _onlyAxis = farthest;
    // pull() has just given the other axis its part of the way, which has to be taken back before
    // the content follows.
    for (ScrollAxis* axis : _axes)
        if (axis != _onlyAxis)
            axis->pull(0);
}

void GUIBlittedScrollPane::onRelease()
{
    const double nSeconds = _styleGUIBlittedScrollPane->nSwipeDuration;
    forgetFinger();
    for (ScrollAxis* axis : _axes)
        axis->shrinkMarks(nSeconds);
    if (_styleGUIBlittedScrollPane->bDispatchMouseMoveEvents)
        _screenBus.dispatchEvent(ElementMouseEvent(ElementMouseEvent::MOUSE_UP_EVENT, this));
    const QPointF speed = Pointer::getInstance()->speed(this);
    // Nothing runs on after a tap, after a finger that rested before it was lifted, or while the
    // direction is still open.
    if (!isScrolling() || speed.isNull() || isDirectionOpen()) {
        onStop();
        return;
    }
    // Both directions share one tween, so they come to rest together. An axis that was not chosen
    // takes part with a speed of 0.
    std::vector<TweenTo> ends;
    for (const ScrollAxis* axis : _axes)
        ends.push_back(axis->restAfterFlick(wayAlong(axis, speed)));
    tween(_spContainer, nSeconds, ends,
          {.ease = Ease::CubicOut,
           .onUpdate = {this, &GUIBlittedScrollPane::onRun},
           .onComplete = {this, &GUIBlittedScrollPane::onStop}});
}

void GUIBlittedScrollPane::onRun()
{
    for (ScrollAxis* axis : _axes) {
        if (bIsDestroyed())
            return;
        // The tween produces fractions of pixels, so each position is snapped before listeners
        // hear of it.
        axis->snapToPixel();
        dispatchScroll(axis);
    }
}

void GUIBlittedScrollPane::onStop()
{
    // Comes before the event, so that listeners find the pane at rest and its content open to
    // taps.
    stopScroll();
    dispatchEvent(DragEvent(DragEvent::STOP_DRAG_EVENT));
}
