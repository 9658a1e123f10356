/*
 * Stacks images of equal size and loads, tints or clears them one by one. build() makes the
 * layers, and the other methods reach them by index, so they need a built element and an index
 * below the number of layers.
 */
#include "elements/LayeredPicture.h"

#include "core/ui/controls/GUIImage.h"

void LayeredPicture::build()
{
    for (int i = 0; i < _nLayers; ++i) {
        const auto image = make<GUIImage>(getContent());
        image->styleGUIImage()->bImageCentered = true;
        // Layers appear at once unless the owner sets another time after the build, as GUIAvatar
        // does.
        image->styleGUIImage()->nTimeFadeIn = 0;
        // Most of these pictures are shown again and again, so they are kept for the whole run.
        image->bBitmapDataCaching(true);
        image->setSize(_width, _height);
        _layers.append(image);
    }
}

void LayeredPicture::doResize()
{
    for (const Ref<GUIImage>& image : _layers)
        image->resize(_width, _height);
}

void LayeredPicture::load(int nLayer, const QString& sPath)
{
    const Ref<GUIImage>& image = _layers[nLayer];
    // The layer may still carry the tint of an earlier picture.
    image->styleGUIImage()->bImageTinted = false;
    image->removeTintingOfImage();
    loadOrClear(nLayer, sPath);
}

void LayeredPicture::load(int nLayer, const QString& sPath, Rgb nColor)
{
    // The tint is set first, so the style already holds it when loading starts.
    color(nLayer, nColor);
    loadOrClear(nLayer, sPath);
}

void LayeredPicture::loadOrClear(int nLayer, const QString& sPath)
{
    if (sPath.isEmpty())
        _layers[nLayer]->clear();
    else
        _layers[nLayer]->loadImage(sPath);
}

void LayeredPicture::color(int nLayer, Rgb nColor)
{
    _layers[nLayer]->styleGUIImage()->bImageTinted = true;
    _layers[nLayer]->styleGUIImage()->nTintColor = nColor;
    _layers[nLayer]->tintImage();
}
