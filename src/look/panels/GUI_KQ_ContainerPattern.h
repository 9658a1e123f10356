#pragma once

#include "core/drawing/BgPattern.h"

// The diagonal mesh on the bodies of panels, for players who have patterns on.
struct GUI_KQ_ContainerPattern {
    static constexpr int BACKGROUND_FILL_MESH_SIZE = 4;

    static Ref<Bitmap> backgroundPattern() { return BgPattern::getInstance()->getGrid(BACKGROUND_FILL_MESH_SIZE); }
};
