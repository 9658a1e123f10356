#include "datas/DataClub.h"
#include "datas/DataConfig.h"
#include "play/Play.h"
#include "storage/DataStorage.h"

namespace {

class RewardTest : public Play {
protected:
    RewardTest() : Play({1024, 768}) {}

    void enterGame()
    {
        start();
        ASSERT_TRUE(arrivesAt(u"login"_s));
        ASSERT_TRUE(logIn());
    }
    Value clubConfig() { return host.rows().row(u"v_config_club"_s); }
    bool sees(const QString& text) const { return driver->sees(text); }
};

} // namespace

TEST_F(RewardTest, TheBonusOfTheDayCollectsItself)
{
    clubConfig().set(u"club_config"_s, Value::record());
    enterGame();
    driver->wait(1);
    shot(u"reward-daily"_s);
    EXPECT_TRUE(sees(u"12500"_s));
    EXPECT_EQ(host.count(u"processData rewardLoginBonus"_s), 0);
    driver->wait(6);
    EXPECT_EQ(host.count(u"processData rewardLoginBonus"_s), 1);
    EXPECT_FALSE(sees(u"12500"_s));
    // Once a day.
    game().logout(true);
    ASSERT_TRUE(logIn());
    driver->wait(1);
    EXPECT_FALSE(sees(u"12500"_s));
}
