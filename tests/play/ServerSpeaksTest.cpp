#include "core/util/GLocale.h"
#include "play/NetworkPlay.h"
#include "runtime/text/TextLine.h"

// What the server says beside its answers: that a session is over, that it closes for maintenance, that the client must
// rebuild the game, or that the player has to read something.
using ServerSpeaksTest = NetworkPlay;

TEST_F(ServerSpeaksTest, AnExpiredSessionGoesOnUnnoticed)
{
    ASSERT_TRUE(logIn());
    host.gateway().accounts().closeAllSessions();
    caller->save();
    EXPECT_EQ(end(), u"done");
    EXPECT_EQ(nSaves, 1);
    EXPECT_FALSE(driver->sees(u"AGAIN"_s));
}

TEST_F(ServerSpeaksTest, ASessionThatIsNotTakenUpAgainEndsAtTheLoginView)
{
    for (const bool bSaves : {false, true}) {
        ASSERT_TRUE(logIn());
        host.fail(GameHost::Fault::LostSession);
        if (bSaves)
            caller->save();
        ASSERT_TRUE(arrivesAt(u"login"_s, 60));
        EXPECT_TRUE(sees(u"The game has ended your session"_s));
        // The popup also says if something isn't saved.
        EXPECT_EQ(sees(u"saved"_s), bSaves);
        shot(u"session-ended"_s);
        host.fail(GameHost::Fault::None);
        driver->tap(u"OK"_s);
    }
    EXPECT_EQ(end(), u"refused");
    EXPECT_TRUE(logIn());
}

TEST_F(ServerSpeaksTest, ASessionThatIsLostOnTheLoadingScreenLeadsBack)
{
    host.fail(GameHost::Fault::LostSession);
    game().login(u"Robin"_s, Hash::calculate(u"kickoff"_s), {});
    driver->wait(5);
    EXPECT_EQ(game().viewIdentifier(), u"login");
    EXPECT_FALSE(driver->sees(u"AGAIN"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(logIn());
}

TEST_F(ServerSpeaksTest, TheGameWaitsForTheEndOfMaintenance)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Maintenance);
    caller->save();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    shot(u"maintenance"_s);
    driver->wait(200);
    EXPECT_TRUE(driver->sees(u"MAINTENANCE"_s));
    EXPECT_EQ(nSaves, 0);
    host.fail(GameHost::Fault::None);
    // The client asks once a minute whether it is over.
    driver->wait(61);
    EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
    EXPECT_EQ(end(), u"done");
    EXPECT_EQ(nSaves, 1);
}

TEST_F(ServerSpeaksTest, AStartDuringMaintenanceGoesOnAfterIt)
{
    host.fail(GameHost::Fault::Maintenance);
    restart();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(arrivesAt(u"login"_s, 70));
}

TEST_F(ServerSpeaksTest, ALogoutDuringMaintenanceEndsAtTheLoginView)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Maintenance);
    caller->save();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    game().logout();
    driver->wait(5);
    EXPECT_TRUE(driver->sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(arrivesAt(u"login"_s, 70));
    EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
    // The save belonged to the session that has ended.
    EXPECT_EQ(nSaves, 0);
}

TEST_F(ServerSpeaksTest, MaintenanceMayEndTheSession)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Maintenance);
    caller->save();
    ASSERT_TRUE(sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::LostSession);
    EXPECT_TRUE(arrivesAt(u"login"_s, 130));
    EXPECT_FALSE(driver->sees(u"MAINTENANCE"_s));
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(logIn());
}

TEST_F(ServerSpeaksTest, TheServerOrdersTheClientToRebuild)
{
    ASSERT_TRUE(logIn());
    for (const QString& scope : {u"hud"_s, u"view"_s, u"screen"_s, u"all"_s, u"reset"_s}) {
        onSave = [scope](Answer& answer) { answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, scope}})); };
        caller->save();
        EXPECT_EQ(end(), u"done") << qPrintable(scope);
        driver->wait(1);
        EXPECT_EQ(game().viewIdentifier(), u"home") << qPrintable(scope);
        // The level of Robin's club, as at the login.
        EXPECT_TRUE(driver->sees(u"Level 7"_s)) << qPrintable(scope);
    }
}

TEST_F(ServerSpeaksTest, TheHeaderShowsMoneyThatCameWithAnOrderToRebuild)
{
    ASSERT_TRUE(logIn());
    qint64 nMoney = 700;
    for (const QString& scope : {u"hud"_s, u"view"_s, u"screen"_s, u"all"_s}) {
        onSave = [&](Answer& answer) {
            answer.notify(u"v_club_resources"_s, Value::record({{u"money"_s, ++nMoney}}));
            answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, scope}}));
        };
        caller->save();
        EXPECT_EQ(end(), u"done");
        EXPECT_TRUE(sees(QString::number(nMoney), 5)) << qPrintable(scope);
    }
}

TEST_F(ServerSpeaksTest, ALogoutWhileTheStoresAreResetEndsTheCall)
{
    ASSERT_TRUE(logIn());
    host.fail(GameHost::Fault::Silence, u"getElements"_s);
    onSave = [](Answer& answer) { answer.meta.set(u"trigger"_s, Value::record({{u"reload"_s, u"reset"}})); };
    caller->save();
    driver->wait(2);
    EXPECT_TRUE(caller->ends.isEmpty());
    game().logout();
    EXPECT_EQ(end(), u"done");
    EXPECT_EQ(game().viewIdentifier(), u"login");
}

TEST_F(ServerSpeaksTest, TheServerSpeaksToThePlayer)
{
    ASSERT_TRUE(logIn());
    onSave = [](Answer& answer) {
        answer.add(u"exception_showclient"_s, Value::record({{u"err_header"_s, u"Sorry!"},
                                                             {u"err_message_full"_s, u"The transfer window is closed."},
                                                             {u"show_as_popup"_s, true}}));
        answer.refuse(u"closed"_s);
    };
    caller->save();
    EXPECT_EQ(end(), u"refused");
    ASSERT_TRUE(sees(u"The transfer window is closed."_s));
    shot(u"server-message"_s);
    driver->tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"The transfer window is closed."_s));
}

TEST_F(ServerSpeaksTest, AnOldClientIsSentToTheStore)
{
    ASSERT_TRUE(logIn());
    // The text is that long in some languages.
    GLocale::setLangString(u"text_update_required_caps"_s,
                           u"There is a new version of the game, it says. "_s.repeated(4));
    const auto refuse = [](Answer& answer) { answer.fail(u"exception_clientmismatch"_s, u"too old"_s); };
    // Two answers say so, and there is one window.
    for (int i = 0; i < 2; ++i) {
        onSave = refuse;
        caller->save();
        EXPECT_EQ(end(), u"refused");
    }
    ASSERT_TRUE(sees(u"UPDATE NOW"_s));
    shot(u"update"_s);
    // The long text stays above the button.
    constexpr double HalfButton = 16;
    for (const Ref<TextLine>& line : parts<TextLine>()) {
        if (line->shownText().contains(u"it says"_s)) {
            EXPECT_LT(driver->placeOf(line.get()).y(), driver->placeOf(u"UPDATE NOW"_s).y() - HalfButton);
        }
    }
    driver->tap(u"UPDATE NOW"_s);
    EXPECT_FALSE(driver->sees(u"UPDATE NOW"_s));
}

// The terms come up where he is tapping quickly.
TEST_F(ServerSpeaksTest, NobodyAcceptsTermsThatHeHasNotSeen)
{
    ASSERT_TRUE(logIn());
    game().forceTermsAndConditionsUpdate();
    const QPointF accept = driver->placeOf(u"ACCEPT"_s);
    for (int i = 0; i < 5; ++i) {
        driver->tapAtOnce(accept);
        driver->wait(0.2);
    }
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 0);
    driver->wait(1);
    tap(u"ACCEPT"_s);
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 1);
}

TEST_F(ServerSpeaksTest, NewTermsAreAcceptedOrThePlayerLeaves)
{
    ASSERT_TRUE(logIn());
    const auto ask = [](Answer& answer) {
        answer.meta.set(u"trigger"_s, Value::record({{u"terms_and_conditions"_s, true}}));
    };
    onSave = ask;
    caller->save();
    ASSERT_TRUE(sees(u"ACCEPT"_s));
    shot(u"terms"_s);
    driver->tap(u"CANCEL"_s);
    shot(u"terms-declined"_s);
    driver->tap(u"OK"_s);
    tap(u"ACCEPT"_s);
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 1);

    // Answers that were on their way when the player accepted the terms still ask for them.
    host.delayCalls(2000);
    game().forceTermsAndConditionsUpdate();
    onSave = ask;
    caller->save();
    driver->wait(0.5);
    driver->tap(u"ACCEPT"_s);
    EXPECT_EQ(end(), u"done");
    EXPECT_FALSE(driver->sees(u"ACCEPT"_s));
    host.delayCalls(0);
    driver->wait(5);
    EXPECT_EQ(host.count(u"setElement account accept_gtc"_s), 2);

    game().forceTermsAndConditionsUpdate();
    driver->tap(u"CANCEL"_s);
    // The popup behind it leads back to the terms by OK, and out of the game by CANCEL.
    driver->tap(u"CANCEL"_s);
    EXPECT_TRUE(arrivesAt(u"login"_s));
}
