/*
 * Fills a grid with one row per match and turns taps on it into links. Each row carries its match
 * record beside the three visible values, and onRowTapped() gets the match back from there. Which
 * link opens depends on where in the row the tap was, so the hit test shares its width with the
 * result column.
 */
#include "views/games/elements/cups/GUICupsKOTabList.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "game/rules/KnockOutTree.h"
#include "game/rules/MatchLinks.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/BareTable.h"
#include "views/games/elements/cups/KnockOutMatch.h"

// Used for the column and for the tap test alike. The three column shares add up to 1.
static constexpr double ResultShare = 0.24;

void GUICupsKOTabList::build()
{
    constexpr double RowHeight = 26;
    _list = bareTable(getContent(), RowHeight);
    _list->styleGUIDataGrid()->bHasScrollPane = true;
    rowsTakeTaps(*_list->styleGUIDataGrid());
    _list->setSize(_width, _height);
    _list->addColumn(u"round"_s, 0.3, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    _list->addColumn(u"opponent"_s, 0.46, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    _list->addColumn(u"result"_s, ResultShare, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    _list->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICupsKOTabList::onRowTapped});
}

// Returns the result, green if the own club has won and red if it has lost; the date before the match.
static Value resultOf(const Data_match& match)
{
    // A bye is checked first, so that it gets its own text whether or not it counts as played.
    if (match.v_is_bye)
        return UtilsMatches::getByeResult(match);
    if (!match.played)
        return KnockOutMatch::date(match);
    const QString sResult = u"%1 : %2"_s.arg(match.goals_1).arg(match.goals_2);
    const int nWinner = KnockOutMatch::winner(match);
    // Without a winner the score stays a plain string in the normal colour.
    if (nWinner == 0)
        return sResult;
    // Both values are positions in the match, 1 or 2, so equal numbers mean that the own club has
    // won.
    const bool bWon = nWinner == UtilsMatches::getUserPosAtMatch(match);
    return CellText{.sText = sResult,
                    .nColor = bWon ? UtilsColor::COLOR_STATUS_BAR_GREEN : UtilsColor::COLOR_STATUS_BAR_RED};
}

void GUICupsKOTabList::updateData(const Ref<DataVect>& matches, const KnockOutTree& tree)
{
    if (!matches)
        return;
    // The rows are added only inside the refill, in the order in which the matches come.
    refill(_list, [&] {
        for (const auto& match : matches->getElements<Data_match>())
            _list->addRow(Value::record({{u"round"_s, tree.nameOf(match->v_round)},
                                         {u"opponent"_s, UtilsMatches::getOpponentName(*match)},
                                         {u"result"_s, resultOf(*match)},
                                         {u"data"_s, match}}));
    });
}

void GUICupsKOTabList::onRowTapped()
{
    const Ref<Data_match> match = as<Data_match>(_list->getSelectedRow()->data());
    // With a width of 500 the result column begins at 380, and a tap further right counts for it.
    const bool bResult = _list->mousePosition().x() > (1 - ResultShare) * _width;
    // The link goes to the other side: if the own club is club 1, the opponent is the away club.
    const auto opponent = isOwnClub(match->club_1_id, match->club_1_db) ? MatchLinks::AWAY : MatchLinks::HOME;
    MatchLinks::open(*match, bResult ? MatchLinks::RESULT : opponent);
}
