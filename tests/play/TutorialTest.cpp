#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/menu/GUIMenuPoint.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/GameLayer.h"
#include "frame/news/GUIUserEventsIconBar.h"
#include "frame/quests/GUIQuestBubble.h"
#include "frame/quests/GUIQuestTaskPicture.h"
#include "frame/quests/GUIWindowQuestPopupWelcome.h"
#include "frame/quests/QuestBook.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataFormation.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "game/records/DataTraining.h"
#include "game/rules/LineUp.h"
#include "game/rules/Torvel1on1State.h"
#include "game/rules/UtilsFormation.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "play/Play.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIScreenFormation.h"
#include "views/team/screens/training/GUITrainingProgramTile.h"

namespace {

// A player who has just pressed "new club".
class TutorialTest : public Play {
protected:
    explicit TutorialTest(const QSize& size = {1280, 720}) : Play(size) {}

    // The quests of the tutorial by their ids.
    static constexpr int ClubName = 7, FirstLineUp = 8, LiveTicker = 9, Seats = 10, Station = 11, PastNews = 12,
                         TrainingPlan = 13, Sponsor = 14, BuildingJob = 15, Registration = 16, CardPacks = 17,
                         Talent = 18, LeagueTable = 20, Visit = 21, Help = 23, NextTrainingPlan = 25, TrainingCard = 26,
                         Coach = 28, Captain = 30, SetPieces = 31, ManMarking = 32, MatchSchedule = 33, Effort = 34,
                         Password = 35, TicketPrice = 36, ManagerName = 41, Builders = 47, Scouts = 51, Academy = 52,
                         OneOnOneMatch = 55, FullDay = 60;
    // How many quests bring a new club no reward: the greeting has none, and six quests are not for new clubs.
    static constexpr int WithoutReward = 7;
    // The ids of training programmes.
    static constexpr int Passing = 12, Tackling = 13;

    // What has no text, or one that stands there twice, is tapped by its place.
    static constexpr QPointF Back{205, 684}, ClubSettings{829, 278}, ChangeName{491, 411};

    // Starts a new club.
    void begin()
    {
        start();
        driver->tap(u"NEW CLUB"_s);
        ASSERT_TRUE(isIn());
        // find() waits until the text is there.
        driver->find(u"Welcome, boss!"_s);
    }
    static QList<Ref<Data_club_quest>> quests() { return QuestBook::getInstance()->quests(); }
    static QList<qint64> ids()
    {
        QList<qint64> ids;
        for (const Ref<Data_club_quest>& quest : quests())
            ids.append(quest->data_quest->id());
        std::ranges::sort(ids);
        return ids;
    }
    void takeReward()
    {
        driver->find(u"COLLECT"_s);
        tap(u"COLLECT"_s);
        driver->wait(1);
    }
    // Goes through the first two quests, which lead to the line-up.
    void learnTheLineUp(const QString& suffix = {})
    {
        shot(u"tutorial-welcome"_s + suffix);
        tap(u"TO THE LINE-UP"_s);
        EXPECT_TRUE(arrivesAt(u"team"_s));
        driver->find(u"This is your to-do list"_s);
        shot(u"tutorial-beginning"_s + suffix);
        tap(u"NEXT"_s);
        driver->find(u"COLLECT"_s);
        shot(u"tutorial-reward"_s + suffix);
        takeReward();
        // The first task, to open the line-up, is done already.
        driver->find(u"2. Choose a formation"_s);
        // The bubble stands beside its icon, with all that it has to say, also where the player follows it.
        EXPECT_TRUE(driver->sees(u"Your team waits for its orders."_s));
        const GUIQuestBubble* const shown = parts<GUIQuestBubble>().front().get();
        const QRectF bubble = shown->getContainer()->bounds(nullptr), icon = shown->alignElement()->bounds(nullptr);
        constexpr double Nearby = 20;
        EXPECT_LT(std::abs(bubble.left() - icon.right()), Nearby);
        EXPECT_TRUE(bubble.top() < icon.center().y() && icon.center().y() < bubble.bottom());
        shot(u"tutorial-line-up"_s + suffix);
        // Who taps a button in the bubble's picture finds the real ones free.
        tap(parts<GUIQuestTaskPicture>().front().get());
        EXPECT_TRUE(parts<GUIQuestBubble>().empty());
        tap(u"4-4-2"_s);
        driver->find(u"3. Save the line-up"_s);
        // What lies beside the bubble needs no other tap.
        tap(u"save"_s);
        driver->wait(3);
        takeReward();
        EXPECT_EQ(ids(), (QList<qint64>{ClubName, Seats}));
        shot(u"tutorial-three"_s + suffix);
    }
    // Goes to a screen by the menu.
    void go(const QString& sView, const QString& sScreen)
    {
        // In the menu of a view, its first point leads back to the main menu.
        const QPointF mainMenu(320, 695);
        if (game().viewIdentifier() != u"home")
            tap(mainMenu);
        for (const QString& sPoint : {sView, sView + u'_' + sScreen}) {
            // Looks for the menu's own points, since quests may name them in their bubbles, too.
            const auto points = parts<GUIMenuPoint>();
            const auto point = std::ranges::find(points, sPoint, [](const auto& each) { return each->name(); });
            ASSERT_NE(point, points.end()) << qPrintable(sPoint);
            tap(point->get());
        }
        driver->wait(3);
    }
    // Puts a programme into the selected session.
    void train(int nProgram)
    {
        for (const Ref<GUITrainingProgramTile>& tile : parts<GUITrainingProgramTile>()) {
            if (tile->program()->trainingprogram_id != nProgram)
                continue;
            // Moves the list up, since the last programmes are out of sight.
            const QPointF list = driver->placeOf(u"Choose a programme for every week."_s);
            driver->drag(list + QPointF(0, 300), list);
            driver->wait(1);
            return tap(tile.get());
        }
        ADD_FAILURE() << nProgram;
    }
    // Orders a building, and watches until it stands.
    void build(const QPointF& crane, const QString& sName)
    {
        tap(crane);
        tap(sName);
        tap(u"BUY"_s);
        tap(u"closeWindow"_s);
        driver->wait(60);
    }
    // Plays the first card of the book's open page.
    void play(const QPointF& cardSlot)
    {
        const QPointF firstCard(340, 245);
        driver->drag(firstCard, cardSlot);
        driver->wait(1);
        tap(u"USE"_s);
        driver->wait(5);
    }
    // Takes the reward of a quest, which must be done, unless a tap elsewhere has taken it already.
    void reward(int nQuest)
    {
        driver->wait(1);
        const Ref<Data_club_quest> quest = QuestBook::getInstance()->quest(nQuest);
        if (!quest)
            return;
        ASSERT_TRUE(QuestProgress(*quest).isComplete()) << qPrintable(quest->data_quest->name);
        if (!driver->sees(u"COLLECT"_s))
            tap(quest->data_quest->name);
        tap(u"COLLECT"_s);
        driver->wait(2);
    }
    // Whether the player has an opponent for a one-on-one.
    static bool hasOneOnOne() { return Torvel1on1State().state(Torvel1on1State::Adhoc) == Torvel1on1State::Match; }
    // Lets a task of a quest be done, as the screens tell it.
    void pass(const Data_club_quest& quest, int nTask)
    {
        Quests::tellDone(u"%1_task%2"_s.arg(quest.data_quest->name).arg(nTask + 1), nullptr);
        driver->wait(1);
    }
};

// The same on a phone with a wide screen.
class WideTutorialTest : public TutorialTest {
protected:
    WideTutorialTest() : TutorialTest({2400, 1080}) {}
};

} // namespace

TEST_F(WideTutorialTest, Looks)
{
    begin();
    learnTheLineUp(u"-2400"_s);
}

// With animations a bubble that opens by itself is there at once, while one that was tapped for grows.
TEST_F(TutorialTest, ABubbleGrowsOnlyAfterATap)
{
    struct Effects {
        Effects() { Settings::bHasEffects = true; }
        ~Effects() { Settings::bHasEffects = false; }
    } effects;
    begin();
    tap(u"TO THE LINE-UP"_s);
    const auto bubble = [this] { return parts<GUIQuestBubble>(); };
    ASSERT_TRUE(driver->waitFor([&] { return !bubble().empty(); }));
    EXPECT_EQ(bubble().front()->scaleX(), 1);
    driver->wait(1);
    shot(u"tutorial-effects"_s);
    const QPointF pitch(1000, 400);
    tap(pitch);
    driver->wait(1);
    ASSERT_TRUE(bubble().empty());
    driver->tap(u"tutorial_info_start"_s);
    ASSERT_FALSE(bubble().empty());
    EXPECT_LT(bubble().front()->scaleX(), 1);
    driver->wait(1);
    EXPECT_EQ(bubble().front()->scaleX(), 1);
    const QPointF logOfNews(1088, 164);
    tap(logOfNews);
    driver->wait(1);
    shot(u"news-log-effects"_s);
}

// Does what each quest asks for with the finger.
TEST_F(TutorialTest, ABeginnerIsLedThroughTheGame)
{
    begin();
    learnTheLineUp();

    tap(Back);
    tap(ClubSettings);
    tap(u"CHANGE"_s);
    enter(u"New name:"_s, u"Redford United"_s);
    driver->wait(2);
    tap(ChangeName);
    tap(u"YES, CHANGE IT"_s);
    tap(u"CLOSE"_s);
    reward(ClubName);
    go(u"club"_s, u"arena"_s);
    const QPointF arena(600, 420), arenasCrane(520, 533);
    tap(arena);
    build(arenasCrane, u"Standing terrace"_s);
    shot(u"tutorial-first-stand"_s);
    reward(Seats);

    const QPointF station(867, 333), stationsCrane(887, 372);
    tap(station);
    build(stationsCrane, u"Station, level 1"_s);
    reward(Station);
    tap(u"tutorial_testmatch"_s);
    shot(u"tutorial-ticker"_s);
    go(u"games"_s, u"liveticker"_s);
    reward(LiveTicker);
    const QPointF logOfNews(1088, 164);
    tap(logOfNews);
    tap(u"closeWindow"_s);
    reward(PastNews);
    go(u"team"_s, u"training"_s);
    const QPointF tomorrowsSession(400, 394);
    tap(tomorrowsSession);
    train(Tackling);
    reward(TrainingPlan);

    go(u"club"_s, u"sponsors"_s);
    tap(parts<GUIClubSponsorsOfferWidget>().front().get());
    tap(u"acceptSponsor"_s);
    reward(Sponsor);
    open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildingmenu_arena"_s));
    tap(u"Standing terrace"_s);
    tap(u"BUY"_s);
    tap(u"closeWindow"_s);
    reward(BuildingJob);
    tap(u"tutorial_stadium_register"_s);
    tap(u"REGISTER"_s);
    shot(u"tutorial-register"_s);
    enter(u"Manager name (required)"_s, u"Kimberley"_s);
    enter(u"Password (required)"_s, u"keeper77"_s);
    driver->wait(2);
    tap(u"REGISTER"_s);
    reward(Registration);

    const QPointF packs(190, 380), firstPack(380, 290), cards(190, 484), firstCard(300, 260);
    tap(packs);
    tap(firstPack);
    driver->wait(5);
    tap(cards);
    tap(firstCard);
    reward(CardPacks);
    go(u"team"_s, u"player"_s);
    constexpr int SecondKeeper = 31002;
    tap(host.rows().byId(u"player"_s, SecondKeeper)[u"surname"_s].toText());
    const QPointF cardForTalent(736, 305), slotForTalent(896, 410);
    tap(cardForTalent);
    play(slotForTalent);
    reward(Talent);
    go(u"games"_s, u"league"_s);
    tap(u"JOIN"_s);
    driver->wait(2);
    const QPointF otherLeagues(250, 185), clubBelowTheOwn(320, 320);
    tap(otherLeagues);
    tap(u"BACK"_s);
    reward(LeagueTable);

    tap(clubBelowTheOwn);
    reward(Visit);
    tap(Back);
    go(u"team"_s, u"training"_s);
    tap(tomorrowsSession);
    train(Passing);
    reward(NextTrainingPlan);
    tap(u"menu_questions_answers"_s);
    tap(u"closeWindow"_s);
    reward(Help);
    const QPointF cardOfDay(395, 272), slotOfDay(896, 350);
    tap(cardOfDay);
    play(slotOfDay);
    reward(TrainingCard);
    go(u"club"_s, u"employees"_s);
    tap(u"APPLICATIONS"_s);
    tap(u"A new application. Tap to open it."_s);
    const Value coach = Value::record({{u"v_employee_type"_s, u"coach"_s}});
    tap(u"hire"_s + host.rows().matching(u"employee"_s, coach).first()[u"employee_id"_s].toText());
    driver->wait(2);
    shot(u"tutorial-staff"_s);
    reward(Coach);

    go(u"team"_s, u"formation"_s);
    const QPointF footballer(958, 320), settings(566, 186), save(668, 186), savedLineUpForLeague(460, 315);
    tap(footballer);
    for (const QString& role : {u"Captain"_s, u"Free kicks"_s, u"Penalties"_s, u"Corners"_s})
        tap(role);
    tap(settings);
    tap(u"Man marking"_s);
    tap(save);
    tap(savedLineUpForLeague);
    tap(save);
    driver->wait(3);
    for (const int nQuest : {Captain, SetPieces, ManMarking})
        reward(nQuest);

    // The first match is over by now.
    driver->wait(20 * 60);
    go(u"games"_s, u"schedule"_s);
    reward(MatchSchedule);
    EXPECT_FALSE(driver->sees(u"PLAY NOW"_s));
    const QPointF headersLineUp(638, 74);
    tap(headersLineUp);
    driver->wait(2);
    tap(settings);
    // The effort is low already, and only another one counts.
    tap(u"High"_s);
    tap(save);
    tap(save);
    reward(Effort);
    // The player has chosen a password with his registration.
    reward(Password);

    // The next match of his club may be days away.
    EXPECT_TRUE(driver->sees(u"tutorial_1on1_first"_s));
    go(u"torvel1on1"_s, u"challenges"_s);
    // Another manager may have challenged the player meanwhile. Then he refuses first.
    if (driver->sees(u"You have been challenged!"_s)) {
        if (driver->sees(u"BACK"_s))
            tap(u"BACK"_s);
        tap(u"choose_adhoc"_s);
        tap(u"REFUSE"_s);
        driver->wait(2);
    }
    // After a refusal the kind of match is chosen already.
    if (driver->sees(u"choose_adhoc"_s))
        tap(u"choose_adhoc"_s);
    tap(u"auto"_s);
    reward(OneOnOneMatch);
    tap(u"pay_mp"_s);
    EXPECT_TRUE(driver->waitFor(&hasOneOnOne));

    go(u"club"_s, u"arena"_s);
    const QPointF buildingQueue(622, 157), queuesCross(1010, 211);
    tap(buildingQueue);
    tap(queuesCross);
    reward(Builders);
    const QPointF arenasDetails(649, 533), price(797, 357), higherPrice(850, 357);
    tap(arena);
    tap(arenasDetails);
    tap(u"PRICES"_s);
    driver->drag(price, higherPrice);
    tap(u"OK"_s);
    reward(TicketPrice);
    reward(ManagerName);
    go(u"team"_s, u"training"_s);
    reward(FullDay);

    go(u"youth"_s, u"youthScouting"_s);
    // The button of the first talent says SCOUT, and then TO THE TEAM.
    const QPointF scoutOrTake(985, 412), cardForSecond(985, 477), masksCross(1040, 155), jersey(266, 306);
    tap(scoutOrTake);
    driver->wait(5);
    tap(cardForSecond);
    tap(masksCross);
    reward(Scouts);
    tap(scoutOrTake);
    driver->drag(jersey, u"released"_s);
    driver->wait(1);
    tap(u"OK"_s);
    tap(u"youth_youthSquad"_s);
    driver->wait(2);
    tap(u"observeButton"_s);
    reward(Academy);
    EXPECT_FALSE(QuestBook::getInstance()->tutorialInProgress());
    EXPECT_TRUE(quests().isEmpty());
}

// While he plays the match he can't look for another opponent, and the next lessons would have to wait.
TEST_F(TutorialTest, WhoAcceptsAChallengeHasFoundHisOpponent)
{
    begin();
    // The lesson comes right after the greeting.
    host.rows().byId(u"quest"_s, OneOnOneMatch).set(u"host_stage"_s, 2);
    tap(u"TO THE LINE-UP"_s);
    host.world().oneOnOne().challengePlayer(
        host.rows().matching(u"club"_s, Value::record({{u"name"_s, u"Nordvik BK"}})).first());
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    go(u"torvel1on1"_s, u"challenges"_s);
    ASSERT_TRUE(game().gameLayer()->userEvents()->openChallenge());
    driver->wait(1);
    // The lesson's bubble is open.
    tap(u"payMatchPoints"_s);
    ASSERT_TRUE(driver->waitFor(&hasOneOnOne));
    driver->wait(1);
    const Ref<Data_club_quest> lesson = QuestBook::getInstance()->quest(OneOnOneMatch);
    ASSERT_TRUE(lesson);
    EXPECT_TRUE(QuestProgress(*lesson).isComplete());
}

// Three talents a day can be scouted without a card, and the academy takes in two. Those whom the player has scouted or
// signed before the lesson count for it.
TEST_F(TutorialTest, WhoHasSignedATalentNeedNotWaitForTomorrow)
{
    begin();
    for (const int nLesson : {Scouts, Academy})
        host.rows().byId(u"quest"_s, nLesson).set(u"host_stage"_s, 2);
    setColumns(host.rows().row(u"v_config_youth"_s),
               Value::record({{u"youth_scoutings_free"_s, 3}, {u"youth_recruited_today"_s, 2}}));
    tap(u"TO THE LINE-UP"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(1);
    for (const auto& [nLesson, nDone] : {std::pair(Scouts, 1), std::pair(Academy, 0)}) {
        const Ref<Data_club_quest> lesson = QuestBook::getInstance()->quest(nLesson);
        ASSERT_TRUE(lesson);
        for (int nTask = 0; nTask < 3; ++nTask)
            EXPECT_EQ(QuestProgress::isPassed(*lesson, nTask), nTask == nDone);
    }
}

// The window with the daily rewards must not stand between a new player and his first line-up.
TEST_F(TutorialTest, TheSevenDaysBeginAfterTheFirstLineUp)
{
    const QString sWindow = u"SEVEN DAYS, SEVEN REWARDS"_s;
    host.rows().row(u"v_config_info"_s).set(u"host_greets"_s, true);
    begin();
    EXPECT_FALSE(driver->sees(sWindow));
    learnTheLineUp(u"-greeted"_s);
    ASSERT_TRUE(driver->sees(sWindow));
    tap(u"COLLECT"_s);
    tap(u"CLOSE"_s);
    EXPECT_FALSE(driver->sees(sWindow));

    // On the next day the window opens at that day, and not at the one before.
    driver->wait(86'400 - std::fmod(host.time(), 86'400) + 60);
    ASSERT_TRUE(driver->sees(sWindow));
    tap(u"COLLECT"_s);
    EXPECT_TRUE(driver->sees(u"Well done! The reward is yours."_s));
}

// The quest that asks for the club's name counts also if the player confirms the one that the club has.
TEST_F(TutorialTest, WhoLikesTheNameOfHisClubKeepsIt)
{
    begin();
    learnTheLineUp();
    tap(Back);
    tap(ClubSettings);
    tap(u"CHANGE"_s);
    tap(ChangeName);
    shot(u"tutorial-same-name"_s);
    EXPECT_FALSE(driver->sees(u"It is called so already"_s));
    tap(u"CLOSE"_s);
    reward(ClubName);
    EXPECT_FALSE(QuestBook::getInstance()->isQuestIDActive(ClubName));
    EXPECT_EQ(host.count(u"setElement club club_name"_s), 0);
    // He can still change his mind.
    driver->wait(60);
    tap(ClubSettings);
    tap(u"CHANGE"_s);
    tap(u"CLUB NAME"_s);
    shot(u"tutorial-name-kept"_s);
    EXPECT_TRUE(driver->sees(GLocale::getLang(u"text_nameinfo"_s, Value::record({{u"0"_s, Conversion::currency(0)}}))));
}

// All other lessons wait for the first one, which a tap beside its bubble closes unread.
TEST_F(TutorialTest, WhoClosesTheFirstLessonIsRemindedOfIt)
{
    begin();
    tap(u"closeWindow"_s);
    driver->find(u"This is your to-do list"_s);
    const QPointF besideIt(820, 640);
    tap(besideIt);
    ASSERT_TRUE(parts<GUIQuestBubble>().empty());
    // Its icon pulses until he comes back to it.
    const auto looks = [this] {
        const QRectF icon = driver->find(u"tutorial_info_start"_s)->bounds(nullptr);
        return driver->picture().copy(icon.toAlignedRect());
    };
    driver->wait(60);
    const QImage before = looks();
    EXPECT_TRUE(driver->waitFor([&] { return looks() != before; }, 2));
    tap(u"tutorial_info_start"_s);
    tap(u"NEXT"_s);
    takeReward();
    EXPECT_TRUE(driver->sees(u"1. Open the line-up"_s));
}

// The line-up that a new manager finds is a former one's, and each formation has other places.
TEST_F(TutorialTest, TheBestFootballersStandInTheFirstLineUp)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    tap(u"NEXT"_s);
    takeReward();
    const auto lineUp = []() -> const Data_formation_base& {
        return as<GUIScreenFormation>(currentScreen())->editor()->formation();
    };
    auto squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    std::ranges::sort(squad, std::greater(), &Data_player::strength);
    for (const QString& sFormation : {u"3-5-2"_s, u"4-4-2"_s}) {
        tap(sFormation);
        shot(u"tutorial-best-"_s + sFormation);
        for (const Ref<Data_player>& player : squad.first(3))
            EXPECT_EQ(UtilsFormation::isPlayerNominated(lineUp(), player->player_id), UtilsFormation::Starter)
                << qPrintable(sFormation + u' ' + player->surname);
        // The bench has a footballer for each position.
        int nPlace = LineUp::Starters;
        for (const QString& sPosition : {u"kep"_s, u"def"_s, u"mid"_s, u"wng"_s, u"off"_s}) {
            const qint64 nSubstitute = LineUp::playerAt(lineUp(), ++nPlace);
            EXPECT_EQ(DataStorage::dataVectPlayer()->getElementById<Data_player>(nSubstitute)->position, sPosition);
        }
    }
    // Whom the player puts in himself stays there when the empty places are filled.
    const qint64 nChosen = LineUp::playerAt(lineUp(), 16);
    driver->drag(u"place16"_s, u"place10"_s);
    driver->wait(1);
    tap(u"fill"_s);
    EXPECT_EQ(LineUp::playerAt(lineUp(), 10), nChosen);
}

TEST_F(TutorialTest, WhoLeavesTheFirstLineUpBeginsItAgain)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    tap(u"NEXT"_s);
    takeReward();
    tap(u"3-5-2"_s);
    driver->find(u"3. Save the line-up"_s);
    tap(u"team_player"_s);
    shot(u"tutorial-leaving"_s);
    tap(u"NO"_s);
    driver->wait(1);
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(FirstLineUp)).nNextTask, 0);
    tap(u"team_formation"_s);
    driver->wait(1);
    // Closes the quest's bubble.
    tap(QPointF(1200, 500));
    tap(u"3-5-2"_s);
    // A player who leaves before the line-up is saved has done the task all the same.
    host.delayCalls(1500);
    driver->tap(u"save"_s);
    // The client tells the host of each task that is done: one before the line-up, two in the first try, and now three.
    constexpr int UntilSaved = 6;
    driver->waitFor([&] { return host.count(u"processData questTask"_s) == UntilSaved; });
    driver->tap(u"team_player"_s);
    driver->wait(5);
    host.delayCalls(0);
    takeReward();
    EXPECT_EQ(ids().size(), 2);
}

// Another currency builds the game anew.
TEST_F(TutorialTest, ABeginnerKeepsHisQuestsWhateverHeSets)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    tap(u"NEXT"_s);
    Settings::CURRENCY_ID(1);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"questLog"_s));
}

// The greeting is over once it is read, so the gateway refuses to hear of it again.
TEST_F(TutorialTest, WhoIsImpatientWithTheGreetingReadsNoError)
{
    begin();
    host.delayCalls(2000);
    tap(u"TO THE LINE-UP"_s);
    Application::getInstance()->dispatchEvent(Event(Application::BACK));
    EXPECT_TRUE(arrivesAt(u"team"_s));
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

TEST_F(TutorialTest, AGreetingWhoseAnswerIsLostIsOver)
{
    const QString call = u"setElement club_quest viewed"_s;
    begin();
    host.fail(GameHost::Fault::LostAnswer, call);
    driver->tap(u"TO THE LINE-UP"_s);
    driver->waitFor([&] { return host.count(call) > 0; });
    host.fail(GameHost::Fault::None);
    EXPECT_TRUE(arrivesAt(u"team"_s));
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

// The greeting of a club that is not the manager's first has two pages.
TEST_F(TutorialTest, WhoLeadsSeveralClubsReadsASecondPage)
{
    begin();
    const Ref<Data_club_quest> greeting = QuestBook::getInstance()->greeting();
    parts<GUIWindowQuestPopupWelcome>()[0]->close();
    DataStorage::dataAccount()->v_is_topmanager = 1;
    DataStorage::dataAccount()->v_main_name = u"Harbour Rovers"_s;
    const auto window = make<GUIWindowQuestPopupWelcome>(greeting);
    shot(u"tutorial-top-manager"_s);
    // While the gateway refuses to note that the page is read, the player is told so, and the page stays.
    host.fail(GameHost::Fault::Refusal, u"setElement club_quest viewed"_s);
    tap(u"NEXT"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    // The cross leads to the second page too.
    tap(u"closeWindow"_s);
    ASSERT_FALSE(window->bIsDestroyed());
    // The test has made this window itself, so the news that bring the second page do not reach it.
    window->update(greeting);
    shot(u"tutorial-top-manager-2"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement club_quest viewed"_s);
    tap(u"TO THE LINE-UP"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tap(u"TO THE LINE-UP"_s);
    EXPECT_TRUE(window->bGotoFormation());
}

// The picture of a task has places for words, "text1" and so on, and the client has a word for each.
TEST_F(TutorialTest, EveryPictureHasItsWords)
{
    ASSERT_TRUE(startAndLogIn());
    // Gives the club all quests. In host_pictures each task of a quest has the ratio of its picture.
    for (const Value& kind : host.rows().table(u"quest"_s)) {
        Value tasks = Value::list();
        for (const Value& ratio : kind[u"host_pictures"_s].items())
            tasks.append(Value::record({{u"task_id"_s, tasks.size()}, {u"v_ratio"_s, ratio}}));
        host.rows().add(u"club_quest"_s, Value::record({{u"data_quest"_s, kind}, {u"sub_tasks"_s, tasks}}));
    }
    // Any call about a quest is answered with all of them.
    QuestBook::getInstance()->tellRead(*quests()[0]);
    driver->wait(1);
    ASSERT_GT(quests().size(), 20);
    const auto sheet = make<GUIElement>(Controller::spTooltips());
    Pen(sheet).drawRect(0, 0, 1024, 768, 0x555555);
    constexpr double Width = 200;
    constexpr bool InLog = true;
    double x = 0, y = 0, nBottom = 0;
    for (const Ref<Data_club_quest>& quest : quests()) {
        for (int i = 0; i < quest->vSubTasks.size(); ++i) {
            const QuestTexts task(*quest->data_quest);
            // "##" stands around what a text leaves to be filled in.
            EXPECT_FALSE((task.taskTitle(i) + task.task(i)).contains(u"##")) << qPrintable(quest->data_quest->name);
            const auto picture = make<GUIQuestTaskPicture>(sheet, quest, i, !InLog);
            picture->setSize(Width);
            driver->wait(0.1);
            const qsizetype nWords = UtilsTutorial::getLabel(int(quest->data_quest->id()), i).size();
            int nPlaces = 0;
            while (picture->descendantByName(u"text%1"_s.arg(nPlaces + 1)))
                ++nPlaces;
            EXPECT_EQ(nPlaces, nWords) << qPrintable(quest->data_quest->name) << i + 1;
            const auto texts = parts<GUIText>(picture.get());
            EXPECT_GE(std::ssize(texts), nWords);
            EXPECT_TRUE(std::ranges::none_of(texts, &QString::isEmpty, &GUIText::sText));
            // Shows those in which there is something to read, but one menu looks like the others.
            if (nPlaces == 0 || (i == 0 && nPlaces == 2)) {
                picture->destroy();
                continue;
            }
            if (x + Width > 1024) {
                x = 0;
                y = nBottom;
            }
            picture->move(std::exchange(x, x + Width), y);
            nBottom = std::max(nBottom, y + picture->height() + 4);
        }
    }
    shot(u"tutorial-words"_s);
}

TEST_F(TutorialTest, ANewClubHasNoPast)
{
    begin();
    const Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
    for (const QString& sTable : {u"club_user_event"_s, u"club_user_event_history"_s, u"mdse_rack"_s, u"mdse_job"_s,
                                  u"trophy_item"_s, u"private_message"_s, u"buddylist"_s})
        for (const Value& row : host.rows().table(sTable))
            EXPECT_FALSE(row[u"host_own"_s].toBool() || looselyEqual(row[u"club_id"_s], own)) << qPrintable(sTable);
    EXPECT_TRUE(DataStorage::UserEventList()->cue_list.isEmpty());
    for (const Value& match : host.world().matches().of(own))
        EXPECT_FALSE(match[u"played"_s].toBool());
    for (const Value& player : host.rows().table(u"youthplayer"_s))
        EXPECT_FALSE(player[u"observe"_s].toBool());
    for (const Value& achievement : host.rows().table(u"club_achievement"_s))
        EXPECT_EQ(achievement[u"state"_s].toText(), u"active");
    for (const Value& theme : host.rows().table(u"arena_theme"_s))
        EXPECT_EQ(theme[u"v_in_possession"_s].toBool(), theme[u"name"_s].toText() == u"standard");
    for (const Value& preset : host.rows().table(u"v_trainingplan_preset_info"_s))
        EXPECT_FALSE(preset[u"is_valid"_s].toBool());
    // The first day counts for the prize draw.
    EXPECT_EQ(host.rows().row(u"v_tombola_ticket_amount"_s)[u"amount"_s].toInt(), 1);
    for (const Value& auction : host.rows().table(u"transferplayer"_s)) {
        // The list of bids still has those of the other clubs, and begins with the highest.
        EXPECT_EQ(auction[u"last_bids"_s][u"1"_s][u"bid"_s].toInt(), auction[u"act_bid"_s].toInt());
        double nHigher = auction[u"act_bid"_s].toNumber() + 1;
        for (const Value& bid : auction[u"last_bids"_s].values()) {
            EXPECT_FALSE(looselyEqual(bid[u"club_id"_s], own));
            // No two clubs bid the same.
            EXPECT_LT(bid[u"bid"_s].toNumber(), std::exchange(nHigher, bid[u"bid"_s].toNumber()));
        }
    }
    const QList<Value> days = host.rows().table(u"login_marathon_item"_s);
    EXPECT_EQ(days.first()[u"v_status"_s].toText(), u"current");
    tap(u"TO THE LINE-UP"_s);
    shot(u"tutorial-new-club"_s);
}

// The player does each step before its quest comes, in the middle of another one, and twice. Four quests need a card
// or a pack, which he may have used up: they bring one.
TEST_F(TutorialTest, NoQuestWaitsForWhatCannotHappenAnyMore)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    const auto doEverything = [&] {
        for (const Value& kind : host.rows().table(u"quest"_s))
            for (int i = 1; i <= kind[u"host_pictures"_s].size(); ++i)
                Quests::tellDone(u"%1_task%2"_s.arg(kind[u"name"_s].toText()).arg(i), nullptr);
        driver->wait(1);
    };
    const QString sPacks = u"v_card_deck_booster"_s, sCards = u"v_card_stack"_s;
    const auto holds = [&](const Value& need) {
        if (need.has(u"pack"_s))
            return !host.rows().table(sPacks).isEmpty();
        const QList<Value> kinds = host.rows().matching(u"card"_s, need[u"card"_s]);
        return std::ranges::any_of(kinds, [&](const Value& kind) {
            const Value id = Value::record({{u"card_id"_s, kind[u"card_id"_s]}});
            return host.rows().matching(sCards, id).value(0)[u"amount"_s].toInt() > 0;
        });
    };
    int nRewards = 0, nNeeds = 0;
    for (int nRound = 0; nRound < 30 && !quests().isEmpty(); ++nRound) {
        for (const Ref<Data_club_quest>& quest : quests()) {
            const Value id = Value::record({{u"quest_id"_s, quest->data_quest->id()}});
            const Value need = host.rows().matching(u"quest"_s, id).first()[u"host_need"_s];
            if (!need.isRecord())
                continue;
            EXPECT_TRUE(holds(need)) << qPrintable(quest->data_quest->name);
            ++nNeeds;
        }
        doEverything();
        doEverything();
        // The player has opened and played all that he had.
        for (const QString& sTable : {sPacks, sCards})
            for (const Value& row : host.rows().table(sTable))
                host.rows().remove(sTable, row);
        for (const Ref<Data_club_quest>& quest : quests()) {
            EXPECT_TRUE(QuestProgress(*quest).isComplete()) << qPrintable(quest->data_quest->name);
            QuestBook::getInstance()->collect(*quest);
            driver->wait(1);
            ++nRewards;
        }
    }
    EXPECT_TRUE(quests().isEmpty());
    EXPECT_EQ(nNeeds, 4);
    EXPECT_EQ(nRewards, host.rows().table(u"quest"_s).size() - WithoutReward);
}

// The player does the quests and their tasks in the wrong order, closes the game in between, and gets to the end all
// the same.
TEST_F(TutorialTest, NoLessonIsInTheWayOfAnother)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    driver->wait(1);
    constexpr int RoundBeforeRestart = 7;
    int nRewards = 0;
    for (int nRound = 0; nRound < 100 && !quests().isEmpty(); ++nRound) {
        // Does the last quest first, and its last task first.
        const Ref<Data_club_quest> quest = quests().last();
        if (QuestProgress(*quest).isComplete()) {
            QuestBook::getInstance()->collect(*quest);
            driver->wait(1);
            ++nRewards;
            continue;
        }
        for (int i = int(quest->vSubTasks.size()) - 1; i >= 0; --i)
            pass(*quest, i);
        if (nRound == RoundBeforeRestart) {
            restart();
            ASSERT_TRUE(isIn());
        }
    }
    EXPECT_TRUE(quests().isEmpty());
    EXPECT_EQ(nRewards, host.rows().table(u"quest"_s).size() - WithoutReward);
    EXPECT_FALSE(QuestBook::getInstance()->tutorialInProgress());
}
