#include "look/controls/WhiteHead.h"

#include "core/util/UtilsColor.h"

ColumnParams whiteHead(const QString& sLocaId, const QString& sAlign, SortType nSortType)
{
    return {.sLocaId = sLocaId, .nColor = UtilsColor::COLOR_WHITE, .sAlign = sAlign, .nSortType = nSortType};
}
