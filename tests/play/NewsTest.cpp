// The strip of news: each kind of event is opened, followed and collected, and what comes meanwhile disturbs nobody.

#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "frame/GameLayer.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/news/BaseUserEventBubble.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "frame/news/GUIWindowUsereventLog.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataNews.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "play/OnlyNews.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/finances/GUIScreenFinances.h"

namespace {

class NewsTest : public Play {
protected:
    NewsTest() : Play({1024, 768}) { open<GUIScreenFinances>(); }

    std::vector<Ref<GUIUserEventsIconBarIcon>> icons() const { return newsIcons(*driver); }
    Ref<BaseUserEventBubble> bubble() const
    {
        const auto bubbles = parts<BaseUserEventBubble>();
        return bubbles.empty() ? nullptr : bubbles.front();
    }
    void tapIcon(int place) { tap(icons().at(std::size_t(place)).get()); }
    // A tap beside the bubble closes it.
    void tapElsewhere() { tap(QPointF(500, 760)); }
    // The icon of the log carries no event.
    void openLog() { tap(parts<GUIUserEventsIconBarIcon>().front().get()); }
    // Replaces all news by these.
    void tell(const QList<Value>& events)
    {
        tellOnly(host, events);
        driver->wait(1);
    }
    // Follows the event's link to another screen, or to a window.
    void followLink(const Value& event)
    {
        const Value kind = event[u"data_user_event"_s];
        tap(GLocale::getLang(u"label_"_s + kind[u"go_to_label"_s].toText()));
        driver->wait(2);
        const auto windows = parts<GUIWindow>();
        // This link opens the card book, which is neither a screen nor a window.
        const bool isInBook = kind[u"go_to"_s].toText() == u"carddeck";
        const Ref<GUICardDeck>& book = game().gameLayer()->cardDeck();
        EXPECT_EQ(book->bIsVisible(), isInBook);
        EXPECT_TRUE(isInBook || !windows.empty() || !as<GUIScreenFinances>(currentScreen()));
        // Only a reward that waits may cover where it leads.
        EXPECT_TRUE(!bubble() || driver->sees(u"COLLECT"_s));
        for (const auto& window : windows)
            window->close();
        book->closeBook();
        driver->wait(1);
    }
    // Such news go when the player has dealt with them, and not when he has read them.
    static constexpr int Sticky = 2;
    // Makes news. Without an id they get one from their name.
    static Value event(const QString& name, int sticky = 0, int id = 0)
    {
        return Value::record({{u"club_user_event_id"_s, id > 0 ? id : int(qHash(name) % 100000) + 1000},
                              {u"active_stamp"_s, 1'000'000},
                              {u"title"_s, name},
                              {u"text"_s, u"It is about "_s + name},
                              {u"data_user_event"_s, Value::record({{u"user_event_id"_s, int(qHash(name) % 100000)},
                                                                    {u"name"_s, name},
                                                                    {u"sticky"_s, sticky}})}});
    }
    // Returns past news of that kind, made new once more.
    Value past(const QString& sName)
    {
        for (const Value& event : host.rows().table(u"club_user_event_history"_s))
            if (event[u"data_user_event"_s][u"name"_s].toText() == sName)
                return newsAgain(event.deepCopy());
        return {};
    }
    // Returns how many news the client has told the host to be read.
    int viewed() const { return host.count(u"processData userEvents viewed"_s); }
};

// The host's past news have one of each kind.
TEST_F(NewsTest, EveryKindOpensAndLeadsOn)
{
    QList<Value> kinds = host.rows().table(u"club_user_event"_s);
    for (const Value& past : host.rows().table(u"club_user_event_history"_s))
        kinds.append(newsAgain(past));
    ASSERT_GT(kinds.size(), 60);
    for (const Value& kind : kinds) {
        const QString name = kind[u"data_user_event"_s][u"name"_s].toText();
        SCOPED_TRACE(name.toStdString());
        tell({kind});
        ASSERT_EQ(icons().size(), 1);
        tapIcon(0);
        ASSERT_TRUE(bubble());
        shot(u"news-"_s + name);
        if (const QString place = kind[u"data_user_event"_s][u"go_to"_s].toText(); !place.isEmpty()) {
            followLink(kind);
            tapElsewhere();
            open<GUIScreenFinances>();
            if (!icons().empty())
                tapIcon(0);
        }
        if (driver->sees(u"COLLECT"_s)) {
            tap(u"COLLECT"_s);
            EXPECT_FALSE(bubble());
            EXPECT_TRUE(icons().empty());
        }
        tapElsewhere();
        EXPECT_FALSE(bubble());
    }
}

// The button of the news leads to the stadium, where he still is when the next ones come.
TEST_F(NewsTest, WhoIsThereAlreadyIsNotLedAway)
{
    const Value built = host.rows().byId(u"club_user_event"_s, 403).deepCopy();
    Ref<GUIScreen> stadium;
    for (const bool bIsThere : {false, true}) {
        tell({built});
        tapIcon(0);
        tap(u"STADIUM"_s);
        EXPECT_FALSE(bubble());
        EXPECT_EQ(currentScreen() == stadium.get(), bIsThere);
        stadium = currentScreen();
    }
}

TEST_F(NewsTest, WhatWasReadGoesAndTheNextOneOpens)
{
    tell({event(u"A"_s), event(u"B"_s, Sticky), event(u"C"_s), event(u"D"_s)});
    tapIcon(0);
    EXPECT_TRUE(driver->sees(u"It is about A"_s));
    // A press on the icon of C closes A, whose icon goes while the finger still rests.
    driver->hold(icons()[2].get(), 0.6);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"It is about C"_s));
    EXPECT_EQ(icons().size(), 3);
    EXPECT_EQ(viewed(), 1);

    // C goes, too. B stays after it was read.
    tapIcon(0);
    EXPECT_TRUE(driver->sees(u"It is about B"_s));
    EXPECT_EQ(viewed(), 2);
    // A second tap on its icon leaves B open.
    tapIcon(0);
    EXPECT_TRUE(driver->sees(u"It is about B"_s));
    tapElsewhere();
    EXPECT_FALSE(bubble());
    EXPECT_EQ(icons().size(), 2);
    EXPECT_EQ(viewed(), 2);
}

// Once a reward is collected, the next icon moves up.
TEST_F(NewsTest, WhoHasCollectedGoesOnAtOnce)
{
    const Value won = host.rows().byId(u"club_user_event"_s, 404).deepCopy();
    tell({won, event(u"B"_s)});
    const QPointF next = driver->placeOf(icons().front().get());
    tapIcon(0);
    driver->tap(u"COLLECT"_s);
    ASSERT_TRUE(driver->waitFor([this] { return icons().size() == 1; }, 2));
    driver->tapAtOnce(next);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"It is about B"_s));
}

// News without words get those of their kind from the language file. What is put into them may be the key
// of another text, between ##.
TEST_F(NewsTest, WhatTheServerOnlyNamesIsSaidInWords)
{
    Value promoted = event(u"level_up"_s, Sticky);
    for (const QString& own : {u"title"_s, u"text"_s})
        promoted.set(own, u""_s);
    promoted.set(u"locas"_s, Value::record({{u"0"_s, u"##label_staff_coach##"}}));
    tell({promoted});
    tapIcon(0);
    shot(u"news-named"_s);
    EXPECT_TRUE(driver->sees(u"Level %1 reached"_s.arg(GLocale::getLang(u"label_staff_coach"_s))));
}

// The picture of a fortnight has its number on it.
TEST_F(NewsTest, ThreePremiumDaysAreNotShownAsAFortnight)
{
    constexpr int DuelWon = 409;
    const Value won = host.rows().byId(u"club_user_event"_s, DuelWon).deepCopy();
    Value prize = won[u"v_rewards"_s].at(0)[u"entity"_s];
    prize.set(u"v_torvel_1on1_reward_item_type"_s, u"premium"_s);
    prize.set(u"amount"_s, 3);
    tell({won});
    tapIcon(0);
    shot(u"news-premium-days"_s);
    EXPECT_TRUE(driver->sees(u"3 premium days"_s));
    EXPECT_TRUE(std::ranges::none_of(parts<GUIImage>(bubble()),
                                     [](const auto& image) { return image->sImage() == u"shop/kq_premium_14.swf"; }));
}

TEST_F(NewsTest, NewEventsNeitherCloseNorMoveTheOneThatIsRead)
{
    const QList<Value> known = {event(u"A"_s), event(u"B"_s)};
    tell(known);
    tapIcon(1);
    const QPointF place = bubble()->localToGlobal({});
    tell({event(u"New"_s), event(u"Newer"_s), known[0], known[1]});
    ASSERT_TRUE(bubble());
    EXPECT_EQ(bubble()->localToGlobal({}), place);
    EXPECT_EQ(icons().size(), 4);
    EXPECT_EQ(icons()[1]->event()->title, u"B");
    // News that the gateway takes back go unread.
    tell({known[0]});
    EXPECT_FALSE(bubble());
    EXPECT_EQ(icons().size(), 1);
    EXPECT_EQ(viewed(), 0);
}

// The news come between the press and its end.
TEST_F(NewsTest, ATapOnAnIconOutlivesNews)
{
    const QList<Value> known = {event(u"A"_s), event(u"B"_s)};
    tell(known);
    const QPointF place = driver->placeOf(icons()[1].get());
    Pointer::getInstance()->press(place);
    tell(known + QList{event(u"C"_s)});
    Pointer::getInstance()->release(place);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"It is about B"_s));
    EXPECT_EQ(icons().size(), 3);
    // After that the icons stand in the order of the news again.
    tapElsewhere();
    driver->wait(1);
    tell({event(u"New"_s), event(u"A"_s), event(u"C"_s)});
    EXPECT_EQ(icons()[1]->event()->title, u"A");
}

// The icon of A stands above that of C, and so stays under the finger when C has gone and A opens.
TEST_F(NewsTest, WhatOpensUnderTheFingerStaysOpenWhenThatIsLifted)
{
    tell({event(u"A"_s), event(u"B"_s), event(u"C"_s)});
    tapIcon(2);
    driver->hold(icons()[0].get(), 0.6);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"It is about A"_s));
    EXPECT_EQ(icons().size(), 2);
    EXPECT_EQ(viewed(), 1);
    // The next tap there closes it.
    tapIcon(0);
    EXPECT_FALSE(bubble());
    EXPECT_EQ(viewed(), 2);
}

TEST_F(NewsTest, AnOfferEndsInTimeHoweverOftenItIsOpened)
{
    Value offer = past(u"event_offer_team_spirit"_s);
    offer[u"data_user_event"_s].set(u"sticky"_s, Sticky);
    // The offer ends an hour after its stamp, and names no other end.
    offer[u"locas"_s].remove(u"end"_s);
    offer[u"locas"_s].set(u"offerDuration"_s, 3600);
    offer.set(u"change_stamp"_s, host.time());
    tell({offer});
    tapIcon(0);
    EXPECT_TRUE(driver->sees(u"59:"_s));
    tapElsewhere();
    driver->wait(100);
    // All news come again with each new one.
    tell({offer});
    tapIcon(0);
    EXPECT_TRUE(driver->sees(u"58:"_s));
}

TEST_F(NewsTest, APresentMayComeUnderTheNameOfAnOffer)
{
    Value present = event(u"offer_general"_s, Sticky);
    const Value package = Value::record(
        {{u"v_package_name"_s, u"seasonpass"},
         {u"v_incentive_package_items"_s, Value::list({Value::record({{u"type"_s, u"stars"}, {u"amount"_s, 50}})})}});
    const Value reward = Value::record({{u"reward_type"_s, u"incentive"}, {u"entity"_s, package}});
    present.set(u"v_rewards"_s, Value::list({reward}));
    tell({present});
    tapIcon(0);
    EXPECT_TRUE(driver->sees(u"50"_s));
}

// A bubble stays open while the player looks elsewhere, and money comes and goes.
TEST_F(NewsTest, ABubbleShowsWhatTheClubHasNow)
{
    const auto hear = [this](const QString& column, int nValue) {
        host.gateway().push(u"v_club_resources"_s, Value::record({{column, nValue}}));
        NotificationSystem::getInstance()->forceTick();
        driver->wait(1);
    };
    tell({past(u"bankrupt_started"_s)});
    tapIcon(0);
    hear(u"money"_s, -7654);
    const QString sDebt = Conversion::currency(-7654);
    EXPECT_EQ(std::ranges::count(parts<GUIText>(bubble()), sDebt, &GUIText::sText), 1);
    tapElsewhere();

    tell({});
    host.world().oneOnOne().challengePlayer(host.rows().byId(u"club"_s, 7003));
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    ASSERT_TRUE(game().gameLayer()->userEvents()->openChallenge());
    driver->wait(1);
    hear(u"matchpoints"_s, 76);
    EXPECT_EQ(std::ranges::count(parts<GUIText>(bubble()), u"76"_s, &GUIText::sText), 1);
}

// There are more news than icons, and the challenge is the last.
TEST_F(NewsTest, AChallengeBehindTheOthersIsFound)
{
    QList<Value> many;
    for (int i = 0; i < 8; ++i)
        many.append(event(u"Event %1"_s.arg(i), 0, 2000 + i));
    Value challenge = event(u"1on1_challenged"_s, Sticky);
    challenge[u"data_user_event"_s].set(u"category"_s, u"torvel1on1");
    many.append(challenge);
    tell(many);
    EXPECT_EQ(icons().size(), GUIUserEventsIconBar::MAX_ICONS);
    EXPECT_TRUE(game().gameLayer()->userEvents()->openChallenge());
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"It is about 1on1_challenged"_s));
    tell({event(u"A"_s)});
    EXPECT_FALSE(game().gameLayer()->userEvents()->openChallenge());
}

TEST_F(NewsTest, TheTombolaRevealsItsWinnerAndLeadsToTheFair)
{
    for (const Value& event : host.rows().table(u"club_user_event"_s)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() == u"tombola_pull")
            tell({event});
    }
    tapIcon(0);
    tap(u"START"_s);
    driver->wait(3);
    EXPECT_TRUE(driver->sees(u"Nordvik Boldklubb"_s));
    shot(u"news-tombola-winner"_s);
    tap(u"TO THE FAIR"_s);
    EXPECT_FALSE(bubble());
    EXPECT_FALSE(as<GUIScreenFinances>(currentScreen()));

    // The log tells the same news, and does not stay in front of the fair.
    open<GUIScreenFinances>();
    openLog();
    ASSERT_TRUE(driver->sees(u"START"_s));
    tap(u"START"_s);
    driver->wait(3);
    tap(u"TO THE FAIR"_s);
    EXPECT_TRUE(parts<GUIWindowUsereventLog>().empty());
    EXPECT_FALSE(as<GUIScreenFinances>(currentScreen()));
}

TEST_F(NewsTest, TheLogOffersARewardOnce)
{
    openLog();
    const auto list = parts<GUIDataGrid>(parts<GUIWindowUsereventLog>().front()).front();
    const auto select = [&](const QString& name) {
        for (int i = 0; i < list->getNumOfRows(); ++i) {
            const auto* event = as<Data_club_user_event>(list->getRowAt(i)->data());
            if (event && event->data_user_event->name == name)
                list->selectRow(i);
        }
        driver->wait(0.2);
    };
    select(u"masters_eliminated"_s);
    tap(u"COLLECT"_s);
    select(u"match_draw"_s);
    select(u"masters_eliminated"_s);
    EXPECT_FALSE(driver->sees(u"COLLECT"_s));
}

TEST_F(NewsTest, TheLogShowsWhatHasPassed)
{
    // It has one of each kind, once also that has happened which the player's club was spared.
    for (Value event : host.rows().table(u"club_user_event_history"_s))
        event.set(u"club_id"_s, host.rows().row(u"club.own"_s)[u"club_id"_s]);
    openLog();
    const auto windows = parts<GUIWindowUsereventLog>();
    ASSERT_EQ(windows.size(), 1);
    shot(u"news-log"_s);
    const auto list = parts<GUIDataGrid>(windows.front()).front();
    const int rows = int(host.rows().table(u"club_user_event_history"_s).size());
    EXPECT_EQ(list->getNumOfRows(), rows);
    for (int i = 0; i < rows; ++i) {
        list->selectRow(i);
        driver->wait(0.2);
        // "!!" marks a text that the language file lacks.
        EXPECT_FALSE(driver->sees(u"!!"_s)) << i;
    }
}

} // namespace
