/*
 * Turns answers about the national cup into the records on view, and makes the requests that fetch
 * more. startAnew() drops the former cups and takes the new config; apply() then takes the own
 * club's cup, the selected cup and the rest, in that order. showCup() keeps the state and the
 * ownership of the current cup in step with the cup itself. tree(), trophy() and nWinnersAward()
 * read both the current cup and the config, so both must be set before they are called.
 */
#include "views/games/screens/cup/GUICupDataModel.h"

#include "core/datas/DataVect.h"
#include "game/gateway/CupGateway.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsCups.h"
#include "game/rules/UtilsTrophies.h"
#include "game/stores/DataStorage.h"

void GUICupDataModel::startAnew(const Value& configRow)
{
    // Forgets the cups. The base class has forgotten its part already.
    static_cast<CupData&>(*this) = {};
    // Comes after the reset, which clears the config along with the cups.
    config = newRecord<Data_v_config_national_cup>(configRow);
}

void GUICupDataModel::apply(const Value& answer)
{
    if (answer.has(u"club_cup"_s)) {
        dataClubCup = newRecord<Data_national_cup>(answer[u"club_cup"_s]);
        // Must stand before showCup(), which compares with this id to tell whether the cup is the
        // club's own.
        club_cup_id = dataClubCup->national_cup_id;
        // If the answer names the round itself, updateClubData() replaces this one.
        club_cup_round = int(DataStorage::dataClub()->v_cup_round);
        showCup(dataClubCup);
    }
    // If the answer has both cups, the selected one comes second and so stays on view.
    if (answer.has(u"nowSelectedCup"_s))
        showCup(newRecord<Data_national_cup>(answer[u"nowSelectedCup"_s]));
    updateClubData(answer);
    updateKOData(answer);
}

void GUICupDataModel::showCup(const Ref<Data_national_cup>& cup)
{
    // For another cup the parts of the screen may ask again for what they miss.
    if (!dataCurrentCup || dataCurrentCup->national_cup_id != cup->national_cup_id)
        onViewChange();
    // Replaced only after onViewChange(), which therefore still finds the former cup here.
    dataCurrentCup = cup;
    nCurrentCupState = int(cup->v_cup_state);
    bCurrentCupIsOwn = cup->national_cup_id == club_cup_id;
}

CupView GUICupDataModel::view() const
{
    // An id of 0 stands for no cup on view.
    return {.nCupId = dataCurrentCup ? dataCurrentCup->national_cup_id : 0, .page = page()};
}

Ref<RPCRequest> GUICupDataModel::overviewRequest() const { return CupGateway::ownCup(); }

Ref<RPCRequest> GUICupDataModel::viewRequest(const CupView& view) const
{
    return CupGateway::cup(view.nCupId, view.page);
}

Ref<RPCRequest> GUICupDataModel::pageRequest(const KnockOutPage& page, bool bOwn) const
{
    return CupGateway::cupPage(dataCurrentCup->national_cup_id, page, bOwn);
}

KnockOutTree GUICupDataModel::tree() const
{
    // The size of the tree belongs to the cup on view, but the number of matches on a page comes
    // from the config.
    return {.nLastRound = int(dataCurrentCup->v_max_rounds),
            .nReachedRound = dataCurrentCup->in_round,
            .nClubs = dataCurrentCup->participants,
            .nMatchesPerPage = config->matches_per_column};
}

// Relies on the order of ClubState: the two states of a club without a place in this cup come
// first. A club that was knocked out still counts as in the tree.
bool GUICupDataModel::bClubIsInTree() const { return club_cup_state >= GUI_Enum_Cup::CUP_CLUB_STATE_2; }

Ref<Data_trophy_item> GUICupDataModel::trophy() const
{
    // Each cup has the trophy of the first layer that plays for it.
    return trophyOf(UtilsCups::bIsLowerCup(dataCurrentCup->max_layer) ? UtilsCups::LAST_LAYER_OF_FIRST_CUP + 1 : 1);
}

// The first entry is the winner's money. value() gives 0 if the list is empty.
double GUICupDataModel::nWinnersAward() const { return awardsOf(int(dataCurrentCup->max_layer)).value(0); }

Ref<Data_trophy_item> GUICupDataModel::trophyOf(int nLayer) const
{
    const auto& types = config->vect_trophy_types;
    // Both a config without trophy types and a list without this layer lead to nullptr.
    const Data* type =
        types ? types->getElementByProps(Data_trophy_type::DATA_ID, Value::record({{u"layer"_s, nLayer}})) : nullptr;
    return type ? UtilsTrophies::convertTrophyTypeToTrophyDummyItem(static_cast<const Data_trophy_type&>(*type))
                : nullptr;
}

QList<double> GUICupDataModel::awardsOf(int nLayer) const
{
    QList<double> aMoney;
    // The lower cup has a list of awards of its own. The order is kept, because nWinnersAward()
    // takes the first entry.
    for (const Value& nMoney : (UtilsCups::bIsLowerCup(nLayer) ? config->awards_7_8 : config->awards_1_6).values())
        aMoney.append(nMoney.toNumber());
    return aMoney;
}
