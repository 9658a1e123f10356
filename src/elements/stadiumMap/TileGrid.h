#pragma once

#include <QPointF>

// The ground of the stadium's map, which consists of diamonds. A position is the number of a tile, counted from 0 row
// by row. Every other row begins half a tile further left, between the tiles of the row above. The edges of the map cut
// in half the tiles that reach over them.
struct TileGrid {
    static constexpr double WIDTH_TILE = 100, HEIGHT_TILE = 49.5;
    static constexpr int COLUMNS = 19, ROWS = 43;
    static constexpr double WIDTH = (COLUMNS - 0.5) * WIDTH_TILE, HEIGHT = (ROWS - 1) / 2.0 * HEIGHT_TILE;

    // Returns the top left corner of the box around a building that is nTiles wide. Its position is that of its
    // leftmost tile, halfway down the box.
    static constexpr QPointF place(qint64 nPosition, qint64 nTiles)
    {
        const qint64 nRow = nPosition / COLUMNS;
        return {double(nPosition % COLUMNS) * WIDTH_TILE - double(nRow % 2) * WIDTH_TILE / 2,
                double(nRow - nTiles) * HEIGHT_TILE / 2};
    }
};
