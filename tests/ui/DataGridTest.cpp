#include "core/ui/controls/GUIDataGrid.h"

#include "core/events/CellClickEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "runtime/base/Error.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

#include <numbers>

namespace {

constexpr int RowHeight = 22;
constexpr bool WithRecord = true;

// Hears what the grid tells: events by their types, tapped cells by their places, selected records by their names.
struct Owner : Object {
    void onEvent(const Event& event) { heard << event.type(); }
    void onCell(const CellClickEvent& event) { heard << u"cell %1/%2"_s.arg(event.nIndexRow()).arg(event.nIndexCol()); }
    void onData(const GameDataEvent& event) { heard << as<Data_club>(event.data())->name; }
    QString taken() { return std::exchange(heard, {}).join(u' '); }
    QStringList heard;
};

// A text that can be tapped.
struct Star : GUIDataGridCell_Text {
    using GUIDataGridCell_Text::GUIDataGridCell_Text;
    void build() override
    {
        GUIDataGridCell_Text::build();
        setupEventListener(true, this);
    }
};

class DataGridTest : public testing::Test {
protected:
    DataGridTest()
    {
        Style::TEXT_DIRECTION(u"ltr"_s);
        grid = make<GUIDataGrid>(gallery.root);
        for (const Literal& type :
             {ElementMouseEvent::CLICK_EVENT, ElementMouseEvent::DOUBLE_CLICK_EVENT, ElementEvent::SORT_EVENT})
            grid->addEventListener(type, {owner.get(), &Owner::onEvent});
        grid->addEventListener(CellClickEvent::EVENT, {owner.get(), &Owner::onCell});
        grid->addEventListener(GameDataEvent::DATA_EVENT, {owner.get(), &Owner::onData});
        grid->move(100, 100);
    }
    // Returns the height at which so many rows are in view, below the header and the gap that follows it.
    static constexpr double heightFor(int nRows) { return 24 + 1.5 + RowHeight * nRows; }
    void build(double nHeight = 300)
    {
        grid->setSize(300, nHeight);
        grid->addColumn(u"name"_s, 0.5, classOf<GUIDataGridCell_Text>(), {.sLabel = u"Name"_s});
        grid->addColumn(u"points"_s, 0.25, classOf<GUIDataGridCell_Number>(), {.sLabel = u"Points"_s});
        grid->addColumn(u"star"_s, 0.25, classOf<Star>(), {.sLabel = u"Star"_s, .bSortable = false});
    }
    void add(const QString& sName, const Value& nPoints, bool bHasRecord = false)
    {
        Value row = Value::record({{u"name"_s, sName}, {u"points"_s, nPoints}, {u"star"_s, u"star of "_s + sName}});
        if (bHasRecord) {
            const auto club = make<Data_club>();
            club->name = sName;
            row.set(u"data"_s, club);
        }
        grid->addRow(row);
    }
    // Returns the names in all rows, from the top.
    QString names()
    {
        QStringList all;
        for (const Ref<GUIDataGridRow>& row : grid->vectRows())
            all << row->getCellAt(0)->oSort().toText();
        return all.join(u' ');
    }

    Gallery gallery;
    Driver& driver = gallery.driver;
    Ref<GUIDataGrid> grid;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(DataGridTest, SelectsRows)
{
    build();
    add(u"Ajax"_s, 3, WithRecord);
    add(u"Bern"_s, 10);
    add(u"Celtic"_s, 9, WithRecord);
    driver.tap(u"Ajax"_s);
    EXPECT_EQ(owner->taken(), u"Ajax clickEvent");
    driver.wait(1);
    driver.tap(u"Ajax"_s);
    EXPECT_EQ(owner->taken(), u"clickEvent") << "its record was selected already";
    driver.tap(u"Ajax"_s);
    EXPECT_EQ(owner->taken(), u"clickEvent doubleClickEvent");
    driver.tap(u"Bern"_s);
    EXPECT_EQ(owner->taken(), u"clickEvent") << "the row has no record";
    EXPECT_EQ(grid->nCurrentSelectedRow(), 1);

    // The selection goes with its row.
    grid->deleteRow(0);
    EXPECT_EQ(grid->nCurrentSelectedRow(), 0);
    grid->deleteRow(0);
    EXPECT_EQ(grid->getSelectedRow(), nullptr);
    EXPECT_THROW(grid->deleteRow(1), Error);
    EXPECT_THROW(grid->selectRow(1), Error);
    EXPECT_EQ(grid->getSelectedRow(), nullptr);
    grid->getRowAt(0)->bRowIsDisabled = true;
    driver.tap(u"Celtic"_s);
    EXPECT_EQ(owner->taken(), QString());

    // With a delay, the grid tells of selected records after 0.2 seconds; a destroyed one doesn't any more.
    grid->styleGUIDataGrid()->bDelayDispatchData = true;
    add(u"Dinamo"_s, 4, WithRecord);
    grid->selectRow(0);
    grid->selectRow(1);
    EXPECT_EQ(owner->taken(), QString());
    driver.wait(0.3);
    EXPECT_EQ(owner->taken(), u"Celtic Dinamo");
    grid->selectRow(0);
    grid->destroy();
    driver.wait(0.3);
    EXPECT_EQ(owner->taken(), QString());
}

TEST_F(DataGridTest, TellsOfTapsOnCells)
{
    build();
    add(u"Ajax"_s, 3);
    add(u"Bern"_s, 10, WithRecord);
    driver.tap(u"star of Bern"_s);
    EXPECT_EQ(owner->taken(), u"Bern cell 1/2 clickEvent");
    grid->styleGUIDataGrid()->bThrowRowClickOnCellClick = false;
    driver.tap(u"star of Ajax"_s);
    EXPECT_EQ(owner->taken(), u"cell 0/2");
    EXPECT_EQ(grid->nCurrentSelectedRow(), 0);
    driver.tap(u"star of Ajax"_s);
    EXPECT_EQ(owner->taken(), u"cell 0/2") << "a double tap on a cell is none on its row";
    driver.tap(u"Ajax"_s);
    EXPECT_EQ(owner->taken(), u"clickEvent");
}

TEST_F(DataGridTest, SortsByItsHeads)
{
    build();
    add(u"bern"_s, 10);
    add(u"Ajax"_s, -9);
    add(u"Dinamo"_s, {});
    add(u"Celtic"_s, 10);
    grid->selectRow(1);
    driver.tap(u"Name"_s);
    EXPECT_EQ(names(), u"Ajax bern Celtic Dinamo");
    EXPECT_EQ(grid->nCurrentSelectedRow(), 0);
    // Where each row went.
    EXPECT_EQ(grid->aSortMap(), std::vector({1, 0, 3, 2}));
    EXPECT_EQ(grid->getRowAt(3)->y(), 3 * RowHeight);
    // Another head sorts in the same direction, and a second tap on it in the other.
    driver.tap(u"Points"_s);
    EXPECT_EQ(names(), u"Dinamo Ajax bern Celtic");
    const GUIDataGridHeaderCell* const head = grid->getColumnAt(1);
    driver.wait(1);
    const double xArrow = head->x() + head->txt()->x() + head->txt()->textWidth() + 8;
    const Rgb nArrow = grid->styleGUIDataGrid()->styleGUIDataGridHeaderCellEven->nColorText;
    EXPECT_EQ(gallery.pixel(grid, xArrow, 12) & 0xFFFFFF, nArrow) << "the arrow stands behind its own head's text";
    driver.tap(grid->localToGlobal({xArrow, 12}));
    EXPECT_EQ(names(), u"Celtic bern Ajax Dinamo") << "also on the arrow";
    driver.tap(u"Star"_s);
    driver.hold(u"Points"_s, 1.5);
    EXPECT_EQ(names(), u"Celtic bern Ajax Dinamo") << "not sortable, and held too long";
    EXPECT_EQ(owner->taken(), u"sortEvent sortEvent sortEvent");

    // The selected row moves along, and the owner's own sorting isn't told.
    grid->sortBySortMap({3, 2, 1, 0});
    EXPECT_EQ(names(), u"Dinamo Ajax bern Celtic");
    EXPECT_EQ(grid->nCurrentSelectedRow(), 1);
    constexpr bool TellsOwner = true;
    grid->sort(0, GUIDataGrid::DESC, !TellsOwner);
    EXPECT_EQ(names(), u"Dinamo Celtic bern Ajax");
    EXPECT_EQ(owner->taken(), QString());
}

TEST_F(DataGridTest, SortsNamesFromEverywhere)
{
    build();
    for (const QString& name : {u"Zidane"_s, u"Örebro"_s, u"Łódź"_s, u"Çorum"_s, u"Dinamo"_s, u"ajax"_s})
        add(name, 1);
    driver.tap(u"Name"_s);
    EXPECT_EQ(names(), u"ajax Çorum Dinamo Łódź Örebro Zidane");
}

TEST_F(DataGridTest, ChangesValuesInPlace)
{
    build();
    // The columns above fill the grid's width.
    EXPECT_THROW(grid->addColumn(u"more"_s, 10), Error);
    grid->addRow();
    grid->updateRow(0, Value::record({{u"name"_s, u"Ajax"_s}, {u"points"_s, 3}}));
    grid->setValue(u"points"_s, 0, 4);
    // There is neither a second row nor, below, a column of that name.
    grid->setValue(u"points"_s, 1, 4);
    driver.expectErrors(u"\"unknown\""_s);
    grid->setValue(u"unknown"_s, 0, 4);
    EXPECT_TRUE(driver.sees(u"Ajax"_s));
    EXPECT_TRUE(driver.sees(u"4"_s));
    // Overriding empties the columns that the record lacks.
    grid->overrideRow(0, Value::record({{u"name"_s, u"Bern"_s}}));
    EXPECT_FALSE(driver.sees(u"4"_s));

    grid->showEmptyText(u"No clubs"_s);
    EXPECT_FALSE(driver.sees(u"Name"_s));
    grid->showEmptyText();
    EXPECT_TRUE(driver.sees(u"Name"_s));
    EXPECT_FALSE(driver.sees(u"No clubs"_s));
    grid->removeAllRows();
    EXPECT_EQ(grid->txtEmpty(), nullptr);
}

TEST_F(DataGridTest, ScrollsItsRows)
{
    grid->styleGUIDataGrid()->bHasScrollPane = true;
    build(heightFor(5));
    for (int i = 0; i < 10; ++i)
        add(u"Club %1"_s.arg(i), i);
    EXPECT_TRUE(grid->scrollPaneY()->isVerticalScrollBarVisible());
    driver.drag(u"Club 4"_s, u"Club 1"_s);
    EXPECT_EQ(owner->taken(), QString()) << "a drag is no tap";
    EXPECT_LT(grid->scrollPaneY()->getScrollContentY(), -60);
    driver.wait(1);
    driver.tap(u"Club 6"_s);
    EXPECT_EQ(grid->nCurrentSelectedRow(), 6);
    grid->blockDatagrid(true);
    driver.tap(u"Club 7"_s);
    EXPECT_EQ(grid->nCurrentSelectedRow(), 6);
}

TEST_F(DataGridTest, StaysWhereItIsReadWhenItComesAnew)
{
    grid->styleGUIDataGrid()->bHasScrollPane = true;
    build(heightFor(5));
    const auto fill = [&](int nRows) {
        refill(grid, [&] {
            for (int i = 0; i < nRows; ++i)
                add(u"Club %1"_s.arg(i), i);
        });
    };
    fill(20);
    // A grid is first sorted downwards, unless by its first column.
    driver.tap(u"Points"_s);
    grid->scrollPaneY()->scrollVertically(-2 * RowHeight);
    fill(20);
    EXPECT_EQ(grid->scrollPaneY()->getScrollContentY(), -2 * RowHeight);
    EXPECT_EQ(grid->getRowAt(0)->getCellAt(0)->oSort().toText(), u"Club 19") << "and in the player's order";
    // Six rows can only be scrolled by one.
    fill(6);
    EXPECT_EQ(grid->scrollPaneY()->getScrollContentY(), -RowHeight);
    // Once its rows were removed, the grid shows another list, from its top and in its own order.
    grid->removeAllRows();
    fill(20);
    EXPECT_EQ(grid->scrollPaneY()->getScrollContentY(), 0);
    EXPECT_EQ(grid->getRowAt(0)->getCellAt(0)->oSort().toText(), u"Club 0");
}

TEST_F(DataGridTest, EqualRowsStayWhereTheyAreWhenTheListComesAnew)
{
    build();
    const auto fill = [&] {
        refill(grid, [&] {
            for (const QString& sName : {u"Celtic"_s, u"Ajax"_s, u"Bern"_s, u"Dinamo"_s})
                add(sName, sName == u"Dinamo" ? 3 : 10);
        });
    };
    fill();
    // Ajax, Bern and Celtic have the same points. They are in their order at first, and then in that of their names.
    for (const QString& sHead : {u"Points"_s, u"Points"_s, u"Name"_s, u"Points"_s, u"Points"_s}) {
        driver.tap(sHead);
        const QString sSorted = names();
        fill();
        EXPECT_EQ(names(), sSorted) << sHead.toStdString();
        // Some lists sort their rows by themselves before they are sorted as they were.
        grid->sort();
        EXPECT_EQ(names(), sSorted) << sHead.toStdString();
    }
}

// The player may have chosen a row, or just have put his finger on one.
TEST_F(DataGridTest, ARecordKeepsItsRowWhenTheListComesAnew)
{
    grid->styleGUIDataGrid()->bHasScrollPane = true;
    build(heightFor(5));
    const auto fill = [&](const QList<int>& ids, const QString& sWord) {
        refill(grid, [&] {
            for (const int nId : ids) {
                const auto club = make<Data_club>();
                club->id(nId);
                grid->addRow(
                    Value::record({{u"name"_s, u"Club %1"_s.arg(nId)}, {u"star"_s, sWord}, {u"data"_s, club}}));
            }
        });
    };
    fill({1, 2, 3}, u"old"_s);
    driver.tap(u"Club 2"_s);
    const Ref<GUIDataGridRow> second = grid->getRowAt(1), third = grid->getRowAt(2);
    owner->taken();
    Pointer::getInstance()->press(driver.placeOf(u"Club 3"_s));
    fill({1, 2, 3}, u"new"_s);
    Pointer::getInstance()->release(driver.placeOf(u"Club 3"_s));
    EXPECT_TRUE(owner->heard.contains(ElementMouseEvent::CLICK_EVENT));
    EXPECT_EQ(grid->getSelectedRow(), third);
    EXPECT_TRUE(driver.sees(u"new"_s));
    EXPECT_FALSE(driver.sees(u"old"_s));
    // Another row lies now where the third one was. A quick tap there isn't meant for it.
    const QPointF place = driver.placeOf(u"Club 3"_s);
    fill({4, 2, 1, 3}, u"new"_s);
    EXPECT_EQ(grid->getRowAt(1), second);
    EXPECT_EQ(grid->getSelectedRow(), third);
    EXPECT_EQ(grid->nCurrentSelectedRow(), 3);
    driver.tapAtOnce(place);
    EXPECT_EQ(grid->getSelectedRow(), third);
    fill({4, 2}, u"new"_s);
    EXPECT_EQ(grid->getSelectedRow(), nullptr);
}

TEST_F(DataGridTest, MakesOnlyWhatIsSeen)
{
    constexpr int Rows = 5;
    grid->styleGUIDataGrid()->bHasScrollPane = true;
    build(heightFor(Rows));
    const auto countMade = [&] {
        return std::ranges::count_if(grid->vectRows(), [](const Ref<GUIDataGridRow>& row) { return row->bIsBuilt(); });
    };
    grid->hide();
    for (int i = 0; i < 1000; ++i)
        add(u"Club %1"_s.arg(i), i);
    driver.wait(0.1);
    EXPECT_EQ(countMade(), 0);
    grid->show();
    Stage::getInstance()->renderFrame();
    EXPECT_EQ(countMade(), Rows);
    driver.wait(5);
    EXPECT_EQ(countMade(), 3 * Rows) << "those of the next two panes are ready by now";

    // The rows have their pictures as well. So the first frame of a scroll paints hardly more than what lies around them.
    const int nPainted = Painter::numPaintedAnew();
    grid->scrollPaneY()->scrollVertically(-1);
    Stage::getInstance()->renderFrame();
    EXPECT_LT(Painter::numPaintedAnew() - nPainted, 3 * Rows);

    grid->setRowColor(500, 0xFF0000, 1);
    grid->selectRow(501);
    grid->scrollPaneY()->scrollVertically(-500 * RowHeight);
    Stage::getInstance()->renderFrame();
    EXPECT_EQ(countMade(), 4 * Rows);
    // Returns the colour of a row's ground, at a place without text.
    const auto colorAt = [&](int nRow) {
        return driver.picture().pixelColor(grid->getRowAt(nRow)->localToGlobal({grid->width() / 2 - 3, 4}).toPoint());
    };
    EXPECT_NE(colorAt(501), colorAt(502)) << "selected before it was seen";
    grid->sort(1, GUIDataGrid::DESC);
    Stage::getInstance()->renderFrame();
    EXPECT_EQ(grid->nCurrentSelectedRow(), 999 - 501);
    EXPECT_TRUE(driver.sees(u"Club 499"_s));
    EXPECT_LE(countMade(), 6 * Rows);

    const Ref<GUIDataGridRow> unseen = grid->getRowAt(0);
    grid->destroy();
    EXPECT_TRUE(unseen->bIsDestroyed());
    EXPECT_EQ(unseen->getCellAt(0), nullptr);
}

TEST(DataGridGallery, Grids)
{
    Gallery gallery(0xFFFFFF);
    Style::TEXT_DIRECTION(u"ltr"_s);
    GLocale::setLangString(u"label_position"_s, u"Pos."_s);
    const auto add = [&](const QString& caption, int nRows, const auto& setUp) {
        const auto grid = make<GUIDataGrid>(gallery.place(caption, 290, 170));
        StyleGUIDataGrid& style = *grid->styleGUIDataGrid();
        for (const auto& head : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
            head->colorGradDescrBG = {{0x6A6A6A, 0x595959}, {1, 1}, {0, 255}, std::numbers::pi / 2};
        style.styleGUIDataGridRow->bDrawCellBg = true;
        style.styleGUIDataGridRow->nColorCellBgAA = style.styleGUIDataGridRow->nColorCellBgAB = 0xEEEEEE;
        style.styleGUIDataGridRow->nAlphaCellBgAA = style.styleGUIDataGridRow->nAlphaCellBgAB = 1;
        setUp(style);
        grid->setSize(290, 170);
        grid->addColumn(u"player"_s, 0.35, classOf<GUIDataGridCell_TextDoubleLine>(), {.sLabel = u"Player"_s});
        grid->addColumn(u"position"_s, 0.2, classOf<GUIDataGridCell_Text>(),
                        {.sLocaId = u"label_position"_s, .sAlign = u"center"_s});
        grid->addColumn(u"wage"_s, 0.25, classOf<GUIDataGridCell_CurrencyBold>(),
                        {.sLabel = u"Wage"_s, .nColor = 0xFFE9A0, .sAlign = u"right"_s});
        grid->addColumn(u"since"_s, 0.2, classOf<GUIDataGridCell_Date>(), {.sLabel = u"Since"_s, .bSortable = false});
        for (int i = 0; i < nRows; ++i)
            grid->addRow(
                Value::record({{u"player"_s, CellTextDoubleLine{{.sText = u"Player %1"_s.arg(i + 1)},
                                                                {.sText = u"of Old Town"_s, .nColor = 0x8F9B2A}}},
                               {u"position"_s, i % 2 ? u"FW"_s : u"GK"_s},
                               {u"wage"_s, i == 2 ? CellMoney{.nAmount = -2500, .nColor = 0xA90524} : Value(i * 12500)},
                               {u"since"_s, 1'700'000'000 + i * 86400}}));
        return grid;
    };
    add(u"plain"_s, 4, [](StyleGUIDataGrid& style) { style.nCellHeight = 32; })->sort(0, GUIDataGrid::ASC);
    const auto scrolling = add(u"scrolling, with a selected row and a coloured one"_s, 12, [](StyleGUIDataGrid& style) {
        style.nCellHeight = 32;
        style.bHasScrollPane = true;
    });
    scrolling->selectRow(1);
    scrolling->setRowColor(3, 0xF2E1B0, 1);
    add(u"all lines, with padding"_s, 4, [](StyleGUIDataGrid& style) {
        style.nCellHeight = 32;
        style.bHasOutline = style.bHeaderSeperator = true;
        style.bHasAdditionalCellSeperatorLines = style.bDottedCellSeperatorLines = true;
        style.padding = {4, 8, 0, 8};
    });
    add(u"without a header, some cells dark"_s, 4, [](StyleGUIDataGrid& style) {
        style.nCellHeight = 32;
        style.bHeaderShown = false;
        style.styleGUIDataGridRow->aCellsWithDarkBackground = {1};
        style.styleGUIDataGridRow->bDrawCellOutline = true;
    });
    add(u"empty"_s, 0, [](StyleGUIDataGrid&) {})->showEmptyText(u"Your club has no players yet."_s);
    gallery.shot(u"data_grids"_s);
}
