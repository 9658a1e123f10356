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

// Where a programme stands in the week: day, session, and slot in it. Sessions and slots count from 1.
struct TrainingPlace {
    QString sWeekday;
    int nSession = 0;
    int nSlot = 1;

    bool operator==(const TrainingPlace&) const = default;
};

// Holds what the parts of the training screen have in common: the days of the week, the day and the slot that the
// player has selected, and how efficient that day is. The parts listen here for changes.
class TrainingPlanner : public EventDispatcher {
public:
    // Tells that other days are shown.
    static constexpr Literal PLAN = u"trainingPlan";
    // Tells by a GameDataEvent that a day has changed.
    static constexpr Literal DAY = u"trainingPlanDay";
    // Tells that another day or slot is selected.
    static constexpr Literal SELECTED = u"slotSelected";
    static constexpr Literal EFFICIENCY = u"efficiencyChanged";
    static constexpr Literal RUNNING_SESSION_CHANGED = u"runningSessionChanged";
    // Tells by a GameDataEvent that a session was boosted.
    static constexpr Literal BOOSTED = u"initBoost";

    // The number of films by which a session can be boosted.
    static constexpr int MAX_VIDEOS = 2;

    TrainingPlanner();

    // Loads the week. With ForceUpdate the gateway is asked even where its last answer still holds.
    static constexpr bool ForceUpdate = true;
    void load(bool bForceUpdate = false);
    // Returns the days to show: the past ones first, then those of the plan. During a preview they are those of the
    // saved plan.
    QList<Ref<Data_v_training>> days() const;
    // Whether the player is a member. Members can plan the whole week, others only its first days.
    static bool bIsPremium();
    // Returns how many days the player can plan.
    static int nEditableDays();
    // Returns how many days are shown that he can't plan without being a member.
    static int nBlockedDays();
    bool bIsEditable(const Data_v_training& day) const;

    // Shows a saved plan in place of the week. nullptr ends the preview.
    void preview(const Ref<Data_v_trainingplan_preset>& preset);
    bool bIsPreview() const { return bool(_preset); }
    // Notes whether the player chooses a saved plan in the list for loading.
    void bIsChoosingPlan(bool value);
    bool bIsChoosingPlan() const { return _bIsChoosingPlan; }

    void selectDay(const QString& sWeekday);
    const QString& sSelectedDay() const { return _sDay; }
    // Selects a slot, or deselects it if it is selected already.
    void selectSlot(const TrainingPlace& place);
    void deselectSlot();
    // Returns where the selected slot is. Its nSession is 0 when there is none.
    const TrainingPlace& selectedPlace() const { return _place; }
    // Returns the selected slot; nullptr when there is none.
    const Data_v_trainingplan_slot* selectedSlot() const;
    // Returns the session of the selected slot; nullptr when there is none.
    Ref<Data_v_trainingplan_session> selectedSession() const;
    // Puts a programme into the selected slot; -1 empties it. That is saved at once.
    void choose(int nProgram);

    // Opens the mask in which a card is played on a day. The day's places for cards count from 0.
    void openCards(const QString& sWeekday, int nPlace);

    // Returns the efficiency of the selected day: 1 is what the club can do without its buildings' help.
    double nEfficiency() const { return _nEfficiency; }
    bool areAllSlotsFilled() const;

    // Whether the selected session can be boosted by a film: there are films, it has begun today, and the player is no
    // member.
    bool bMayBoost() const;
    // Notes that a film was watched, or that the player has lost the coin flip for the second film. Either uses up one
    // of the session's films.
    void countVideo(const Data_v_trainingplan_session& session, bool bIsBoosted);

    // Returns the session that runs now, or nullptr.
    const Data_trainingplan_session* runningSession() const { return _running; }

private:
    void onWeek();
    // Called when a day has other programmes or cards.
    void onDay(const GameDataEvent& event);
    // Called when the gateway has taken a change of the day. The tutorial waits for that.
    void onSaved(const GameDataEvent& event);
    void tellTutorial(const Data_v_training& day);
    QString sToday() const;
    void showPlan();
    Ref<Data_v_training> selectedDay() const;
    bool bIsMissed(const TrainingPlace& place) const;
    void onEfficiency(const Ref<DataVect>& rows);
    void calcEfficiency();
    void pollRunningSession();
    void onRunning(const Ref<DataVect>& rows);
    void onMinute();

    // The saved plan of the preview; nullptr while the week itself is shown.
    Ref<Data_v_trainingplan_preset> _preset;
    bool _bIsChoosingPlan = false;
    // The selected day.
    QString _sDay;
    TrainingPlace _place;
    // What the club's buildings bring: open sessions, and bonuses.
    Ref<Data_v_trainingplan_efficiency> _efficiency;
    double _nEfficiency = 0;
    Ref<Data_trainingplan_session> _running;
    // The server's date at the last look, to notice when a new day begins.
    QDate _date = GUITrainingUtils::date();
    PendingRead _efficiencyCall;
    PendingRead _runningCall;
    NewAnswer _newAnswer;
};
