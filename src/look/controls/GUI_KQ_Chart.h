#pragma once

#include "core/types/ColorDescriptor.h"
#include "look/controls/GUIChart.h"

class StyleGUI_KQ_Chart : public Object {
public:
    // The units below the labels at the left, and below the additional ones at the right.
    QString sRowMeasure;
    QString sAdditionalRowMeasure;
    ColorDescriptor indicatorColorDesc = {0x4289B0, 0.5};
};

// A chart whose row labels have a unit, and which can mark one of its columns.
class GUI_KQ_Chart : public GUIChart {
public:
    using GUIChart::GUIChart;

    // Labels the rows. Each label stands below its line, with the unit below it. A row with a null text has no label.
    void setRows(const QStringList& vectRowLabels, const QStringList& vectRowLabelsAdditional = {}) override;
    // Gives the labels other texts, and the units that the style has now.
    void updateLabelRow(const QStringList& vectLabels, const QStringList& vectAdditionalLabels = {}) override;
    void showHideAditionalLabels(bool bShow) override;

    // Marks a column by an upright line. Columns are counted from the right edge, which is 0.
    void showCurrentPosition(int nColumnId);
    void hideCurrentPosition();

    const Ref<StyleGUI_KQ_Chart>& styleGUI_KQ_Chart() const { return _styleGUI_KQ_Chart; }

protected:
    void removeRowLabels() override;

private:
    // Adds the unit below a label.
    void addUnit(const GUIText* label, const QString& sAlign, const QString& sMeasure, Texts& units);

    Ref<StyleGUI_KQ_Chart> _styleGUI_KQ_Chart = make<StyleGUI_KQ_Chart>();
    Texts _vectRowMeasureLabels;
    Texts _vectAdditionalRowMeasureLabels;
    Ref<Shape> _shColumnIndicator;
};
