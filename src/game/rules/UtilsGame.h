#pragma once

#include <QString>

// The game's legal pages.
struct UtilsGame {
    static void showTerms();
    static void showConditions();
};

// The pages in the phone's store: that of this game, and that of another one ("KqVomo"), which the news advertise.
struct UtilsMobile {
    static QString getAppStoreUrl();
    static QString getKqVomoAppStoreUrl();
};
