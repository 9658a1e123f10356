#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

#include <functional>

class Data_v_training;
class Data_v_trainingplan_slot;

// The club's training week, and what the player changes in it. A change is seen at once and saved in the order of the taps, also
// after he has left the screen; what the gateway refuses is taken back, and he reads why.
class DataStorageTraining : public EventDispatcher {
public:
    // Another week has arrived.
    static constexpr Literal WEEK = u"trainingWeek";
    // GameDataEvent: this day has other programmes or cards.
    static constexpr Literal DAY = u"trainingDay";
    // GameDataEvent: the gateway has taken a change of this day.
    static constexpr Literal SAVED = u"trainingSaved";

    static DataStorageTraining* getInstance();

    // Also anew, where the gateway has said how long its last answer holds.
    void requestData(bool bForceUpdate = false);
    const QList<Ref<Data_v_training>>& days() const { return _days; }
    // The last request was refused.
    bool bIsRefused() const { return _bIsRefused; }
    // The day of the present plan, or none.
    Ref<Data_v_training> day(const QString& sWeekday) const;
    // The answer to a saved plan that was applied.
    void takeWeek(const Ref<DataVect>& rows);

    // -1 for none. Slots count from 1.
    void setProgram(const Data_v_trainingplan_slot& slot, int nSlot, int nProgram);
    // Calls once the gateway knows all that was tapped so far, which may be now. What it does with the week has to wait for that.
    void whenSaved(const std::function<void()>& call);
    // A card that its mask has played or taken back; the places count from 0.
    void changeCardTemporary(const QString& sWeekday, int nPlace, int nCardId);

protected:
    void constructed() override;

private:
    struct Change {
        QString sWeekday;
        int nSession;
        int nSlot;
        int nSessionId;
        int nProgram;
        // What it took the place of.
        int nBefore;
    };

    void apply(const Change& change);
    void save();
    void onSaved();
    void onRefused();
    void onDay(const Ref<DataVect>& rows);
    void onNoDay();
    void endRefusal();
    void goOn();
    void onNoWeek();
    void dispatchDay(const QString& sWeekday, const QString& sEvent = DAY);

    QList<Ref<Data_v_training>> _days;
    bool _bIsRefused = false;
    // The first one is on its way.
    QList<Change> _changes;
    std::vector<std::function<void()>> _waiting;
    PendingRead _weekCall;
    PendingWrite _saveCall;
    PendingRead _dayCall;
    QString _sReloaded;
};
