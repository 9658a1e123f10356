#include "core/ui/container/GUIHorizontalScrollPane.h"
#include "core/ui/container/GUIVerticalScrollPane.h"

#include "core/drawing/Pen.h"
#include "core/events/DragEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/ScrollEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onScroll(const ScrollEvent& event)
    {
        // Writes "x" for "scrollXEvent", and nothing for "scrollEvent", which panes send that scroll one way only.
        const QString axis = QString(event.type()).remove(u"scroll"_s).remove(u"Event"_s).toLower();
        heard << axis + QString::number(event.nScrollPosition(), 'g', 3);
    }
    // Writes "start" for "startDragEvent", and "stop" for "stopDragEvent".
    void onDrag(const DragEvent& event) { heard << QString(event.type()).remove(u"DragEvent"_s); }
    void onTap() { heard << u"tap"_s; }
    QString taken() { return std::exchange(heard, {}).join(u' '); }
    QStringList heard;
};

class ScrollPaneTest : public testing::Test {
protected:
    ScrollPaneTest()
    {
        Style::TEXT_DIRECTION(u"ltr"_s);
        pane = make<GUIBlittedScrollPane>(gallery.root);
        for (const Literal& type : {ScrollEvent::SCROLL_X_EVENT, ScrollEvent::SCROLL_Y_EVENT})
            pane->addEventListener(type, {owner.get(), &Owner::onScroll});
        for (const Literal& type : {DragEvent::START_DRAG_EVENT, DragEvent::STOP_DRAG_EVENT})
            pane->addEventListener(type, {owner.get(), &Owner::onDrag});
        pane->move(100, 100);
    }
    static constexpr bool ToEnd = true;
    // Fills the pane with a button of that size. A pane that is 200 wide has room for 194 beside its scroll bar.
    void fill(double nWidth, double nHeight, bool bToEnd = false)
    {
        if (button)
            button->destroy();
        button = make<GUIButton>(pane->getContainer());
        button->styleGUIButton()->nMobileHitareaExtra = 0;
        button->setSize(nWidth, nHeight);
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onTap});
        pane->update(bToEnd, bToEnd);
    }
    // Gives the content a height, instead of letting the pane measure it.
    void setContentHeight(double nHeight)
    {
        constexpr double Measured = -1;
        pane->update(!ToEnd, !ToEnd, Measured, nHeight);
    }
    double y() { return pane->getContainer()->y(); }
    enum Edge { Start, End };
    // Returns how far the mark at an edge has grown: to 1 when the finger pulls 100 points beyond. The marks lie above
    // the scroll bar.
    double mark(Edge edge)
    {
        const int nBar = pane->childIndex(pane->scrollBarY());
        return pane->childAt(nBar + 1 + edge)->scaleY();
    }
    void press() { Pointer::getInstance()->press(place = {200, 250}); }
    void move(double x, double y) { Pointer::getInstance()->move(place += {x, y}); }
    void release() { Pointer::getInstance()->release(place); }
    // Moves the finger up or down by so many points, at a speed in points a second, and lets go after a rest.
    void flick(double nWay, double nSpeed, int nTouchesASecond, double nRest = 0)
    {
        press();
        const int nSteps = int(std::round(std::abs(nWay) / nSpeed * nTouchesASecond));
        for (int i = 0; i < nSteps; ++i) {
            gallery.driver.clock.advance(1000 * std::abs(nWay) / nSpeed / nSteps);
            move(0, nWay / nSteps);
        }
        gallery.driver.clock.advance(1000 * nRest);
        release();
    }

    Gallery gallery;
    Ref<GUIBlittedScrollPane> pane;
    Ref<GUIButton> button;
    Ref<Owner> owner = make<Owner>();
    QPointF place;
};

} // namespace

TEST_F(ScrollPaneTest, FollowsTheFinger)
{
    pane->setSize(200, 300);
    fill(194, 1000);
    EXPECT_EQ(pane->getContainerWidth(), 194);
    EXPECT_TRUE(pane->isVerticalScrollBarVisible());

    // Up to 12 points are still a tap. Then the content, which is 700 longer than the pane, follows.
    // Each touch ends with "stop", also one that has moved nothing.
    press();
    move(0, -12);
    release();
    EXPECT_EQ(owner->taken(), u"tap stop");
    EXPECT_EQ(y(), 0);

    press();
    move(30, -13);
    EXPECT_EQ(y(), -13);
    move(0, -92);
    // 13 and 105 of the 700 points.
    EXPECT_EQ(owner->taken(), u"start y0.0186 y0.15");
    EXPECT_EQ(pane->scrollBarY()->nScrollPosition(), 0.15);
    move(0, -4);
    gallery.driver.clock.advance(100);
    release();
    EXPECT_EQ(owner->taken(), u"y0.156 stop") << "no tap on what was dragged";
    press();
    release();
    EXPECT_EQ(owner->taken(), u"tap stop");
}

TEST_F(ScrollPaneTest, RunsOnAfterAFlick)
{
    pane->setSize(200, 300);
    fill(194, 2000);
    // The content follows the finger for 100 points, and runs on for another 100. It does so as fast and as far on
    // every screen, whether that tells of the finger 40 or 240 times a second.
    for (const int nTouchesASecond : {40, 60, 120, 240}) {
        pane->scrollVertically(0);
        flick(-100, 600, nTouchesASecond);
        EXPECT_TRUE(owner->taken().startsWith(u"start y"));
        EXPECT_NEAR(y(), -100, 0.1);
        gallery.driver.wait(0.2);
        EXPECT_LE(y(), -180);
        EXPECT_GT(y(), -200);
        gallery.driver.wait(0.3);
        EXPECT_NEAR(y(), -200, 0.1) << nTouchesASecond;
        EXPECT_TRUE(owner->taken().endsWith(u"stop"));
    }
    pane->scrollVertically(0);
    flick(-100, 600, 60, 0.1);
    EXPECT_TRUE(owner->taken().endsWith(u"stop")) << "a finger that rested before does not flick";
    EXPECT_NEAR(y(), -100, 0.1);

    // A finger that catches the content stops it and taps nothing. At its end the content stops by itself.
    flick(-60, 600, 60);
    gallery.driver.wait(0.1);
    press();
    const double nCaught = y();
    release();
    gallery.driver.wait(1);
    EXPECT_EQ(y(), nCaught);
    EXPECT_FALSE(owner->taken().contains(u"tap"));
    pane->scrollVertically(-1600);
    flick(-60, 1200, 60);
    gallery.driver.wait(1);
    EXPECT_EQ(y(), -1700);
}

TEST_F(ScrollPaneTest, MarksTheEdgesThatArePulled)
{
    pane->setSize(200, 300);
    fill(194, 1000);
    press();
    move(0, 50);
    EXPECT_EQ(y(), 0);
    EXPECT_EQ(mark(Start), 0.5);
    EXPECT_EQ(mark(End), 0);
    EXPECT_EQ(owner->taken(), QString());
    release();
    gallery.driver.wait(0.2);
    EXPECT_GT(mark(Start), 0);
    gallery.driver.wait(0.3);
    EXPECT_EQ(mark(Start), 0);

    pane->scrollVertically(-650);
    // The content follows for the 50 points that are left, and the finger pulls 20 beyond.
    press();
    move(0, -40);
    move(0, -30);
    EXPECT_EQ(y(), -700);
    EXPECT_NEAR(mark(End), 0.2, 0.001);
    owner->taken();
    pane->disable();
    EXPECT_EQ(mark(End), 0);
    move(0, 100);
    release();
    press();
    move(0, 100);
    release();
    EXPECT_EQ(y(), -700);
    EXPECT_EQ(owner->taken(), QString());
    pane->enable();
    press();
    move(0, 70);
    EXPECT_EQ(y(), -630);
}

TEST_F(ScrollPaneTest, FitsItsContent)
{
    pane->setSize(200, 300);
    fill(194, 300);
    press();
    move(0, -50);
    release();
    EXPECT_EQ(owner->taken(), u"tap") << "there is nothing to scroll";
    EXPECT_FALSE(pane->isVerticalScrollBarVisible());

    fill(194, 1000, ToEnd);
    EXPECT_EQ(y(), -700);
    EXPECT_EQ(owner->taken(), u"y1");
    pane->scrollVertically(-100);
    pane->update(ToEnd);
    EXPECT_EQ(y(), -100) << "the content is as large as before";
    EXPECT_EQ(owner->taken(), QString());
    pane->scrollVertically(-5000);
    EXPECT_EQ(owner->taken(), u"y1");
    setContentHeight(440);
    EXPECT_EQ(y(), -140);
    EXPECT_EQ(owner->taken(), u"y1");
    pane->resize(200, 440);
    EXPECT_EQ(y(), 0);
    EXPECT_FALSE(pane->isVerticalScrollBarVisible());
}

TEST_F(ScrollPaneTest, KeepsItsHitArea)
{
    pane->setSize(200, 300);
    // The finger can scroll only in the left quarter, from 100 to 150 on the stage, also when the size changes.
    pane->setHitArea(0, 0, 50, 300);
    pane->getContainer()->mouseEnabled(false);
    setContentHeight(1000);
    pane->resize(200, 200);
    Pointer::getInstance()->press(place = {200, 250});
    move(0, -50);
    release();
    EXPECT_EQ(y(), 0);
    Pointer::getInstance()->press(place = {120, 250});
    move(0, -50);
    EXPECT_EQ(y(), -50);
}

TEST_F(ScrollPaneTest, ScrollsOneWay)
{
    const auto log = make<GUIVerticalScrollPane>(gallery.root);
    // The content follows from the first point on, and does not wait until the touch is more than a tap.
    log->styleGUIVerticalScrollPane()->bUseBitmapCaching = false;
    log->addEventListener(ScrollEvent::EVENT, {owner.get(), &Owner::onScroll});
    log->move(100, 100);
    log->setSize(200, 300);
    const auto line = [&](double y) {
        const auto text = make<GUIText>(log->getContainer());
        text->setSize(200, 100);
        text->move(0, y);
        Pen(text.get()).drawRect(0, 0, 200, 100, 0xFFFFFF);
        return text;
    };
    const auto first = line(0);
    line(900);
    log->update(ToEnd);
    EXPECT_EQ(log->getScrollContentY(), -700);
    EXPECT_EQ(log->scrollBar()->nScrollPosition(), 1);
    EXPECT_EQ(owner->taken(), u"1");
    // What is out of sight may be hidden, and still counts.
    first->hide();
    log->update();
    press();
    move(0, 3);
    EXPECT_EQ(log->getScrollContentY(), -697) << "live content follows at once";
    move(0, 67);
    release();
    EXPECT_EQ(log->scrollBar()->nScrollPosition(), 0.9);
    log->scrollVertically(-5000);
    EXPECT_TRUE(owner->taken().endsWith(u" 1"));
    log->destroy();

    const auto strip = make<GUIHorizontalScrollPane>(gallery.root);
    strip->addEventListener(ScrollEvent::EVENT, {owner.get(), &Owner::onScroll});
    strip->move(100, 100);
    strip->setSize(200, 300);
    Pen(strip->getContainer()).drawRect(0, 0, 600, 50, 0xFFFFFF);
    strip->update();
    press();
    move(-100, -80);
    release();
    EXPECT_EQ(strip->getContainer()->x(), -100);
    EXPECT_EQ(strip->getContainer()->y(), 0);
    EXPECT_EQ(owner->taken(), u"0.25");
}

TEST_F(ScrollPaneTest, MovesByWheelAndBar)
{
    pane->setSize(200, 300);
    fill(194, 1000);
    pane->scrollVertically(-350);
    // The wheel moves the bar by 20 points of the content's 1000 for each notch, and the content has a way of 700.
    Pointer::getInstance()->wheel({200, 250}, 3);
    EXPECT_EQ(y(), -308);
    EXPECT_EQ(owner->taken(), u"y0.44");
    Pointer::getInstance()->wheel({50, 250}, 3);
    EXPECT_EQ(owner->taken(), QString()) << "beside the pane";

    // The content moves the other way than a finger on the thumb, which has a way of 232 points on the bar.
    Pointer::getInstance()->press(place = {297, 230});
    move(0, 20);
    release();
    EXPECT_EQ(owner->taken(), u"start y0.526 stop");
}

TEST_F(ScrollPaneTest, ScrollsBothWays)
{
    const Ref<StyleGUIBlittedScrollPane> style = pane->styleGUIBlittedScrollPane();
    style->bScrollHorizontally = true;
    style->bDispatchMouseMoveEvents = true;
    style->nMarginBottom = 6;
    pane->setSize(206, 306);
    fill(400, 494);
    EXPECT_EQ(pane->getContainerHeight(), 300);
    press();
    gallery.driver.clock.advance(20);
    move(-50, -40);
    EXPECT_EQ(pane->getContainer()->x(), -50);
    EXPECT_EQ(y(), -40);
    EXPECT_EQ(owner->taken(), u"start x0.25 y0.2");
    // After such a flick the content runs on to its end.
    release();
    gallery.driver.wait(1);
    EXPECT_EQ(pane->getContainer()->x(), -200);
    EXPECT_EQ(y(), -200);
    pane->scrollHorizontally(-100);
    EXPECT_EQ(pane->scrollBarX()->nScrollPosition(), 0.5);
}

TEST_F(ScrollPaneTest, KeepsToOneDirectionAlsoWhenCaught)
{
    const Ref<StyleGUIBlittedScrollPane> style = pane->styleGUIBlittedScrollPane();
    style->bScrollHorizontally = style->bOneDirectionAtATime = true;
    pane->setSize(200, 300);
    fill(2000, 2000);
    // Catches the content while it runs on after a flick, pulls it by five such steps, and lets go without a rest.
    // Returns how far the content has moved then, and once it has come to rest.
    const auto pull = [&](double nX, double nY) {
        const auto position = [this] { return QPointF(pane->getContainer()->x(), y()); };
        flick(-60, 600, 60);
        gallery.driver.wait(0.1);
        press();
        const QPointF caught = position();
        for (int i = 0; i < 5; ++i) {
            gallery.driver.clock.advance(10);
            move(nX, nY);
        }
        const QPointF pulled = position();
        release();
        gallery.driver.wait(1);
        return std::pair(pulled - caught, position() - caught);
    };
    const auto [pulledUp, flickedUp] = pull(-3, -8);
    EXPECT_EQ(pulledUp, QPointF(0, -40));
    EXPECT_EQ(flickedUp.x(), 0);
    EXPECT_LT(flickedUp.y(), -40);
    const auto [pulledLeft, flickedLeft] = pull(-8, -3);
    EXPECT_EQ(pulledLeft, QPointF(-40, 0));
    EXPECT_LT(flickedLeft.x(), -40);
    EXPECT_EQ(flickedLeft.y(), 0);

    // Two points before its end the content can hardly follow the finger up. It does not go sideways instead, and comes
    // down again with the same touch.
    const double x = pane->getContainer()->x(), nEnd = pane->getVisibleHeight() - 2000;
    // The flick moves it by 60 points, and it runs on for another 100.
    pane->scrollVertically(nEnd + 162);
    flick(-60, 600, 60);
    gallery.driver.wait(0.35);
    press();
    ASSERT_EQ(y(), nEnd + 2);
    for (int i = 0; i < 5; ++i)
        move(-3, -8);
    EXPECT_EQ(y(), nEnd);
    move(0, 100);
    EXPECT_EQ(y(), nEnd + 62);
    EXPECT_EQ(pane->getContainer()->x(), x);
}

TEST(ScrollPaneGallery, Panes)
{
    Gallery gallery(0xFFFFFF);
    Style::TEXT_DIRECTION(u"ltr"_s);
    GLocale::setLangString(u"label_no_mails"_s, u"You have no mails."_s);
    const auto add = [&](const QString& caption, int nLines, const auto& setUp) {
        const auto pane = make<GUIBlittedScrollPane>(gallery.place(caption, 180, 160));
        StyleGUIBlittedScrollPane& style = *pane->styleGUIBlittedScrollPane();
        style.lineThickness = style.lineAlpha = 1;
        style.lineColor = 0xBEBEBE;
        style.nMarginBottom = 4;
        setUp(style);
        pane->setSize(180, 160);
        for (int i = 0; i < nLines; ++i) {
            const auto text = make<GUIText>(pane->getContainer());
            text->styleGUIText()->nColor = 0x444444;
            text->setText(u"Line %1 of a long list that goes on"_s.arg(i + 1));
            text->move(6, 4 + 20 * i);
        }
        pane->update();
        return pane;
    };
    const auto none = [](StyleGUIBlittedScrollPane&) {};
    add(u"fits"_s, 3, none);
    add(u"more than fits"_s, 30, none);
    add(u"at its end, bar on the left"_s, 30, [](StyleGUIBlittedScrollPane& style) {
        style.sAlignScrollBar = u"left"_s;
    })->scrollVertically(-1000);
    add(u"both ways, rounded"_s, 30, [](StyleGUIBlittedScrollPane& style) {
        style.bScrollHorizontally = true;
        style.rounding = Rounding(12, 12, 12, 12);
        style.bDrawBackground = true;
        style.colorGradDescrBG.aColor = {0xFFF0C0, 0xC0E0FF};
        style.colorGradDescrBG.aAlpha = {1, 1};
    });
    add(u"empty"_s, 0, none)->setEmptyText(u"label_no_mails"_s);
    const auto drag = [&](Node* pane, double nWay) {
        const QPointF place = pane->localToGlobal({80, 80});
        Pointer::getInstance()->press(place);
        Pointer::getInstance()->move(place + QPointF(0, nWay / 2));
        Pointer::getInstance()->move(place + QPointF(0, nWay));
    };
    drag(add(u"dragged"_s, 30, none), -70);
    gallery.shot(u"scroll_panes"_s);
    Pointer::getInstance()->release({});
    drag(add(u"pulled over its start"_s, 30, none), 75);
    const auto strip = make<GUIHorizontalScrollPane>(gallery.place(u"sideways, pulled over its end"_s, 180, 160));
    strip->setSize(180, 160);
    for (int i = 0; i < 8; ++i)
        Pen(strip->getContainer()).drawRect(4 + 84 * i, 4, 80, 152, 0xD0E0C0);
    strip->update(true);
    Pointer::getInstance()->release({});
    Pointer::getInstance()->press(strip->localToGlobal({150, 80}));
    Pointer::getInstance()->move(strip->localToGlobal({60, 80}));
    gallery.shot(u"scroll_pane_sideways"_s);
}
