#include "views/games/screens/masters/GUIMastersSchedulePrelimPanel.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsMatches.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "views/games/screens/masters/MastersTable.h"

// In a group of four.
static constexpr int MatchesPerDay = 2;

// Or when it will be played, once that is fixed.
static QString resultOf(const Data_match& match)
{
    if (match.played)
        return u"%1 : %2"_s.arg(match.goals_1).arg(match.goals_2);
    const double nKickOff = match.gmt_time;
    return nKickOff > 0 ? Conversion::stampToDateString(nKickOff) + u' ' + Conversion::stampToTimeString(nKickOff)
                        : QString();
}

void GUIMastersSchedulePrelimPanel::build()
{
    constexpr double BottomRadius = 3;
    Pen(getContent())
        .drawRoundRect(0, _height / 2, _width, _height / 2, Rounding(0, 0, BottomRadius, BottomRadius), 0xDBDBDB);
    _firstLeg = buildLeg(0, u"label_firstleg_caps"_s);
    _secondLeg = buildLeg(_height / 2, u"label_secondleg_caps"_s);
}

Ref<GUI_KQ_DataGrid> GUIMastersSchedulePrelimPanel::buildLeg(double y, const QString& sLocaTitle)
{
    constexpr double Margin = 10, TitleHeight = 24;
    makeText(getContent(), {Margin, std::round(y + Margin), _width - 2 * Margin}, noteText().bold(), sLocaTitle);
    Ref<GUI_KQ_DataGrid> leg = make<GUI_KQ_DataGrid>(getContent());
    StyleGUIDataGrid& style = *leg->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = false;
    style.bHasScrollPane = true;
    style.nCellHeight = 30;
    leg->setSize(_width - 2 * Margin, _height / 2 - TitleHeight - 2 * Margin);
    leg->move(Margin, y + Margin + TitleHeight);
    const auto column = [&](const QString& sName, double nWidth, const Literal& sAlign) {
        leg->addColumn(sName, nWidth, classOf<GUIDataGridCell_TextBold>(), {.sAlign = sAlign});
    };
    column(u"round"_s, 0.08, GUI_Enum_Alignment::CENTER);
    column(u"home"_s, 0.34, GUI_Enum_Alignment::RIGHT);
    column(u"result"_s, 0.24, GUI_Enum_Alignment::CENTER);
    column(u"away"_s, 0.34, GUI_Enum_Alignment::LEFT);
    return leg;
}

void GUIMastersSchedulePrelimPanel::setData(const DataVect& matches)
{
    QList<Ref<Data_match>> inOrder = matches.getElements<Data_match>();
    std::ranges::stable_sort(inOrder, {}, [](const auto& match) { return match->gmt_time; });
    const qsizetype nFirstLeg = (inOrder.size() + 1) / 2;
    fill(*_firstLeg, inOrder.first(nFirstLeg), 1);
    fill(*_secondLeg, inOrder.sliced(nFirstLeg), int(nFirstLeg + 1) / MatchesPerDay + 1);
}

void GUIMastersSchedulePrelimPanel::fill(GUI_KQ_DataGrid& leg, const QList<Ref<Data_match>>& matches, int nFirstDay)
{
    leg.removeAllRows();
    for (int i = 0; i < matches.size(); ++i) {
        const Data_match& match = *matches[i];
        const QString sDay = i % MatchesPerDay == 0 ? QString::number(nFirstDay + i / MatchesPerDay) : QString();
        const int nOwn = UtilsMatches::getUserPosAtMatch(match);
        leg.addRow(Value::record({{u"round"_s, sDay},
                                  {u"home"_s, mastersCell(match.club_1_name, nOwn == 1)},
                                  {u"result"_s, mastersCell(resultOf(match), nOwn > 0)},
                                  {u"away"_s, mastersCell(match.club_2_name, nOwn == 2)}}));
    }
    leg.showEmptyText(matches.isEmpty() ? GLocale::getLang(u"text_info_nodata"_s) : QString());
}
