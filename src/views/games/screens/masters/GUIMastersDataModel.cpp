#include "views/games/screens/masters/GUIMastersDataModel.h"

#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"

KnockOutTree GUIMastersDataModel::tree() const
{
    // More rounds than there are clubs for would be a mistake of the server.
    constexpr int MostRounds = 30;
    const int nFirst = int(config->prelim_rounds_cnt) + 1;
    const int nLast = std::clamp(int(config->total_rounds_cnt), nFirst, nFirst + MostRounds);
    return {.nFirstRound = nFirst,
            .nLastRound = nLast,
            .nReachedRound = dataCurrentCup ? dataCurrentCup->in_round : 0,
            .nClubs = qint64(2) << (nLast - nFirst),
            .nMatchesPerPage = config->matches_per_column};
}

CupView GUIMastersDataModel::view() const
{
    return {dataCurrentCup ? dataCurrentCup->im_event_id : 0, nCurrentLeagueGroupID, page()};
}

Value GUIMastersDataModel::loadOf(const CupView& view) const
{
    return Value::record({{u"doLoad"_s, GUI_Enum_Masters::MASTERS_DO_LOAD_FOREIGN_CLASS},
                          {u"im_event_id"_s, view.nCupId},
                          {u"group_id"_s, view.nGroup},
                          {u"division"_s, view.page.nDivision},
                          {u"round"_s, view.page.nRound}});
}

Value GUIMastersDataModel::loadOf(int nDoLoad) const
{
    return Value::record({{u"doLoad"_s, nDoLoad},
                          {u"im_event_id"_s, dataCurrentCup->im_event_id},
                          {u"group_id"_s, nCurrentLeagueGroupID}});
}

Value GUIMastersDataModel::loadOf(const KnockOutPage& page) const
{
    return Value::record({{u"doLoad"_s, GUI_Enum_Masters::MASTERS_DO_LOAD_KO_MATCHES},
                          {u"im_event_id"_s, dataCurrentCup->im_event_id},
                          {u"round"_s, page.nRound},
                          {u"division"_s, page.nDivision}});
}

Value GUIMastersDataModel::loadOfTree() const
{
    const KnockOutTree tree = this->tree();
    if (bCurrentCupIsOwn && club_cup_round >= tree.nFirstRound)
        return loadOf(KnockOutPage{club_cup_round, std::max(club_cup_division, 1)});
    return loadOf(KnockOutPage{std::max(tree.nReachedRound, tree.nFirstRound), 1});
}
