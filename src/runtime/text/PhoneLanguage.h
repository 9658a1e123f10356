#pragma once

#include "runtime/base/PerRun.h"

#include <QString>

// The language that the phone speaks, and what the gateway is told of it.
struct PhoneLanguage {
    // What the gateway is asked for instead, once the game speaks a language: the player may have chosen it.
    static inline PerRun<QString> spoken;
    // Returns its code, such as "de_DE".
    static QString code();
    // Takes the place of what the phone says, for tests: they must not depend on the machine.
    static inline QString pretended;
};
