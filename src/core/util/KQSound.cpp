#include "core/util/KQSound.h"

#include "core/storage/Settings.h"
#include "runtime/base/Single.h"
#include "runtime/media/Sound.h"
#include "runtime/window/Application.h"

namespace {

// Returns a sound's own volume: some sounds would drown the others at full volume.
double volumeOf(const QString& sSoundId)
{
    static const QHash<QString, double> volumes = {
        {u"sounds/sfx_error1.mp3"_s, 0.6},       {u"sounds/sfx_mopen.mp3"_s, 0.75},
        {u"sounds/sfx_mclose.mp3"_s, 0.75},      {u"sounds/sfx_bubbleup.mp3"_s, 0.55},
        {u"sounds/sfx_bubbledown.mp3"_s, 0.55},  {u"sounds/sfx_bubbleup2.mp3"_s, 0.55},
        {u"sounds/sfx_bubbledown2.mp3"_s, 0.55}, {u"sounds/sfx_tooltip.mp3"_s, 0.2},
        {u"sounds/sfx_whip.mp3"_s, 0.45},        {u"sounds/sfx_plug.mp3"_s, 0.15},
        {u"sounds/sfx_coin2.mp3"_s, 0.85},       {u"sounds/sfx_coin.mp3"_s, 0.85},
    };
    return volumes.value(sSoundId, 1);
}

} // namespace

KQSound* KQSound::getInstance() { return single<KQSound>(); }

void KQSound::constructed() { adjustGeneralVolume(Settings::VOLUME_GENERAL()); }

void KQSound::play(const QString& sSoundId, bool bIsTickerSound, bool bPlaySound)
{
    // What the game still does in the background must not be heard from the player's pocket.
    if (Application::getInstance()->isSuspended())
        return;
    if (!_bIsInGame || !Settings::SOUND_GENERAL_ON() || (bIsTickerSound && !Settings::SOUND_TICKER_ON()))
        return;
    Ref<Sound>& sound = _sounds[sSoundId];
    if (!sound)
        sound = make<Sound>(sSoundId, Callback<const QString&>{this, &KQSound::onError});
    if (bPlaySound)
        sound->play(volumeOf(sSoundId));
}

void KQSound::stopAll()
{
    Sound::stopAll();
    // A sound that is still loading would else play as soon as it has come.
    for (const Ref<Sound>& sound : std::as_const(_sounds))
        sound->forgetPlay();
}

void KQSound::adjustGeneralVolume(double nPerc) { Sound::globalVolume(nPerc); }

void KQSound::onError(const QString& sReason) { qWarning("SoundError %s", qUtf8Printable(sReason)); }
