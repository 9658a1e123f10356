#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "elements/menu/GUIMenuPoint.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/quests/GUIQuestBubble.h"
#include "frame/quests/GUIQuestTaskPicture.h"
#include "frame/quests/GUIWindowQuestPopupWelcome.h"
#include "frame/quests/QuestBook.h"
#include "frame/quests/QuestProgress.h"
#include "frame/quests/QuestTexts.h"
#include "game/records/DataClub.h"
#include "game/records/DataQuest.h"
#include "game/records/DataTraining.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/team/screens/training/GUITrainingProgramTile.h"

namespace {

// A player who has just pressed "new club".
class TutorialTest : public Play {
protected:
    explicit TutorialTest(const QSize& size = {1280, 720}) : Play(size) {}

    void begin()
    {
        start();
        driver->tap(u"NEW CLUB"_s);
        ASSERT_TRUE(isIn());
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
    // Waits for the reward, or takes it with the finger.
    void takeReward()
    {
        driver->find(u"COLLECT"_s);
        tap(u"COLLECT"_s);
        driver->wait(1);
    }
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
        // The player is there already.
        driver->find(u"2. Choose a formation"_s);
        // The bubble must not cover the formations that can be chosen.
        EXPECT_LT(parts<GUIQuestBubble>().front()->getContainer()->bounds(nullptr).bottom(),
                  driver->placeOf(u"3-5-2"_s).y() - 50);
        shot(u"tutorial-line-up"_s + suffix);
        tap(u"3-5-2"_s);
        driver->find(u"3. Save the line-up"_s);
        tap(u"save"_s);
        driver->wait(3);
        takeReward();
        EXPECT_EQ(ids(), (QList<qint64>{7, 10}));
        shot(u"tutorial-three"_s + suffix);
    }
    void go(const QString& sView, const QString& sScreen)
    {
        if (game().viewIdentifier() != u"home")
            tap(QPointF(320, 695));
        for (const QString& sPoint : {sView, sView + u'_' + sScreen}) {
            // Bubbles speak of them too.
            const auto points = parts<GUIMenuPoint>();
            const auto point = std::ranges::find(points, sPoint, [](const auto& each) { return each->name(); });
            ASSERT_NE(point, points.end()) << qPrintable(sPoint);
            tap(point->get());
        }
        driver->wait(3);
    }
    void train(int nProgram)
    {
        for (const Ref<GUITrainingProgramTile>& tile : parts<GUITrainingProgramTile>()) {
            if (tile->program()->trainingprogram_id != nProgram)
                continue;
            // The last entries are below the others.
            const QPointF list = driver->placeOf(u"Choose a programme."_s);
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
    void play(const QPointF& cardSlot)
    {
        driver->drag(QPointF(340, 245), cardSlot);
        driver->wait(1);
        tap(u"USE"_s);
        driver->wait(5);
    }
    // A tap elsewhere may have taken it already.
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
    // Passes a task as a screen would, at the place where the quest wants the player.
    void pass(const Data_club_quest& quest, int nTask)
    {
        Quests::onTask(u"%1_task%2"_s.arg(quest.data_quest->name).arg(nTask + 1), nullptr);
        driver->wait(1);
    }
};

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

// Each step by the finger, where the quest points to.
TEST_F(TutorialTest, ABeginnerIsLedThroughTheGame)
{
    const QPointF back(205, 684), save(668, 186);
    begin();
    learnTheLineUp();

    tap(back);
    tap(QPointF(829, 278));
    tap(u"CHANGE"_s);
    enter(u"New name:"_s, u" FC"_s);
    driver->wait(2);
    tap(QPointF(491, 411));
    tap(u"I AM SURE"_s);
    tap(u"CLOSE"_s);
    reward(7);
    go(u"club"_s, u"arena"_s);
    tap(QPointF(600, 420));
    build(QPointF(520, 533), u"Standing terrace"_s);
    shot(u"tutorial-first-stand"_s);
    reward(10);

    tap(QPointF(867, 333));
    build(QPointF(887, 372), u"Station, level 1"_s);
    reward(11);
    tap(u"tutorial_testmatch"_s);
    shot(u"tutorial-ticker"_s);
    go(u"games"_s, u"liveticker"_s);
    reward(9);
    tap(QPointF(1088, 164));
    tap(u"closeWindow"_s);
    reward(12);
    go(u"team"_s, u"training"_s);
    const QPointF session(400, 394);
    tap(session);
    train(13);
    reward(13);

    go(u"club"_s, u"sponsors"_s);
    tap(parts<GUIClubSponsorsOfferWidget>().front().get());
    tap(u"acceptSponsor"_s);
    reward(14);
    open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildingmenu_arena"_s));
    tap(u"Standing terrace"_s);
    tap(u"BUY"_s);
    tap(u"closeWindow"_s);
    reward(15);
    tap(u"tutorial_stadium_register"_s);
    tap(u"REGISTER"_s);
    shot(u"tutorial-register"_s);
    enter(u"Manager name (required)"_s, u"Kimberley"_s);
    enter(u"Password (required)"_s, u"keeper77"_s);
    driver->wait(2);
    tap(u"REGISTER"_s);
    reward(16);

    tap(QPointF(190, 380));
    tap(QPointF(380, 290));
    driver->wait(5);
    tap(QPointF(190, 484));
    tap(QPointF(300, 260));
    reward(17);
    go(u"team"_s, u"player"_s);
    constexpr int SecondKeeper = 31002;
    tap(host.rows().byId(u"player"_s, SecondKeeper)[u"surname"_s].toText());
    tap(QPointF(736, 305));
    play(QPointF(896, 410));
    reward(18);
    go(u"games"_s, u"league"_s);
    tap(u"JOIN"_s);
    driver->wait(2);
    tap(QPointF(250, 185));
    tap(u"BACK"_s);
    reward(20);

    // This tap is below the own club.
    tap(QPointF(320, 320));
    reward(21);
    tap(back);
    go(u"team"_s, u"training"_s);
    tap(session);
    train(13);
    reward(25);
    tap(u"menu_questions_answers"_s);
    tap(u"closeWindow"_s);
    reward(23);
    tap(QPointF(395, 272));
    play(QPointF(896, 350));
    reward(26);
    go(u"club"_s, u"employees"_s);
    tap(u"APPLICATIONS"_s);
    tap(u"A new application. Tap to open it."_s);
    const Value coach = Value::record({{u"v_employee_type"_s, u"coach"_s}});
    tap(u"hire"_s + host.rows().matching(u"employee"_s, coach).first()[u"employee_id"_s].toText());
    driver->wait(2);
    shot(u"tutorial-staff"_s);
    reward(28);

    go(u"team"_s, u"formation"_s);
    tap(QPointF(958, 320));
    for (const QString& role : {u"Captain"_s, u"Penalties"_s, u"Corners"_s, u"Free kicks"_s})
        tap(role);
    tap(QPointF(566, 186));
    tap(u"Man marking"_s);
    tap(save);
    tap(QPointF(460, 315));
    tap(save);
    driver->wait(3);
    for (const int nQuest : {30, 31, 32})
        reward(nQuest);

    // The first match is over by now.
    driver->wait(20 * 60);
    go(u"games"_s, u"schedule"_s);
    reward(33);
    EXPECT_FALSE(driver->sees(u"PLAY NOW"_s));
    tap(QPointF(638, 74));
    driver->wait(2);
    tap(QPointF(566, 186));
    // The choice is the one that counts already.
    tap(u"Low"_s);
    tap(save);
    tap(save);
    reward(34);
    // The player has a password.
    reward(35);

    go(u"club"_s, u"arena"_s);
    tap(QPointF(622, 157));
    tap(QPointF(1010, 211));
    reward(47);
    tap(QPointF(600, 420));
    tap(QPointF(649, 533));
    tap(u"PRICES"_s);
    driver->drag(QPointF(797, 357), QPointF(850, 357));
    tap(u"OK"_s);
    reward(36);
    reward(41);
    go(u"team"_s, u"training"_s);
    reward(60);

    go(u"youth"_s, u"youthScouting"_s);
    const QPointF first(985, 412);
    tap(first);
    driver->wait(5);
    tap(QPointF(985, 477));
    tap(QPointF(1040, 155));
    reward(51);
    tap(first);
    driver->drag(QPointF(266, 306), u"released"_s);
    driver->wait(1);
    tap(u"OK"_s);
    tap(u"youth_youthSquad"_s);
    driver->wait(2);
    tap(u"observeButton"_s);
    reward(52);

    go(u"torvel1on1"_s, u"challenges"_s);
    // Somebody else was quicker.
    if (driver->sees(u"You have been challenged!"_s)) {
        if (driver->sees(u"BACK"_s))
            tap(u"BACK"_s);
        tap(u"choose_adhoc"_s);
        tap(u"REFUSE"_s);
        driver->wait(2);
    }
    // After a refusal the player is there already.
    if (driver->sees(u"choose_adhoc"_s))
        tap(u"choose_adhoc"_s);
    tap(u"auto"_s);
    reward(55);
    EXPECT_FALSE(QuestBook::getInstance()->tutorialInProgress());
    EXPECT_TRUE(quests().isEmpty());
}

// The player meets his team first.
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

    driver->wait(86'400 - std::fmod(host.time(), 86'400) + 60);
    ASSERT_TRUE(driver->sees(sWindow));
    EXPECT_TRUE(driver->sees(u"Yours today."_s)) << "and not yesterday";
}

TEST_F(TutorialTest, WhoLikesTheNameOfHisClubKeepsIt)
{
    begin();
    learnTheLineUp();
    tap(QPointF(205, 684));
    tap(QPointF(829, 278));
    tap(u"CHANGE"_s);
    tap(QPointF(491, 411));
    shot(u"tutorial-same-name"_s);
    tap(u"CLOSE"_s);
    reward(7);
    EXPECT_FALSE(QuestBook::getInstance()->isQuestIDActive(7));
    EXPECT_EQ(host.count(u"setElement club club_name"_s), 0);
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
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(8)).nNextTask, 0);
    tap(u"team_formation"_s);
    driver->wait(1);
    tap(QPointF(1200, 500));
    tap(u"3-5-2"_s);
    // The player does not have to wait for the answer either.
    host.delay(1500);
    driver->tap(u"save"_s);
    driver->waitFor([&] { return host.count(u"processData questTask"_s) == 6; });
    driver->tap(u"team_player"_s);
    driver->wait(5);
    host.delay(0);
    takeReward();
    EXPECT_EQ(ids().size(), 2);
}

// Each of these builds the game anew.
TEST_F(TutorialTest, ABeginnerKeepsHisQuestsWhateverHeSets)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    tap(u"NEXT"_s);
    Settings::CURRENCY_ID(1);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"questLog"_s));
}

TEST_F(TutorialTest, WhoLeadsSeveralClubsReadsASecondPage)
{
    begin();
    const Ref<Data_club_quest> greeting = QuestBook::getInstance()->greeting();
    parts<GUIWindowQuestPopupWelcome>()[0]->close();
    DataStorage::dataAccount()->v_is_topmanager = 1;
    DataStorage::dataAccount()->v_main_name = u"Harbour Rovers"_s;
    const auto window = make<GUIWindowQuestPopupWelcome>(greeting);
    shot(u"tutorial-top-manager"_s);
    host.fail(GameHost::Fault::Refusal, u"setElement club_quest viewed"_s);
    tap(u"NEXT"_s);
    tap(u"OK"_s);
    host.fail(GameHost::Fault::None);
    tap(u"NEXT"_s);
    ASSERT_FALSE(window->bIsDestroyed());
    window->update(greeting);
    shot(u"tutorial-top-manager-2"_s);
    tap(u"TO THE LINE-UP"_s);
    EXPECT_TRUE(window->bGotoFormation());
}

TEST_F(TutorialTest, EveryPictureHasItsWords)
{
    start();
    ASSERT_TRUE(logIn());
    for (const Value& kind : host.rows().table(u"quest"_s)) {
        Value tasks = Value::list();
        for (const Value& ratio : kind[u"host_pictures"_s].items())
            tasks.append(Value::record({{u"task_id"_s, tasks.size()}, {u"v_ratio"_s, ratio}}));
        host.rows().add(u"club_quest"_s, Value::record({{u"data_quest"_s, kind}, {u"sub_tasks"_s, tasks}}));
    }
    QuestBook::getInstance()->view(*quests()[0]);
    driver->wait(1);
    ASSERT_GT(quests().size(), 20);
    const auto sheet = make<GUIElement>(Controller::spTooltips());
    Pen(sheet).drawRect(0, 0, 1024, 768, 0x555555);
    constexpr double Width = 260;
    double x = 0, y = 0;
    for (const Ref<Data_club_quest>& quest : quests()) {
        for (int i = 0; i < quest->vSubTasks.size(); ++i) {
            const QuestTexts texts(*quest->data_quest);
            EXPECT_FALSE((texts.taskTitle(i) + texts.task(i)).contains(u"##")) << qPrintable(quest->data_quest->name);
            const auto picture = make<GUIQuestTaskPicture>(sheet, quest, i, false);
            picture->setSize(Width);
            driver->wait(0.1);
            const qsizetype nWords = UtilsTutorial::getLabel(int(quest->data_quest->id()), i).size();
            int nPlaces = 0;
            while (picture->descendantByName(u"text%1"_s.arg(nPlaces + 1)))
                ++nPlaces;
            EXPECT_EQ(nPlaces, nWords) << qPrintable(quest->data_quest->name) << i + 1;
            // Keeps only the lessons with the most to read.
            if (nWords < 3)
                picture->destroy();
            else
                picture->move(std::exchange(x, x + Width), y);
            if (x + Width > 1024) {
                x = 0;
                y += 300;
            }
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
    EXPECT_EQ(host.rows().row(u"v_tombola_ticket_amount"_s)[u"amount"_s].toInt(), 0);
    const QList<Value> days = host.rows().table(u"login_marathon_item"_s);
    EXPECT_EQ(days.first()[u"v_status"_s].toText(), u"current");
    tap(u"TO THE LINE-UP"_s);
    shot(u"tutorial-new-club"_s);
}

// The player looks around first, and does each step before its quest comes, in the middle of another one, and twice.
TEST_F(TutorialTest, NoQuestWaitsForWhatCannotHappenAnyMore)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    const auto doEverything = [&] {
        for (const Value& kind : host.rows().table(u"quest"_s))
            for (int i = 1; i <= kind[u"host_pictures"_s].size(); ++i)
                Quests::onTask(u"%1_task%2"_s.arg(kind[u"name"_s].toText()).arg(i), nullptr);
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
    EXPECT_EQ(nNeeds, 3);
    EXPECT_EQ(nRewards, host.rows().table(u"quest"_s).size() - 7);
}

// The player leaves in the middle, does things in another order or twice, and gets to the end all the same.
TEST_F(TutorialTest, NoLessonIsInTheWayOfAnother)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    driver->wait(1);
    int nRewards = 0;
    for (int nRound = 0; nRound < 100 && !quests().isEmpty(); ++nRound) {
        // Begins with the last quest.
        const Ref<Data_club_quest> quest = quests().last();
        if (QuestProgress(*quest).isComplete()) {
            QuestBook::getInstance()->collect(*quest);
            driver->wait(1);
            ++nRewards;
            continue;
        }
        for (int i = int(quest->vSubTasks.size()) - 1; i >= 0; --i)
            pass(*quest, i);
        if (nRound == 7) {
            restart();
            ASSERT_TRUE(isIn());
        }
    }
    EXPECT_TRUE(quests().isEmpty());
    EXPECT_EQ(nRewards, host.rows().table(u"quest"_s).size() - 7);
    EXPECT_FALSE(QuestBook::getInstance()->tutorialInProgress());
}
