#pragma once

#include "core/pools/KQSprite.h"

class Listener;
class QString;

// The layers in which the player sees everything, and what the client puts over them while he has to wait.
class Controller {
public:
    // Hangs the layers into this sprite. Until then they hang on the stage.
    static void root(Sprite* spRoot);

    // Return the layers, each above the one before it. The pointer passes through them, not through what they hold.
    static KQSprite* spBackground();
    static KQSprite* spViews();
    static KQSprite* spHUD();
    static KQSprite* spWindows();
    static KQSprite* spContextBubbles();
    // Returns the layer for what is shown while the player waits. It lies below the popups, which ask him about what
    // goes wrong meanwhile.
    static KQSprite* spLoaderOverlays();
    static KQSprite* spLoading();
    static KQSprite* spPopup();
    static KQSprite* spTooltips();

    // Shows a loading circle over a veil that keeps the player from everything but popups. While it is shown, further
    // calls change nothing. sTextId is the key of a text below the circle.
    static void startWaiting(double nCircleSize = 60, const QString& sTextId = {}, Rgb nBackgroundColor = 0x000000,
                             double nBackgroundAlpha = 0.5);
    static void stopWaiting();

    // Shows a red line of text at the edge of the stage, where technical errors are shown at all. A line with an index
    // takes the place of the one that had it; without one it stands below all others.
    static void showDebugText(const QString& sText, int nIndex = -1);

    // Listens for taps anywhere on the stage, by which something closes. While anybody listens, taps on the empty
    // background count as well.
    static void addBackgroundClickListener(const QString& sEventType, const Listener& func);
    static void removeBackgroundClickListener(const QString& sEventType, const Listener& func);
    static bool hasBackgroundClickListener(const QString& sEventType);
};
