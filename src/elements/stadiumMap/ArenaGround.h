#pragma once

#include "elements/stadium/ArenaParts.h"

// Where the parts of an arena lie on the stadium's map. x is counted in widths of a tile, y in heights of one. The map
// is seen from a corner: north-west is at its top, north-east to the right.
struct ArenaGround {
    // The size of the box around the whole arena, which is as many tiles wide as high.
    static constexpr double TILES = 6.5;

    struct Part {
        double x;
        double y;
        // The size of the box around the part.
        double nTiles;
        // Whether the part is the pitch, or a stand along one of its long sides.
        bool bIsLong() const { return nTiles > 2; }
    };
    // The parts in the order of the ArenaParts.
    static constexpr std::array<Part, ArenaParts::NAMES.size()> PARTS = {{
        /* NorthWest */ {2.5, 0, 2},
        /* West */ {1, 1, 2.5},
        /* North */ {3.5, 1, 2},
        /* Pitch */ {2, 2, 2.5},
        /* NorthEast */ {4.5, 2, 2},
        /* SouthWest */ {0, 2.5, 2},
        /* East */ {3, 3, 2.5},
        /* South */ {1, 3.5, 2},
        /* SouthEast */ {2, 4.5, 2},
    }};
};
