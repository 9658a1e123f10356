#include "views/games/screens/masters/GUIMastersDataModel.h"

#include "core/config/WireNames.h"
#include "core/datas/DataVect.h"
#include "game/gateway/CupGateway.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsTrophies.h"

void GUIMastersDataModel::startAnew(const Value& configRow)
{
    static_cast<MastersData&>(*this) = {};
    config = newRecord<Data_v_config_masters>(configRow);
}

void GUIMastersDataModel::apply(const Value& answer)
{
    updateClubData(answer);
    if (answer.has(wire::MASTERS_CLUB_GROUP))
        club_cup_prelim_group = answer[wire::MASTERS_CLUB_GROUP].toInt();

    if (const Value cup = answer[wire::MASTERS_CLASS]; cup.isRecord())
        showClass(newRecord<Data_im_cup>(cup));
    if (answer.has(wire::MASTERS_GROUP))
        showGroup(answer[wire::MASTERS_GROUP].toInt());
    // If no group has been named yet, the one with the number of the own club's group is shown, even in another class.
    else if (nCurrentLeagueGroupID < 0)
        showGroup(club_cup_prelim_group);
    bCurrentCupIsOwn = dataCurrentCup && dataCurrentCup->im_event_id == club_cup_id;
    bCurrentLeagueGroupIsOwn = bCurrentCupIsOwn && nCurrentLeagueGroupID == club_cup_prelim_group;

    if (answer.has(wire::MASTERS_GROUP_TABLE))
        vectCurrentLeagueGroup = newDataVect<Data_im_league>(answer[wire::MASTERS_GROUP_TABLE]);
    if (answer.has(wire::MASTERS_GROUP_MATCHES))
        vectCurClassGrpPrelimMatches = newDataVect<Data_match>(answer[wire::MASTERS_GROUP_MATCHES]);
    if (answer.has(u"attendeesOfClass"_s))
        vectCurClassAttendeesList = newDataVect<Data_im_subscription>(answer[u"attendeesOfClass"_s]);
    updateKOData(answer);
}

// Shows a class. Drops the lists of the one before, which would otherwise stand under the new name.
void GUIMastersDataModel::showClass(const Ref<Data_im_cup>& cup)
{
    if (!dataCurrentCup || dataCurrentCup->im_event_id != cup->im_event_id) {
        vectCurClassAttendeesList = nullptr;
        showGroup(-1);
        onViewChange();
    }
    dataCurrentCup = cup;
    nCurrentCupState = cup->v_masters_state;
}

void GUIMastersDataModel::showGroup(int nGroup)
{
    if (std::exchange(nCurrentLeagueGroupID, nGroup) == nGroup)
        return;
    vectCurrentLeagueGroup = vectCurClassGrpPrelimMatches = nullptr;
    onViewChange();
}

// What the gateway is asked

CupView GUIMastersDataModel::view() const
{
    return {dataCurrentCup ? dataCurrentCup->im_event_id : 0, nCurrentLeagueGroupID, page()};
}

Ref<RPCRequest> GUIMastersDataModel::overviewRequest() const { return CupGateway::ownMasters(); }

Ref<RPCRequest> GUIMastersDataModel::viewRequest(const CupView& view) const
{
    return CupGateway::masters(view.nCupId, view.nGroup, view.page);
}

// Here the own club's page is asked for by its round and division, like any other.
Ref<RPCRequest> GUIMastersDataModel::pageRequest(const KnockOutPage& page, bool) const
{
    return CupGateway::mastersPage(dataCurrentCup->im_event_id, page);
}

void GUIMastersDataModel::needGroupTable()
{
    if (!vectCurrentLeagueGroup)
        need(CupGateway::groupTable(dataCurrentCup->im_event_id, nCurrentLeagueGroupID));
}

void GUIMastersDataModel::needGroupMatches()
{
    if (!vectCurClassGrpPrelimMatches)
        need(CupGateway::groupMatches(dataCurrentCup->im_event_id, nCurrentLeagueGroupID));
}

void GUIMastersDataModel::needAttendees()
{
    if (!vectCurClassAttendeesList)
        need(CupGateway::mastersClubs(dataCurrentCup->im_event_id));
}

// The tree

KnockOutTree GUIMastersDataModel::tree() const
{
    // The rounds that there can be at most. The limit keeps a mistake of the server out of the shift below.
    constexpr int MostRounds = 30;
    const int nFirst = int(config->prelim_rounds_cnt) + 1;
    const int nLast = std::clamp(int(config->total_rounds_cnt), nFirst, nFirst + MostRounds);
    // The final has two clubs, and each round before it twice as many as the next.
    return {.nFirstRound = nFirst,
            .nLastRound = nLast,
            .nReachedRound = dataCurrentCup ? dataCurrentCup->in_round : 0,
            .nClubs = qint64(2) << (nLast - nFirst),
            .nMatchesPerPage = config->matches_per_column};
}

bool GUIMastersDataModel::bClubIsInTree() const { return club_cup_state >= GUI_Enum_Masters::MASTERS_CLUB_STATE_4; }

Ref<Data_trophy_item> GUIMastersDataModel::trophy() const
{
    return dataCurrentCup ? trophyOf(dataCurrentCup->type, int(dataCurrentCup->avg_strength))
                          : trophyOf(GUI_Enum_Masters::MASTERS_TYPE_GOLD);
}

double GUIMastersDataModel::nWinnersAward() const { return config->awards[dataCurrentCup->type].at(0).toNumber(); }

Ref<Data_trophy_item> GUIMastersDataModel::trophyOf(const QString& sMastersType, int nStrength) const
{
    const bool bSilver = sMastersType == GUI_Enum_Masters::MASTERS_TYPE_SILVER;
    return UtilsTrophies::convertTrophyTypeToTrophyDummyItem(
        bSilver ? *config->im_cup_trophy_type_silver : *config->im_cup_trophy_type_gold, nStrength);
}
