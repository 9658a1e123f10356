#pragma once

#include "runtime/base/Callback.h"

class GUIPreloaderOverlay;
class QString;

// Covers the client while it starts, and again while the game is built around a player. Until everything is loaded, the
// client plays no sound.
class LoadingScreen : public Object {
public:
    explicit LoadingScreen(const Callback<>& onLoaded) : _onLoaded(onLoaded) {}

    // Shows the screen for a phase of PreloadObserver and its steps. An older screen, such as that of a login that has
    // failed, is replaced.
    void begin(const QString& sPhase, const QStringList& aSteps);
    // Hides the screen and calls onLoaded. The screen does so by itself once all steps are done; others end it early.
    void complete();
    void hide();
    // Hides the screen, and notes that everything has to be loaded again.
    void reset();

    bool isLoaded() const { return _isLoaded; }
    // Returns the loading screen; nullptr while it is not shown.
    GUIPreloaderOverlay* overlay() const { return _overlay; }

private:
    void setLoaded(bool isLoaded);

    Callback<> _onLoaded;
    Ref<GUIPreloaderOverlay> _overlay;
    bool _isLoaded = false;
};
