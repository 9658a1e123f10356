#include "runtime/base/Single.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"

#include <gtest/gtest.h>

#include <random>

namespace {

// Changes a tree at random. What was repainted in parts must always look like a stage that is painted anew.
class RandomTree {
public:
    explicit RandomTree(unsigned seed) : _random(seed)
    {
        for (int i = 0; i < 24; ++i) {
            const Ref<Node> node = i % 4 == 3 ? Ref<Node>(make<Shape>()) : Ref<Node>(make<Sprite>());
            _nodes.push_back(node);
            draw(node);
            put(node);
        }
    }

    void change()
    {
        Node* node = any();
        switch (number(0, 18)) {
        case 0:
            put(node);
            break;
        case 1:
            if (node->parent())
                node->parent()->removeChild(node);
            break;
        case 2:
        case 3:
            node->x(number(-20, 150));
            break;
        case 4:
            node->y(number(-20, 90));
            break;
        case 5:
            node->scaleX(number(0, 2));
            break;
        case 6:
            node->alpha(number(0, 2) / 2.0);
            break;
        case 7:
        case 8:
            node->visible(number(0, 2) > 0);
            break;
        case 9:
            node->colorTransform({.redMultiplier = number(0, 2) / 2.0, .blueOffset = number(0, 1) * 100.0});
            break;
        case 10:
            node->mask(number(0, 1) ? nullptr : sibling(node));
            break;
        case 11:
            node->scrollRect(number(0, 1) ? std::nullopt : std::optional(QRectF(5, 5, 30, 20)));
            break;
        case 12:
            node->cacheAsBitmap(number(0, 1));
            break;
        case 13:
            if (number(0, 1))
                node->filters({});
            else
                node->filters({DropShadowFilter{.distance = 6, .blurX = 6, .blurY = 6}});
            break;
        case 14:
            node->blendMode(number(0, 2) ? BlendMode::Normal : BlendMode::Multiply);
            break;
        case 15:
            if (node->parent())
                node->parent()->childIndex(node, number(0, node->parent()->numChildren() - 1));
            break;
        default:
            draw(node);
        }
    }

private:
    int number(int least, int most) { return std::uniform_int_distribution(least, most)(_random); }
    Node* any() { return _nodes[std::size_t(number(0, int(_nodes.size()) - 1))]; }

    Node* sibling(Node* node)
    {
        Node* other = node->parent() ? node->parent()->childAt(number(0, node->parent()->numChildren() - 1)) : nullptr;
        return other == node || (other && other->mask()) ? nullptr : other;
    }

    void put(Node* node)
    {
        auto* parent = as<Sprite>(any());
        if (!parent || number(0, 2) == 0)
            parent = Stage::getInstance();
        if (!as<Sprite>(node) || !as<Sprite>(node)->contains(parent))
            parent->addChildAt(node, number(0, parent->numChildren()));
    }

    void draw(Node* node)
    {
        auto* sprite = as<Sprite>(node);
        Graphics& graphics = sprite ? sprite->graphics() : as<Shape>(node)->graphics();
        graphics.clear();
        if (number(0, 1))
            graphics.lineStyle(number(0, 3), 0xFFFFFF);
        graphics.beginFill(Rgb(number(0, 0xFFFFFF)), number(0, 5) ? 1 : 0);
        if (number(0, 1))
            graphics.drawRect(number(-10, 10), 0, number(5, 40), number(5, 40));
        else
            graphics.drawEllipse(number(-10, 10), 0, number(5, 40), number(5, 40));
        graphics.endFill();
    }

    std::mt19937 _random;
    std::vector<Ref<Node>> _nodes;
};

int difference(QRgb a, QRgb b)
{
    return std::max({std::abs(qRed(a) - qRed(b)), std::abs(qGreen(a) - qGreen(b)), std::abs(qBlue(a) - qBlue(b))});
}

// Smooth edges that lie on each other mix a little differently when drawn at once or one by one. So a single pixel may
// differ somewhat, an area may not.
bool lookAlike(const QImage& a, const QImage& b)
{
    // How far a colour may differ, from 0 to 255: in an area, and in a single pixel.
    constexpr int MostInArea = 8, MostInPixel = 90;
    const int width = a.width(), height = a.height();
    std::vector<int> differences;
    for (int y = 0; y < height; ++y) {
        const auto *p = reinterpret_cast<const QRgb*>(a.constScanLine(y)),
                   *q = reinterpret_cast<const QRgb*>(b.constScanLine(y));
        for (int x = 0; x < width; ++x)
            differences.push_back(p[x] == q[x] ? 0 : difference(p[x], q[x]));
    }
    // Whether all eight pixels around this one differ, too.
    const auto isArea = [&](int i) {
        for (int row = i - width; row <= i + width; row += width) {
            if (*std::min_element(&differences[std::size_t(row - 1)], &differences[std::size_t(row + 2)]) <= MostInArea)
                return false;
        }
        return true;
    };
    for (int i = width + 1; i < width * (height - 1) - 2; ++i) {
        const int here = differences[std::size_t(i)];
        if (here > MostInPixel || (here > MostInArea && isArea(i)))
            return false;
    }
    return true;
}

} // namespace

TEST(Repaint, PartsLookLikeTheWhole)
{
    for (unsigned seed = 1; seed <= 30; ++seed) {
        const Ref<Stage> stage = Stage::getInstance();
        stage->resize({200, 120});
        stage->color(0xDDDDCC);
        RandomTree tree(seed);
        for (int frame = 0; frame < 60; ++frame) {
            for (int i = 0; i <= frame % 4; ++i)
                tree.change();
            stage->renderFrame();
            const QImage parts = stage->picture().copy();
            // Another quality leaves no kept picture in use.
            stage->quality(Quality::Low);
            stage->renderFrame();
            stage->quality(Quality::High);
            stage->renderFrame();
            const QImage whole = stage->picture().copy();
            ASSERT_TRUE(lookAlike(parts, whole)) << "seed " << seed << ", frame " << frame;
        }
        endSingles();
    }
}

// Of such a wide drawing only the part on the screen is kept as a picture.
TEST(Repaint, ShowsWhatIsLargerThanAnyScreenWhereverItMoves)
{
    const Ref<Stage> stage = Stage::getInstance();
    stage->resize({200, 120});
    const auto wide = make<Sprite>();
    constexpr int Stripe = 50, Stripes = 80;
    for (int i = 0; i < Stripes; ++i) {
        wide->graphics().beginFill(Rgb(i + 1));
        wide->graphics().drawRect(i * Stripe, 0, Stripe, 120);
        wide->graphics().endFill();
    }
    stage->addChild(wide);
    for (const int x : {0, -100, -2000, -1990, -3800, 0}) {
        wide->x(x);
        // Only what has been drawn alike a few times is kept.
        for (int i = 0; i < 8; ++i) {
            // Another colour lets everything be drawn again.
            stage->color(stage->color() ^ 1);
            stage->renderFrame();
            for (const int place : {5, 195})
                EXPECT_EQ(stage->picture().pixel(place, 60) & 0xFFFFFF, Rgb((place - x) / Stripe + 1)) << x;
        }
    }
    endSingles();
}

TEST(Repaint, PaintsAPanelOnTheWidestScreenOnlyAFewTimes)
{
    const Ref<Stage> stage = Stage::getInstance();
    stage->resize({3120, 300});
    const auto panel = make<Sprite>();
    panel->graphics().lineStyle(2, 0xFFFFFF);
    panel->graphics().beginFill(0x336699);
    panel->graphics().drawRect(50, 50, 3000, 200);
    panel->graphics().endFill();
    stage->addChild(panel);
    for (int i = 0; i < 12; ++i) {
        stage->color(stage->color() ^ 1);
        stage->renderFrame();
    }
    EXPECT_LT(Painter::numPaintedAnew(), 5);
    endSingles();
}

// A long list shows its rows through a small window, which is their mask. When the list changes, only what lies in the
// window is painted anew.
TEST(Repaint, LeavesAloneWhatLiesBesideTheWindowOfALongList)
{
    const Ref<Stage> stage = Stage::getInstance();
    stage->resize({200, 120});
    const auto list = make<Sprite>(), rows = make<Sprite>(), window = make<Sprite>();
    const auto fill = [](const Ref<Sprite>& sprite, const QRectF& area, Rgb color) {
        sprite->graphics().beginFill(color);
        sprite->graphics().drawRect(area.x(), area.y(), area.width(), area.height());
        sprite->graphics().endFill();
    };
    fill(rows, {0, 0, 1000, 1000}, 0xFF0000);
    fill(window, {0, 0, 50, 40}, 0);
    for (const auto& part : {rows, window})
        list->addChild(part);
    rows->mask(window);
    stage->addChild(list);
    stage->renderFrame();
    list->alpha(0.5);
    // The painted area may be wider than the window by the smooth edges.
    EXPECT_TRUE(QRect(0, 0, 52, 42).contains(stage->renderFrame().boundingRect()));
    // A window that moves or grows shows other rows: this one now reaches from 100 to 175.
    window->x(100);
    window->scaleX(1.5);
    stage->renderFrame();
    const auto isRed = [&](int x) {
        return qRed(stage->picture().pixel(x, 20)) > qBlue(stage->picture().pixel(x, 20));
    };
    EXPECT_FALSE(isRed(25));
    EXPECT_TRUE(isRed(105));
    EXPECT_TRUE(isRed(170));
    endSingles();
}
