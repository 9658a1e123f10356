#pragma once

#include "core/types/ColorDescriptor.h"
#include "look/controls/GUIChart.h"

class StyleGUI_KQ_Chart : public Object {
public:
    // The units of the numbers at the left and at the right, such as thousands.
    QString sRowMeasure;
    QString sAdditionalRowMeasure;
    ColorDescriptor indicatorColorDesc = {0x4289B0, 0.5};
};

// A chart whose row labels have a unit, and which can mark one of its columns.
class GUI_KQ_Chart : public GUIChart {
public:
    using GUIChart::GUIChart;

    // Sets the rows. Each label stands below its line, whatever the step.
    void setRows(const Labels& vectRowLabels, const Labels& vectRowLabelsAdditional = {}, int step = 25) override;
    // Shows the labels with the units that count now.
    void updateLabelRow(const QStringList& vectLabels, const QStringList& vectAdditionalLabels = {}) override;
    void showHideAditionalLabels(bool bShow) override;

    // Marks a column, counted from the right edge.
    void showCurrentPosition(int nColumnId);
    void hideCurrentPosition();

    const Ref<StyleGUI_KQ_Chart>& styleGUI_KQ_Chart() const { return _styleGUI_KQ_Chart; }

protected:
    void removeRowLabels() override;

private:
    void addUnit(const GUIText* label, const QString& sAlign, const QString& sMeasure, Texts& units);

    Ref<StyleGUI_KQ_Chart> _styleGUI_KQ_Chart = make<StyleGUI_KQ_Chart>();
    Texts _vectRowMeasureLabels;
    Texts _vectAdditionalRowMeasureLabels;
    Ref<Shape> _shColumnIndicator;
};
