#pragma once

#include "runtime/base/Literal.h"

// The few texts that must be there before the language file is, or without it: texts/early.json has them. All others
// come from GLocale.
class TextAssets {
public:
    static constexpr Literal DEFAULT_LANG = u"en_US";

    // Returns the text in a language; in English where the language has none, and "!!key!!" where English has none
    // either.
    static QString getLang(const QString& sLocale, const QString& sKey);
    // Returns the text in the player's language; in English until the file of his language is there.
    static QString getLang(const QString& sKey);
};
