#pragma once

#include "core/ui/elements/KQSprite.h"

class Controller {
public:
    // The display layer of the windows.
    static KQSprite* spWindows();
};
