#include "game/loading/SoundPreloader.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/util/KQSound.h"
#include "runtime/base/Single.h"

SoundPreloader* SoundPreloader::getInstance() { return single<SoundPreloader>(); }

void SoundPreloader::startPreloader()
{
    if (std::exchange(_bIsStarted, true)) {
        dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT));
        return;
    }
    for (const QString& sSound : AssetsSounds.aAssets())
        // The last argument keeps the sound from being heard: it is only read.
        KQSound::getInstance()->play(sSound, false, false);
}
