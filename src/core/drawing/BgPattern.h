#pragma once

#include "runtime/base/Object.h"
#include "runtime/display/Color.h"

#include <map>

class Bitmap;

// The tiles that backgrounds are filled with. All who ask for the same one share it, so don't change it.
class BgPattern : public Object {
public:
    static BgPattern* getInstance();

    // Returns two crossing lines, which repeat as a diagonal mesh.
    Ref<Bitmap> getGrid(int nMeshsize = 4, Rgb nLineColor = 0xEEEEEE, Rgb nBgColor = 0xFEFEFE);
    // Returns a chess board of nMeshsize points, with fields of nSquareSize. The first field is a light one.
    Ref<Bitmap> getChecker(int nMeshsize = 4, int nSquareSize = 1, Rgb nColorLight = 0x96AC1A,
                           Rgb nColorDark = 0x62740E);

private:
    // The tiles by the arguments that they were made for. Those of getGrid() are three, those of getChecker() four.
    std::map<std::vector<quint32>, Ref<Bitmap>> _bitmaps;
};
