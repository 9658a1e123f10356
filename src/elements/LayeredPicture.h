#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// Pictures that lie over each other in one box, each in a colour of its own: a shirt or a logo.
class LayeredPicture : public GUIElement {
public:
    LayeredPicture(Sprite* spParent, int nLayers) : GUIElement(spParent), _nLayers(nLayers) {}

    // Loads a layer's picture in its own colours, or removes it if the path is empty. Layers are counted from the back.
    // Must follow setSize().
    void load(int nLayer, const QString& sPath);
    // Loads a layer's picture, and paints all of it in one colour.
    void load(int nLayer, const QString& sPath, Rgb nColor);
    void color(int nLayer, Rgb nColor);

    const Ref<GUIImage>& layer(int nLayer) const { return _layers[nLayer]; }

protected:
    void build() override;
    void doResize() override;

private:
    void loadOrClear(int nLayer, const QString& sPath);

    const int _nLayers;
    QList<Ref<GUIImage>> _layers;
};
