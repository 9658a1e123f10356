#include "core/events/CellClickEvent.h"
#include "core/storage/Settings.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_IconTextMultiple.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataCard.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/controls/datagrid/GUIDataGridCell_GUICard.h"
#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

constexpr Literal Icon = u"icons/feet.swf";

Value record(std::initializer_list<Value::Member> members) { return Value::record(members); }

class DataGridCellTest : public testing::Test {
protected:
    DataGridCellTest() { GLocale::setLangString(u"label_keeper"_s, u"Keeper ##name##"_s); }

    // Makes the cell as a grid does.
    template <class Cell>
    Ref<Cell> makeCell(double nHeight = 30)
    {
        const Ref<Cell> cell = make<Cell>(gallery.root);
        cell->setSize(200, nHeight);
        cell->setAlign(GUI_Enum_Alignment::LEFT);
        return cell;
    }

    Gallery gallery;
};

struct Owner : Object {
    void onClick() { ++nClicks; }
    int nClicks = 0;
};

} // namespace

TEST_F(DataGridCellTest, ShowsTexts)
{
    const auto text = makeCell<GUIDataGridCell_Text>();
    const auto check = [&](const Value& value, const QString& sShown, const Value& oSort) {
        text->setValue(value);
        EXPECT_EQ(text->txt()->sText(), sShown);
        EXPECT_TRUE(deeplyEqual(text->oSort(), oSort)) << qPrintable(text->oSort().dump());
    };
    check({}, {}, u""_s);
    check(1234.5, u"1234.5"_s, u"1234.5"_s);
    // A key goes before the text beside it.
    check(CellText{.sText = u"other"_s,
                   .sLocaId = u"label_keeper"_s,
                   .oReplace = Value::record({{u"name"_s, u"Ann"_s}}),
                   .nColor = 0xFF0000},
          u"Keeper Ann"_s, u"Keeper Ann"_s);
    // The column is sorted by another value than the text.
    check(CellText{.sText = u"third"_s, .sort = 3, .nMargin = 20}, u"third"_s, 3);
    // A flag is neither a text nor a number, and changes nothing.
    check(true, u"third"_s, 3);
    check(u"plain"_s, u"plain"_s, u"plain"_s);
    EXPECT_EQ(text->txt()->styleGUIText()->nColor, 0xFF0000u) << "the colour of a CellText stays for later values";
    // So does its margin, at both ends of a cell that is 200 wide.
    EXPECT_EQ(text->txt()->width(), 160);
}

TEST_F(DataGridCellTest, SortsNumbersByWhatTheyAre)
{
    const auto number = makeCell<GUIDataGridCell_Number>();
    number->setValue(u"12"_s);
    EXPECT_EQ(number->oSort().toNumber(), 12);
    EXPECT_TRUE(number->oSort().isNumber());

    const auto money = makeCell<GUIDataGridCell_CurrencyBold>();
    money->setValue(CellMoney{.nAmount = 2500});
    const QString sShown = money->txt()->sText();
    EXPECT_TRUE(sShown.contains(u"500"));
    EXPECT_EQ(money->oSort().toNumber(), 2500);
    // Without an amount a value only colours the one that is shown.
    money->setValue(CellMoney{.nColor = 0xFF0000});
    EXPECT_EQ(money->txt()->sText(), sShown);
    EXPECT_EQ(money->txt()->styleGUIText()->nColor, 0xFF0000u);

    // Two lines are sorted by the second one.
    const auto two = makeCell<GUIDataGridCell_TextDoubleLine>();
    two->setValue(CellTextDoubleLine{{.sText = u"a"_s, .sort = u"c"_s}, {.sText = u"b"_s}});
    EXPECT_EQ(two->oSort().toText(), u"b");

    // A cell that has lost its value is sorted below 0.
    const auto circle = makeCell<GUIDataGridCell_ValueCircle>();
    circle->setValue(50);
    circle->setValue(nullptr);
    EXPECT_EQ(circle->oSort().toNumber(), -1);
    // Its values are percentages.
    EXPECT_THROW(circle->setValue(101), Error);
}

// Rows are sorted by keyOf() before they have cells, and by their cells' oSort() afterwards.
TEST_F(DataGridCellTest, IsSortedAlikeWithAndWithoutCells)
{
    const std::pair<ClassCell, Value> cases[] = {
        {classOf<GUIDataGridCell_Text>(), 12},
        {classOf<GUIDataGridCell_Text>(), CellText{.sLocaId = u"label_keeper"_s}},
        {classOf<GUIDataGridCell_TextBold>(), CellText{.sText = u"a"_s, .sort = 3}},
        {classOf<GUIDataGridCell_Number>(), u"12"_s},
        {classOf<GUIDataGridCell_Currency>(), CellMoney{.nAmount = 2500}},
        {classOf<GUIDataGridCell_CurrencyBold>(), -3},
        {classOf<GUIDataGridCell_Date>(), 1'700'000'000},
        {classOf<GUIDataGridCell_TextDoubleLine>(), CellTextDoubleLine{{.sText = u"a"_s}, {.sText = u"b"_s}}},
        {classOf<GUIDataGridCell_IconText>(), CellIconText{.sUrl = Icon}},
        {classOf<GUIDataGridCell_IconText>(), CellIconText{.sText = u"a"_s, .sUrl = Icon}},
        {classOf<GUIDataGridCell_Image>(), CellImage{.sUrl = Icon}},
        {classOf<GUIDataGridCell_ValueCircle>(), 50},
        {classOf<GUIDataGridCell_TendencyBar>(), CellValue{.nValue = 40, .nTendency = 1}},
        {classOf<GUIDataGridCell_ValueBar>(), CellValueBar{.value = 30}},
    };
    for (const auto& [cells, value] : cases) {
        const Ref<GUIDataGridCell> cell = cells.make(gallery.root);
        cell->setSize(200, 30);
        cell->setValue(value);
        ASSERT_TRUE(cells.keyOf);
        EXPECT_TRUE(deeplyEqual(cell->oSort(), cells.keyOf(value))) << qPrintable(value.dump());
    }
}

TEST_F(DataGridCellTest, PutsIconsBesideTexts)
{
    const auto cell = makeCell<GUIDataGridCell_IconText>();
    const auto owner = make<Owner>();
    cell->addEventListener(CellClickEvent::EVENT, {owner.get(), &Owner::onClick});
    struct Case {
        const char* name;
        CellIconText value;
        // The place from the left and the width of each; 0 for what is not seen. The cell is 200 wide and 30 high. Its
        // margins of 6 leave 18 for an icon. Beside it the text begins after 7, or after 4 in front of it.
        double xIcon, wIcon, xText, wText;
        QString sSort;
    };
    const QString sText = u"Keeper"_s;
    const Case cases[] = {
        {"both", {.sText = sText, .sUrl = Icon}, 6, 18, 31, 163, sText},
        {"right", {.sText = sText, .sUrl = Icon, .sAlign = u"right"_s}, 176, 18, 6, 166, sText},
        {"middle", {.sText = sText, .sUrl = Icon, .sAlign = u"center"_s}, 80, 18, 102, 92, sText},
        {"only text", {.sText = sText}, 0, 0, 0, 200, sText},
        {"only text, margin", {.sText = sText, .nMargin = 6}, 0, 0, 6, 188, sText},
        {"only icon", {.sUrl = Icon}, 6, 188, 0, 0, Icon},
        {"text over icon", {.sText = sText, .sUrl = Icon, .bShowTextAndIcon = false}, 6, 188, 6, 188, sText},
        {"both again", {.sText = sText, .sUrl = Icon, .sAlign = u"left"_s}, 6, 18, 31, 163, sText},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        cell->setValue(one.value);
        const auto placeOf = [](const GUIElement* part) {
            return part->bIsVisible() ? QPointF(part->x(), part->width()) : QPointF();
        };
        EXPECT_EQ(placeOf(cell->imgIcon()), QPointF(one.xIcon, one.wIcon));
        EXPECT_EQ(placeOf(cell->txt()), QPointF(one.xText, one.wText));
        EXPECT_EQ(cell->oSort().toText(), one.sSort);
    }
    gallery.driver.wait(1);
    // The cell takes taps only if its value says so.
    gallery.driver.tap(u"Keeper"_s);
    EXPECT_EQ(owner->nClicks, 0);
    cell->setValue(CellIconText{.sText = sText, .sUrl = Icon, .bClickable = true});
    gallery.driver.tap(u"Keeper"_s);
    EXPECT_EQ(owner->nClicks, 1);
}

TEST_F(DataGridCellTest, HoldsSeveralTextsAndIcons)
{
    const auto cell = makeCell<GUIDataGridCell_IconTextMultiple>();
    // The first value must say how many texts and icons the cell has.
    EXPECT_THROW(cell->setValue(record({})), Error);
    const auto owner = make<Owner>();
    const Listener onClick(owner.get(), &Owner::onClick);
    cell->setValue(
        record({{u"oConfig"_s, record({{u"nTxt"_s, 2}, {u"nIcon"_s, 2}, {u"sAlignByType"_s, u"vertParallel"_s}})},
                {u"oValues"_s, record({{u"aText"_s, Value::list({u"first"_s, u""_s})},
                                       {u"aUrl"_s, Value::list({u""_s, Icon})},
                                       {u"aClickFunc"_s, Value::list({{}, onClick})}})}}));
    gallery.driver.wait(1);
    EXPECT_TRUE(gallery.driver.sees(u"first"_s));
    // The icon's place is the lower half of the cell, as the second of two.
    gallery.driver.tap(cell->localToGlobal({100, 22.5}));
    EXPECT_EQ(owner->nClicks, 1);
    // "centMid" is for a single text or icon.
    EXPECT_THROW(cell->setValue(record({{u"bForceInit"_s, true},
                                        {u"oConfig"_s, record({{u"nTxt"_s, 2}, {u"sAlignByType"_s, u"centMid"_s}})}})),
                 Error);
}

TEST(GameValueBarTest, IsRedYellowOrGreenByItsValue)
{
    Gallery gallery;
    const auto bar = make<GUI_KQ_ValueBar>(gallery.root);
    bar->styleGUIValueBar()->bShowPercentLabel = true;
    bar->move(100, 100);
    bar->setSize();
    const auto colorOf = [&](double nValue) {
        bar->setValue(nValue);
        return bar->styleGUIValueBar()->colorGradDesrValue.aColor.front();
    };
    // The bar goes from 0 to 100: red up to 40, yellow up to 75. What is not a number counts as 0.
    for (const double nValue : {-5.0, 0.0, 40.0, std::nan("")})
        EXPECT_EQ(colorOf(nValue), ValueBands::RED_LIGHT) << nValue;
    // The limit lies at 70.
    EXPECT_TRUE(bar->bIsUnderRatioLimit());
    EXPECT_EQ(colorOf(40.1), ValueBands::YELLOW_LIGHT);
    EXPECT_EQ(colorOf(75), ValueBands::YELLOW_LIGHT);
    EXPECT_FALSE(bar->bIsUnderRatioLimit());
    EXPECT_EQ(colorOf(130), ValueBands::GREEN_LIGHT);
    EXPECT_EQ(bar->percentLabel()->sText(), u"100%");
    // Without the bands, the bar has the colour of its style.
    bar->styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
    EXPECT_EQ(colorOf(10), 0x628A30u);
    bar->styleGUI_KQ_ValueBar()->bBuildToolip = true;
    bar->setValue(73.25);
    EXPECT_TRUE(gallery.driver.sees(Conversion::numberDec(73.25, 1) + u" %"_s))
        << "the first value is told without a tap";
}

TEST(DataGridCellGallery, Cells)
{
    Gallery gallery(0xFFFFFF);
    ComponentFactory::init({.valueBar = classOf<GUI_KQ_ValueBar>()});
    const auto grid = make<GUIDataGrid>(gallery.place(u"cells: icons, images, bars and circles"_s, 900, 200));
    grid->styleGUIDataGrid()->nCellHeight = 28;
    grid->styleGUIDataGrid()->bHasAdditionalCellSeperatorLines = true;
    grid->styleGUIDataGrid()->bHeaderShown = false;
    grid->setSize(900, 200);
    grid->addColumn(u"icon"_s, 0.15, classOf<GUIDataGridCell_IconText>());
    grid->addColumn(u"bold"_s, 0.15, classOf<GUIDataGridCell_IconTextBold>(), {.sAlign = u"right"_s});
    grid->addColumn(u"image"_s, 0.1, classOf<GUIDataGridCell_Image>(), {.nMargin = 4});
    grid->addColumn(u"bar"_s, 0.15, classOf<GUIDataGridCell_ValueBar>());
    grid->addColumn(u"trend"_s, 0.15, classOf<GUIDataGridCell_TendencyBar>());
    grid->addColumn(u"circle"_s, 0.15, classOf<GUIDataGridCell_ValueCircle>());
    grid->addColumn(u"arrow"_s, 0.15, classOf<GUIDataGridCell_TendencyCircle>());
    for (const int nTendency : {-1, 0, 1}) {
        const int nValue = 50 + 45 * nTendency;
        const CellValue trend{.nValue = nValue, .nTendency = nTendency};
        CellIconText icon{.sText = u"Feet"_s, .sUrl = Icon};
        if (nTendency > 0)
            icon.nColor = 0xA90524;
        grid->addRow(record({{u"icon"_s, icon},
                             {u"bold"_s, icon},
                             {u"image"_s, u"flags/de.swf"_s},
                             {u"bar"_s, nValue},
                             {u"trend"_s, trend},
                             {u"circle"_s, nValue},
                             {u"arrow"_s, trend}}));
    }
    grid->addRow(record({{u"icon"_s, CellIconText{.sText = u"No icon"_s}}, {u"bold"_s, CellIconText{.sUrl = Icon}}}));
    const auto cards = make<GUIDataGrid>(gallery.place(u"cards"_s, 300, 100));
    cards->styleGUIDataGrid()->nCellHeight = 43;
    cards->styleGUIDataGrid()->bHeaderShown = false;
    cards->setSize(300, 100);
    cards->addColumn(u"card"_s, 1, classOf<GUIDataGridCell_GUICard>());
    for (const QString& sRarity : {u"rare"_s, u"special"_s}) {
        const auto card = make<Data_card>();
        card->rarity = sRarity;
        cards->addRow(record({{u"card"_s, CellGUICard{.dCardData = card,
                                                      .sText1 = u"Training camp"_s,
                                                      .sText2 = sRarity,
                                                      .bText2Bold = true,
                                                      .nVerticalMargin1 = -3}}}));
    }
    gallery.driver.wait(1);
    gallery.shot(u"data_grid_cells"_s);
}
