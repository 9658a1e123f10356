/*
 * A shared instance whose play() accepts any name and makes no sound.
 */
#pragma once

#include "runtime/base/Single.h"

#include <QString>

// The sound effects.
class KQSound : public Object {
public:
    static KQSound* getInstance() { return single<KQSound>(); }
    void play(const QString&) {}
};
