#pragma once

#include <QByteArray>

// Remembers from run to run which pictures have ended one: a decoder or the painter has crashed or hung over them. The
// next run leaves the picture out. It is tried once more in the run after that, for the phone may just have ended the
// client at that moment. Who ends two runs is never tried again.
namespace DeadlyPictures {

// Whether a file must be left out in this run.
bool has(const QByteArray& file);
// Forgets what was held against a file that was read well.
void acquit(const QByteArray& file);

// Stands for the time in which a file is decoded. What is marked when the client ends has ended it. One file at a time
// is tried, on any thread, after has() was asked for it.
class Trial {
public:
    explicit Trial(const QByteArray& file);
    ~Trial();
    Trial(const Trial&) = delete;
    Trial& operator=(const Trial&) = delete;
};

} // namespace DeadlyPictures
