#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIImage;

// Pictures that lie over each other in one box, each in a colour of its own: shirts, logos, jerseys.
class LayeredPicture : public GUIElement {
public:
    LayeredPicture(Sprite* spParent, int nLayers) : GUIElement(spParent), _nLayers(nLayers) {}

    // Loads a layer's picture, counted from the back. An empty path removes it. Comes after setSize().
    void load(int nLayer, const QString& sPath);
    // Loads a layer, and paints all of it in one colour.
    void load(int nLayer, const QString& sPath, Rgb nColor);
    void color(int nLayer, Rgb nColor);

    const Ref<GUIImage>& layer(int nLayer) const { return _layers[nLayer]; }

protected:
    void build() override;
    void doResize() override;

private:
    void show(int nLayer, const QString& sPath);

    const int _nLayers;
    QList<Ref<GUIImage>> _layers;
};
