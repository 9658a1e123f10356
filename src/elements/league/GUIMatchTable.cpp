#include "elements/league/GUIMatchTable.h"

#include "core/datas/SameRecord.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "game/rules/MatchLinks.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/BareTable.h"

static constexpr double ClubShare = 0.34, ResultShare = 0.24;

void GUIMatchTable::init()
{
    GUI_KQ_DataGrid::init();
    StyleGUIDataGrid& style = *styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bHasScrollPane = true;
    style.nCellHeight = 30;
    rowsTakeTaps(style);
}

void GUIMatchTable::build()
{
    GUI_KQ_DataGrid::build();
    const auto column = [&](const QString& sName, double nWidth, const Literal& sAlign) {
        addColumn(sName, nWidth, classOf<GUIDataGridCell_TextBold>(), {.sAlign = sAlign});
    };
    column(u"round"_s, 1 - 2 * ClubShare - ResultShare, GUI_Enum_Alignment::CENTER);
    column(u"home"_s, ClubShare, GUI_Enum_Alignment::RIGHT);
    column(u"result"_s, ResultShare, GUI_Enum_Alignment::CENTER);
    column(u"away"_s, ClubShare, GUI_Enum_Alignment::LEFT);
    addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMatchTable::onRowTapped});
}

void GUIMatchTable::onRowTapped()
{
    // The result stands to the left of the last column, that of the guests.
    const double xResultMiddle = _width * (1 - ClubShare - ResultShare / 2);
    const double xFromMiddle = mousePosition().x() - xResultMiddle, nResultWidth = _width * ResultShare;
    MatchLinks::openAt(*as<Data_match>(getSelectedRow()->data()), xFromMiddle, nResultWidth);
}

// Returns the result, or the time at which the match will be played; null if that is not fixed yet.
static QString resultOf(const Data_match& match)
{
    if (match.played)
        return u"%1 : %2"_s.arg(match.goals_1).arg(match.goals_2);
    return match.gmt_time > 0 ? Conversion::stampToDateString(match.gmt_time, !Conversion::WithYear) + u' ' +
                                    Conversion::stampToTimeString(match.gmt_time)
                              : QString();
}

void GUIMatchTable::setMatches(const QList<Ref<Data_match>>& matches, int nMatchesPerDay, int nFirstDay)
{
    const auto cell = [](const QString& sText, bool bOwn) {
        return CellText{.sText = sText,
                        .nColor = bOwn ? UtilsColor::COLOR_TEXT_BLUE : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR};
    };
    // If these are the matches of another group, the table begins at its top again.
    if (getNumOfRows() > 0 && !sameRecord(getRowAt(0)->data(), matches.value(0)))
        removeAllRows();
    refill(this, [&] {
        for (int i = 0; i < matches.size(); ++i) {
            const Data_match& match = *matches[i];
            const int nOwnPlace = UtilsMatches::getUserPosAtMatch(match);
            const bool bOwnIsHome = nOwnPlace == 1, bOwnIsAway = nOwnPlace == 2;
            addRow(Value::record(
                {{u"round"_s, i % nMatchesPerDay == 0 ? QString::number(nFirstDay + i / nMatchesPerDay) : QString()},
                 {u"home"_s, cell(match.club_1_name, bOwnIsHome)},
                 {u"result"_s, cell(resultOf(match), bOwnIsHome || bOwnIsAway)},
                 {u"away"_s, cell(match.club_2_name, bOwnIsAway)},
                 {u"data"_s, matches[i]}}));
        }
    });
    showEmptyText(matches.isEmpty() ? GLocale::getLang(u"text_info_nodata"_s) : QString());
}
