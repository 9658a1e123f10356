#include "look/controls/GUICheckBoxStatistic.h"
#include "look/controls/GUI_KQ_Chart.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

class ChartTest : public testing::Test {
protected:
    ChartTest() { initGameLook(); }

    // Makes the values of a series, one for each column from the left; None leaves a gap.
    static std::vector<std::optional<IndexPair>> values(std::initializer_list<int> list)
    {
        std::vector<std::optional<IndexPair>> positions;
        for (const int nValue : list) {
            const quint32 nColumn = quint32(positions.size());
            positions.push_back(nValue == None ? std::nullopt : std::optional(IndexPair{nColumn, nValue}));
        }
        return positions;
    }
    template <class Chart>
    Ref<Chart> add(const QString& caption, int numColumns, int numRows)
    {
        // Leaves room for the labels, which stand outside of the chart.
        KQSprite* const place = gallery.place(caption, 300, 150);
        const auto chart = make<Chart>(place);
        chart->move(50, 10);
        chart->styleGUIChart()->numColumns = numColumns;
        chart->styleGUIChart()->numRows = numRows;
        return chart;
    }
    // Returns which colour dominates at a point: 'r' for red, 'b' for blue, '-' for neither.
    QChar colorAt(const GUIChart* chart, double x, double y)
    {
        const QColor color(gallery.pixel(chart, x, y));
        if (color.red() > color.blue() + 20)
            return u'r';
        return color.blue() > color.red() + 20 ? u'b' : u'-';
    }

    static constexpr int None = std::numeric_limits<int>::min();
    static constexpr Rgb Red = 0xFF0000, Blue = 0x0000FF;
    Gallery gallery{0xF0F0F0};
};

} // namespace

TEST_F(ChartTest, SeriesFillTheAreaBelowThem)
{
    // The columns lie 50 pixels apart, and a row is a pixel high.
    const auto chart = add<GUIChart>(u"series"_s, 5, 101);
    chart->setSize(200, 100);
    chart->addChart({.sChartName = u"debt"_s, .vectPositions = values({50, 50, -50, 50, 50}), .colorFill = Red});
    EXPECT_EQ(colorAt(chart, 20, 80), u'r');
    EXPECT_EQ(colorAt(chart, 20, 30), u'-');
    // A negative value counts as 0.
    EXPECT_EQ(colorAt(chart, 100, 90), u'-');

    // Values that are missing at the ends leave the area empty there; a gap between two values is bridged.
    chart->addChart({.sChartName = u"gaps"_s, .vectPositions = values({None, 90, None, 90, None}), .colorFill = Blue});
    EXPECT_EQ(colorAt(chart, 100, 20), u'b');
    EXPECT_EQ(colorAt(chart, 20, 30), u'-');
    EXPECT_EQ(colorAt(chart, 180, 30), u'-');
    chart->showHideChart(u"gaps"_s, false);
    EXPECT_EQ(colorAt(chart, 100, 20), u'-');
    chart->showHideChart(u"no such series"_s, true);
    chart->reset();
    EXPECT_EQ(colorAt(chart, 20, 80), u'-');
    // Neither do values that are too large reach above the chart, nor does a single value make an area.
    chart->addChart({.sChartName = u"peak"_s, .vectPositions = values({900, 900, 0, 0, 0}), .colorFill = Red});
    chart->addChart({.sChartName = u"one"_s, .vectPositions = values({None, None, None, None, 5}), .colorFill = Blue});
    EXPECT_EQ(colorAt(chart, 20, -5), u'-');
}

// The area in front tints what lies below it, but for the lines.
TEST_F(ChartTest, ALineIsNotHiddenByTheNextArea)
{
    const auto chart = add<GUIChart>(u"lines"_s, 2, 101);
    chart->setSize(200, 100);
    chart->addChart({.sChartName = u"low"_s, .vectPositions = values({50, 50}), .colorFill = Red});
    chart->addChart({.sChartName = u"high"_s, .vectPositions = values({90, 90}), .colorFill = Blue});
    constexpr double Beside = 1;
    EXPECT_EQ(colorAt(chart, 100, 50 + Beside), u'r');
    EXPECT_EQ(colorAt(chart, 100, 30), u'b');
}

TEST_F(ChartTest, LabelsAreReplacedAllOrNotAtAll)
{
    const auto chart = add<GUI_KQ_Chart>(u"labels"_s, 3, 3);
    chart->styleGUIChart()->bSetLabelSize = true;
    chart->styleGUI_KQ_Chart()->sRowMeasure = u"million"_s;
    chart->setSize(200, 100);
    // A null text makes no label: there are two for the columns, two at the left and one at the right. Lists of another
    // length change none of them.
    chart->setColumns({u"Mon"_s, {}, u"Wed"_s});
    chart->setRows({u"1"_s, {}, u""_s}, {u"10"_s});
    chart->updateLabelColumn({u"Tue"_s});
    EXPECT_TRUE(gallery.driver.sees(u"Mon"_s));
    chart->updateLabelColumn({u"Tue"_s, u"Thu"_s});
    EXPECT_TRUE(gallery.driver.sees(u"Thu"_s));
    chart->updateLabelRow({u"2"_s, u"3"_s}, {u"20"_s, u"30"_s});
    EXPECT_FALSE(gallery.driver.sees(u"2"_s));
    chart->updateLabelRow({u"2"_s, u"3"_s}, {u"20"_s});
    EXPECT_TRUE(gallery.driver.sees(u"3"_s));
    EXPECT_TRUE(gallery.driver.sees(u"20"_s));
    chart->showHideAditionalLabels(false);
    EXPECT_FALSE(gallery.driver.sees(u"20"_s));
    chart->styleGUI_KQ_Chart()->sRowMeasure = QString();
    chart->overwriteLabelRow({u"4"_s});
    EXPECT_FALSE(gallery.driver.sees(u"million"_s));
    EXPECT_TRUE(gallery.driver.sees(u"4"_s));
}

TEST_F(ChartTest, Pictures)
{
    using Style = StyleGUICheckBoxStatistic;
    const auto skills = add<GUIChart>(u"a player's skills"_s, 16, 100);
    skills->setSize(480, 200);
    QStringList dates, rows, tenths;
    for (int i = 0; i < 16; ++i)
        dates.append(i == 15 ? u"Today"_s : i > 0 && i % 3 == 0 ? u"%1.10."_s.arg(i + 5) : QString());
    for (int i = 0; i < 100; ++i) {
        rows.append(i % 25 == 24 ? QString::number(i + 1) : QString());
        tenths.append(i % 25 == 24 ? QString::number((i + 1) / 10.) : QString());
    }
    skills->setColumns(dates);
    skills->setRows(rows, tenths);
    const std::pair<Rgb, int> series[] = {{Style::colorKeeper, 12},     {Style::colorTackling, 30},
                                          {Style::colorPlaymaking, 44}, {Style::colorScoring, 58},
                                          {Style::colorWingplay, 71},   {Style::colorExperience, 85}};
    for (const auto& [nColor, nValue] : series) {
        ChartData data{.sChartName = QString::number(nColor), .colorFill = nColor};
        for (quint32 i = 0; i < 16; ++i)
            data.vectPositions.push_back(IndexPair{i, nValue + int(i) / 2});
        skills->addChart(data);
    }

    // The chart above is larger than its place, so a row stays empty.
    gallery.place({}, 1000, 80);
    const auto money = add<GUI_KQ_Chart>(u"money, with one column marked"_s, 11, 70);
    money->styleGUIChart()->bSetLabelSize = true;
    money->styleGUI_KQ_Chart()->sRowMeasure = money->styleGUI_KQ_Chart()->sAdditionalRowMeasure = u"mill."_s;
    money->setSize(480, 200);
    QStringList weeks, left, right;
    for (int i = 0; i < 10; ++i)
        weeks.append(QString::number(i + 11));
    for (int i = 0; i < 70; ++i) {
        left.append(i % 10 ? QString() : QString::number(i / 10 * 5));
        right.append(i % 10 ? QString() : QString::number(i / 10 * 250));
    }
    money->setColumns(weeks);
    money->setRows(left, right);
    money->addChart({.sChartName = u"liquidity"_s,
                     .vectPositions = values({30, 33, 20, -10, -30, 5, 20, 22, 40, 55, 60}),
                     .colorFill = 0x4289B0});
    money->addChart({.sChartName = u"expanses"_s,
                     .vectPositions = values({10, 12, 24, 22, 9, 12, 14, 13, 12, 12, 15}),
                     .colorFill = 0xBF2724});
    money->showCurrentPosition(3);
    gallery.place({}, 1000, 80);
    for (const auto& [nColor, nValue] : series) {
        const auto box = make<GUICheckBoxStatistic>(gallery.place({}, 120, 20));
        box->styleGUICheckBoxStatistic()->colorGradHighlight = {{nColor}, {1}, {0}};
        box->setSize();
        box->setLabel(u"Series at %1"_s.arg(nValue));
        box->select();
    }
    gallery.driver.wait(1);
    gallery.shot(u"charts"_s);
}
