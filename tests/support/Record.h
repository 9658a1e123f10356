#pragma once

#include "runtime/base/Literal.h"

// What a test sees and sends, written down so that two versions of the client can be compared: "make compare". The
// variable KQ_RECORD names a folder for it; without it nothing happens. Each test has a file, and a folder for its
// shots. KQ_RECORD_BASE may name the records to compare with.
namespace record {

void begin(const QString& test);
void end();

// Writes a line: what the finger does, or a call that reaches the host.
void write(const QString& line);
// Writes down what has come and gone on the stage since the last look.
void look();

} // namespace record
