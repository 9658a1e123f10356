#include "core/ui/controls/GUIImage.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/ImageLoader.h"
#include "core/storage/Settings.h"
#include "runtime/display/Bitmap.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/media/Movie.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/time/Tween.h"

void fitPicture(Node* picture, double width, double height, bool bCentered)
{
    const QSizeF natural = picture->bounds().size();
    if (natural.isEmpty())
        return;
    double scaleX = width / natural.width(), scaleY = height / natural.height();
    if (bCentered)
        scaleX = scaleY = std::min(scaleX, scaleY);
    picture->scaleX(scaleX);
    picture->scaleY(scaleY);
    picture->x((width - natural.width() * scaleX) / 2);
    picture->y((height - natural.height() * scaleY) / 2);
}

bool isOpaqueUnderPointer(const Node* picture)
{
    constexpr quint32 Seen = 10;
    const QPointF place = picture->mousePosition();
    const auto pixel = make<Bitmap>(1, 1);
    pixel->draw(picture, QTransform::fromTranslate(-std::floor(place.x()), -std::floor(place.y())));
    return pixel->pixel(0, 0) >> 24 > Seen;
}

void GUIImage::init() { mouseChildren(false); }

Sprite* GUIImage::spImage() const { return as<Sprite>(_picture); }

void GUIImage::loadImage(const QString& sImage)
{
    if (sImage.isNull()) {
        if (_picture)
            _picture->visible(false);
        return;
    }
    if (_picture)
        _picture->visible(true);
    if (sImage.isEmpty() || sImage == _sImage)
        return;
    const QString sBefore = std::exchange(_sImage, sImage);
    _bIsComplete = _bIsTinted = false;
    if (_styleGUIImage->bUseSimpleLoader) {
        removePicture();
        if (!_loader)
            _loader = make<PictureLoader>();
        _loader->load(sImage, {this, &GUIImage::onCompleteLoading}, {this, &GUIImage::onError});
        return;
    }
    ImageLoader::removeListenerFunctions(sBefore, {this, &GUIImage::onCompleteLoading});
    ImageLoader::loadImage(sImage, {this, &GUIImage::onCompleteLoading}, {this, &GUIImage::onError}, _bCacheBitmapdata);
}

void GUIImage::removePicture()
{
    if (_picture)
        removeChild(std::exchange(_picture, nullptr));
}

void GUIImage::onCompleteLoading(Node* picture)
{
    removePicture();
    _picture = picture;
    addChild(_picture);
    if (!_styleGUIImage->bUseSimpleLoader)
        stopMovies(_picture);
    if (_styleGUIImage->bImageTinted && !_bIsTinted)
        tintImage();
    showPicture();
}

void GUIImage::onError(const QString& sError)
{
    ElementEvent event(ElementEvent::ERROR_EVENT, this);
    event.message(sError);
    dispatchEvent(event);
}

void GUIImage::showPicture()
{
    if (std::isnan(_width) || std::isnan(_height)) {
        const QSizeF natural = _picture->bounds().size();
        _width = natural.width();
        _height = natural.height();
    }
    fitPicture(_picture, _width, _height, _styleGUIImage->bImageCentered);
    _picture->visible(_styleGUIImage->bShowAfterLoading);
    if (_styleGUIImage->bEnableDropShadow && Settings::FILTER_ON())
        filters({_styleGUIImage->dropShadow});
    if (_styleGUIImage->nTimeFadeIn <= 0 || !_picture->visible() || !Settings::ANIMATIONS_ON())
        return complete();
    _picture->alpha(0);
    tween(_picture, _styleGUIImage->nTimeFadeIn, {TweenTo::alpha(1)}, {.onComplete = {this, &GUIImage::complete}});
}

void GUIImage::complete()
{
    _bIsComplete = true;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUIImage::doResize()
{
    if (_picture)
        showPicture();
}

void GUIImage::tintImage()
{
    colorTransform(tint(_styleGUIImage->nTintColor, _styleGUIImage->nTintColorAlpha));
    _bIsTinted = true;
}

void GUIImage::removeTintingOfImage()
{
    colorTransform({});
    _bIsTinted = false;
}

void GUIImage::setClickable(bool bClickable, int nExtraClickAreaSize)
{
    removeEventListener(PointerEvent::CLICK, {this, &GUIImage::onClick});
    mouseEnabled(bClickable);
    buttonMode(bClickable);
    if (bClickable)
        addEventListener(PointerEvent::CLICK, {this, &GUIImage::onClick});
    if (nExtraClickAreaSize > 0) {
        const double nSide = nExtraClickAreaSize;
        Pen(this).drawRect((width() - nSide) / 2, (height() - nSide) / 2, nSide, nSide, {0x0000FF, 0});
    }
}

void GUIImage::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

bool GUIImage::pixelHitTest() const { return _picture && isOpaqueUnderPointer(_picture); }
