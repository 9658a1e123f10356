#include "frame/LoadingScreen.h"

#include "core/ui/Controller.h"
#include "core/util/KQSound.h"
#include "game/loading/PreloadObserver.h"
#include "look/background/GUIPreloaderOverlay.h"

void LoadingScreen::begin(const QString& sPhase, const QStringList& aSteps)
{
    reset();
    PreloadObserver::getInstance()->addSteps(aSteps);
    _overlay = make<GUIPreloaderOverlay>(Controller::spLoaderOverlays(), sPhase);
    _overlay->addEventListener(GUIPreloaderOverlay::COMPLETE, {this, &LoadingScreen::complete});
}

void LoadingScreen::complete()
{
    setThrough(true);
    PreloadObserver::getInstance()->destroy();
    hide();
    _through();
}

void LoadingScreen::hide()
{
    if (_overlay)
        std::exchange(_overlay, nullptr)->destroy();
}

void LoadingScreen::reset()
{
    setThrough(false);
    hide();
}

void LoadingScreen::setThrough(bool isThrough)
{
    _isThrough = isThrough;
    KQSound::getInstance()->bPreloadingCompleted(isThrough);
}
