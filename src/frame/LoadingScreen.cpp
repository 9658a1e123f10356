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
    setLoaded(true);
    PreloadObserver::getInstance()->destroy();
    hide();
    _onLoaded();
}

void LoadingScreen::hide()
{
    if (_overlay)
        std::exchange(_overlay, nullptr)->destroy();
}

void LoadingScreen::reset()
{
    setLoaded(false);
    hide();
}

void LoadingScreen::setLoaded(bool isLoaded)
{
    _isLoaded = isLoaded;
    KQSound::getInstance()->bPreloadingCompleted(isLoaded);
}
