#pragma once

#include "look/background/BackgroundImage.h"

// The lowest layer of the client. During the game it is lighter, so that the panels stand out.
class GameBackground : public BackgroundImage {
public:
    explicit GameBackground(Sprite* spParent) : BackgroundImage(spParent) {}

    // Makes the picture lighter, as if a white veil lay over it.
    void setOverlay(bool bIsVisible);
};
