#include "game/rules/UtilsTrophies.h"

#include "game/records/DataCareer.h"
#include "game/rules/UtilsCups.h"

Ref<Data_trophy_item> UtilsTrophies::convertTrophyTypeToTrophyDummyItem(const Data_trophy_type& type, int nAvgStrength)
{
    Ref<Data_trophy_item> item = make<Data_trophy_item>();
    item->trophy_id = item->trophy_item_id = type.trophy_type_id;
    item->name = type.name;
    item->type = type.type;
    item->layer = type.layer;
    item->label = type.label;
    item->kq_pic_url = type.kq_pic_url;
    item->kq_pic_overlay_url = type.kq_pic_overlay_url;
    item->kq_lumo_pic_url = type.kq_lumo_pic_url;
    item->kq_lumo_overlay_url = type.kq_lumo_overlay_url;
    item->asset_path = type.v_asset_path;
    item->v_im_avg_strength = nAvgStrength;
    return item;
}

int UtilsTrophies::getCurrentNationalCupLayer()
{
    return UtilsCups::bOwnClubPlaysInLowerCup() ? UtilsCups::LAST_LAYER_OF_FIRST_CUP + 1 : 1;
}
