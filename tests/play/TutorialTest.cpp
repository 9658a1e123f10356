#include "core/Controller.h"
#include "core/drawing/Pen.h"
#include "core/util/UtilsDisplayObject.h"
#include "frame/quests/GUIQuestTaskPicture.h"
#include "frame/quests/GUIWindowQuestPopupWelcome.h"
#include "frame/quests/QuestBook.h"
#include "frame/quests/QuestProgress.h"
#include "game/records/DataClub.h"
#include "game/records/DataQuest.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"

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
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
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
    // By itself, and by the finger.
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
        // He is there already.
        driver->find(u"2. Choose a formation"_s);
        shot(u"tutorial-line-up"_s + suffix);
        tap(u"3-5-2"_s);
        driver->find(u"3. Save the line-up"_s);
        tap(u"save"_s);
        driver->wait(3);
        takeReward();
        EXPECT_EQ(ids(), (QList<qint64>{7, 9, 10}));
        shot(u"tutorial-three"_s + suffix);
    }
    // As a screen would, at the place where the quest wants the player.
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

TEST_F(TutorialTest, ABeginnerIsLedThroughTheGame)
{
    begin();
    learnTheLineUp();
    // Back to the main menu, and on to the ticker.
    tap(u"tutorial_testmatch"_s);
    shot(u"tutorial-ticker"_s);
    tap(QPointF(320, 695));
    tap(u"games"_s);
    tap(u"games_liveticker"_s);
    driver->wait(1);
    takeReward();
    tap(u"HOME"_s);
    driver->wait(1);
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(7)).nOpen, 1);
    EXPECT_TRUE(QuestBook::getInstance()->tutorialInProgress());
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
    EXPECT_EQ(QuestProgress(*QuestBook::getInstance()->quest(8)).nOpen, 0);
    tap(u"team_formation"_s);
    driver->wait(1);
    tap(QPointF(1200, 500));
    tap(u"3-5-2"_s);
    // Nor does he have to wait for the answer.
    host.delay(1500);
    driver->tap(u"save"_s);
    driver->waitFor([&] { return host.count(u"processData questTask"_s) == 6; });
    driver->tap(u"team_player"_s);
    driver->wait(5);
    host.delay(0);
    takeReward();
    EXPECT_EQ(ids().size(), 3);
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
            const auto picture = make<GUIQuestTaskPicture>(sheet, quest, i, false);
            picture->setSize(Width);
            driver->wait(0.1);
            const qsizetype nWords = UtilsTutorial::getLabel(int(quest->data_quest->id()), i).size();
            int nPlaces = 0;
            while (UtilsDisplayObject::getChildByNameRecursive(picture, u"text%1"_s.arg(nPlaces + 1)))
                ++nPlaces;
            EXPECT_EQ(nPlaces, nWords) << qPrintable(quest->data_quest->name) << i + 1;
            // Those with the most to read.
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

// Whoever leaves in the middle, does things in another order or twice, gets to the end all the same.
TEST_F(TutorialTest, NoLessonIsInTheWayOfAnother)
{
    begin();
    tap(u"TO THE LINE-UP"_s);
    driver->wait(1);
    int nRewards = 0;
    for (int nRound = 0; nRound < 60 && !quests().isEmpty(); ++nRound) {
        // The last one first.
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
    EXPECT_EQ(nRewards, host.rows().table(u"quest"_s).size() - 4);
    EXPECT_FALSE(QuestBook::getInstance()->tutorialInProgress());
}
