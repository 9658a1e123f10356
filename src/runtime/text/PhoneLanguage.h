#pragma once

#include "runtime/base/PerRun.h"

#include <QString>

// The language that the phone speaks. The gateway answers in it until the game speaks one of its own.
struct PhoneLanguage {
    // Returns its code, such as "de_DE".
    static QString code();
    // The code of the language that the game speaks, which the player may have chosen; empty until then.
    static inline PerRun<QString> spoken;
    // Takes the place of what the phone says, for tests: they must not depend on the machine.
    static inline QString pretended;
};
