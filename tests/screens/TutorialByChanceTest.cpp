#include "core/ui/window/GUIWindow.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "frame/GameLayer.h"
#include "frame/SavedLogin.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/header/GUILogoutWindow.h"
#include "frame/quests/QuestBook.h"
#include "frame/quests/QuestProgress.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataQuest.h"
#include "game/records/DataTraining.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "screens/Chance.h"
#include "screens/Hand.h"
#include "views/club/screens/arena/GUIScreenArena.h"
#include "views/club/screens/sponsors/GUIClubSponsorsOfferWidget.h"
#include "views/team/screens/training/GUITrainingProgramTile.h"

// A beginner does what he likes between the steps of the tutorial: he taps, plays cards, spends, turns his phone, loses
// the connection, ends the game and comes back. Each run can be repeated by its seed:
//
//     KQ_SEED=5 build/bin/test_screens --gtest_filter='TutorialByChance*'
namespace {

// The quests of the tutorial, by their ids.
enum Quest {
    ClubName = 7,
    FirstLineUp = 8,
    TestMatch = 9,
    FirstStand = 10,
    Station = 11,
    ReadNews = 12,
    TrainingPlan = 13,
    Sponsor = 14,
    LargerStand = 15,
    Register = 16,
    UnwrapCards = 17,
    HiddenTalents = 18,
    League = 20,
    VisitAnotherClub = 21,
    Help = 23,
    ChangeTraining = 25,
    TrainingCard = 26,
    Staff = 28,
    Captain = 30,
    SetPieces = 31,
    ManMarking = 32,
    Schedule = 33,
    FullEffort = 34,
    TicketPrice = 36,
    Builders = 47,
    Scouting = 51,
    YouthAcademy = 52,
    OneOnOne = 55,
    FullTrainingDay = 60,
    ToDoList = 64
};

// Training programmes, by their ids.
enum Programme { Wings = 11, Defence = 13, Stamina = 16 };

// The password that the player chooses when he registers.
const QString Password = u"keeper77"_s;

class TutorialByChanceTest : public Play {
protected:
    static QList<Ref<Data_club_quest>> quests() { return QuestBook::getInstance()->quests(); }

    // Returns a place to tap, but none where the player would give up his club for good: he may have no password yet.
    QPointF spot()
    {
        QPointF place = hand->somethingToTap();
        // The window that warns him before he logs out.
        while (!parts<GUILogoutWindow>().empty()) {
            tap(u"closeWindow"_s);
            place = hand->somethingToTap();
        }
        // Once he is logged out he may tap anywhere, and settle() brings him back.
        return game().viewIdentifier() == u"login" ? hand->anywhere() : place;
    }
    // Taps anywhere, as a player who does what he likes.
    void doAnything()
    {
        const int what = hand->below(100);
        if (what < 80)
            driver->tap(spot());
        else if (what < 85)
            driver->drag(spot(), spot());
        else if (what < 89)
            Application::getInstance()->dispatchEvent(Event(Application::BACK));
        else if (what < 91)
            driver->resize(hand->oneOf(QList<QSize>{{1024, 768}, {1280, 720}, {2400, 1080}}));
        else if (what < 93)
            host.fail(hand->oneOf(QList<GameHost::Fault>{GameHost::Fault::HangUp, GameHost::Fault::LostAnswer}));
        else if (what < 95)
            comeBack();
        else if (what < 97)
            driver->clock.sleep(1000.0 * hand->below(40'000));
        else
            driver->type(hand->oneOf(QStringList{u"Kim %1\n"_s.arg(hand->below(1000)), u"1\n"_s}));
        driver->wait(1);
    }
    // Starts the program again after the player has ended it.
    void comeBack()
    {
        restart();
        // The old hand belongs to the old driver.
        hand.emplace(*driver, random);
        driver->wait(5);
    }
    // Brings the player back into the game, with nothing open and a connection that works. Returns whether he is there.
    bool settle()
    {
        host.fail(GameHost::Fault::None);
        driver->resize({1280, 720});
        return driver->waitFor(
            [&] {
                if (!hand->closeWindows() || game().bInMaintenance())
                    return false;
                if (game().viewIdentifier() == u"login" && !game().bIsLoggedIn()) {
                    if (SavedLogin::token().isEmpty())
                        game().login(sAlias, Hash::calculate(Password), {});
                    else
                        game().loginBySaved();
                    driver->wait(5);
                }
                return game().bIsPlaying() && game().viewIdentifier() != u"login" && game().bPreloadingCompleted();
            },
            300);
    }
    void go(const QString& view, const QString& screen)
    {
        game().gameLayer()->cardDeck()->closeBook();
        openScreen(UtilsViewScreen::getScreenClass(view, screen));
        driver->wait(2);
    }
    // Taps a text, or the node of that name, if it is on view. Returns whether it was.
    bool tapIf(const QString& spot)
    {
        if (!driver->sees(spot))
            return false;
        tap(spot);
        return true;
    }
    // Opens a quest from the bar, or else from the log.
    void openQuest(const Data_club_quest& quest)
    {
        if (tapIf(quest.data_quest->name))
            return;
        tap(u"questLog"_s);
        tapIf(quest.data_quest->name);
    }

    // Returns where tomorrow stands in the training plan, from the left; any place if the plan is not on view.
    double xTomorrow()
    {
        const QString day = UtilsTutorial::getTomorrowLabel();
        return driver->sees(day) ? driver->placeOf(day).x() : 400;
    }
    // Chooses a programme for the session of tomorrow that stands at this height.
    void train(double ySession, int nProgram)
    {
        tap(QPointF(xTomorrow(), ySession));
        const auto tiles = parts<GUITrainingProgramTile>();
        for (const auto& tile : tiles) {
            if (tile->program()->trainingprogram_id != nProgram)
                continue;
            // The tile lies below the part of the list that is in view.
            if (tile->bounds(nullptr).center().y() > 580) {
                const QPointF list = tiles.front()->bounds(nullptr).center();
                driver->drag(list + QPointF(0, 200), list - QPointF(0, 50));
                driver->wait(1);
            }
            return tap(tile.get());
        }
    }
    // Orders a building, and waits until it stands.
    void build(const QPointF& crane, const QString& name)
    {
        tap(crane);
        tapIf(name);
        tapIf(u"BUY"_s);
        driver->wait(60);
    }
    // Drags the first card of the book to the slot.
    void playCard(const QPointF& slot)
    {
        driver->drag(QPointF(340, 245), slot);
        driver->wait(1);
        tapIf(u"USE"_s);
        driver->wait(5);
    }
    static constexpr bool ForLeague = true;
    // Saves the line-up for the next match, or for the matches of the league.
    void saveLineUp(bool bForLeague = false)
    {
        if (!tapIf(u"save"_s))
            return;
        if (driver->sees(u"Tick where to save it"_s)) {
            // The line-up that is kept for the league, in the list of the window.
            if (bForLeague)
                tap(QPointF(460, 315));
            tap(u"save"_s);
        }
        driver->wait(3);
    }

    // Does what the next step of the quest asks for. Where that fails, the player tries again later. The places are
    // those of a screen of 1280 x 720.
    void follow(const Data_club_quest& quest)
    {
        const int nStep = QuestProgress(quest).nNextTask + 1;
        switch (quest.data_quest->id()) {
        case ToDoList:
            openQuest(quest);
            tapIf(u"NEXT"_s);
            return;
        case FirstLineUp:
            go(u"team"_s, u"formation"_s);
            tapIf(u"3-5-2"_s);
            return saveLineUp();
        case ClubName:
            go(u"home"_s, u"profile"_s);
            // The settings of the club.
            tap(QPointF(829, 278));
            tapIf(u"CHANGE"_s);
            if (driver->sees(u"New name:"_s)) {
                enter(u"New name:"_s, u"Rovers %1"_s.arg(hand->below(1000)));
                driver->wait(2);
                // The button that changes the name.
                tap(QPointF(491, 411));
                tapIf(u"YES, CHANGE IT"_s);
            }
            return;
        case TestMatch:
            go(u"home"_s, u"profile"_s);
            return go(u"games"_s, u"liveticker"_s);
        case FirstStand:
            go(u"club"_s, u"arena"_s);
            // The arena, and the crane in its bar.
            tap(QPointF(600, 420));
            return build({520, 533}, u"Standing terrace"_s);
        case Station:
            go(u"club"_s, u"arena"_s);
            // The station, and the crane in its bar.
            tap(QPointF(867, 333));
            return build({887, 372}, u"Station, level 1"_s);
        case ReadNews:
            // The log of the news.
            return tap(QPointF(1088, 164));
        case TrainingPlan:
            go(u"team"_s, u"training"_s);
            // The second and the sixth session of the day.
            train(394, Defence);
            return train(585, Stamina);
        case ChangeTraining:
            go(u"team"_s, u"training"_s);
            train(394, Defence);
            return train(394, Wings);
        case FullTrainingDay:
            go(u"team"_s, u"training"_s);
            // The heights of the six sessions.
            for (const int y : {344, 394, 444, 491, 535, 585}) {
                tap(QPointF(xTomorrow(), y));
                if (const auto tiles = parts<GUITrainingProgramTile>(); !tiles.empty())
                    tap(tiles.front().get());
            }
            return;
        case Sponsor:
            go(u"club"_s, u"sponsors"_s);
            if (const auto offers = parts<GUIClubSponsorsOfferWidget>(); !offers.empty()) {
                tap(offers.front().get());
                tapIf(u"acceptSponsor"_s);
            }
            return;
        case LargerStand:
            open<GUIScreenArena>(UserEventJumpLink::create(u"club_arena_buildingmenu_arena"_s));
            tapIf(u"Standing terrace"_s);
            tapIf(u"BUY"_s);
            return;
        case Register:
            openQuest(quest);
            tapIf(u"REGISTER"_s);
            if (driver->sees(u"Manager name (required)"_s))
                enter(u"Manager name (required)"_s, u"Kimber%1"_s.arg(hand->below(1000)));
            if (driver->sees(u"Password (required)"_s))
                enter(u"Password (required)"_s, Password);
            driver->wait(2);
            tapIf(u"REGISTER"_s);
            return;
        case UnwrapCards:
            game().gameLayer()->cardDeck()->openPageFromCategory(u"booster"_s);
            driver->wait(1);
            if (const auto packs = parts<GUIBoosterPack>(); !packs.empty()) {
                tap(packs.front().get());
                driver->wait(5);
            }
            // The quest also asks for a look at a card: the first one of each page.
            game().gameLayer()->cardDeck()->openPageFromCategory(u"player"_s);
            driver->wait(1);
            tap(QPointF(300, 260));
            game().gameLayer()->cardDeck()->openPageFromCategory(u"training"_s);
            driver->wait(1);
            return tap(QPointF(300, 260));
        case HiddenTalents:
            go(u"team"_s, u"player"_s);
            for (const Ref<Data_player>& player : DataStorage::dataVectPlayer()->getElements<Data_player>()) {
                if (player->talent_activated == 0 && player->talent_level == 0 && driver->sees(player->surname)) {
                    tap(player->surname);
                    break;
                }
            }
            // The button for a talent card, and the slot in its window.
            tap(QPointF(736, 305));
            return playCard({896, 410});
        case League:
            go(u"games"_s, u"league"_s);
            tapIf(u"JOIN"_s);
            if (driver->sees(u"Manager name (required)"_s)) {
                enter(u"Manager name (required)"_s, u"Kimber%1"_s.arg(hand->below(1000)));
                driver->wait(2);
                tapIf(u"REGISTER"_s);
                tapIf(u"JOIN"_s);
            }
            driver->wait(2);
            // The button that leads to other leagues.
            return tap(QPointF(250, 185));
        case VisitAnotherClub:
            go(u"games"_s, u"league"_s);
            // Another club in the table.
            return tap(QPointF(320, 256));
        case Help:
            tapIf(u"menu_questions_answers"_s);
            return;
        case TrainingCard:
            go(u"team"_s, u"training"_s);
            // The card button above the day, and the slot in its window.
            tap(QPointF(xTomorrow() - 5, 272));
            return playCard({896, 350});
        case Staff:
            go(u"club"_s, u"employees"_s);
            tapIf(u"APPLICATIONS"_s);
            tapIf(u"A new application. Tap to open it."_s);
            tapIf(u"HIRE"_s);
            driver->wait(2);
            return;
        case Captain:
        case SetPieces:
            go(u"team"_s, u"formation"_s);
            // A footballer in the list.
            tap(QPointF(958, 320));
            for (const QString& role : {u"Captain"_s, u"Penalties"_s, u"Corners"_s, u"Free kicks"_s})
                tapIf(role);
            return saveLineUp();
        case ManMarking:
            go(u"team"_s, u"formation"_s);
            // The settings of the line-up.
            tap(QPointF(566, 186));
            tapIf(u"Man marking"_s);
            return saveLineUp(ForLeague);
        case Schedule:
            return go(u"games"_s, u"schedule"_s);
        case FullEffort:
            go(u"home"_s, u"profile"_s);
            // The header shows one of the next matches at a time. Looks for one with a line-up.
            for (int i = 0; i < 10 && !driver->sees(u"LINE-UP"_s); ++i) {
                driver->swipe(QPointF(638, 40), i < 5 ? -1 : 1);
                driver->wait(1);
            }
            tap(QPointF(638, 74));
            driver->wait(2);
            // The settings of the line-up.
            tap(QPointF(566, 186));
            // Only another effort than the present one counts.
            tapIf(u"Low"_s);
            tapIf(u"High"_s);
            return saveLineUp();
        case TicketPrice:
            go(u"club"_s, u"arena"_s);
            // The arena, and the details in its bar.
            tap(QPointF(600, 420));
            tap(QPointF(649, 533));
            tapIf(u"PRICES"_s);
            // Slides the price up.
            driver->drag(QPointF(797, 357), QPointF(850, 357));
            tapIf(u"OK"_s);
            return;
        case Builders:
            go(u"club"_s, u"arena"_s);
            // The building queue.
            return tap(QPointF(622, 157));
        case Scouting:
            go(u"youth"_s, u"youthScouting"_s);
            if (nStep <= 2)
                tapIf(u"SCOUT"_s);
            else
                tapIf(u"CARD"_s);
            driver->wait(5);
            return;
        case YouthAcademy:
            if (nStep == 1) {
                go(u"youth"_s, u"youthScouting"_s);
                if (!driver->sees(u"TO THE TEAM"_s)) {
                    tapIf(u"SCOUT"_s);
                    driver->wait(5);
                }
                tapIf(u"TO THE TEAM"_s);
                if (driver->sees(u"released"_s)) {
                    // The jersey of somebody who makes room for the talent.
                    driver->drag(QPointF(266, 306), u"released"_s);
                    driver->wait(1);
                    tapIf(u"OK"_s);
                }
                return;
            }
            go(u"youth"_s, u"youthSquad"_s);
            if (!driver->sees(u"observeButton"_s))
                tap(QPointF(300, 560));
            tapIf(u"observeButton"_s);
            return;
        case OneOnOne:
            go(u"torvel1on1"_s, u"challenges"_s);
            if (driver->sees(u"You have been challenged!"_s)) {
                tapIf(u"BACK"_s);
                tapIf(u"choose_adhoc"_s);
                tapIf(u"REFUSE"_s);
                driver->wait(2);
            }
            tapIf(u"choose_adhoc"_s);
            tapIf(u"auto"_s);
            return;
        default:
            openQuest(quest);
        }
    }

    // Takes the reward of a quest that is done, or else tries its next step.
    void goOn(const Data_club_quest& quest)
    {
        if (QuestProgress(quest).isComplete()) {
            openQuest(quest);
            if (!tapIf(u"COLLECT"_s))
                QuestBook::getInstance()->collect(quest);
            driver->wait(2);
            return;
        }
        const qint64 nQuest = quest.data_quest->id();
        const auto before = QuestProgress::stateOf(quest);
        follow(quest);
        driver->wait(2);
        sAlias = DataStorage::dataAccount()->alias;
        const Ref<Data_club_quest> now = QuestBook::getInstance()->quest(nQuest);
        if (!now || QuestProgress::stateOf(*now) != before) {
            tries.remove(nQuest);
            return;
        }
        const int nTries = ++tries[nQuest];
        // Some things can be done once a day.
        if (nTries % 3 == 0)
            driver->clock.sleep(86'400'000);
        if (nTries > 12) {
            driver->shot(u"tutorial-%1-stuck"_s.arg(seed));
            ADD_FAILURE() << "stuck: " << qPrintable(now->data_quest->name) << " step "
                          << QuestProgress(*now).nNextTask + 1;
        }
    }

    const int seed = setting("KQ_SEED", 1);
    // How often the player has tried the present step of each quest in vain, by the quest's id.
    QHash<qint64, int> tries;
    // The manager's name, by which he logs in again.
    QString sAlias;
    // Keeps a tap on a link from opening the system's browser.
    CaughtLinks _links;
    QRandomGenerator random{quint32(seed)};
    std::optional<Hand> hand{std::in_place, *driver, random};
};

} // namespace

TEST_F(TutorialByChanceTest, WhoeverDoesWhatHeLikesReachesTheLastQuest)
{
    SCOPED_TRACE(seed);
    // The player does at most so many other things before each step.
    const int nFree = setting("KQ_FREE", 4);
    start();
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(isIn());
    driver->find(u"Welcome, boss!"_s);
    for (int nRound = 0; nRound < 600 && !HasFailure(); ++nRound) {
        SCOPED_TRACE(nRound);
        for (int i = hand->below(nFree + 1); i > 0 && !HasFailure(); --i)
            doAnything();
        if (!settle()) {
            driver->shot(u"tutorial-%1-not-back"_s.arg(seed));
            FAIL() << "not back in the game";
        }
        sAlias = DataStorage::dataAccount()->alias;
        const auto open = quests();
        if (!open.isEmpty())
            goOn(*hand->oneOf(open));
        else if (!QuestBook::getInstance()->tutorialInProgress())
            break;
    }
    EXPECT_FALSE(QuestBook::getInstance()->tutorialInProgress());
}
