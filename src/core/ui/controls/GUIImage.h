#pragma once

#include "core/ui/controls/GUIPictureBase.h"
#include "core/util/UtilsColor.h"

class PictureLoader;

class StyleGUIImage : public Object {
public:
    // Whether the picture keeps its proportions and is centred. Otherwise it is stretched.
    bool bImageCentered = false;
    // Whether the picture shows as soon as it is loaded. Otherwise its owner shows it.
    bool bShowAfterLoading = true;
    // The seconds in which the picture fades in; 0 shows it at once.
    double nTimeFadeIn = 0.5;

    bool bImageTinted = false;
    Rgb nTintColor = UtilsColor::COLOR_GRAY_DARK;
    double nTintColorAlpha = 1;
    void tint(Rgb nColor)
    {
        bImageTinted = true;
        nTintColor = nColor;
    }

    // Whether the picture casts a shadow, which is drawn only while the player has filters on.
    bool bEnableDropShadow = false;
    DropShadowFilter dropShadow = {
        .distance = 1, .angle = 90, .color = 0, .alpha = 0.3, .blurX = 3, .blurY = 3, .strength = 1, .quality = 2};

    // Whether the picture is not shared with other images, so that its parts can move and be written into. It is
    // removed as soon as another one is asked for.
    bool bUseSimpleLoader = false;
};

// Shows the picture of a path, which may be there before loadImage() returns.
class GUIImage : public GUIPictureBase {
public:
    using GUIPictureBase::GUIPictureBase;

    // Shows the picture of a path; until it is there the old one stays. A null text hides the picture, an empty text
    // shows it again.
    void loadImage(const QString& sImage);
    const QString& sImage() const { return _sImage; }
    // Forgets the path, so that the same one can be loaded again. A picture that is still on its way is dropped.
    void reset();
    // Removes the picture and forgets its path.
    void clear();

    // Returns the picture itself, whose named parts can be found, changed and written into; nullptr for photos.
    Sprite* spImage() const;

    // Tints the image in the colour of its style, even if bImageTinted is off.
    void tintImage();
    void removeTintingOfImage();

    const Ref<StyleGUIImage>& styleGUIImage() const { return _styleGUIImage; }
    void styleGUIImage(const Ref<StyleGUIImage>& style) { _styleGUIImage = style; }
    // Sets whether loaded pictures are kept for the whole run.
    void bBitmapDataCaching(bool bCaching) { _bCacheBitmapdata = bCaching; }

protected:
    Appearance appearance() const override;
    void onDestroy() override;

private:
    void onCompleteLoading(Node* picture);

    Ref<StyleGUIImage> _styleGUIImage = make<StyleGUIImage>();
    Ref<PictureLoader> _loader;
    QString _sImage;
    bool _bIsTinted = false;
    bool _bCacheBitmapdata = false;
};
