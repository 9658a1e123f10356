/*
 * Times the display tree against Qt's graphics scene on like work: 400 panels painted in full, and
 * 11,000 nodes made or taken from a pool. Further benchmarks change one panel, one label or
 * nothing, and time the frame that follows. Panels builds the stage that the painting benchmarks
 * of the display tree share, and drawPanel() gives it the look that paintGraphicsScene() copies
 * with Qt's classes. The stage is a single, so each benchmark that uses it ends with endSingles(),
 * by itself or through Panels. The lambda at the end registers them in groups, where the first of
 * a group is the measure for the rest.
 */
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "runtime/base/Single.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/text/TextBlock.h"
#include "runtime/text/TextLine.h"

#include <QApplication>
#include <QGraphicsItemGroup>
#include <QGraphicsScene>
#include <QGraphicsView>
#include <QPainter>

#include <benchmark/benchmark.h>

#include <numbers>

namespace {

constexpr int Columns = 20, Rows = 20;
constexpr double Width = 72, Height = 42, Gap = 8, Round = 6;
// 20 columns of 72 + 8 and 20 rows of 42 + 8 make 1600 x 1000.
const QSize StageSize(int(Columns*(Width + Gap)), int(Rows*(Height + Gap)));
// This is a function because a QFont needs the application object, which main() makes only after
// the constants here are initialised.
QFont font() { return QFont(u"Liberation Sans"_s, 10); }

QString labelOf(int index) { return u"Panel "_s + QString::number(index); }
// Fills the stage row by row, with half a gap before the first panel. Index 210 is column 10 of
// row 10: x = 4 + 10 * 80 = 804, y = 4 + 10 * 50 = 504.
QPointF placeOf(int index)
{
    return {Gap / 2 + index % Columns * (Width + Gap), Gap / 2 + index / Columns * (Height + Gap)};
}

void drawPanel(Graphics& graphics, Rgb color, double w = Width, double h = Height)
{
    const double r = Round;
    // The same graphics may be drawn again and again, as redrawOnePanel does. Without this each
    // drawing would be added to the ones before.
    graphics.clear();
    graphics.lineStyle(1, 0x666666);
    // A quarter turn lets the gradient run from white at the top to the colour at the bottom, like
    // the QLinearGradient in paintGraphicsScene.
    graphics.beginGradientFill(
        {.colors = {0xFFFFFF, color}, .ratios = {0, 255}, .box = gradientBox(w, h, std::numbers::pi / 2)});
    graphics.moveTo(r, 0);
    graphics.lineTo(w - r, 0);
    // Each corner is one curve whose control point is the corner of the full rectangle; it ends
    // where the next edge starts.
    graphics.curveTo(w, 0, w, r);
    graphics.lineTo(w, h - r);
    graphics.curveTo(w, h, w - r, h);
    graphics.lineTo(r, h);
    graphics.curveTo(0, h, 0, h - r);
    graphics.lineTo(0, r);
    graphics.curveTo(0, 0, r, 0);
    graphics.endFill();
}

// 400 panels, each with a gradient, an outline, rounded corners and a text.
struct Panels {
    Panels()
    {
        stage->resize(StageSize);
        for (int i = 0; i < Columns * Rows; ++i) {
            const auto panel = make<Sprite>();
            panel->x(placeOf(i).x());
            panel->y(placeOf(i).y());
            drawPanel(panel->graphics(), 0xC0D0E0);
            const TextFormat format = {.family = u"Arial"_s, .size = 13, .color = 0x333333};
            const auto label = make<TextBlock>(labelOf(i), format)->nextLine();
            label->x(6);
            // The ascent is added because a line of text is placed by its baseline. So the text
            // begins 12 below the panel's edge, as it does in paintGraphicsScene.
            label->y(12 + label->ascent());
            panel->addChild(label);
            stage->addChild(panel);
        }
        // What only the first frames cost is spent here, before a benchmark starts its loop. The
        // second call also flips the stage's colour back to what it was.
        repaint();
        repaint();
    }
    ~Panels()
    {
        // The stage's reference is dropped first, so that this struct does not hold the stage
        // while the singles end.
        stage = nullptr;
        endSingles();
    }

    void repaint()
    {
        // Flipping the lowest bit gives a colour that differs from the last one, hardly to be
        // seen, yet the whole stage has to be painted again.
        stage->color(stage->color() ^ 1);
        stage->renderFrame();
    }

    Ref<Stage> stage = Stage::getInstance();
};

void paintPanels(benchmark::State& state)
{
    Panels panels;
    for (auto _ : state)
        panels.repaint();
}

void paintGraphicsScene(benchmark::State& state)
{
    QGraphicsScene scene(QRectF({}, StageSize));
    for (int i = 0; i < Columns * Rows; ++i) {
        QPainterPath outline;
        outline.addRoundedRect(0, 0, Width, Height, Round, Round);
        QLinearGradient gradient(0, 0, 0, Height);
        gradient.setStops({{0, Qt::white}, {1, 0xC0D0E0}});
        auto* panel = scene.addPath(outline, QPen(QColor(0x666666), 1), gradient);
        panel->setPos(placeOf(i));
        // The panel owns its label and the scene owns the panel, so nothing is deleted by hand.
        auto* label = new QGraphicsSimpleTextItem(labelOf(i), panel);
        label->setFont(font());
        label->setBrush(QColor(0x333333));
        label->setPos(6, 12);
        // The scene shall keep pictures too, as the display tree does.
        for (QGraphicsItem* const item : std::initializer_list<QGraphicsItem*>{panel, label})
            item->setCacheMode(QGraphicsItem::DeviceCoordinateCache);
    }
    // They are kept only for a view.
    QGraphicsView view(&scene);
    view.resize(StageSize);
    view.show();
    // Lets the view show itself and paint before the loop, so that this is not timed.
    QApplication::processEvents();
    QImage picture(StageSize, QImage::Format_RGB32);
    for (auto _ : state) {
        QPainter painter(&picture);
        painter.setRenderHint(QPainter::Antialiasing);
        // The scene has no background of its own. Without this the smoothed edges would be blended
        // over those of the round before.
        painter.fillRect(picture.rect(), Qt::black);
        scene.render(&painter);
    }
}

void redrawOnePanel(benchmark::State& state)
{
    Panels panels;
    // Index 210 is the panel in column 10 of row 10, in the middle of the stage, as the panels
    // were added in the order of placeOf(). The cast to a reference throws if the child is no
    // Sprite.
    auto& panel = dynamic_cast<Sprite&>(*panels.stage->childAt(Columns * Rows / 2 + Columns / 2));
    Rgb color = 0;
    for (auto _ : state) {
        // The colour changes between 0x0000FF and 0, so no two frames in a row are alike.
        drawPanel(panel.graphics(), color ^= 0xFF);
        panels.stage->renderFrame();
    }
}

void moveOnePanel(benchmark::State& state)
{
    Panels panels;
    Node* panel = panels.stage->childAt(Columns * Rows / 2 + Columns / 2);
    const double x = panel->x();
    for (auto _ : state) {
        // The panel goes to and fro between 804 and 805. It never drifts away, however many rounds
        // the library runs.
        panel->x(panel->x() == x ? x + 1 : x);
        panels.stage->renderFrame();
    }
}

void changeNothing(benchmark::State& state)
{
    Panels panels;
    for (auto _ : state) {
        // renderFrame() returns the areas it painted. With nothing changed there must be none, or
        // the figure would not be that of a frame at rest.
        if (!panels.stage->renderFrame().isEmpty())
            state.SkipWithError("repainted for nothing");
    }
}

// Changes one text of a panel of 40, as a countdown does.
void countDown(benchmark::State& state, const std::vector<Filter>& filters)
{
    Panels panels;
    const auto window = make<Sprite>();
    const auto ground = make<Shape>();
    // The ground is 720 x 420, ten times a panel each way.
    drawPanel(ground->graphics(), 0xC0D0E0, 10 * Width, 10 * Height);
    ground->filters(filters);
    for (int i = 0; i < 40; ++i) {
        // The index stays 0 because addChild() moves the panel from the stage to the window, and
        // the next one takes its place. The Ref holds the panel during the move.
        const Ref<Node> panel = panels.stage->childAt(0);
        // The first two rows are pushed together to fit on the ground: the last column moves from
        // x = 1524 to 609.6 and ends at 681.6, within the 720.
        panel->x(panel->x() * 0.4);
        panel->y(panel->y() + 20);
        window->addChild(panel);
    }
    // The ground goes below the panels and shifts their indexes by one. So child 21 is panel 20,
    // the first of the second row.
    window->addChildAt(ground, 0);
    panels.stage->addChild(window);
    panels.repaint();
    Ref<Node> label = as<Sprite>(window->childAt(21))->childAt(0);
    const double y = label->y();
    for (auto _ : state) {
        // The label is moved and its text stays, so the time goes into redrawing and not into
        // laying out text.
        label->y(label->y() == y ? y + 1 : y);
        panels.stage->renderFrame();
    }
}

void countDownWithoutShadow(benchmark::State& state) { countDown(state, {}); }

void countDownOnShadow(benchmark::State& state)
{
    // Everything but the filter is as in countDownWithoutShadow, so the difference is what the
    // shadow costs.
    countDown(state,
              {DropShadowFilter{.distance = 3, .angle = 90, .alpha = 0.5, .blurX = 8, .blurY = 8, .quality = 2}});
}

constexpr int Containers = 10'000, Shapes = 1'000;

void makeNodes(benchmark::State& state)
{
    for (auto _ : state) {
        // The pool dies at the end of each round, so freeing the 11,000 nodes is timed along with
        // making them. The same holds for makeGraphicsItems.
        std::vector<Ref<Node>> pool;
        pool.reserve(Containers + Shapes);
        for (int i = 0; i < Containers; ++i)
            pool.push_back(make<Sprite>());
        for (int i = 0; i < Shapes; ++i)
            pool.push_back(make<Shape>());
    }
}

void makeGraphicsItems(benchmark::State& state)
{
    for (auto _ : state) {
        std::vector<std::unique_ptr<QGraphicsItem>> pool;
        pool.reserve(Containers + Shapes);
        for (int i = 0; i < Containers; ++i)
            pool.push_back(std::make_unique<QGraphicsItemGroup>());
        for (int i = 0; i < Shapes; ++i)
            pool.push_back(std::make_unique<QGraphicsPathItem>());
    }
}

// Each node is placed in a parent on the stage, taken out again and made as new.
void poolNodes(benchmark::State& state)
{
    const Ref<Stage> stage = Stage::getInstance();
    stage->resize(StageSize);
    const auto parent = make<Sprite>();
    stage->addChild(parent);
    std::vector<Ref<KQSprite>> containers(Containers);
    std::vector<Ref<Shape>> shapes(Shapes);
    for (auto _ : state) {
        for (Ref<KQSprite>& container : containers) {
            container = SpritePool::getSprite(parent);
            container->x(10);
        }
        for (Ref<Shape>& shape : shapes) {
            shape = ShapePool::getShape(parent);
            shape->x(10);
        }
        // What was placed last is taken out first, so each node is the parent's last child when it
        // goes. poolGraphicsItems keeps the same order.
        std::for_each(shapes.rbegin(), shapes.rend(), [](Ref<Shape>& shape) { giveBack(shape); });
        std::for_each(containers.rbegin(), containers.rend(), [](Ref<KQSprite>& container) { giveBack(container); });
    }
    endSingles();
}

void poolGraphicsItems(benchmark::State& state)
{
    QGraphicsScene scene(QRectF({}, StageSize));
    auto* parent = scene.addRect({});
    std::vector<std::unique_ptr<QGraphicsItem>> pool;
    for (int i = 0; i < Containers; ++i)
        pool.push_back(std::make_unique<QGraphicsItemGroup>());
    for (int i = 0; i < Shapes; ++i)
        pool.push_back(std::make_unique<QGraphicsPathItem>());
    for (auto _ : state) {
        for (const auto& item : pool) {
            item->setParentItem(parent);
            item->setX(10);
        }
        for (auto item = pool.rbegin(); item != pool.rend(); ++item) {
            // removeItem() also parts the item from its parent and hands it back to the caller, so
            // the unique_ptr in the pool is again its only owner. The calls after it undo what a
            // user may have set.
            scene.removeItem(item->get());
            (*item)->setX(0);
            (*item)->setOpacity(1);
            (*item)->setVisible(true);
            (*item)->setGraphicsEffect(nullptr);
        }
    }
}

// main.cpp tells how to read these names.
[[maybe_unused]] const bool registered = [] {
    const auto add = [](const char* name, auto* function) {
        benchmark::RegisterBenchmark(name, function)->Unit(benchmark::kMillisecond);
    };
    add("Full repaint of 400 panels (at most 50 %)/QGraphicsScene", paintGraphicsScene);
    add("Full repaint of 400 panels (at most 50 %)/display tree", paintPanels);
    // The full repaint is registered a second time, since a group is compared with its own first
    // entry.
    add("Repaint after one panel changes (at most 3 %)/all panels", paintPanels);
    add("Repaint after one panel changes (at most 3 %)/one redrawn", redrawOnePanel);
    add("Repaint after one panel changes (at most 3 %)/one moved", moveOnePanel);
    add("Repaint after one panel changes (at most 3 %)/none", changeNothing);
    add("A countdown in a large panel (at most 200 %)/without a shadow", countDownWithoutShadow);
    add("A countdown in a large panel (at most 200 %)/with a shadow", countDownOnShadow);
    add("10,000 containers and 1,000 shapes made/QGraphicsItem", makeGraphicsItems);
    add("10,000 containers and 1,000 shapes made/display tree", makeNodes);
    add("The same taken from a pool and given back/QGraphicsItem", poolGraphicsItems);
    add("The same taken from a pool and given back/display tree", poolNodes);
    return true;
}();

} // namespace
