#include "look/background/GameBackground.h"

void GameBackground::setOverlay(bool bIsVisible)
{
    // The picture itself gets other colours, and is kept with them. A white area above it would have to be blended with
    // it in each frame.
    constexpr double Whiteness = 0.3;
    colorTransform(bIsVisible ? tint(0xFFFFFF, Whiteness) : ColorTransform());
}
