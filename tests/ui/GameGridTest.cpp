/*
 * Fills the game's data grids and lists with small records and checks what they show, which events
 * they send and how they move under a finger. The base fixture holds a gallery, the driver that
 * taps and drags in it, and an owner that writes down the events it hears; a test acts, then takes
 * what was heard and leaves the record empty for the next step. A second fixture adds a list in
 * two halves that scroll and sort together. A third fills several kinds of list for one shot in
 * either text direction.
 */
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataClub.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUIElementList.h"
#include "look/controls/GUIMultiList.h"
#include "look/controls/GUISeparatorMultiList.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/GameLook.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "look/controls/datagrid/GUIDataGridCell_FormattedDate.h"
#include "look/controls/datagrid/GUIDataGridCell_HtmlText.h"
#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

Value record(std::initializer_list<Value::Member> members) { return Value::record(members); }

// Carries the name twice: as the text of the column and in a record under "data". The lists hand
// out the latter from getRowData() and with their data event, which is how a test tells which row
// was meant.
Value namedRow(const QString& sName)
{
    const auto club = make<Data_club>();
    club->name = sName;
    return record({{u"name"_s, sName}, {u"data"_s, club}});
}

struct Owner : Object {
    void onEvent(const Event& event) { heard << event.type(); }
    void onData(const GameDataEvent& event) { heard << as<Data_club>(event.data())->name; }
    // Hands over what was heard, joined by blanks, and leaves the list empty. Each check thus
    // covers the events since the last one, and an empty string means that nothing came.
    QString taken() { return std::exchange(heard, {}).join(u' '); }
    QStringList heard;
};

// Joins the sort values of the first cells from top to bottom. A row without a name adds an empty
// part, so a bar above a and b gives " a b" and one below them "a b ".
QString names(const GUIDataGrid* grid)
{
    QStringList all;
    for (const Ref<GUIDataGridRow>& row : grid->vectRows())
        all << row->getCellAt(0)->oSort().toText();
    return all.join(u' ');
}

class GameGridTest : public testing::Test {
protected:
    explicit GameGridTest(Rgb ground = 0xD8D8D8) : gallery(ground)
    {
        initGameLook();
        // The direction is a setting shared by the controls, and the gallery tests below change
        // it, so it is put back to left to right before each test.
        Style::TEXT_DIRECTION(u"ltr"_s);
        for (const auto& [sKey, sText] : {std::pair(u"label_back_caps"_s, u"BACK"_s),
                                          {u"label_next_caps"_s, u"NEXT"_s},
                                          {u"label_more_caps"_s, u"MORE"_s},
                                          {u"text_show_hits"_s, u"Hits ##lownumber## to ##highnumber##"_s}})
            GLocale::setLangString(sKey, sText);
    }

    Gallery gallery;
    Driver& driver = gallery.driver;
    Ref<Owner> owner = make<Owner>();
};

// The bubble that a context button opens. The cell is given the class and the data, and the data's
// text becomes the title, by which a test sees whether the bubble is open.
struct Bubble : GUIContextContainer {
    Bubble(GUIElement* element, KQSprite* layer, const Value& data)
        : GUIContextContainer(element, layer),
          sName(data.toText())
    {}
    void build() override
    {
        GUIContextContainer::build();
        setTitle(sName);
    }
    QString sName;
};

} // namespace

TEST_F(GameGridTest, ShowsOneChunkOfALongListWithTheWayToTheOthers)
{
    const auto grid = make<GUI_KQ_DataGridPageable>(gallery.root);
    grid->styleGUIDataGrid()->bHasScrollPane = true;
    grid->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT, {owner.get(), &Owner::onEvent});
    grid->addEventListener(ElementEvent::SORT_EVENT, {owner.get(), &Owner::onEvent});
    grid->setSize(500, 300);
    grid->addColumn(u"name"_s, 1);
    const auto chunk = [](int nRows) {
        std::vector<Value> rows;
        for (int i = 0; i < nRows; ++i)
            rows.push_back(namedRow(QString(QChar(u'a' + i))));
        return rows;
    };

    EXPECT_THROW(grid->setData(chunk(5), 0), Error) << "nobody told how long the list is";
    // Three chunks of five rows, four of which are in view.
    grid->configurePaging(3, 5, 4);
    EXPECT_THROW(grid->setData(chunk(3), 1), Error) << "only the last chunk may be short";
    struct Case {
        int nChunk, nRows;
        // The names in the rows; the bar at either end is a row without one.
        QString sNames;
        // What the bars say: which rows their buttons lead to.
        QString sBefore, sAfter;
    };
    // Chunk n holds the hits 5n + 1 to 5n + 5. For chunk 1 the bars therefore name 1 to 5 and 11
    // to 15. The first and the last chunk have a bar on one side, and a null string stands for the
    // one that is absent.
    for (const Case& one : {Case{0, 5, u"a b c d e "_s, {}, u"Hits 6 to 10"_s},
                            Case{1, 5, u" a b c d e "_s, u"Hits 1 to 5"_s, u"Hits 11 to 15"_s},
                            Case{2, 3, u" a b c"_s, u"Hits 6 to 10"_s, {}}}) {
        SCOPED_TRACE(one.nChunk);
        grid->setData(chunk(one.nRows), one.nChunk);
        EXPECT_EQ(names(grid), one.sNames);
        EXPECT_EQ(driver.sees(u"BACK"_s), !one.sBefore.isNull());
        EXPECT_EQ(driver.sees(u"NEXT"_s), !one.sAfter.isNull());
        EXPECT_TRUE(one.sBefore.isNull() || driver.sees(one.sBefore));
        EXPECT_TRUE(one.sAfter.isNull() || driver.sees(one.sAfter));
    }

    grid->setData(chunk(5), 1);
    // The first row is a bar, so this one is "b".
    grid->selectRow(2);
    // Sorting keeps the selection on its record and not on its index: b moves from row 2 to row 4.
    // A sort made by code sends the sort event too.
    grid->sort(0, GUIDataGrid::DESC);
    EXPECT_EQ(names(grid), u" e d c b a ") << "the bars stay at the ends";
    EXPECT_EQ(grid->getSelectedRow()->getCellAt(0)->oSort().toText(), u"b");
    EXPECT_EQ(owner->taken(), u"sortEvent");
    driver.tap(u"NEXT"_s);
    driver.tap(u"NEXT"_s);
    EXPECT_EQ(owner->taken(), GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT)
        << "the button is off until the chunk is there";
    grid->enablePaging();
    driver.tap(u"NEXT"_s);
    EXPECT_EQ(owner->taken(), GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT) << "a call that failed can be tried again";
    // Chunk 2 is the last, so it may hold three rows and has no bar below. It arrives as a, b, c
    // and takes over the descending order.
    grid->setData(chunk(3), 2);
    EXPECT_EQ(names(grid), u" c b a") << "sorted like the chunk before";
    grid->clearAll();
    EXPECT_FALSE(driver.sees(u"BACK"_s));
}

namespace {

// A list with the names of clubs on the left, and their points on the right.
class WideListTest : public GameGridTest {
protected:
    WideListTest()
    {
        // The content on the right is made wider than the whole list, which is 500, so the columns
        // there can be scrolled sideways.
        list->styleGUIMultiList()->nWidthHorizontalContent = 600;
        for (const Literal& type : {ElementMouseEvent::CLICK_EVENT, ElementEvent::SORT_EVENT})
            list->addEventListener(type, {owner.get(), &Owner::onEvent});
        list->addEventListener(GameDataEvent::DATA_EVENT, {owner.get(), &Owner::onData});
        list->setSize(500, 200);
        list->addLeftSectionColumn(u"name"_s, 1, classOf<GUIDataGridCell_Text>(), {.sLabel = u"Name"_s});
        list->addRightSectionColumn(u"points"_s, 0.5, classOf<GUIDataGridCell_Number>(), {.sLabel = u"Points"_s});
        // No row has a value for this column; its head serves to show how far the columns have
        // moved.
        list->addRightSectionColumn(u"goals"_s, 0.5, classOf<GUIDataGridCell_Number>(), {.sLabel = u"Goals"_s});
        // The points are in another order than the names: club00 has 100, club03 101, club06 102.
        for (int i = 0; i < 20; ++i)
            list->addRow(namedRow(u"club%1"_s.arg(i, 2, 10, QChar(u'0'))), record({{u"points"_s, 100 + i * 7 % 20}}));
        // The list can be scrolled once it is laid out.
        driver.wait(0.1);
    }
    QPointF at(double x, double y) const { return list->localToGlobal({x, y}); }
    double yOf(const QString& sText) { return driver.placeOf(sText).y(); }
    double xOfLastHead() { return driver.placeOf(u"Goals"_s).x(); }

    Ref<GUIMultiList> list = make<GUIMultiList>(gallery.root);
};

} // namespace

TEST_F(WideListTest, SelectsAndSortsWholeRows)
{
    // 107 belongs to club01, as 1 * 7 % 20 is 7. Since 7 and 20 have no common factor, the twenty
    // rows have the points 100 to 119 with none twice, so the text names a single row.
    driver.tap(u"107"_s);
    driver.wait(0.3);
    EXPECT_EQ(owner->taken(), u"clickEvent club01") << "the record is on the left, the tap was on the right";
    driver.tap(u"Points"_s);
    EXPECT_EQ(owner->taken(), u"sortEvent");
    // The selection has gone along with the row: by points club01 now stands at index 7, in both
    // halves.
    EXPECT_EQ(list->getSelectedRowIndex(), list->dgContentRightSection()->nCurrentSelectedRow());
    EXPECT_EQ(as<Data_club>(list->getRowData(list->getSelectedRowIndex()))->name, u"club01");
    EXPECT_EQ(list->dgContentRightSection()->getRowAt(0)->getCellAt(0)->oSort().toNumber(), 100);
    // 3 * 7 % 20 is 1, so club03 has 101 points and comes second; the left half must have been
    // reordered by a column of the right.
    EXPECT_EQ(as<Data_club>(list->getRowData(1))->name, u"club03");

    EXPECT_NEAR(yOf(u"club03"_s), yOf(u"101"_s), 1);
}

TEST_F(WideListTest, MovesBothSections)
{
    driver.drag(at(50, 150), at(50, 90));
    EXPECT_LT(list->getVerticalScrollContentY(), -40);
    EXPECT_NEAR(yOf(u"club06"_s), yOf(u"102"_s), 2);
    // Lets the rows come to rest, so the next drag is not taken for a finger that stops them.
    driver.wait(1);
    const double xHead = xOfLastHead();
    driver.drag(at(450, 150), at(350, 150));
    EXPECT_LT(xOfLastHead(), xHead - 60) << "the heads follow the columns";
    // A finger on the right moves the rows as well, and in one direction only.
    const double xMoved = xOfLastHead(), yRows = list->getVerticalScrollContentY();
    driver.wait(1);
    // Goes 20 across and 30 down, so down wins: the rows move by 30 and the columns keep their
    // place exactly.
    driver.drag(at(350, 100), at(370, 130));
    EXPECT_NEAR(list->getVerticalScrollContentY(), yRows + 30, 2);
    EXPECT_EQ(xOfLastHead(), xMoved);
    EXPECT_NEAR(yOf(u"club06"_s), yOf(u"102"_s), 2);
    EXPECT_EQ(owner->taken(), QString()) << "a drag is no tap";
}

TEST_F(WideListTest, HasABarThatMovesTheColumns)
{
    // The bar lies along the lower edge of the right half, over the last row.
    constexpr double Bar = 203;
    const double xHead = xOfLastHead();
    // The finger goes right and the columns go left, by more than the 60 it has moved, since the
    // bar stands for a content wider than the view.
    driver.drag(at(280, Bar), at(340, Bar));
    EXPECT_LT(xOfLastHead(), xHead - 60);
    EXPECT_EQ(list->getVerticalScrollContentY(), 0);
    EXPECT_EQ(owner->taken(), QString());
}

TEST_F(WideListTest, IsCaughtByAFingerInEitherHalf)
{
    constexpr double Left = 50, Right = 350;
    for (const auto& [xFlick, xCatch] : {std::pair(Left, Right), std::pair(Right, Left)}) {
        // The second round begins with the list as the first one left it; the wait lets it rest,
        // and the next line puts it back to the top.
        driver.wait(1);
        list->setScrollPosition(0);
        driver.swipe(at(xFlick, 150), 0, -1);
        driver.wait(0.05);
        // Comes while the list still runs on from the swipe. A later tap would find it at rest and
        // select a row.
        driver.tapAtOnce(at(xCatch, 100));
        const double yCaught = list->getVerticalScrollContentY();
        EXPECT_LT(yCaught, 0);
        driver.wait(1);
        EXPECT_EQ(list->getVerticalScrollContentY(), yCaught);
        EXPECT_EQ(owner->taken(), QString()) << "the finger that stops the list taps on no row";
        driver.tap(at(xCatch, 100));
        driver.wait(0.3);
        // Where the list was stopped depends on timing, so the name of the club is not compared.
        EXPECT_TRUE(owner->taken().startsWith(u"clickEvent"));
    }
}

TEST_F(WideListTest, RestsWhileItIsDisabled)
{
    list->setScrollPosition(-60);
    list->disable();
    driver.tap(u"club06"_s);
    // Down by 60 would bring a working list from -60 back to 0, so a drag that got through would
    // show.
    driver.drag(at(50, 90), at(50, 150));
    EXPECT_EQ(owner->taken(), QString());
    EXPECT_EQ(list->getVerticalScrollContentY(), -60);
}

TEST_F(GameGridTest, SelectsOneRowInAllGroups)
{
    const auto list = make<GUISeparatorMultiList>(gallery.root);
    list->addEventListener(GameDataEvent::DATA_EVENT, {owner.get(), &Owner::onData});
    list->setSize(500, 300);
    for (const int nItem : {0, 1}) {
        list->addItem(u"Group %1"_s.arg(nItem));
        list->addLeftSectionColumn(nItem, u"name"_s);
        list->addRightSectionColumn(nItem, u"points"_s);
        // The digits are the group and the row: club12 is row 2 of group 1. A Place names the two
        // in the same order.
        for (const int i : {0, 1, 2})
            list->addRow(nItem, namedRow(u"club%1%2"_s.arg(nItem).arg(i)),
                         record({{u"points"_s, u"points%1%2"_s.arg(nItem).arg(i)}}));
    }
    using Place = GUISeparatorMultiList::Place;
    EXPECT_EQ(list->getSelectedRowIndex(), std::nullopt);
    driver.tap(u"club01"_s);
    EXPECT_EQ(list->getSelectedRowIndex(), Place(0, 1));
    driver.tap(u"points12"_s);
    EXPECT_EQ(list->getSelectedRowIndex(), Place(1, 2));
    EXPECT_EQ(owner->taken(), u"club01 club12");
    list->disableRow(1, 0);
    driver.tap(u"club10"_s);
    EXPECT_EQ(list->getSelectedRowIndex(), Place(1, 2));
    // The points of group 1 now run points12, points11, points10, so the selected row 2 becomes
    // row 0.
    list->sortBySection(1, 0, GUIDataGrid::DESC, GUISeparatorMultiList::RIGHT);
    EXPECT_EQ(list->getSelectedRowIndex(), Place(1, 0));

    const auto overlay = list->addRowOverlay(1, 1);
    driver.wait(0.1);
    // The overlay lies in group 1, so a row deleted from group 0 above it must move it up by the
    // height of one row. Its place is noted after a wait for the layout.
    const double y = overlay->y();
    list->overrideRow(0, 0, {}, {});
    EXPECT_FALSE(list->getRowData(0, 0));
    EXPECT_FALSE(driver.sees(u"club00"_s)) << "the row is empty now";
    list->deleteRow(0, 0);
    driver.wait(0.1);
    EXPECT_EQ(overlay->y(), y - list->styleGUISeparatorMultiList()->nCellHeight);
    list->deleteAllItems();
    EXPECT_TRUE(overlay->bIsDestroyed());
}

TEST_F(GameGridTest, OpensOneBubbleAtATime)
{
    const auto grid = make<GUI_KQ_DataGrid>(gallery.root);
    grid->setSize(300, 200);
    grid->addColumn(u"name"_s, 0.5, classOf<GUIDataGridCell_Text>(), {.style = make<StyleGUIText>()});
    grid->addColumn(u"more"_s, 0.5, classOf<GUIDataGridCell_ContextButton>());
    for (const QString& sName : {u"Ajax"_s, u"Bern"_s})
        grid->addRow(
            record({{u"name"_s, CellText{.sText = sName, .bBold = sName == u"Ajax"}},
                    {u"more"_s, CellContextButton{.classContext = classOf<Bubble>(), .data = u"About "_s + sName}}}));
    const auto tap = [&](int nRow) { driver.tap(grid->getRowAt(nRow)->getCellAt(1)); };
    // Waits until a bubble has had time to open or close, then tells for each of the two whether
    // its title is in view.
    const auto opened = [&] {
        driver.wait(1);
        return QList{driver.sees(u"About Ajax"_s), driver.sees(u"About Bern"_s)};
    };
    tap(0);
    EXPECT_EQ(opened(), (QList{true, false}));
    tap(1);
    EXPECT_EQ(opened(), (QList{false, true}));
    tap(1);
    EXPECT_EQ(opened(), (QList{false, false}));
    tap(0);
    // The bubble's button is tapped and its row removed without a wait between, so the bubble must
    // not turn up later with no button to belong to.
    grid->removeAllRows();
    EXPECT_EQ(opened(), (QList{false, false}));
}

TEST_F(GameGridTest, StylesHeightsAndPinnedPlacesBelongToSingleRows)
{
    const auto grid = make<GUI_KQ_DataGrid>(gallery.root);
    grid->setSize(300, 200);
    // The column's style is for all rows. Only the first one wants bold letters, and a height of 40 and not of 22.
    constexpr bool First = true;
    const auto shared = make<StyleGUIText>();
    grid->addColumn(u"name"_s, 1, classOf<GUIDataGridCell_Text>(), {.style = shared});
    grid->addRow(record({{u"name"_s, CellText{.sText = u"b"_s, .bBold = true}}, {u"height"_s, 40}}));
    grid->addRow(record({{u"name"_s, u"a"_s}}));
    // The bold letters of row 0 must not have been written into the style both rows share, or this
    // row would be bold as well.
    EXPECT_FALSE(as<GUIDataGridCell_Text>(grid->getRowAt(1)->getCellAt(0))->txt()->styleGUIText()->bBold);
    grid->addPinnedRow(First, record({{u"name"_s, u"z"_s}}));
    grid->sort(0, GUIDataGrid::ASC);
    EXPECT_EQ(names(grid), u"z a b");
    // z and a are 22 high each, and 22 + 22 = 44. Sorted downwards, the row b with its 40 comes
    // before a, and a starts at 22 + 40 = 62.
    EXPECT_EQ(grid->getRowAt(2)->y(), 44);
    grid->sort(0, GUIDataGrid::DESC);
    EXPECT_EQ(names(grid), u"z b a");
    EXPECT_EQ(grid->getRowAt(2)->y(), 62) << "below the high one";
    // Removes the pinned z. Its privilege must not pass to b, which is next and would then stay
    // ahead of a in the ascending order.
    grid->deleteRow(0);
    grid->sort(0, GUIDataGrid::ASC);
    EXPECT_EQ(names(grid), u"a b") << "nothing is pinned any more";
}

namespace {

class GameGridGallery : public GameGridTest, public testing::WithParamInterface<const char*> {
protected:
    // Adds the columns itself but leaves each record to add, because a plain grid takes rows one
    // by one and a pageable one a whole chunk at once. The widths are shares and come to 1.
    void fill(GUIDataGrid* grid, int nRows, const auto& add)
    {
        grid->addColumn(u"name"_s, 0.4, classOf<GUIDataGridCell_IconHtmlText>(), {.sLabel = u"Club"_s});
        grid->addColumn(u"since"_s, 0.15, classOf<GUIDataGridCell_FormattedDate>(), {.sLabel = u"Since"_s});
        grid->addColumn(u"form"_s, 0.25, classOf<GUIDataGridCell_ValueBar>(), {.sLabel = u"Form"_s});
        grid->addColumn(u"read"_s, 0.1, classOf<GUIDataGridCell_Checkbox>(), {.sLabel = u"Read"_s});
        grid->addColumn(u"more"_s, 0.1, classOf<GUIDataGridCell_ContextButton>(), {.bSortable = false});
        for (int i = 0; i < nRows; ++i)
            add(record({{u"name"_s, CellIconText{.sText = HTML::strong(u"Old"_s) + u" Town %1"_s.arg(i + 1),
                                                 .sUrl = u"flags/de.swf"_s,
                                                 .sAlign = u"left"_s,
                                                 .sIconAlign = u"right"_s}},
                        {u"since"_s, 1'700'000'000 + i * 864'000},
                        {u"form"_s, i * 17 % 100},
                        {u"read"_s, i % 2 == 0},
                        {u"more"_s, CellContextButton{.classContext = classOf<Bubble>()}}}));
    }
};

} // namespace

TEST_P(GameGridGallery, Lists)
{
    Style::TEXT_DIRECTION(QString::fromLatin1(GetParam()));
    const auto framed = make<GUIDatagridContainer>(gallery.place(u"framed list, in the middle of more"_s, 460, 230));
    framed->styleGUIDatagridContainer()->bPageable = true;
    framed->setSize(460, 230);
    std::vector<Value> rows;
    fill(framed->dataGrid(), 5, [&](const Value& row) { rows.push_back(row); });
    // The second of three chunks of five rows, in a grid with room for seven.
    as<GUI_KQ_DataGridPageable>(framed->dataGrid())->configurePaging(3, 5, 7);
    // Chunks count from 0, so this is the second. With a bar above and one below, its five rows
    // make seven.
    as<GUI_KQ_DataGridPageable>(framed->dataGrid())->setData(rows, 1);

    const auto plain = make<GUI_KQ_DataGrid>(gallery.place(u"plain, with its header and a selected row"_s, 460, 230));
    plain->styleGUIDataGrid()->bHeaderShown = plain->styleGUIDataGrid()->bHasScrollPane = true;
    plain->setSize(460, 230);
    fill(plain, 12, [&](const Value& row) { plain->addRow(row); });
    plain->sort(0, GUIDataGrid::ASC);
    plain->selectRow(2);

    const auto wide = make<GUIMultiList>(gallery.place(u"wide list"_s, 460, 230));
    wide->styleGUIMultiList()->nWidthHorizontalContent = 420;
    Pen(wide).drawRect(0, 0, 460, 30, 0x595959);
    wide->setSize(460, 200);
    wide->addLeftSectionColumn(u"name"_s, 1, classOf<GUIDataGridCell_TextBold>(), {.sLabel = u"Club"_s});
    // The cells hold text, so the columns are told to sort as numbers; as text, 9 would come after
    // 10. The five shares of 0.2 fill the content width of 420.
    for (const QString& sColumn : {u"Points"_s, u"Goals"_s, u"Wins"_s, u"Draws"_s, u"Lost"_s})
        wide->addRightSectionColumn(sColumn, 0.2, classOf<GUIDataGridCell_Text>(),
                                    {.sLabel = sColumn, .sAlign = u"center"_s, .nSortType = SortType::AsNumber});
    for (int i = 0; i < 12; ++i) {
        // The numbers come from the row and the length of the column's name and stay below 40: for
        // Goals, row 4 has 28 + 5 = 33, and row 5 has 40, which becomes 0.
        Value right = Value::record();
        for (const QString& sColumn : {u"Points"_s, u"Goals"_s, u"Wins"_s, u"Draws"_s, u"Lost"_s})
            right.set(sColumn, CellText{.sText = QString::number((i * 7 + sColumn.size()) % 40), .nColor = 0xFFFFFF});
        wide->addRow(record({{u"name"_s, u"A club with a name too long %1"_s.arg(i + 1)}}), right);
    }
    wide->dgHeaderRightSection()->sort(0, GUIDataGrid::DESC);
    wide->selectRow(2);

    const auto grouped = make<GUISeparatorMultiList>(gallery.place(u"groups"_s, 460, 230));
    grouped->setSize(460, 230);
    for (const int nItem : {0, 1}) {
        grouped->addItem(nItem ? u"Observed"_s : u"Your bids"_s);
        grouped->addLeftSectionColumn(nItem, u"name"_s, 1, classOf<GUIDataGridCell_TextBold>());
        grouped->addRightSectionColumn(nItem, u"points"_s);
        for (int i = 0; i < 4; ++i)
            grouped->addRow(nItem, namedRow(u"Player %1"_s.arg(i + 1)),
                            record({{u"points"_s, CellText{.sText = QString::number(i * 100), .nColor = 0xFFFFFF}}}));
    }
    grouped->selectRow(1, 1);
    Pen(grouped->addRowOverlay(0, 2)).drawRect(0, 0, 460, 24, {0xF2E1B0, 0.9});

    const auto cells = make<GUI_KQ_DataGrid>(gallery.place(u"cells"_s, 700, 100));
    cells->styleGUIDataGrid()->nCellHeight = 26;
    cells->setSize(700, 100);
    cells->addColumn(u"scroll"_s, 0.2, classOf<GUIDataGridCell_AutoScrollText>());
    cells->addColumn(u"html"_s, 0.25, classOf<GUIDataGridCell_HtmlText>());
    cells->addColumn(u"button"_s, 0.15, classOf<GUIDataGridCell_Button>());
    cells->addColumn(u"box"_s, 0.25, classOf<GUIDataGridCell_Checkbox>());
    cells->addColumn(u"more"_s, 0.15, classOf<GUIDataGridCell_ContextButton>());
    // One row has short contents and a context button with a class; the other has texts too long
    // for their cells, a disabled button and a context button without a class.
    for (const bool bLong : {false, true})
        cells->addRow(record(
            {{u"scroll"_s, bLong ? u"Old Town - New Town and their neighbours"_s : u"A - B"_s},
             {u"html"_s, u"found: "_s + HTML::strong(u"Town"_s) + (bLong ? u" and much more than fits"_s : QString())},
             {u"button"_s, bLong ? CellButton{.sText = u"To me"_s, .bEnable = false}
                                 : CellButton{.sIcon = u"icons/feet.swf"_s, .nColor = 0x666666}},
             {u"box"_s,
              CellCheckbox{.bSelect = bLong, .sLabel = u"12.04. 18:30"_s, .bBold = bLong, .nMarginCheckbox = 12}},
             {u"more"_s, bLong ? CellContextButton{} : CellContextButton{.classContext = classOf<Bubble>()}}}));

    const auto icons = make<GUIElementList>(gallery.place(u"icons"_s, 160, 30));
    icons->styleGUIElementList()->sAlign = StyleGUIElementList::ALIGN_HORIZONTAL;
    icons->styleGUIElementList()->nElementWidth = icons->styleGUIElementList()->nElementHeight = 25;
    icons->styleGUIElementList()->nMarginSpace = 8;
    // The width is given as 0 and comes from the icons instead: 4 of 25 and 3 gaps of 8 make 124.
    icons->setSize(0, 25);
    for (int i = 0; i < 4; ++i)
        icons->addIconElement(u"icons/feet.swf"_s);
    // Four icons, and the gaps between them.
    EXPECT_EQ(icons->width(), 4 * 25 + 3 * 8);
    EXPECT_THROW(icons->getElementAt(4), Error);

    driver.wait(1);
    // The direction is part of the name, so the two runs give two pictures.
    gallery.shot(u"game_grids_"_s + QString::fromLatin1(GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Directions, GameGridGallery, testing::Values("ltr", "rtl"));
