/*
 * Checks bubbles that stand beside an element: where they are placed, which events they send, and
 * what closes them. bubble() makes one for an element and opens it through setSize(), while Owner
 * notes the events in order for the test to compare. Without effects a bubble sends its opened and
 * closed events at once; one test turns effects on to see the steps between. Waiting moves the
 * driver's time on, which growing, following the element and closing by time need. The last test
 * only draws a picture.
 */
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUIContextContainer.h"
#include "core/ui/context/GUIContextExclusivityManager.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUITextInput.h"
#include "core/ui/window/GUIWindow.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Keeps the event types in the order they came. taken() empties the list, so each check must match
// everything sent since the last one.
struct Owner : Object {
    void onEvent(const ElementEvent& event) { aEvents += event.type(); }
    QStringList taken() { return std::exchange(aEvents, {}); }
    QStringList aEvents;
};

class ContextTest : public testing::Test {
protected:
    ~ContextTest() override { Settings::bHasEffects = false; }

    Ref<GUIButton> button(double x, double y, double w, double h)
    {
        const auto element = make<GUIButton>(gallery.root);
        element->move(x, y);
        element->setSize(w, h);
        return element;
    }
    template <class T = GUIContextContainer>
    Ref<T> bubble(GUIElement* element, const QString& sAlign, double w, double h)
    {
        const auto context = make<T>(element, nullptr, BuildLater);
        context->styleGUISimpleContextContainer()->sAlign = sAlign;
        // The order matters: setSize() opens the bubble, so the alignment and the listeners have
        // to be there before it, or the open events would be missed.
        listenTo(context);
        context->setSize(w, h);
        return context;
    }
    void listenTo(GUIElement* context)
    {
        for (const Literal& type : {ElementEvent::OPEN_EVENT, ElementEvent::OPENING_EVENT, ElementEvent::OPENED_EVENT,
                                    ElementEvent::CLOSE_EVENT, ElementEvent::CLOSING_EVENT, ElementEvent::CLOSED_EVENT,
                                    ElementEvent::ABORT_EVENT})
            context->addEventListener(type, {owner.get(), &Owner::onEvent});
    }
    static QPointF corner(const GUISimpleContextContainer* context)
    {
        // Measured at the container and not at the bubble itself, whose own origin is at its peak,
        // as GrowsOutOfItsPeakWhereAnimationsAreOn shows.
        return context->getContainer()->localToGlobal({0, 0});
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

// The seconds in which a bubble without a title has grown out of its peak, also on phones.
constexpr double Grows = 0.4;

// The events without effects. With effects on, openingEvent and closingEvent come as well.
const QStringList Opened = {u"openEvent"_s, u"openedEvent"_s}, Closed = {u"closeEvent"_s, u"closedEvent"_s};

} // namespace

TEST_F(ContextTest, StandsBesideItsElementWithinTheStage)
{
    // The peak keeps the bubble 8 pixels away from its element. The stage is 1024 pixels wide and 768 high.
    struct Case {
        QRectF element;
        QString sAlign;
        QSizeF size;
        QPointF corner;
    };
    // First row: the button ends at x = 200, plus 8 gives 208; its middle is at y = 320, less half
    // of 200 gives 220. In the fifth row the bubble would reach from 800 to 1100, so it is moved
    // left to 1024 - 300 = 724. The one that is 900 high keeps its upper edge at 0, and what
    // doesn't fit is below the stage.
    const Case cases[] = {
        {{100, 300, 100, 40}, u"right"_s, {200, 200}, {208, 220}},
        {{600, 300, 100, 40}, u"left"_s, {200, 200}, {392, 220}},
        {{400, 300, 100, 40}, u"top"_s, {200, 200}, {350, 92}},
        {{400, 300, 100, 40}, u"auto"_s, {200, 200}, {350, 92}},
        {{900, 600, 100, 40}, u"bottom"_s, {300, 100}, {724, 648}},
        // Too high for the stage.
        {{100, 700, 100, 40}, u"right"_s, {200, 900}, {208, 0}},
        // An element beside the stage: nothing of its bubble would be seen, so the bubble isn't moved.
        {{1100, 300, 100, 40}, u"right"_s, {200, 200}, {1208, 220}},
    };
    for (const Case& row : cases) {
        const QRectF& at = row.element;
        const auto context = bubble<GUISimpleContextContainer>(button(at.x(), at.y(), at.width(), at.height()),
                                                               row.sAlign, row.size.width(), row.size.height());
        gallery.driver.wait(Grows);
        EXPECT_EQ(corner(context), row.corner);
        context->resize();
        EXPECT_EQ(corner(context), row.corner);
    }
}

TEST_F(ContextTest, SlidesToTheMiddleAsFarAsThePeakReaches)
{
    const auto place = [&](double y) {
        const auto context = make<GUISimpleContextContainer>(button(100, y, 100, 40), nullptr, BuildLater);
        context->styleGUISimpleContextContainer()->bCenterInParent = true;
        context->setSize(200, 300);
        gallery.driver.wait(Grows);
        return corner(context).y();
    };
    // At 234 a bubble is in the middle of the stage. The last two come only as near as their peaks can point at the
    // middle of the buttons, at 120 and 720: a peak stays 13 pixels away from the bubble's ends.
    EXPECT_EQ(place(364), 234);
    EXPECT_EQ(place(300), 234);
    // The bubble is 300 high, so its peak can stand from 13 to 287. For the button at 100 that
    // gives 120 - 13 = 107, and for the one at 700 it gives 720 - 287 = 433. At 300 the peak is at
    // 320 - 234 = 86, within reach, and the bubble stays in the middle.
    EXPECT_EQ(place(100), 107);
    EXPECT_EQ(place(700), 433);
}

TEST_F(ContextTest, OpensAndClosesAtOnceOnThePhone)
{
    const auto element = button(100, 300, 100, 40);
    const auto context = bubble(element, u"right"_s, 200, 200);
    EXPECT_EQ(owner->taken(), Opened);
    context->open();
    EXPECT_EQ(owner->taken(), QStringList());

    // Taps in the bubble or on its element leave it open.
    gallery.driver.tap(QPointF(300, 300));
    gallery.driver.tap(element.get());
    EXPECT_EQ(owner->taken(), QStringList());
    gallery.driver.tap(QPointF(800, 700));
    EXPECT_EQ(owner->taken(), Closed + QStringList{u"abortEvent"_s});
    // bDestroyOnClose wasn't changed here, so closing also ends the bubble and takes it out of the
    // shared layer. The Ref still lets the test ask it.
    EXPECT_TRUE(context->bIsDestroyed());
    EXPECT_EQ(Controller::spContextBubbles()->numChildren(), 0);

    bubble(element, u"right"_s, 200, 200);
    gallery.driver.tap(u"X"_s);
    EXPECT_EQ(owner->taken(), Opened + Closed + QStringList{u"abortEvent"_s});
}

TEST_F(ContextTest, ClosesWhenItsElementMovesAwayAndEndsWithIt)
{
    const auto element = button(100, 300, 100, 40);
    const auto open = [&] {
        const auto context = bubble(element, u"right"_s, 200, 200);
        gallery.driver.wait(0.1);
        return context;
    };
    const auto isOpenAfter = [&](const Ref<GUIContextContainer>& context, const auto& change) {
        change();
        gallery.driver.wait(0.1);
        return context->bOpen();
    };
    const auto scrolled = open();
    // A button that springs back after a tap moves by a few pixels.
    EXPECT_TRUE(isOpenAfter(scrolled, [&] { element->move(104, 300); }));
    EXPECT_FALSE(isOpenAfter(scrolled, [&] { element->move(104, 340); }));
    EXPECT_EQ(owner->taken(), Opened + Closed + QStringList{u"abortEvent"_s});
    EXPECT_FALSE(isOpenAfter(open(), [&] { gallery.root->visible(false); }));
    // Shown again, because the next bubble would close as this one did.
    gallery.root->visible(true);

    const auto left = open();
    element->destroy();
    EXPECT_TRUE(left->bIsDestroyed());
}

TEST_F(ContextTest, ClosesWhenAWindowOpensBelowIt)
{
    const auto window = [] {
        const auto window = make<GUIWindow>();
        window->setSize(400, 300);
        return window;
    };
    const auto isStillOpen = [&](const Ref<GUIContextContainer>& context) {
        gallery.driver.wait(0.1);
        return context->bOpen();
    };
    const Ref<GUIWindow> first = window();
    // The first window was there before the bubble, so it doesn't count; only one that opens later
    // closes it.
    const auto besideWindow = bubble(button(100, 300, 100, 40), u"right"_s, 200, 200);
    EXPECT_TRUE(isStillOpen(besideWindow));
    const Ref<GUIWindow> second = window();
    EXPECT_FALSE(isStillOpen(besideWindow));
    EXPECT_TRUE(isStillOpen(bubble(second->btnOk(), u"top"_s, 200, 100))) << "it belongs to the window";
    first->close();
    second->close();
}

TEST_F(ContextTest, StaysOpenBehindAPopup)
{
    const auto context = bubble(button(100, 300, 100, 40), u"right"_s, 200, 200);
    const auto popup = PopupManager::showMessagePopup(u"That name is taken."_s);
    gallery.driver.wait(1);
    // The tap goes to the popup and must not count as a tap beside the bubble, unlike the one at
    // the end.
    gallery.driver.tap(popup->btnNo().get());
    gallery.driver.wait(1);
    EXPECT_TRUE(popup->bIsDestroyed());
    EXPECT_TRUE(context->bOpen());
    gallery.driver.tap(QPointF(900, 700));
    EXPECT_FALSE(context->bOpen());
}

TEST_F(ContextTest, GrowsOutOfItsPeakWhereAnimationsAreOn)
{
    Settings::bHasEffects = true;
    const auto context = bubble(button(100, 300, 100, 40), u"right"_s, 200, 200);
    // The bubble has to survive its closing, to be opened again and looked at afterwards. It is
    // enough to set this after setSize(), before the first close().
    context->styleGUISimpleContextContainer()->bDestroyOnClose = false;
    EXPECT_EQ(owner->taken(), (QStringList{u"openEvent"_s, u"openingEvent"_s}));
    // The bubble's origin is its peak, 8 pixels right of the button and at its middle, 300 + 20.
    // Scaling about this point makes it grow from there.
    EXPECT_EQ(context->localToGlobal({0, 0}), QPointF(208, 320));
    gallery.driver.wait(0.4);
    EXPECT_EQ(owner->taken(), (QStringList{u"openedEvent"_s}));

    // A bubble that is opened again while it closes stays.
    context->close();
    gallery.driver.wait(0.1);
    constexpr bool Animated = true;
    context->open(!Animated);
    gallery.driver.wait(0.5);
    // Opening again cut the closing short: closedEvent is missing, and the scale and alpha must
    // not stay where the animation had brought them.
    EXPECT_EQ(owner->taken(), (QStringList{u"closeEvent"_s, u"closingEvent"_s}) + Opened);
    EXPECT_TRUE(context->bIsVisible());
    EXPECT_EQ(context->scaleX(), 1);
    EXPECT_EQ(context->alpha(), 1);

    context->close();
    gallery.driver.wait(0.5);
    EXPECT_FALSE(context->bIsVisible());
}

TEST_F(ContextTest, ClosesByItselfAfterItsTime)
{
    const auto context = make<GUIContextContainer>(button(100, 300, 100, 40), nullptr, BuildLater);
    context->styleGUISimpleContextContainer()->bDestroyOnClose = false;
    context->styleGUIContextContainer()->nMillisecondsToClose = 3000;
    context->setSize();
    gallery.driver.wait(2);
    context->close();
    // The time begins anew.
    context->open();
    gallery.driver.wait(2);
    // 4 seconds have passed since the first opening, more than the 3 allowed, but only 2 since the
    // second. After 1.5 more it is 3.5, and the bubble closes.
    EXPECT_TRUE(context->bOpen());
    gallery.driver.wait(1.5);
    EXPECT_FALSE(context->bOpen());
}

TEST_F(ContextTest, OneIsOpenAtATimeWithThoseOpenedFromWithinIt)
{
    const auto element = button(100, 300, 100, 40);
    const auto first = bubble(element, u"right"_s, 300, 200);
    const auto inner = make<GUIButton>(first->getContainer(), BuildAtOnce);
    const auto second = bubble(inner, u"right"_s, 100, 100);
    // The second bubble's element lies in the first one, so opening it leaves the first open.
    EXPECT_TRUE(first->bOpen());

    constexpr bool Animated = true;
    GUIContextExclusivityManager::getInstance()->closeExclusiveContext(!Animated);
    EXPECT_FALSE(first->bOpen() || second->bOpen());

    const auto third = bubble(element, u"right"_s, 100, 100), fourth = bubble(element, u"left"_s, 100, 100);
    EXPECT_FALSE(third->bOpen());
    // Both belong to the same element and neither lies in the other, so the later one takes the
    // place of the earlier.
    EXPECT_TRUE(fourth->bOpen());
}

TEST_F(ContextTest, StaysOpenForTapsOnWhatWasOpenedFromWithinIt)
{
    const auto context = bubble(button(100, 300, 100, 40), u"right"_s, 300, 200);
    const auto input = GUITextInput::createInstance(context->getContainer());
    input->move(20, 60);
    input->setSize(200, 20);
    const auto inner = make<GUIButton>(context->getContainer(), BuildAtOnce);
    inner->move(20, 120);
    inner->disable(u"The arena must be rebuilt first"_s);
    owner->taken();

    // A tap anywhere that ends the typing.
    gallery.driver.tap(input.get());
    gallery.driver.type(u"Monday"_s);
    // The same point as in the last tap of this test: here it only ends the typing, there it
    // closes both bubbles.
    gallery.driver.tap(QPointF(500, 700));
    EXPECT_EQ(input->sText(), u"Monday");
    // A tap on the explanation of a button.
    gallery.driver.tap(inner.get());
    gallery.driver.tap(u"The arena must be rebuilt first"_s);
    // A tap in a further bubble.
    const auto second = bubble(inner, u"right"_s, 100, 100);
    gallery.driver.tap(second.get());
    EXPECT_TRUE(context->bOpen() && second->bOpen());

    gallery.driver.tap(QPointF(500, 700));
    EXPECT_FALSE(context->bOpen() || second->bOpen());
}

TEST_F(ContextTest, Pictures)
{
    constexpr bool Titled = true, Light = true;
    const auto add = [&](double x, double y, const QString& sAlign, bool bTitle, bool bLight, double w, double h) {
        const auto element = button(x, y, 80, 28);
        element->setLabel(sAlign);
        const auto context = make<GUIContextContainer>(element, nullptr, BuildLater);
        context->styleGUISimpleContextContainer()->sAlign = sAlign;
        StyleGUIContextContainer& style = *context->styleGUIContextContainer();
        style.bTitleBar = style.bEnableCloseButton = bTitle;
        style.bDrawLightBG = bLight;
        style.bEnableBackgroundClickListener = false;
        context->setSize(w, h);
        if (bTitle)
            context->setTitle(u"Formation"_s);
    };
    add(20, 100, u"right"_s, Titled, !Light, 200, 160);
    add(600, 100, u"left"_s, Titled, Light, 200, 160);
    add(800, 200, u"top"_s, !Titled, Light, 200, 120);
    add(100, 300, u"bottom"_s, !Titled, !Light, 200, 100);
    // Two bubbles have too little room: centred on 980, this one would reach x = 1100 of 1024, and
    // the next would reach y = 814 of 768, so both have to be moved in.
    add(940, 400, u"bottom"_s, Titled, Light, 240, 100);
    add(400, 700, u"right"_s, Titled, Light, 240, 200);
    gallery.driver.shot(u"bubbles"_s);
}
