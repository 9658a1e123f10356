#pragma once

#include <QString>

// The game's legal pages.
struct UtilsGame {
    static void showTerms();
    static void showConditions();
};

// The pages of the game and of its companion in the phone's store.
struct UtilsMobile {
    static QString getAppStoreUrl();
    static QString getKqVomoAppStoreUrl();
};
