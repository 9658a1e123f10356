#pragma once

#include "runtime/base/Literal.h"

// Counts how often the club has used something that draws attention to itself for the first few times. The server keeps
// the counts.
class ClubClicks {
public:
    static constexpr Literal TOP_MENU = u"top_menu_clicked";
    static constexpr Literal HOME_BUTTON = u"home_button_clicked";

    static int count(const QString& sCounter);
    // Adds one to the count, as long as it is below the limit.
    static void add(const QString& sCounter, int nLimit);
};
