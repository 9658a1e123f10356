#include "core/datas/DataVect.h"
#include "core/util/Conversion.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIMultiList.h"
#include "play/Play.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"

namespace {

// The ids of two footballers, and of their club.
constexpr int Keeper = 31001, Delacour = 31015, OwnClub = 7001;

// The button "mode" leads from the list alone to the list beside a profile, and back.
struct SquadTest : Play {
    SquadTest() : Play({1024, 768}) {}

    // The seconds after which the client has asked for news by itself.
    static constexpr double NextCall = 31;
};
struct WideSquadTest : Play {
    WideSquadTest() : Play({2400, 1080}) {}
};

} // namespace

TEST_F(SquadTest, LeadsFromTheListToEachPlayerAndBack)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    shot(u"squad-list"_s);
    const QList<Ref<Data_player>> players = screen->playerList()->getCurrentPlayerData();
    ASSERT_GT(players.size(), 10);
    EXPECT_EQ(players.first()->position, u"kep");
    EXPECT_EQ(players.last()->position, u"off");

    tap(players[3]->surname);
    EXPECT_EQ(screen->squadList()->dataPlayer(), players[3]);
    EXPECT_TRUE(driver->sees(
        u"%1 %2 %3"_s.arg(players[3]->trikot_number).arg(players[3]->firstname, players[3]->surname).toUpper()));
    shot(u"squad-condition"_s);
    tap(u"mode"_s);
    EXPECT_TRUE(driver->sees(players[3]->surname));
}

TEST_F(WideSquadTest, Opens)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    shot(u"squad-list-2400"_s);
    tap(screen->playerList()->getCurrentPlayerData().at(1)->surname);
    shot(u"squad-condition-2400"_s);
}

TEST_F(SquadTest, FollowsSalesPurchasesAndSorting)
{
    startAndLogIn();
    GUIScreenPlayer* screen =
        open<GUIScreenPlayer>(DataStorage::dataVectPlayer()->getElementById<Data_player>(Delacour));
    const auto squad = [&] {
        QList<qint64> ids;
        for (const Ref<Data_player>& player : screen->playerList()->getCurrentPlayerData())
            ids.append(player->player_id);
        return ids;
    };
    const auto push = [&](const Value& row) {
        host.gateway().push(u"player"_s, row);
        driver->wait(NextCall);
    };
    const auto shown = [&] { return screen->squadList()->dataPlayer()->player_id; };
    EXPECT_EQ(shown(), Delacour);
    shot(u"squad-middle"_s);
    EXPECT_TRUE(driver->sees(u"Delacour"_s));

    // A footballer above Delacour in the list leaves the club. Delacour stays on view.
    const QList<qint64> before = squad();
    push(Value::record({{u"player_id"_s, before[2]}, {u"club_id"_s, 0}}));
    EXPECT_EQ(squad().size(), before.size() - 1);
    EXPECT_EQ(shown(), Delacour);
    EXPECT_EQ(screen->playerList()->getSelectedPlayer()->player_id, Delacour);
    // The size of the squad, which had 25 footballers, and the most that it may have.
    EXPECT_TRUE(driver->sees(u"24 / 30"_s));
    // Delacour leaves, and the next one is shown. Another message about somebody who has gone adds nobody.
    const QList<qint64> left = squad();
    push(Value::record({{u"player_id"_s, Delacour}, {u"club_id"_s, 0}}));
    push(Value::record({{u"player_id"_s, Delacour}, {u"club_id"_s, 0}}));
    EXPECT_EQ(squad().size(), left.size() - 1);
    EXPECT_EQ(shown(), left[left.indexOf(Delacour) + 1]);

    // Delacour comes back as a defender, and stands behind two keepers and the seven other defenders.
    push(Value::record({{u"player_id"_s, Delacour}, {u"club_id"_s, OwnClub}, {u"position"_s, u"def"}}));
    EXPECT_EQ(squad().indexOf(Delacour), 9);
    const qint64 nShown = shown();
    tap(u"Str."_s);
    const QList<Ref<Data_player>> sorted = screen->playerList()->getCurrentPlayerData();
    EXPECT_TRUE(std::ranges::is_sorted(sorted, {}, &Data_player::strength));
    EXPECT_EQ(screen->playerList()->getSelectedPlayer()->player_id, nShown);
    // The list alone and the list with a profile have the same order, and the way back leads to the same footballer.
    tap(u"mode"_s);
    EXPECT_EQ(squad().first(), sorted.first()->player_id);
    tap(u"mode"_s);
    EXPECT_EQ(shown(), nShown);
    EXPECT_EQ(squad().first(), sorted.first()->player_id);
    // A footballer who joins now comes into this order.
    push(Value::record({{u"player_id"_s, before[2]}, {u"club_id"_s, OwnClub}}));
    EXPECT_EQ(squad().size(), before.size());
    EXPECT_TRUE(std::ranges::is_sorted(screen->playerList()->getCurrentPlayerData(), {}, &Data_player::strength));
}

TEST_F(SquadTest, BothFormsOfTheListKeepTheChosenOrder)
{
    startAndLogIn();
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    const auto squad = [&] { return screen->playerList()->getCurrentPlayerData(); };
    // Footballers of the same age stand in the order of their strengths.
    tap(u"Str."_s);
    tap(u"Age"_s);
    const QList<Ref<Data_player>> before = squad();
    tap(u"mode"_s);
    EXPECT_EQ(squad(), before);
    // Whose age changes is in his place as soon as the list is wide again.
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, before.first()->player_id}, {u"age"_s, 26}}));
    driver->wait(NextCall);
    tap(u"mode"_s);
    const auto age = [](const Ref<Data_player>& player) { return player->age; };
    const QList<Ref<Data_player>> after = squad();
    EXPECT_TRUE(std::ranges::is_sorted(after, {}, age) || std::ranges::is_sorted(after, std::greater(), age));
    EXPECT_NE(after.first()->player_id, before.first()->player_id);
}

// The list becomes narrow and scrolls, so that another footballer comes under the finger.
TEST_F(SquadTest, TwoQuickTapsOnAFootballerOpenHisProfile)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    const Ref<Data_player> player = screen->playerList()->getCurrentPlayerData()[6];
    const QPointF place = driver->placeOf(player->surname);
    driver->tapAtOnce(place);
    driver->wait(0.2);
    driver->tapAtOnce(place);
    driver->wait(1);
    EXPECT_EQ(screen->squadList()->dataPlayer()->surname, player->surname);
}

// A footballer leaves the list just before the player taps one below him, so that another one lies under the finger.
TEST_F(SquadTest, WhoHasMovedUnderTheFingerIsNotTapped)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    GUIPlayerList& list = *screen->playerList();
    const qint64 nBefore = list.getSelectedPlayer() ? list.getSelectedPlayer()->player_id : 0;
    const int nPlayers = int(list.getCurrentPlayerData().size());
    const QPointF place = driver->placeOf(list.getCurrentPlayerData()[5]->surname);
    host.gateway().push(
        u"player"_s, Value::record({{u"player_id"_s, list.getCurrentPlayerData()[2]->player_id}, {u"club_id"_s, 0}}));
    ASSERT_TRUE(driver->waitFor([&] { return list.getCurrentPlayerData().size() < nPlayers; }, NextCall));
    driver->tapAtOnce(place);
    driver->wait(0.3);
    EXPECT_EQ(list.getSelectedPlayer() ? list.getSelectedPlayer()->player_id : 0, nBefore);
    // A moment later the player has seen the change.
    const Ref<Data_player> now = list.getCurrentPlayerData()[5];
    driver->tapAtOnce(place);
    driver->wait(1);
    EXPECT_EQ(screen->squadList()->dataPlayer(), now);
}

// When an auction ends, the gateway sends the whole squad. Here the keeper has gone, and Delacour has another name.
TEST_F(SquadTest, FollowsAWholeNewSquad)
{
    startAndLogIn();
    open<GUIScreenPlayer>(DataStorage::dataVectPlayer()->getElementById<Data_player>(Delacour));
    Value squad = Value::list();
    for (const Value& row : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, OwnClub}}))) {
        Value player = row.copyOfMembers();
        if (player[u"player_id"_s].toInt() == Delacour)
            player.set(u"surname"_s, u"Delatour");
        if (player[u"player_id"_s].toInt() != Keeper)
            squad.append(player);
    }
    EXPECT_TRUE(driver->sees(u"25 / 30"_s));
    host.gateway().push(u"v_datastorageplayer"_s, Value::record({{u"player"_s, squad}}));
    driver->wait(NextCall);
    EXPECT_TRUE(driver->sees(u"24 / 30"_s));
    EXPECT_TRUE(driver->sees(u"16 PIERRE DELATOUR"_s));
}

TEST_F(SquadTest, ShowsLongNamesAndAmountsToTheirEnd)
{
    host.rows().write(u"player"_s, Value::record({{u"player_id"_s, Keeper},
                                                  {u"firstname"_s, u"Maximilian-Ferdinand"},
                                                  {u"surname"_s, u"Papastathopoulos"},
                                                  {u"v_max_sv"_s, 1234567890}}));
    open<GUIScreenPlayer>();
    EXPECT_TRUE(driver->sees(Conversion::currency(1234567890)));
    tap(u"Papastathopoulos"_s);
    EXPECT_TRUE(driver->sees(u"1 MAXIMILIAN-FERDINAND PAPASTATHOPOULOS"_s));
    shot(u"squad-long-name"_s);
}

// A link to a footballer who has left the club opens the list without a profile.
TEST_F(SquadTest, WhoWasSoldLeadsToTheList)
{
    open<GUIScreenPlayer>();
    const Ref<Data_player> sold = DataStorage::dataVectPlayer()->getElementById<Data_player>(Delacour);
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, Delacour}, {u"club_id"_s, 0}}));
    driver->wait(NextCall);
    EXPECT_FALSE(open<GUIScreenPlayer>(sold)->squadList()->playerProfile());
}

// If the question about a new contract stayed, its "OK" would do nothing.
TEST_F(SquadTest, AQuestionAboutAFootballerEndsWhenAllIsReadAnew)
{
    startAndLogIn();
    auto* screen = open<GUIScreenPlayer>(DataStorage::dataVectPlayer()->getElementById<Data_player>(Delacour));
    screen->squadList()->playerProfile()->selectProfileTab(GUIUserPlayerProfile::CONTRACT);
    driver->wait(1);
    tap(u"8 weeks"_s);
    ASSERT_TRUE(driver->sees(u"OK"_s));
    game().rebuild(u"reset"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"OK"_s));
}

TEST_F(SquadTest, LeftOpenOverAMatchItMarksWhoPlaysInTheNextOne)
{
    open<GUIScreenPlayer>();
    // Saves a line-up for the next match in which not all places are filled. The one after that has a full one.
    tap(u"Line-up"_s);
    driver->drag(u"place10"_s, u"4-3-3"_s);
    tap(u"save"_s);
    tap(u"save"_s);
    driver->wait(4);
    tap(u"Squad"_s);
    const auto countStarters = [] {
        const auto players = as<GUIScreenPlayer>(currentScreen())->playerList()->getCurrentPlayerData();
        return std::ranges::count_if(players, [](const auto& p) { return p->get(u"nFieldIndicator"_s).toInt() == 1; });
    };
    ASSERT_LT(countStarters(), 11);
    constexpr double Day = 86'400'000;
    driver->clock.sleep(Day);
    EXPECT_TRUE(driver->waitFor([&] { return countStarters() == 11; }, 100));
}

TEST_F(SquadTest, ColumnsChangeOnlyWhenAsked)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    tap(u"columns"_s);
    shot(u"squad-columns"_s);
    // Unticks these columns, and changes his mind: a new value in one of them is still seen.
    driver->tap(u"Condition"_s);
    tap(u"CANCEL"_s);
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, Keeper}, {u"prop_stamina"_s, 11}}));
    driver->wait(NextCall);
    EXPECT_TRUE(driver->sees(u"11"_s));

    tap(u"columns"_s);
    driver->tap(u"Skills"_s);
    driver->tap(u"Bookings"_s);
    driver->tap(u"Narrow rows"_s);
    tap(u"SHOW"_s);
    shot(u"squad-narrow"_s);
    // Five groups of columns were ticked, and Skills and Bookings are new. Together they have so many columns.
    EXPECT_EQ(screen->playerList()->multiList()->dgContentRightSection()->getNumOfCols(), 16);

    // Beside a profile the list still knows whose that is.
    const Ref<Data_player> player = screen->playerList()->getCurrentPlayerData().at(3);
    tap(player->surname);
    tap(u"columns"_s);
    driver->tap(u"Skills"_s);
    tap(u"SHOW"_s);
    EXPECT_EQ(screen->playerList()->getSelectedPlayer(), player);
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, player->player_id}, {u"club_id"_s, 0}}));
    driver->wait(NextCall);
    EXPECT_NE(screen->squadList()->dataPlayer()->player_id, player->player_id);
}
