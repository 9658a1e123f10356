/*
 * Fits a picture to the element's size, fades it in and reports when it is done. setPicture() must
 * come before showPicture(), which asks appearance() how to place the picture and ends in
 * complete(), at once or after the fade. A new size runs showPicture() again, and so repeats the
 * fade.
 */
#include "core/ui/controls/GUIPictureBase.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "runtime/display/Bitmap.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/time/Tween.h"

void fitPicture(Node* picture, double width, double height, bool bCentered)
{
    const QSizeF natural = picture->bounds().size();
    if (natural.isEmpty())
        return;
    double scaleX = width / natural.width(), scaleY = height / natural.height();
    // The smaller factor lets the whole picture fit. One of 200 x 100 in a box of 100 x 100 has
    // the factors 0.5 and 1; with 0.5 it becomes 100 x 50 and sits at y = 25.
    if (bCentered)
        scaleX = scaleY = std::min(scaleX, scaleY);
    picture->scaleX(scaleX);
    picture->scaleY(scaleY);
    picture->x((width - natural.width() * scaleX) / 2);
    picture->y((height - natural.height() * scaleY) / 2);
}

void GUIPictureBase::setPicture(Node* picture)
{
    removePicture();
    _picture = picture;
    // The picture lies below what the element draws on it.
    addChildAt(_picture, 0);
}

void GUIPictureBase::removePicture()
{
    if (_picture)
        removeChild(std::exchange(_picture, nullptr));
}

void GUIPictureBase::showPicture()
{
    // NaN stands for a size that is not set.
    if (std::isnan(_width) || std::isnan(_height)) {
        const QSizeF natural = _picture->bounds().size();
        _width = natural.width();
        _height = natural.height();
    }
    const Appearance how = appearance();
    fitPicture(_picture, _width, _height, how.bCentered);
    _picture->visible(how.bShow);
    // A picture that stays hidden completes at once too, so its owner learns that it can be shown.
    if (how.nTimeFadeIn <= 0 || !how.bShow || !Settings::ANIMATIONS_ON())
        return complete();
    _picture->alpha(0);
    tween(_picture, how.nTimeFadeIn, {TweenTo::alpha(1)}, {.onComplete = {this, &GUIPictureBase::complete}});
}

void GUIPictureBase::complete()
{
    _bIsComplete = true;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIPictureBase::doResize()
{
    if (_picture)
        showPicture();
}

void GUIPictureBase::onError(const QString& sError)
{
    ElementEvent event(ElementEvent::ERROR_EVENT, this);
    event.message(sError);
    dispatchEvent(event);
}

void GUIPictureBase::setClickable(bool bClickable, int nExtraClickAreaSize)
{
    // Removed first, so that repeated calls don't add the listener twice.
    removeEventListener(PointerEvent::CLICK, {this, &GUIPictureBase::onClick});
    mouseEnabled(bClickable);
    buttonMode(bClickable);
    if (bClickable)
        addEventListener(PointerEvent::CLICK, {this, &GUIPictureBase::onClick});
    if (nExtraClickAreaSize > 0) {
        const double nSide = nExtraClickAreaSize;
        // The fill has an alpha of 0: the square takes taps but can't be seen.
        Pen(this).drawRect((width() - nSide) / 2, (height() - nSide) / 2, nSide, nSide, {0x0000FF, 0});
    }
}

void GUIPictureBase::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

bool GUIPictureBase::pixelHitTest() const
{
    // The alpha, of 255, above which a pixel can be seen.
    constexpr quint32 Seen = 10;
    if (!_picture)
        return false;
    const QPointF place = _picture->mousePosition();
    const auto pixel = make<Bitmap>(1, 1);
    // Shifts the picture so that the pixel under the pointer lands on the bitmap's only one. A
    // pointer at (12.7, 5.2) shifts it by (-12, -5).
    pixel->draw(_picture, QTransform::fromTranslate(-std::floor(place.x()), -std::floor(place.y())));
    return pixel->pixel(0, 0) >> 24 > Seen;
}
