#include "core/datas/DataVect.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/finances/GUIScreenFinances.h"
#include "views/games/screens/cup/GUIScreenCup.h"
#include "views/games/screens/liveticker/GUIScreenLiveticker.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/youth/screens/youthScouting/GUIScreenYouthScouting.h"

struct EmptyClubTest : Play {};

// The club has no cup, no balance, no match in its ticker, no youth academy and no footballers. Each screen says so,
// and most tell the player how he gets there.
TEST_F(EmptyClubTest, IsToldWhatToDo)
{
    host.alter([](const QString& call, Value& answer) {
        Value payload = answer[u"payload"_s];
        // Each balance is a row whose key begins with "income".
        if (call.startsWith(u"getElements income"_s)) {
            for (const QString& key : payload.keys())
                if (key.startsWith(u"income"_s))
                    payload.remove(key);
        }
        // Some calls are answered by a row "result", which has all in its value.
        Value result = payload[u"result_00000"_s][u"value"_s];
        if (call.startsWith(u"getData nationalCup"_s))
            result.remove(u"club_cup"_s);
        // Without an academy no talents can be scouted.
        if (result[u"config"_s].has(u"youth_scoutings_max"_s)) {
            result[u"config"_s].set(u"youth_scoutings_max"_s, 0);
            result.set(u"suggested"_s, Value::list());
        }
    });
    // The matches in the ticker are those that the player has booked for it.
    for (const Value& booking : host.rows().table(u"booked_match"_s))
        host.rows().remove(u"booked_match"_s, booking);
    const auto says = [this](const QString& sWords, const QString& sName) {
        shot(u"empty-"_s + sName);
        EXPECT_TRUE(driver->sees(sWords)) << qPrintable(sName);
    };
    open<GUIScreenCup>();
    says(u"There is no draw here yet"_s, u"cup"_s);
    open<GUIScreenFinances>();
    says(u"Your first balance comes"_s, u"balance"_s);
    open<GUIScreenLiveticker>();
    tap(u"MATCHES"_s);
    says(u"There is nothing to show here."_s, u"ticker"_s);
    open<GUIScreenYouthScouting>();
    says(u"Build a youth academy"_s, u"scouting"_s);
    open<GUIScreenPlayer>();
    // The news say of each footballer that he has no club any more.
    const auto squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    for (const Ref<Data_player>& player : squad)
        host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, player->player_id}, {u"club_id"_s, 0}}));
    // The client asks for news every half minute.
    driver->wait(31);
    says(u"Find some on the transfer market"_s, u"squad"_s);
}

// The gateway names no seasons yet.
TEST_F(EmptyClubTest, HasAScheduleWithoutSeasons)
{
    Value game = host.rows().row(u"v_config_game"_s);
    game.remove(u"season_current"_s);
    game.remove(u"season_start_stamps"_s);
    open<GUIScreenSchedule>();
    EXPECT_EQ(host.count(u"getData matches schedule"_s), 1);
}
