#pragma once

#include "core/ui/elements/GUIElement.h"

// Shows how far the client has come with its start. The bar is below the logo, in the middle of its parent.
class GUIPreloaderLoadingBar : public GUIElement {
public:
    static constexpr int LOADER_WIDTH = 150;
    static constexpr int LOADER_HEIGHT = 10;

    GUIPreloaderLoadingBar(Sprite* spParent, double nParentWidth)
        : GUIElement(spParent, BuildAtOnce),
          _nParentWidth(nParentWidth)
    {}

    // Shows a progress from 0 to 1. More than that changes nothing.
    void setProgress(double nProgress);

protected:
    void init() override;
    void build() override;

private:
    double _nParentWidth;
    Ref<KQSprite> _spFill;
};
