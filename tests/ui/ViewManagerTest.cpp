#include "core/manager/viewManager/ViewManager.h"

#include "core/events/ViewEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/view/GUIScreen.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Page : GUIScreen {
    using GUIScreen::GUIScreen;
    void build() override {}
};

struct View : GUIView {
    using GUIView::GUIView;
    void applyDefaultScreenPosition(GUIScreen*) override {}
    void applyDefaultScreenSize(GUIScreen* screen) override { screen->setSize(100, 100); }
};
struct Home : View {
    using View::View;
};
struct Club : View {
    using View::View;
};
struct Opponent : View {
    using View::View;
};

// The game around the views: whether the player is at home or on a visit, and which screen the tutorial has arguments
// for, such as "home_mail".
struct Game : ViewOwner {
    bool bUserMenu() const override { return bIsHome; }
    void goToHome() override { ++nTimesHome; }
    Value checkScreenParams(const QString& sView, const QString& sScreen) override
    {
        return sView + u'_' + sScreen == sTutorial ? Value::list({u"tutorial"}) : Value();
    }

    bool bIsHome = true;
    int nTimesHome = 0;
    QString sTutorial;
};

class ViewManagerTest : public testing::Test {
protected:
    ViewManagerTest()
    {
        for (const Literal& type : {ViewEvent::VIEW_ENTER, ViewEvent::VIEW_LEAVE, ViewEvent::SCREEN_ENTER,
                                    ViewEvent::SCREEN_LEAVE, ViewEvent::HISTORY_CLICKED})
            manager->addEventListener(type, {log.get(), &Log::onEvent});
        manager->addEventListener(ViewManager::CHANGE, {log.get(), &Log::onChange});
    }

    struct Log : Object {
        void onEvent(const ViewEvent& event) { aEvents += event.type() + u' ' + event.sIdentifier(); }
        void onChange() { aEvents += u"change"_s; }
        QStringList aEvents;
    };
    QStringList taken() { return std::exchange(log->aEvents, {}); }

    template <class V>
    static Ref<ViewData> view(const QString& sIdentifier, bool bForceBuild = false)
    {
        return make<ViewData>(classOf<V>(), sIdentifier, bForceBuild);
    }
    static Ref<ScreenData> screen(const QString& sIdentifier, int nIndex = 0, const Value& arguments = {})
    {
        return make<ScreenData>(classOf<Page>(), nIndex, sIdentifier, arguments);
    }
    static int nViews() { return Controller::spViews()->numChildren(); }

    Gallery gallery;
    Game game;
    Ref<Log> log = make<Log>();
    ViewManager* manager = ViewManager::getInstance();
};

// Arguments of change() and view().
constexpr bool WithWayBack = true, BuildAnew = true;

} // namespace

TEST_F(ViewManagerTest, TellsOfEveryComingAndGoing)
{
    // Without a view there is no place for a screen.
    manager->change(nullptr, screen(u"profile"_s));
    EXPECT_EQ(taken(), QStringList());
    EXPECT_EQ(manager->currentView_Screen(), u""_s);

    manager->change(view<Home>(u"home"_s), screen(u"profile"_s));
    EXPECT_EQ(taken(), (QStringList{u"screenEnter profile"_s, u"viewEnter home"_s, u"change"_s}));
    EXPECT_EQ(manager->currentView_Screen(), u"home_profile"_s);

    manager->change(view<Home>(u"home"_s), screen(u"mail"_s, 1));
    EXPECT_EQ(taken(), (QStringList{u"screenLeave profile"_s, u"screenEnter mail"_s}));

    manager->change(view<Club>(u"club"_s), nullptr);
    EXPECT_EQ(taken(), (QStringList{u"screenLeave mail"_s, u"viewLeave home"_s, u"viewEnter club"_s, u"change"_s}));
    EXPECT_EQ(manager->currentView_Screen(), u"club"_s);
    EXPECT_EQ(nViews(), 1);

    manager->destroy();
    EXPECT_EQ(nViews(), 0);
    EXPECT_EQ(taken(), QStringList());
}

TEST_F(ViewManagerTest, GoesBackOneStep)
{
    manager->change(view<Home>(u"home"_s), screen(u"profile"_s));
    const Ref<GUIView> home = manager->currentView();
    const Ref<GUIScreen> profile = home->getCurrentScreen();
    manager->change(view<Club>(u"club"_s), screen(u"arena"_s), WithWayBack);
    EXPECT_FALSE(home->bIsVisible());
    taken();

    manager->reloadFromHistory();
    EXPECT_EQ(taken(), (QStringList{u"screenLeave arena"_s, u"viewLeave club"_s, u"historyClicked profile"_s}));
    EXPECT_TRUE(home->bIsVisible());
    EXPECT_EQ(home->getCurrentScreen(), profile);
    EXPECT_EQ(nViews(), 1);
    // There is no second step back.
    manager->reloadFromHistory();
    EXPECT_EQ(taken(), QStringList());

    // The way back can also lead to another screen of the same view.
    manager->change(nullptr, screen(u"mail"_s, 1), WithWayBack);
    manager->reloadFromHistory();
    EXPECT_EQ(manager->currentView_Screen(), u"home_profile"_s);

    // A player who goes on gives up the way back.
    manager->change(view<Club>(u"club"_s), screen(u"arena"_s), WithWayBack);
    manager->change(nullptr, screen(u"shop"_s, 1));
    EXPECT_TRUE(home->bIsDestroyed());
}

TEST_F(ViewManagerTest, RemembersTheWayHomeDuringAVisit)
{
    manager->change(view<Home>(u"home"_s), screen(u"profile"_s));
    game.bIsHome = false;
    manager->change(view<Opponent>(u"opponent"_s), screen(u"profile"_s), WithWayBack);
    manager->change(nullptr, screen(u"squad"_s, 1));
    manager->reloadCurrentView();
    manager->change(view<Opponent>(u"opponent"_s, BuildAnew), screen(u"arena"_s));
    // Only the last view is left: the hidden one at home has ended with the reload. The way there stays, and will build
    // it anew.
    EXPECT_EQ(nViews(), 1);
    EXPECT_TRUE(manager->bHasHistory());
    // Ends the visit, for which the game has to lead the player home.
    manager->reset();
    EXPECT_EQ(game.nTimesHome, 1);
    manager->reloadFromHistory();
    EXPECT_EQ(manager->currentView_Screen(), u"home_profile"_s);
    EXPECT_EQ(nViews(), 1);

    manager->change(view<Opponent>(u"opponent"_s), screen(u"profile"_s), WithWayBack);
    // Forgets the way back, and the hidden view to which it leads.
    manager->clear();
    EXPECT_EQ(nViews(), 1);
}

TEST_F(ViewManagerTest, OpensScreensWithArguments)
{
    manager->change(view<Home>(u"home"_s), screen(u"profile"_s, 0, Value::list({7})));
    const auto argument = [&] { return manager->currentView()->getCurrentScreen()->aScreenArgs().at(0).toText(); };
    EXPECT_EQ(argument(), u"7"_s);
    manager->reloadCurrentView(Value::list({8}));
    EXPECT_EQ(argument(), u"8"_s);

    // The arguments that the screen holds are forgotten as well.
    manager->reset();
    EXPECT_EQ(argument(), QString());
    EXPECT_EQ(game.nTimesHome, 0);

    game.sTutorial = u"home_mail"_s;
    manager->change(nullptr, screen(u"mail"_s, 1, Value::list({7})));
    EXPECT_EQ(argument(), u"tutorial"_s);
}
