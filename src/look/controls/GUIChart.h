#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"
#include "look/controls/ChartData.h"

class GUIText;
class Shape;

class StyleGUIChart : public Object {
public:
    // The numbers of lines in the grid. The first and the last line of each kind lie on the edges.
    int numColumns = 2;
    int numRows = 2;
    Rgb nColorLabels = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    // Whether labels have a fixed width: a column's label is as wide as the column, a row's label has nRowLabelWidth.
    bool bSetLabelSize = false;
    double nRowLabelWidth = 40;
};

// Draws series of values as areas over a grid. Labels stand outside its edges:
//
//     _chart = make<GUIChart>(getContainer());
//     _chart->styleGUIChart()->numColumns = 16;
//     _chart->styleGUIChart()->numRows = 100;
//     _chart->setSize(400, 200);
//     _chart->setColumns(dates);
//     _chart->setRows(values);
//     _chart->addChart({.sChartName = u"scoring"_s, .vectPositions = weeks, .colorFill = 0x4289B0});
class GUIChart : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Labels the columns, and draws their lines. Called once. The list has a text for each line of the grid: a null
    // text makes no label, and an empty one a label that gets its text later.
    void setColumns(const QStringList& vectColumnLabels);
    // Does the same for the rows. The additional labels stand on the right.
    virtual void setRows(const QStringList& vectRowLabels, const QStringList& vectRowLabelsAdditional = {});
    // Give the labels other texts. The lists have a text for each label, not for each line; those of another length
    // change nothing.
    void updateLabelColumn(const QStringList& vectLabels);
    virtual void updateLabelRow(const QStringList& vectLabels, const QStringList& vectAdditionalLabels = {});
    // Replaces the labels of the rows.
    void overwriteLabelRow(const QStringList& vectRowLabels, const QStringList& vectRowLabelsAdditional = {});
    virtual void showHideAditionalLabels(bool bShow);

    void addChart(const ChartData& cd, bool bShow = true);
    // Shows or hides a series. A series that is shown comes to the front.
    void showHideChart(const QString& sChartName, bool bShow);
    // Removes all series; with bWithAxisLines the grid's lines as well.
    void reset(bool bWithAxisLines = false);

    const Ref<StyleGUIChart>& styleGUIChart() const { return _styleGUIChart; }

protected:
    using Texts = std::vector<Ref<GUIText>>;

    void build() override;

    double nColumnWidth() const { return _width / (_styleGUIChart->numColumns - 1); }
    double yOfRow(double nRow) const { return _height * (1 - nRow / (_styleGUIChart->numRows - 1)); }
    void drawRowLine(int nRow);
    // Removes the labels on both sides.
    virtual void removeRowLabels();
    static void removeTexts(Texts& texts);
    Ref<GUIText> makeLabel(const QString& sAlign, quint32 nIdFormat = StyleGUIText::STD_S, bool bBold = true);

    Texts _vectRowLabels;
    Texts _vectAdditionalRowLabels;

private:
    struct Series {
        QString sName;
        Ref<Shape> shArea;
        Ref<Shape> shLine;
    };

    Ref<StyleGUIChart> _styleGUIChart = make<StyleGUIChart>();
    Ref<Shape> _shAxis;
    Ref<KQSprite> _spCharts;
    // What lies in _spCharts: the areas of all series, and the lines above them.
    Ref<KQSprite> _spAreas;
    Ref<KQSprite> _spLines;
    std::vector<Series> _vectCharts;
    Texts _vectColumnLabels;
};
