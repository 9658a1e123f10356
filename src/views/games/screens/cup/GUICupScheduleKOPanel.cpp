/*
 * Adapts the general knock-out panel to a national cup: it gives the measures of the tree, builds
 * the parameter bags for its pages and fills in the final. The static load methods are also used
 * by the controllers of both halves, so that a page is asked for in the same way everywhere.
 */
#include "views/games/screens/cup/GUICupScheduleKOPanel.h"

#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsCups.h"
#include "game/stores/DataStorage.h"
#include "views/games/screens/cup/CupTrophies.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cups/GUICupsScheduleKORoundFinalMatchTree.h"

void GUICupScheduleKOPanel::build()
{
    constexpr double Left = 10;
    GUICupsScheduleKOPanel::build();
    // These two arrows are added to what the base class builds, so its build() runs first.
    addArrow(KnockOutTree::TOP_LEFT, Left);
    addArrow(KnockOutTree::BOTTOM_LEFT, Left);
}

KnockOutTree GUICupScheduleKOPanel::tree() const
{
    const GUICupDataModel& model = this->model<GUICupDataModel>();
    const Data_national_cup& cup = *model.dataCurrentCup;
    return {.nLastRound = int(cup.v_max_rounds),
            .nReachedRound = cup.in_round,
            .nClubs = cup.participants,
            .nMatchesPerPage = model.config->matches_per_column};
}

bool GUICupScheduleKOPanel::bClubIsInTree() const
{
    return model<GUICupDataModel>().club_cup_state >= GUI_Enum_Cup::CUP_CLUB_STATE_2;
}

Value GUICupScheduleKOPanel::loadOf(qint64 nCupId, const KnockOutPage& page, qint64 nClubId)
{
    // A page that is asked for by its division carries 0 as divByClubID; loadOfClub() puts the own
    // club there.
    return Value::record({{u"doLoad"_s, GUI_Enum_Cup::CUP_DO_LOAD_KO_MATCHES},
                          {u"cup_id"_s, nCupId},
                          {u"division"_s, page.nDivision},
                          {u"divByClubID"_s, nClubId},
                          {u"round"_s, page.nRound}});
}

Value GUICupScheduleKOPanel::loadOfClub(const GUICupDataModel& model)
{
    // Rounds and divisions count from 1, so a club whose values are still 0 asks for round 1,
    // division 1. The stored club is dereferenced and must be there.
    return loadOf(model.club_cup_id, {std::max(model.club_cup_round, 1), std::max(model.club_cup_division, 1)},
                  DataStorage::dataClub()->club_id);
}

Value GUICupScheduleKOPanel::loadOf(const KnockOutPage& page, bool bOwn) const
{
    const GUICupDataModel& model = this->model<GUICupDataModel>();
    // For the own club the given page is not used: cup, round and division all come from the
    // club's fields in the model.
    return bOwn ? loadOfClub(model) : loadOf(model.dataCurrentCup->national_cup_id, page);
}

void GUICupScheduleKOPanel::fillFinal(GUICupsScheduleKORoundFinalMatchTree& final)
{
    const GUICupDataModel& model = this->model<GUICupDataModel>();
    // The cup's max_layer decides between the two cups, and trophy and award must follow the same
    // choice. The first entry of the awards is the one shown at the final.
    const bool bLower = UtilsCups::bIsLowerCup(model.dataCurrentCup->max_layer);
    const Value awards = bLower ? model.config->awards_7_8 : model.config->awards_1_6;
    final.setData(model.dataFinalMatch, cupTrophyOf(*model.config, bLower ? UtilsCups::LAST_LAYER_OF_FIRST_CUP + 1 : 1),
                  awards.at(0).toNumber());
}
