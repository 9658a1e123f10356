#pragma once

#include "runtime/base/Literal.h"

// How often the club has used something that draws attention to itself until then. The server keeps it.
class ClubClicks {
public:
    static constexpr Literal TOP_MENU = u"top_menu_clicked";
    static constexpr Literal HOME_BUTTON = u"home_button_clicked";

    static int count(const QString& sCounter);
    // Counts one more, as long as there are fewer than that.
    static void add(const QString& sCounter, int nLimit);
};
