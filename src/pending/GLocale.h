#pragma once

#include "runtime/value/Value.h"

// The texts of the game by language key.
class GLocale {
public:
    static QString getLang(const QString& sId, const Value& = {}) { return u"!!"_s + sId + u"!!"_s; }
};
