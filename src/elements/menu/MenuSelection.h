#pragma once

#include "runtime/base/Single.h"

// The point that the player chose last: in which sub-menu, and which one there; -1 for none. It outlives the menus, which are
// built anew with other settings.
struct MenuSelection : Object {
    static MenuSelection* getInstance() { return single<MenuSelection>(); }

    int nSelectedMain = -1;
    int nSelectedSub = -1;
    // The sub-menu that is open.
    int nCurrentMain = -1;

    void reset() { nSelectedMain = nSelectedSub = nCurrentMain = -1; }
};
