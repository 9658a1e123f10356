#include "game/rules/UtilsSettings.h"

#include "core/error/GameError.h"

int UtilsSettings::createListColSelectionCode(const QList<bool>& aCols)
{
    Precondition::checkBool(aCols.size() <= DB_SUPPORTED_COLS, u"Num cols not supported by the DB!"_s);
    int code = 0;
    for (int i = 0; i < int(aCols.size()); ++i)
        code |= int(aCols[i]) << i;
    return code;
}
