#pragma once

#include "runtime/base/Literal.h"
#include "runtime/base/Object.h"

#include <array>

class Data_club_building;

// The parts of an arena, each of which is built by itself: the pitch and the eight stands around it. Everything that
// shows them counts them in this order, since the later ones lie in front.
struct ArenaParts {
    enum Part { NorthWest, West, North, Pitch, NorthEast, SouthWest, East, South, SouthEast };

    // The names by which the server knows the parts, as categories of buildings.
    static constexpr std::array<Literal, 9> NAMES = {u"nw_platform", u"w_platform",  u"n_platform",
                                                     u"gras",        u"ne_platform", u"sw_platform",
                                                     u"e_platform",  u"s_platform",  u"se_platform"};

    // Returns the present record of that part of the player's arena; nullptr if his club has none.
    static Ref<Data_club_building> building(int nPart);
};
