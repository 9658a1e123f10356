#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "frame/quests/QuestProgress.h"
#include "game/rules/Quests.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

#include <map>

class ComponentMessageEvent;
class ComponentMessenger;

// Keeps the quests that the club is on. A quest has steps, which the gateway calls tasks; a lesson is a quest of the
// tutorial. When the player has done a step, the screen tells so by Quests::tellDone(). The book marks the step as done
// and tells the gateway, whose next list of quests brings what follows.
class QuestBook : public EventDispatcher, public Quests {
public:
    // Tells that other quests have come, or that one has moved on.
    static constexpr Literal CHANGE = u"change";

    using Quest = Ref<Data_club_quest>;

    static QuestBook* getInstance() { return perLogin<QuestBook>(); }

    // Returns the quests that the player sees listed, the one that changed last first: all but the greeting and those
    // whose reward is on its way.
    QList<Quest> quests() const;
    // Returns the quest of that id; nullptr if it is not active.
    Quest quest(qint64 nQuestId) const;
    // Returns the quest that greets the player before all others; nullptr if there is none.
    Quest greeting() const;

    bool isQuestIDActive(int nQuestId) const override { return quest(nQuestId) != nullptr; }
    bool subTasksCompleted(int nQuestId) const override;
    bool tutorialInProgress() const override;
    bool isNextTask(const QString& sTask) const override;
    void resetQuestSystem() override;

    // Returns the arguments with which a lesson wants the screen to be opened: a list; undefined if no lesson does.
    Value checkScreenParams(const QString& sView, const QString& sScreen) const;

    // Whether the player has seen the quest as it is now.
    bool isSeen(const Data_club_quest& quest) const { return _seen.contains(QuestProgress::stateOf(quest)); }
    void markSeen(const Data_club_quest& quest) { _seen.append(QuestProgress::stateOf(quest)); }

    // Tells the gateway that the player has read the quest. He does not read of a refusal, unless onRefusal says so.
    void tellRead(const Data_club_quest& quest, const ResponseCallback& onTold = {},
                  const OnRefusal& onRefusal = untold());
    void collect(const Data_club_quest& quest);
    // Listens on the HUD's bus for the steps of all quests. Called for each new HUD too, since its bus is another one.
    void listenToHud();

protected:
    void constructed() override;

private:
    static QList<Quest> all();

    void onList();
    void onTask(const ComponentMessageEvent& message);
    void onBackToMenu();
    // Tells the gateway of the steps that the player has done already, and of those that he does by being on this
    // screen.
    void tellDoneSteps();
    void onScreen();
    // Tells the gateway of a step that the player has just done.
    void tellDone(qint64 nQuestId, int nTask);
    // Tells the gateway of a step that may be done already. If the gateway does not accept that, it hears of the step
    // again when the player comes to another screen, and not after each of its answers.
    void tellDoneOnce(qint64 nQuestId, int nTask);

    Weak<ComponentMessenger> _bus;
    // The messages about steps for which the book listens on the bus.
    QStringList _messagesHeard;
    QList<QuestProgress::State> _seen;
    // The reports of steps, by the task's id. Those that were answered stay here too, until the player comes to another
    // screen.
    std::map<qint64, PendingWrite> _reports;
    // The orders for rewards, by the quest's id. Those of rewards that were given stay here too, until the gateway no
    // longer lists the quest.
    std::map<qint64, PendingWrite> _rewards;
    PendingWrite _tellingRead;
    PendingWrite _resetting;
};
