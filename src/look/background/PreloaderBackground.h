#pragma once

#include "look/background/BackgroundImage.h"

class GUIPreloaderLoadingBar;

// The picture that the player sees while the client starts: the game's logo and a loading bar.
class PreloaderBackground : public BackgroundImage {
public:
    using BackgroundImage::BackgroundImage;

    const Ref<GUIPreloaderLoadingBar>& loadingBar() const { return _loadingBar; }

protected:
    void build() override;

private:
    Ref<GUIPreloaderLoadingBar> _loadingBar;
};
