#include "views/home/screens/profile/GUIProfileMatchSchedule.h"

#include "core/events/CellClickEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/GLocale.h"
#include "elements/menu/GUIMenu.h"
#include "frame/MenuController.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsAssets.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "views/games/screens/schedule/ScheduleRow.h"

constexpr double RowHeight = 24;

void GUIProfileMatchSchedule::init()
{
    GUIContentContainer::init();
    styleGUIContentContainer()->rounding.setAll(Style::ROUNDING());
}

void GUIProfileMatchSchedule::build()
{
    constexpr double Room = 2;
    GUIContentContainer::build();
    _dgMatches = make<GUI_KQ_DataGrid>(getContainer());
    StyleGUIDataGrid& style = *_dgMatches->styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bHasScrollPane = true;
    style.bThrowRowClickOnCellClick = false;
    style.bHasAdditionalCellSeperatorLines = true;
    style.nCellHeight = RowHeight;
    // A tapped row does not light up, since the tap leads to another screen.
    style.styleGUIDataGridRow->colorDescrHighlight.nAlpha = 0;
    _dgMatches->setSize(getContainerWidth(), getContainerHeight());
    const auto column = [&](const QString& sName, double nWidth, const ClassCell& cell) {
        _dgMatches->addColumn(sName, nWidth, cell, {.sAlign = GUI_Enum_Alignment::CENTER, .nMargin = Room});
    };
    column(u"date"_s, 0.15, classOf<GUIDataGridCell_Text>());
    column(u"icon"_s, 0.11, classOf<GUIDataGridCell_Image>());
    column(u"opponent"_s, 0.52, classOf<GUIDataGridCell_Text>());
    column(u"result"_s, 0.11, classOf<GUIDataGridCell_IconText>());
    column(u"flag"_s, 0.11, classOf<GUIDataGridCell_Image>());
    _dgMatches->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIProfileMatchSchedule::onRow});
    _dgMatches->addEventListener(CellClickEvent::EVENT, {this, &GUIProfileMatchSchedule::openLineUp});
    _dgMatches->startWaiting();
}

// Returns the index of the next match; -1 when all are played. The latest match stands first, so the next one is the
// last of those that are not played.
static qsizetype indexOfNext(const QList<Ref<Data_match>>& matches)
{
    qsizetype nNext = matches.size() - 1;
    while (nNext >= 0 && matches[nNext]->played)
        --nNext;
    return nNext;
}

void GUIProfileMatchSchedule::setData(const QList<Ref<Data_match>>& matches, bool bIsUser)
{
    _bIsUser = bIsUser;
    const qsizetype nNext = indexOfNext(matches);
    const bool bAllPlayed = nNext < 0;
    _next = bAllPlayed ? nullptr : matches[nNext];
    refill(_dgMatches, [&] {
        for (const Ref<Data_match>& match : matches)
            _dgMatches->addRow(rowOf(match));
    });
    // The list stays where the player reads, until another match is the next one. After the last match of the season it
    // goes to its end, where the first matches are.
    const qint64 nNextId = bAllPlayed ? 0 : matches[nNext]->match_id;
    if (matches.isEmpty())
        _dgMatches->showEmptyText(GLocale::getLang(u"text_info_nodata"_s));
    else if (std::exchange(_scrolledTo, nNextId) != nNextId)
        scrollTo(bAllPlayed ? matches.size() : nNext);
    _dgMatches->stopWaiting();
}

Value GUIProfileMatchSchedule::rowOf(const Ref<Data_match>& match) const
{
    const Data_club& club = _bIsUser ? *DataStorage::dataClub() : *DataStorageOpponent::dataClub();
    ScheduleRow row = scheduleRow(match, {.bIsUser = _bIsUser, .nClubId = club.club_id, .sClubDb = club.club_db});
    if (match->played && !match->v_is_bye)
        // The list tells results without a verdict, unlike the schedule.
        row.result = {.sText = match->result};
    else if (!match->played && !match->v_is_bye) {
        // The picture that leads to the line-up is gone once the deadline for line-ups has passed: no change could be
        // saved any more.
        row.result.bClickable = _bIsUser && !row.result.sUrl.isNull();
        // A match that runs is not marked here, unlike in the schedule. Green is for the next match.
        row.icon.sUrl = UtilsAssets::getMatchTypeIcon(match->match_type);
        row.icon.nColor = row.flag.nColor = UtilsColor::COLOR_GRAY_DARK;
    }
    if (match == _next)
        row.date.nColor = row.icon.nColor = row.opponent.nColor = row.flag.nColor = UtilsColor::COLOR_KQ_GREEN;
    return row;
}

// Scrolls to the row, and leaves some rows above it, where the later matches are.
void GUIProfileMatchSchedule::scrollTo(qsizetype nRow)
{
    constexpr double RowsAbove = 2.75;
    _dgMatches->scrollPaneY()->scrollVertically(std::min(0.0, -RowHeight * (double(nRow) - RowsAbove)));
}

void GUIProfileMatchSchedule::onRow() { openSchedule(*as<Data_match>(_dgMatches->getSelectedRow()->data())); }

void GUIProfileMatchSchedule::openSchedule(const Data_match& match)
{
    MenuController::getInstance()->menu()->openByHotlink(
        _bIsUser ? UtilsViewScreen::getScreenClass(u"games"_s, u"schedule"_s)
                 : UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentGames"_s),
        Value::record({{u"match_id"_s, match.match_id}, {u"gmt_time"_s, match.gmt_time}}));
}

// Only the picture that leads to the line-up is clickable by itself, see rowOf(). Elsewhere a tap counts for the row,
// and so it does if the deadline has passed since the list was filled.
void GUIProfileMatchSchedule::openLineUp(const CellClickEvent& event)
{
    const auto* const match = as<Data_match>(_dgMatches->getRowAt(int(event.nIndexRow()))->data());
    if (match->gmt_time > 0 && secondsLeft(match->gmt_time - match->v_formation_deadline) <= 0)
        return openSchedule(*match);
    MenuController::getInstance()->menu()->openByHotlink(UtilsViewScreen::getScreenClass(u"team"_s, u"formation"_s),
                                                         match->match_id);
}
