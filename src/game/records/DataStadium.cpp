#include "game/records/DataStadium.h"

#include "core/datas/RecordClass.h"
#include "core/timer/RemoteServiceTime.h"

Ref<Data> Data_arena_building::setData(const Value& oData)
{
    const Ref<Data> self = Data::setData(oData);
    if (oData.has(u"v_offerDuration"_s))
        nOfferEnd = RemoteServiceTime::getInstance()->getTime() + v_offerDuration;
    return self;
}

Ref<Data> Data_club_building::setData(const Value& oData)
{
    // Only the first row is read into this record itself. Each later one is read into a copy.
    const Ref<Data> latest = this->oData().isNone() ? Ref<Data>(this) : copyForListener();
    return latest->Data::setData(oData);
}

bool Data_club_building::isArenaPart() const { return v_type == u"subtype"; }

void Data_club_building_upgrades::fill(const Value& row)
{
    // The server may send "0" as a text, which would count as true.
    in_possession = row[u"in_possession"_s].toNumber() == 1;
    visible = row[u"visible"_s].toNumber() == 1;
}

RECORDS(stadiumRecords, Data_arena_building, Data_v_arena_building_stadium, Data_club_building, Data_building_memory,
        Data_building_upgrades, Data_club_building_upgrades, Data_arena_theme, Data_v_arena_features)
