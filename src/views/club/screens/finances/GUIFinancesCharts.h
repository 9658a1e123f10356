#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_income;
class ElementMouseEvent;
class GUIBalanceSelectorContent;
class GUIBankBalanceSelector;
class GUICheckBoxStatistic;
class GUI_KQ_Chart;

// A chart of the club's money over the last days, weeks or seasons. The lists beside it have the figures, and the row
// that is chosen there is marked in the chart. Boxes below show and hide income, expenses and liquidity.
class GUIFinancesCharts : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Returns the lists in which the player chooses a day, a week or a season.
    const Ref<GUIBankBalanceSelector>& contentBankBalance() const { return _selector; }

protected:
    void build() override;

private:
    enum Series { Income, Expenses, Liquidity, NumSeries };

    void buildChart(KQSprite* parent, double nWidth, double nHeight);
    void buildBoxes(KQSprite* parent);
    void onChange();
    void showChart();
    // Draws a series, so that an amount of nScale would reach the uppermost row of the grid.
    void drawSeries(Series series, qint64 nScale);
    void showNames();
    // Labels the rows of the grid, for a chart that reaches up to these amounts.
    void showLabels(qint64 nMost, qint64 nMostLiquidity);
    void onBox(const ElementMouseEvent& event);
    // Returns the balance sheet that a column shows; nullptr for a column without one. The newest sheet comes first in
    // the list, and last in the chart.
    Ref<Data_income> rowAt(int nColumn) const;
    // Returns the highest value of a series in the chart, or 0 if all are below that.
    qint64 highest(Series series) const;
    static qint64 valueOf(const Data_income& row, Series series);

    Ref<GUIBankBalanceSelector> _selector;
    Ref<GUI_KQ_Chart> _chart;
    std::array<Ref<GUICheckBoxStatistic>, NumSeries> _boxes;
    // The list whose rows are drawn.
    Ref<GUIBalanceSelectorContent> _shown;
};
