#pragma once

#include "core/types/LineStyleDescriptor.h"
#include "runtime/base/Object.h"
#include "runtime/display/Filter.h"

// How a round button shows its icon, which may be a drawn arrow.
class StyleGUIIconButton : public Object {
public:
    // Towards where the arrow points.
    int nArrowOffset = 0;
    LineStyleDescriptor lineStyleDescrIcon = {5, 0xFFFFFF};
    // Drawn only while the player has filters on.
    GlowFilter glowFilterIcon = {.color = 0x000000, .alpha = 1, .blurX = 2, .blurY = 2};
};
