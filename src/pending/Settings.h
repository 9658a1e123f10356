#pragma once

#include <QString>

// What the texts and formats ask of the player's settings.
class Settings {
public:
    static inline bool DEBUG_SHOW_LANG_IDS = false;

    static QString CCODE() { return _ccode; }
    static void CCODE(const QString& value) { _ccode = value; }

private:
    static inline QString _ccode;
};
