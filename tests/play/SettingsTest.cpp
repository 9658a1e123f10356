#include "core/message/ComponentMessenger.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "frame/header/settings/GUISettingsWindow.h"
#include "frame/header/settings/game/GUISettingsGameGraphics.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "play/Play.h"

namespace {

// The seconds after which the client surely has the server's news: it asks for them every half minute.
constexpr double UntilNews = 65;

class SettingsTest : public Play {
protected:
    explicit SettingsTest(const QSize& size = {1024, 768}) : Play(size) { startAndLogIn(); }

    void open(const QString& sTab, const QString& sPage)
    {
        if (!sees(u"SETTINGS"_s))
            driver->tap(u"settings"_s);
        driver->tap(sTab);
        // The tab sheet tells of a tap a moment later.
        driver->wait(0.5);
        tap(sPage);
    }
    // The game host has switched off the pages for an export, as long as nothing can be exported.
    void allowExport()
    {
        host.gateway().push(u"v_disabled_views"_s, Value::record({{u"settings"_s, Value::record()}}));
        driver->wait(UntilNews);
    }
    // Types into the field that shows this text. On a phone the player types in a window of its own.
    void fill(const QString& sHint, const QString& sText)
    {
        driver->tap(sHint);
        driver->type(sText + u'\n');
    }
    // Opens the form for a new password, and fills in "Fußball7" in place of "kickoff".
    void fillInPasswords()
    {
        open(u"ACCOUNT"_s, u"Password"_s);
        fill(u"Current password"_s, u"kickoff"_s);
        fill(u"New password"_s, u"Fußball7"_s);
        fill(u"Repeat the new password"_s, u"Fußball7"_s);
    }
    bool isFirstBoxTicked() const { return parts<GUI_KQ_CheckBox>().front()->bIsSelected(); }
    // Returns the place of the arrow that steps on from this value.
    QPointF arrowBeside(const QString& sValue) { return driver->placeOf(sValue) + QPointF(80, 5); }
    bool sees(const QString& text) const { return driver->sees(text); }
    // Returns what the last call of this name has sent.
    Value sent(const QString& sCall) const
    {
        for (qsizetype i = host.requests().size(); i-- > 0;)
            if (isCalled(host.requests()[i].name, sCall))
                return host.requests()[i].arguments.last();
        return {};
    }
};

class WideSettingsTest : public SettingsTest {
protected:
    WideSettingsTest() : SettingsTest({2400, 1080}) {}
};

constexpr std::pair<Literal, Literal> Pages[] = {
    {u"GAME", u"Sound"},       {u"GAME", u"Language"},  {u"GAME", u"Notifications"},       {u"GAME", u"Other"},
    {u"ACCOUNT", u"Password"}, {u"ACCOUNT", u"E-mail"}, {u"ACCOUNT", u"Ignored managers"}, {u"ACCOUNT", u"Privacy"},
    {u"ACCOUNT", u"Other"},    {u"EXPORT", u"Squad"},
};

} // namespace

TEST_F(SettingsTest, HaveAPageForEachEntry)
{
    allowExport();
    for (int i = 0; const auto& [tab, page] : Pages) {
        open(tab, page);
        shot(u"settings-%1"_s.arg(i++));
    }
    // An entry that is switched off opens nothing.
    driver->tap(u"Merchandise"_s);
    EXPECT_TRUE(sees(u"CSV export"_s));

    // The manager's name is switched off, too. A link to it opens the next entry.
    constexpr int ManagerName = 2, IgnoredManagers = 3;
    const auto window = make<GUISettingsWindow>();
    window->setActiveTab(GUISettingsWindow::TAB_ACCOUNT, ManagerName);
    EXPECT_EQ(window->getActiveContextMenu(), IgnoredManagers);
    window->destroy();

    // The page with the graphics, to which no entry leads.
    const auto graphics = make<GUISettingsGameGraphics>(window, GameController::spPopup());
    graphics->open();
    shot(u"settings-graphics"_s);
    driver->tap(u"Smooth edges"_s);
    EXPECT_EQ(Stage::getInstance()->quality(), Quality::Medium);
    graphics->destroy();
}

TEST_F(SettingsTest, SayWhatCannotBeChanged)
{
    tap(u"settings"_s);
    tap(u"EXPORT"_s);
    const QString sNotOffered = u"The game doesn't offer this."_s;
    EXPECT_TRUE(sees(sNotOffered) && sees(u"Language"_s));
    shot(u"settings-no-export"_s);
    tap(u"closeWindow"_s);
    allowExport();
    struct Place {
        Literal sTab, sPage, sControl;
        QString sWhyNot;
    };
    for (const auto& [sTab, sPage, sControl, sWhyNot] :
         {Place{u"ACCOUNT", u"Password", u"Manager name", u"You choose this name once"_s},
          Place{u"ACCOUNT", u"Other", u"Drovane News", sNotOffered},
          Place{u"ACCOUNT", u"Privacy", u"Only friends may challenge me", sNotOffered},
          Place{u"EXPORT", u"Squad", u"Print", sNotOffered}}) {
        open(sTab, sPage);
        EXPECT_FALSE(sees(sWhyNot));
        driver->tap(sControl);
        driver->wait(0.5);
        EXPECT_TRUE(sees(sWhyNot)) << qPrintable(sControl);
        shot(u"settings-not-yet-"_s + sPage);
        driver->wait(4);
    }
}

TEST_F(WideSettingsTest, FitThePhone)
{
    open(u"ACCOUNT"_s, u"Password"_s);
    shot(u"settings-2400"_s);
}

// Each step builds the game anew, and the window with it, while the finger is still on the arrow.
TEST_F(SettingsTest, FormatsShowAtOnce)
{
    open(u"GAME"_s, u"Other"_s);
    const QPointF arrow = arrowBeside(u"Euro (€)"_s);
    driver->tap(arrow);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"Dollar ($)"_s); }, 5));
    // A quicker tap is not meant for the new window.
    driver->wait(0.4);
    driver->tap(arrow);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"Pound (£)"_s); }, 5));
    tap(arrowBeside(u"24h"_s));
    shot(u"settings-formats"_s);
    EXPECT_TRUE(sees(u"12h"_s));
    EXPECT_EQ(Settings::CURRENCY_SYMBOL(), u"£");

    host.fail(GameHost::Fault::Refusal, u"processData userEvents"_s);
    driver->tap(u"Hide the small news"_s);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(isFirstBoxTicked());
    host.fail(GameHost::Fault::None);
    tap(u"Hide the small news"_s);
    EXPECT_TRUE(isFirstBoxTicked());
    EXPECT_EQ(DataStorage::dataConfigClub()->club_config[u"userevent_hide_trivial"_s].toInt(), 1);

    // The setting also counts at the next visit.
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    open(u"GAME"_s, u"Other"_s);
    EXPECT_TRUE(sees(u"Pound (£)"_s));
    EXPECT_TRUE(sees(u"12h"_s));
}

// If a refused setting stayed as it is, the next login would bring the old one back without a word.
TEST_F(SettingsTest, WhatIsRefusedGoesBackAtOnce)
{
    const auto refuse = [this](const Driver::Spot& spot) {
        host.fail(GameHost::Fault::Refusal, u"setElement preferences"_s);
        driver->tap(spot);
        EXPECT_TRUE(driver->waitFor([&] { return sees(u"ERROR"_s); }, 5));
        driver->wait(1);
        EXPECT_TRUE(sees(u"ERROR"_s)) << "The popup stays when the game is built anew.";
        driver->tap(u"OK"_s);
        host.fail(GameHost::Fault::None);
    };
    open(u"GAME"_s, u"Sound"_s);
    EXPECT_TRUE(isFirstBoxTicked());
    refuse(driver->parts<GUI_KQ_CheckBox>().front().get());
    EXPECT_TRUE(isFirstBoxTicked());
    EXPECT_TRUE(Settings::SOUND_GENERAL_ON());
    // Goes back to the value that was saved last, and not to that of the login.
    tap(driver->parts<GUI_KQ_CheckBox>().front().get());
    refuse(driver->parts<GUI_KQ_CheckBox>().front().get());
    EXPECT_FALSE(isFirstBoxTicked());

    open(u"GAME"_s, u"Other"_s);
    refuse(arrowBeside(u"Euro (€)"_s));
    EXPECT_TRUE(sees(u"Euro (€)"_s));
    shot(u"settings-refused"_s);
    EXPECT_EQ(Settings::CURRENCY_ISO(), u"EUR");
}

// RESET brings back the questions that the player has switched off, such as the one before he pays with stars.
TEST_F(SettingsTest, WhatWasSwitchedOffIsAskedAgain)
{
    Settings::STARS_CONFIRMATION(false);
    open(u"GAME"_s, u"Other"_s);
    tap(u"RESET"_s);
    EXPECT_TRUE(Settings::STARS_CONFIRMATION());
    EXPECT_EQ(host.count(u"processData userEvents reset"_s), 1);
}

TEST_F(SettingsTest, TheGameSpeaksAnotherLanguage)
{
    open(u"GAME"_s, u"Language"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement account set_language"_s);
    const QPointF arrow = arrowBeside(u"English"_s);
    driver->tap(arrow);
    EXPECT_TRUE(sees(u"Deutsch"_s));
    driver->tap(u"USE THIS LANGUAGE"_s);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(sees(u"English"_s));

    host.fail(GameHost::Fault::None);
    driver->tap(arrow);
    driver->tap(u"USE THIS LANGUAGE"_s);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"Verein"_s); }, 5));
    shot(u"settings-german"_s);
    EXPECT_EQ(Settings::CCODE(), u"de_DE");
    driver->tap(u"settings"_s);
    tap(u"Sprache"_s);
    shot(u"settings-german-page"_s);
    EXPECT_TRUE(sees(u"Deutsch"_s));
    // The player chooses the language in which the game is already.
    tap(u"SPRACHE ÜBERNEHMEN"_s);
    EXPECT_EQ(host.count(u"setElement account set_language"_s), 3);
    EXPECT_TRUE(sees(u"Verein"_s));
}

// News open the settings by a message to the header. After the change no window is left in the old language.
TEST_F(SettingsTest, ThoseThatNewsOpenGoOnInTheNewLanguage)
{
    constexpr int NewsletterPage = 5;
    Navigation::current().hudMessenger()->dispatchMessage(
        {GUISettingsWindow::OPEN, Value::list({int(GUISettingsWindow::TAB_ACCOUNT), NewsletterPage})});
    driver->wait(1);
    EXPECT_TRUE(sees(u"ACCOUNT"_s));
    open(u"GAME"_s, u"Language"_s);
    driver->tap(arrowBeside(u"English"_s));
    driver->tap(u"USE THIS LANGUAGE"_s);
    ASSERT_TRUE(driver->waitFor([&] { return sees(u"Verein"_s); }, 5));
    driver->wait(1);
    shot(u"settings-from-news-german"_s);
    EXPECT_FALSE(sees(u"ACCOUNT"_s));
}

TEST_F(SettingsTest, NewsLeadToNoTabThatTheServerHasSwitchedOff)
{
    const Value closed = Value::record({{u"action"_s, u"disable_functionality"}, {u"message"_s, u"Back on Monday."}});
    host.gateway().push(u"v_disabled_views"_s,
                        Value::record({{u"settings"_s, Value::record({{u"account"_s, closed}})}}));
    driver->wait(UntilNews);
    Navigation::current().hudMessenger()->dispatchMessage(
        {GUISettingsWindow::OPEN, Value::list({int(GUISettingsWindow::TAB_ACCOUNT), 5})});
    driver->wait(1);
    EXPECT_TRUE(sees(u"Language"_s));
    tap(u"ACCOUNT"_s);
    shot(u"settings-no-account"_s);
    EXPECT_TRUE(sees(u"Language"_s) && sees(u"Back on Monday."_s));
}

// The page follows while the player changes his address elsewhere, and then confirms it by the link in the mail.
TEST_F(SettingsTest, AnAddressThatIsConfirmedElsewhereIsShown)
{
    constexpr Literal New = u"keeper@example.org";
    open(u"ACCOUNT"_s, u"E-mail"_s);
    Value account = host.rows().row(u"account.own"_s);
    account.set(u"email_tmp"_s, New);
    host.gateway().push(u"account"_s, account);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"SEND AGAIN"_s); }, UntilNews));
    account.set(u"email_tmp"_s, u""_s);
    account.set(u"email_curr"_s, New);
    host.gateway().push(u"account"_s, account);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"CHANGE"_s); }, UntilNews));
    EXPECT_TRUE(sees(New));
    shot(u"settings-email-confirmed"_s);
}

// Each box sets a filter, which is true when it holds such notifications back.
TEST_F(SettingsTest, NotificationsAreRememberedWhileAllAreOff)
{
    const QString table = u"setElement account_setting_pushnotification"_s;
    open(u"GAME"_s, u"Notifications"_s);
    tap(u"Kick-offs and deadlines"_s);
    EXPECT_EQ(sent(table + u" set_filter"_s).dump(), u"[filter_group_matchschedule: true]");
    driver->tap(u"Notify me while I am not playing"_s);
    // While all are off, the single boxes take no tap, so this is no third call.
    tap(u"Club"_s);
    shot(u"settings-push-off"_s);
    EXPECT_EQ(host.count(table), 2);
    // Switches back on what was on before: beside the switch for all, which is "general", only two of the boxes.
    tap(u"Notify me while I am not playing"_s);
    EXPECT_EQ(sent(table + u" set_filter"_s).dump(),
              u"[filter_group_general: false, filter_group_club: false, filter_group_player: false]");
    // What was off before all were switched off is still off afterwards.
    for (const QString& box : {u"Club"_s, u"Notify me while I am not playing"_s, u"Notify me while I am not playing"_s})
        driver->tap(box);
    driver->wait(1);
    EXPECT_EQ(sent(table + u" set_filter"_s).dump(), u"[filter_group_general: false, filter_group_player: false]");
    tap(u"RESET"_s);
    shot(u"settings-push-reset"_s);
    EXPECT_EQ(host.count(table + u" reset"_s), 1);
}

TEST_F(SettingsTest, APasswordIsChanged)
{
    const QString call = u"setElement account password"_s;
    Settings::USER_NAME(u"Robin"_s);
    Settings::PASSWORD(u"kickoff"_s);
    open(u"ACCOUNT"_s, u"Password"_s);
    fill(u"Current password"_s, u"kickof"_s);
    driver->tap(u"CHANGE"_s);
    EXPECT_TRUE(sees(u"At least 6 characters"_s));
    fill(u"New password"_s, u"Fußball7"_s);
    driver->tap(u"CHANGE"_s);
    driver->wait(3);
    shot(u"settings-password-differs"_s);
    EXPECT_TRUE(sees(u"The two passwords differ."_s));
    fill(u"Repeat the new password"_s, u"Fußball7"_s);
    EXPECT_EQ(host.count(call), 0);
    tap(u"CHANGE"_s);
    shot(u"settings-password-wrong"_s);
    EXPECT_TRUE(sees(u"This isn't your current password."_s));

    // Takes the place of the current password, which the field has kept.
    fill(u"******"_s, u"kickoff"_s);
    const QPointF button = driver->placeOf(u"CHANGE"_s);
    driver->tap(button);
    // If the second tap sent another change, the gateway would refuse it: the current password is a new one by then.
    driver->tap(button);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"Your password has been changed."_s); }, 5));
    shot(u"settings-password-changed"_s);
    // The login window remembers the new one.
    EXPECT_EQ(Settings::PASSWORD(), u"Fußball7");
    EXPECT_EQ(host.count(call), 2);
    game().logout(ForgetLogin);
    EXPECT_TRUE(logIn(u"Robin"_s, u"Fußball7"_s));
}

TEST_F(SettingsTest, WhoReadsHisPasswordTypesOn)
{
    open(u"ACCOUNT"_s, u"Password"_s);
    fill(u"Current password"_s, u"kickof"_s);
    // The eye shows it.
    tap(parts<GUI_KQ_Button>(parts<GUIUserInputPassword>().front()).front().get());
    fill(u"kickof"_s, u"f"_s);
    EXPECT_TRUE(sees(u"kickoff"_s));
}

// Else he would take a password for his own that he has typed while another one was being saved.
TEST_F(SettingsTest, WhatIsBeingSavedCannotBeChanged)
{
    const auto canType = [this](const QPointF& field) {
        driver->tap(field);
        driver->wait(0.5);
        return !parts<GUIWindowMobileInput>().empty();
    };
    open(u"ACCOUNT"_s, u"Password"_s);
    const QPointF current = driver->placeOf(u"Current password"_s), fresh = driver->placeOf(u"New password"_s);
    fill(u"Current password"_s, u"kick"_s);
    fill(u"New password"_s, u"Fußball7"_s);
    fill(u"Repeat the new password"_s, u"Fußball7"_s);
    host.delayCalls(5000);
    driver->tap(u"CHANGE"_s);
    EXPECT_FALSE(canType(current));
    EXPECT_FALSE(canType(fresh));
    driver->find(u"This isn't your current password."_s);
    EXPECT_TRUE(canType(fresh));
    driver->type(u"\n"_s);
    EXPECT_TRUE(canType(current));
    driver->type(u"kickoff\n"_s);
    driver->tap(u"CHANGE"_s);
    driver->find(u"Your password has been changed."_s);

    open(u"ACCOUNT"_s, u"E-mail"_s);
    const QPointF address = driver->placeOf(u"New e-mail address"_s);
    fill(u"New e-mail address"_s, u"keeper@example.org"_s);
    driver->tap(u"CHANGE"_s);
    EXPECT_FALSE(canType(address));
    // The answer is told in a bubble, which covers the field for some seconds.
    driver->wait(15);
    EXPECT_TRUE(canType(address));
}

// The client finds out whether the new password counts by changing it into itself.
TEST_F(SettingsTest, APasswordWhoseAnswerIsLostIsTriedOut)
{
    const QString call = u"setElement account password"_s;
    fillInPasswords();
    host.delayCalls(1000);
    const auto change = [&](GameHost::Fault fault) {
        const int nBefore = host.count(call);
        host.fail(fault, call);
        driver->tap(u"CHANGE"_s);
        driver->waitFor([&] { return host.count(call) > nBefore; }, 3);
        host.fail(GameHost::Fault::None, call);
        driver->tap(u"OK"_s);
        return driver->waitFor([&] { return sees(u"Your password has been changed."_s); }, 3);
    };
    // After this fault the old password still counts.
    EXPECT_FALSE(change(GameHost::Fault::ServerError));
    EXPECT_TRUE(change(GameHost::Fault::LostAnswer));
    // Each time there were the change and its trial.
    EXPECT_EQ(host.count(call), 4);
}

// The answer to the trial is lost as well. The login window then remembers the old password, but the new one opens the
// club.
TEST_F(SettingsTest, APasswordOfWhichNobodyKnowsIsAKey)
{
    const QString call = u"setElement account password"_s;
    Settings::USER_NAME(u"Robin"_s);
    Settings::PASSWORD(u"kickoff"_s);
    fillInPasswords();
    host.fail(GameHost::Fault::LostAnswer, call);
    driver->tap(u"CHANGE"_s);
    // The change and its trial: for each the player reads that something went wrong.
    for (int nTry = 1; nTry <= 2; ++nTry) {
        ASSERT_TRUE(driver->waitFor([&] { return host.count(call) == nTry && driver->sees(u"OK"_s); }, 10));
        driver->tap(u"OK"_s);
    }
    driver->wait(1);
    EXPECT_EQ(Settings::PASSWORD(), u"kickoff");
    game().logout(ForgetLogin);
    EXPECT_TRUE(logIn(u"Robin"_s, u"Fußball7"_s));
}

TEST_F(SettingsTest, AFirstPasswordWhoseAnswerIsLostCounts)
{
    const QString call = u"setElement account password"_s;
    DataStorage::dataAccount()->v_pwd_set = false;
    // Somebody else has logged in here before.
    Settings::USER_NAME(u"Amélie"_s);
    Settings::PASSWORD(u"corner"_s);
    open(u"ACCOUNT"_s, u"Password"_s);
    EXPECT_TRUE(sees(u"No password yet"_s));
    fill(u"New password"_s, u"Fußball7"_s);
    fill(u"Repeat the new password"_s, u"Fußball7"_s);
    host.fail(GameHost::Fault::LostAnswer, call);
    driver->tap(u"SAVE"_s);
    EXPECT_TRUE(driver->waitFor([&] { return sees(u"Your password has been changed."_s); }, 10));
    EXPECT_EQ(host.count(call), 1);
    // The name may be one that the game has made up, so he reads it here, and the login window has it.
    EXPECT_TRUE(sees(u"You log in as Robin."_s));
    EXPECT_TRUE(sees(u"Current password"_s));
    shot(u"settings-password-first"_s);
    EXPECT_EQ(Settings::USER_NAME(), u"Robin");
    EXPECT_EQ(Settings::PASSWORD(), u"");
}

TEST_F(SettingsTest, AnAddressWaitsForItsConfirmation)
{
    open(u"ACCOUNT"_s, u"E-mail"_s);
    fill(u"New e-mail address"_s, u"keeper"_s);
    driver->tap(u"CHANGE"_s);
    shot(u"settings-email-error"_s);
    EXPECT_EQ(host.count(u"setElement account"_s), 0);
    EXPECT_TRUE(sees(u"This isn't a valid address"_s));
    // The mark goes as soon as he begins to type.
    driver->tap(u"keeper"_s);
    EXPECT_FALSE(sees(u"This isn't a valid address"_s));
    driver->type(u"@example.org\n"_s);
    // Two quick taps send one mail.
    const QPointF button = driver->placeOf(u"CHANGE"_s);
    driver->tap(button);
    driver->tap(button);
    driver->wait(1);
    shot(u"settings-email-changed"_s);
    EXPECT_EQ(host.count(u"setElement account set_new_email"_s), 1);
    tap(u"SEND AGAIN"_s);
    EXPECT_EQ(host.count(u"setElement account resend_activation_email"_s), 1);
}

TEST_F(SettingsTest, AnIgnoredManagerCanBeHeardAgain)
{
    const QString call = u"setElement buddylist remove"_s, read = u"getData buddylist"_s;
    // One of them has lost his club, and with it his crest.
    for (Value contact : host.rows().table(u"buddylist"_s))
        if (contact[u"buddy_alias"_s].toText() == u"Grumbler")
            contact.remove(u"dataAvatar"_s);
    host.fail(GameHost::Fault::Refusal, read);
    open(u"ACCOUNT"_s, u"Ignored managers"_s);
    shot(u"settings-ignored-refused"_s);
    host.fail(GameHost::Fault::None, read);
    tap(u"TRY AGAIN"_s);
    driver->tap(u"Grumbler"_s);
    driver->tap(u"Loudmouth"_s);
    shot(u"settings-ignored"_s);
    host.fail(GameHost::Fault::Refusal, call);
    driver->tap(u"STOP IGNORING"_s);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(sees(u"Loudmouth"_s));
    host.fail(GameHost::Fault::None);
    tap(u"STOP IGNORING"_s);
    for (const QString& sNext : {u"Amélie"_s, u"Grumbler"_s}) {
        driver->tap(sNext);
        tap(u"STOP IGNORING"_s);
    }
    // After the refused call there was one for each of the three managers.
    EXPECT_EQ(host.count(call), 4);
    EXPECT_TRUE(sees(u"You ignore nobody."_s));
    shot(u"settings-ignored-none"_s);
}

// The connection is slow, and the player closes the settings before the answer comes.
TEST_F(SettingsTest, WhatFollowsAChangeNeedsNoPage)
{
    const auto close = [this] {
        tap(parts<GUIWindowCloseButton>().back().get());
        EXPECT_FALSE(sees(u"SETTINGS"_s));
    };
    constexpr double Slow = 3000;
    Settings::USER_NAME(u"Robin"_s);
    Settings::PASSWORD(u"kickoff"_s);
    fillInPasswords();
    driver->wait(3);
    host.delayCalls(Slow);
    driver->tap(u"CHANGE"_s);
    close();
    driver->wait(5);
    EXPECT_EQ(Settings::PASSWORD(), u"Fußball7");

    host.delayCalls(0);
    open(u"GAME"_s, u"Language"_s);
    driver->tap(arrowBeside(u"English"_s));
    host.delayCalls(Slow);
    driver->tap(u"USE THIS LANGUAGE"_s);
    close();
    EXPECT_TRUE(driver->waitFor([this] { return sees(u"Verein"_s); }, 20));
}

TEST_F(SettingsTest, AnAccountIsGivenUpAlsoWithoutThePage)
{
    open(u"ACCOUNT"_s, u"Other"_s);
    host.delayCalls(3000);
    driver->tap(u"DELETE ACCOUNT"_s);
    driver->tap(u"OK"_s);
    driver->tap(parts<GUIWindowCloseButton>().back().get());
    EXPECT_TRUE(arrivesAt(u"login"_s));
}

TEST_F(SettingsTest, AnAccountIsGivenUp)
{
    const QString call = u"setElement account requestDeletion"_s;
    open(u"ACCOUNT"_s, u"Other"_s);
    driver->tap(u"DELETE ACCOUNT"_s);
    shot(u"settings-delete"_s);
    driver->tap(u"CANCEL"_s);
    EXPECT_EQ(host.count(call), 0);

    host.fail(GameHost::Fault::Refusal, call);
    driver->tap(u"DELETE ACCOUNT"_s);
    tap(u"OK"_s);
    // Closes the message of the refusal.
    driver->tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    driver->tap(u"DELETE ACCOUNT"_s);
    driver->tap(u"OK"_s);
    EXPECT_TRUE(arrivesAt(u"login"_s));
    EXPECT_EQ(host.count(call), 2);
    shot(u"settings-deleted"_s);
}
