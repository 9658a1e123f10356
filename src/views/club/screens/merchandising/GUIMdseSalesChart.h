#pragma once

#include "core/ui/elements/GUIElement.h"

#include <QList>

class Pen;
struct MdseDay;

// The revenue and the profit of some days, as two lines. At the end of each stand its name and its last value. Days
// with a loss lie below the base line.
class GUIMdseSalesChart : public GUIElement {
public:
    GUIMdseSalesChart(Sprite* spParent, const QList<MdseDay>& days) : GUIElement(spParent), _days(days) {}

protected:
    void build() override;

private:
    double yOf(double nAmount) const;
    void drawGrid(Pen& pen);
    void drawSeries(Pen& pen, double MdseDay::*figure, Rgb nColor) const;

    const QList<MdseDay> _days;
    // The lowest and the highest amount that the chart shows. Both include 0, the base line.
    double _nLeast = 0;
    double _nMost = 0;
};
