#include "core/datas/DataVect.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/text/GUIText.h"
#include "elements/player/GUIPlayerProfile.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "game/calls/PlayerSales.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/HotlinkController.h"
#include "game/stores/DataStorage.h"
#include "play/Play.h"
#include "views/team/screens/formation/GUIFormationSettings.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/player/GUISquadDetails.h"

namespace {

// Three footballers by their ids.
constexpr int Inaba = 31014, Delacour = 31015, Perkovac = 31016;
// The seconds in which news reach the client for certain: it asks for them every half minute.
constexpr double NewsCome = 65;

// Begins with Delacour's profile.
class ProfileTest : public Play {
protected:
    explicit ProfileTest(const QSize& size = {1024, 768}) : Play(size)
    {
        startAndLogIn();
        openPlayer();
    }
    static Ref<Data_player> player(qint64 nId)
    {
        return DataStorage::dataVectPlayer()->getElementById<Data_player>(nId);
    }
    static GUIPlayerProfile* profile()
    {
        return as<GUIScreenPlayer>(ViewManager::getInstance()->currentView()->getCurrentScreen())
            ->squadList()
            ->playerProfile();
    }
    void openPlayer()
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s),
                                                player(Delacour));
        driver->wait(2);
    }
    void tab(int nTab)
    {
        profile()->selectProfileTab(nTab);
        driver->wait(1);
    }
    void nextSlide()
    {
        driver->swipe(profile(), -1);
        driver->wait(1);
    }
    // Types into the open note. A tap beside the window in which the player types closes it.
    void write(const QString& sText)
    {
        driver->type(sText);
        tap(QPointF(5, 5));
    }
    void shotAll(const QString& sSize)
    {
        nextSlide();
        nextSlide();
        shot(u"profile-skills"_s + sSize);
        nextSlide();
        shot(u"profile-condition"_s + sSize);
        tab(GUIUserPlayerProfile::CONTRACT);
        shot(u"profile-contract"_s + sSize);
        nextSlide();
        shot(u"profile-sale"_s + sSize);
        tab(GUIUserPlayerProfile::TRAINING);
        shot(u"profile-focus"_s + sSize);
        nextSlide();
        shot(u"profile-number"_s + sSize);
        tab(GUIUserPlayerProfile::HISTORY);
        nextSlide();
        shot(u"profile-career"_s + sSize);
        tab(GUIUserPlayerProfile::NOTES);
        shot(u"profile-notes"_s + sSize);
        tap(u"edit"_s);
        write(
            u" He likes tea.\n\nSecond half: tired? Watch him against the Dockers, and ask the coach about his left "
            u"foot, which he never uses.\n4\n5\nThe last line"_s);
        shot(u"profile-notes-edit"_s + sSize);
    }
};

class WideProfileTest : public ProfileTest {
protected:
    WideProfileTest() : ProfileTest({2400, 1080}) {}
};

} // namespace

TEST_F(ProfileTest, ShowsAll) { shotAll({}); }

TEST_F(ProfileTest, KeepsWhatIsWrittenUntilTheGatewayHasIt)
{
    const QString sOld = player(Delacour)->v_note;
    tab(GUIUserPlayerProfile::NOTES);
    driver->tap(sOld);
    write(u" Soon."_s);
    const QString sNew = sOld + u" Soon."_s;
    EXPECT_TRUE(driver->sees(sNew));

    // The footballer changes meanwhile.
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, Delacour}, {u"prop_form"_s, 12}}));
    driver->waitFor([] { return player(Delacour)->prop_form == 12; });
    EXPECT_TRUE(driver->sees(sNew));
    // The player has a look at other footballers.
    tap(u"Perkovac"_s);
    EXPECT_FALSE(driver->sees(sNew));
    tab(GUIUserPlayerProfile::CONTRACT);
    driver->tap(u"Delacour"_s);
    tab(GUIUserPlayerProfile::NOTES);
    EXPECT_TRUE(driver->sees(sNew));

    host.fail(GameHost::Fault::Refusal, u"setElement player note"_s);
    driver->tap(u"SAVE"_s);
    driver->wait(2);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(driver->sees(sNew));
    EXPECT_EQ(player(Delacour)->v_note, sOld);

    driver->tap(u"SAVE"_s);
    // A tap on the text opens it no more while it is being saved.
    constexpr QPointF Text(770, 520);
    driver->tap(Text);
    ASSERT_TRUE(driver->waitFor([&] { return player(Delacour)->v_note == sNew; }));
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"WRITE"_s));
    driver->tap(u"DELETE"_s);
    ASSERT_TRUE(driver->waitFor([&] { return player(Delacour)->v_note.isEmpty(); }));
    EXPECT_FALSE(driver->sees(sNew));
    // The note was refused, saved and deleted.
    EXPECT_EQ(host.count(u"setElement player note"_s), 3);
}

TEST_F(ProfileTest, ExtendsAContract)
{
    tab(GUIUserPlayerProfile::CONTRACT);
    tap(u"8 weeks"_s);
    shot(u"profile-extend"_s);
    driver->tap(u"OK"_s);
    ASSERT_TRUE(driver->waitFor([] { return player(Delacour)->contract_duration == 8; }));
    driver->wait(1);
    // After that the other offers are closed.
    tap(u"12 weeks"_s);
    EXPECT_FALSE(driver->sees(u"OK"_s));
    EXPECT_TRUE(driver->sees(u"For now he stays with the contract he has."_s));
}

TEST_F(ProfileTest, TrainsAnotherPosition)
{
    tab(GUIUserPlayerProfile::TRAINING);
    tap(u"Winger"_s);
    driver->tap(u"OK"_s);
    ASSERT_TRUE(driver->waitFor([] { return player(Delacour)->v_training_pos == u"wng"; }));
    driver->wait(1);
    shot(u"profile-penalty"_s);
}

TEST_F(ProfileTest, GivesAnotherNumber)
{
    tab(GUIUserPlayerProfile::TRAINING);
    nextSlide();
    driver->tap(u"27"_s);
    driver->wait(2);
    driver->tap(u"SAVE"_s);
    ASSERT_TRUE(driver->waitFor([] { return player(Delacour)->trikot_number == 27; }));
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"27 PIERRE DELACOUR"_s));
    // On his other phone the player gives him another number, which is not to be taken back here.
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, Delacour}, {u"trikot_number"_s, 61}}));
    ASSERT_TRUE(driver->waitFor([] { return player(Delacour)->trikot_number == 61; }, NewsCome));
    driver->wait(1);
    tap(u"SAVE"_s);
    EXPECT_EQ(host.count(u"setElement player set_number"_s), 1);
}

TEST_F(ProfileTest, Sells)
{
    const qint64 nSquad = DataStorage::dataVectPlayer()->length();
    tab(GUIUserPlayerProfile::CONTRACT);
    nextSlide();
    tap(u"SELL"_s);
    shot(u"profile-sell"_s);
    tap(u"CANCEL"_s);
    EXPECT_EQ(host.count(u"setElement player sell"_s), 0);
    tap(u"SELL"_s);
    driver->tap(u"OK"_s);
    ASSERT_TRUE(driver->waitFor([&] { return DataStorage::dataVectPlayer()->length() == nSquad - 1; }));
    driver->wait(1);
    shot(u"profile-sold"_s);
    EXPECT_FALSE(driver->sees(u"PIERRE DELACOUR"_s));
}

// The answer to the sale is lost, and on a slow line it takes long to find out what has become of it.
TEST_F(ProfileTest, NoLineUpIsSavedWhileSomebodyIsBeingSold)
{
    const QString sLocked = u"Not yet: something else has to be done first."_s;
    tab(GUIUserPlayerProfile::CONTRACT);
    nextSlide();
    host.fail(GameHost::Fault::LostAnswer, u"setElement player sell"_s);
    host.delayAnswers(20'000, {u"getData main"_s});
    tap(u"SELL"_s);
    tap(u"OK"_s);
    tap(u"Line-up"_s);
    for (const QString& sButton : {u"save"_s, u"fill"_s}) {
        tap(sButton);
        EXPECT_TRUE(driver->sees(sLocked)) << qPrintable(sButton);
        // Closes the explanation.
        tap(QPointF(5, 5));
    }
    // Nor can he save it when he leaves. He stays, and sees who is missing after the sale.
    tap(u"4-3-3"_s);
    tap(u"Squad"_s);
    tap(u"YES"_s);
    EXPECT_TRUE(driver->sees(sLocked));
    tap(u"OK"_s);
    EXPECT_EQ(host.count(u"processData setFormation"_s), 0);
    ASSERT_TRUE(driver->waitFor([] { return !PlayerSales::getInstance()->isSellingAnybody(); }, 60));
    EXPECT_FALSE(player(Delacour));
    driver->wait(1);
    tap(u"fill"_s);
    EXPECT_EQ(host.count(u"getData formationFill"_s), 1);
}

// The footballer's value has changed since he was shown, so the sale is refused. Then the client reads the new value,
// and he can be sold.
TEST_F(ProfileTest, ARefusedSaleIsMadeAtTheNewValue)
{
    tab(GUIUserPlayerProfile::CONTRACT);
    nextSlide();
    host.rows().byId(u"player"_s, Delacour).set(u"v_current_sv"_s, 123456);
    const auto sell = [&] {
        tap(u"SELL"_s);
        driver->tap(u"OK"_s);
        driver->wait(2);
    };
    sell();
    ASSERT_TRUE(player(Delacour));
    driver->tap(u"OK"_s);
    driver->wait(2);
    sell();
    EXPECT_FALSE(player(Delacour));
}

TEST_F(ProfileTest, NobodyIsSoldWhoIsBorrowedOrNeeded)
{
    tab(GUIUserPlayerProfile::CONTRACT);
    nextSlide();
    const auto canBeSold = [&] {
        tap(u"SELL"_s);
        const bool bIsAsked = driver->sees(u"CANCEL"_s);
        if (bIsAsked)
            driver->tap(u"CANCEL"_s);
        driver->wait(1);
        return bIsAsked;
    };
    const auto changeType = [&](const QString& sType) {
        Value row = host.rows().byId(u"player"_s, Delacour);
        row.set(u"player_type"_s, sType);
        host.gateway().push(u"player"_s, row);
        driver->waitFor([&] { return player(Delacour)->player_type == sType; }, NewsCome);
    };
    EXPECT_TRUE(canBeSold());
    changeType(u"loan"_s);
    EXPECT_FALSE(canBeSold());
    // The squad is as small as it may be.
    DataStorage::dataConfigGame()->min_squad_size = DataStorage::dataVectPlayer()->length();
    changeType(u"normal"_s);
    EXPECT_FALSE(canBeSold());
}

TEST_F(ProfileTest, WhoGoesOnBeforeTheAnswerStillReadsOfARefusal)
{
    constexpr double Slow = 3;
    host.fail(GameHost::Fault::Refusal, u"setElement player"_s);
    host.delayCalls(Slow * 1000);
    const auto isTold = [&] {
        driver->wait(2 * Slow);
        const bool bIsTold = driver->sees(u"ERROR"_s);
        tap(u"OK"_s);
        return bIsTold;
    };
    tab(GUIUserPlayerProfile::CONTRACT);
    tap(u"8 weeks"_s);
    driver->tap(u"OK"_s);
    tab(GUIUserPlayerProfile::NOTES);
    EXPECT_TRUE(isTold());

    driver->tap(u"edit"_s);
    write(u" Soon."_s);
    driver->tap(u"SAVE"_s);
    driver->tap(u"Perkovac"_s);
    EXPECT_TRUE(isTold());
    EXPECT_FALSE(driver->sees(u"SAVE"_s));
    tap(u"Delacour"_s);
    EXPECT_TRUE(driver->sees(u"SAVE"_s));
}

TEST_F(ProfileTest, AnUnfinishedNoteWaitsForTheNextLogin)
{
    const QString sNew = player(Delacour)->v_note + u" Soon."_s;
    tab(GUIUserPlayerProfile::NOTES);
    driver->tap(u"edit"_s);
    write(u" Soon."_s);
    game().logout(ForgetLogin);
    ASSERT_TRUE(logIn());
    openPlayer();
    tab(GUIUserPlayerProfile::NOTES);
    EXPECT_TRUE(driver->sees(sNew));
    EXPECT_TRUE(driver->sees(u"SAVE"_s));
}

// In the player's other club a footballer may have the same id.
TEST_F(ProfileTest, AnUnfinishedNoteStaysInItsClub)
{
    const QString sNew = player(Delacour)->v_note + u" Soon."_s;
    const auto goTo = [this](const QString& sClub) {
        DataStorage::dataAccount()->v_no_of_clubs = 2;
        tap(u"logout"_s);
        driver->tap(sClub);
        driver->wait(5);
        openPlayer();
        tab(GUIUserPlayerProfile::NOTES);
    };
    tab(GUIUserPlayerProfile::NOTES);
    driver->tap(u"edit"_s);
    write(u" Soon."_s);
    goTo(u"Lighthouse United"_s);
    EXPECT_FALSE(driver->sees(sNew));
    EXPECT_FALSE(driver->sees(u"SAVE"_s));
    goTo(u"Harbour Rovers"_s);
    EXPECT_TRUE(driver->sees(sNew));
}

TEST_F(ProfileTest, OnASlowConnectionThePlayerGoesOnWithTheNextFootballer)
{
    const QString sCall = u"setElement player extend_contract"_s;
    tab(GUIUserPlayerProfile::CONTRACT);
    host.delayCalls(5000);
    for (const QString& sPlayer : {u"Delacour"_s, u"Perkovac"_s}) {
        driver->tap(sPlayer);
        driver->wait(0.5);
        driver->tap(u"12 weeks"_s);
        driver->wait(0.5);
        driver->tap(u"OK"_s);
        driver->wait(0.5);
    }
    // Delacour's new contract is on its way already, so there is no other offer.
    driver->tap(u"Delacour"_s);
    driver->wait(0.5);
    driver->tap(u"8 weeks"_s);
    driver->wait(0.5);
    EXPECT_FALSE(driver->sees(u"OK"_s));
    EXPECT_TRUE(driver->waitFor([] { return player(Perkovac)->contract_duration == 12; }, 15));
    EXPECT_EQ(player(Delacour)->contract_duration, 12);
    EXPECT_EQ(host.count(sCall), 2);
}

TEST_F(ProfileTest, ANumberThatSomebodyElseGetsIsNoLongerOffered)
{
    const QString sCall = u"setElement player set_number"_s;
    // Perkovac gets a number, and then the player saves the one that he has chosen for Delacour.
    const auto saveWhenTaken = [&](int nTaken) {
        driver->wait(1);
        host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, Perkovac}, {u"trikot_number"_s, nTaken}}));
        ASSERT_TRUE(driver->waitFor([&] { return player(Perkovac)->trikot_number == nTaken; }, NewsCome));
        tap(u"SAVE"_s);
    };
    tab(GUIUserPlayerProfile::TRAINING);
    nextSlide();
    driver->tap(u"27"_s);
    saveWhenTaken(28);
    EXPECT_EQ(player(Delacour)->trikot_number, 27);
    driver->tap(u"30"_s);
    saveWhenTaken(30);
    EXPECT_EQ(host.count(sCall), 1);
}

TEST_F(ProfileTest, AFootballersOriginIsWrittenOnceThoughHisCareerIsRefusedAgain)
{
    const auto origins = [this] {
        return std::ranges::count(parts<GUIText>(profile()), u"On loan from another club"_s, &GUIText::sText);
    };
    host.gateway().push(u"player"_s, Value::record({{u"player_id"_s, Delacour}, {u"player_type"_s, u"loan"}}));
    ASSERT_TRUE(driver->waitFor([] { return player(Delacour)->player_type == u"loan"; }, NewsCome));
    host.fail(GameHost::Fault::Refusal, u"getData career"_s);
    tab(GUIUserPlayerProfile::HISTORY);
    nextSlide();
    EXPECT_EQ(origins(), 1);
    tap(u"tryAgain"_s);
    EXPECT_EQ(host.count(u"getData career"_s), 2);
    EXPECT_EQ(origins(), 1);
}

TEST_F(WideProfileTest, ShowsAll) { shotAll(u"-2400"_s); }

TEST_F(ProfileTest, ChartsShowWhatThePlayerChose)
{
    // The profile has asked once for the weeks that the charts show.
    EXPECT_EQ(host.count(u"getElements stats_player"_s), 1);
    nextSlide();
    nextSlide();
    const auto isShown = [&](const QString& sSeries) { return as<GUICheckBox>(driver->find(sSeries))->bIsSelected(); };
    // At first the chart shows the two skills that the footballer has most of.
    EXPECT_TRUE(isShown(u"playmaking"_s) && isShown(u"scoring"_s));
    // Scrolls to him.
    driver->drag(u"Inaba"_s, u"Perkovac"_s);
    tap(u"Brandauer"_s);
    EXPECT_TRUE(isShown(u"playmaking"_s) && isShown(u"wingplay"_s));
    // What the player has chosen counts for all footballers.
    driver->tap(u"experience"_s);
    tap(u"Delacour"_s);
    EXPECT_TRUE(isShown(u"playmaking"_s) && isShown(u"wingplay"_s) && isShown(u"experience"_s));
    EXPECT_FALSE(isShown(u"scoring"_s));
}

TEST_F(ProfileTest, NewsLeadToItsTabs)
{
    // The line-up screen will go on with the footballer whom the player looks at here.
    HotlinkController* hotlinks = HotlinkController::getInstance();
    hotlinks->addElement(GUIFormationSettings::PLAYER_TO_RETURN_TO, Value::record({{u"data"_s, player(Delacour)}}));
    UserEventJumpLink::create(u"team_player_player_contract"_s, Inaba)->jump();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"New contract"_s));
    EXPECT_TRUE(driver->sees(u"15 TAKUMI INABA"_s));
    EXPECT_EQ(hotlinks->getElement(GUIFormationSettings::PLAYER_TO_RETURN_TO)[u"data"_s].toObject<Data_player>(),
              player(Inaba));
    tap(u"Delacour"_s);
    tap(u"note"_s);
    EXPECT_TRUE(driver->sees(player(Delacour)->v_note));
    // No footballer of the club has this id.
    UserEventJumpLink::create(u"team_player_player_training"_s, 1)->jump();
    driver->wait(2);
    EXPECT_TRUE(profile() == nullptr);
}
