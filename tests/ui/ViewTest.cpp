#include "core/message/ComponentMessenger.h"
#include "core/message/ScreenMessage.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/ui/view/GUIScreen.h"
#include "core/ui/view/GUIView.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// What has happened to the screens since the test last looked, such as "A arrives0".
QStringList aEvents;

// A screen that writes down what happens to it: its letter, the event, and the number of arguments.
template <char16_t Letter>
struct Page : GUIScreen {
    using GUIScreen::GUIScreen;
    void init() override
    {
        GUIScreen::init();
        for (const QString& sType :
             {QString(ScreenMessage::ON_SCREEN_ENTER), QString(ScreenMessage::ON_SCREEN_ENTER_WITH_PARAMS),
              QString(ScreenMessage::ON_SCREEN_LEAVE)})
            componentMessenger()->addEventListener(sType, {this, &Page::onMessage});
    }
    void build() override {}
    void arrive(const Value& args) override { tell(u"arrives"_s + QString::number(args.size())); }
    void onDestroy() override
    {
        tell(u"destroyed"_s);
        GUIScreen::onDestroy();
    }
    void onMessage(const ComponentMessageEvent& message)
    {
        tell(message.type() + QString::number(message.data().size()));
    }
    void tell(const QString& sWhat) { aEvents += QChar(Letter) + u' ' + sWhat; }
};
using PageA = Page<u'A'>;
using PageB = Page<u'B'>;

// A screen that wants news every ten seconds.
struct QuickPage : PageB {
    explicit QuickPage(KQSprite* spParent) : PageB(spParent) { nTickInterval(10000); }
};

struct BrokenPage : PageA {
    using PageA::PageA;
    void init() override { throw Error(u"No data"_s); }
};

struct HalfBuiltPage : PageA {
    using PageA::PageA;
    void build() override { throw Error(u"No data"_s); }
};

struct View : GUIView {
    using GUIView::GUIView;
    void applyDefaultScreenPosition(GUIScreen* screen) override { screen->move(6, 10); }
    void applyDefaultScreenSize(GUIScreen* screen) override
    {
        screen->setSize(getContainerWidth() - 12, getContainerHeight() - 20);
    }
};

struct Feed : NotificationFeed {
    void resetTick(int nMilliseconds) override { aEvents += u"tick "_s + QString::number(nMilliseconds); }
};

class ViewTest : public testing::Test {
protected:
    ViewTest() { aEvents.clear(); }
    ~ViewTest() override { GUIView::DESTROY_SCREENS_IMMEDIATE = true; }

    static QStringList events() { return std::exchange(aEvents, {}); }

    Gallery gallery;
    Ref<View> view = make<View>(gallery.root);
    // What a link hands to a screen.
    const Value jump = Value::list({7});
};

} // namespace

TEST_F(ViewTest, ShowsOneScreenAtATime)
{
    // A view lies between header and menu, on a stage of 1024 x 768.
    EXPECT_EQ(view->getPosition(), QPointF(62, 120));
    EXPECT_EQ(QSizeF(view->width(), view->height()), QSizeF(900, 570));
    EXPECT_EQ(view->getCurrentScreen(), nullptr);

    // The number behind the class is the screen's slot in the view.
    view->showScreen(u"a"_s, classOf<PageA>(), 0);
    EXPECT_EQ(events(), (QStringList{u"A onScreenEnter0"_s, u"A arrives0"_s}));
    EXPECT_EQ(view->getCurrentScreen()->sIdentifier(), u"a"_s);
    EXPECT_EQ(view->getCurrentScreenClass(), ClassId(typeid(PageA)));

    view->showScreen(u"b"_s, classOf<PageB>(), 3, jump);
    EXPECT_EQ(events(),
              (QStringList{u"A onScreenLeave0"_s, u"A destroyed"_s, u"B onScreenEnterWithParams1"_s, u"B arrives1"_s}));

    const Ref<GUIScreen> before = view->getCurrentScreen();
    view->reloadScreen();
    EXPECT_EQ(events(),
              (QStringList{u"B onScreenLeave0"_s, u"B destroyed"_s, u"B onScreenEnterWithParams1"_s, u"B arrives1"_s}));
    EXPECT_NE(view->getCurrentScreen(), before);
    EXPECT_EQ(view->getCurrentScreen()->sIdentifier(), u"b"_s);

    // The player is led to another view, and comes back.
    view->hide();
    view->show();
    EXPECT_EQ(events(), (QStringList{u"B onScreenLeave0"_s, u"B onScreenEnter0"_s, u"B arrives0"_s}));
    view->destroy();
    EXPECT_EQ(events(), (QStringList{u"B onScreenLeave0"_s, u"B destroyed"_s}));
}

TEST_F(ViewTest, KeepsScreensThatAreLeftWhenTold)
{
    GUIView::DESTROY_SCREENS_IMMEDIATE = false;
    view->showScreen(u"a"_s, classOf<PageA>(), 0);
    const Ref<GUIScreen> first = view->getCurrentScreen();
    view->showScreen(u"b"_s, classOf<PageB>(), 1);
    EXPECT_FALSE(first->bIsVisible());
    view->showScreen(u"a"_s, classOf<PageA>(), 0);
    EXPECT_EQ(view->getCurrentScreen(), first);
    EXPECT_TRUE(first->bIsVisible());

    // A link opens the screen anew.
    view->showScreen(u"a"_s, classOf<PageA>(), 0, jump);
    EXPECT_TRUE(first->bIsDestroyed());

    // Ends all screens but the current one, after the events so far are forgotten.
    events();
    view->destroyScreens(view->getCurrentScreen());
    EXPECT_EQ(events(), (QStringList{u"B destroyed"_s}));
}

TEST_F(ViewTest, OutlivesScreensThatFail)
{
    QStringList aErrors;
    setErrorHandler([&](const QString& sMessage, const QString&) { aErrors += sMessage; });
    view->showScreen(u"a"_s, classOf<BrokenPage>(), 0);
    EXPECT_EQ(view->getCurrentScreen(), nullptr);
    EXPECT_EQ(view->getContainer()->numChildren(), 0);
    // There is no screen to load again, and no further error.
    view->reloadScreen();

    // A screen that was made, but failed while it was built, is shown.
    view->showScreen(u"a"_s, classOf<HalfBuiltPage>(), 0);
    EXPECT_TRUE(view->getCurrentScreen());
    view->showScreen(u"b"_s, classOf<PageB>(), 1);
    EXPECT_EQ(view->getContainer()->numChildren(), 1);
    setErrorHandler(nullptr);
    EXPECT_EQ(aErrors, (QStringList{u"No data"_s, u"No data"_s}));
}

TEST_F(ViewTest, AsksForNewsAsOftenAsTheScreenNeeds)
{
    const Feed feed;
    view->showScreen(u"b"_s, classOf<QuickPage>(), 0);
    EXPECT_EQ(events(), (QStringList{u"tick 10000"_s, u"B onScreenEnter0"_s, u"B arrives0"_s}));
    // -1 stands for as often as the server wants.
    view->showScreen(u"b"_s, classOf<QuickPage>(), 0, jump);
    EXPECT_EQ(events(), (QStringList{u"tick -1"_s, u"B onScreenLeave0"_s, u"B destroyed"_s, u"tick 10000"_s,
                                     u"B onScreenEnterWithParams1"_s, u"B arrives1"_s}));
    view->destroy();
    EXPECT_EQ(events(), (QStringList{u"tick -1"_s, u"B onScreenLeave0"_s, u"B destroyed"_s}));
}
