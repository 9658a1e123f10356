#include "game/rules/Rules.h"

#include <algorithm>

bool Rules::isPosition(const QString& sPosition)
{
    static constexpr Literal Positions[] = {POSITION_KEP, POSITION_DEF, POSITION_MID, POSITION_WNG, POSITION_OFF};
    return std::ranges::find(Positions, sPosition) != std::end(Positions);
}

bool Rules::isDoublePosition(const QString& sPosition)
{
    static constexpr Literal Positions[] = {POSITION_DEF_WING, POSITION_DEF_MID, POSITION_MID_WNG, POSITION_MID_OFF,
                                            POSITION_WNG_OFF};
    return std::ranges::find(Positions, sPosition) != std::end(Positions);
}

QList<QString> Rules::getPositionsOfDoublePosition(const QString& sPosition) { return sPosition.split(u'/'); }
