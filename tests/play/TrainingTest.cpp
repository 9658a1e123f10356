#include "core/datas/DataVect.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/MenuController.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/HotlinkController.h"
#include "game/rules/Navigation.h"
#include "game/rules/ServerDay.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/card/GUICardPreviewSlot.h"
#include "play/Play.h"
#include "runtime/base/Chance.h"
#include "runtime/services/StandInServices.h"
#include "runtime/time/Tween.h"
#include "views/team/screens/player/GUIScreenPlayer.h"
#include "views/team/screens/training/GUIScreenTraining.h"
#include "views/team/screens/training/GUITrainingDay.h"
#include "views/team/screens/training/GUITrainingProgramTile.h"
#include "views/team/screens/training/GUITrainingTimeline.h"
#include "views/team/screens/training/GUITrainingplanTile.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/presets/GUITrainingPresetSelection.h"
#include "views/team/screens/training/report/GUITrainingsReport.h"

#include <QTimeZone>

namespace {

// Programmes by their ids.
constexpr int NoProgram = -1, WingPlay = 11, Tackling = 13;

// Begins on the training screen, as a member unless it says otherwise. Members plan the whole week.
class TrainingTest : public Play {
protected:
    explicit TrainingTest(const QSize& size = {1024, 768}, bool bIsPremium = true) : Play(size)
    {
        host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, bIsPremium);
        startAndLogIn();
        open();
    }
    void open()
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"training"_s));
        driver->waitFor([] { return as<GUIScreenTraining>(currentScreen()) && !planner().days().isEmpty(); }, 10);
        driver->wait(1);
    }
    void goToSquad()
    {
        MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
        driver->wait(1);
    }
    void openReport()
    {
        driver->tap(GLocale::getLang(u"label_training_report_caps"_s));
        driver->wait(2);
    }
    static QString nameOfDay(const QString& sWeekday) { return GLocale::getLang(u"label_"_s + sWeekday); }
    // Closes the bubble of a quest that lies over the plan. It asks for what the club trains already, so it is done.
    void collectQuest() { tap(u"COLLECT"_s); }
    static TrainingPlanner& planner() { return *as<GUIScreenTraining>(currentScreen())->planner(); }
    // Returns the programme that the store has in a slot.
    static int programAt(const TrainingPlace& slot)
    {
        const auto day = DataStorageTraining::getInstance()->day(slot.sWeekday);
        return day->sessions[slot.nSession - 1]->slots[slot.nSlot - 1]->programId;
    }
    void shotAll(const QString& sSize)
    {
        shot(u"training"_s + sSize);
        planner().selectSlot({planner().sSelectedDay(), 2});
        shot(u"training-skill"_s + sSize);
        planner().selectSlot({planner().sSelectedDay(), 1});
        shot(u"training-tactic"_s + sSize);
        planner().selectSlot({planner().sSelectedDay(), 6});
        shot(u"training-special"_s + sSize);
    }
};

class WideTrainingTest : public TrainingTest {
protected:
    WideTrainingTest() : TrainingTest({2400, 1080}) {}
};

class FreeTrainingTest : public TrainingTest {
protected:
    static constexpr bool IsPremium = true;
    FreeTrainingTest() : TrainingTest({1024, 768}, !IsPremium) {}
};

} // namespace

TEST_F(FreeTrainingTest, PlansOnlyTheNextDays)
{
    shot(u"training-free"_s);
    // Who is no member can plan today and tomorrow.
    int nEditable = 0;
    for (const Ref<Data_v_training>& day : planner().days())
        nEditable += planner().bIsEditable(*day);
    EXPECT_EQ(nEditable, 2);
    EXPECT_EQ(planner().sSelectedDay(), GUITrainingUtils::today());
    // A session that has begun without a programme is missed, and can't be selected.
    const TrainingPlace begun{GUITrainingUtils::today(), 2};
    planner().selectSlot(begun);
    ASSERT_TRUE(planner().selectedSlot());
    planner().choose(NoProgram);
    planner().deselectSlot();
    planner().selectSlot(begun);
    EXPECT_FALSE(planner().selectedSlot());
    // Today stands beside the hours: no past day is before it.
    EXPECT_GT(driver->placeOf(nameOfDay(GUITrainingUtils::today())).x(), driver->placeOf(u"9:00"_s).x());
    // The server says how many of the others he sees.
    const auto numDays = [this] {
        return std::ranges::count_if(parts<GUITrainingDay>(), [](const auto& day) { return day->bIsVisible(); });
    };
    // Two of them are past.
    EXPECT_EQ(numDays(), 9);
    ConstantDataStorage::dataVectTrainingConfig()->freeUserBlockedDays = 4;
    planner().load(TrainingPlanner::ForceUpdate);
    driver->wait(1);
    EXPECT_EQ(numDays(), 8);
    // The offer to become a member lies over the days that are closed, which take no taps.
    driver->tap(nameOfDay(planner().days()[4]->weekday));
    driver->wait(0.5);
    EXPECT_EQ(planner().sSelectedDay(), GUITrainingUtils::today());
    tap(u"trainingShop"_s);
    EXPECT_TRUE(driver->sees(u"closeWindow"_s));
}

TEST_F(FreeTrainingTest, ASessionIsBoostedByFilmsAndByLuck)
{
    const auto films = make<StandInRewardedVideo>();
    PhoneServices::getInstance()->rewardedVideo = films;
    // Waits longer than usual, for a film or the coin.
    const auto tap = [&](const QString& sWhat) {
        driver->tap(sWhat);
        driver->wait(2);
    };
    const auto nFilms = [] { return planner().selectedSession()->videoCount; };
    const auto nWins = [this] { return host.count(u"processData videoAds flip_won"_s); };
    const auto nFlips = [&] { return nWins() + host.count(u"processData videoAds flip_failed"_s); };
    const TrainingPlace slot{GUITrainingUtils::today(), 2};
    planner().selectSlot(slot);
    // A film that the player doesn't watch to its end brings nothing.
    films->onShow = {RewardedVideoService::Status::Aborted};
    tap(u"BOOST"_s);
    EXPECT_EQ(nFilms(), 0);
    films->onShow = {RewardedVideoService::Status::Finished};
    tap(u"BOOST"_s);
    shot(u"training-boost"_s);
    driver->tap(u"GREAT"_s);
    driver->wait(0.4);
    shot(u"training-boosted"_s);
    EXPECT_EQ(nFilms(), 1);

    // A coin decides whether the player may watch a second film. If he closes the window, it has fallen all the same,
    // and if he has won, he can still watch the film later.
    tap(u"50 : 50"_s);
    shot(u"training-coin"_s);
    driver->tap(u"closeWindow"_s);
    driver->wait(5);
    EXPECT_EQ(nFlips(), 1);
    const bool bHasWon = nWins() == 1;
    // A lost toss counts as a film.
    EXPECT_EQ(nFilms(), bHasWon ? 1 : 2);
    if (bHasWon) {
        tap(u"50 : 50"_s);
        tap(u"GREAT"_s);
        EXPECT_EQ(nWins(), 1);
    }
    EXPECT_EQ(nFilms(), 2);
    EXPECT_FALSE(driver->sees(u"50 : 50"_s));
    shot(u"training-boosted-out"_s);

    // For the next session he wins, but the films are refused. He need not flip again, however often he tries.
    planner().selectSlot({slot.sWeekday, 3});
    tap(u"BOOST"_s);
    tap(u"GREAT"_s);
    const int nFlipsBefore = nFlips();
    constexpr quint32 SeedThatWins = 3;
    chance().seed(SeedThatWins);
    tap(u"50 : 50"_s);
    driver->wait(3);
    host.fail(GameHost::Fault::Refusal, u"processData videoAds getFyberParameters"_s);
    tap(u"START"_s);
    tap(u"OK"_s);
    for (int i = 0; i < 2; ++i) {
        tap(u"50 : 50"_s);
        tap(u"OK"_s);
    }
    EXPECT_EQ(nFlips(), nFlipsBefore + 1);
    host.fail(GameHost::Fault::None);

    // The gateway has counted a film, but its answer was lost.
    planner().selectSlot({slot.sWeekday, 4});
    const Value plan =
        host.rows().matching(u"v_trainingplan"_s, Value::record({{u"weekday"_s, slot.sWeekday}})).value(0);
    plan[u"session4"_s].set(u"video_count"_s, 1);
    host.fail(GameHost::Fault::HangUp, u"processData videoAds rewardFyberVideo"_s);
    tap(u"BOOST"_s);
    tap(u"OK"_s);
    EXPECT_EQ(nFilms(), 1);
    EXPECT_TRUE(driver->sees(u"50 : 50"_s));
}

// The gateway may send sessions without any columns.
using HoledTrainingTest = Play;

TEST_F(HoledTrainingTest, ADayWithEmptySessionsOpens)
{
    for (Value day : host.rows().table(u"v_trainingplan"_s)) {
        day.set(u"session1"_s, Value::record());
        day.set(u"session2"_s, {});
    }
    const auto* screen = open<GUIScreenTraining>();
    ASSERT_TRUE(screen);
    ASSERT_TRUE(driver->waitFor([&] { return !screen->planner()->days().isEmpty(); }, 10));
    TrainingPlanner& planner = *screen->planner();
    for (int nSession = 1; nSession <= 2; ++nSession) {
        planner.selectSlot({planner.sSelectedDay(), nSession});
        driver->wait(1);
        EXPECT_TRUE(planner.selectedSlot());
    }
    shot(u"training-holes"_s);
}

TEST_F(HoledTrainingTest, TheColumnsStandThereBeforeTheWeekHasCome)
{
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false);
    host.delayAnswers(5000, {u"getData trainingplanWeek"_s});
    const auto* screen = open<GUIScreenTraining>();
    ASSERT_TRUE(screen);
    ASSERT_TRUE(screen->planner()->days().isEmpty());
    EXPECT_TRUE(driver->sees(u"trainingShop"_s));
    // Two days that he can plan, and five for members.
    EXPECT_EQ(parts<GUITrainingDay>().size(), 7);
    shot(u"training-not-yet"_s);
}

TEST_F(TrainingTest, Looks) { shotAll({}); }
TEST_F(WideTrainingTest, Looks) { shotAll(u"-2400"_s); }

// Summer time begins on the server in a night that the player spends in the game. The first session begins at ten by
// the server's clock. In winter that is one hour ahead of the phone's, which shows UTC, and in summer two.
TEST_F(TrainingTest, FollowsTheServersClocks)
{
    constexpr double Night = 9 * 3'600'000.0;
    EXPECT_EQ(GUITrainingUtils::startLabel(1), u"9:00");
    host.rows().row(u"v_config_general"_s).set(u"timezone_offset"_s, 7200);
    driver->clock.sleep(Night);
    driver->wait(100);
    EXPECT_EQ(GUITrainingUtils::startLabel(1), u"8:00");
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"8:00"_s); }, 200));
}

// In Auckland the server's day is a night, in which summer time may end between two sessions.
TEST_F(TrainingTest, TheHoursFollowAPhoneWhoseSummerTimeEndsBetweenTwoSessions)
{
    driver->clock.setTimeZone(QTimeZone("Pacific/Auckland"));
    const Ref<GUITrainingTimeline> timeline = parts<GUITrainingTimeline>().front();
    const auto hoursOn = [&](const QDate& day) {
        const QDateTime noon(day, QTime(12, 0), QTimeZone::utc());
        RemoteServiceTime::getInstance()->timeStampServer(double(noon.toSecsSinceEpoch()));
        timeline->followTime();
        QStringList hours;
        for (const Ref<GUIText>& hour : parts<GUIText>(timeline))
            hours += hour->sText();
        return hours.join(u' ');
    };
    EXPECT_EQ(hoursOn({2024, 4, 5}), u"22:00 0:00 2:00 4:00 6:00 8:00");
    EXPECT_EQ(hoursOn({2024, 4, 6}), u"22:00 0:00 2:00 3:00 5:00 7:00");
    EXPECT_EQ(hoursOn({2024, 4, 7}), u"21:00 23:00 1:00 3:00 5:00 7:00");
}

TEST_F(TrainingTest, NoSessionBeginsBecauseThePhonesClockIsWrong)
{
    constexpr double Hour = 3'600'000;
    const auto nBegun = [] {
        int nCount = 0;
        while (nCount < GUITrainingUtils::SESSIONS && GUITrainingUtils::hasStarted(nCount + 1))
            ++nCount;
        return nCount;
    };
    const QString sToday = GUITrainingUtils::today();
    const int nBefore = nBegun();
    for (const int nHours : {-30, 5, 25}) {
        driver->clock.setWallTime(driver->clock.wallTime() + nHours * Hour);
        driver->wait(70);
        EXPECT_EQ(GUITrainingUtils::today(), sToday) << nHours;
        EXPECT_EQ(nBegun(), nBefore) << nHours;
    }
}

TEST_F(TrainingTest, ATapThatClosesABubbleChangesNoTraining)
{
    const TrainingPlace slot{planner().sSelectedDay(), 2};
    planner().selectSlot(slot);
    driver->wait(1);
    const int nBefore = programAt(slot);
    // The bubble for the name covers the programmes below this one.
    const QString sOther = u"Playmaking +"_s;
    const auto openName = [this] {
        tap(u"savePlan"_s);
        tap(u"plan1"_s);
    };
    openName();
    driver->tap(sOther);
    EXPECT_EQ(programAt(slot), nBefore);
    // The next one counts, however soon it comes.
    driver->tapAtOnce(driver->placeOf(sOther));
    driver->wait(1);
    const int nChosen = programAt(slot);
    EXPECT_NE(nChosen, nBefore);
    // A second tap would take the programme out.
    openName();
    tap(sOther);
    EXPECT_EQ(programAt(slot), nChosen);
    // The bubble that tells what is being saved costs no tap.
    openName();
    driver->tap(u"savePlan"_s);
    ASSERT_TRUE(driver->sees(u"Saving:"_s));
    shot(u"training-saving"_s);
    tap(sOther);
    EXPECT_EQ(programAt(slot), NoProgram);
}

TEST_F(TrainingTest, TheReportIsThereAgainAfterALookAtAFootballer)
{
    // Waits longer than usual, for what the report shows and leads to.
    const auto tap = [&](const QString& sWhat) {
        driver->tap(sWhat);
        driver->wait(2);
    };
    planner().selectSlot({u"monday"_s, 2});
    // It is Tuesday, so the latest report is that of Monday.
    openReport();
    shot(u"training-report"_s);
    tap(u"trainingBoost"_s);
    shot(u"training-club-boost"_s);
    // The bubble with the reasons closes by itself.
    driver->wait(4);
    // The report lies over the week's plan.
    EXPECT_FALSE(driver->sees(u"loadPlan"_s));
    const int nDay = parts<GUITrainingsReport>().front()->nDay();
    const Value report =
        host.rows().matching(u"training_report"_s, Value::record({{u"weekday"_s, u"monday"}})).value(0);
    const Value pupil = report[u"v_players_skill_gained"_s].at(0)[u"id"_s];
    tap(host.rows().byId(u"player"_s, pupil)[u"surname"_s].toText());
    shot(u"training-report-link"_s);
    tap(GLocale::getLang(u"label_toplayer_caps"_s));
    EXPECT_TRUE(as<GUIScreenPlayer>(currentScreen()));
    shot(u"training-report-player"_s);
    open();
    ASSERT_EQ(parts<GUITrainingsReport>().size(), 1);
    EXPECT_EQ(parts<GUITrainingsReport>().front()->nDay(), nDay);
    const Value youth = report[u"v_youth_players_strength_gained"_s].at(0)[u"id"_s];
    tap(host.rows().byId(u"youthplayer"_s, youth)[u"surname"_s].toText());
    tap(GLocale::getLang(u"label_toplayer_caps"_s));
    EXPECT_EQ(game().viewIdentifier(), u"youth");
    shot(u"training-report-youth"_s);
    open();
    tap(u"closeReport"_s);
    EXPECT_TRUE(driver->sees(u"loadPlan"_s));

    // A report of a club that has not trained yet.
    host.gateway().on(u"getData trainingReport"_s,
                      [](const Call&, Answer& answer) { answer.meta.set(u"caching"_s, 0); });
    RemoteServiceCache::getInstance()->deleteAll();
    openReport();
    shot(u"training-report-empty"_s);
    EXPECT_TRUE(driver->sees(u"Your team has not trained yet. The first report comes tomorrow."_s));
    tap(u"closeReport"_s);
    host.fail(GameHost::Fault::Refusal, u"getData trainingReport"_s);
    openReport();
    shot(u"training-report-refused"_s);
    host.fail(GameHost::Fault::None, u"getData trainingReport"_s);
    tap(u"TRY AGAIN"_s);
    EXPECT_TRUE(driver->sees(u"Your team has not trained yet. The first report comes tomorrow."_s));
}

// The player reads the report of an earlier day when a new day begins.
TEST_F(TrainingTest, AnOpenReportStaysAsItIsAndTheNextOneHasTheNewDay)
{
    constexpr double Day = 86'400'000;
    constexpr bool ShowYear = true;
    const QString sToday = ServerDay::text(RemoteServiceTime::getInstance()->getTime(), !ShowYear);
    openReport();
    const auto stepperOfReport = [this] {
        return parts<GUI_KQ_TextStepper>(parts<GUITrainingsReport>().front()).front();
    };
    const auto stepper = stepperOfReport();
    const auto step = [&](int nDirection) {
        const QPointF toArrow(nDirection * (stepper->bounds(nullptr).width() / 2 - 8), 0);
        tap(driver->placeOf(static_cast<Node*>(stepper.get())) + toArrow);
        return stepper->getSelectedText();
    };
    const QString sLatest = stepper->getSelectedText(), sBefore = step(-1);
    ASSERT_NE(sBefore, sLatest);
    driver->clock.sleep(Day);
    driver->wait(70);
    EXPECT_EQ(stepper->getSelectedText(), sBefore);
    EXPECT_EQ(step(1), sLatest);
    tap(u"closeReport"_s);
    openReport();
    EXPECT_TRUE(stepperOfReport()->getSelectedText().contains(sToday));
}

// A link leads to the latest report. The day that the player has left for a footballer waits until he comes back.
TEST_F(TrainingTest, ALinkLeavesTheDayOfTheReportForLater)
{
    constexpr int Earlier = 0;
    HotlinkController::getInstance()->addElement(GUITrainingsReport::DAY_TO_RETURN_TO,
                                                 Value::record({{u"nIndex"_s, Earlier}}));
    const auto nDay = [this] { return parts<GUITrainingsReport>().front()->nDay(); };
    goToSquad();
    UserEventJumpLink::create(u"team_training_report"_s)->jump();
    driver->wait(2);
    EXPECT_GT(nDay(), Earlier);
    tap(u"closeReport"_s);
    goToSquad();
    open();
    EXPECT_EQ(nDay(), Earlier);
}

TEST_F(TrainingTest, TheReportShowsWhoWasHurt)
{
    const Value hurt =
        host.rows().matching(u"player"_s, Value::record({{u"club_id"_s, DataStorage::dataClub()->club_id}})).at(4);
    host.alter([&](const QString& sCall, Value& answer) {
        if (!sCall.startsWith(u"getData trainingReport"))
            return;
        for (Value day : answer[u"payload"_s].values()) {
            if (day.has(u"injury_player_id"_s)) {
                day.set(u"injury_player_id"_s, hurt[u"player_id"_s]);
                day.set(u"injury_days"_s, 12);
            }
        }
    });
    DataStorage::dataVectPlayer()->getElementById<Data_player>(hurt[u"player_id"_s].toUInt())->injury = 2;
    openReport();
    shot(u"training-report-injury"_s);
    EXPECT_TRUE(driver->sees(u"12 days"_s));
    // The report shows the injury as it was on that day. By now the footballer is only bruised.
    const auto isShown = [&](const QString& sIcon) {
        return std::ranges::any_of(parts<GUIImage>(parts<GUITrainingsReport>().front()),
                                   [&](const Ref<GUIImage>& image) { return image->sImage() == sIcon; });
    };
    EXPECT_TRUE(isShown(u"icons/player_injured.swf"_s));
    EXPECT_TRUE(driver->sees(hurt[u"surname"_s].toText()));
}

TEST_F(TrainingTest, SavedPlansThatWereRefusedAreAskedForAgain)
{
    const QString sCall = u"getData trainingplanPresetsOverview"_s;
    RemoteServiceCache::getInstance()->deleteAll();
    host.fail(GameHost::Fault::Refusal, sCall);
    MenuController::getInstance()->goToHome();
    open();
    // Opens and closes the list for loading, then opens the one for saving.
    for (const QString& sSpot : {u"loadPlan"_s, u"loadPlan"_s, u"savePlan"_s})
        tap(sSpot);
    shot(u"training-plans-refused"_s);
    host.fail(GameHost::Fault::None, sCall);
    tap(u"TRY AGAIN"_s);
    EXPECT_TRUE(driver->sees(u"plan3"_s));
    tap(u"loadPlan"_s);
    EXPECT_TRUE(driver->sees(u"Full steam"_s));
    EXPECT_FALSE(driver->sees(u"TRY AGAIN"_s));
}

TEST_F(TrainingTest, AsManyPlansAsTheGatewayKeepsCanBeReached)
{
    constexpr int Plans = 9;
    for (int i = int(host.rows().table(u"v_trainingplan_preset_info"_s).size()) + 1; i <= Plans; ++i)
        host.rows().add(u"v_trainingplan_preset_info"_s, Value::record({{u"index"_s, i}, {u"is_valid"_s, true}}));
    RemoteServiceCache::getInstance()->deleteAll();
    MenuController::getInstance()->goToHome();
    open();
    tap(u"loadPlan"_s);
    driver->swipe(u"plan3"_s, 0, -1);
    driver->wait(1);
    // The host has no plan there to show, so the list stays open.
    tap(u"plan9"_s);
    EXPECT_TRUE(driver->sees(u"LOAD A PLAN"_s));
}

TEST_F(FreeTrainingTest, WhoBecomesAMemberPlansTheWholeWeek)
{
    planner().selectSlot({GUITrainingUtils::today(), 2});
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, true);
    host.gateway().push(u"account"_s, host.rows().row(u"account.own"_s));
    driver->wait(40);
    shot(u"training-member"_s);
    EXPECT_TRUE(driver->sees(u"Training boost: +12%"_s));
    EXPECT_TRUE(driver->sees(u"loadPlan"_s));
    EXPECT_FALSE(driver->sees(u"trainingShop"_s));
    EXPECT_TRUE(std::ranges::all_of(planner().days(), [](const auto& day) { return planner().bIsEditable(*day); }));
}

TEST_F(TrainingTest, WhoIsNoMemberAnyMoreSeesWhatHeCanPlan)
{
    collectQuest();
    host.rows().row(u"account.own"_s).set(u"v_is_premium"_s, false);
    host.gateway().push(u"account"_s, host.rows().row(u"account.own"_s));
    ASSERT_TRUE(driver->waitFor([&] { return driver->sees(u"trainingShop"_s); }, 40));
    driver->wait(1);
    shot(u"training-no-member"_s);
    tap(nameOfDay(GUITrainingUtils::tomorrow()));
    EXPECT_EQ(planner().sSelectedDay(), GUITrainingUtils::tomorrow());
}

// The two cards of a day lie one behind the other. Only the one below the finger is marked.
TEST_F(TrainingTest, ACardOfTheDayShowsThatItIsPressed)
{
    collectQuest();
    // From back to front.
    const auto slots = parts<GUICardPreviewSlot>(parts<GUICardDoublePreviewSlot>().front());
    ASSERT_EQ(slots.size(), 2);
    const auto brightness = [&](int i) { return slots[i]->colorTransform().redMultiplier; };
    std::pair<double, double> pressed;
    delayedCall(0.2, {slots[1].get(), [&] { pressed = {brightness(0), brightness(1)}; }});
    driver->hold(slots[1], 0.4);
    EXPECT_EQ(pressed, std::pair(1., 0.75));
    EXPECT_EQ(brightness(1), 1);
}

TEST_F(TrainingTest, ADoubleTapChoosesAProgramme)
{
    const TrainingPlace slot{GUITrainingUtils::tomorrow(), 2};
    planner().selectSlot(slot);
    planner().choose(NoProgram);
    driver->wait(1);
    const Ref<GUITrainingProgramTile> tile = parts<GUITrainingProgramTile>().front();
    const int nProgram = int(tile->program()->trainingprogram_id);
    const QPointF place = driver->placeOf(tile.get());
    driver->tap(place);
    driver->tap(place);
    driver->wait(1);
    EXPECT_EQ(programAt(slot), nProgram);
}

// Tasks of the tutorial ask for certain programmes and for a card. The screen tells it what the player has done.
TEST_F(TrainingTest, TheTutorialHearsOfWhatIsPlanned)
{
    struct Tutorial : Object {
        void onTask(const Event& event) { tasks.append(event.type()); }
        QStringList tasks;
    };
    const auto tutorial = make<Tutorial>();
    for (const QString& sTask :
         {u"tutorial_training_1_task2"_s, u"tutorial_training_1_task3"_s, u"tutorial_training_2_task2"_s,
          u"tutorial_training_3_task1"_s, u"tutorial_premium_1_task2"_s})
        Navigation::current().hudMessenger()->addEventListener(sTask, {tutorial.get(), &Tutorial::onTask});
    const auto plan = [&](int nSession, int nProgram) {
        planner().selectSlot({GUITrainingUtils::tomorrow(), nSession});
        tutorial->tasks.clear();
        planner().choose(NoProgram);
        driver->wait(1);
        EXPECT_EQ(tutorial->tasks, QStringList()) << "An emptied session is no plan.";
        planner().choose(nProgram);
        // A task counts only once the gateway has saved the programme.
        EXPECT_TRUE(tutorial->tasks.isEmpty());
        driver->wait(1);
        return tutorial->tasks;
    };
    constexpr int Stamina = 16;
    EXPECT_TRUE(plan(2, Tackling).contains(u"tutorial_training_1_task2"_s));
    EXPECT_TRUE(tutorial->tasks.contains(u"tutorial_training_2_task2"_s));
    // With the sixth session the whole day is filled, which is another task.
    EXPECT_TRUE(plan(6, Stamina).contains(u"tutorial_training_1_task3"_s));
    EXPECT_TRUE(tutorial->tasks.contains(u"tutorial_premium_1_task2"_s));
    constexpr int FirstCardPlace = 0;
    planner().openCards(GUITrainingUtils::tomorrow(), FirstCardPlace);
    EXPECT_TRUE(tutorial->tasks.contains(u"tutorial_training_3_task1"_s));
}

// The tutorial asks for tackling in the second session, and then praises the plan.
TEST_F(WideTrainingTest, TheFirstLessonSpoilsNoDay)
{
    // Whoever gets it has no gear yet, which would make other skills worth more.
    for (Value gear : host.rows().table(u"club_building_upgrades"_s))
        gear.set(u"v_is_valid"_s, false);
    goToSquad();
    open();
    for (const Ref<Data_v_training>& day : planner().days()) {
        planner().selectSlot({day->weekday, 2});
        const double nBefore = planner().nEfficiency();
        planner().choose(Tackling);
        EXPECT_GE(planner().nEfficiency(), nBefore - 0.001) << qPrintable(day->weekday);
    }
}

TEST_F(WideTrainingTest, ShowsTheReport)
{
    openReport();
    shot(u"training-report-2400"_s);
}

TEST_F(TrainingTest, TapsAreSavedInTheirOrderAndARefusedOneIsTakenBack)
{
    const TrainingPlace first{GUITrainingUtils::tomorrow(), 2}, second{first.sWeekday, 4};
    const int nOld = programAt(first);
    QList<int> saved;
    bool bRefuses = false;
    host.gateway().on(u"setElement trainingplan_session set_program"_s, [&](const Call& call, Answer& answer) {
        saved.append(call.parameters[u"programId"_s].toInt());
        if (std::exchange(bRefuses, false))
            return answer.refuse(u"text_error_general"_s, u"training"_s);
        const Value day =
            host.rows().matching(u"v_trainingplan"_s, Value::record({{u"weekday"_s, first.sWeekday}})).first();
        Value slot = day[u"session"_s + call.parameters[u"sessionIndex"_s].toText()][u"slot1"_s];
        slot.set(u"programId"_s, call.parameters[u"programId"_s]);
    });
    const auto choose = [&](const TrainingPlace& slot, int nProgram) {
        planner().selectSlot(slot);
        planner().choose(nProgram);
    };
    // The player empties a slot and fills it again before the first change has left.
    choose(first, NoProgram);
    planner().choose(nOld);
    choose(second, NoProgram);
    EXPECT_EQ(programAt(second), NoProgram);
    driver->wait(2);
    EXPECT_EQ(saved, QList<int>({NoProgram, nOld, NoProgram}));

    // A tap after the refused one counts. The player reads the reason at the slot, for a moment.
    const QString sReason = u"Something went wrong. Please try again."_s;
    bRefuses = true;
    choose(first, NoProgram);
    choose(second, nOld);
    driver->wait(2);
    EXPECT_EQ(programAt(first), nOld);
    EXPECT_EQ(programAt(second), nOld);
    EXPECT_EQ(saved.size(), 5);
    EXPECT_TRUE(driver->sees(sReason));
    EXPECT_FALSE(driver->sees(u"OK"_s));
    shot(u"training-slot-refused"_s);
    driver->wait(2);
    EXPECT_FALSE(driver->sees(sReason));

    // A refused tap is taken back also if the day can't be read again.
    bRefuses = true;
    host.fail(GameHost::Fault::Refusal, u"getData trainingplanDay"_s);
    choose(first, NoProgram);
    driver->wait(2);
    EXPECT_EQ(programAt(first), nOld);
    host.fail(GameHost::Fault::None);

    // Where he does not see the slot any more, a popup tells the reason.
    bRefuses = true;
    choose(second, NoProgram);
    goToSquad();
    EXPECT_TRUE(driver->sees(sReason));
    tap(u"OK"_s);

    // The player comes back and reads what he has planned.
    open();
    EXPECT_EQ(programAt(first), nOld);
}

// The gateway takes no changes of a day any more, and the player has made several before the first answer comes.
TEST_F(TrainingTest, TapsThatAreRefusedTogetherAreTakenBackAndToldOnce)
{
    const QString sDay = GUITrainingUtils::tomorrow();
    QList<int> before;
    for (int nSession = 2; nSession <= 5; ++nSession)
        before.append(programAt({sDay, nSession}));
    host.fail(GameHost::Fault::Refusal, u"setElement trainingplan_session"_s);
    host.delayCalls(1000);
    // The first session is changed twice.
    for (const int nSession : {2, 3, 4, 5, 2}) {
        planner().selectSlot({sDay, nSession});
        planner().choose(programAt({sDay, nSession}) == NoProgram ? Tackling : NoProgram);
        planner().deselectSlot();
        driver->wait(0.3);
    }
    driver->wait(10);
    for (int nSession = 2; nSession <= 5; ++nSession)
        EXPECT_EQ(programAt({sDay, nSession}), before[nSession - 2]) << nSession;
    tap(u"OK"_s);
    EXPECT_FALSE(driver->sees(u"OK"_s));
}

// The player taps faster than the gateway answers.
TEST_F(TrainingTest, AReloadLeavesWhatIsNotSavedYet)
{
    // The last of an odd number of taps empties the slot.
    constexpr int Taps = 11;
    const TrainingPlace slot{GUITrainingUtils::tomorrow(), 2};
    const int nOld = programAt(slot);
    host.delayCalls(1000);
    planner().selectSlot(slot);
    for (int i = 0; i < Taps; ++i)
        planner().choose(i % 2 ? nOld : NoProgram);
    planner().load(TrainingPlanner::ForceUpdate);
    EXPECT_FALSE(driver->waitFor([&] { return programAt(slot) != NoProgram; }, Taps + 5));
}

// The first change is lost twice, and the player changes the same slot again meanwhile.
TEST_F(TrainingTest, TheLastChangeCountsOverABadConnection)
{
    const TrainingPlace slot{GUITrainingUtils::tomorrow(), 2};
    host.fail(GameHost::Fault::LostAnswer, u"setElement trainingplan_session"_s);
    planner().selectSlot(slot);
    planner().choose(NoProgram);
    driver->wait(0.4);
    planner().choose(Tackling);
    driver->wait(3);
    host.fail(GameHost::Fault::None);
    driver->wait(10);
    planner().load(TrainingPlanner::ForceUpdate);
    driver->wait(1);
    EXPECT_EQ(programAt(slot), Tackling);
}

// The first change hangs when the player goes home, and is given up when he has come back.
TEST_F(TrainingTest, TheLastChangeCountsForWhoGoesHome)
{
    const TrainingPlace slot{GUITrainingUtils::tomorrow(), 2};
    host.fail(GameHost::Fault::Silence, u"setElement trainingplan_session"_s);
    planner().selectSlot(slot);
    planner().choose(NoProgram);
    driver->wait(0.5);
    planner().choose(Tackling);
    host.fail(GameHost::Fault::None);
    Application::getInstance()->state(Qt::ApplicationSuspended);
    driver->wait(5);
    Application::getInstance()->state(Qt::ApplicationActive);
    driver->wait(70);
    planner().load(TrainingPlanner::ForceUpdate);
    driver->wait(1);
    EXPECT_EQ(programAt(slot), Tackling);
}

// Who is no member can't plan yesterday's weekday any more, whose session he had selected.
TEST_F(FreeTrainingTest, ASelectedSessionEndsWithItsDay)
{
    constexpr double Day = 24 * 3'600'000;
    planner().selectSlot({GUITrainingUtils::today(), 2});
    ASSERT_TRUE(planner().selectedSlot());
    driver->clock.sleep(Day);
    driver->wait(70);
    EXPECT_EQ(planner().sSelectedDay(), GUITrainingUtils::today());
    EXPECT_FALSE(planner().selectedSlot());
}

// The gateway lets the client keep the plan for seven days, but each new day needs a new one.
TEST_F(TrainingTest, ANewDayBringsItsWeekAlsoWhenTheOldOneWasToBeKept)
{
    constexpr double Hour = 3'600'000;
    int nAsked = 0;
    host.gateway().on(u"getData trainingplanWeek"_s, [&](const Call&, Answer& answer) {
        ++nAsked;
        answer.meta.set(u"caching"_s, 7 * 86400);
        for (const Value& day : host.rows().table(u"v_trainingplan"_s))
            answer.add(u"v_trainingplan"_s, day);
    });
    RemoteServiceCache::getInstance()->deleteAll();
    // Here the hours begin at half past the server's.
    driver->clock.setTimeZone(QTimeZone("Asia/Kolkata"));
    goToSquad();
    open();
    goToSquad();
    open();
    EXPECT_EQ(nAsked, 1);
    EXPECT_TRUE(driver->sees(u"14:30"_s));
    const QString sToday = GUITrainingUtils::today();
    EXPECT_EQ(planner().sSelectedDay(), sToday);
    driver->clock.sleep(24 * Hour);
    driver->wait(70);
    EXPECT_NE(GUITrainingUtils::today(), sToday);
    EXPECT_EQ(planner().sSelectedDay(), GUITrainingUtils::today());
    // The client asks by itself, and once more because the host's midnight outdates the week.
    EXPECT_EQ(nAsked, 3);

    // A plan that was refused is asked for again after a while, also without a tap.
    host.fail(GameHost::Fault::Refusal, u"getData trainingplanWeek"_s);
    driver->clock.sleep(24 * Hour);
    driver->wait(130);
    shot(u"training-refused"_s);
    EXPECT_TRUE(driver->sees(u"TRY AGAIN"_s));
    host.fail(GameHost::Fault::None);
    driver->wait(61);
    EXPECT_FALSE(driver->sees(u"TRY AGAIN"_s));
    EXPECT_EQ(nAsked, 4);
}

TEST_F(TrainingTest, TheHoursAreThoseOfTheChosenClock)
{
    Settings::TIME_FORMAT(u"12h"_s);
    game().rebuild();
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"9:00 AM"_s));
    EXPECT_TRUE(driver->sees(u"7:00 PM"_s));
    shot(u"training-twelve-hours"_s);
}

TEST_F(TrainingTest, ShowsWhatRunsNow)
{
    const TrainingPlace slot{GUITrainingUtils::today(), 3};
    planner().selectSlot(slot);
    const int nSession = planner().selectedSlot()->sessionId, nProgram = programAt(slot);
    bool bRuns = true;
    host.gateway().on(u"getData trainingplanActiveSession"_s, [&](const Call&, Answer& answer) {
        if (bRuns)
            answer.add(u"trainingplan_session"_s,
                       Value::record({{u"trainingplan_session_id"_s, nSession}, {u"program_id_1"_s, nProgram}}));
    });
    // Returns the programmes whose tiles have the sign of what runs.
    const auto marked = [this] {
        QList<qint64> programs;
        for (const Ref<GUITrainingProgramTile>& tile : parts<GUITrainingProgramTile>())
            for (const Ref<GUIImage>& image : parts<GUIImage>(tile))
                if (image->sImage() == u"menu/ab_live_ticker.swf")
                    programs.append(tile->program()->trainingprogram_id);
        return programs;
    };
    const auto tiles = parts<GUITrainingProgramTile>();
    EXPECT_TRUE(marked().isEmpty());
    driver->wait(61);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"label_trainingruns"_s)));
    EXPECT_EQ(marked(), QList<qint64>({nProgram}));
    // The player may just have his finger on a tile.
    EXPECT_EQ(parts<GUITrainingProgramTile>(), tiles);
    shot(u"training-running"_s);
    bRuns = false;
    driver->wait(61);
    EXPECT_FALSE(driver->sees(GLocale::getLang(u"label_trainingruns"_s)));
    EXPECT_TRUE(marked().isEmpty());
}

TEST_F(TrainingTest, AProgrammeIsChosenByFinger)
{
    collectQuest();
    const TrainingPlace slot{GUITrainingUtils::tomorrow(), 2};
    const int nOld = programAt(slot);
    const QString sName = nameOfDay(slot.sWeekday);
    // The second session begins at eleven.
    const QPointF place(driver->placeOf(sName).x(), driver->placeOf(u"11:00"_s).y());
    tap(sName);
    EXPECT_EQ(planner().sSelectedDay(), slot.sWeekday);
    tap(place);
    ASSERT_TRUE(planner().selectedSlot());
    EXPECT_EQ(planner().sSelectedDay(), slot.sWeekday);
    const QString sOther = nOld != WingPlay ? u"Wing play"_s : u"Finishing"_s;
    tap(sOther);
    EXPECT_NE(programAt(slot), nOld);
    // A tap on the chosen programme takes it out.
    for (const Ref<GUITrainingProgramTile>& tile : parts<GUITrainingProgramTile>())
        if (tile->sState() == GUITile::SELECTED)
            driver->tap(tile.get());
    driver->wait(1);
    EXPECT_EQ(programAt(slot), NoProgram);
    driver->tap(place);
    driver->wait(0.5);
    EXPECT_FALSE(planner().selectedSlot());
    EXPECT_TRUE(driver->sees(u"Choose a session in the plan."_s));
    // Sessions that are closed say why, and show what could be trained there.
    for (const auto& [sDay, sKey] :
         {std::pair(u"thursday"_s, u"locked"_s), std::pair(u"saturday"_s, u"unlockable"_s)}) {
        planner().selectSlot({sDay, 5});
        shot(u"training-"_s + sKey);
        EXPECT_FALSE(parts<GUITrainingProgramTile>().empty());
    }
    driver->tap(GLocale::getLang(u"label_buildbuilding_caps"_s));
    EXPECT_TRUE(arrivesAt(u"club"_s));
}

TEST_F(TrainingTest, TheLastTapsAreSavedBeforeAnotherPlanIsApplied)
{
    host.delayCalls(1000);
    constexpr int Taps = 8;
    for (int i = 0; i < Taps; ++i) {
        planner().selectSlot({GUITrainingUtils::tomorrow(), 2});
        planner().choose(i % 2 ? Tackling : NoProgram);
        planner().deselectSlot();
    }
    driver->tap(u"loadPlan"_s);
    driver->tap(u"Full steam"_s);
    ASSERT_TRUE(driver->waitFor([] { return planner().bIsPreview(); }, 10));
    // During a preview this button puts the plan into the week.
    driver->tap(u"loadPlan"_s);
    const QString sApply = u"processData trainingplanPreset apply"_s, sTap = u"setElement trainingplan_session"_s;
    ASSERT_TRUE(driver->waitFor([&] { return host.count(sApply) == 1; }, 20));
    const auto isTap = [&](const GameHost::Request& request) { return isCalled(request.name, sTap); };
    const auto applied = std::ranges::find(host.requests(), sApply, &GameHost::Request::name);
    EXPECT_GT(std::count_if(host.requests().begin(), applied, isTap), 0);
    driver->wait(5);
    EXPECT_EQ(std::count_if(applied, host.requests().end(), isTap), 0);
}

TEST_F(TrainingTest, TheTickIsThatOfTheAppliedPlan)
{
    const auto expectApplied = [this](const QString& sName) {
        // The list closes at once. The plan stays on view until the new week is there.
        EXPECT_FALSE(driver->sees(u"LOAD A PLAN"_s));
        driver->wait(8);
        EXPECT_FALSE(planner().bIsPreview());
        tap(u"loadPlan"_s);
        for (const Ref<GUITrainingPresetSelectionTile>& tile : parts<GUITrainingPresetSelectionTile>())
            EXPECT_EQ(tile->presetData()->in_use, tile->presetData()->name == sName) << qPrintable(sName);
    };
    tap(u"loadPlan"_s);
    tap(u"Full steam"_s);
    host.delayCalls(2000);
    driver->tap(u"loadPlan"_s);
    EXPECT_TRUE(planner().bIsPreview());
    expectApplied(u"Full steam"_s);
    // The player knows what he wants, and does not wait for the days of the plan.
    driver->tap(u"Before matches"_s);
    driver->tap(u"loadPlan"_s);
    expectApplied(u"Before matches"_s);
}

TEST_F(TrainingTest, WhoLogsOutAfterHisLastTapHasSavedAll)
{
    const QString sDay = GUITrainingUtils::tomorrow();
    host.delayCalls(1000);
    QList<int> saved;
    host.gateway().on(u"setElement trainingplan_session set_program"_s,
                      [&](const Call& call, Answer&) { saved.append(call.parameters[u"sessionIndex"_s].toInt()); });
    for (const int nSession : {2, 3, 4, 5}) {
        const TrainingPlace slot{sDay, nSession};
        planner().selectSlot(slot);
        planner().choose(programAt(slot) == NoProgram ? Tackling : NoProgram);
        driver->wait(0.3);
    }
    game().logout();
    driver->wait(5);
    EXPECT_EQ(saved, QList<int>({2, 3, 4, 5}));
}

// The player has typed the name of a plan, and leaves before he has saved it.
TEST_F(TrainingTest, TheNameOfAPlanWaitsUntilItIsSaved)
{
    const auto nameOf = [&](const QString& sPlan) {
        tap(u"savePlan"_s);
        tap(sPlan);
        return as<GUIInputField>(driver->find(u"presetName"_s))->sText();
    };
    constexpr QPointF Beside(5, 5);
    const QString sOld = nameOf(u"plan1"_s);
    tap(u"discardName"_s);
    const QString sThird = nameOf(u"plan3"_s);
    tap(u"presetName"_s);
    // The return key would save.
    driver->type(u"Cup week"_s);
    tap(Beside);
    goToSquad();
    open();
    EXPECT_EQ(nameOf(u"plan3"_s), u"Cup week");
    // Other plans have names of their own.
    tap(Beside);
    EXPECT_EQ(nameOf(u"plan1"_s), sOld);
    tap(u"discardName"_s);

    // The red button throws the name away.
    EXPECT_EQ(nameOf(u"plan3"_s), u"Cup week");
    tap(u"discardName"_s);
    EXPECT_EQ(nameOf(u"plan3"_s), sThird);
    // Nothing is lost by a plan in an empty place.
    EXPECT_FALSE(driver->sees(u"This replaces"_s));

    // It was meant for the plan that was there. On his other phone he saves another one in its place.
    tap(u"presetName"_s);
    driver->type(u"Cup week"_s);
    tap(Beside);
    tap(Beside);
    host.gateway().push(u"v_trainingplan_preset_info"_s,
                        Value::record({{u"index"_s, 3}, {u"name"_s, u"League week"_s}, {u"is_valid"_s, true}}));
    driver->wait(35);
    EXPECT_EQ(nameOf(u"plan3"_s), u"League week");
    EXPECT_TRUE(driver->sees(u"This replaces"_s));
    tap(u"discardName"_s);
    EXPECT_FALSE(driver->sees(u"This replaces"_s));
}

TEST_F(TrainingTest, APlanIsLookedAtAppliedAndSaved)
{
    const TrainingPlace slot{GUITrainingUtils::tomorrow(), 2};
    const int nOld = programAt(slot);
    planner().selectSlot(slot);
    planner().choose(NoProgram);
    driver->wait(1);
    tap(u"loadPlan"_s);
    shot(u"training-load"_s);
    tap(u"Full steam"_s);
    EXPECT_TRUE(planner().bIsPreview());
    shot(u"training-preview"_s);
    // A tap beside the list leaves the week as it is.
    tap(u"9:00"_s);
    EXPECT_FALSE(planner().bIsPreview());
    EXPECT_EQ(programAt(slot), NoProgram);
    EXPECT_EQ(planner().sSelectedDay(), slot.sWeekday);

    tap(u"loadPlan"_s);
    tap(u"Full steam"_s);
    tap(u"loadPlan"_s);
    EXPECT_FALSE(planner().bIsPreview());
    EXPECT_EQ(programAt(slot), nOld);

    // A name that was refused need not be typed again.
    bool bRefuses = true;
    QStringList names;
    host.gateway().on(u"processData trainingplanPreset save"_s, [&](const Call& call, Answer& answer) {
        names.append(call.parameters[u"name"_s].toText());
        if (bRefuses)
            return answer.refuse(u"text_error_general"_s);
        answer.add(u"v_trainingplan_preset_info"_s, Value::record({{u"index"_s, 3},
                                                                   {u"name"_s, names.last()},
                                                                   {u"is_valid"_s, true},
                                                                   {u"last_update"_s, 1'700'000'000}}));
    });
    tap(u"savePlan"_s);
    tap(u"plan3"_s);
    tap(u"presetName"_s);
    // Signs such as # and ! are left out of the name, which he reads before the typing ends.
    driver->type(u"Cup #week!\n"_s);
    shot(u"training-name"_s);
    // The return key saves, too.
    driver->type(u"\n"_s);
    driver->wait(1);
    tap(u"OK"_s);
    bRefuses = false;
    tap(u"savePlan"_s);
    tap(u"plan3"_s);
    shot(u"training-name-again"_s);
    // The button that has opened the list saves, too, with the name that is still there.
    tap(u"savePlan"_s);
    EXPECT_EQ(names, QStringList({u"Cup week"_s, u"Cup week"_s}));
    tap(u"loadPlan"_s);
    EXPECT_TRUE(driver->sees(u"Cup week"_s));

    // News of a plan don't take away the one on view.
    tap(u"Full steam"_s);
    host.gateway().push(
        u"v_trainingplan_preset_info"_s,
        Value::record({{u"index"_s, 1}, {u"name"_s, u"From home"}, {u"is_valid"_s, true}, {u"last_update"_s, -1}}));
    EXPECT_TRUE(driver->waitFor([&] { return driver->sees(u"From home"_s); }, 60));
    EXPECT_TRUE(planner().bIsPreview());
    // One tap ends the look at the plan, and opens the list for saving.
    tap(u"savePlan"_s);
    EXPECT_FALSE(planner().bIsPreview());
    EXPECT_TRUE(driver->sees(u"plan5"_s));

    // A player who has left the screen still reads that the gateway has refused to save the plan.
    bRefuses = true;
    tap(u"plan3"_s);
    driver->tap(u"acceptName"_s);
    MenuController::getInstance()->goToUser(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"OK"_s));
}

// Many tap twice. The second tap must not take back what the first one has selected.
TEST_F(TrainingTest, TwoQuickTapsSelectASession)
{
    collectQuest();
    const auto tiles = parts<GUITrainingplanTile>();
    const QPointF place = driver->placeOf(tiles.back().get());
    driver->tapAtOnce(place);
    driver->wait(0.12);
    driver->tapAtOnce(place);
    driver->wait(1);
    EXPECT_TRUE(planner().selectedSlot());
}
