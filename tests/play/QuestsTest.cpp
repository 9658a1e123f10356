#include "core/manager/viewManager/ViewManager.h"
#include "core/storage/Settings.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/registration/GUIWindowQuestManagerClubName.h"
#include "frame/GameLayer.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/quests/GUIActiveQuest.h"
#include "frame/quests/GUIQuestBubble.h"
#include "frame/quests/GUIQuestDetails.h"
#include "frame/quests/GUIQuestQueueLogIcon.h"
#include "frame/quests/GUIWindowQuestLog.h"
#include "frame/quests/GUIWindowQuestManagerName.h"
#include "frame/quests/QuestBook.h"
#include "frame/quests/QuestProgress.h"
#include "game/records/DataClub.h"
#include "game/records/DataQuest.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "views/club/screens/bank/GUIScreenBank.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIScreenFormation.h"

namespace {

constexpr Literal REWARD = u"setElement club_quest reward", VIEWED = u"setElement club_quest viewed";
// The quests "tutorial_formation_2", "tutorial_formation_3", "tutorial_build_office" and "tutorial_training_5" by their
// ids.
constexpr int Captain = 30, SetPieces = 31, Office = 81, PowerPlay = 82;

// The club has three quests: "tutorial_build_office" is under way, "tutorial_build_shop" only wants its reward taken,
// and "tutorial_training_5" is new.
class QuestsTest : public Play {
protected:
    explicit QuestsTest(const QSize& size = {1280, 720}) : Play(size) {}

    std::vector<Ref<GUIQuestBubble>> bubbles() const { return parts<GUIQuestBubble>(); }
    // Gives the club another quest, of which no task is done.
    void add(int nQuest)
    {
        const Value kind = host.rows().matching(u"quest"_s, Value::record({{u"quest_id"_s, nQuest}})).first();
        // There is a picture for each task.
        Value tasks = Value::list();
        for (int i = 0; i < kind[u"host_pictures"_s].size(); ++i)
            tasks.append(Value::record(
                {{u"club_quest_task_id"_s, 100 * nQuest + i}, {u"task_id"_s, i}, {u"passed_stamp"_s, 0}}));
        host.rows().add(u"club_quest"_s, Value::record({{u"data_quest"_s, kind}, {u"sub_tasks"_s, tasks}}));
    }
    // Enters the game, and makes any call: its answer brings the list with the added quests.
    void openWithAll()
    {
        open<GUIScreenBank>();
        QuestBook::getInstance()->tellRead(*QuestBook::getInstance()->quests()[0]);
        driver->wait(3);
    }
    // Opens the line-up, with the quests about the captain and the set pieces.
    void openLessonsAboutRoles()
    {
        add(Captain);
        add(SetPieces);
        openWithAll();
        open<GUIScreenFormation>();
        driver->wait(2);
    }
    std::size_t icons() const { return parts<GUIQuestQueueLogIcon>().size(); }
    void showAll(const QString& suffix)
    {
        open<GUIScreenBank>();
        shot(u"quests"_s + suffix);
        for (const QString& quest : {u"tutorial_build_office"_s, u"tutorial_training_5"_s, u"tutorial_build_shop"_s}) {
            tap(quest);
            shot(u"quests-"_s + quest + suffix);
        }
        // A tap beside the open bubble also takes the reward that it offers.
        tap(u"questLog"_s);
        shot(u"quests-log"_s + suffix);
        tap(u"REWARDS"_s);
        shot(u"quests-log-rewards"_s + suffix);
    }
};

class WideQuestsTest : public QuestsTest {
protected:
    WideQuestsTest() : QuestsTest({2400, 1080}) {}
};

} // namespace

TEST_F(QuestsTest, Looks) { showAll({}); }
TEST_F(WideQuestsTest, Looks) { showAll(u"-2400"_s); }

// The quests about the captain and the set pieces come when the line-up has them all. Saving takes nobody's role away, and
// is no choice.
TEST_F(QuestsTest, WhoHasACaptainKeepsHim)
{
    openLessonsAboutRoles();
    const QPointF save(668, 186);
    tap(save);
    tap(save);
    driver->wait(3);
    const auto call = std::ranges::find(host.requests(), u"processData setFormation"_s, &GameHost::Request::name);
    ASSERT_NE(call, host.requests().end());
    const Value saved = call->arguments.last();
    for (const QString& sRole : {u"captain"_s, u"corner"_s, u"freekick"_s, u"penalty"_s})
        EXPECT_NE(saved[sRole].toInt(), 0) << qPrintable(sRole);
    for (const int nQuest : {Captain, SetPieces})
        EXPECT_FALSE(QuestProgress(*QuestBook::getInstance()->quest(nQuest)).isComplete()) << nQuest;
}

// The player does what these quests say with those who have the roles already.
TEST_F(QuestsTest, WhoIsChosenAgainKeepsHisRole)
{
    openLessonsAboutRoles();
    const auto* screen = as<GUIScreenFormation>(ViewManager::getInstance()->currentView()->getCurrentScreen());
    const auto lineUp = [&]() -> const Data_formation_base& { return screen->editor()->formation(); };
    const auto nDone = [](int nQuest) { return QuestProgress(*QuestBook::getInstance()->quest(nQuest)).nNextTask; };
    struct {
        QString sColumn, sLabel;
        int nQuest, nDone;
    } const roles[] = {{u"captain"_s, u"Captain"_s, Captain, 2},
                       {u"freekick"_s, u"Free kicks"_s, SetPieces, 1},
                       {u"penalty"_s, u"Penalties"_s, SetPieces, 2},
                       {u"corner"_s, u"Corners"_s, SetPieces, 3}};
    for (const auto& role : roles) {
        const qint64 nHolder = lineUp().get(role.sColumn).toUInt();
        ASSERT_NE(nHolder, 0) << qPrintable(role.sLabel);
        tap(u"place%1"_s.arg(LineUp::placeOf(lineUp(), nHolder)));
        tap(role.sLabel);
        EXPECT_EQ(lineUp().get(role.sColumn).toUInt(), nHolder) << qPrintable(role.sLabel);
        EXPECT_EQ(nDone(role.nQuest), role.nDone) << qPrintable(role.sLabel);
    }
    // Once the step is done, a tap takes the role away. The one before it closes the bubble with the reward.
    tap(u"Corners"_s);
    tap(u"Corners"_s);
    EXPECT_EQ(lineUp().corner, 0);
}

TEST_F(QuestsTest, ABubbleStaysWhileThePlayerFollowsIt)
{
    open<GUIScreenBank>();
    EXPECT_TRUE(bubbles().empty());
    tap(u"tutorial_build_office"_s);
    ASSERT_EQ(bubbles().size(), 1u);
    // The second of two tasks is next.
    EXPECT_TRUE(driver->sees(u"2 | 2"_s));
    tap(u"Finances"_s);
    EXPECT_EQ(bubbles().size(), 1u);
    tap(u"tutorial_build_office"_s);
    EXPECT_TRUE(bubbles().empty());
    tap(u"tutorial_build_office"_s);
    EXPECT_EQ(bubbles().size(), 1u);
    tap(u"tutorial_training_5"_s);
    ASSERT_EQ(bubbles().size(), 1u);
    EXPECT_EQ(bubbles()[0]->quest()->data_quest->id(), PowerPlay);
    // Of the two quests only this one was new.
    EXPECT_EQ(host.count(VIEWED), 1);
    // A tap beside the bubble closes it.
    tap(QPointF(700, 600));
    EXPECT_TRUE(bubbles().empty());
}

// The club is done with the tutorial. Another currency builds the game anew, as another language does.
TEST_F(QuestsTest, TheyStayWhenTheGameIsBuiltAnew)
{
    open<GUIScreenBank>();
    Settings::CURRENCY_ID(1);
    driver->wait(2);
    EXPECT_EQ(icons(), 3u);
    tap(u"tutorial_build_office"_s);
    EXPECT_EQ(bubbles().size(), 1u);
}

// One quest is under way, and the other one wants its reward taken.
TEST_F(QuestsTest, TheTapThatClosesABubbleGivesAnOrderOnlyBesideATask)
{
    open<GUIScreenBank>();
    for (const auto& [sQuest, nOrders] : {std::pair{u"tutorial_build_shop"_s, 0}, {u"tutorial_build_office"_s, 1}}) {
        tap(sQuest);
        ASSERT_EQ(bubbles().size(), 1u);
        tap(u"dealInvestment"_s);
        EXPECT_TRUE(bubbles().empty());
        EXPECT_EQ(host.count(u"processData bank new_investment"_s), nOrders) << qPrintable(sQuest);
    }
}

TEST_F(QuestsTest, ATapOnAnotherQuestTakesTheRewardFirst)
{
    open<GUIScreenBank>();
    tap(u"tutorial_build_shop"_s);
    ASSERT_EQ(bubbles().size(), 1u);
    // A tap on the bubble's own icon leaves it open.
    tap(u"tutorial_build_shop"_s);
    ASSERT_EQ(bubbles().size(), 1u);
    tap(u"tutorial_training_5"_s);
    EXPECT_EQ(host.count(REWARD), 1);
    ASSERT_EQ(bubbles().size(), 1u);
    EXPECT_EQ(bubbles()[0]->quest()->data_quest->id(), PowerPlay);
    EXPECT_EQ(icons(), 2u);
}

TEST_F(QuestsTest, ARefusedRewardCanBeTakenLater)
{
    open<GUIScreenBank>();
    host.fail(GameHost::Fault::Refusal, REWARD);
    tap(u"tutorial_build_shop"_s);
    driver->tap(u"COLLECT"_s);
    driver->find(u"Something went wrong"_s);
    tap(u"OK"_s);
    EXPECT_EQ(icons(), 3u);
    host.fail(GameHost::Fault::None, REWARD);
    tap(u"questLog"_s);
    tap(u"A fan shop"_s);
    tap(u"REWARDS"_s);
    // The second of two quick taps sends nothing: one order was refused above, and one goes through now.
    const QPointF button = driver->placeOf(u"COLLECT"_s);
    driver->tap(button);
    driver->tap(button);
    driver->wait(2);
    EXPECT_EQ(host.count(REWARD), 2);
    EXPECT_EQ(icons(), 2u);
    EXPECT_TRUE(driver->sees(u"Quests (2)"_s));
}

// Tasks can be done in any order: here the second of two before the first one.
TEST_F(QuestsTest, TheLogCountsEachTaskThatIsDone)
{
    for (const Value& quest : host.rows().table(u"club_quest"_s)) {
        if (quest[u"data_quest"_s][u"quest_id"_s].toInt() != Office)
            continue;
        Value(quest[u"sub_tasks"_s].at(0)).set(u"passed_stamp"_s, 0);
        Value(quest[u"sub_tasks"_s].at(1)).set(u"passed_stamp"_s, 1);
    }
    open<GUIScreenBank>();
    tap(u"questLog"_s);
    EXPECT_TRUE(driver->sees(u"1 of 2"_s));
}

// The client tells the gateway which quests were read. The player knows nothing of that call, so a refusal isn't told.
TEST_F(QuestsTest, AQuestCanBeReadThoughTheGatewayTakesNoNoteOfIt)
{
    open<GUIScreenBank>();
    host.fail(GameHost::Fault::Refusal, VIEWED);
    tap(u"tutorial_training_5"_s);
    EXPECT_EQ(host.count(VIEWED), 1);
    EXPECT_FALSE(driver->sees(u"Something went wrong"_s));
}

// The gateway answers that no task of the quest is done, though the client has told it of one.
TEST_F(QuestsTest, AStepThatTheGatewayDoesNotAcceptIsSentOnce)
{
    open<GUIScreenBank>();
    const QString sPassed = u"processData questTask passed"_s;
    host.gateway().on(sPassed, [&](const Call&, Answer& answer) {
        answer.notify(u"v_quest_list"_s, host.rows().row(u"v_quest_list"_s));
    });
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"training"_s));
    driver->wait(40);
    EXPECT_EQ(host.count(sPassed), 1);
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(PowerPlay)).nNextTask, 0);
}

// The quests ask for a name and a password, seats, a station, staff, and builders at work: the club has all of them.
TEST_F(QuestsTest, WhatWasDoneBeforeIsNotAskedFor)
{
    const QList<int> known{7, 10, 11, 15, 16, 28, 29, 35, 41};
    for (const int nQuest : known)
        add(nQuest);
    openWithAll();
    QuestBook* book = QuestBook::getInstance();
    for (const int nQuest : known)
        EXPECT_TRUE(book->subTasksCompleted(nQuest)) << nQuest;

    // This quest asks to plan power play, which is in the training plan already.
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"training"_s));
    EXPECT_TRUE(driver->waitFor([&] { return QuestProgress(*book->quest(PowerPlay)).isComplete(); }, 10));
    // This one asks for a larger office, which is finished on the host before the client expects it.
    EXPECT_FALSE(QuestProgress(*book->quest(Office)).isComplete());
    host.rows()
        .matching(u"club_building"_s, Value::record({{u"v_category"_s, u"office"}, {u"club_id"_s, 7001}}))
        .first()
        .set(u"level"_s, 3);
    EXPECT_TRUE(driver->waitFor([&] { return QuestProgress(*book->quest(Office)).isComplete(); }, 30));
}

TEST_F(QuestsTest, TheDetailsOfAQuestStayWhileAnotherOneMovesOn)
{
    open<GUIScreenBank>();
    // The log opens with the details of the first quest.
    tap(u"questLog"_s);
    const auto cards = parts<GUIActiveQuest>();
    const auto other = std::ranges::find_if(
        cards, [&](const auto& card) { return card->quest()->data_quest->id() != Office && card != cards.front(); });
    // Selects another quest, and the second tab of its details.
    tap(static_cast<Node*>(other->get()));
    tap(u"REWARDS"_s);
    const Ref<GUIQuestDetails> details = parts<GUIQuestDetails>().front();
    // All tasks of the first quest get the time at which they were done.
    for (Value quest : host.rows().table(u"club_quest"_s))
        if (quest[u"data_quest"_s][u"quest_id"_s].toInt() == Office)
            for (Value task : quest[u"sub_tasks"_s].items())
                task.set(u"passed_stamp"_s, 5);
    host.gateway().push(u"v_quest_list"_s, host.rows().row(u"v_quest_list"_s));
    driver->wait(40);
    EXPECT_TRUE(QuestProgress(*QuestBook::getInstance()->quest(Office)).isComplete());
    EXPECT_FALSE(details->bIsDestroyed());
}

// The quest asks to open the squad, then to find a hidden talent, and at last to wake one.
TEST_F(QuestsTest, NobodyLooksForATalentWhereNoneIsHidden)
{
    constexpr int HiddenTalents = 18;
    for (Value player : host.rows().table(u"player"_s))
        player.set(u"talent_activated"_s, 1);
    add(HiddenTalents);
    openWithAll();
    openScreen(UtilsViewScreen::getScreenClass(u"team"_s, u"player"_s));
    driver->wait(1);
    // Tasks 0 and 1 count as done.
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(HiddenTalents)).nNextTask, 2);
    tap(u"questLog"_s);
    // The text about the search has a place for the name of such a footballer, which must not be seen.
    EXPECT_FALSE(driver->sees(u"##"_s));
}

// The second task of the quest is to open a pack. The client must count this one although its answer is lost: there may
// be no other.
TEST_F(QuestsTest, APackIsOpenedAlsoWhenTheAnswerIsLost)
{
    constexpr int Unwrap = 17;
    add(Unwrap);
    openWithAll();
    game().gameLayer()->cardDeck()->openPageFromCategory(u"booster"_s);
    driver->wait(1);
    host.fail(GameHost::Fault::LostAnswer, u"processData unpackBooster"_s);
    driver->tap(parts<GUIBoosterPack>().front());
    driver->wait(10);
    EXPECT_EQ(host.count(u"processData unpackBooster"_s), 1);
    // The tasks 0 and 1 are done.
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(Unwrap)).nNextTask, 2);
}

TEST_F(QuestsTest, TheManagerGetsAName)
{
    open<GUIScreenBank>();
    const Ref<Data_club_quest> quest = QuestBook::getInstance()->quests()[0];
    host.rows().add(u"account"_s, Value::record({{u"alias"_s, u"Kim"}}));
    const auto window = make<GUIWindowQuestManagerName>(quest);
    shot(u"quests-manager-name"_s);
    tap(u"OK"_s);
    enter(u"Manager name"_s, u"Kim"_s);
    driver->find(u"This name is already taken."_s);
    tap(u"OK"_s);
    EXPECT_EQ(host.count(u"setElement account rename"_s), 0);
    // The field still holds "Kim".
    enter(u"Manager name"_s, u"berley"_s);
    driver->wait(2);
    tap(u"OK"_s);
    EXPECT_TRUE(window->bIsDestroyed());
    EXPECT_EQ(DataStorage::dataAccount()->alias, u"Kimberley");
    // With the name the quest of the window counts as read.
    EXPECT_EQ(host.count(VIEWED), 1);

    make<GUIWindowQuestManagerClubName>();
    driver->wait(1);
    shot(u"quests-club-name"_s);
    // The field for the club's name takes keys without a tap, and they replace the name that is there.
    driver->type(u"Quay United\n"_s);
    driver->wait(2);
    tap(u"OK"_s);
    EXPECT_EQ(host.count(u"processData accountSetup registerClubNameAlias"_s), 1);
    EXPECT_EQ(DataStorage::dataClub()->name, u"Quay United");
}
