#pragma once

#include <QList>

struct UtilsSettings {
    // As many as the server's column has room for.
    static constexpr int DB_SUPPORTED_COLS = 9;

    // Packs choices into one number, the first one into its lowest bit.
    static int createListColSelectionCode(const QList<bool>& aCols);
};
