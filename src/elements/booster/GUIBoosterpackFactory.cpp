/*
 * Chooses the class of a pack's element by the type in its row, and leaves style, size and data to
 * the caller.
 */
#include "elements/booster/GUIBoosterpackFactory.h"

#include "core/error/GameError.h"
#include "elements/booster/GUIBoosterPack.h"
#include "game/records/DataCard.h"

Ref<GUIBoosterPack> GUIBoosterpackFactory::createByData(const Data_boosterpack* dataBooster, Sprite* spParent)
{
    // Checked first, because the next line reads the row's type.
    Precondition::checkBool(dataBooster, u"Boosterpack data not set"_s);
    return createByType(dataBooster->type, spParent);
}

Ref<GUIBoosterPack> GUIBoosterpackFactory::createByType(const QString& sType, Sprite* spParent)
{
    Precondition::checkBool(spParent, u"Parent sprite not set"_s);
    // The comparison is exact, so "Special" or an empty type gives a standard pack.
    if (sType == u"special")
        return make<GUISpecialBoosterPack>(spParent);
    return make<GUIStandardBoosterPack>(spParent);
}
