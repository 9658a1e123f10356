#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "frame/loginReward/GUIWindowDailyLoginReward.h"
#include "frame/loginReward/GUIWindowLoginCompetition.h"
#include "gamehost/Rows.h"
#include "look/controls/card/GUICard.h"
#include "play/Play.h"

namespace {

class RewardTest : public Play {
protected:
    RewardTest() : Play({1024, 768}) {}

    void enterGame() { ASSERT_TRUE(startAndLogIn()); }
    Value clubConfig() { return host.rows().row(u"v_config_club"_s); }
    // Lets a series of daily rewards begin, whose window opens after the login: a week, or a longer campaign.
    void beginMarathon(const QString& sType)
    {
        clubConfig().set(u"login_marathon_preset_id"_s,
                         host.rows().row(u"login_marathon_preset"_s)[u"login_marathon_preset_id"_s]);
        clubConfig().set(u"login_marathon_type"_s, sType);
    }
    bool sees(const QString& text) const { return driver->sees(text); }

    // The seconds until the client has asked for news, as it does every half minute, and shows what they change.
    static constexpr double UntilNews = 40;
    // Closes the window of a marathon.
    static constexpr QPointF Cross{937, 113};
};

} // namespace

TEST_F(RewardTest, TheBonusOfTheDayCollectsItself)
{
    // The club has not had today's bonus.
    clubConfig().set(u"club_config"_s, Value::record());
    enterGame();
    driver->wait(1);
    shot(u"reward-daily"_s);
    // The money of the bonus.
    EXPECT_TRUE(sees(u"12500"_s));
    EXPECT_EQ(host.count(u"processData rewardLoginBonus"_s), 0);
    driver->wait(6);
    EXPECT_EQ(host.count(u"processData rewardLoginBonus"_s), 1);
    EXPECT_FALSE(sees(u"12500"_s));
    // Another login on the same day brings none.
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    driver->wait(1);
    EXPECT_FALSE(sees(u"12500"_s));
}

// The server leaves out a bonus that has ended. The kiosk still has its scratch card.
TEST_F(RewardTest, WithoutABonusThereIsOnlyTheCard)
{
    clubConfig().set(u"club_config"_s, Value::record());
    clubConfig().remove(u"login_boni"_s);
    enterGame();
    driver->wait(1);
    shot(u"reward-daily-card"_s);
    const auto window = parts<GUIWindowDailyLoginReward>().front();
    EXPECT_EQ(std::ranges::count(parts<GUIText>(window), u"0"_s, &GUIText::sText), 3);
}

TEST_F(RewardTest, ABonusThatIsRefusedIsLeftAlone)
{
    // The club has not had today's bonus.
    clubConfig().set(u"club_config"_s, Value::record());
    host.fail(GameHost::Fault::Refusal, u"processData rewardLoginBonus"_s);
    enterGame();
    driver->wait(7);
    driver->tap(u"OK"_s);
    // Tells the client whether the club has had today's bonus.
    const auto hear = [this](int nRewarded) {
        clubConfig().set(u"club_config"_s, Value::record({{u"login_bonus_rewarded"_s, nRewarded}}));
        host.gateway().push(u"v_config_club"_s, clubConfig());
        driver->wait(UntilNews);
    };
    hear(0);
    EXPECT_EQ(host.count(u"processData rewardLoginBonus"_s), 1);
    // The window stays away until the bonus was given, and there is another day's.
    host.fail(GameHost::Fault::None);
    hear(1);
    hear(0);
    EXPECT_EQ(host.count(u"processData rewardLoginBonus"_s), 2);
}

TEST_F(RewardTest, EveryDayOfAMarathonHasItsReward)
{
    beginMarathon(u"normal"_s);
    enterGame();
    driver->wait(2);
    shot(u"reward-marathon"_s);
    EXPECT_TRUE(sees(u"today"_s));

    // Tomorrow's reward can't be had yet.
    driver->tap(u"tomorrow"_s);
    shot(u"reward-marathon-tomorrow"_s);
    // Three premium days are no fortnight.
    EXPECT_TRUE(std::ranges::none_of(parts<GUIImage>(),
                                     [](const auto& image) { return image->sImage() == u"shop/kq_premium_14.swf"; }));
    tap(u"COLLECT"_s);
    EXPECT_EQ(host.count(u"processData loginMarathon"_s), 0);

    driver->tap(u"today"_s);
    host.fail(GameHost::Fault::Refusal, u"processData loginMarathon shoot"_s);
    tap(u"COLLECT"_s);
    driver->tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tap(u"COLLECT"_s);
    shot(u"reward-marathon-collected"_s);
    // How many cards there are, and what one does.
    EXPECT_TRUE(sees(u"5x Urge on"_s));
    EXPECT_TRUE(sees(u"Your team puts in 30% more effort."_s));
    EXPECT_TRUE(sees(u"Well done! The reward is yours."_s));

    tap(u"CLOSE"_s);
    EXPECT_FALSE(sees(u"today"_s));

    // At his next login the missed day can still be had. Behind it another one is locked.
    Value locked = host.rows().table(u"login_marathon_item"_s).last();
    locked.set(u"v_status"_s, u"locked"_s);
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    driver->wait(2);
    driver->tap(u"yesterday"_s);
    shot(u"reward-marathon-missed"_s);
    EXPECT_TRUE(sees(u"You have missed this day. You can buy it back."_s));
    // The order frees that one.
    locked.set(u"v_status"_s, u"unlockable"_s);
    Settings::STARS_CONFIRMATION(false);
    // Nobody knows whether the reward was paid, so the client does not try again by itself.
    host.fail(GameHost::Fault::HangUp, u"processData loginMarathon unlock"_s);
    tap(u"USE"_s);
    while (sees(u"OK"_s))
        driver->tap(u"OK"_s);
    EXPECT_EQ(host.count(u"processData loginMarathon unlock"_s), 1);
    host.fail(GameHost::Fault::None);
    // The second of two quick taps does not close the window.
    const QPointF buy = driver->placeOf(u"USE"_s);
    driver->tap(buy);
    tap(buy);
    EXPECT_TRUE(sees(u"You have collected this reward."_s));
    EXPECT_EQ(host.count(u"processData loginMarathon unlock"_s), 2);
    driver->tap(u"FRI"_s);
    EXPECT_TRUE(sees(u"You have missed this day. You can buy it back."_s));

    tap(Cross);
    EXPECT_FALSE(sees(u"yesterday"_s));
}

TEST_F(RewardTest, WhoStaysPastMidnightGetsTheNextReward)
{
    // Lets the host tell of the new day while the player is there.
    host.rows().row(u"v_config_info"_s).set(u"host_greets"_s, true);
    beginMarathon(u"normal"_s);
    enterGame();
    driver->wait(2);
    tap(u"COLLECT"_s);
    tap(u"CLOSE"_s);
    EXPECT_FALSE(sees(u"today"_s));
    // The clock of a test begins after ten in the evening, so the next day comes within two hours.
    driver->clock.sleep(2 * 60 * 60 * 1000);
    driver->wait(UntilNews);
    EXPECT_TRUE(sees(u"today"_s));
    // The new day is selected already.
    tap(u"COLLECT"_s);
    EXPECT_EQ(host.count(u"processData loginMarathon shoot"_s), 2);
}

// The window stays closed until the next day, if the player has missed none that he could still buy.
TEST_F(RewardTest, AMarathonIsOverForTheDayWithItsReward)
{
    beginMarathon(u"normal"_s);
    for (Value day : host.rows().table(u"login_marathon_item"_s))
        if (day[u"v_status"_s].toText() == u"unlockable")
            day.set(u"v_status"_s, u"won");
    enterGame();
    driver->wait(2);
    tap(u"COLLECT"_s);
    driver->tap(u"CLOSE"_s);
    const auto comesBack = [this] {
        host.gateway().push(u"v_config_club"_s, clubConfig());
        driver->wait(UntilNews);
        return sees(u"today"_s);
    };
    EXPECT_FALSE(comesBack());
    // Another currency builds the game anew, and the window with it.
    Settings::CURRENCY_ID(1);
    driver->wait(2);
    EXPECT_FALSE(sees(u"today"_s));
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    driver->wait(2);
    EXPECT_FALSE(sees(u"today"_s));
    driver->clock.sleep(86'400'000);
    EXPECT_TRUE(comesBack());
}

// Some gateways call a marathon that is over -1, and not 0. Others leave it out.
TEST_F(RewardTest, AMarathonThatIsOverClosesAndStaysAway)
{
    enterGame();
    const auto logInAgain = [this] {
        game().logout(ForgetLogin);
        ASSERT_TRUE(logIn());
        driver->wait(2);
    };
    for (const bool isLeftOut : {false, true}) {
        beginMarathon(u"normal"_s);
        logInAgain();
        ASSERT_TRUE(sees(u"today"_s));
        clubConfig().set(u"login_marathon_preset_id"_s, -1);
        if (isLeftOut)
            clubConfig().remove(u"login_marathon_preset_id"_s);
        host.gateway().push(u"v_config_club"_s, clubConfig());
        host.gateway().outdate(u"getData"_s, u"loginMarathonItems"_s);
        driver->wait(UntilNews);
        EXPECT_FALSE(sees(u"today"_s));
        logInAgain();
        EXPECT_TRUE(parts<GUIWindowLoginCompetition>().empty());
    }
}

// The window is open when the gateway has other rewards.
TEST_F(RewardTest, TheDaysShowTheNewestRewards)
{
    beginMarathon(u"campaign"_s);
    const QList<Value> items = host.rows().table(u"login_marathon_item"_s);
    // A campaign has eleven days, four more than the row file.
    for (int i = 0; i < 4; ++i) {
        Value day = items[i].copyOfMembers();
        day.remove(u"login_marathon_item_id"_s);
        host.rows().add(u"login_marathon_item"_s, day);
    }
    enterGame();
    driver->wait(2);
    const auto window = parts<GUIWindowLoginCompetition>().front();
    // Today's reward: five cards of a kind.
    ASSERT_TRUE(sees(u"5x"_s));
    ASSERT_FALSE(parts<GUICard>(window).empty());
    // Counts the days that bring 15000, as yesterday does.
    const auto amounts = [&] {
        return std::ranges::count(parts<GUIText>(window), Conversion::number(15000), &GUIText::sText);
    };
    const auto before = amounts();
    // All cards become money. The other rewards stay as they are.
    for (Value day : host.rows().table(u"login_marathon_item"_s)) {
        if (day[u"type"_s].toText() != u"card")
            continue;
        day.set(u"type"_s, u"money");
        day.set(u"amount"_s, 1);
    }
    host.gateway().outdate(u"getData"_s, u"loginMarathonItems"_s);
    driver->wait(UntilNews);
    shot(u"reward-campaign-changed"_s);
    EXPECT_FALSE(sees(u"5x"_s));
    EXPECT_TRUE(parts<GUICard>(window).empty());
    EXPECT_EQ(amounts(), before);
}

TEST_F(RewardTest, NobodyIsLockedInByAMarathonThatDoesNotCome)
{
    beginMarathon(u"normal"_s);
    host.fail(GameHost::Fault::Refusal, u"getData loginMarathonItems"_s);
    enterGame();
    driver->wait(1);
    driver->tap(u"OK"_s);
    tap(Cross);
    EXPECT_FALSE(sees(u"SEVEN DAYS"_s));
    EXPECT_EQ(host.count(u"getData loginMarathonItems"_s), 1);
}

TEST_F(RewardTest, ALongMarathonEndsWithTheMainPrize)
{
    beginMarathon(u"campaign"_s);
    Value preset = host.rows().row(u"login_marathon_preset"_s);
    preset.set(u"type"_s, u"campaign");
    preset.set(u"v_finish_on_close"_s, true);
    const QList<Value> items = host.rows().table(u"login_marathon_item"_s);
    // Puts four more days before the last one, whose prize is a pack.
    for (int i = 0; i < 5; ++i) {
        Value day = (i < 4 ? items[i] : items.last()).copyOfMembers();
        day.remove(u"login_marathon_item_id"_s);
        host.rows().add(u"login_marathon_item"_s, day);
    }
    host.rows().remove(u"login_marathon_item"_s, items.last());
    enterGame();
    driver->wait(2);
    shot(u"reward-campaign"_s);
    tap(u"MAIN PRIZE"_s);
    shot(u"reward-campaign-prize"_s);
    driver->tap(u"tomorrow"_s);
    driver->tap(u"yesterday"_s);
    tap(Cross);
    EXPECT_EQ(host.count(u"processData loginMarathonFinish"_s), 1);
    EXPECT_FALSE(sees(u"ELEVEN DAYS"_s));
}
