#include "elements/registration/AccountController.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"

#include <QDir>

namespace {

struct AccountTest : Play {
    AccountTest() : Play({1024, 768}) {}

    // Starts a new club on a device that knows no player.
    void startClub()
    {
        start();
        driver->tap(u"NEW CLUB"_s);
        ASSERT_TRUE(isIn());
    }
    // Puts a file where the client's folder was, so that nothing can be stored.
    void blockStorage() const
    {
        QDir(folder.path()).removeRecursively();
        QFile file(folder.path());
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    }
    ~AccountTest() override
    {
        if (QFileInfo(folder.path()).isFile())
            QFile::remove(folder.path());
    }
};

// Robin's account in the row files.
constexpr int Robin = 4101;

constexpr Literal REGISTER_EMAIL = u"processData accountSetup registerEmail";

} // namespace

TEST_F(AccountTest, AnAddressIsRegisteredTogetherWithAPassword)
{
    startClub();
    AccountController::buildEmailValidationPopup();
    driver->find(u"Please check your spam folder"_s);
    shot(u"account-confirm"_s);
    driver->tap(u"TRY AGAIN"_s);
    EXPECT_FALSE(driver->sees(u"Please check your spam folder"_s));
    driver->find(u"is this really your address"_s);
    shot(u"account-email"_s);

    driver->tap(u"REGISTER"_s);
    EXPECT_TRUE(driver->sees(u"At least 6 characters"_s));
    enter(u"Password (required)"_s, u"goalkeeper7"_s);
    driver->tap(u"REGISTER"_s);
    EXPECT_TRUE(driver->sees(u"This isn't a valid address"_s));
    enter(u"E-mail (required)"_s, u"robin@example.org"_s);
    driver->wait(1);
    driver->tap(u"REGISTER"_s);
    driver->wait(1);
    // Somebody else has this address, so the window stays open, and ".uk" is typed after it.
    EXPECT_TRUE(driver->sees(u"REGISTER"_s));
    shot(u"account-email-taken"_s);
    enter(u"E-mail (required)"_s, u".uk"_s);
    driver->tap(u"REGISTER"_s);
    EXPECT_TRUE(driver->waitFor([&] { return !driver->sees(u"REGISTER"_s); }));
    EXPECT_EQ(host.count(REGISTER_EMAIL), 2);
    EXPECT_EQ(DataStorage::dataAccount()->email_tmp, u"robin@example.org.uk");
    EXPECT_TRUE(DataStorage::dataAccount()->v_pwd_set);
}

// Robin has a password. His address is asked for, since he has not accepted the terms yet.
TEST_F(AccountTest, WhoHasAPasswordIsNotAskedForAnother)
{
    host.rows().write(u"account"_s, Value::record({{u"account_id"_s, Robin}, {u"terms_conditions_stamp"_s, 0}}));
    ASSERT_TRUE(startAndLogIn());
    EXPECT_TRUE(AccountController::validForRealMoneyPurchase());
    // This also opens the registration, where the terms are accepted.
    EXPECT_FALSE(AccountController::validForAllocation());
    driver->wait(1);
    enter(u"E-mail (required)"_s, u"robin@example.com"_s);
    driver->tap(u"REGISTER"_s);
    ASSERT_TRUE(driver->waitFor([&] { return host.count(REGISTER_EMAIL) == 1; }));
    EXPECT_FALSE(host.requests().last().arguments.last().has(u"password"_s));
}

// The device stores settings, but refuses secrets such as the saved login, without which nobody gets back to the club.
TEST_F(AccountTest, APlayerWhoseLoginCannotBeKeptIsOfferedAPassword)
{
    secrets.isRefusing = true;
    start();
    driver->tap(u"NEW CLUB"_s);
    driver->find(u"This device doesn't let the game store anything."_s);
    driver->find(u"SET PASSWORD"_s);
}

TEST_F(AccountTest, APlayerWhoseDeviceKeepsNothingIsOfferedAPassword)
{
    start();
    driver->find(u"NEW CLUB"_s);
    blockStorage();
    driver->tap(u"NEW CLUB"_s);
    driver->find(u"This device doesn't let the game store anything."_s);
    driver->wait(3);
    shot(u"account-no-storage"_s);
    EXPECT_FALSE(AccountController::validForRealMoneyPurchase());
    driver->tap(u"SET PASSWORD"_s);
    // The password's field has the focus already.
    driver->type(u"goalkeeper7\n"_s);
    EXPECT_TRUE(driver->sees(u"REGISTRATION"_s));
    shot(u"account-set-password"_s);
}
