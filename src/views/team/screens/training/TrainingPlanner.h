#pragma once

#include "core/remoteservice/PendingRead.h"
#include "game/news/NewAnswer.h"
#include "game/rules/GUITrainingUtils.h"
#include "runtime/base/Event.h"

class Data_trainingplan_session;
class Data_trainingprogram;
class Data_v_training;
class Data_v_trainingplan_efficiency;
class Data_v_trainingplan_preset;
class Data_v_trainingplan_session;
class Data_v_trainingplan_slot;
class GameDataEvent;

// The place of a programme: a day, one of its sessions and one of its slots. Sessions and slots count from 1.
struct TrainingSlot {
    QString sWeekday;
    int nSession = 0;
    int nSlot = 1;

    bool operator==(const TrainingSlot&) const = default;
};

// The training week as its screen shows it: the days, which of them and which slot the player has chosen, and how good
// that day is. The parts of the screen read it here and listen for changes.
class TrainingPlanner : public EventDispatcher {
public:
    // Tells that other days are shown.
    static constexpr Literal PLAN = u"trainingPlan";
    // Tells by a GameDataEvent that a day has changed.
    static constexpr Literal DAY = u"trainingPlanDay";
    // Tells that another day or slot is chosen.
    static constexpr Literal SELECTED = u"slotSelected";
    static constexpr Literal EFFICIENCY = u"efficiencyChanged";
    static constexpr Literal RUNNING_SESSION_CHANGED = u"runningSessionChanged";
    // Tells by a GameDataEvent that a session was boosted.
    static constexpr Literal BOOSTED = u"initBoost";

    // The number of films by which a session can be boosted.
    static constexpr int MAX_VIDEOS = 2;

    TrainingPlanner();

    void load(bool bForceUpdate = false);
    // Returns the past days, and then those of the plan, or those of the saved plan that is looked at.
    QList<Ref<Data_v_training>> days() const;
    // Whether the player is a member. Members plan the whole week, others a part of it; the rest they only see.
    static bool bIsPremium();
    static int nEditableDays();
    bool bIsEditable(const Data_v_training& day) const;

    // Shows a saved plan in place of the week. nullptr ends that.
    void preview(const Ref<Data_v_trainingplan_preset>& preset);
    bool bIsPreview() const { return bool(_preset); }

    void selectDay(const QString& sWeekday);
    const QString& sSelectedDay() const { return _sDay; }
    // Selects a slot, or deselects it if it is selected already.
    void selectSlot(const TrainingSlot& slot);
    void deselectSlot();
    const TrainingSlot& selectedSlot() const { return _slot; }
    // Returns the selected slot; nullptr when there is none.
    const Data_v_trainingplan_slot* slot() const;
    Ref<Data_v_trainingplan_session> session() const;
    // Puts a programme into the selected slot, -1 to empty it. It is saved at once.
    void choose(int nProgram);

    // Opens the mask in which a card is played on a day; its places count from 0.
    void openCards(const QString& sWeekday, int nPlace);

    // Returns the efficiency of the selected day: 1 is what the club can do without its buildings' help.
    double nEfficiency() const { return _nEfficiency; }
    bool areAllSlotsFilled() const;

    // Whether the selected session can be boosted by a film: it has begun today, and the player is no member.
    bool bMayBoost() const;
    void countVideo(const Ref<Data_v_trainingplan_session>& session, bool bIsBoosted);

    // Returns the session that runs now, or nullptr.
    const Data_trainingplan_session* running() const { return _running; }

private:
    void onWeek();
    void onSaved(const GameDataEvent& event);
    void tellTutorial(const Data_v_training& day);
    void onDay(const GameDataEvent& event);
    QString sToday() const;
    void showPlan();
    Ref<Data_v_training> selectedDay() const;
    bool bIsMissed(const TrainingSlot& slot) const;
    void onEfficiency(const Ref<DataVect>& rows);
    void calcEfficiency();
    void pollRunningSession();
    void onRunning(const Ref<DataVect>& rows);
    void onMinute();

    // The saved plan that is looked at; nullptr for the week itself.
    Ref<Data_v_trainingplan_preset> _preset;
    QString _sDay;
    TrainingSlot _slot;
    Ref<Data_v_trainingplan_efficiency> _efficiency;
    double _nEfficiency = 0;
    Ref<Data_trainingplan_session> _running;
    // The day by which the server trained when the planner last looked.
    QDate _date = GUITrainingUtils::date();
    PendingRead _efficiencyCall;
    PendingRead _runningCall;
    NewAnswer _newAnswer;
};
