#pragma once

#include "core/ui/controls/GUIPictureBase.h"
#include "core/util/UtilsColor.h"

class PictureLoader;

class StyleGUIImage : public Object {
public:
    // Fits the picture into the element and centres it; else it is stretched.
    bool bImageCentered = false;
    // If off, the owner shows the picture.
    bool bShowAfterLoading = true;
    // Seconds; 0 for none.
    double nTimeFadeIn = 0.5;

    bool bImageTinted = false;
    Rgb nTintColor = UtilsColor::COLOR_GRAY_DARK;
    double nTintColorAlpha = 1;

    // Drawn only while the player has filters on.
    bool bEnableDropShadow = false;
    DropShadowFilter dropShadow = {
        .distance = 1, .angle = 90, .color = 0, .alpha = 0.3, .blurX = 3, .blurY = 3, .strength = 1, .quality = 2};

    // A picture that moves, and that goes as soon as another one is asked for.
    bool bUseSimpleLoader = false;
};

// Shows the picture of a path, which may be there before loadImage() returns.
class GUIImage : public GUIPictureBase {
public:
    using GUIPictureBase::GUIPictureBase;

    // Until the new picture is there the old one stays. No path (a null text) hides it, the empty text does nothing.
    void loadImage(const QString& sImage);
    const QString& sImage() const { return _sImage; }
    // Forgets the path, so that it loads again, and no longer waits for its picture.
    void reset();
    // Shows none, and the next one does not have to wait behind the old one.
    void clear();

    // The picture itself, whose named parts can be found, changed and written into; nullptr for photos.
    Sprite* spImage() const;

    void tintImage();
    void removeTintingOfImage();

    const Ref<StyleGUIImage>& styleGUIImage() const { return _styleGUIImage; }
    void styleGUIImage(const Ref<StyleGUIImage>& style) { _styleGUIImage = style; }
    // Keeps the pictures that it loads for the whole run.
    void bBitmapDataCaching(bool bCaching) { _bCacheBitmapdata = bCaching; }

protected:
    Arrival arrival() const override;
    void onDestroy() override;

private:
    void onCompleteLoading(Node* picture);

    Ref<StyleGUIImage> _styleGUIImage = make<StyleGUIImage>();
    Ref<PictureLoader> _loader;
    QString _sImage;
    bool _bIsTinted = false;
    bool _bCacheBitmapdata = false;
};
