#pragma once

#include "runtime/base/Literal.h"
#include "runtime/base/Object.h"

#include <array>

class Data_club_building;

// The pitch and the eight stands around it, which are built one by one. Everything that shows them counts them in this
// order, in which the later ones lie in front.
struct ArenaParts {
    enum Part { NorthWest, West, North, Pitch, NorthEast, SouthWest, East, South, SouthEast };

    // The names by which the server knows the parts, as categories of buildings.
    static constexpr std::array<Literal, 9> NAMES = {u"nw_platform", u"w_platform",  u"n_platform",
                                                     u"gras",        u"ne_platform", u"sw_platform",
                                                     u"e_platform",  u"s_platform",  u"se_platform"};

    // Returns that part of the player's stadium, as the store has it now; nullptr where the club lacks it.
    static Ref<Data_club_building> building(int nPart);
};
