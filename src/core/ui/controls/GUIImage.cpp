#include "core/ui/controls/GUIImage.h"

#include "core/loader/ImageLoader.h"
#include "core/storage/Settings.h"
#include "runtime/media/Movie.h"
#include "runtime/media/PictureLoader.h"

GUIPictureBase::Appearance GUIImage::appearance() const
{
    return {_styleGUIImage->bImageCentered, _styleGUIImage->bShowAfterLoading, _styleGUIImage->nTimeFadeIn};
}

Sprite* GUIImage::spImage() const { return as<Sprite>(_picture); }

void GUIImage::loadImage(const QString& sImage)
{
    if (sImage.isNull()) {
        // A picture that is still on its way must not appear later.
        if (!_bIsComplete)
            reset();
        if (_picture)
            _picture->visible(false);
        return;
    }
    if (sImage.isEmpty() || sImage == _sImage) {
        if (_picture)
            _picture->visible(true);
        return;
    }
    reset();
    _sImage = sImage;
    _bIsComplete = _bIsTinted = false;
    if (_styleGUIImage->bUseSimpleLoader) {
        removePicture();
        if (!_loader)
            _loader = make<PictureLoader>();
        _loader->load(sImage, {this, &GUIImage::onCompleteLoading}, {this, &GUIImage::onError});
        return;
    }
    ImageLoader::loadImage(sImage, {this, &GUIImage::onCompleteLoading}, {this, &GUIImage::onError}, _bCacheBitmapdata);
}

void GUIImage::reset()
{
    if (_loader)
        _loader->stop();
    if (!_sImage.isNull())
        ImageLoader::removeListenerFunctions(_sImage, {this, &GUIImage::onCompleteLoading});
    _sImage = QString();
}

void GUIImage::onDestroy()
{
    reset();
    GUIPictureBase::onDestroy();
}

void GUIImage::onCompleteLoading(Node* picture)
{
    setPicture(picture);
    // Only a picture that is not shared may move.
    if (!_styleGUIImage->bUseSimpleLoader)
        stopMovies(_picture);
    if (_styleGUIImage->bImageTinted && !_bIsTinted)
        tintImage();
    if (_styleGUIImage->bEnableDropShadow && Settings::FILTER_ON())
        filters({_styleGUIImage->dropShadow});
    showPicture();
}

void GUIImage::clear()
{
    reset();
    removePicture();
    _bIsComplete = false;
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
