#pragma once

#include "core/ui/elements/GUIElement.h"

// The bar below the logo that shows how far the client has come with its start.
class GUIPreloaderLoadingBar : public GUIElement {
public:
    static constexpr int LOADER_WIDTH = 150;
    static constexpr int LOADER_HEIGHT = 10;

    GUIPreloaderLoadingBar(Sprite* spParent, double nParentWidth)
        : GUIElement(spParent, BuildAtOnce),
          _nParentWidth(nParentWidth)
    {}

    // Takes a progress from 0 to 1, and ignores more.
    void setProgress(double nProgress);

protected:
    void init() override;
    void build() override;

private:
    double _nParentWidth;
    Ref<KQSprite> _spFill;
};
