/*
 * Looks in the season's trophy types for the one with the given layer and turns it into an item to
 * show; without a list, or without such a type, the result is nullptr.
 */
#include "views/games/screens/cup/CupTrophies.h"

#include "core/datas/DataVect.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsTrophies.h"

Ref<Data_trophy_item> cupTrophyOf(const Data_v_config_national_cup& config, int nLayer)
{
    const auto& types = config.vect_trophy_types;
    const Data* type =
        types ? types->getElementByProps(Data_trophy_type::DATA_ID, Value::record({{u"layer"_s, nLayer}})) : nullptr;
    return type ? UtilsTrophies::convertTrophyTypeToTrophyDummyItem(static_cast<const Data_trophy_type&>(*type))
                : nullptr;
}
