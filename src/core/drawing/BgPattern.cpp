#include "core/drawing/BgPattern.h"

#include "core/drawing/Pen.h"
#include "runtime/base/Single.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Shape.h"

BgPattern* BgPattern::getInstance() { return single<BgPattern>(); }

Ref<Bitmap> BgPattern::getGrid(int nMeshsize, Rgb nLineColor, Rgb nBgColor)
{
    Ref<Bitmap>& tile = _bitmaps[{quint32(nMeshsize), nLineColor, nBgColor}];
    if (!tile) {
        const auto cross = make<Shape>();
        Pen pen(cross);
        pen.lineStyle(1, nLineColor, 1, LineCaps::None, LineJoints::Miter);
        pen.drawLine(0, 0, nMeshsize, nMeshsize);
        pen.drawLine(0, nMeshsize, nMeshsize, 0);
        constexpr bool Transparent = true;
        tile = make<Bitmap>(nMeshsize, nMeshsize, !Transparent, nBgColor);
        tile->draw(cross);
    }
    return tile;
}

Ref<Bitmap> BgPattern::getChecker(int nMeshsize, int nSquareSize, Rgb nColorLight, Rgb nColorDark)
{
    nSquareSize = std::max(1, nSquareSize);
    Ref<Bitmap>& tile = _bitmaps[{quint32(nMeshsize), quint32(nSquareSize), nColorLight, nColorDark}];
    if (!tile) {
        const int nSquares = (nMeshsize + nSquareSize - 1) / nSquareSize;
        tile = make<Bitmap>(nSquares * nSquareSize, nSquares * nSquareSize);
        for (int i = 0; i < nSquares * nSquares; ++i) {
            const int nRow = i / nSquares, nColumn = i % nSquares;
            // The first two digits make the colour opaque.
            tile->fill({nColumn * nSquareSize, nRow * nSquareSize, nSquareSize, nSquareSize},
                       0xFF000000 | ((nRow + nColumn) % 2 ? nColorDark : nColorLight));
        }
    }
    return tile;
}
