// Lists as those of squads, 30 players with 12 columns, and far longer ones, beside a table of the same texts.
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTransfer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/GameLook.h"
#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"
#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/transfers/GUITransferPlayerList.h"
#include "views/team/screens/transfers/TransferMarket.h"

#include <QTableWidget>

#include <benchmark/benchmark.h>

namespace {

constexpr int Squad = 30, Many = 1000;
constexpr QSize StageSize = {2400, 1080};
// The scale of the design stage on such a phone.
constexpr double Scale = 1080.0 / 768;
// In points of the design stage. On the phone's stage this is 1406.25 x 787.5 pixels.
constexpr QSizeF GridSize = {1000, 560};

// A value depends on nothing but the player's index, so the data grid and Qt's table get the same
// contents. The shares are parts of the grid's width and add up to 1.
struct Column {
    QString name;
    double share;
    ClassCell cells;
    Value (*valueOf)(int player);
};

// Built at the first call and kept until the program ends, so callers may hold the reference.
const std::vector<Column>& columns()
{
    // Player 5 gets the value 35 and the tendency 5 % 3 - 1 = 1. The tendency is always -1, 0 or
    // 1.
    constexpr auto trend = [](int i) -> Value { return CellValue{.nValue = i * 7 % 100, .nTendency = i % 3 - 1}; };
    static const std::vector<Column> all = {
        {u"number"_s, 0.04, classOf<GUIDataGridCell_Number>(), [](int i) { return Value(i + 1); }},
        {u"name"_s, 0.14, classOf<GUIDataGridCell_TextBold>(),
         [](int i) { return Value(u"Player "_s + QString::number(i * 37 % 1000)); }},
        {u"country"_s, 0.04, classOf<GUIDataGridCell_Image>(),
         [](int i) { return Value(i % 2 ? u"flags/de.swf"_s : u"flags/fr.swf"_s); }},
        {u"position"_s, 0.05, classOf<GUIDataGridCell_Text>(), [](int i) { return Value(i % 11 ? u"MF"_s : u"GK"_s); }},
        {u"age"_s, 0.05, classOf<GUIDataGridCell_Number>(), [](int i) { return Value(17 + i % 18); }},
        {u"strength"_s, 0.09, classOf<GUIDataGridCell_ValueCircle>(), [](int i) { return Value(i * 13 % 100); }},
        {u"condition"_s, 0.1, classOf<GUIDataGridCell_ValueBar>(), [](int i) { return Value(i * 11 % 100); }},
        {u"form"_s, 0.1, classOf<GUIDataGridCell_TendencyBar>(), trend},
        {u"state"_s, 0.09, classOf<GUIDataGridCell_IconText>(),
         [](int i) -> Value { return CellIconText{.sText = QString::number(i % 9), .sUrl = u"icons/feet.swf"_s}; }},
        {u"value"_s, 0.12, classOf<GUIDataGridCell_Currency>(), [](int i) { return Value(i * 123'456 % 9'999'999); }},
        {u"wage"_s, 0.1, classOf<GUIDataGridCell_CurrencyBold>(), [](int i) { return Value(i * 777 % 50'000); }},
        {u"until"_s, 0.08, classOf<GUIDataGridCell_Date>(), [](int i) { return Value(1'700'000'000 + i * 864'000); }},
    };
    return all;
}

// A stage of a phone's size with one scaled root, in which the lists work in points of the design
// stage. The look is set up before any control is made.
struct Phone {
    Phone()
    {
        initGameLook();
        stage->resize(StageSize);
        root->scaleX(Scale);
        root->scaleY(Scale);
        stage->addChild(root);
        stage->renderFrame();
    }
    ~Phone()
    {
        // The root leaves the stage while this still holds it. Only then is the reference dropped
        // and the singles are ended.
        stage->removeChild(root);
        stage = nullptr;
        endSingles();
    }

    Ref<Stage> stage = Stage::getInstance();
    Ref<KQSprite> root = make<KQSprite>();
};

// Makes all rows in its constructor, so that a timed show() has only the grid to build and fill.
struct List : Phone {
    explicit List(int players)
    {
        for (int i = 0; i < players; ++i) {
            Value row = Value::record();
            for (const Column& column : columns())
                row.set(column.name, column.valueOf(i));
            rows.push_back(row);
        }
    }
    // Runs before ~Phone, so the grid goes while its root is still on the stage. show() must have
    // been called by then, as a grid is expected here.
    ~List() { grid->destroy(); }

    void show()
    {
        // A grid from an earlier call is not destroyed here, only its reference is replaced. The
        // caller destroys it first, as showList does.
        grid = make<GUI_KQ_DataGrid>(root);
        grid->styleGUIDataGrid()->bHeaderShown = grid->styleGUIDataGrid()->bHasScrollPane = true;
        grid->setSize(GridSize.width(), GridSize.height());
        for (const Column& column : columns())
            grid->addColumn(column.name, column.share, column.cells, {.sLabel = column.name});
        for (const Value& row : rows)
            grid->addRow(row);
        // Drawing belongs to showing, so the frame is part of the time, as draw() is in Table.
        stage->renderFrame();
    }

    Ref<GUIDataGrid> grid;
    std::vector<Value> rows;
};

// The same texts in Qt's own table, for a measure.
struct Table {
    void show(int players)
    {
        // A new widget for every call, so that each round pays for the whole table and not for a
        // change of its contents.
        widget = std::make_unique<QTableWidget>(players, int(columns().size()));
        widget->resize((GridSize * Scale).toSize());
        for (int column = 0; column < int(columns().size()); ++column) {
            // The share is turned into pixels and cut to whole ones: 0.14 * 1000 * 1.40625 =
            // 196.875 gives 196.
            widget->setColumnWidth(column, int(columns()[column].share * GridSize.width() * Scale));
            // The table takes ownership of the item.
            for (int row = 0; row < players; ++row)
                widget->setItem(row, column, new QTableWidgetItem(textOf(columns()[column].valueOf(row))));
        }
        draw();
    }
    // Cells with more than a text hold a record, of which the table shows one member: for player 5
    // the state gives "5" from sText, the form "35" from nValue.
    static QString textOf(const Value& value)
    {
        if (!value.isRecord())
            return value.toText();
        return (value.has(u"sText"_s) ? value[u"sText"_s] : value[u"nValue"_s]).toText();
    }
    void draw()
    {
        // The picture is made anew only when the size has changed, so sorting does not pay for it.
        if (picture.size() != widget->size())
            picture = QImage(widget->size(), QImage::Format_RGB32);
        widget->render(&picture);
    }

    std::unique_ptr<QTableWidget> widget;
    QImage picture;
};

void showTable(benchmark::State& state, int players)
{
    Table table;
    for (auto _ : state)
        table.show(players);
}

void showList(benchmark::State& state, int players)
{
    List list(players);
    // The first showing is not timed. It bears what is needed only once, and leaves a grid for the
    // first round to destroy.
    list.show();
    for (auto _ : state) {
        state.PauseTiming();
        list.grid->destroy();
        list.grid = nullptr;
        // Draws the empty stage while the clock stands still, so that clearing the old list away
        // is not counted for the new one.
        list.stage->renderFrame();
        state.ResumeTiming();
        list.show();
    }
}

void sortTable(benchmark::State& state, int players)
{
    Table table;
    table.show(players);
    int i = 0;
    for (auto _ : state) {
        // Takes the columns 1 to 11, then 0, and so on. The column differs from the last, so the
        // order is worked out anew. sortList goes the same way.
        table.widget->sortItems(++i % int(columns().size()));
        table.draw();
    }
}

void sortList(benchmark::State& state, int players)
{
    List list(players);
    list.show();
    int i = 0;
    for (auto _ : state) {
        list.grid->sort(++i % int(columns().size()));
        list.stage->renderFrame();
    }
}

// Pulls the list up and down with the finger. None of the rows below has been seen yet.
void scrollList(benchmark::State& state, int players)
{
    // One frame is one step of the finger. Rounds 0 to 299 pull the list up in ten strokes, rounds
    // 300 to 599 pull it down again.
    constexpr int Steps = 30, StrokesEachWay = 10;
    List list(players);
    list.show();
    Pointer* const finger = Pointer::getInstance();
    int i = 0;
    double slowest = 0, nWay = 0;
    for (auto _ : state) {
        const bool isUp = i / Steps / StrokesEachWay % 2 == 0;
        const int step = i++ % Steps;
        // The finger works in pixels of the stage, hence the scale. An upward stroke starts at y =
        // 708.75 and ends 29 * 15 = 435 higher, at 273.75, still on the list.
        const QPointF from = Scale * QPointF(GridSize.width() * 0.5, GridSize.height() * (isUp ? 0.9 : 0.2));
        const QPointF place = from + QPointF(0, (isUp ? -15 : 15) * step);
        // The library reports only the average of a frame, so the slowest is timed here, in
        // processor time.
        const std::clock_t before = std::clock();
        if (step == 0)
            finger->press(from);
        finger->move(place);
        if (step == Steps - 1)
            finger->release(place);
        list.stage->renderFrame();
        // The content's position becomes negative as the list goes up. The greatest distance is
        // reported to show that the finger really moved the list.
        nWay = std::max(nWay, -list.grid->scrollPaneY()->getScrollContentY());
        slowest = std::max(slowest, 1000.0 * double(std::clock() - before) / CLOCKS_PER_SEC);
    }
    state.counters["ms in the slowest"] = slowest;
    state.counters["points moved"] = nWay;
}

// All auctions that a search has found.
void showMarket(benchmark::State& state, int players)
{
    const Phone phone;
    // The configuration is stored before the market and its lists are made. It has five talent
    // slots and an entry for each of the five levels.
    const auto config = make<Data_v_config_player>();
    config->max_talent_slots = 5;
    config->talent_points_per_talent_level = Value::list({100, 100, 100, 100, 100});
    DataStorage::getInstance()->setConfigPlayer(config);
    const auto market = make<TransferMarket>();
    GUITransferPlayerList::Group group;
    for (int i = 0; i < players; ++i) {
        const auto player = make<Data_transferplayer>();
        player->transferplayer_id = i + 1;
        player->surname = u"Player "_s + QString::number(i);
        player->position = u"MID"_s;
        player->act_bid = i * 123'456 % 9'999'999;
        player->prop_freshness = player->prop_stamina = player->prop_form = i % 100;
        group.players.append(player);
    }
    for (auto _ : state) {
        const auto list = make<GUITransferPlayerList>(phone.root, market);
        list->setSize(GridSize.width(), GridSize.height());
        list->show({group});
        phone.stage->renderFrame();
        // Only making, filling and drawing the list is timed, not taking it away.
        state.PauseTiming();
        list->destroy();
        phone.stage->renderFrame();
        state.ResumeTiming();
    }
}

void changeRow(benchmark::State& state, int players)
{
    List list(players);
    list.show();
    int i = 0;
    qint64 nPixels = 0;
    for (auto _ : state) {
        // The age runs from 1 to 39, then 0, so each frame has a new value to show.
        list.grid->setValue(u"age"_s, 5, ++i % 40);
        for (const QRect& area : list.stage->renderFrame())
            nPixels += qint64(area.width()) * area.height();
    }
    state.counters["pixels redrawn"] = double(nPixels) / i;
}

[[maybe_unused]] const bool registered = [] {
    using Function = void (*)(benchmark::State&, int);
    const auto add = [](const char* what, const std::vector<std::pair<const char*, Function>>& all) {
        // The count is part of the name before the slash, so 30 and 1000 players form groups of
        // their own. In each the first pair given is the measure.
        for (const int players : {Squad, Many}) {
            for (const auto& [who, function] : all) {
                const QString name = QString::fromLatin1(what).arg(players) + u'/' + QString::fromLatin1(who);
                benchmark::RegisterBenchmark(qPrintable(name), function, players)->Unit(benchmark::kMillisecond);
            }
        }
    };
    constexpr const char *Table = "QTableWidget, only texts", *Grid = "data grid";
    add("A list of %1 players with 12 columns shown (under 100 %)", {{Table, showTable}, {Grid, showList}});
    add("The same sorted, %1 players (under 100 %)", {{Table, sortTable}, {Grid, sortList}});
    // With the grid alone in its group the per cents say nothing. The limit is to be compared with
    // the counter for the slowest frame.
    add("A frame while a finger scrolls it, %1 players (no one above 4 ms)", {{Grid, scrollList}});
    add("A value changed in it, %1 players (one row redrawn)", {{Grid, changeRow}});
    // Here the count follows the slash, so both runs share a group and 5000 auctions are shown in
    // per cent of 20.
    for (const int players : {20, 5000})
        benchmark::RegisterBenchmark(
            qPrintable(u"Auctions on the transfer market shown (as fast, however many)/%1"_s.arg(players)), showMarket,
            players)
            ->Unit(benchmark::kMillisecond);
    return true;
}();

} // namespace
