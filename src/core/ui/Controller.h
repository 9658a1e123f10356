#pragma once

#include "core/pools/KQSprite.h"

class Listener;
class QString;

// The layers that hold all that the player sees, and the loading circle that covers them while he has to wait.
class Controller {
public:
    // Puts the layers into this sprite. Until then they hang on the stage.
    static void root(Sprite* spRoot);

    // Return the layers, from the lowest to the highest. Taps pass through a layer, but not through what it holds.
    static KQSprite* spBackground();
    static KQSprite* spViews();
    static KQSprite* spHUD();
    static KQSprite* spWindows();
    static KQSprite* spContextBubbles();
    // The next two layers cover the game while the player waits: one holds the loading screen, the other the circle of
    // startWaiting(). Popups lie above them, since they tell him what goes wrong meanwhile.
    static KQSprite* spLoaderOverlays();
    static KQSprite* spLoading();
    static KQSprite* spPopup();
    static KQSprite* spTooltips();

    // Shows a loading circle on a veil that covers everything but popups and tooltips. While it is shown, further calls
    // change nothing. sTextId is the key of a text below the circle.
    static void startWaiting(double nCircleSize = 60, const QString& sTextId = {}, Rgb nBackgroundColor = 0x000000,
                             double nBackgroundAlpha = 0.5);
    static void stopWaiting();

    // Shows a red line of text at the edge of the stage, if Config::DISPLAY_ERRORS() is set. A line with an index
    // replaces the line that had this index. Without an index it stands below all others.
    static void showDebugText(const QString& sText, int nIndex = -1);

    // Listens for taps anywhere on the stage. While somebody listens, taps on the empty background count as well.
    static void addBackgroundClickListener(const QString& sEventType, const Listener& func);
    static void removeBackgroundClickListener(const QString& sEventType, const Listener& func);
    // Whether anybody listens to the stage for this event, also without the functions above.
    static bool hasBackgroundClickListener(const QString& sEventType);
};
