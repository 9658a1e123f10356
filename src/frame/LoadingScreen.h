#pragma once

#include "runtime/base/Callback.h"

class GUIPreloaderOverlay;
class QString;

// Covers the client while it starts, and again while the game is built around a player. Until the loading is through,
// the client plays no sound.
class LoadingScreen : public Object {
public:
    explicit LoadingScreen(const Callback<>& through) : _through(through) {}

    // Shows the screen for a phase of PreloadObserver and its steps, in place of one that is still shown, such as that
    // of a login that has failed.
    void begin(const QString& sPhase, const QStringList& aSteps);
    // Ends the loading, whatever it still waits for.
    void complete();
    void hide();
    // Hides the screen. From then on the loading counts as not through.
    void reset();

    bool isThrough() const { return _isThrough; }
    // Returns the loading screen; nullptr while it is not shown.
    GUIPreloaderOverlay* overlay() const { return _overlay; }

private:
    void setThrough(bool isThrough);

    Callback<> _through;
    Ref<GUIPreloaderOverlay> _overlay;
    bool _isThrough = false;
};
