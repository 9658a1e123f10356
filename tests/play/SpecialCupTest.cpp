#include "core/ui/controls/GUIComboBox.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/util/GLocale.h"
#include "elements/booster/GUIBoosterPack.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Torvel1on1Cups.h"
#include "game/rules/Torvel1on1State.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/torvel1on1/screens/specialCups/GUIScreenSpecialCups.h"
#include "views/torvel1on1/screens/specialCups/GUISpecialCupInfoContainer.h"

namespace {

// Begins at the special cups. Buttons are tapped by their names here, since most of them show a picture: "cup1" chooses
// the second cup, "startCup" leads to its calendar, and "calendar" begins the cup there.
class SpecialCupTest : public Play {
protected:
    explicit SpecialCupTest(const QSize& size = {1280, 720}) : Play(size) { open<GUIScreenSpecialCups>(); }

    // Whether the panel at the left tells of the bonus for the backed team.
    bool seesBonus() const
    {
        return driver->sees(GLocale::getLang(u"label_reward_em"_s)) && driver->sees(u"Back the team"_s) &&
               !parts<GUIBoosterPack>().empty();
    }
    void shotAll(const QString& size)
    {
        shot(u"special"_s + size);
        tap(u"choose_cup"_s);
        shot(u"special-cups"_s + size);
        tap(u"cup1"_s);
        tap(u"startCup"_s);
        shot(u"special-calendar"_s + size);
    }
};

class WideSpecialCupTest : public SpecialCupTest {
protected:
    WideSpecialCupTest() : SpecialCupTest({2400, 1080}) {}
};

} // namespace

TEST_F(SpecialCupTest, Looks) { shotAll({}); }
TEST_F(WideSpecialCupTest, Looks) { shotAll(u"-2400"_s); }

TEST_F(SpecialCupTest, BeginsWithTheTeamThatThePlayerBacks)
{
    tap(u"choose_cup"_s);
    tap(u"cup1"_s);
    tap(u"startCup"_s);
    const Ref<GUIComboBox> countries = parts<GUIComboBox>().front();
    tap(parts<GUIComboBoxButton>(countries).front().get());
    shot(u"special-countries"_s);
    for (const auto& row : parts<GUIComboBoxTextFlagElement>(countries))
        if (row->getDisplayingData()[u"sText"_s].toText() == u"Denmark")
            tap(row.get());
    shot(u"special-denmark"_s);
    tap(u"calendar"_s);
    const Torvel1on1State state;
    ASSERT_TRUE(state.hasActiveChain(u"special"_s));
    // That is how many the chosen cup has.
    EXPECT_EQ(state.chain()->rounds, 5);
    EXPECT_EQ(state.chain()->v_scFavTeam, u"DK");
    EXPECT_TRUE(seesBonus());
    shot(u"special-opponent"_s);
    // The server looks for an opponent, for which the player pays with match points.
    tap(u"auto"_s);
    tap(u"pay_mp"_s);
    shot(u"special-searching"_s);
    EXPECT_TRUE(seesBonus());
}

TEST_F(SpecialCupTest, TheCalendarLeadsBackToTheChosenCup)
{
    tap(u"choose_cup"_s);
    tap(u"cup1"_s);
    tap(u"startCup"_s);
    tap(u"back"_s);
    shot(u"special-back"_s);
    tap(u"startCup"_s);
    tap(u"calendar"_s);
    EXPECT_EQ(Torvel1on1State().chain()->rounds, 5);
}

TEST_F(SpecialCupTest, AfterACupTheNextOneBeginsWithoutATeam)
{
    tap(u"choose_cup"_s);
    tap(u"startCup"_s);
    tap(u"calendar"_s);
    ASSERT_TRUE(seesBonus());
    Value row = host.rows().row(u"v_torvel1on1"_s).copyOfMembers();
    Value chain = row[u"running_torvel_1on1_chain"_s].copyOfMembers();
    chain.set(u"status"_s, u"lost"_s);
    chain.set(u"v_is_active"_s, false);
    row.set(u"running_torvel_1on1_chain"_s, chain);
    host.gateway().push(u"v_torvel1on1"_s, row);
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"startCup"_s); }));
    EXPECT_FALSE(seesBonus());
    shot(u"special-over"_s);
}

// The player chooses a team here, and begins the cup with another one on his tablet.
TEST_F(SpecialCupTest, ACupFromElsewhereHasItsOwnTeam)
{
    tap(u"choose_cup"_s);
    tap(u"startCup"_s);
    const Value match = host.rows().row(u"v_torvel1on1"_s)[u"v_special_cup"_s][u"schedule"_s].at(1)[u"matches"_s].at(2);
    Value row = host.rows().row(u"v_torvel1on1"_s).copyOfMembers();
    row.set(u"running_torvel_1on1_chain"_s,
            Value::record({{u"torvel_1on1_chain_id"_s, 4},
                           {u"rounds"_s, 5},
                           {u"type"_s, u"special"},
                           {u"v_is_active"_s, true},
                           {u"v_scFavTeam"_s, match[u"team1"_s]},
                           {u"v_scMatchScheduleId"_s, match[u"torvel_1on1_special_cup_match_schedule_id"_s]}}));
    host.gateway().push(u"v_torvel1on1"_s, row);
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"auto"_s); }));
    shot(u"special-elsewhere"_s);
    const auto panels = parts<GUISpecialCupInfoContainer>();
    EXPECT_EQ(panels.front()->pick()[u"country"_s].toText(), match[u"team1"_s].toText());
}

TEST_F(SpecialCupTest, ATournamentWithoutAPlanHasAnEmptyCalendar)
{
    Value row = host.rows().row(u"v_torvel1on1"_s);
    Value cup = row[u"v_special_cup"_s];
    cup.set(u"schedule"_s, Value::list());
    host.gateway().push(u"v_torvel1on1"_s, row);
    driver->wait(30);
    tap(u"choose_cup"_s);
    tap(u"startCup"_s);
    EXPECT_TRUE(driver->sees(u"calendar"_s));
    shot(u"special-unplanned"_s);
}

// The calendar has a button at the same place, which would begin the cup with whatever team is chosen there.
TEST_F(SpecialCupTest, ADoubleTapOpensOnlyTheCalendar)
{
    tap(u"choose_cup"_s);
    const QPointF start = driver->placeOf(u"startCup"_s);
    driver->tap(start);
    driver->tap(start);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"calendar"_s));
    EXPECT_EQ(host.count(u"processData torvel1on1 startChain"_s), 0);
}

// The player has won the cup, and the national team that he backed has won its match.
struct PastSpecialCupTest : Play {
    PastSpecialCupTest()
    {
        Value state = host.rows().row(u"v_torvel1on1"_s);
        const Value past = host.rows().matching(u"match"_s, Value::record({{u"played"_s, 1}})).value(0);
        const Value round = Value::record({{u"torvel_1on1_id"_s, 9}, {u"status"_s, u"accepted"}, {u"v_match"_s, past}});
        const Value backed = state[u"v_special_cup"_s][u"schedule"_s].at(0)[u"matches"_s].at(0);
        // It was the larger of the two cups. The next one on offer is the other.
        state.set(u"last_torvel_1on1_cup"_s, round);
        state.set(u"running_torvel_1on1_chain"_s,
                  Value::record({{u"torvel_1on1_chain_id"_s, 4},
                                 {u"rounds"_s, 5},
                                 {u"current"_s, 5},
                                 {u"status"_s, u"won"},
                                 {u"type"_s, u"special"},
                                 {u"v_connected_1on1"_s, Value::list({round, round, round, round, round})},
                                 {u"v_scFavTeam"_s, backed[u"team1"_s]},
                                 {u"v_scWinner"_s, backed[u"team1"_s]},
                                 {u"v_scOpponent"_s, backed[u"team2"_s]},
                                 {u"v_scMatchScheduleId"_s, backed[u"torvel_1on1_special_cup_match_schedule_id"_s]},
                                 {u"v_scMatchStartStamp"_s, backed[u"start_stamp"_s]},
                                 {u"v_scMatchEnded"_s, true},
                                 {u"v_scIsBettingValid"_s, true}}));
        open<GUIScreenSpecialCups>();
    }
};

TEST_F(PastSpecialCupTest, IsLookedBackAt)
{
    shot(u"special-past"_s);
    tap(u"details_cup"_s);
    shot(u"special-details"_s);
    EXPECT_TRUE(driver->sees(u"The bonus is yours!"_s));
    const auto pictures = parts<GUIMovie>(parts<GUISpecialCupInfoContainer>().front());
    EXPECT_EQ(std::ranges::count(pictures, Torvel1on1Cups::trophyOf(*Torvel1on1State().chain()), &GUIMovie::sMovie), 1);
    tap(u"round2"_s);
    shot(u"special-round"_s);
    // Closes the bubble.
    tap(QPointF(5, 5));
    // After a cup that is over this button leads to the next one.
    tap(u"calendar"_s);
    EXPECT_TRUE(driver->sees(u"startCup"_s));
}

// Another manager challenges the player while he looks back. That opens the choice of a cup.
TEST_F(PastSpecialCupTest, NewsLeadOnToACupWithoutATeam)
{
    tap(u"details_cup"_s);
    Value row = host.rows().row(u"v_torvel1on1"_s).copyOfMembers();
    row.set(u"running_torvel_1on1"_s, Value::record({{u"torvel_1on1_id"_s, 12}, {u"status"_s, u"pending"}}));
    host.gateway().push(u"v_torvel1on1"_s, row);
    ASSERT_TRUE(driver->waitFor([this] { return driver->sees(u"startCup"_s); }));
    shot(u"special-anew"_s);
    // Beside the choice stands the panel in which he will choose the next team.
    EXPECT_EQ(parts<GUISpecialCupNewCupInfoContainer>().size(), 1);
}
