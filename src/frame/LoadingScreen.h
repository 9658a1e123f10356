#pragma once

#include "runtime/base/Callback.h"

class GUIPreloaderOverlay;
class QString;

// Covers the client while it starts, and again while the game is built around a player. Until it is through, nothing is
// heard.
class LoadingScreen : public Object {
public:
    explicit LoadingScreen(const Callback<>& through) : _through(through) {}

    // In the place of one that has not come to its end, such as that of a login that has failed.
    void begin(const QString& sPhase, const QStringList& aSteps);
    // Ends the loading, whatever it still waits for.
    void complete();
    void hide();
    // Begins anew, with no step done.
    void reset();

    bool isThrough() const { return _isThrough; }
    // nullptr while it is not shown.
    GUIPreloaderOverlay* overlay() const { return _overlay; }

private:
    void setThrough(bool isThrough);

    Callback<> _through;
    Ref<GUIPreloaderOverlay> _overlay;
    bool _isThrough = false;
};
