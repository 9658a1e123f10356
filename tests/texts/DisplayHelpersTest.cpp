#include "core/style/Style.h"
#include "core/ui/GUIUtils.h"
#include "core/ui/TweenUtils.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/DraggerDisplObj.h"
#include "core/util/MouseHandling.h"
#include "core/util/Utils.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"

#include <gtest/gtest.h>

namespace {

// The game at twice its size, with an object of 20 x 20 at 10, 10 in it.
struct DisplayHelpersTest : testing::Test {
    DisplayHelpersTest()
    {
        Stage::getInstance()->resize({400, 400});
        Stage::getInstance()->addChild(root);
        root->scaleX(2);
        root->scaleY(2);
        root->addChild(thumb);
        thumb->x(10);
        thumb->y(10);
        thumb->addChild(grip);
        grip->graphics().beginFill(0);
        grip->graphics().drawRect(0, 0, 20, 20);
    }
    ~DisplayHelpersTest() override { endSingles(); }

    // Drags the object by so many pixels, of which two make a point.
    void drag(double x, double y)
    {
        pointer->press({30, 30});
        pointer->move({30 + x, 30 + y});
        pointer->release({30 + x, 30 + y});
    }
    QPointF place() const { return {thumb->x(), thumb->y()}; }

    Ref<Sprite> root = make<Sprite>();
    Ref<Sprite> thumb = make<Sprite>();
    Ref<Sprite> grip = make<Sprite>();
    Pointer* const pointer = Pointer::getInstance();
    DraggerDisplObj* const dragger = DraggerDisplObj::getInstance();
    QStringList heard;
    Ref<Object> owner = make<Object>();
    DraggerDisplObj::Notify notify{owner, [this](const DragEvent& event) { heard += event.type(); }};
};

TEST_F(DisplayHelpersTest, ThumbsFollowThePointerWithinTheirBounds)
{
    drag(100, 0);
    EXPECT_EQ(place(), QPointF(10, 10));

    dragger->registerDisplObj(thumb, QRectF(), notify);
    // The second call replaces the rectangle.
    dragger->registerDisplObj(thumb, QRectF(10, 0, 0, 60), notify);
    drag(50, 40);
    EXPECT_EQ(place(), QPointF(10, 30));
    EXPECT_EQ(heard, (QStringList{u"startDragEvent"_s, u"dragEvent"_s, u"stopDragEvent"_s}));

    thumb->y(10);
    drag(0, 300);
    EXPECT_EQ(place(), QPointF(10, 60));

    thumb->y(10);
    dragger->unregister(thumb);
    drag(0, 100);
    EXPECT_EQ(place(), QPointF(10, 10));
}

TEST_F(DisplayHelpersTest, OnlyTheInnermostObjectIsDragged)
{
    dragger->registerDisplObj(root);
    dragger->registerDisplObj(thumb, std::nullopt, notify);
    drag(20, 20);
    EXPECT_EQ(place(), QPointF(20, 20));
    EXPECT_EQ(root->x(), 0);
    EXPECT_EQ(heard.count(u"startDragEvent"_s), 1);
}

TEST_F(DisplayHelpersTest, AnOwnerMayForgetItsObjectDuringTheDrag)
{
    dragger->registerDisplObj(thumb, std::nullopt, {owner, [this](const DragEvent& event) {
                                                        heard += event.type();
                                                        if (event.type() != DragEvent::START_DRAG_EVENT)
                                                            dragger->unregister(thumb);
                                                    }});
    drag(20, 20);
    EXPECT_EQ(heard, (QStringList{u"startDragEvent"_s, u"dragEvent"_s, u"stopDragEvent"_s}));

    // The object may also end during the drag.
    dragger->registerDisplObj(thumb);
    pointer->press({50, 50});
    thumb = nullptr;
    root->removeChildren();
    pointer->move({60, 60});
    pointer->release({60, 60});
}

TEST_F(DisplayHelpersTest, WhatIsDraggedStaysUnderTheFingerWhenTheStageChanges)
{
    dragger->registerDisplObj(thumb);
    pointer->press({30, 30});
    root->scaleX(1);
    root->scaleY(1);
    root->x(50);
    pointer->move({150, 60});
    // The finger still holds the object where it has taken it: 5 points from its corner, each way.
    EXPECT_EQ(root->globalToLocal({150, 60}) - place(), QPointF(5, 5));
    pointer->release({150, 60});
}

TEST_F(DisplayHelpersTest, PlacesAreSumsUpToTheRoot)
{
    grip->x(3);
    // The scale of the root does not count.
    EXPECT_EQ(Utils::localToGlobal(grip), QPointF(13, 10));
    EXPECT_EQ(Utils::localTo(grip, thumb), QPointF(3, 0));
    EXPECT_TRUE(Utils::isVisible(grip));
    thumb->visible(false);
    EXPECT_FALSE(Utils::isVisible(grip));
    EXPECT_FALSE(Utils::isVisible(make<Sprite>()));
}

TEST_F(DisplayHelpersTest, WhatCanBeTappedShowsTheHand)
{
    // Any function would do: it is never called.
    const Listener listener(grip.get(), &Sprite::removeChildren);
    MouseHandling::addEventListener(grip, PointerEvent::CLICK, listener);
    MouseHandling::addEventListener(grip, PointerEvent::MOUSE_DOWN, listener);
    EXPECT_TRUE(grip->buttonMode());
    // Removing one listener takes the hand away, although the other one stays.
    MouseHandling::removeEventListener(grip, PointerEvent::CLICK, listener);
    EXPECT_FALSE(grip->buttonMode() || grip->mouseEnabled());
    EXPECT_NO_THROW(MouseHandling::addEventListener(nullptr, PointerEvent::CLICK, listener));
}

TEST_F(DisplayHelpersTest, FadesHappenAtOnceWithoutAnimations)
{
    TweenUtils::hide(thumb);
    EXPECT_FALSE(thumb->visible());
    TweenUtils::show(thumb);
    EXPECT_TRUE(thumb->visible());
    EXPECT_EQ(thumb->alpha(), 1);
}

TEST_F(DisplayHelpersTest, ElementsAreCentredOnWholePoints)
{
    struct Box : GUIElement {
        using GUIElement::GUIElement;
        void build() override {}
    };
    const Ref<Box> element = make<Box>(root);
    element->setSize(101, 50);
    // The stage has 1024 x 768 points, and the last arguments shift the place.
    GUIUtils::centerInStage(element, 1, 2);
    EXPECT_EQ(element->getPosition(), QPointF(463, 361));
    // A child of the view is placed from the view's corner.
    GUIUtils::centerInView(element, false);
    const QPointF place = element->getPosition();
    GUIUtils::centerInView(element, true);
    EXPECT_EQ(place - element->getPosition(), QPointF(Style::VIEW_POS_X(), Style::VIEW_POS_Y()));
    EXPECT_THROW(GUIUtils::centerInStage(nullptr), Error);
    element->destroy();
}

TEST_F(DisplayHelpersTest, ArrowsLieWithinTheirBox)
{
    const Ref<Shape> shape = make<Shape>();
    // The line is 2 thick, by which the drawing is larger than the arrow.
    GUIUtils::createArrow(10, 20, u"right"_s, shape, {2});
    EXPECT_EQ(shape->bounds(), QRectF(0, 0, 12, 22));
    GUIUtils::createArrow(10, 20, u"nowhere"_s, shape, {2});
    EXPECT_TRUE(shape->bounds().isEmpty());
}

} // namespace
