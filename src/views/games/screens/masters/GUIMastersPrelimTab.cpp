/*
 * Shows the table of one group: position, club, goals and points. fill() decides between the own
 * club's view and a foreign group, and both end in showTable(), which rebuilds the rows and sets
 * the title. The group last shown is remembered, so that a table being read again does not flicker
 * to empty.
 */
#include "views/games/screens/masters/GUIMastersPrelimTab.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "elements/league/GUIDataGridCell_LeaguePosition.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/Ownership.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/WhiteHead.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"
#include "views/games/screens/masters/MastersTable.h"

void GUIMastersPrelimTab::build()
{
    constexpr double Height = 154;
    GUIMastersBasicTab::build();
    const auto table = makeMastersTable(getContent());
    addList(table, Height);
    _table = table->dataGrid();
    // The widths are shares of the whole and add up to 1: 0.25 + 0.41 + 0.19 + 0.15. The column
    // names must match the keys that addClub() puts into a row.
    _table->addColumn(u"position"_s, 0.25, classOf<GUIDataGridCell_LeaguePosition>(),
                      whiteHead(u"label_position"_s, GUI_Enum_Alignment::LEFT));
    _table->addColumn(u"club"_s, 0.41, classOf<GUIDataGridCell_TextBold>(),
                      whiteHead(u"label_club"_s, GUI_Enum_Alignment::LEFT));
    _table->addColumn(u"goals"_s, 0.19, classOf<GUIDataGridCell_TextBold>(), whiteHead(u"label_goals"_s));
    _table->addColumn(u"points"_s, 0.15, classOf<GUIDataGridCell_TextBold>(), whiteHead(u"label_points"_s));
    visitClubOnTap(_table);
}

// Dereferences the config, so the model must already have had its first answer.
QString GUIMastersPrelimTab::stageInfo(const GUIMastersDataModel& model) const
{
    const Data_v_config_masters& config = *model.config;
    return GLocale::getLang(u"text_prelim"_s, Value::record({{u"0"_s, config.prelim_num_opponents_total},
                                                             {u"1"_s, config.prelim_num_matches_total}}));
}

void GUIMastersPrelimTab::showTable(const QString& sTitle, const GUIMastersDataModel& model)
{
    const auto& group = model.vectCurrentLeagueGroup;
    const CupView view = model.view();
    // Class and group are compared as a pair, because group numbers repeat from class to class.
    // Going from class 7, group 2 to class 7, group 3 with no table yet empties the rows; group 2
    // again with no table leaves them standing.
    const auto before = std::exchange(_shown, {view.nCupId, view.nGroup});
    // While the table of the same group is read anew, the old one stays.
    if (group || _shown != before)
        refill(_table, [&] {
            // A missing table counts as an empty list, which clears the rows of the group before.
            for (const auto& entry : group ? group->getElements<Data_im_league>() : QList<Ref<Data_im_league>>())
                addClub(entry);
        });
    showList(sTitle);
}

void GUIMastersPrelimTab::addClub(const Ref<Data_im_league>& club)
{
    const Data_im_league& entry = *club;
    // A club is known by its id together with its club_db, so both are compared.
    const bool bOwn = isOwnClub(entry.club_id, entry.club_db);
    _table->addRow(Value::record(
        {{u"position"_s, CellLeaguePosition{.nPos = entry.pos, .nPrePos = entry.old_pos, .nTendency = entry.tendency}},
         {u"club"_s, mastersCell(entry.club_name, bOwn)},
         {u"goals"_s, mastersCell(u"%1 : %2"_s.arg(entry.goals_shot).arg(entry.goals_get), bOwn)},
         {u"points"_s, mastersCell(QString::number(entry.points), bOwn)},
         {u"data"_s, club}}));
}

// Shows the table of a group in which the own club does not play. For its own group, and before the masters have begun,
// the base's showClubState() calls showOwnClub(), or says why the club does not take part.
void GUIMastersPrelimTab::fill(GUIMastersDataModel& model)
{
    const bool bHasBegun = model.nCurrentCupState > GUI_Enum_Masters::MASTERS_STATE_NONE;
    if (!bHasBegun)
        return showClubState(model);
    // Asked for before the branch, since the own group and a foreign one both need the table. It
    // does nothing if the table is there already.
    model.needGroupTable();
    if (model.bCurrentLeagueGroupIsOwn)
        return showClubState(model);
    showTable(
        GLocale::getLang(u"label_prelimtable_foreign_group"_s, Value::record({{u"0"_s, model.nCurrentLeagueGroupID}})),
        model);
}

void GUIMastersPrelimTab::showOwnClub(const GUIMastersDataModel& model)
{
    const bool bStillPlays = model.club_cup_state == GUI_Enum_Masters::MASTERS_CLUB_STATE_2;
    if (bStillPlays)
        return showTable(
            GLocale::getLang(u"label_prelimtable_group"_s, Value::record({{u"0"_s, model.club_cup_prelim_group}})),
            model);
    // A club that went out in the tree still counts as having succeeded here, because it did get
    // through its group. Of those that no longer play in the group, the ones that never reached
    // the tree get the other word.
    const QString sOutcome = model.bClubIsInTree() ? u"label_succeeded"_s : u"label_terminated_dashed"_s;
    showTable(GLocale::getLang(u"label_prelimtable"_s) + u' ' + HTML::strong(GLocale::getLang(sOutcome)), model);
}
