#include "game/stores/ConstantDataStorage.h"

#include "core/error/ErrorPopups.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLottery.h"

#include <algorithm>

static void fillInChances(const DataVect& rows)
{
    const auto prices = rows.getElements<Data_video_lottery_price>();
    double sum = 0;
    for (const Ref<Data_video_lottery_price>& price : prices)
        sum += price->chance;
    for (const Ref<Data_video_lottery_price>& price : prices)
        price->v_chance_percent = price->chance * 100 / sum;
}

void ConstantDataStorage::getData()
{
    _bIsAsking = false;
    _nAwaited = int(_tables.size());
    load(BuildingUpgrades, u"getBuildingUpgrades"_s, Remote::getElements(u"building_upgrades"_s, u""_s));
    load(Cards, u"getCards"_s, Remote::getElements(u"card"_s, u""_s, Value::record({{u"active"_s, 1}})));
    load(CardShop, u"getCardShop"_s, Remote::getElements(u"card_shop"_s, u""_s));
    load(FormationTypes, u"getFormationTypes"_s,
         Remote::getElements(u"formation_type"_s, u""_s, nullptr, 0, 0, u"career_level"_s));
    load(Tactics, u"getTactic"_s, Remote::getElements(u"tactic"_s, u""_s));
    load(TrainingPrograms, u"getTrainingPrograms"_s, Remote::getElements(u"trainingprogram"_s, u""_s));
    load(TrainingConfig, u"getTrainingConfig"_s, Remote::getElement(u"v_config_trainingplan"_s, 1));
    load(VideoLotteryPrices, u"getVideoLotteryPrice"_s, Remote::getElements(u"video_lottery_price"_s, u""_s));
}

void ConstantDataStorage::load(Table table, const QString& sLoading, const Ref<RPCRequest>& request)
{
    const auto keep = [this, table](const Ref<DataVect>& rows) {
        setTable(table, rows);
        // Those who wait go on with all tables at once.
        if (--_nAwaited == 0)
            dispatchEvent(Event(COMPLETE));
    };
    _calls[table].start(request, {this, keep}, toldBy(this, &ConstantDataStorage::onRefused), sLoading);
}

// There is no game without them, and nobody else asks again.
void ConstantDataStorage::onRefused()
{
    if (!std::exchange(_bIsAsking, true))
        ErrorPopups::current().showNoInternet({this, &ConstantDataStorage::onAgain});
}

// He may have logged out meanwhile.
void ConstantDataStorage::onAgain()
{
    if (_bIsAsking)
        getData();
}

void ConstantDataStorage::setTable(Table table, const Ref<DataVect>& rows)
{
    _tables[table] = rows;
    if (table == VideoLotteryPrices)
        fillInChances(*rows);
}

Ref<Data_v_config_trainingplan> ConstantDataStorage::dataVectTrainingConfig()
{
    const Ref<const DataVect> rows = table(TrainingConfig);
    return rows ? as<Data_v_config_trainingplan>(rows->getElementAt(0)) : nullptr;
}
