#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the stadium screen and of the home view's profile. Each comment ends with the message's data.
struct StadiumMessage {
    // The construction menu for a building is wanted. Data: Data_club_building
    static constexpr Literal BUILD = u"build";
    // The countdown in a building's details has run out. Data: the details
    static constexpr Literal BUILDING_COMPLETED = u"building_completed";
    // The map shows a building anew. Data: {dataArenaBuilding, dataClubBuilding}
    static constexpr Literal BUILDING_CHANGED = u"building_changed";
    // Details have opened or closed. Data: {bIsOpen}
    static constexpr Literal OPEN_DETAILS = u"open_details";
    // The list of buildings is wanted.
    static constexpr Literal GOTO_LIST = u"goto_list";
    // The stadium's details are wanted.
    static constexpr Literal STADIUM_DETAILS = u"stadium_details";
    // The swap of a luxury building is wanted. Data: Data_club_building
    static constexpr Literal LUXERY_SWAP = u"luxery_swap";
    static constexpr Literal UPDATE = u"update";
    // The upgrades of a building are wanted. Data: Data_club_building
    static constexpr Literal UPGRADE = u"upgrade";
    // The preview of a theme is wanted. Data: Data_arena_theme
    static constexpr Literal PREVIEW_THEME = u"preview_theme";
};
