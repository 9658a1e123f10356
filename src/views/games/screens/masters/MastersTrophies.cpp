#include "views/games/screens/masters/MastersTrophies.h"

#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsTrophies.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

Ref<Data_trophy_item> mastersTrophyOf(const GUIMastersDataModel& model)
{
    const Data_v_config_masters& config = *model.config;
    const auto& cup = model.dataCurrentCup;
    const bool bSilver = cup && cup->type == GUI_Enum_Masters::MASTERS_TYPE_SILVER;
    return UtilsTrophies::convertTrophyTypeToTrophyDummyItem(
        bSilver ? *config.im_cup_trophy_type_silver : *config.im_cup_trophy_type_gold,
        cup ? int(cup->avg_strength) : -1);
}
