#include "look/controls/GUI_KQ_Chart.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/GUIText.h"

void GUI_KQ_Chart::setRows(const QStringList& vectRowLabels, const QStringList& vectRowLabelsAdditional)
{
    constexpr double Aside = 4, Below = 2;
    const double nWidth = styleGUIChart()->nRowLabelWidth;
    const auto add = [&](const QString& sText, const QString& sAlign, double x, int nRow) {
        const Ref<GUIText> label = makeLabel(sAlign);
        label->setSize(nWidth);
        label->move(x, yOfRow(nRow) + Below, Rounded);
        label->setText(sText);
        return label;
    };
    for (int i = 0; i < vectRowLabels.size(); ++i) {
        if (!vectRowLabels[i].isNull()) {
            _vectRowLabels.push_back(add(vectRowLabels[i], GUI_Enum_Alignment::RIGHT, -nWidth - Aside, i));
            addUnit(_vectRowLabels.back(), GUI_Enum_Alignment::RIGHT, _styleGUI_KQ_Chart->sRowMeasure,
                    _vectRowMeasureLabels);
            // The first and the last line are edges of the chart, which has an outline.
            if (i > 0 && i < vectRowLabels.size() - 1)
                drawRowLine(i);
        }
        if (!vectRowLabelsAdditional.value(i).isNull()) {
            _vectAdditionalRowLabels.push_back(
                add(vectRowLabelsAdditional[i], GUI_Enum_Alignment::LEFT, _width + Aside, i));
            addUnit(_vectAdditionalRowLabels.back(), GUI_Enum_Alignment::LEFT,
                    _styleGUI_KQ_Chart->sAdditionalRowMeasure, _vectAdditionalRowMeasureLabels);
        }
    }
}

void GUI_KQ_Chart::addUnit(const GUIText* label, const QString& sAlign, const QString& sMeasure, Texts& units)
{
    constexpr double Below = 2;
    constexpr bool Bold = true;
    const Ref<GUIText> unit = makeLabel(sAlign, StyleGUIText::STD_XS, !Bold);
    unit->setSize(styleGUIChart()->nRowLabelWidth);
    unit->move(label->x(), label->y() + StyleGUIText::getTextSize(StyleGUIText::STD_S) + Below);
    if (!label->sText().isEmpty())
        unit->setText(sMeasure);
    units.push_back(unit);
}

void GUI_KQ_Chart::updateLabelRow(const QStringList& vectLabels, const QStringList& vectAdditionalLabels)
{
    GUIChart::updateLabelRow(vectLabels, vectAdditionalLabels);
    for (const Ref<GUIText>& unit : _vectRowMeasureLabels)
        unit->setText(_styleGUI_KQ_Chart->sRowMeasure);
    for (const Ref<GUIText>& unit : _vectAdditionalRowMeasureLabels)
        unit->setText(_styleGUI_KQ_Chart->sAdditionalRowMeasure);
}

void GUI_KQ_Chart::removeRowLabels()
{
    GUIChart::removeRowLabels();
    removeTexts(_vectRowMeasureLabels);
    removeTexts(_vectAdditionalRowMeasureLabels);
}

void GUI_KQ_Chart::showHideAditionalLabels(bool bShow)
{
    GUIChart::showHideAditionalLabels(bShow);
    for (const Ref<GUIText>& unit : _vectAdditionalRowMeasureLabels)
        unit->bIsVisible(bShow);
}

void GUI_KQ_Chart::showCurrentPosition(int nColumnId)
{
    constexpr double HalfWidth = 2;
    if (!_shColumnIndicator) {
        _shColumnIndicator = ShapePool::getShape(this);
        Pen(_shColumnIndicator).drawRect(-HalfWidth, 0, 2 * HalfWidth, _height, _styleGUI_KQ_Chart->indicatorColorDesc);
    }
    _shColumnIndicator->x(std::max(0.0, _width - nColumnId * nColumnWidth()));
    _shColumnIndicator->visible(true);
}

void GUI_KQ_Chart::hideCurrentPosition()
{
    if (_shColumnIndicator)
        _shColumnIndicator->visible(false);
}
