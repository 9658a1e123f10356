#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/window/GUIWindow.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onEvent(const ElementEvent& event) { aEvents += event.type(); }
    QStringList taken() { return std::exchange(aEvents, {}); }
    QStringList aEvents;
};

// Arguments of open().
constexpr bool Modal = true, Draggable = true;

class WindowTest : public testing::Test {
protected:
    WindowTest()
    {
        layer->setSize(1024, 768);
        layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onEvent});
    }
    ~WindowTest() override { Settings::bHasEffects = false; }

    Ref<GUIWindow> open(bool bModal = false, bool bDraggable = false)
    {
        const auto window = make<GUIWindow>();
        window->styleGUIWindow()->bIsModal = bModal;
        window->styleGUIWindow()->bIsDraggable = bDraggable;
        window->setSize(400, 300);
        window->setTitle(u"Log out"_s);
        return window;
    }
    bool reachesTheView(const QPointF& place)
    {
        gallery.driver.tap(place);
        return !owner->taken().isEmpty();
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUIClickLayer> layer = make<GUIClickLayer>(gallery.root);
};

QPointF place(const Node* node) { return {node->x(), node->y()}; }

} // namespace

// The stage is 1024 wide and 768 high, the window 400 and 300. Its title bar has a height of 30.
TEST_F(WindowTest, OpensInTheMiddle)
{
    const auto window = open();
    EXPECT_EQ(place(window), QPointF(312, 234));
    EXPECT_EQ(place(window->btnClose()), QPointF(374, 5));
    EXPECT_EQ(place(window->btnOk()), QPointF(248, 230));
    EXPECT_EQ(window->getContainerHeight(), 270);

    window->resize(500, 400);
    EXPECT_EQ(place(window->btnOk()), QPointF(348, 330));
    EXPECT_EQ(window->btnClose()->x(), 474);

    // A window without a veil covers what is below it, and nothing else.
    EXPECT_FALSE(reachesTheView({500, 400}));
    EXPECT_TRUE(reachesTheView({100, 100}));
}

TEST_F(WindowTest, EitherButtonClosesIt)
{
    for (const bool bOk : {false, true}) {
        const auto window = open(Modal);
        window->addEventListener(ElementEvent::CLOSE_EVENT, {owner.get(), &Owner::onEvent});
        const QPointF button =
            gallery.driver.placeOf(bOk ? window->btnOk().get() : static_cast<Node*>(window->btnClose()));
        gallery.driver.tap(button);
        EXPECT_EQ(owner->taken(), (QStringList{u"closeEvent"_s}));
        EXPECT_EQ(Controller::spWindows()->numChildren(), 0);
        EXPECT_FALSE(reachesTheView(button))
            << "the second of two quick taps was not meant for what the window covered";
        gallery.driver.wait(0.5);
        EXPECT_TRUE(reachesTheView(button));
    }
}

TEST_F(WindowTest, AModalWindowKeepsThePointerFromWhatIsBelow)
{
    const auto below = open();
    const auto window = make<GUIWindow>();
    const auto above = open();
    window->styleGUIWindow()->bIsModal = true;
    window->setSize(100, 100);
    // The window lies on its veil (1), and below those that were opened since it was made.
    EXPECT_EQ(Controller::spWindows()->childIndex(window), 2);
    above->destroy();

    // Screens of other shapes are covered as well.
    Stage::getInstance()->resize({1792, 768});
    layer->resize(1792, 768);
    EXPECT_FALSE(reachesTheView({1780, 10}));
    // The veil keeps this tap from the lowest window, which would else come to the front.
    gallery.driver.tap(QPointF(320, 240));
    EXPECT_EQ(Controller::spWindows()->childIndex(below), 0);

    window->hide();
    EXPECT_TRUE(reachesTheView({1780, 10}));
    window->show();
    EXPECT_FALSE(reachesTheView({1780, 10}));
}

TEST_F(WindowTest, AWindowThatIsPressedComesToTheFront)
{
    const auto first = open(), second = open();
    second->move(10, 10);
    // This place lies on the first window.
    gallery.driver.tap(QPointF(330, 400));
    EXPECT_GT(Controller::spWindows()->childIndex(first), Controller::spWindows()->childIndex(second));
}

TEST_F(WindowTest, FollowsTheFingerWithinTheView)
{
    Settings::bHasEffects = true;
    const auto window = open(!Modal, Draggable);
    gallery.driver.wait(0.5);
    const QPointF title(400, 240);
    const auto shadow = [&] { return std::get<DropShadowFilter>(window->filters().at(0)).distance; };
    EXPECT_EQ(shadow(), 3);

    // A held window is lifted a little, with a larger shadow.
    Pointer::getInstance()->press(title);
    EXPECT_EQ(place(window), QPointF(308, 230));
    EXPECT_EQ(shadow(), 4);
    Pointer::getInstance()->release(title);
    EXPECT_EQ(place(window), QPointF(312, 234));
    EXPECT_EQ(shadow(), 3);

    // The view begins at (62, 120), and is 900 wide and 570 high.
    gallery.driver.drag(title, title + QPointF(50, 20));
    EXPECT_EQ(place(window), QPointF(362, 254));
    gallery.driver.drag(title + QPointF(50, 20), QPointF(5, 5));
    EXPECT_EQ(place(window), QPointF(62, 120));
    gallery.driver.drag(QPointF(100, 130), QPointF(1000, 760));
    EXPECT_EQ(place(window), QPointF(562, 390));

    // A window that was put outside of the view stays there when it is only touched.
    window->move(10, 10);
    gallery.driver.tap(QPointF(50, 20));
    EXPECT_EQ(place(window), QPointF(10, 10));
}

TEST_F(WindowTest, TakesNoClicksWhileItIsDisabled)
{
    const auto window = open();
    window->disable();
    gallery.driver.tap(window->btnOk());
    EXPECT_FALSE(window->bIsDestroyed());
    EXPECT_FALSE(reachesTheView({500, 400}));
    window->enable();
    gallery.driver.tap(window->btnOk());
    EXPECT_TRUE(window->bIsDestroyed());
}

TEST_F(WindowTest, Pictures)
{
    open()->move(40, 60);
    const auto disabled = open();
    disabled->move(580, 20);
    disabled->disable();
    open(Modal)->move(480, 340);
    gallery.driver.wait(1);
    gallery.driver.shot(u"windows"_s);
}
