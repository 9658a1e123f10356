#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

#include <list>
#include <map>

class Data_v_training;
class Data_v_trainingplan_slot;

// The club's training week, and what the player changes in it. A change is seen and saved at once, also after the
// player has left the screen. Of the changes that still wait to be sent, only the last one for each slot is. What the
// gateway refuses is taken back, and the player reads why.
class DataStorageTraining : public EventDispatcher {
public:
    // Tells that another week has arrived.
    static constexpr Literal WEEK = u"trainingWeek";
    // Tells by a GameDataEvent that a day has other programmes or cards.
    static constexpr Literal DAY = u"trainingDay";
    // Tells by a GameDataEvent that the gateway has taken a change of the day.
    static constexpr Literal SAVED = u"trainingSaved";

    static DataStorageTraining* getInstance();

    // Asks for the week. With bForceUpdate the gateway is asked even where it has said that its last answer still
    // holds.
    void requestData(bool bForceUpdate = false);
    const QList<Ref<Data_v_training>>& days() const { return _days; }
    // Whether the last request was refused.
    bool bIsRefused() const { return _bIsRefused; }
    // Returns the day of the present plan, or nullptr.
    Ref<Data_v_training> day(const QString& sWeekday) const;
    // Takes over the new week, with which the gateway answers when a saved plan was applied.
    void takeWeek(const Ref<DataVect>& rows);

    // Sets the slot's programme; -1 is none. Slots count from 1.
    void setProgram(const Data_v_trainingplan_slot& slot, int nSlot, int nProgram);
    // Takes over a card that its mask has played in the training or taken back. Places count from 0.
    void changeCardTemporary(const QString& sWeekday, int nPlace, int nCardId);

protected:
    void constructed() override;

private:
    struct Change {
        QString sWeekday;
        int nSession;
        int nSlot;
        int nProgram;
        // The programme that the slot held before the change.
        int nBefore;
        PendingWrite call = {};
        Ref<AMFPHPRequest> request = {};

        bool isOfSameSlot(const Change& other) const;
    };
    using Place = std::list<Change>::iterator;

    Data_v_trainingplan_slot* slotOf(const Change& change) const;
    void applyAll();
    void save(Place change, const Order& order);
    void onSaved(Place change);
    void onRefused(Place change);
    void onDay(const QString& sWeekday, const Ref<DataVect>& rows);
    void onNoWeek();
    void dispatchDay(const QString& sWeekday, const QString& sEvent = DAY);

    QList<Ref<Data_v_training>> _days;
    bool _bIsRefused = false;
    // The changes that the gateway has not answered yet, in the order of the taps.
    std::list<Change> _changes;
    PendingRead _weekCall;
    // The calls on their way, one for each weekday.
    std::map<QString, PendingRead> _dayCalls;
};
