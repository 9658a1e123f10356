#include "core/util/GLocale.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayCountInfo.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayPopup.h"
#include "elements/youth/GUIYouthPlayerList.h"
#include "elements/youth/GUIYouthPlayerScoutingSlotMachineContainer.h"
#include "game/calls/YouthScouting.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsPlayer.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_Button.h"
#include "play/Play.h"
#include "views/youth/screens/youthScouting/GUIScreenYouthScouting.h"
#include "views/youth/screens/youthScouting/GUIYouthScoutingPlayerWidget.h"
#include "views/youth/screens/youthSquad/GUIScreenYouthSquad.h"

namespace {

class YouthScoutingTest : public Play {
protected:
    explicit YouthScoutingTest(const QSize& screen = {1280, 720}) : Play(screen) {}

    static YouthScouting& scouting() { return *YouthScouting::getInstance(); }
    void openScouts()
    {
        open<GUIScreenYouthScouting>();
        ASSERT_TRUE(driver->waitFor([] { return bool(scouting().config()); }));
        driver->wait(1);
    }
    Ref<GUIYouthScoutingPlayerWidget> widget(int index) { return parts<GUIYouthScoutingPlayerWidget>()[index]; }
    // The two buttons of a talent. An unknown one can be scouted, by a card or without; one who was scouted can be
    // deleted or taken into the team. After DELETE they say YES and NO.
    enum Button { CardOrDelete, ScoutOrTake };
    void tap(int index, Button button) { tap(parts<GUI_KQ_Button>(widget(index))[button].get()); }
    using Play::tap;
    // Lets the scouts find out more about a talent without a card, and waits until the reels have stopped.
    void scout(int index)
    {
        tap(index, ScoutOrTake);
        driver->wait(5);
    }
    // Waits until the client has asked for news, as it does every half minute.
    void waitForNews() { driver->wait(35); }
    // Opens the window in which a card is played for a talent. Its slot is locked while no card can be played there.
    void openCardMask(const Ref<Data_youthplayer>& talent)
    {
        GUICardMaskManager::getInstance()->triggerMask(u"scouting"_s, talent);
        driver->wait(1);
    }
    bool isCardSlotLocked() { return parts<GUICardMaskCardSlot>().front()->bIsLocked(); }
    // Drags a footballer by his jersey in the list.
    void drag(const Data_youthplayer& player, const Driver::Spot& to)
    {
        const auto list = parts<GUIYouthPlayerList>().front();
        driver->drag(static_cast<Node*>(list->getJerseySlotByPlayerId(player.youthplayer_id)), to);
        driver->wait(1);
    }
    QList<Ref<Data_youthplayer>> squad(const QString& position)
    {
        QList<Ref<Data_youthplayer>> players = scouting().squad();
        players.removeIf([&](const auto& player) { return player->position != position; });
        return players;
    }
};

struct WideYouthScoutingTest : YouthScoutingTest {
    WideYouthScoutingTest() : YouthScoutingTest({2400, 1080}) {}
};

} // namespace

TEST_F(YouthScoutingTest, ScoutsFindOutHowStrongSomebodyIs)
{
    openScouts();
    shot(u"youth-scouting"_s);
    const Ref<Data_youthplayer> first = widget(1)->dataPlayer();
    EXPECT_EQ(first->strength, -1);
    host.delayCalls(4000);
    tap(1, ScoutOrTake);
    const auto reels = parts<GUIYouthPlayerScoutingSlotMachineContainer>(widget(1)).front();
    EXPECT_TRUE(reels->bIsRunning());
    shot(u"youth-scouting-reels"_s);
    host.delayCalls(0);
    ASSERT_TRUE(driver->waitFor([&] { return !reels->bIsRunning(); }));
    EXPECT_EQ(widget(1)->dataPlayer()->youthplayer_id, first->youthplayer_id);
    EXPECT_GT(widget(1)->dataPlayer()->strength, 0);
    EXPECT_TRUE(driver->sees(u"Scouted today: 1/8"_s));
    shot(u"youth-scouting-scouted"_s);
}

TEST_F(YouthScoutingTest, ARefusalStopsTheReels)
{
    openScouts();
    host.fail(GameHost::Fault::Refusal, u"setElement youthplayer scout"_s);
    tap(0, ScoutOrTake);
    tap(u"OK"_s);
    EXPECT_FALSE(parts<GUIYouthPlayerScoutingSlotMachineContainer>(widget(0)).front()->bIsRunning());
    EXPECT_TRUE(driver->sees(u"Scouted today: 0/8"_s));
}

TEST_F(YouthScoutingTest, WhoIsSentAwayGivesHisPlaceToTheNext)
{
    openScouts();
    // Three of them have a place on the screen.
    const QList<Ref<Data_youthplayer>> all = scouting().suggested(u"def"_s);
    scout(1);
    tap(1, CardOrDelete);
    EXPECT_TRUE(driver->sees(u"YES"_s));
    // Says NO.
    tap(1, ScoutOrTake);
    EXPECT_TRUE(driver->sees(u"DELETE"_s));
    tap(1, CardOrDelete);
    tap(1, CardOrDelete);
    EXPECT_EQ(widget(0)->dataPlayer()->youthplayer_id, all[0]->youthplayer_id);
    EXPECT_EQ(widget(1)->dataPlayer()->youthplayer_id, all[3]->youthplayer_id);
    EXPECT_EQ(widget(2)->dataPlayer()->youthplayer_id, all[2]->youthplayer_id);
}

TEST_F(YouthScoutingTest, WhoHasSentAllAwayReadsThatNobodyIsLeft)
{
    host.rows().row(u"v_config_youth"_s).set(u"youth_scouting_suggested"_s, 1);
    openScouts();
    const QString sNobody = GLocale::getLang(u"text_info_nodata"_s);
    scout(0);
    EXPECT_FALSE(driver->sees(sNobody));
    tap(0, CardOrDelete);
    tap(0, CardOrDelete);
    EXPECT_TRUE(driver->sees(sNobody));
    shot(u"youth-scouting-nobody"_s);
}

// A talent who could not be sent away comes back. The gateway suggests only three, so there is room for all of them.
TEST_F(YouthScoutingTest, WhoComesBackTakesNobodysPlaceIfOneIsFree)
{
    host.rows().row(u"v_config_youth"_s).set(u"youth_scouting_suggested"_s, 3);
    openScouts();
    ASSERT_EQ(scouting().suggested(u"def"_s).size(), 3);
    scout(1);
    tap(1, CardOrDelete);
    host.fail(GameHost::Fault::Refusal, u"setElement youthplayer removeScouted"_s);
    tap(1, CardOrDelete);
    tap(u"OK"_s);
    EXPECT_EQ(parts<GUIYouthScoutingPlayerWidget>().size(), 3);
}

// After a youth match all is read anew. The server's order is another one than that on the screen, where somebody has
// taken the place of a deleted talent.
TEST_F(YouthScoutingTest, EverybodyStaysInHisPlace)
{
    openScouts();
    scout(1);
    tap(1, CardOrDelete);
    tap(1, CardOrDelete);
    const auto shown = [&] {
        QList<qint64> ids;
        for (int i = 0; i < 3; ++i)
            ids.append(widget(i)->dataPlayer()->youthplayer_id);
        return ids;
    };
    const QList<qint64> before = shown();
    host.gateway().outdate(u"getData"_s, u"youthPlayers"_s, u"youthplayer_match_update"_s);
    waitForNews();
    EXPECT_EQ(shown(), before);
}

TEST_F(YouthScoutingTest, WhoJoinsTheSquadTakesAPlaceInIt)
{
    openScouts();
    scout(0);
    const qint64 newcomer = widget(0)->dataPlayer()->youthplayer_id;
    tap(0, ScoutOrTake);
    const auto defenders = squad(u"def"_s);
    shot(u"youth-scouting-exchange"_s);
    // A defender joins, so only a defender can make room for him. BACK becomes CANCEL as soon as one is chosen.
    drag(*squad(u"mid"_s).first(), u"released"_s);
    EXPECT_TRUE(driver->sees(u"BACK"_s));
    drag(*defenders[1], u"released"_s);
    EXPECT_TRUE(driver->sees(u"CANCEL"_s));
    shot(u"youth-scouting-exchange-chosen"_s);
    tap(u"CANCEL"_s);
    drag(*defenders[2], u"released"_s);
    tap(u"OK"_s);
    QSet<qint64> ids;
    for (const Ref<Data_youthplayer>& player : squad(u"def"_s))
        ids += player->youthplayer_id;
    EXPECT_TRUE(ids.contains(newcomer));
    EXPECT_TRUE(ids.contains(defenders[1]->youthplayer_id));
    EXPECT_FALSE(ids.contains(defenders[2]->youthplayer_id));
    EXPECT_EQ(parts<GUIYouthPlayerList>().front()->getCurrentPlayerData().size(), scouting().squad().size());
    EXPECT_NE(host.rows().byId(u"youthplayer"_s, defenders[2]->youthplayer_id)[u"released"_s].toInt(), 0);
    shot(u"youth-scouting-recruited"_s);
}

// The first tap takes back whom he has chosen, and lets the button say BACK.
TEST_F(YouthScoutingTest, TwoQuickTapsOnCancelStayInTheExchange)
{
    openScouts();
    scout(0);
    tap(0, ScoutOrTake);
    drag(*squad(u"def"_s)[1], u"released"_s);
    const QPointF cancel = driver->placeOf(u"CANCEL"_s);
    driver->tapAtOnce(cancel);
    driver->wait(0.15);
    driver->tapAtOnce(cancel);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"acceptExchange"_s));
}

// The player taps the jersey of one footballer, and then the name of another one.
TEST_F(YouthScoutingTest, TheMarkedOneMakesRoom)
{
    openScouts();
    scout(0);
    tap(0, ScoutOrTake);
    const auto defenders = squad(u"def"_s);
    const auto tapJersey = [&] {
        const auto list = parts<GUIYouthPlayerList>().front();
        tap(static_cast<Node*>(list->getJerseySlotByPlayerId(defenders[0]->youthplayer_id)));
    };
    tapJersey();
    tap(defenders[3]->surname);
    tap(u"released"_s);
    EXPECT_TRUE(driver->sees(UtilsPlayer::getName(*defenders[3], UtilsPlayer::WithoutNickname).toUpper()));
    tap(u"CANCEL"_s);
    // What he has chosen counts until he goes back.
    tapJersey();
    tap(u"BACK"_s);
    tap(0, ScoutOrTake);
    tap(u"released"_s);
    EXPECT_FALSE(as<GUI_KQ_Button>(driver->find(u"acceptExchange"_s))->bEnabled());
}

TEST_F(YouthScoutingTest, WhoHasLeftTheClubCannotBeExchanged)
{
    openScouts();
    scout(0);
    const Ref<Data_youthplayer> newcomer = widget(0)->dataPlayer(), leaver = squad(u"def"_s)[1];
    const auto leaves = [&](const Data_youthplayer& player) {
        Value row = host.rows().byId(u"youthplayer"_s, player.youthplayer_id);
        row.set(u"released"_s, 1);
        host.gateway().push(u"youthplayer"_s, row);
        waitForNews();
    };
    tap(0, ScoutOrTake);
    drag(*leaver, u"released"_s);
    const QString leaverName = UtilsPlayer::getName(*leaver, UtilsPlayer::WithoutNickname).toUpper();
    EXPECT_TRUE(driver->sees(leaverName));
    // After a youth match all is read anew, and the choice stays.
    host.gateway().outdate(u"getData"_s, u"youthPlayers"_s, u"youthplayer_match_update"_s);
    waitForNews();
    EXPECT_TRUE(driver->sees(leaverName));
    leaves(*leaver);
    EXPECT_FALSE(driver->sees(leaverName));
    EXPECT_FALSE(as<GUI_KQ_Button>(driver->find(u"acceptExchange"_s))->bEnabled());
    // Another defender can make room, until the newcomer himself goes elsewhere.
    drag(*squad(u"def"_s)[1], u"released"_s);
    EXPECT_TRUE(as<GUI_KQ_Button>(driver->find(u"acceptExchange"_s))->bEnabled());
    leaves(*newcomer);
    EXPECT_FALSE(driver->sees(u"acceptExchange"_s));
    EXPECT_NE(widget(0)->dataPlayer()->youthplayer_id, newcomer->youthplayer_id);
}

// The squad may be another one since it was read, so the next screen of the youth asks anew.
TEST_F(YouthScoutingTest, WhatWasReadIsForgottenOnTheWayOut)
{
    open<GUIScreenYouthSquad>();
    openScouts();
    const int nReads = host.count(u"getData youthPlayers"_s);
    open<GUIScreenYouthSquad>();
    EXPECT_EQ(host.count(u"getData youthPlayers"_s), nReads + 1);
}

TEST_F(YouthScoutingTest, AnOpenCardMaskKnowsTheNewDay)
{
    Value rules = host.rows().row(u"v_config_youth"_s);
    // No day has more scoutings than these.
    rules.set(u"youth_scoutings_today"_s, 8);
    openScouts();
    openCardMask(widget(0)->dataPlayer());
    EXPECT_TRUE(driver->sees(u"Scoutings left today: 0"_s));
    rules.set(u"youth_scoutings_today"_s, 0);
    host.gateway().push(u"v_config_youth"_s, rules);
    waitForNews();
    EXPECT_TRUE(driver->sees(u"Scoutings left today: 8"_s));
    EXPECT_FALSE(isCardSlotLocked());
}

// The day's free scoutings end before the others, for which the player needs cards.
TEST_F(YouthScoutingTest, WhoCanScoutNoMoreReadsWhy)
{
    Value rules = host.rows().row(u"v_config_youth"_s);
    rules.set(u"youth_scoutings_today"_s, 3);
    rules.set(u"youth_scoutings_free"_s, 3);
    openScouts();
    tap(u"SCOUT"_s);
    EXPECT_TRUE(driver->sees(u"free scoutings of today"_s));
    shot(u"youth-scouting-needs-card"_s);
    rules.set(u"youth_scoutings_today"_s, 8);
    host.gateway().push(u"v_config_youth"_s, rules);
    waitForNews();
    for (const QString& sButton : {u"SCOUT"_s, u"CARD"_s}) {
        tap(sButton);
        EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_scouting_done"_s))) << qPrintable(sButton);
    }
}

TEST_F(YouthScoutingTest, TheListOfUpgradesStaysOpenWhileNothingIsNew)
{
    openScouts();
    tap(parts<GUIUpgradesDisplayCountInfo>().front().get());
    ASSERT_FALSE(parts<GUIUpgradesDisplayPopup>().empty());
    host.gateway().push(u"v_config_youth"_s, host.rows().row(u"v_config_youth"_s).copyOfMembers());
    // The list closes by itself before the client would ask for news.
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    EXPECT_FALSE(parts<GUIUpgradesDisplayPopup>().empty());
}

TEST_F(YouthScoutingTest, AnOpenCardMaskKnowsWhoWasScoutedBesideIt)
{
    openScouts();
    openCardMask(widget(0)->dataPlayer());
    const auto selector = parts<GUIYouthPlayerSelector>().front();
    for (const int nPlace : {1, 0, 2}) {
        scouting().scout(*widget(nPlace)->dataPlayer());
        driver->wait(5);
        selector->selectPlayer(widget(nPlace)->dataPlayer()->youthplayer_id);
        driver->wait(1);
        EXPECT_GT(selector->getSelectedYouthPlayer()->strength, 0) << nPlace;
        EXPECT_TRUE(isCardSlotLocked()) << nPlace;
    }
    EXPECT_TRUE(driver->sees(u"Your scouts know all players of this position."_s));
    GUICardMaskManager::getInstance()->closeCurrent();
    openCardMask(widget(0)->dataPlayer());
    EXPECT_TRUE(driver->sees(u"Your scouts know all players of this position."_s));
}

TEST_F(YouthScoutingTest, NoCardIsPlayedForTalentsWhoHaveLeft)
{
    openScouts();
    const QList<Ref<Data_youthplayer>> players = scouting().suggested(u"mid"_s);
    openCardMask(players.first());
    EXPECT_FALSE(isCardSlotLocked());
    for (const Ref<Data_youthplayer>& player : players) {
        Value row = host.rows().byId(u"youthplayer"_s, player->youthplayer_id);
        row.set(u"released"_s, 1);
        host.gateway().push(u"youthplayer"_s, row);
    }
    EXPECT_TRUE(driver->waitFor([&] { return isCardSlotLocked(); }, 60));
}

TEST_F(WideYouthScoutingTest, Pleases)
{
    openScouts();
    shot(u"youth-scouting-wide"_s);
}
