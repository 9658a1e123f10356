/*
 * One generator for all callers, made and securely seeded at first use.
 */
#include "runtime/base/Chance.h"

QRandomGenerator& chance()
{
    static QRandomGenerator generator = QRandomGenerator::securelySeeded();
    return generator;
}
