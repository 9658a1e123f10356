#include "StageFixture.h"

#include "runtime/display/BitmapNode.h"
#include "runtime/display/Shape.h"

#include <numbers>

namespace {

// The stage has 200 x 100 pixels. A box(x, y, colour, alpha) is 20 x 20 large.
struct DisplayTree : StageFixture {
    // Notes what nodes tell, in order.
    struct Notes : Object {
        void onEvent(const DisplayEvent& event)
        {
            heard.append(event.type() + u' ' + as<Node>(event.target())->name());
            if (then)
                then();
        }
        void onFrame() { heard.append(u"next"_s); }

        QStringList heard;
        std::function<void()> then;
    };

    Ref<Notes> notes = make<Notes>();
};

} // namespace

TEST_F(DisplayTree, RepaintsOnlyWhatChanged)
{
    const auto red = add(box(10, 10, 0xFF0000)), green = add(box(100, 10, 0x00FF00));
    EXPECT_EQ(at(15, 15), 0xFF0000u);
    EXPECT_TRUE(stage->renderFrame().isEmpty());

    red->x(40);
    const QRegion changed = stage->renderFrame();
    EXPECT_EQ(at(15, 15), 0u);
    EXPECT_EQ(at(45, 15), 0xFF0000u);
    EXPECT_FALSE(changed.intersects(QRect(100, 10, 20, 20)));

    red->x(40);
    EXPECT_TRUE(stage->renderFrame().isEmpty());
    red->visible(false);
    stage->renderFrame();
    EXPECT_EQ(at(45, 15), 0u);
    red->x(60);
    EXPECT_TRUE(stage->renderFrame().isEmpty());
}

TEST_F(DisplayTree, MeasuresAllThatIsDrawn)
{
    const auto parent = make<Sprite>();
    // A child counts even if nobody sees it: this one is hidden, and has an alpha of 0.
    const auto child = box(10, 5, 0, 0);
    child->visible(false);
    parent->addChild(child);
    EXPECT_EQ(parent->drawnSize(), QSizeF(20, 20));
    parent->scaleX(2);
    EXPECT_EQ(parent->width(), 40);
    // In the parent's own coordinates its scale does not count.
    EXPECT_EQ(parent->bounds(), QRectF(10, 5, 20, 20));
    child->x(30);
    EXPECT_EQ(parent->bounds(nullptr), QRectF(60, 5, 40, 20));
    parent->drawnWidth(10);
    EXPECT_EQ(parent->scaleX(), 0.5);
    // A child whose place is not a number leaves the parent measurable.
    child->x(std::numeric_limits<double>::quiet_NaN());
    EXPECT_EQ(parent->width(), 10);
}

TEST_F(DisplayTree, FindsWhatTakesThePointer)
{
    // The child is drawn with an alpha of 0. That takes the pointer like any other drawing.
    const auto below = add(box(0, 0, 0xFF0000)), parent = add(make<Sprite>()), child = box(0, 0, 0, 0);
    parent->addChild(child);
    EXPECT_EQ(stage->nodeAt({5, 5}), child);
    parent->mouseChildren(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), parent);
    parent->mouseEnabled(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);
    parent->mouseChildren(true);
    EXPECT_EQ(stage->nodeAt({5, 5}), child);
    child->alpha(0);
    EXPECT_EQ(stage->nodeAt({5, 5}), child);
    child->scaleX(0);
    EXPECT_EQ(stage->nodeAt({0, 5}), below);
    parent->visible(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);
    EXPECT_EQ(stage->nodeAt({90, 90}), nullptr);
}

TEST_F(DisplayTree, LeavesToTheParentWhatTakesNoPointer)
{
    // Buttons are built so: their background lies in a sprite that takes nothing itself.
    const auto below = add(box(0, 0, 0xFF0000)), button = add(make<Sprite>()), background = box(0, 0, 0);
    button->addChild(background);
    background->mouseEnabled(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), button);
    button->mouseEnabled(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);
    button->mouseEnabled(true);
    // With both off the background is no part of the button's area any more.
    background->mouseChildren(false);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);

    // A hit area takes the place of the drawing, also hidden.
    const auto area = box(100, 50, 0);
    area->visible(false);
    area->mouseEnabled(false);
    button->addChild(area);
    button->hitArea(area);
    background->mouseChildren(true);
    EXPECT_EQ(stage->nodeAt({5, 5}), below);
    EXPECT_EQ(stage->nodeAt({105, 55}), button);
}

TEST_F(DisplayTree, TurnsInDepthLikeAPage)
{
    const auto page = add(box(100, 20, 0xFF0000));
    page->scaleX(4);
    page->scaleY(3);
    page->rotationY(60);
    // The page is 80 pixels wide and 60 high. Its right side comes nearer: the page is half as wide by its angle, a
    // little more by the perspective, which is that of an eye 1024 pixels away, and taller at the right than at the
    // left.
    const QRectF seen = page->bounds(nullptr);
    EXPECT_NEAR(seen.width(), 40 / (1 - 80 * std::sin(std::numbers::pi / 3) / 1024), 0.1);
    EXPECT_GT(seen.height(), 63);
    EXPECT_NEAR(seen.center().y(), 50, 0.1);
    EXPECT_EQ(at(int(seen.right()) - 2, int(seen.top()) + 2), 0xFF0000u);
    EXPECT_EQ(at(102, int(seen.top()) + 1), 0u);
    EXPECT_EQ(stage->nodeAt({seen.right() - 2, seen.top() + 2}), page);
    EXPECT_EQ(stage->nodeAt({102, seen.top() + 1}), nullptr);
    const QPointF place(7, 11);
    EXPECT_NEAR(QLineF(page->globalToLocal(page->localToGlobal(place)), place).length(), 0, 1e-6);

    page->rotationY(90);
    EXPECT_EQ(at(100, 50), 0u);
    EXPECT_EQ(stage->nodeAt({100, 50}), nullptr);
}

TEST_F(DisplayTree, ScrollsWithinARectangle)
{
    const auto pane = add(box(50, 10, 0xFF0000)), row = box(0, 40, 0x00FF00);
    pane->addChild(row);
    // Shows a corner of the row, ten pixels wide and high, at the pane's own place.
    pane->scrollRect(QRectF(0, 40, 10, 10));
    EXPECT_EQ(at(55, 15), 0x00FF00u);
    EXPECT_EQ(at(65, 15), 0u);
    EXPECT_EQ(at(55, 25), 0u);
    EXPECT_EQ(stage->nodeAt({55, 15}), row);
    EXPECT_EQ(stage->nodeAt({65, 15}), nullptr);
    EXPECT_EQ(row->localToGlobal({0, 0}), QPointF(50, 10));
}

TEST_F(DisplayTree, DraggedNodesKeepTheirOffset)
{
    const auto layer = add(make<Sprite>()), window = box(10, 10, 0xFF0000);
    // Two pixels across the stage are one in the layer.
    layer->scaleX(2);
    layer->addChild(window);
    stage->pointerMoved({30, 15});
    // With false the pointer stays over the point of the window at which it has begun.
    window->startDrag(false, QRectF(0, 10, 50, 0));
    stage->pointerMoved({40, 60});
    EXPECT_EQ(QPointF(window->x(), window->y()), QPointF(15, 10));
    // Beyond the rectangle the window waits for the pointer to come back. Moving it by code shifts the offset.
    stage->pointerMoved({400, 60});
    EXPECT_EQ(window->x(), 50);
    stage->pointerMoved({40, 60});
    EXPECT_EQ(window->x(), 15);
    window->x(11);
    stage->pointerMoved({42, 60});
    EXPECT_EQ(window->x(), 12);
    window->stopDrag();
    stage->pointerMoved({80, 60});
    EXPECT_EQ(window->x(), 12);
}

TEST_F(DisplayTree, TellsOfFramesAndPlaces)
{
    const auto parent = make<Sprite>(), child = make<Sprite>(), apart = make<Sprite>();
    parent->name(u"parent"_s);
    child->name(u"child"_s);
    apart->name(u"apart"_s);
    parent->addChild(child);
    for (const auto& node : {parent, child, apart}) {
        node->addEventListener(DisplayEvent::ADDED_TO_STAGE, {notes.get(), &Notes::onEvent});
        node->addEventListener(DisplayEvent::REMOVED_FROM_STAGE, {notes.get(), &Notes::onEvent});
    }
    // A child that a listener takes out at once does not hear that it was added.
    notes->then = [&] { parent->removeChild(child); };
    stage->addChild(parent);
    EXPECT_EQ(notes->heard, QStringList({u"addedToStage parent"_s, u"removedFromStage child"_s}));
    EXPECT_EQ(child->stage(), nullptr);
    notes->then = nullptr;
    notes->heard.clear();

    apart->addEventListener(DisplayEvent::ENTER_FRAME, {notes.get(), &Notes::onEvent});
    // What is asked for twice is called once.
    stage->callNextFrame({notes.get(), &Notes::onFrame});
    stage->callNextFrame({notes.get(), &Notes::onFrame});
    stage->renderFrame();
    apart->removeEventListener(DisplayEvent::ENTER_FRAME, {notes.get(), &Notes::onEvent});
    stage->renderFrame();
    EXPECT_EQ(notes->heard, QStringList({u"next"_s, u"enterFrame apart"_s}));
}

TEST_F(DisplayTree, DrawsASubtreeIntoABitmap)
{
    // Neither the place of the box nor that it is hidden counts.
    const auto red = box(50, 50, 0xFF0000);
    red->visible(false);
    const auto bitmap = make<Bitmap>(40, 40);
    bitmap->draw(red, QTransform::fromScale(2, 2), QRect(0, 0, 20, 40));
    EXPECT_EQ(bitmap->pixel(10, 30), 0xFFFF0000u);
    EXPECT_EQ(bitmap->pixel(30, 10), 0u);
    // A side is longer than Bitmap::MaxSide.
    EXPECT_TRUE(make<Bitmap>(3000, 10)->image().isNull());
}

TEST_F(DisplayTree, MasksCutByTheirFills)
{
    const auto red = box(0, 0, 0xFF0000), mask = box(10, 0, 0, 0);
    add(red);
    add(mask);
    red->mask(mask);
    EXPECT_EQ(at(5, 5), 0u);
    EXPECT_EQ(at(15, 5), 0xFF0000u);
    EXPECT_EQ(stage->nodeAt({5, 5}), nullptr);
    EXPECT_EQ(stage->nodeAt({15, 5}), red);
    red->mask(nullptr);
    EXPECT_EQ(at(5, 5), 0xFF0000u);
}
