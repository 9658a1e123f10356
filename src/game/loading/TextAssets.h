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
    // Returns the text in the player's language, of which the language file may not be there yet.
    static QString getLang(const QString& sKey);
    // Returns the language of the texts that are shown before the language file has come: the one in which the client
    // ran last, or else that of the phone.
    static QString firstLang();
};
