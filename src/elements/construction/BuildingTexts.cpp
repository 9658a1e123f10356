#include "elements/construction/BuildingTexts.h"

#include "core/datas/DataVect.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"

QString buildingName(const Data_arena_building& building, const QString& sPlotCategory)
{
    const bool bIsPitch = building.category == u"gras", bIsPartOfArena = building.type != u"maintype";
    if (bIsPitch || (!bIsPartOfArena && building.level > 0))
        return GLocale::getLang(u"label_buildingname_"_s + building.name);
    if (building.level == 0)
        return GLocale::getLang(
            u"label_constructionslot_caps"_s,
            Value::record({{u"buildingslot"_s, GLocale::getLang(u"label_buildingcategory_"_s + sPlotCategory)}}));
    const QString sStand = GLocale::getLang(u"label_buildingname_stadium%1"_s.arg(building.level));
    return building.price_stars > 0 ? sStand + u' ' + GLocale::getLang(u"label_luxury"_s) : sStand;
}

QString neededBuildingName(const QString& sCategory, qint64 nLevel)
{
    // The list may have the luxury model first. Takes "_stars" from its name, since the plain model is enough.
    for (const auto& building : DataStorage::dataVectArenaBuildings()->getElements<Data_arena_building>()) {
        if (building->category == sCategory && building->level == nLevel)
            return GLocale::getLang(u"label_buildingname_"_s + QString(building->name).remove(u"_stars"_s));
    }
    return GLocale::getLang(u"label_buildingcategory_"_s + sCategory);
}

QString buildingDescription(const Data_arena_building& building)
{
    // Each text has some of the figures below. "4" is the building's effect, whose unit depends on the category.
    const auto percent = [](double nShare) { return Conversion::numberDec(nShare * 100); };
    QString sKey = u"text_builddesc_"_s + building.name;
    QString sEffect = Conversion::number(building.effect_2);
    if (building.category == u"gras") {
        sEffect = percent(1 - building.effect_2) + u'%';
    } else if (building.level == 0) {
        sKey = u"text_builddesc_construction_zone"_s;
    } else if (building.type != u"maintype") {
        sKey = building.name.contains(u"corner") ? u"text_builddesc_corner"_s : u"text_builddesc_stadium"_s;
    } else if (building.category == u"medical" || building.category == u"training") {
        sEffect = percent(building.effect_2 - 1);
    } else if (building.category == u"foodservice") {
        sEffect = Conversion::currency(building.effect_2, 2);
    }
    // The capacity of a training ground comes in units of 50.
    const qint64 nCapacity = building.capacity * (building.category == u"training" ? 50 : 1);
    const QString sCategory = GLocale::getLang(u"label_buildingcategory_"_s + building.category);
    return GLocale::getLang(sKey, Value::record({{u"0"_s, Conversion::number(double(nCapacity))},
                                                 {u"1"_s, Conversion::number(double(building.capacity) / 1000)},
                                                 {u"2"_s, Conversion::number(building.comfort_key)},
                                                 {u"3"_s, Conversion::number(building.reputation_key)},
                                                 {u"4"_s, sEffect},
                                                 {u"buildingcategory"_s, sCategory}}));
}
