#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "elements/contextContainer/GUIInfoContextContainer.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/registration/GUIWindowQuestManagerClubName.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIFlag.h"
#include "play/Play.h"
#include "views/games/screens/league/GUIScreenLeague.h"
#include "views/home/screens/profile/GUIProfileStatsPageOne.h"

#include <ranges>

namespace {

// Runs on a tablet and on a long phone.
struct RegistrationTest : Play, testing::WithParamInterface<QSize> {
    RegistrationTest() : Play(GetParam()) {}

    void picture(const QString& name) { shot(u"registration-%1-%2"_s.arg(name).arg(GetParam().width())); }

    // Begins as a new player who has pressed one button.
    void startClub()
    {
        start();
        driver->tap(u"NEW CLUB"_s);
        ASSERT_TRUE(isIn());
    }
    // Returns what the gateway was last asked with this name.
    Value sent(const QString& call) const
    {
        for (const GameHost::Request& request : host.requests() | std::views::reverse)
            if (request.name == call)
                return request.arguments.last();
        return {};
    }
};

// Writes down what the window tells.
struct Owner : Object {
    void onEvent(const Event& event) { log += event.type() + u' '; }
    QString log;
};

constexpr Literal REGISTER = u"processData accountSetup registerTempAccount";
// The account with which logIn() enters the game.
constexpr int ROBIN = 4101;

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, RegistrationTest, testing::Values(QSize(1024, 768), QSize(2400, 1080)),
                         [](const auto& test) { return std::to_string(test.param.width()); });

TEST_P(RegistrationTest, ATemporaryAccountIsSecured)
{
    startClub();
    host.rows().add(u"account"_s, Value::record({{u"alias"_s, u"Kim"}, {u"email_curr"_s, u"kim@example.org"}}));
    // A gateway that knows few letters. Those of many languages are not listed.
    DataStorage::dataConfigGeneral()->special_chars_alias = u"A-Za-z0-9_\\-"_s;
    const auto owner = make<Owner>();
    const auto window = make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    window->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onEvent});
    window->addEventListener(ElementEvent::CLOSE_EVENT, {owner.get(), &Owner::onEvent});
    picture(u"wide"_s);

    // A tap too early says what is missing.
    driver->tap(u"REGISTER"_s);
    driver->find(u"Choose a name of your own"_s);
    parts<GUIUserInputField>().front()->setFocus();
    picture(u"typing"_s);
    // The player reads which of his letters are not allowed.
    driver->type(u"#"_s);
    EXPECT_TRUE(driver->sees(u"Not possible here: #"_s));
    driver->wait(2);
    driver->type(u"\n"_s);
    enter(u"Manager name"_s, u"Kim"_s);
    driver->find(u"This name is already taken."_s);
    enter(u"Password"_s, u"goal"_s);
    enter(u"E-mail"_s, u"kimberley"_s);
    driver->find(u"This isn't a valid address"_s);
    driver->find(u"Not safe yet"_s);
    picture(u"errors"_s);

    // The field keeps what was typed: "Kim" becomes "Kimberley". Only a password is typed anew.
    enter(u"Manager name"_s, u"berley"_s);
    driver->wait(1);
    driver->tap(u"REGISTER"_s);
    driver->find(u"At least 6 characters"_s);
    enter(u"Password"_s, u"goalkeeper7"_s);
    tap(u"REGISTER"_s);
    EXPECT_EQ(host.count(REGISTER), 0);
    enter(u"E-mail"_s, u"@example.org"_s);
    driver->wait(3);
    picture(u"valid"_s);
    host.fail(GameHost::Fault::Refusal, REGISTER);
    driver->tap(u"REGISTER"_s);
    driver->find(u"Something went wrong"_s);
    host.fail(GameHost::Fault::None, REGISTER);
    // Somebody else has taken the name since it was checked.
    const Value rival = host.rows().add(u"account"_s, Value::record({{u"alias"_s, u"Kimberley"}}));
    driver->tap(u"REGISTER"_s);
    driver->find(u"This name is already taken."_s);
    host.rows().write(u"account"_s, Value::record({{u"account_id"_s, rival[u"account_id"_s]}, {u"alias"_s, u"Kit"}}));
    // The button is enabled again once the gateway accepts what a field holds, here the same address.
    enter(u"E-mail"_s, u""_s);
    driver->wait(1);
    driver->tap(u"REGISTER"_s);
    ASSERT_TRUE(driver->waitFor([&] { return window->bIsDestroyed(); }));
    EXPECT_EQ(owner->log, u"completeEvent closeEvent ");

    const Value account = sent(REGISTER);
    EXPECT_EQ(account[u"managerName"_s].toText(), u"Kimberley");
    EXPECT_EQ(account[u"clubName"_s].toText(), u"");
    EXPECT_EQ(account[u"email"_s].toText(), u"kimberley@example.org");
    EXPECT_EQ(account[u"password"_s].toText(), Hash::calculate(u"goalkeeper7"_s));
    EXPECT_TRUE(account[u"newsletter"_s].toBool());

    game().logout(ForgetLogin);
    EXPECT_TRUE(logIn(u"Kimberley"_s, u"goalkeeper7"_s));
}

// On a slow connection the answer to a check may come when the player has deleted or changed the text again.
TEST_P(RegistrationTest, WhatIsNoLongerInAFieldIsNotRefused)
{
    startClub();
    host.rows().add(u"account"_s, Value::record({{u"alias"_s, u"Kim"}, {u"email_curr"_s, u"kim@example.org"}}));
    host.rows().add(u"club"_s, Value::record({{u"account_id"_s, 1}, {u"name"_s, u"Kim United"}}));
    DataStorage::dataConfigGeneral()->min_char_club_name = 5;
    const auto window = make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    host.delayAnswers(5000,
                      {u"processData checkManagername"_s, u"processData checkClubname"_s, u"processData checkEmail"_s});
    const auto enterAndDelete = [&](const QString& sLabel, const QString& sText, int nDeleted) {
        enter(sLabel, sText);
        // Nobody types so quickly: the next tap would be the second of two.
        driver->wait(0.5);
        enter(sLabel, QString(nDeleted, u'\b'));
        driver->wait(10);
        EXPECT_FALSE(driver->sees(u"already"_s)) << qPrintable(sLabel);
    };
    enterAndDelete(u"E-mail"_s, u"kim@example.org"_s, 15);
    // The button says what is missing, so it can still be tapped.
    tap(u"REGISTER"_s);
    EXPECT_TRUE(driver->sees(u"Choose a name of your own"_s));
    enterAndDelete(u"E-mail"_s, u"kim@example.org"_s, 12);
    EXPECT_TRUE(driver->sees(u"This isn't a valid address"_s));
    enterAndDelete(u"Club name"_s, u"Kim United"_s, 7);
    EXPECT_TRUE(driver->sees(u"At least 5 characters"_s));
    enterAndDelete(u"Manager name"_s, u"Kim"_s, 1);
    EXPECT_TRUE(driver->sees(u"At least 3 characters"_s));

    // A change in one field does not end the check of another.
    enter(u"Manager name"_s, u"m"_s);
    enter(u"E-mail"_s, u"\b\b\b"_s);
    driver->find(u"This name is already taken."_s);
}

// The profile lies below the window, and the news of the account bring the new name.
TEST_P(RegistrationTest, TheProfileShowsTheNewName)
{
    startClub();
    const auto bIsNamed = [&](const QString& sName) {
        return std::ranges::any_of(parts<GUIText>(parts<GUIProfileStatsPageOne>().front().get()),
                                   [&](const Ref<GUIText>& text) { return text->sText() == sName; });
    };
    EXPECT_TRUE(bIsNamed(DataStorage::dataAccount()->alias));
    // The flag stands beside the league's region, and the new club is in no league yet.
    EXPECT_TRUE(parts<GUIFlag>(parts<GUIProfileStatsPageOne>().front().get()).empty());
    const auto window = make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    enter(u"Manager name"_s, u"Kimberley"_s);
    enter(u"Password"_s, u"goalkeeper7"_s);
    driver->wait(3);
    driver->tap(u"REGISTER"_s);
    ASSERT_TRUE(driver->waitFor([&] { return window->bIsDestroyed(); }));
    // The client asks for news every half minute.
    driver->wait(35);
    EXPECT_TRUE(bIsNamed(u"Kimberley"_s));
}

// At the first visit to the league a new player is asked for the names of his manager and his club. The first keys go
// into the field that is empty; in the other one they replace the name that the club has.
TEST_P(RegistrationTest, TheFirstKeysFillTheMissingNameAndReplaceTheOther)
{
    startClub();
    const auto window = make<GUIWindowQuestManagerClubName>();
    driver->type(u"Kimber\n"_s);
    enter(u"Club name"_s, u"Quay United"_s);
    driver->wait(2);
    picture(u"names"_s);
    driver->tap(u"OK"_s);
    ASSERT_TRUE(driver->waitFor([&] { return window->bIsDestroyed(); }));
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Kimber");
    EXPECT_EQ(DataStorage::dataClub()->name, u"Quay United");
}

TEST_P(RegistrationTest, APasswordThatIsSetStays)
{
    host.rows().write(u"account"_s, Value::record({{u"account_id"_s, ROBIN}, {u"v_email_set"_s, false}}));
    start();
    ASSERT_TRUE(logIn());
    const auto window = make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    // The window for typing is open for the address, which is all that is missing. This closes it.
    driver->type(u"\n"_s);
    picture(u"password-set"_s);
    tap(u"REGISTER"_s);
    EXPECT_EQ(host.count(REGISTER), 0);
    enter(u"E-mail (required)"_s, u"robin@example.com"_s);
    driver->wait(1);
    driver->tap(u"REGISTER"_s);
    ASSERT_TRUE(driver->waitFor([&] { return window->bIsDestroyed(); }));
    EXPECT_TRUE(sent(REGISTER)[u"password"_s].isNone());
}

// The account has a password, but neither a name of the player's own nor a league.
TEST_P(RegistrationTest, AnUnfinishedAccountIsCompletedBeforeTheGameOpens)
{
    host.rows().write(u"account"_s, Value::record({{u"account_id"_s, ROBIN},
                                                   {u"status"_s, u"validated"},
                                                   {u"alias"_s, u"Robin"},
                                                   {u"v_is_default_alias"_s, true}}));
    start();
    driver->tap(u"LOG IN"_s);
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"\nkickoff\n\n"_s);
    driver->find(u"REGISTRATION"_s);
    picture(u"narrow"_s);
    // The window promises this only to players who choose a password, without which a club can be lost.
    EXPECT_FALSE(driver->sees(u"yours for good"_s));
    DataStorage::dataConfigGeneral()->min_char_club_name = 15;
    enter(u"Club name"_s, u"Harbour"_s);
    driver->find(u"At least 15 characters"_s);
    enter(u"Manager name"_s, u"Robina"_s);
    driver->wait(1);
    // The club's name is too short, so nothing is sent: not even the other name.
    tap(u"REGISTER"_s);
    EXPECT_EQ(host.count(REGISTER), 0);
    enter(u"Club name"_s, u" Rovers FC "_s);
    driver->wait(1);
    picture(u"narrow-valid"_s);
    driver->tap(u"REGISTER"_s);
    // A club without a league joins one, then the game opens.
    driver->find(u"CHOOSE YOUR LEAGUE"_s);
    driver->wait(1);
    picture(u"league"_s);
    // If the league refuses the club, the player can choose again.
    host.fail(GameHost::Fault::Refusal, u"processData allocate"_s);
    driver->tap(u"JOIN"_s);
    driver->tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tap(u"Germany"_s);
    picture(u"league-one-language"_s);
    // Further countries stand on a wheel in a bubble, whose button chooses the one in its middle.
    tap(u"More leagues"_s);
    picture(u"league-more"_s);
    driver->tap(u"Turkey"_s);
    driver->wait(2);
    // The second of two quick taps doesn't take the choice back.
    const QPointF ok = driver->placeOf(u"OK"_s);
    driver->tap(ok);
    tap(ok);
    picture(u"league-far"_s);
    driver->tap(u"JOIN"_s);
    ASSERT_TRUE(isIn());
    EXPECT_EQ(sent(u"processData allocate"_s).dump(), u"{ccode: \"TR\", lcode: \"tr_TR\"}");
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Robina");
    EXPECT_EQ(DataStorage::dataClub()->name, u"Harbour Rovers FC");
}

TEST_P(RegistrationTest, WhoChoosesACountryPlaysThere)
{
    startClub();
    driver->wait(2);
    tap(parts<GUIWindowCloseButton>().back().get());
    open<GUIScreenLeague>();
    // The window for his name opens by itself, with a hint that a tap closes.
    driver->wait(2);
    tap(u"CHOOSE YOUR MANAGER NAME"_s);
    enter(u"Manager name"_s, u"Juergen"_s);
    driver->wait(1);
    tap(u"OK"_s);
    // The first quest's bubble covers the countries until he taps beside it.
    tap(u"INFORMATION"_s);
    tap(u"Germany"_s);
    tap(u"JOIN"_s);
    driver->wait(3);
    EXPECT_EQ(sent(u"processData allocate"_s).dump(), u"{ccode: \"DE\", lcode: \"de_DE\"}");
    picture(u"joined"_s);
    open(UtilsViewScreen::getScreenClass(u"home"_s, u"profile"_s));
    picture(u"profile-germany"_s);
    EXPECT_TRUE(driver->sees(u"DE - Region 1"_s));
    open<GUIScreenLeague>();
    driver->wait(1);
    picture(u"league-germany"_s);
    EXPECT_TRUE(driver->sees(DataStorage::dataClub()->name));
}

// The registration was done. Sent again, it would be refused, since the name is taken now.
TEST_P(RegistrationTest, ARegistrationWhoseAnswerIsLostIsFoundOut)
{
    startClub();
    const auto window = make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    enter(u"Manager name"_s, u"Anna Hoek"_s);
    enter(u"Password"_s, u"goalkeeper7"_s);
    driver->wait(3);
    host.fail(GameHost::Fault::LostAnswer, REGISTER);
    driver->tap(u"REGISTER"_s);
    ASSERT_TRUE(driver->waitFor([&] { return window->bIsDestroyed(); }));
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
    EXPECT_TRUE(DataStorage::dataAccount()->v_pwd_set);
    EXPECT_EQ(host.count(REGISTER), 1);
    // The login window offers the name, and the gateway knows it as he has typed it.
    EXPECT_EQ(Settings::USER_NAME(), u"Anna Hoek");
    game().logout(ForgetLogin);
    EXPECT_TRUE(logIn(u"Anna Hoek"_s, u"goalkeeper7"_s));
}

// What the mentor says stands beside him, and its peak points at him.
TEST_P(RegistrationTest, TheMentorIsSeenBesideHisWords)
{
    startClub();
    const auto window = make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    driver->wait(1);
    const auto boxOf = [](const GUIElement* part, const Sprite* corner) {
        return corner->rectTo(Stage::getInstance(), {QPointF(), QSizeF(part->width(), part->height())});
    };
    const Ref<GUIEmployeePortrait> portrait = parts<GUIEmployeePortrait>(window).front();
    const Ref<GUIInfoContextContainer> bubble = parts<GUIInfoContextContainer>(window).front();
    const QRectF mentor = boxOf(portrait, portrait->getContent()), words = boxOf(bubble, bubble->getContainer());
    shot(u"registration-mentor"_s);
    EXPECT_GT(words.left(), mentor.right());
    EXPECT_NEAR(words.center().y(), mentor.center().y(), 2);
}
