#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

#include <list>
#include <map>

class Data_v_training;
class Data_v_trainingplan_slot;

// The club's training week, and what the player changes in it. A change is seen and saved at once. What the gateway
// refuses is taken back, and the player reads why, also when he has left the screen.
class DataStorageTraining : public EventDispatcher {
public:
    // Tells that another week has arrived.
    static constexpr Literal WEEK = u"trainingWeek";
    // Tells by a GameDataEvent that a day has other programmes or cards.
    static constexpr Literal DAY = u"trainingDay";
    // Tells by a GameDataEvent that the gateway has taken a programme for the day.
    static constexpr Literal SAVED = u"trainingSaved";

    static DataStorageTraining* getInstance();

    // Asks for the week. With ForceUpdate the gateway is asked even where it has said that its last answer still holds.
    static constexpr bool ForceUpdate = true;
    void requestData(bool bForceUpdate = false);
    const QList<Ref<Data_v_training>>& days() const { return _days; }
    // Whether the last request was refused.
    bool bIsRefused() const { return _bIsRefused; }
    // Returns the day of the present plan, or nullptr.
    Ref<Data_v_training> day(const QString& sWeekday) const;
    // Takes over the new week, with which the gateway answers when a saved plan was applied.
    void takeWeek(const Ref<DataVect>& rows);

    // Sets the programme of a slot; -1 empties it. nPlace says whether the slot is the first or the second one of its
    // session, 1 or 2, which its row does not tell.
    void setProgram(const Data_v_trainingplan_slot& slot, int nPlace, int nProgram);
    // Shows a card that the player has just played in the training; 0 after he has taken it back. Places count from 0.
    void changeCardTemporary(const QString& sWeekday, int nPlace, qint64 nCardId);

protected:
    void constructed() override;

private:
    struct Change {
        QString sWeekday;
        int nSession;
        int nPlace;
        int nProgram;
        // The programme that the slot held before the change.
        int nBefore;
        PendingWrite call = {};

        bool isOfSameSlot(const Change& other) const;
    };
    using Entry = std::list<Change>::iterator;

    Data_v_trainingplan_slot* slotOf(const Change& change) const;
    // Writes all changes that are not answered yet into the week's slots.
    void applyAll();
    void onSaved(Entry change);
    void onRefused(Entry change, const Ref<DataVect>& reason);
    void tellWhy(const Change& refused, const DataVect& reason);
    void onDay(const QString& sWeekday, const Ref<DataVect>& rows);
    void onNoWeek();
    void dispatchDay(const QString& sWeekday, const QString& sEvent = DAY);

    QList<Ref<Data_v_training>> _days;
    bool _bIsRefused = false;
    // The changes that the gateway has not answered yet, in the order of the taps.
    std::list<Change> _changes;
    PendingRead _weekCall;
    // The calls that read a single day after a refused change, by weekday.
    std::map<QString, PendingRead> _dayCalls;
};
