#include "look/background/GameBackground.h"

void GameBackground::setOverlay(bool bIsVisible)
{
    // Changes the colours of the kept picture: an area above it would be blended anew in each frame.
    constexpr double Share = 0.3;
    colorTransform(bIsVisible ? tint(0xFFFFFF, Share) : ColorTransform());
}
