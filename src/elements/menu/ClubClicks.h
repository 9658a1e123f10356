#pragma once

#include "runtime/base/Literal.h"

// Counts how often the player has tapped certain buttons, which flash until he knows them. The server keeps the counts.
class ClubClicks {
public:
    static constexpr Literal TOP_MENU = u"top_menu_clicked";
    static constexpr Literal HOME_BUTTON = u"home_button_clicked";

    // Returns a count: TOP_MENU or HOME_BUTTON.
    static int count(const QString& sCounter);
    // Adds one to the count, as long as it is below the limit.
    static void add(const QString& sCounter, int nLimit);
};
