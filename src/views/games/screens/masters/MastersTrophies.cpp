#include "views/games/screens/masters/MastersTrophies.h"

#include "datas/DataCareer.h"
#include "datas/DataConfig.h"
#include "datas/DataLeague.h"
#include "utils/UtilsTrophies.h"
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
