#include "look/controls/GUIChart.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/MakeText.h"
#include "look/panels/GUI_KQ_Content.h"

namespace {

constexpr LineStyleDescriptor GridLine = {1, 0xFFFFFF, 0.7};
constexpr double ToLabel = 6;

} // namespace

void GUIChart::build()
{
    const auto background = make<GUI_KQ_Content>(this);
    background->styleGUIContent()->rounding.setAll(0);
    background->styleGUI_KQ_Content()->lineStyleDescrOutline = GridLine;
    background->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_GRAY_MIDDLE}, {0.4}, {0}};
    background->setSize(_width, _height);

    _shAxis = ShapePool::getShape(this);
    _spCharts = SpritePool::getSprite(this);
    // Cuts off the values above the top line.
    _spCharts->scrollRect(QRectF(0, 0, _width, _height));
    _spAreas = SpritePool::getSprite(_spCharts);
    _spLines = SpritePool::getSprite(_spCharts);
}

Ref<GUIText> GUIChart::makeLabel(const QString& sAlign, quint32 nIdFormat, bool bBold)
{
    return makeText(this, {}, colorText(_styleGUIChart->nColorLabels).size(nIdFormat).bold(bBold).align(sAlign));
}

void GUIChart::setColumns(const QStringList& vectColumnLabels)
{
    constexpr LineStyleDescriptor Tick = {1, 0x9D9D9D};
    // Without a fixed width only every third line has a label. It stands in the middle of the three columns before that
    // line.
    constexpr double HalfOfThree = 1.5;
    const double nColumn = nColumnWidth();
    Pen pen(_shAxis);
    for (int i = 0; i < vectColumnLabels.size(); ++i) {
        if (vectColumnLabels[i].isNull())
            continue;
        const double x = i * nColumn;
        const Ref<GUIText> label = makeLabel(GUI_Enum_Alignment::RIGHT);
        if (_styleGUIChart->bSetLabelSize)
            label->setSize(nColumn);
        label->setText(vectColumnLabels[i]);
        const double xLabel = _styleGUIChart->bSetLabelSize ? x : x - label->textWidth() / 2. - HalfOfThree * nColumn;
        label->move(xLabel, _height + ToLabel, Rounded);
        _vectColumnLabels.push_back(label);
        // The first and the last line lie on the edges, where the background has its outline.
        if (i == 0 || i == vectColumnLabels.size() - 1)
            continue;
        pen.lineStyle(GridLine);
        pen.drawLine(x, 0, x, _height);
        pen.lineStyle(Tick);
        pen.drawLine(x, _height, x, _height + ToLabel);
    }
}

void GUIChart::drawRowLine(int nRow)
{
    Pen pen(_shAxis);
    pen.lineStyle(GridLine);
    pen.drawLine(0, yOfRow(nRow), _width, yOfRow(nRow));
}

void GUIChart::setRows(const QStringList& vectRowLabels, const QStringList& vectRowLabelsAdditional)
{
    constexpr double Higher = 2;
    const auto place = [&](GUIText* label, int nRow, double x) {
        label->move(x, yOfRow(nRow) - label->textHeight() / 2 - Higher, Rounded);
    };
    for (int i = 0; i < vectRowLabels.size(); ++i) {
        if (!vectRowLabels[i].isNull()) {
            const Ref<GUIText> label = makeLabel(GUI_Enum_Alignment::RIGHT);
            if (_styleGUIChart->bSetLabelSize)
                label->setSize(_styleGUIChart->nRowLabelWidth);
            label->setText(vectRowLabels[i]);
            place(label, i, -label->width() - ToLabel);
            _vectRowLabels.push_back(label);
            // As with the columns, the edges have their lines already.
            if (i > 0 && i < vectRowLabels.size() - 1)
                drawRowLine(i);
        }
        if (!vectRowLabelsAdditional.value(i).isNull()) {
            const Ref<GUIText> label = makeLabel(GUI_Enum_Alignment::LEFT);
            label->setText(vectRowLabelsAdditional[i]);
            place(label, i, _width + ToLabel);
            _vectAdditionalRowLabels.push_back(label);
        }
    }
}

// Sets the texts of the labels. Returns false, and changes nothing, if there are not as many texts as labels.
static bool setTexts(const std::vector<Ref<GUIText>>& texts, const QStringList& vectLabels)
{
    if (qsizetype(texts.size()) != vectLabels.size())
        return false;
    for (std::size_t i = 0; i < texts.size(); ++i)
        texts[i]->setText(vectLabels[qsizetype(i)]);
    return true;
}

void GUIChart::updateLabelColumn(const QStringList& vectLabels)
{
    if (!setTexts(_vectColumnLabels, vectLabels))
        qWarning("ERROR: input vector length doesn't match column label vector length");
}

void GUIChart::updateLabelRow(const QStringList& vectLabels, const QStringList& vectAdditionalLabels)
{
    // Counts the additional labels before any text changes: a wrong list leaves the labels on both sides as they are.
    const bool bAdditionalFit =
        vectAdditionalLabels.isEmpty() || qsizetype(_vectAdditionalRowLabels.size()) == vectAdditionalLabels.size();
    if (!bAdditionalFit || !setTexts(_vectRowLabels, vectLabels))
        qWarning("ERROR: input vector length doesn't match row label vector length");
    else
        setTexts(_vectAdditionalRowLabels, vectAdditionalLabels);
}

void GUIChart::overwriteLabelRow(const QStringList& vectRowLabels, const QStringList& vectRowLabelsAdditional)
{
    removeRowLabels();
    setRows(vectRowLabels, vectRowLabelsAdditional);
}

void GUIChart::removeRowLabels()
{
    removeTexts(_vectRowLabels);
    removeTexts(_vectAdditionalRowLabels);
}

void GUIChart::removeTexts(Texts& texts)
{
    for (const Ref<GUIText>& text : std::exchange(texts, {}))
        text->destroy();
}

void GUIChart::showHideAditionalLabels(bool bShow)
{
    for (const Ref<GUIText>& label : _vectAdditionalRowLabels)
        label->bIsVisible(bShow);
}

void GUIChart::addChart(const ChartData& cd, bool bShow)
{
    const Series series{cd.sChartName, ShapePool::getShape(_spAreas), ShapePool::getShape(_spLines)};
    _vectCharts.push_back(series);
    series.shArea->visible(bShow);
    series.shLine->visible(bShow);

    std::vector<QPointF> points;
    for (const std::optional<IndexPair>& position : cd.vectPositions) {
        if (!position)
            continue;
        const auto [nColumn, nValue] = *position;
        points.emplace_back(nColumn * nColumnWidth(), yOfRow(double(std::max(qint64(0), nValue))));
    }
    if (points.size() < 2)
        return;
    const auto draw = [&](Pen& pen, const LineStyleDescriptor& line) {
        pen.lineStyle(line);
        pen.moveTo(points.front().x(), points.front().y());
        for (const QPointF& point : points)
            pen.lineTo(point.x(), point.y());
    };
    // Where areas lie on each other their colours mix. So that each series can be told from the others, its line lies
    // on a broader one in the series' full colour.
    const double nBroad = cd.lineStyleDescr.nThickness + 3;
    Pen line(series.shLine);
    draw(line, {nBroad, cd.colorFill});
    draw(line, cd.lineStyleDescr);
    // The area goes down to the bottom line, and back along it.
    points.emplace_back(points.back().x(), _height);
    points.emplace_back(points.front().x(), _height);
    points.push_back(points.front());
    Pen area(series.shArea);
    area.beginFill({cd.colorFill, cd.alphaFill});
    draw(area, cd.lineStyleDescr);
    area.endFill();
}

void GUIChart::showHideChart(const QString& sChartName, bool bShow)
{
    const auto series = std::ranges::find(_vectCharts, sChartName, &Series::sName);
    if (series == _vectCharts.end())
        return;
    for (const Ref<Shape>& shape : {series->shArea, series->shLine}) {
        shape->visible(bShow);
        shape->parent()->childIndex(shape, shape->parent()->numChildren() - 1);
    }
}

void GUIChart::reset(bool bWithAxisLines)
{
    for (Series& series : _vectCharts) {
        giveBack(series.shArea);
        giveBack(series.shLine);
    }
    _vectCharts.clear();
    if (bWithAxisLines)
        Pen(_shAxis).clear();
}
