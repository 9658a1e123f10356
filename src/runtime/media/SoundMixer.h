#pragma once

#include <QByteArray>

#include <memory>
#include <mutex>
#include <vector>

// A decoded sound, at the mixer's rate. Its values are left, right, left, right …
struct Samples {
    std::vector<float> values;
};

// Decodes a WAV file with 8 or 16 bits; nullptr for anything else.
std::shared_ptr<const Samples> decodeWave(const QByteArray& file);

// Adds up the sounds that play now. The client's thread puts them in, the sound thread takes the sum out.
class SoundMixer {
public:
    static constexpr int Rate = 44'100;
    static constexpr int Channels = 2;

    void play(const std::shared_ptr<const Samples>& samples, double volume);
    void stopAll();
    void globalVolume(double volume);

    // Writes the next values of the sum. Returns whether anything still plays.
    bool mix(qint16* values, std::size_t count);

private:
    struct Voice {
        std::shared_ptr<const Samples> samples;
        float volume;
        std::size_t position = 0;
    };

    std::mutex _mutex;
    std::vector<Voice> _voices;
    float _globalVolume = 1;
};
