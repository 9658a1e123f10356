#pragma once

#include "runtime/media/SoundMixer.h"

#include <QThread>

// Brings the mixer's sum to the device, on a thread of its own: a click must sound while its screen is being built. The
// device is open only while something plays.
class SoundOutput : public QThread {
public:
    SoundOutput();
    ~SoundOutput() override;

    // Returns nullptr before the application runs and after it has ended.
    static SoundOutput* getInstance();

    SoundMixer& mixer() { return _mixer; }
    // Wakes the thread, since something new plays.
    void wake();

private:
    class Device;

    SoundMixer _mixer;
    Device* _device;
};
