#include "look/background/GameBackground.h"

void GameBackground::setOverlay(bool bIsVisible)
{
    // Changes the colours of the background itself, whose picture is kept: a white area above it would be blended with
    // it in each frame.
    constexpr double Share = 0.3;
    colorTransform(bIsVisible ? tint(0xFFFFFF, Share) : ColorTransform());
}
