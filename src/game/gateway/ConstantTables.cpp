#include "game/gateway/ConstantTables.h"

#include "core/error/ErrorPopups.h"
#include "core/remoteservice/Remote.h"

void ConstantTables::load(const Callback<>& onLoaded)
{
    _onLoaded = onLoaded;
    readAll();
}

void ConstantTables::readAll()
{
    using S = ConstantDataStorage;
    const auto rows = [](const QString& sTable) { return Remote::getElements(sTable, Remote::AnyCountry); };
    // Of the rules for the training there is one row, with the id 1.
    constexpr int OnlyRow = 1;
    constexpr std::nullptr_t Unfiltered = nullptr;
    const QString sOrderColumn = u"career_level"_s;
    _bIsAsking = false;
    _nAwaited = int(_calls.size());
    read(S::BuildingUpgrades, rows(u"building_upgrades"_s), u"getBuildingUpgrades"_s);
    read(S::Cards, Remote::getElements(u"card"_s, Remote::AnyCountry, Value::record({{u"active"_s, 1}})),
         u"getCards"_s);
    read(S::CardShop, rows(u"card_shop"_s), u"getCardShop"_s);
    read(S::FormationTypes,
         Remote::getElements(u"formation_type"_s, Remote::AnyCountry, Unfiltered, Remote::FirstRow, Remote::AllRows,
                             sOrderColumn),
         u"getFormationTypes"_s);
    read(S::Tactics, rows(u"tactic"_s), u"getTactic"_s);
    read(S::TrainingPrograms, rows(u"trainingprogram"_s), u"getTrainingPrograms"_s);
    read(S::TrainingConfig, Remote::getElement(u"v_config_trainingplan"_s, OnlyRow), u"getTrainingConfig"_s);
    read(S::VideoLotteryPrices, rows(u"video_lottery_price"_s), u"getVideoLotteryPrice"_s);
}

void ConstantTables::read(Table table, const Ref<RPCRequest>& request, const QString& sLoading)
{
    const auto keep = [this, table](const Ref<DataVect>& rows) {
        ConstantDataStorage::getInstance()->setTable(table, rows);
        if (--_nAwaited == 0)
            std::exchange(_onLoaded, {})();
    };
    _calls[table].start(request, {this, keep}, toldBy(this, &ConstantTables::onRefused), sLoading);
}

// Asks the player to try again: there is no game without these tables, and nobody else asks for them.
void ConstantTables::onRefused()
{
    if (std::exchange(_bIsAsking, true))
        return;
    // A missing connection never comes here, since the request layer has asked about it. Either the gateway has refused,
    // or its answer can't be read.
    ErrorPopups::current().showGeneralError({this, &ConstantTables::onAgain});
}

// Asks for all tables again, unless load() has done so while the popup was open.
void ConstantTables::onAgain()
{
    if (_bIsAsking)
        readAll();
}
