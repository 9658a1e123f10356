#pragma once

#include "runtime/base/Literal.h"

// What the parts of a competition screen tell each other over the screen's bus. Whoever needs data asks for a load; once all loads
// have been answered, everybody draws himself anew from the one data model.
struct ComponentMessages_Cups {
    // With a parameter bag: "doLoad" and what that load needs. See GUICupsDataHandler.
    static constexpr Literal DO_LOAD = u"MASTERS_DO_LOAD";
    // Before each load goes out, and after the last one has been answered.
    static constexpr Literal SCR_STATE_LOADING = u"MASTERS_SCR_STATE_LOADING";
    static constexpr Literal SCR_STATE_READY = u"MASTERS_SCR_STATE_READY";
    // A load was refused; with the reason, before the end of all loads.
    static constexpr Literal LOAD_REFUSED = u"MASTERS_LOAD_REFUSED";
    // With the data model, right after that.
    static constexpr Literal BASIC_DATA_UPDATE = u"MASTERS_BASIC_DATA_UPDATE";
    // With the index of the tab that the league container shows.
    static constexpr Literal TAB_CHANGED = u"MASTERS_TAB_CHANGED";
};
