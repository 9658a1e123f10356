#include "runtime/media/Sound.h"

#include "runtime/base/Literal.h"
#include "runtime/media/AssetRequest.h"
#include "runtime/media/SoundOutput.h"

Sound::Sound(const QString& path, const Callback<const QString&>& onError)
    : _path(path),
      _onError(onError),
      _request(make<AssetRequest>())
{}

Sound::~Sound() = default;

void Sound::constructed() { _request->start(_path, {this, &Sound::onData}, _onError); }

void Sound::onData(const QByteArray& data)
{
    _samples = decodeWave(data);
    if (!_samples)
        return _onError(u"This is no sound"_s);
    _request->keep();
    if (_waitingVolume > 0)
        play(_waitingVolume);
}

void Sound::play(double volume)
{
    SoundOutput* output = SoundOutput::getInstance();
    if (!_samples) {
        _waitingVolume = volume;
    } else if (output) {
        output->mixer().play(_samples, volume);
        output->wake();
    }
}

void Sound::stopAll()
{
    if (SoundOutput* output = SoundOutput::getInstance())
        output->mixer().stopAll();
}

void Sound::globalVolume(double volume)
{
    if (SoundOutput* output = SoundOutput::getInstance())
        output->mixer().globalVolume(volume);
}
