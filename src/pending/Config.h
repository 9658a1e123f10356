#pragma once

#include "core/BuildSettings.h"

// What the texts ask of the client's configuration.
class Config {
public:
    static QString GAME_HOST() { return _gameHost.isEmpty() ? BuildSettings::current().gameHost : _gameHost; }
    static void GAME_HOST(const QString& value) { _gameHost = value; }
    static QString LCODE() { return _lcode; }
    static void LCODE(const QString& value) { _lcode = value; }
    static QString LCODE_HASH() { return _lcodeHash; }
    static void LCODE_HASH(const QString& value) { _lcodeHash = value; }
    static bool RESET_LANGFILE_CACHE() { return false; }

private:
    static inline QString _gameHost;
    static inline QString _lcode;
    static inline QString _lcodeHash;
};
