#pragma once

#include <QList>

// How the server keeps which columns of a list the player wants to see.
struct UtilsSettings {
    // The server has room for so many columns.
    static constexpr int DB_SUPPORTED_COLS = 9;

    // Packs the choices into the bits of one number. The first one is the lowest bit.
    static int createListColSelectionCode(const QList<bool>& aCols);
};
