#pragma once

#include "look/background/BackgroundImage.h"

// The lowest layer of the client. During the game a light band lies over it, so that the panels stand out.
class GameBackground : public BackgroundImage {
public:
    explicit GameBackground(Sprite* spParent) : BackgroundImage(spParent) {}

    // Shows or hides the band.
    void setOverlay(bool bIsVisible);

protected:
    void build() override;

private:
    Ref<KQSprite> _spOverlay;
};
