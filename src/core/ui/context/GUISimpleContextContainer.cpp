#include "core/ui/context/GUISimpleContextContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/util/KQSound.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/time/Tween.h"

namespace {

double orZero(double value) { return std::isnan(value) ? 0 : value; }

// Returns by how much to move a range so that it lies between from and to. One that is too large begins at from.
double shiftInto(double begin, double size, double from, double to)
{
    return std::max(from, std::min(begin, to - size)) - begin;
}

// Returns how much of its way a bubble may go. The tip of its peak does not move with it, and must not leave the part
// of the bubble's edge that lies between from and to.
double shorten(double way, double tip, double from, double to) { return std::max(tip - to, std::min(way, tip - from)); }

// Returns the room in a layer. Most of what it shows may still be missing when the bubble comes, so the panel around it
// counts as well.
QRectF roomInPanel(const Sprite* layer)
{
    QSizeF size(layer->width(), layer->height());
    const Sprite* around = layer;
    while (around && !as<const GUIElement>(around))
        around = around->parent();
    if (const auto* const panel = as<const GUIElement>(around)) {
        const QRectF box(0, 0, orZero(panel->width()), orZero(panel->height()));
        const QPointF end = panel->rectTo(layer, box).bottomRight();
        size = size.expandedTo({end.x(), end.y()});
    }
    return {QPointF(), size};
}

} // namespace

GUISimpleContextContainer::GUISimpleContextContainer(GUIElement* alignElement, Sprite* spParent, bool bBuild)
    : GUIElement(spParent ? spParent : Controller::spContextBubbles(), bBuild),
      _alignElement(alignElement)
{}

void GUISimpleContextContainer::init()
{
    GUIElement::init();
    if (_alignElement)
        endWith(_alignElement, this);
    _width = _height = 200;
    Stage::getInstance()->addEventListener(DisplayEvent::RESIZE, {this, &GUISimpleContextContainer::onStageChanged});
}

void GUISimpleContextContainer::build()
{
    _spContainer = SpritePool::getSprite(getContent());
    moveToPosition();
    // A bubble that was opened before it was built stays open.
    if (_styleGUISimpleContextContainer->bOpeningOnBuild)
        open();
    else if (!_bOpen)
        hide();
}

void GUISimpleContextContainer::moveToPosition()
{
    if (!_alignElement)
        return;
    const QSizeF size(orZero(_alignElement->width()), orZero(_alignElement->height()));
    const QRectF room = roomInParent();
    QPointF corner = cornerBeside(_alignElement->getContent()->rectTo(parent(), {QPointF(), size}));
    corner = cornerWithin(room, corner);
    if (_styleGUISimpleContextContainer->bCenterInParent)
        corner = cornerNearMiddle(room, corner);

    const QPointF origin = growingPoint();
    move(corner.x() + origin.x(), corner.y() + origin.y());
    _spContainer->x(-origin.x());
    _spContainer->y(-origin.y());
    Pen(_spContainer).clear();
    drawBackground();
}

QRectF GUISimpleContextContainer::roomInParent() const
{
    const Sprite* layer = parent();
    if (layer != Controller::spContextBubbles() && layer != Controller::spTooltips())
        return roomInPanel(layer);
    const Stage* stage = Stage::getInstance();
    return stage->rectTo(layer, {QPointF(), stage->size()});
}

QPointF GUISimpleContextContainer::cornerBeside(const QRectF& element)
{
    const StyleGUISimpleContextContainer& style = *_styleGUISimpleContextContainer;
    const double nPeak = style.nPeakHeightFactor;
    const double x = element.center().x() - _width / 2, y = element.center().y() - _height / 2 + style.nContextOffsetY;
    QPointF corner;
    if (style.sAlign == GUI_Enum_Alignment::RIGHT) {
        corner = {element.right() + nPeak + style.nContextOffsetX, y};
        _pivotPoint = {-nPeak, _height / 2};
    } else if (style.sAlign == GUI_Enum_Alignment::LEFT) {
        corner = {element.left() - _width - nPeak - style.nContextOffsetX, y};
        _pivotPoint = {_width + nPeak, _height / 2};
    } else if (style.sAlign == GUI_Enum_Alignment::BOTTOM) {
        corner = {x, element.bottom() + nPeak + style.nContextOffsetY};
        _pivotPoint = {_width / 2, -nPeak};
    } else {
        corner = {x, element.top() - _height - nPeak + style.nContextOffsetY};
        _pivotPoint = {_width / 2, _height + nPeak};
    }
    return {std::trunc(corner.x()), std::trunc(corner.y())};
}

QPointF GUISimpleContextContainer::cornerWithin(const QRectF& room, const QPointF& corner)
{
    // A bubble that lies wholly outside stays there, beside its element.
    if (!room.intersects({corner, QSizeF(_width, _height)}))
        return corner;
    const QPointF way(shiftInto(corner.x(), _width, room.left(), room.right()),
                      shiftInto(corner.y(), _height, room.top(), room.bottom()));
    if (!way.isNull())
        slidePeak(way);
    return corner + way;
}

QPointF GUISimpleContextContainer::cornerNearMiddle(const QRectF& room, const QPointF& corner)
{
    const StyleGUISimpleContextContainer& style = *_styleGUISimpleContextContainer;
    QPointF way;
    if (bIsLeftOrRight()) {
        const double nMargin = style.nPeakHeightFactor + style.nRoundingBubble;
        const double yBest = room.center().y() - _height / 2;
        if (room.height() > _height)
            way.setY(shorten(yBest - corner.y(), _pivotPoint.y(), nMargin + nTitleBarHeight(), _height - nMargin));
    } else if (room.width() > _width) {
        const double nMargin = style.nPeakWidthFactor + style.nRoundingBubble;
        way.setX(shorten(room.center().x() - _width / 2 - corner.x(), _pivotPoint.x(), nMargin, _width - nMargin));
    }
    slidePeak(way);
    return corner + way + QPointF(0, style.nForcedContextOffsetY);
}

// Moves the peak back by the way that the bubble goes, so that it still points at the element.
void GUISimpleContextContainer::slidePeak(const QPointF& way)
{
    const double nOffset = _styleGUISimpleContextContainer->nPeakOffset;
    _pivotPoint += (bIsLeftOrRight() ? QPointF(0, nOffset) : QPointF(nOffset, 0)) - way;
}

bool GUISimpleContextContainer::bIsLeftOrRight() const
{
    const QString& sAlign = _styleGUISimpleContextContainer->sAlign;
    return sAlign == GUI_Enum_Alignment::LEFT || sAlign == GUI_Enum_Alignment::RIGHT;
}

// Returns the point from which the balloon grows: where the peak leaves it, or the corner if there is no animation.
QPointF GUISimpleContextContainer::growingPoint() const
{
    if (_styleGUISimpleContextContainer->nAnimationDuration == 0)
        return {};
    return {std::clamp(_pivotPoint.x(), 0.0, _width), std::clamp(_pivotPoint.y(), 0.0, _height)};
}

void GUISimpleContextContainer::centerLoadingCircle(double nCircleSize, double yOffset)
{
    GUIElement::centerLoadingCircle(nCircleSize, yOffset);
    // The corner of the balloon is not the bubble's origin, see growingPoint().
    const QPointF place = loadingIcon()->getPosition();
    loadingIcon()->move(place.x() + _spContainer->x(), place.y() + _spContainer->y(), Rounded);
}

void GUISimpleContextContainer::drawBackground()
{
    const StyleGUISimpleContextContainer& style = *_styleGUISimpleContextContainer;
    Pen pen(_spContainer);
    pen.lineStyle(style.lineStyleDescrOutline, LineCaps::Round, LineJoints::Round, Pen::PixelHinting);
    pen.drawSpeechBalloon(0, 0, _width, _height, _pivotPoint.x(), _pivotPoint.y(), int(style.nRoundingBubble),
                          int(style.nPeakWidthFactor), style.colorGradDescrBG);
    if (style.bFilter && Settings::FILTER_ON())
        filters({GlowFilter{.color = 0x000000, .alpha = 0.5, .blurX = 8, .blurY = 8, .inner = true}});
}

void GUISimpleContextContainer::open(bool bAnimate, GUIElement* contextTrigger)
{
    if (std::exchange(_bOpen, true))
        return;
    playOpenSound();
    _contextTrigger = contextTrigger;
    // Since the bubble was built, the element may have moved, or the stage changed its size.
    if (_spContainer && !bIsVisible())
        moveToPosition();
    show();
    // A tap that follows at once is not meant for the bubble, but for what it covers.
    Pointer::getInstance()->cameUp(this);
    // Another tap on the bubble's element may close the bubble or confirm what it shows, so the second of two quick taps
    // is not meant for that. Tooltips only explain their element.
    if (parent() != Controller::spTooltips())
        Pointer::getInstance()->cameUp(_alignElement);
    if (!dispatch(ElementEvent::OPEN_EVENT))
        return;
    stopTweens(this);
    if (!bAnimate) {
        alpha(1);
        scaleX(1);
        scaleY(1);
        return onOpened();
    }
    scaleX(0);
    scaleY(0);
    if (dispatch(ElementEvent::OPENING_EVENT))
        scaleTo(1, {this, &GUISimpleContextContainer::onOpened});
}

void GUISimpleContextContainer::close(bool bAnimate)
{
    if (!std::exchange(_bOpen, false))
        return;
    playCloseSound();
    if (!dispatch(ElementEvent::CLOSE_EVENT))
        return;
    stopTweens(this);
    if (!bAnimate)
        return onClosed();
    // A bubble that closes takes no more taps. onOpened() lets it take them again.
    mouseChildren(false);
    if (dispatch(ElementEvent::CLOSING_EVENT))
        scaleTo(0, {this, &GUISimpleContextContainer::onClosed});
}

void GUISimpleContextContainer::onStageChanged()
{
    if (_bOpen && _spContainer)
        moveToPosition();
}

bool GUISimpleContextContainer::dispatch(const QString& sType)
{
    const bool bWasOpen = _bOpen;
    dispatchEvent(ElementEvent(sType, this));
    return _bOpen == bWasOpen && !bIsDestroyed();
}

void GUISimpleContextContainer::scaleTo(double nScale, const Callback<>& done)
{
    tween(this, _styleGUISimpleContextContainer->nAnimationDuration,
          {TweenTo::alpha(nScale), TweenTo::scaleX(nScale), TweenTo::scaleY(nScale)},
          {.ease = Ease::CircOut, .onComplete = done});
}

void GUISimpleContextContainer::onOpened()
{
    mouseChildren(true);
    dispatch(ElementEvent::OPENED_EVENT);
}

void GUISimpleContextContainer::onClosed()
{
    if (!dispatch(ElementEvent::CLOSED_EVENT))
        return;
    if (_styleGUISimpleContextContainer->bDestroyOnClose)
        destroy();
    else
        hide();
}

void GUISimpleContextContainer::playOpenSound() { playSound(u"sounds/sfx_bubbleup.mp3"_s); }
void GUISimpleContextContainer::playCloseSound() { playSound(u"sounds/sfx_bubbledown.mp3"_s); }

void GUISimpleContextContainer::playSound(const QString& sSound) const
{
    if (_styleGUISimpleContextContainer->bPlaySound)
        KQSound::getInstance()->play(sSound);
}

void GUISimpleContextContainer::onDestroy()
{
    _bOpen = false;
    GUIElement::onDestroy();
}
