#include "runtime/media/SoundMixer.h"

#include <QtEndian>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <optional>

namespace {

// The most sounds that play at once. Nobody can tell more apart, and a device that takes nothing must not let them pile
// up.
constexpr std::size_t MaxVoices = 32;
constexpr std::size_t LongestSeconds = 60;

struct Wave {
    int channels = 0;
    int rate = 0;
    int bits = 0;
    QByteArrayView data;

    std::size_t frames() const { return std::size_t(data.size()) / std::size_t(channels * bits / 8); }
    // Returns a value from -1 to 1. A sound with one channel has it on both sides.
    float at(std::size_t frame, int channel) const
    {
        const std::size_t i = frame * std::size_t(channels) + std::size_t(std::min(channel, channels - 1));
        if (bits == 8)
            return float(quint8(data[qsizetype(i)]) - 128) / 128;
        return float(qFromLittleEndian<qint16>(data.data() + 2 * i)) / 32768;
    }
};

std::optional<Wave> readWave(QByteArrayView file)
{
    constexpr quint16 Plain = 1, Extensible = 0xFFFE;
    if (!file.startsWith("RIFF") || file.size() < 12 || file.sliced(8, 4) != "WAVE")
        return {};
    Wave wave;
    // Counts in 64 bits: a broken file may name a size that is too large for a phone's qsizetype.
    for (qint64 at = 12; at + 8 <= file.size();) {
        const QByteArrayView rest = file.sliced(qsizetype(at)), name = rest.first(4);
        const qint64 size = qFromLittleEndian<quint32>(rest.data() + 4);
        const QByteArrayView chunk = rest.sliced(8, qsizetype(std::min<qint64>(size, rest.size() - 8)));
        if (name == "fmt " && chunk.size() >= 16) {
            const auto format = qFromLittleEndian<quint16>(chunk.data());
            if (format != Plain && format != Extensible)
                return {};
            wave.channels = qFromLittleEndian<quint16>(chunk.data() + 2);
            wave.rate = int(qFromLittleEndian<quint32>(chunk.data() + 4));
            wave.bits = qFromLittleEndian<quint16>(chunk.data() + 14);
        } else if (name == "data") {
            wave.data = chunk;
            break;
        }
        // Each chunk begins at an even place.
        at += 8 + size + size % 2;
    }
    const bool known = wave.channels >= 1 && wave.channels <= 8 && wave.rate >= 4'000 && wave.rate <= 192'000 &&
                       (wave.bits == 8 || wave.bits == 16);
    if (!known || wave.frames() == 0 || wave.frames() / std::size_t(wave.rate) >= LongestSeconds)
        return {};
    return wave;
}

} // namespace

std::shared_ptr<const Samples> decodeWave(const QByteArray& file)
{
    const std::optional<Wave> wave = readWave(file);
    if (!wave)
        return nullptr;
    auto samples = std::make_shared<Samples>();
    // Brings the sound to the mixer's rate: each value lies between those of the two nearest frames of the file.
    const std::size_t last = wave->frames() - 1;
    const double step = double(wave->rate) / SoundMixer::Rate;
    samples->values.reserve(std::size_t(double(last + 1) / step + 1) * SoundMixer::Channels);
    for (double position = 0; position <= double(last); position += step) {
        const auto frame = std::size_t(position);
        const auto shareOfNext = float(position - double(frame));
        for (int channel = 0; channel < SoundMixer::Channels; ++channel) {
            const float a = wave->at(frame, channel), b = wave->at(std::min(frame + 1, last), channel);
            samples->values.push_back(a + (b - a) * shareOfNext);
        }
    }
    return samples;
}

void SoundMixer::play(const std::shared_ptr<const Samples>& samples, double volume)
{
    const std::lock_guard lock(_mutex);
    if (_voices.size() < MaxVoices)
        _voices.push_back({samples, float(std::clamp(volume, 0.0, 1.0))});
}

void SoundMixer::stopAll()
{
    const std::lock_guard lock(_mutex);
    _voices.clear();
}

void SoundMixer::globalVolume(double volume)
{
    const std::lock_guard lock(_mutex);
    _globalVolume = float(std::clamp(volume, 0.0, 1.0));
}

bool SoundMixer::mix(qint16* values, std::size_t count)
{
    const std::lock_guard lock(_mutex);
    std::vector<float> sum(count);
    for (Voice& voice : _voices) {
        const std::vector<float>& source = voice.samples->values;
        const std::size_t taken = std::min(count, source.size() - voice.position);
        for (std::size_t i = 0; i < taken; ++i)
            sum[i] += source[voice.position + i] * voice.volume;
        voice.position += taken;
    }
    std::erase_if(_voices, [](const Voice& voice) { return voice.position == voice.samples->values.size(); });
    std::transform(sum.begin(), sum.end(), values, [&](float value) {
        return qint16(std::lround(std::clamp(value * _globalVolume, -1.0f, 1.0f) * 32767));
    });
    return !_voices.empty();
}
