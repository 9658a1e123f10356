#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the stadium screen and of the home view's profile. Comments end with the message's data, if it
// has any.
struct StadiumMessage {
    // The player wants the construction menu of a building. Data: Data_club_building
    static constexpr Literal BUILD = u"build";
    // The countdown in a building's details has run out. Data: that GUIBuildingDetails
    static constexpr Literal BUILDING_COMPLETED = u"building_completed";
    // The map shall show a building anew. Data: {dataArenaBuilding, dataClubBuilding}
    static constexpr Literal BUILDING_CHANGED = u"building_changed";
    // The player wants the list of buildings.
    static constexpr Literal GOTO_LIST = u"goto_list";
    // The player wants the stadium's details.
    static constexpr Literal STADIUM_DETAILS = u"stadium_details";
    // The player wants to swap a building for its luxury model. Data: Data_club_building
    static constexpr Literal LUXERY_SWAP = u"luxery_swap";
    // The player wants the upgrades of a building. Data: Data_club_building
    static constexpr Literal UPGRADE = u"upgrade";
    // The player wants to see a theme before he buys it. Data: Data_arena_theme
    static constexpr Literal PREVIEW_THEME = u"preview_theme";
};
