#include "runtime/media/Sound.h"
#include "runtime/media/SoundMixer.h"
#include "runtime/time/Clock.h"

#include "LittleEndian.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

// Returns a WAV file. Before its sound it has a "LIST" chunk, which the decoder must skip.
QByteArray wave(const std::vector<qint16>& values, quint32 rate = SoundMixer::Rate, int channels = 1)
{
    QByteArray data;
    for (const qint16 value : values)
        data += number(quint16(value), 2);
    const quint32 frame = 2 * quint32(channels);
    // Plain samples (1), channels, rate, bytes in a second and in a frame, and the 16 bits of a value.
    const QByteArray format = number(1, 2) + number(quint32(channels), 2) + number(rate) + number(rate * frame) +
                              number(frame, 2) + number(16, 2);
    return chunk("RIFF", "WAVE" + chunk("fmt ", format) + chunk("LIST", "odd") + chunk("data", data));
}

// Returns the next values that the mixer plays, left and right by turns.
std::vector<qint16> mixed(SoundMixer& mixer, std::size_t count)
{
    std::vector<qint16> values(count);
    mixer.mix(values.data(), count);
    return values;
}

} // namespace

TEST(Sound, IsDecodedToTheMixersRate)
{
    // A single channel is played on both sides.
    EXPECT_EQ(decodeWave(wave({16384, -16384}))->values, (std::vector<float>{0.5, 0.5, -0.5, -0.5}));
    EXPECT_EQ(decodeWave(wave({16384, 0}, SoundMixer::Rate, 2))->values, (std::vector<float>{0.5, 0}));
    // Half the rate: a value is put between each two, and each then goes to two channels.
    EXPECT_EQ(decodeWave(wave(std::vector<qint16>(11'025), 22'050))->values.size(), 2 * 22'049u);
    for (const QByteArray& broken :
         {QByteArray(), wave({}), wave({1, 2, 3}).left(30), wave({1}, 0), wave({1}, 44'100, 0)})
        EXPECT_FALSE(decodeWave(broken));
}

TEST(Sound, PlaysSeveralTimesAtOnceEachWithItsOwnVolume)
{
    SoundMixer mixer;
    const auto click = decodeWave(wave(std::vector<qint16>(3, 16384)));
    mixer.play(click, 1);
    EXPECT_EQ(mixed(mixer, 2), (std::vector<qint16>{16384, 16384}));
    mixer.play(click, 0.5);
    // 0.5 of the first sound and 0.25 of the second make 0.75 of 32767. The first one ends in the middle.
    EXPECT_EQ(mixed(mixer, 6), (std::vector<qint16>{24575, 24575, 24575, 24575, 8192, 8192}));
    mixer.play(click, 1);
    mixer.play(click, 1);
    mixer.play(click, 1);
    // Three times 0.5 is too loud, so it is cut to 1.
    EXPECT_EQ(mixed(mixer, 2), (std::vector<qint16>{32767, 32767}));
    // The global volume counts before that cut, so this is 0.15 of 32767.
    mixer.globalVolume(0.1);
    EXPECT_EQ(mixed(mixer, 2), (std::vector<qint16>{4915, 4915}));
    mixer.stopAll();
    EXPECT_EQ(mixed(mixer, 2), (std::vector<qint16>{0, 0}));
}

TEST(Sound, ThatIsMissingSaysSoOnce)
{
    ManualClock clock;
    QStringList errors;
    const auto listener = make<Object>();
    const auto sound =
        make<Sound>(u"sounds/none.mp3"_s,
                    Callback<const QString&>(listener.get(), [&](const QString& reason) { errors.append(reason); }));
    sound->play();
    clock.advance(1000);
    sound->play(0.5);
    clock.advance(1000);
    EXPECT_EQ(errors.size(), 1);
}
