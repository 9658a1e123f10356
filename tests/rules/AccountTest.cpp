#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsAccount.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"

#include <gtest/gtest.h>

// A screen that belongs to no view. Its identifier is made of its name, to which a namespace would belong as well.
class GUIScreenNowhereElse {};

namespace {

// What is typed into account forms, and where the player may go. No texts are loaded: instead of each the client shows
// its key, as in "!!label_maxchar!!".
class Account : public testing::Test {
protected:
    Account()
    {
        DataStorage::getInstance()->setAccount(account);
        DataStorageStart::getInstance()->setConfigInfo(newRecord<Data_v_config_info>(
            row({{u"min_alias_len"_s, 3}, {u"max_alias_len"_s, 20}, {u"min_pw_len"_s, 6}, {u"max_pw_len"_s, 8}})));
    }
    ~Account() override { endSingles(); }

    static Value row(std::initializer_list<Value::Member> members) { return Value::record(members); }

    Ref<Data_account> account = make<Data_account>();
    QString shown;
    UtilsAccount::ShowError show{account.get(), [this](const QString& text) { shown = text; }};
};

} // namespace

TEST_F(Account, NamesAndPasswordsHaveTheirLengths)
{
    for (const auto& [length, message] :
         std::initializer_list<std::pair<int, QString>>{{0, u"Choose a name of your own"_s},
                                                        {2, u"!!label_notenoughchars!!"_s},
                                                        {3, {}},
                                                        {20, {}},
                                                        {21, u"!!label_maxchar!!"_s}}) {
        shown.clear();
        EXPECT_EQ(UtilsAccount::checkAliasLength(length, show), message.isNull());
        EXPECT_EQ(shown, message);
    }
    EXPECT_FALSE(UtilsAccount::checkPasswordLength(5));
    EXPECT_TRUE(UtilsAccount::checkPasswordLength(6));
}

TEST_F(Account, AddressesLookLikeAddresses)
{
    account->email_curr = u"a-b@c.de"_s;
    EXPECT_TRUE(UtilsAccount::evaluateEMail(u"a@b.c"_s));
    EXPECT_FALSE(UtilsAccount::evaluateEMail(u"@b.c"_s));
    EXPECT_FALSE(UtilsAccount::evaluateEMail(u"abcd.ef"_s));
    // A special character such as "-" is refused, unless the caller leaves out that check.
    EXPECT_FALSE(UtilsAccount::checkNewEMail(u"x-y@c.de"_s, show));
    EXPECT_EQ(shown, u"!!text_illegal_email!!");
    EXPECT_TRUE(UtilsAccount::checkNewEMail(u"x-y@c.de"_s, {}, !UtilsAccount::CheckSpecialCharacters));
    // The player's own address is no new one, but the same with other capitals is.
    EXPECT_TRUE(UtilsAccount::checkNewEMail(u"A-b@c.de"_s, {}, !UtilsAccount::CheckSpecialCharacters));
    EXPECT_FALSE(UtilsAccount::checkNewEMail(u"a-b@c.de"_s, show, !UtilsAccount::CheckSpecialCharacters));
    EXPECT_EQ(shown, u"!!text_email_used!!");

    // A new address waits in email_tmp until the player has confirmed it.
    constexpr bool PreferNewest = true;
    EXPECT_EQ(UtilsAccount::getEmail(PreferNewest), u"a-b@c.de");
    account->email_tmp = u"new@c.de"_s;
    EXPECT_EQ(UtilsAccount::getEmail(PreferNewest), u"new@c.de");
    EXPECT_EQ(UtilsAccount::getEmail(!PreferNewest), u"a-b@c.de");
}

TEST_F(Account, TheForumKnowsThePlayer)
{
    account->account_id = 7;
    account->ftoken = u"a&b+c"_s;
    const Ref<Data_v_config_info>& config = DataStorage::dataConfigInfo();
    config->forum_url = u"https://forum.test/"_s;
    EXPECT_EQ(UtilsAccount::forumAddress(), u"https://forum.test/?aid=7&ftoken=a%26b%2Bc");
    config->forum_url = u"https://forum.test/?lang=de"_s;
    EXPECT_EQ(UtilsAccount::forumAddress(), u"https://forum.test/?lang=de&aid=7&ftoken=a%26b%2Bc");
}

TEST_F(Account, TheServerSaysWhatIsOpen)
{
    // The answer is the place in the server's list; -1 if the screen is not in it.
    EXPECT_EQ(UtilsViewScreen::isDisabled(u"career_tombola"_s, u"disable"_s), -1);
    const auto disabled = [](const QString& action) { return row({{u"action"_s, action}}); };
    DataStorage::getInstance()->setDisabledViews(
        newRecord<Data_v_disabled_views>(row({{u"games"_s, row({{u"cup"_s, disabled(u"hide"_s)}})},
                                              {u"career"_s, row({{u"tombola"_s, disabled(u"disable"_s)}})}})));
    EXPECT_EQ(UtilsViewScreen::isDisabled(u"career_tombola"_s, u"disable"_s), 1);
    EXPECT_EQ(UtilsViewScreen::isDisabled(u"career_tombola"_s, u"hide"_s), -1);

    const Value team = row({{u"view"_s, u"team"}, {u"screens"_s, Value::list({u"player"})}});
    DataStorage::getInstance()->setConfigGame(
        newRecord<Data_v_config_game>(row({{u"user_menu_structure"_s, Value::list({team})}})));
    EXPECT_TRUE(UtilsViewScreen::isView(u"team"_s));
    // The server's menu has no view "club".
    EXPECT_FALSE(UtilsViewScreen::getMenuClasses(u"club"_s, u"arena"_s));
    // A view opens also if it has no such screen.
    EXPECT_TRUE(UtilsViewScreen::getMenuClasses(u"team"_s, u"nowhere"_s));
    EXPECT_EQ(UtilsViewScreen::getScreenIdentifier(ClassId(typeid(GUIScreenNowhereElse))), u"nowhereElse");
}
