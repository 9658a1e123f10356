#pragma once

#include "elements/stadium/ArenaParts.h"

// The places of the arena's parts, in tiles along the sides of the map: x to the right, y down.
struct ArenaGround {
    // The length of the whole arena in tiles, each way.
    static constexpr double TILES = 6.5;

    struct Part {
        double x;
        double y;
        // The length of the part's box in tiles, each way. The long parts are those along the pitch, and the pitch.
        double nTiles;
        bool bIsLong() const { return nTiles > 2; }
    };
    // The parts in the order of the ArenaParts.
    static constexpr std::array<Part, ArenaParts::NAMES.size()> PARTS = {{
        {2.5, 0, 2},
        {1, 1, 2.5},
        {3.5, 1, 2},
        {2, 2, 2.5},
        {4.5, 2, 2},
        {0, 2.5, 2},
        {3, 3, 2.5},
        {1, 3.5, 2},
        {2, 4.5, 2},
    }};
};
