#pragma once

#include "core/ui/elements/KQSprite.h"

class Controller {
public:
    // The display layers of views, windows, bubbles, popups and tooltips. Each lies above the one before it.
    static KQSprite* spViews();
    static KQSprite* spWindows();
    static KQSprite* spContextBubbles();
    static KQSprite* spPopup();
    static KQSprite* spTooltips();

    // A red line at the edge of the stage, for developers.
    static void showDebugText(const QString& sText);
};
