#include "core/ui/controls/GUIScrollBar.h"

#include "core/drawing/Pen.h"
#include "core/events/ScrollEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/util/DraggerDisplObj.h"
#include "core/util/MouseHandling.h"
#include "core/util/UtilsColor.h"
#include "runtime/input/PointerEvent.h"

void GUIScrollBar::init()
{
    GUINestedElement::init();
    _width = _height = Style::SCROLLBAR_SIZE();
}

void GUIScrollBar::build()
{
    _spTrack = SpritePool::getSprite(getContent());
    MouseHandling::addEventListener(_spTrack, PointerEvent::CLICK, {this, &GUIScrollBar::onTrackClicked});
    _spThumb = SpritePool::getSprite(getContent());
    MouseHandling::addEventListener(_spThumb, PointerEvent::ROLL_OVER, {this, &GUIScrollBar::onRollOver});
    _spThumb->addEventListener(PointerEvent::ROLL_OUT, {this, &GUIScrollBar::onRollOut});
    doResize();
}

void GUIScrollBar::doResize()
{
    _spTrack->graphics().clear();
    drawBackground(_spTrack);
    _spThumb->graphics().clear();
    drawThumb(_spThumb);

    DraggerDisplObj* const dragger = DraggerDisplObj::getInstance();
    dragger->unregister(_spThumb);
    placeThumb();
    const double nFrom = nLengthThumb() / 2, nWay = nLengthTrack() - nLengthThumb();
    const QRectF way =
        _styleGUIScrollBar->bVertical ? QRectF(_width / 2, nFrom, 0, nWay) : QRectF(nFrom, _height / 2, nWay, 0);
    dragger->registerDisplObj(_spThumb, way, {this, &GUIScrollBar::onDrag});
}

void GUIScrollBar::drawBackground(KQSprite* spBG) { Pen(spBG).drawRect(0, 0, _width, _height, 0x181818); }

void GUIScrollBar::drawThumb(KQSprite* spThumb)
{
    const QRectF box = thumbBox();
    Pen(spThumb).drawRect(box.x(), box.y(), box.width(), box.height(), UtilsColor::COLOR_GRAY_MIDDLE);
}

QRectF GUIScrollBar::thumbBox() const
{
    const double nAcross = _styleGUIScrollBar->nWidthThumb, nAlong = nLengthThumb();
    return _styleGUIScrollBar->bVertical ? QRectF(-nAcross / 2, -nAlong / 2, nAcross, nAlong)
                                         : QRectF(-nAlong / 2, -nAcross / 2, nAlong, nAcross);
}

// Returns the length of the thumb. On a track that is too short for it, it leaves half of the way free.
double GUIScrollBar::nLengthThumb() const
{
    const double nLength = _styleGUIScrollBar->nHeightThumb;
    return nLength < nLengthTrack() ? nLength : nLengthTrack() / 2;
}

// The functions below belong to the position.

double GUIScrollBar::positionOf(double nPlace) const
{
    const double nWay = nLengthTrack() - nLengthThumb();
    return nWay > 0 ? std::clamp((nPlace - nLengthThumb() / 2) / nWay, 0.0, 1.0) : 0;
}

void GUIScrollBar::placeThumb()
{
    const double nPlace = nLengthThumb() / 2 + _nScrollPosition * (nLengthTrack() - nLengthThumb());
    _spThumb->x(_styleGUIScrollBar->bVertical ? _width / 2 : nPlace);
    _spThumb->y(_styleGUIScrollBar->bVertical ? nPlace : _height / 2);
}

void GUIScrollBar::setScrollPosition(double nScrollPosition, bool bDispatchEvent)
{
    // A position that is not a number counts as the start: there may be nothing to scroll.
    const double nPosition = nScrollPosition > 0 ? std::min(nScrollPosition, 1.0) : 0;
    if (nPosition != _nScrollPosition) {
        _nScrollPosition = nPosition;
        placeThumb();
        // The owner has moved the thumb under the finger. The drag goes on from there.
        if (_bIsDragging)
            DraggerDisplObj::getInstance()->resetStaringPosition();
    }
    if (bDispatchEvent)
        dispatchPosition();
}

void GUIScrollBar::dispatchPosition() { dispatchEvent(ScrollEvent(ScrollEvent::EVENT, this, _nScrollPosition)); }

void GUIScrollBar::showParts(bool bShow)
{
    if (!_spTrack)
        return;
    _spTrack->visible(bShow);
    _spThumb->visible(bShow);
}

// The functions below follow the pointer.

void GUIScrollBar::onTrackClicked(const PointerEvent& event)
{
    const QPointF place = event.localPosition();
    setScrollPosition(positionOf(_styleGUIScrollBar->bVertical ? place.y() : place.x()));
}

void GUIScrollBar::scaleThumb(double nScale)
{
    if (_styleGUIScrollBar->bVertical)
        _spThumb->scaleX(nScale);
    else
        _spThumb->scaleY(nScale);
}

void GUIScrollBar::onRollOver()
{
    if (!_bIsDragging)
        scaleThumb(_styleGUIScrollBar->nScaleThumbOnRollOver);
}

void GUIScrollBar::onRollOut()
{
    if (!_bIsDragging)
        scaleThumb(1);
}

void GUIScrollBar::onDrag(const DragEvent& event)
{
    if (event.type() == DragEvent::START_DRAG_EVENT) {
        onStartDrag();
    } else if (event.type() == DragEvent::DRAG_EVENT) {
        // The dragger has moved the thumb already.
        _nScrollPosition = positionOf(_styleGUIScrollBar->bVertical ? _spThumb->y() : _spThumb->x());
        dispatchPosition();
    } else {
        onStopDrag();
    }
}

void GUIScrollBar::onStartDrag()
{
    _bIsDragging = true;
    if (_styleGUIScrollBar->glowFilterDragging && Settings::FILTER_ON())
        _spThumb->filters({*_styleGUIScrollBar->glowFilterDragging});
    dispatchEvent(DragEvent(DragEvent::START_DRAG_EVENT));
}

void GUIScrollBar::onStopDrag()
{
    _bIsDragging = false;
    scaleThumb(1);
    _spThumb->filters({});
    dispatchEvent(DragEvent(DragEvent::STOP_DRAG_EVENT));
    if (!bIsDestroyed())
        dispatchPosition();
}
