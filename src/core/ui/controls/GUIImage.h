#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class PictureLoader;

class StyleGUIImage : public Object {
public:
    // Fits the picture into the element and centres it; else it is stretched.
    bool bImageCentered = false;
    // Off: the owner shows it.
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

// Shows the picture of a path. Without a size it takes that of its first picture. It tells of an arrival by
// ElementEvent::COMPLETE_EVENT, which may come inside loadImage(), and of a failure by ERROR_EVENT.
class GUIImage : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Until the new picture is there the old one stays. No path (a null text) hides it, the empty text does nothing.
    void loadImage(const QString& sImage);
    const QString& sImage() const { return _sImage; }
    // The same path loads again.
    void reset() { _sImage = QString(); }
    bool bIsComplete() const { return _bIsComplete; }

    // The picture itself, whose named parts can be found, changed and written into. None for photos.
    Sprite* spImage() const;

    void tintImage();
    void removeTintingOfImage();

    // Taps become ElementMouseEvent::CLICK_EVENT. A larger area is a square about the centre.
    void setClickable(bool bClickable, int nExtraClickAreaSize = -1);
    // Whether the pointer is over something that can be seen.
    bool pixelHitTest() const;

    const Ref<StyleGUIImage>& styleGUIImage() const { return _styleGUIImage; }
    void styleGUIImage(const Ref<StyleGUIImage>& style) { _styleGUIImage = style; }
    // Keeps the pictures that it loads for the whole run.
    void bBitmapDataCaching(bool bCaching) { _bCacheBitmapdata = bCaching; }

protected:
    void init() override;
    void build() override {}
    void doResize() override;

private:
    void onCompleteLoading(Node* picture);
    void onError(const QString& sError);
    void onClick();
    void removePicture();
    void showPicture();
    void complete();

    Ref<StyleGUIImage> _styleGUIImage = make<StyleGUIImage>();
    Ref<PictureLoader> _loader;
    Ref<Node> _picture;
    QString _sImage;
    bool _bIsComplete = false;
    bool _bIsTinted = false;
    bool _bCacheBitmapdata = false;
};

// Scales a picture to a box: as it is, in the middle, or stretched.
void fitPicture(Node* picture, double width, double height, bool bCentered);
// Whether something can be seen of it where the pointer is.
bool isOpaqueUnderPointer(const Node* picture);
