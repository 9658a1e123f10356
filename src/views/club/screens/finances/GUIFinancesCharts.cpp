#include "views/club/screens/finances/GUIFinancesCharts.h"

#include "core/events/ElementMouseEvent.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataFinance.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUICheckBoxStatistic.h"
#include "look/controls/GUI_KQ_Chart.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/club/screens/finances/BalanceSeason.h"
#include "views/club/screens/finances/GUIBankBalanceSelector.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

namespace {

// The grid of the chart. There is a line with a label for every RowStep rows.
constexpr int Columns = 11, RowStep = 10, Rows = 70;

struct Look {
    Literal sName;
    Literal sLocaId;
    Rgb nColor;
};
// The looks in the order of the series.
constexpr Look Looks[] = {{u"income", u"label_income", UtilsColor::COLOR_KQ_GREEN},
                          {u"expanses", u"label_expenses", UtilsColor::COLOR_OFFER_RED1},
                          {u"liquidity", u"label_liquidity2", UtilsColor::COLOR_STADIUM_BLUE}};

struct Unit {
    qint64 nDivider;
    Literal sLocaId;
};

// Returns the unit for the labels of a chart that reaches up to this amount.
Unit unitOf(qint64 nMost)
{
    constexpr Unit Units[] = {
        {1'000'000'000, u"label_billion_short"}, {1'000'000, u"label_million_short"}, {1'000, u"label_thousand_short"}};
    const auto found = std::ranges::find_if(Units, [&](const Unit& unit) { return nMost >= unit.nDivider; });
    return found == std::end(Units) ? Unit{1, u""} : *found;
}

QString textOf(const Unit& unit)
{
    const QString sLocaId = unit.sLocaId;
    return sLocaId.isEmpty() ? QString() : GLocale::getLang(sLocaId);
}

// Returns the labels of the lines, from the lowest to the highest.
QStringList labelsUpTo(qint64 nMost)
{
    constexpr int Labels = Rows / RowStep;
    const double nStep = double(nMost) / Labels / double(unitOf(nMost).nDivider);
    // The labels have room for few digits, and those of large steps can do without decimals.
    constexpr double LargeStep = 10;
    QStringList labels;
    for (int i = 1; i <= Labels; ++i)
        labels.append(Conversion::number(nStep < LargeStep ? nStep * i : std::round(nStep * i)));
    return labels;
}

QString nameOf(const Data_income& row, int nPeriod)
{
    if (nPeriod == GUIBalanceSelectorContent::Days)
        return Conversion::stampToDateString(row.stamp, !Conversion::WithYear);
    if (nPeriod == GUIBalanceSelectorContent::Weeks)
        return GLocale::getLang(u"label_weeknumber"_s, Value::record({{u"weeknumber"_s, row.v_week}}));
    const auto* sheet = dynamic_cast<const Data_v_income_season*>(&row);
    const auto [nSeason, sYear] = sheet ? seasonOf(*sheet) : UtilsSeason::Season{int(row.season), {}};
    // The label has room for only two digits of the year.
    return GLocale::getLang(u"label_season_number_short"_s,
                            Value::record({{u"season"_s, nSeason}, {u"year"_s, sYear.right(2)}}));
}

} // namespace

void GUIFinancesCharts::build()
{
    constexpr double Top = 10, Below = 12, Gap = 16;
    _selector = make<GUIBankBalanceSelector>(getContent());
    _selector->setSize(GUIBankBalanceSelector::WIDTH, _height - 2 * Top);
    _selector->move(2, Top);
    _selector->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFinancesCharts::onChange});
    _selector->addEventListener(ElementEvent::UPDATE_EVENT, {this, &GUIFinancesCharts::showChart});
    const double x = _selector->x() + _selector->width() + Gap;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIInfoContainer()->dropShadowFilter = GUIScreenFinances::DROP_SHADOW;
    panel->setSize(_width - x - 2, _height - 2 * Top - Below);
    panel->move(x, Top);
    panel->setLocaTitle(u"label_liquidity"_s);
    buildChart(panel->getContainer(), panel->getContainerWidth(), panel->getContainerHeight());
    buildBoxes(panel->getContainer());
}

void GUIFinancesCharts::buildChart(KQSprite* parent, double nWidth, double nHeight)
{
    constexpr double Side = 36, Top = 20, Footer = 84;
    _chart = make<GUI_KQ_Chart>(parent);
    StyleGUIChart& style = *_chart->styleGUIChart();
    style.numColumns = Columns;
    style.numRows = Rows;
    style.bSetLabelSize = true;
    _chart->setSize(nWidth - 2 * Side, nHeight - Top - Footer);
    _chart->move(Side, Top);
    QStringList columns(Columns, u""_s), rows(Rows);
    // A null text makes no label. An empty one makes a label that gets its text in showNames() or showLabels(). The
    // label of a column ends at the line of the next column, and names that next one. So the last column has no label.
    columns.last() = QString();
    for (int nRow = RowStep - 1; nRow < Rows; nRow += RowStep)
        rows[nRow] = u""_s;
    _chart->setColumns(columns);
    // The second labels stand on the right. They are those of the liquidity, which is hidden at first.
    _chart->setRows(rows, rows);
    _chart->showHideAditionalLabels(false);
}

void GUIFinancesCharts::buildBoxes(KQSprite* parent)
{
    constexpr double Box = 16, Below = 36, Left = 20;
    const double nColumn = _chart->width() / int(NumSeries);
    for (int i = 0; i < NumSeries; ++i) {
        const auto box = make<GUICheckBoxStatistic>(parent);
        box->styleGUICheckBoxStatistic()->colorGradHighlight.aColor = {Looks[i].nColor, Looks[i].nColor};
        box->setSize(Box, Box);
        box->move(_chart->x() + Left + i * nColumn, _chart->y() + _chart->height() + Below);
        box->setLocaLabel(Looks[i].sLocaId);
        box->fitLabel(nColumn - 2);
        box->select(i != Liquidity);
        box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFinancesCharts::onBox});
        _boxes.at(i) = box;
    }
}

Ref<Data_income> GUIFinancesCharts::rowAt(int nColumn) const
{
    // The list begins with the newest row, which belongs to the last column.
    return _shown->vectDataIncome().value(Columns - 1 - nColumn);
}

qint64 GUIFinancesCharts::highest(Series series) const
{
    qint64 nHighest = 0;
    for (int nColumn = 0; nColumn < Columns; ++nColumn)
        if (const Ref<Data_income> row = rowAt(nColumn))
            nHighest = std::max(nHighest, valueOf(*row, series));
    return nHighest;
}

qint64 GUIFinancesCharts::valueOf(const Data_income& row, Series series)
{
    if (series == Income)
        return row.bank_income + row.bank_interest_income + row.building_construction_income + row.foodservice +
               row.merchandise_income + row.misc_income + row.players_sold + row.v_reserved_back + row.sponsors +
               row.visitors;
    if (series == Expenses)
        return row.bank + row.bank_interest + row.building + row.debit + row.merchandise + row.building_construction +
               row.job_ad + row.misc + row.players_bought + row.reserved + row.employee_training + row.wages_employees +
               row.wages_players + row.youth;
    return row.is_current ? DataStorage::dataClub()->money : row.balance_closing;
}

// Marks the chosen day, week or season in the chart. If the player has turned to another list, that is drawn instead,
// without a mark. List and chart both count from the newest day. The list has more days than the chart: one that is too
// old for the chart is marked at its left edge.
void GUIFinancesCharts::onChange()
{
    const auto before = std::exchange(_shown, _selector->content());
    if (_shown == before)
        return _chart->showCurrentPosition(std::min(_shown->nSelected(), Columns - 1));
    showChart();
    _chart->hideCurrentPosition();
}

void GUIFinancesCharts::showChart()
{
    // A club without money has no liquidity to show.
    if (DataStorage::dataClub()->money > 0)
        _boxes[Liquidity]->enable();
    else
        _boxes[Liquidity]->disable();
    _chart->reset();
    // Liquidity has a scale of its own, with the labels on the right. The income is drawn last, and lies on top.
    const qint64 nMost = std::max(highest(Income), highest(Expenses)), nMostLiquidity = highest(Liquidity);
    drawSeries(Liquidity, nMostLiquidity);
    drawSeries(Expenses, nMost);
    drawSeries(Income, nMost);
    showNames();
    showLabels(nMost, nMostLiquidity);
}

void GUIFinancesCharts::drawSeries(Series series, qint64 nScale)
{
    const Look& look = Looks[series];
    ChartData data{.sChartName = look.sName, .colorFill = look.nColor};
    for (int nColumn = 0; nColumn < Columns; ++nColumn) {
        const Ref<Data_income> row = rowAt(nColumn);
        // A value below zero is drawn as zero.
        const qint64 nValue = row ? std::max<qint64>(valueOf(*row, series), 0) : 0;
        data.vectPositions.push_back(IndexPair{quint32(nColumn), nScale > 0 ? nValue * (Rows - 1) / nScale : 0});
    }
    _chart->addChart(data, _boxes.at(series)->bIsSelected());
}

// Names the days, weeks or seasons below the chart. The first one has no name: its line is the left edge, and no label
// ends there.
void GUIFinancesCharts::showNames()
{
    QStringList names;
    for (int nColumn = 1; nColumn < Columns; ++nColumn) {
        const Ref<Data_income> row = rowAt(nColumn);
        names.append(row ? nameOf(*row, _shown->period()) : QString());
    }
    _chart->updateLabelColumn(names);
}

void GUIFinancesCharts::showLabels(qint64 nMost, qint64 nMostLiquidity)
{
    _chart->styleGUI_KQ_Chart()->sRowMeasure = textOf(unitOf(nMost));
    _chart->styleGUI_KQ_Chart()->sAdditionalRowMeasure = textOf(unitOf(nMostLiquidity));
    _chart->updateLabelRow(labelsUpTo(nMost), labelsUpTo(nMostLiquidity));
    _chart->showHideAditionalLabels(_boxes[Liquidity]->bIsSelected());
}

void GUIFinancesCharts::onBox(const ElementMouseEvent& event)
{
    const auto nSeries = std::size_t(std::ranges::find(_boxes, event.element()) - _boxes.begin());
    const bool bShow = _boxes.at(nSeries)->bIsSelected();
    _chart->showHideChart(Looks[nSeries].sName, bShow);
    if (nSeries == Liquidity)
        _chart->showHideAditionalLabels(bShow);
}
