/*
 * Plays each sound of the table once without its being heard, which makes KQSound read it; the
 * flag keeps later calls from doing so again.
 */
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
    // Names for two bare arguments: negated below, both are passed as false.
    constexpr bool IsTickerSound = true, IsHeard = true;
    for (const QString& sSound : AssetsSounds.aAssets())
        KQSound::getInstance()->play(sSound, !IsTickerSound, !IsHeard);
}
