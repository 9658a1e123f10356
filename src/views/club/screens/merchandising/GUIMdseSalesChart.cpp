#include "views/club/screens/merchandising/GUIMdseSalesChart.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/rules/ServerDay.h"
#include "views/club/screens/merchandising/MdseFigures.h"

static constexpr double AmountsWidth = 80, NamesWidth = 120, DatesHeight = 24, TextHeight = 18;
// The name of a line, and below it the latest amount.
static constexpr double NameHeight = 2 * TextHeight;

double GUIMdseSalesChart::yOf(double nAmount) const
{
    // Half of a name has room above the highest amount, and the other half below the lowest one.
    return TextHeight + (_height - DatesHeight - NameHeight) * (_nMost - nAmount) / (_nMost - _nLeast);
}

void GUIMdseSalesChart::build()
{
    if (_days.isEmpty())
        return;
    for (const MdseDay& day : _days) {
        _nMost = std::max({_nMost, day.nRevenue, day.nProfit});
        _nLeast = std::min({_nLeast, day.nRevenue, day.nProfit});
    }
    // yOf() divides by the difference.
    if (_nMost == _nLeast)
        _nMost = 1;
    Pen pen(ShapePool::getShape(this).get());
    drawGrid(pen);
    drawSeries(pen, &MdseDay::nRevenue, UtilsColor::COLOR_STATUS_BAR_BLUE);
    drawSeries(pen, &MdseDay::nProfit, UtilsColor::COLOR_KQ_GREEN);

    // The names stand at the ends of their lines, but never over each other.
    const MdseDay& last = _days.last();
    double yRevenue = yOf(last.nRevenue) - TextHeight, yProfit = yOf(last.nProfit) - TextHeight;
    // The name of the profit stands below, since that is never more than the revenue.
    if (yProfit < yRevenue + NameHeight) {
        yProfit = std::min(_height - DatesHeight - NameHeight, yRevenue + NameHeight);
        yRevenue = std::min(yRevenue, yProfit - NameHeight);
    }
    const auto addName = [&](double yName, const QString& sLocaId, double nAmount, Rgb nColor) {
        constexpr double Gap = 8;
        const double x = _width - NamesWidth + Gap;
        makeText(this, {x, yName, NamesWidth - Gap, TextHeight}, colorText(nColor).small().bold(), sLocaId)
            ->fitInto(TextHeight);
        makeText(this, {x, yName + TextHeight, NamesWidth - Gap, TextHeight}, colorText(nColor).bold())
            ->setText(Conversion::currency(nAmount));
    };
    addName(yRevenue, u"label_mdse_revenue"_s, last.nRevenue, UtilsColor::COLOR_STATUS_BAR_BLUE);
    addName(yProfit, u"label_mdse_profit"_s, last.nProfit, UtilsColor::COLOR_KQ_GREEN);
}

void GUIMdseSalesChart::drawGrid(Pen& pen)
{
    const double xEnd = _width - NamesWidth;
    // Draws a level line with its amount. The amount moves aside where it would cover the zero.
    const auto addLevel = [&](double nAmount) {
        const double yText = nAmount > 0   ? std::min(yOf(nAmount), yOf(0) - TextHeight)
                             : nAmount < 0 ? std::max(yOf(nAmount), yOf(0) + TextHeight)
                                           : yOf(0);
        pen.lineStyle(nAmount == 0 ? 2 : 1,
                      nAmount == 0 ? UtilsColor::COLOR_GRAY_DARK : UtilsColor::COLOR_GRAY_MIDDLE_LIGHT);
        pen.drawLine(AmountsWidth, yOf(nAmount), xEnd, yOf(nAmount));
        makeText(this, {0, yText - TextHeight / 2, AmountsWidth - 6, TextHeight}, greyText().small().right())
            ->setText(Conversion::currency(nAmount));
    };
    addLevel(0);
    if (_nMost > 0)
        addLevel(_nMost);
    if (_nLeast < 0)
        addLevel(_nLeast);
    const auto addDate = [&](const MdseDay& day, const QString& sAlign) {
        makeText(this, {AmountsWidth, _height - TextHeight, xEnd - AmountsWidth, TextHeight},
                 greyText().small().align(sAlign))
            ->setText(ServerDay::text(day.nStamp, !ServerDay::WithYear));
    };
    addDate(_days.first(), GUI_Enum_Alignment::LEFT);
    addDate(_days.last(), GUI_Enum_Alignment::RIGHT);
}

void GUIMdseSalesChart::drawSeries(Pen& pen, double MdseDay::*figure, Rgb nColor) const
{
    constexpr double Thickness = 3;
    const double nStep = (_width - NamesWidth - AmountsWidth) / double(std::max<qsizetype>(1, _days.size() - 1));
    pen.lineStyle(Thickness, nColor);
    for (qsizetype i = 0; i < _days.size(); ++i) {
        const double x = AmountsWidth + double(i) * nStep, y = yOf(_days[i].*figure);
        if (i == 0)
            pen.moveTo(x, y);
        else
            pen.lineTo(x, y);
    }
    // A single day is drawn as a level line, since one point could not be seen.
    if (_days.size() == 1)
        pen.lineTo(_width - NamesWidth, yOf(_days.first().*figure));
}
