#pragma once

#include "core/datas/DataVect.h"
#include "game/records/DataStadium.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"

// Leads to the stadium, at the club's youth academy if it has one.
inline void goToYouthBuilding()
{
    const Ref<Data> building = DataStorage::dataVectClubBuilding()->getElementByProps(
        Data_club_building::DATA_ID, Value::record({{u"v_category"_s, u"youth"}}));
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"arena"_s), building);
}
