#include "core/events/DragEvent.h"
#include "core/events/ScrollEvent.h"
#include "look/controls/GUI_KQ_ScrollBar.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onScroll(const ScrollEvent& event) { heard << QString::number(event.nScrollPosition()); }
    void onDrag(const DragEvent& event) { heard << event.type(); }
    QString taken() { return std::exchange(heard, {}).join(u' '); }
    QStringList heard;
};

class ScrollBarTest : public testing::Test {
protected:
    ScrollBarTest()
    {
        bar->addEventListener(ScrollEvent::EVENT, {owner.get(), &Owner::onScroll});
        for (const Literal& type : {DragEvent::START_DRAG_EVENT, DragEvent::STOP_DRAG_EVENT})
            bar->addEventListener(type, {owner.get(), &Owner::onDrag});
        bar->move(100, 100);
    }
    Node* thumb() { return bar->getContent()->childAt(1); }
    void press(double y) { Pointer::getInstance()->press({103, 100 + y}); }
    void move(double y) { Pointer::getInstance()->move({103, 100 + y}); }
    void release(double y) { Pointer::getInstance()->release({103, 100 + y}); }
    void click(double y)
    {
        press(y);
        release(y);
    }

    Gallery gallery;
    Ref<GUIScrollBar> bar = make<GUIScrollBar>(gallery.root);
    Ref<Owner> owner = make<Owner>();
};

} // namespace

// The thumb is 65 pixels long. On a track of 200 its middle goes from 32.5 to 167.5.
TEST_F(ScrollBarTest, TellsItsPosition)
{
    bar->setSize(6, 200);
    EXPECT_EQ(thumb()->y(), 32.5);
    bar->setScrollPosition(0.5);
    EXPECT_EQ(thumb()->y(), 100);
    // With the flag off, the owner is not told. Positions beyond an end count as that end, and what is no number as 0.
    bar->setScrollPosition(0.5);
    bar->setScrollPosition(0.25, false);
    bar->setScrollPosition(1.7);
    bar->setScrollPosition(-0.2);
    bar->setScrollPosition(std::numeric_limits<double>::quiet_NaN());
    EXPECT_EQ(owner->taken(), u"0.5 0.5 1 0 0");

    click(190);
    click(100);
    bar->disable();
    click(190);
    EXPECT_EQ(owner->taken(), u"1 0.5");
    bar->enable();
    bar->resize(6, 335);
    EXPECT_EQ(thumb()->y(), 167.5);
}

TEST_F(ScrollBarTest, FollowsTheFinger)
{
    bar->setSize(6, 200);
    press(10);
    EXPECT_EQ(thumb()->scaleX(), 1.5);
    // Half of the thumb's way.
    move(77.5);
    move(500);
    EXPECT_EQ(owner->taken(), u"startDragEvent 0.5 1");
    // The drag goes on from where the owner has put the thumb. At its end the position is told once more.
    bar->setScrollPosition(0, false);
    move(567.5);
    release(567.5);
    EXPECT_EQ(owner->taken(), u"0.5 stopDragEvent 0.5");
    EXPECT_EQ(thumb()->scaleX(), 1);

    press(100);
    bar->destroy();
    move(120);
    release(120);
    EXPECT_EQ(owner->taken(), u"startDragEvent");
}

TEST_F(ScrollBarTest, ItsThumbTakesHalfOfATrackThatIsTooShort)
{
    bar->setSize(6, 60);
    bar->setScrollPosition(1);
    EXPECT_EQ(thumb()->y(), 45);
    click(2);
    EXPECT_EQ(owner->taken(), u"1 0");
}
