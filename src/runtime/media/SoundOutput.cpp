#include "runtime/media/SoundOutput.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QMediaDevices>
#include <QPointer>
#include <QTimer>

namespace {

// The milliseconds of sound that the device holds ready. A new sound is heard that much later.
constexpr int HeldReady = 80;
// The device gets chunks of so many milliseconds, as often as one has been played.
constexpr int FeedEvery = 10;
// The most chunks that the device gets at once, even if it would take more.
constexpr int MostChunks = 4 * HeldReady / FeedEvery;
// The milliseconds of silence after which the device is closed.
constexpr int RestAfter = 1000;

} // namespace

// The device that plays the sum. This object lives on the sound thread.
class SoundOutput::Device : public QObject {
public:
    explicit Device(SoundMixer& mixer) : _mixer(mixer), _timer(this)
    {
        _timer.setTimerType(Qt::PreciseTimer);
        _timer.setInterval(FeedEvery);
        connect(&_timer, &QTimer::timeout, this, [this] { feed(); });
    }

    void wake()
    {
        if (isLost())
            close();
        if (!_sink && !open()) {
            // Without a device nobody takes the sounds: they would wait for ever.
            _mixer.stopAll();
            return;
        }
        _silence.start();
        feed();
    }

private:
    bool open()
    {
        const QAudioDevice device = QMediaDevices::defaultAudioOutput();
        if (device.isNull())
            return false;
        QAudioFormat format;
        format.setSampleRate(SoundMixer::Rate);
        format.setChannelCount(SoundMixer::Channels);
        format.setSampleFormat(QAudioFormat::Int16);
        _sink = std::make_unique<QAudioSink>(device, format);
        _sink->setBufferSize(format.bytesForDuration(HeldReady * 1000));
        _input = _sink->start();
        if (!_input) {
            _sink.reset();
            return false;
        }
        _toStart = _sink->bufferSize();
        _timer.start();
        return true;
    }

    // Gives the system as much sound as it asks for. Some take far more, and the next click would wait behind that. Nor
    // can the system fetch the sound by itself: once a sound came too late, it would never fetch another one.
    void feed()
    {
        if (isLost()) {
            // What still plays would be heard late, together with the next sound.
            _mixer.stopAll();
            return close();
        }
        for (int chunks = 0; chunks < MostChunks; ++chunks) {
            if (_next.isEmpty())
                mix();
            if (_toStart <= 0 && _sink->bytesFree() < _next.size())
                break;
            const qint64 taken = std::max<qint64>(0, _input->write(_next));
            _next.remove(0, taken);
            _toStart -= taken;
            if (!_next.isEmpty())
                break;
        }
        if (_silence.elapsed() > RestAfter)
            close();
    }

    // Whether the device is open, but the system's sound server has ended. Its input has ended too then, or is about to:
    // who still wrote there might wait for ever.
    bool isLost() const { return _sink && (!_input || _sink->bytesFree() < 0); }

    void close()
    {
        _timer.stop();
        _sink.reset();
        _next.clear();
        // A device that takes nothing is closed too. Then old sounds still wait in the mixer, and are dropped: they
        // would be heard late. Otherwise only a new sound can be there, for which wake() opens the device again.
        const bool isStuck = _mixed.elapsed() > HeldReady;
        if (isStuck)
            _mixer.stopAll();
    }

    void mix()
    {
        _mixed.start();
        qint16 values[SoundMixer::Rate * FeedEvery / 1000 * SoundMixer::Channels];
        if (_mixer.mix(values, std::size(values)))
            _silence.start();
        _next = QByteArray(reinterpret_cast<const char*>(values), sizeof(values));
    }

    SoundMixer& _mixer;
    std::unique_ptr<QAudioSink> _sink;
    // Takes the sound. The sink deletes it when the sound server ends.
    QPointer<QIODevice> _input;
    // The bytes that the device gets without asking for them: some only begin to play once they hold that much.
    qint64 _toStart = 0;
    // Sound that is mixed, but not taken yet.
    QByteArray _next;
    QTimer _timer;
    // The time since the mixer last had something to play.
    QElapsedTimer _silence;
    // The time since the device has last taken all that was mixed.
    QElapsedTimer _mixed;
};

namespace {

SoundOutput* instance = nullptr;

void end() { delete std::exchange(instance, nullptr); }

} // namespace

SoundOutput* SoundOutput::getInstance()
{
    if (!instance && QCoreApplication::instance()) {
        instance = new SoundOutput;
        qAddPostRoutine(end);
    }
    return instance;
}

SoundOutput::SoundOutput() : _device(new Device(_mixer))
{
    _device->moveToThread(this);
    connect(this, &QThread::finished, _device, &QObject::deleteLater);
    start();
}

SoundOutput::~SoundOutput()
{
    quit();
    wait();
}

void SoundOutput::wake()
{
    QMetaObject::invokeMethod(_device, [device = _device] { device->wake(); });
}
