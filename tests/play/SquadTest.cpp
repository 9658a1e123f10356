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

struct SquadTest : Play {
    SquadTest() : Play({1024, 768}) {}

    // The client asks for news by itself.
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
    EXPECT_TRUE(
        driver->sees(
            u"%1 %2 %3"_s.arg(players[3]->trikot_number).arg(players[3]->firstname, players[3]->surname).toUpper()) ||
        driver->sees(u"%1 %2 %3"_s.arg(players[3]->trikot_number).arg(players[3]->firstname, players[3]->surname)));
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
    GUIScreenPlayer* screen = open<GUIScreenPlayer>(DataStorage::dataVectPlayer()->getElementById<Data_player>(31015));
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
    EXPECT_EQ(shown(), 31015);
    shot(u"squad-middle"_s);
    EXPECT_TRUE(driver->sees(u"Delacour"_s));

    // A footballer above the chosen one goes: the chosen one stays.
    const QList<qint64> before = squad();
    push(Value::record({{u"player_id"_s, before[2]}, {u"club_id"_s, 0}}));
    EXPECT_EQ(squad().size(), before.size() - 1);
    EXPECT_EQ(shown(), 31015);
    EXPECT_EQ(screen->playerList()->getSelectedPlayer()->player_id, 31015);
    EXPECT_TRUE(driver->sees(u"24 / 30"_s));
    // He goes himself: the next one is shown. A second message about him adds nobody.
    const QList<qint64> left = squad();
    push(Value::record({{u"player_id"_s, 31015}, {u"club_id"_s, 0}}));
    push(Value::record({{u"player_id"_s, 31015}, {u"club_id"_s, 0}}));
    EXPECT_EQ(squad().size(), left.size() - 1);
    EXPECT_EQ(shown(), left[left.indexOf(31015) + 1]);

    // The footballer comes back, among the defenders.
    push(Value::record({{u"player_id"_s, 31015}, {u"club_id"_s, 7001}, {u"position"_s, u"def"}}));
    EXPECT_EQ(squad().indexOf(31015), 9);
    const qint64 nShown = shown();
    tap(u"Str."_s);
    const QList<Ref<Data_player>> sorted = screen->playerList()->getCurrentPlayerData();
    EXPECT_TRUE(std::ranges::is_sorted(sorted, {}, &Data_player::strength));
    EXPECT_EQ(screen->playerList()->getSelectedPlayer()->player_id, nShown);
    // The other form has the same order, and the way back leads to the same player.
    tap(u"mode"_s);
    EXPECT_EQ(squad().first(), sorted.first()->player_id);
    tap(u"mode"_s);
    EXPECT_EQ(shown(), nShown);
    EXPECT_EQ(squad().first(), sorted.first()->player_id);
    // A footballer who joins now comes into this order.
    push(Value::record({{u"player_id"_s, before[2]}, {u"club_id"_s, 7001}}));
    EXPECT_EQ(squad().size(), before.size());
    EXPECT_TRUE(std::ranges::is_sorted(screen->playerList()->getCurrentPlayerData(), {}, &Data_player::strength));
}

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

// Such a squad comes when an auction ends.
TEST_F(SquadTest, FollowsAWholeNewSquad)
{
    open<GUIScreenPlayer>();
    open<GUIScreenPlayer>(DataStorage::dataVectPlayer()->getElementById<Data_player>(31015));
    Value squad = Value::list();
    for (const Value& row : host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, 7001}}))) {
        Value player = row.copyOfMembers();
        if (player[u"player_id"_s].toInt() == 31015)
            player.set(u"surname"_s, u"Delatour");
        if (player[u"player_id"_s].toInt() != 31001)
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
    host.rows().write(u"player"_s, Value::record({{u"player_id"_s, 31001},
                                                  {u"firstname"_s, u"Maximilian-Ferdinand"},
                                                  {u"surname"_s, u"Papastathopoulos"},
                                                  {u"v_max_sv"_s, 1234567890}}));
    open<GUIScreenPlayer>();
    EXPECT_TRUE(driver->sees(Conversion::currency(1234567890)));
    tap(u"Papastathopoulos"_s);
    EXPECT_TRUE(driver->sees(u"1 MAXIMILIAN-FERDINAND PAPASTATHOPOULOS"_s));
    shot(u"squad-long-name"_s);
}

TEST_F(SquadTest, WhoWasSoldLeadsToTheList)
{
    open<GUIScreenPlayer>();
    const Ref<Data_player> sold = DataStorage::dataVectPlayer()->getElementById<Data_player>(31015);
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, 31015}, {u"club_id"_s, 0}}));
    driver->wait(NextCall);
    EXPECT_FALSE(open<GUIScreenPlayer>(sold)->squadList()->playerProfile());
}

// The popup's "OK" would do nothing then.
TEST_F(SquadTest, AQuestionAboutAPlayerEndsWhenAllIsReadAnew)
{
    open<GUIScreenPlayer>();
    auto* screen = open<GUIScreenPlayer>(DataStorage::dataVectPlayer()->getElementById<Data_player>(31015));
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
    for (const QString& tapped : {u"Line-up"_s, u"4-3-3"_s, u"save"_s, u"SAVE"_s})
        tap(tapped);
    driver->wait(4);
    tap(u"Squad"_s);
    const auto countStarters = [] {
        const auto players = as<GUIScreenPlayer>(currentScreen())->playerList()->getCurrentPlayerData();
        return std::ranges::count_if(players, [](const auto& p) { return p->get(u"nFieldIndicator"_s).toInt() == 1; });
    };
    ASSERT_LT(countStarters(), 11);
    constexpr double Day = 86'400'000;
    driver->clock.beBusy(Day);
    EXPECT_TRUE(driver->waitFor([&] { return countStarters() == 11; }, 100));
}

TEST_F(SquadTest, ColumnsChangeOnlyWhenAsked)
{
    GUIScreenPlayer* screen = open<GUIScreenPlayer>();
    tap(u"columns"_s);
    shot(u"squad-columns"_s);
    driver->tap(u"Condition"_s);
    tap(u"CANCEL"_s);
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, 31001}, {u"prop_stamina"_s, 11}}));
    driver->wait(NextCall);
    EXPECT_TRUE(driver->sees(u"11"_s));

    tap(u"columns"_s);
    driver->tap(u"Skills"_s);
    driver->tap(u"Bookings"_s);
    driver->tap(u"Narrow rows"_s);
    tap(u"SHOW"_s);
    shot(u"squad-narrow"_s);
    // The columns are those of five groups, and of two more.
    EXPECT_EQ(screen->playerList()->multiList()->dgContentRightSection()->getNumOfCols(), 16);
}
