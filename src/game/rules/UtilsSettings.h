#pragma once

#include <QList>

struct UtilsSettings {
    // The number of columns for which the server has room.
    static constexpr int DB_SUPPORTED_COLS = 9;

    // Packs choices into one number, the first one into its lowest bit.
    static int createListColSelectionCode(const QList<bool>& aCols);
};
