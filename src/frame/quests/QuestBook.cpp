#include "frame/quests/QuestBook.h"

#include "core/datas/DataVect.h"
#include "core/events/ViewEvent.h"
#include "core/manager/viewManager/ViewManager.h"
#include "core/message/ComponentMessenger.h"
#include "core/timer/RemoteServiceTime.h"
#include "elements/cards/CardBook.h"
#include "game/gateway/QuestGateway.h"
#include "game/messages/MenuMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataPlayer.h"
#include "game/records/DataStadium.h"
#include "game/rules/Navigation.h"
#include "game/rules/Torvel1on1State.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr Literal POPUP = u"popup";

// Quests by their ids. Those up to LastOfTutorial are the tutorial.
constexpr int LineUp = 8, Sponsor = 14, LastOfTutorial = 64;

// Returns the message by which a screen tells that the player has done a step. nTask counts from 0, but the messages'
// names count from 1.
QString messageOf(const Data_club_quest& quest, int nTask)
{
    return quest.data_quest->name + u"_task"_s + QString::number(nTask + 1);
}

template <class F>
bool hasBuilding(F&& isWanted)
{
    return std::ranges::any_of(DataStorage::dataVectClubBuilding()->getElements<Data_club_building>(), isWanted);
}

// Whether the stadium has the seats that the lesson asks for.
bool hasSeats() { return DataStorage::dataClub()->arena_seating >= 1000; }
bool hasTransport()
{
    return hasBuilding(
        [](const auto& building) { return building->v_category == u"pub_transport" && building->level >= 1; });
}
// Whether the builders have a job.
bool hasBuilders()
{
    return hasBuilding([](const auto& building) { return building->v_queued != 0; });
}
bool hasStaff()
{
    return std::ranges::any_of(DataStorage::dataVectEmployees()->getElements<Data_employee>(),
                               [](const Ref<Data_employee>& employee) { return UtilsEmployee::worksHere(*employee); });
}
// Whether the account has a password, without which the player would lose his club with the phone.
bool hasPassword() { return DataStorage::dataAccount()->v_pwd_set; }
bool hasManagerName() { return !DataStorage::dataAccount()->v_is_default_alias; }
// Whether the player has found a talent in each footballer, so that he can't take the step that asks for one.
bool hasAllTalents()
{
    const auto squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    return !squad.isEmpty() &&
           std::ranges::none_of(squad, [](const auto& player) { return player->talent_activated == 0; });
}
// Whether the player has an opponent for a one-on-one, and can't look for another one before that match is over.
bool hasOpponent()
{
    const Torvel1on1State state;
    return state.state(Torvel1on1State::Adhoc) == Torvel1on1State::Match ||
           state.state(Torvel1on1State::Cup) == Torvel1on1State::Match;
}
// Whether the club was named, in the form that comes before a league.
bool hasNamedClub() { return DataStorage::dataAccount()->v_allocation_ready; }

// A step that the player may have done before its quest comes, and the function that finds this out. nQuest is the
// quest's id, and nTask counts its steps from 0.
struct EarlyStep {
    int nQuest;
    int nTask;
    bool (*isDone)();
};
constexpr EarlyStep EarlySteps[] = {
    {7, 0, &hasNamedClub},   {7, 1, &hasNamedClub}, {7, 2, &hasNamedClub},    {10, 1, &hasSeats},
    {11, 1, &hasTransport},  {15, 1, &hasBuilders}, {16, 0, &hasPassword},    {16, 1, &hasPassword},
    {18, 1, &hasAllTalents}, {28, 1, &hasStaff},    {28, 2, &hasStaff},       {29, 1, &hasBuilders},
    {35, 0, &hasPassword},   {35, 1, &hasPassword}, {41, 0, &hasManagerName}, {55, 1, &hasOpponent}};

} // namespace

void QuestBook::constructed()
{
    EventDispatcher::constructed();
    NotificationSystem* news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventQuestList::TYPE, {this, &QuestBook::onList});
    news->addEventListener(GameNotificationEventClub::TYPE, {this, &QuestBook::tellDoneSteps});
    news->addEventListener(GameNotificationEventClubBuilding::TYPE, {this, &QuestBook::tellDoneSteps});
    news->addEventListener(GameNotificationEventEmployee::TYPE, {this, &QuestBook::tellDoneSteps});
    news->addEventListener(GameNotificationEventAccount::TYPE, {this, &QuestBook::tellDoneSteps});
    news->addEventListener(GameNotificationEventVirtualTorvel1on1::TYPE, {this, &QuestBook::tellDoneSteps});
    ViewManager::getInstance()->addEventListener(ViewEvent::SCREEN_ENTER, {this, &QuestBook::onScreen});
    // The way back may lead to a view that was kept, without SCREEN_ENTER.
    ViewManager::getInstance()->addEventListener(ViewEvent::HISTORY_CLICKED, {this, &QuestBook::onScreen});
}

// The quests

QList<QuestBook::Quest> QuestBook::all()
{
    const Ref<Data_v_quest_list>& list = DataStorage::QuestList();
    QList<Quest> quests = list ? list->cue_list : QList<Quest>();
    quests.removeIf([](const Quest& quest) { return !quest->data_quest; });
    return quests;
}

QList<QuestBook::Quest> QuestBook::quests() const
{
    QList<Quest> quests = all();
    quests.removeIf([&](const Quest& quest) {
        return quest->data_quest->type == POPUP || _rewards.contains(quest->data_quest->id());
    });
    std::ranges::stable_sort(quests, std::greater(), [](const Quest& quest) { return quest->change_stamp; });
    return quests;
}

QuestBook::Quest QuestBook::quest(qint64 nQuestId) const
{
    for (const Quest& quest : all())
        if (quest->data_quest->id() == nQuestId)
            return quest;
    return nullptr;
}

QuestBook::Quest QuestBook::greeting() const
{
    const Quest first = all().value(0);
    return first && first->data_quest->type == POPUP ? first : nullptr;
}

bool QuestBook::subTasksCompleted(int nQuestId) const
{
    const Quest found = quest(nQuestId);
    return found && !found->vSubTasks.isEmpty() && found->vSubTasks.last()->passed_stamp != 0;
}

bool QuestBook::tutorialInProgress() const
{
    return std::ranges::any_of(all(), [](const Quest& quest) { return quest->data_quest->id() <= LastOfTutorial; });
}

bool QuestBook::isNextTask(const QString& sTask) const
{
    return std::ranges::any_of(
        all(), [&](const Quest& quest) { return messageOf(*quest, QuestProgress(*quest).nNextTask) == sTask; });
}

Value QuestBook::checkScreenParams(const QString& sView, const QString& sScreen) const
{
    static const QStringList Lessons = {u"tutorial_formation_1"_s, u"tutorial_formation_2"_s, u"tutorial_formation_3"_s,
                                        u"tutorial_formation_4"_s, u"tutorial_info_start"_s,  u"tutorial_testmatch"_s};
    const QString sPlace = sView + u'_' + sScreen;
    for (const Quest& quest : quests())
        if (quest->data_quest->menu_point == sPlace && quest->param > 0 && Lessons.contains(quest->data_quest->name))
            return Value::list({quest->param});
    return {};
}

// What the player does

void QuestBook::listenToHud()
{
    ComponentMessenger* bus = Navigation::current().hudMessenger();
    if (!bus)
        return;
    if (_bus != bus) {
        _bus = bus;
        _messagesHeard.clear();
        bus->addEventListener(MenuMessage::GO_BACK, {this, &QuestBook::onBackToMenu});
    }
    for (const Quest& quest : all()) {
        for (int nTask = 0; nTask < quest->vSubTasks.size(); ++nTask) {
            const QString sMessage = messageOf(*quest, nTask);
            if (_messagesHeard.contains(sMessage))
                continue;
            _messagesHeard.append(sMessage);
            bus->addEventListener(sMessage, {this, &QuestBook::onTask});
        }
    }
}

void QuestBook::onList()
{
    listenToHud();
    std::erase_if(_rewards, [&](const auto& reward) { return !reward.second.isRunning() && !quest(reward.first); });
    tellDoneSteps();
    dispatchEvent(Event(CHANGE));
}

void QuestBook::onTask(const ComponentMessageEvent& message)
{
    for (const Quest& quest : all())
        for (int nTask = 0; nTask < quest->vSubTasks.size(); ++nTask)
            if (messageOf(*quest, nTask) == message.type())
                return tellDone(quest->data_quest->id(), nTask);
}

// Marks the first step of those quests that begin with going back to the menu.
void QuestBook::onBackToMenu()
{
    for (const Quest& quest : all())
        if (quest->data_quest->close_view)
            tellDone(quest->data_quest->id(), 0);
}

void QuestBook::tellDoneSteps()
{
    const QString sPlace = ViewManager::getInstance()->currentView_Screen();
    for (const Quest& quest : all()) {
        const Data_quest& kind = *quest->data_quest;
        // The first step of some quests is to go back to the menu. At home the player has done that.
        if (kind.close_view && (sPlace.isEmpty() || sPlace.startsWith(u"home_"_s)))
            tellDoneOnce(kind.id(), 0);
        if (!kind.menu_point.isEmpty() && kind.menu_point == sPlace)
            tellDoneOnce(kind.id(), kind.close_view ? 1 : 0);
    }
    for (const EarlyStep& step : EarlySteps)
        if (isQuestIDActive(step.nQuest) && step.isDone())
            tellDoneOnce(step.nQuest, step.nTask);
}

void QuestBook::onScreen()
{
    // Forgets the reports that were answered, so that tellDoneOnce() tells again of steps that were not accepted.
    std::erase_if(_reports, [](const auto& report) { return !report.second.isRunning(); });
    tellDoneSteps();
}

// Marks the step as done at once, unless it is the quest's last one: only the gateway marks that, for the reward comes
// with it.
void QuestBook::tellDone(qint64 nQuestId, int nTask)
{
    const Quest found = quest(nQuestId);
    if (!found || nTask < 0 || nTask >= found->vSubTasks.size() || QuestProgress::isPassed(*found, nTask))
        return;
    const Ref<Data_club_quest_task> task = found->vSubTasks[nTask];
    PendingWrite& report = _reports[task->club_quest_task_id];
    if (report.isRunning())
        return;
    const auto nLeft = std::ranges::count(found->vSubTasks, 0, [](const auto& each) { return each->passed_stamp; });
    const bool bIsLastOne = nLeft <= 1;
    if (!bIsLastOne) {
        found->state = u"progress"_s;
        found->v_has_changed = true;
        found->change_stamp = task->passed_stamp = RemoteServiceTime::getInstance()->getTime();
    }
    // A step that the gateway does not accept can be taken again. The player need not read about that.
    report.start(QuestGateway::passTask(task->club_quest_task_id), {}, untold(this, [this, task] {
                     task->passed_stamp = 0;
                     dispatchEvent(Event(CHANGE));
                 }));
    if (!bIsLastOne)
        dispatchEvent(Event(CHANGE));
}

void QuestBook::tellDoneOnce(qint64 nQuestId, int nTask)
{
    const Quest found = quest(nQuestId);
    const Ref<Data_club_quest_task> task = found ? found->vSubTasks.value(nTask) : nullptr;
    if (task && !_reports.contains(task->club_quest_task_id))
        tellDone(nQuestId, nTask);
}

// Begins the lesson about the line-up anew when the player leaves in the middle of it: it has to be done in one go.
void QuestBook::resetQuestSystem()
{
    const Quest lesson = quest(LineUp);
    if (!lesson || lesson->vSubTasks.isEmpty() || subTasksCompleted(LineUp))
        return;
    // The last step may still be on its way: a player who leaves as soon as he has saved is done with the lesson.
    const auto last = _reports.find(lesson->vSubTasks.last()->club_quest_task_id);
    if (last == _reports.end() || !last->second.isRunning())
        _resetting.start(QuestGateway::restartLineUpLesson(), {}, {}, u"quest_reseted"_s);
}

void QuestBook::tellRead(const Data_club_quest& quest, const ResponseCallback& onTold, const OnRefusal& onRefusal)
{
    _tellingRead.start(QuestGateway::view(quest), onTold, onRefusal, u"quest_viewed"_s);
}

void QuestBook::collect(const Data_club_quest& quest)
{
    const qint64 nQuestId = quest.data_quest->id();
    if (_rewards.contains(nQuestId))
        return;
    const auto onCollected = [this, nQuestId] {
        // With this reward the player gets to see the bar of the card book.
        if (nQuestId == Sponsor)
            CardBook::current().showControl();
        dispatchEvent(Event(CHANGE));
    };
    const auto onRefused = [this, nQuestId] {
        _rewards.erase(nQuestId);
        dispatchEvent(Event(CHANGE));
    };
    _rewards[nQuestId].start(QuestGateway::collectReward(quest), {this, onCollected}, {this, onRefused},
                             u"quest_viewed"_s);
    dispatchEvent(Event(CHANGE));
}
