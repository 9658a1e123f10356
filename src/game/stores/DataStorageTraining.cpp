/*
 * Lays the player's unsaved changes over the week that the gateway sent. setProgram() queues a
 * change in _changes, applies it to _days and starts a save if none is pending; onSaved() drops it
 * and goOn() sends the next, so one save runs at a time. After a refusal the day is read again, or
 * the change is undone if that fails, before the queue goes on. Until its outcome is settled, the
 * change being handled stays first in _changes.
 */
#include "game/stores/DataStorageTraining.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataTraining.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/base/Single.h"

DataStorageTraining* DataStorageTraining::getInstance() { return perLogin<DataStorageTraining>(); }

void DataStorageTraining::constructed() { endsWithReset(this); }

// The week

void DataStorageTraining::requestData(bool bForceUpdate)
{
    const Ref<RPCRequest> read = Remote::getData(u"trainingplanWeek"_s);
    _weekCall.start(bForceUpdate ? readAnew(read) : read, {this, &DataStorageTraining::takeWeek},
                    toldBy(this, &DataStorageTraining::onNoWeek), u"DataLoaderTraining"_s);
}

void DataStorageTraining::takeWeek(const Ref<DataVect>& rows)
{
    _bIsRefused = false;
    _days.clear();
    for (const Ref<Data>& row : rows->vectData())
        if (auto* day = as<Data_v_training>(row))
            _days.append(day);
    // These are not in it yet.
    for (const Change& change : _changes)
        apply(change);
    dispatchEvent(Event(WEEK));
}

void DataStorageTraining::onNoWeek()
{
    // The days of the last week stay. Listeners get the same event as for a new week and have to
    // ask bIsRefused() to tell the two apart.
    _bIsRefused = true;
    dispatchEvent(Event(WEEK));
}

Ref<Data_v_training> DataStorageTraining::day(const QString& sWeekday) const
{
    // A row of type "history" is passed over even if its weekday fits, so that changes reach only
    // the present plan.
    for (const Ref<Data_v_training>& day : _days)
        if (day->weekday == sWeekday && day->type != u"history")
            return day;
    return nullptr;
}

void DataStorageTraining::dispatchDay(const QString& sWeekday, const QString& sEvent)
{
    if (const Ref<Data_v_training> changed = day(sWeekday))
        dispatchEvent(GameDataEvent(sEvent, changed));
}

// Changes

void DataStorageTraining::setProgram(const Data_v_trainingplan_slot& slot, int nSlot, int nProgram)
{
    // The program so far has to be noted before apply() overwrites it, since onNoDay() may need to
    // put it back.
    _changes.append({slot.weekday, int(slot.sessionIndex), nSlot, slot.sessionId, nProgram, slot.programId});
    apply(_changes.last());
    dispatchDay(slot.weekday);
    // With more than one change in the queue, an earlier one is still being saved or taken back,
    // and goOn() sends this one in its turn.
    if (_changes.size() == 1)
        save();
}

void DataStorageTraining::apply(const Change& change)
{
    const Ref<Data_v_training> changed = day(change.sWeekday);
    if (!changed)
        return;
    // Slot 2 is slots[1]. A session with fewer slots than nSlot is left as it is.
    for (const Ref<Data_v_trainingplan_session>& session : changed->sessions)
        if (session->sessionIndex == change.nSession && session->slots.size() >= change.nSlot)
            session->slots[change.nSlot - 1]->programId = change.nProgram;
}

void DataStorageTraining::save()
{
    // The change is only read here and stays in the queue, so that takeWeek() can lay it over a
    // week that arrives before the answer.
    const Change& change = _changes.first();
    _saveCall.start(Remote::setElement(u"trainingplan_session"_s, change.nSessionId, u"set_program"_s,
                                       Value::record({{u"sessionIndex"_s, change.nSession},
                                                      {u"programSlotIndex"_s, change.nSlot},
                                                      {u"programId"_s, change.nProgram},
                                                      {u"day"_s, change.sWeekday}})),
                    Trace::again(), {this, &DataStorageTraining::onSaved}, {this, &DataStorageTraining::onRefused});
}

void DataStorageTraining::onSaved()
{
    const QString sWeekday = _changes.takeFirst().sWeekday;
    goOn();
    dispatchDay(sWeekday, SAVED);
}

void DataStorageTraining::goOn()
{
    if (!_changes.isEmpty())
        return save();
    // The list is emptied before the calls run, because one of them may change a program and then
    // add a new call through whenSaved().
    for (const auto& call : std::exchange(_waiting, {}))
        call();
}

void DataStorageTraining::whenSaved(const std::function<void()>& call)
{
    if (_changes.isEmpty())
        return call();
    _waiting.push_back(call);
}

void DataStorageTraining::onRefused()
{
    _sReloaded = _changes.first().sWeekday;
    _dayCall.start(Remote::getData(u"trainingplanDay"_s, Value::record({{u"day"_s, _sReloaded}})),
                   {this, &DataStorageTraining::onDay}, untold(this, &DataStorageTraining::onNoDay),
                   u"GetTrainingPlanDay"_s);
}

void DataStorageTraining::onDay(const Ref<DataVect>& rows)
{
    const auto* saved = rows->getElement<Data_v_trainingplan>();
    if (const Ref<Data_v_training> changed = day(_sReloaded); saved && changed) {
        // This discards the refused program, but also later taps on the same day, which
        // endRefusal() then applies again.
        changed->sessions = saved->sessions;
        changed->cards = saved->cards;
    }
    endRefusal();
}

void DataStorageTraining::onNoDay()
{
    // If a slot had program 3 and the player tapped 5 and then 7, a refusal of 5 first puts back
    // 3, and endRefusal() then applies 7 again.
    Change back = _changes.first();
    back.nProgram = back.nBefore;
    apply(back);
    endRefusal();
}

// What was tapped after the refused one still stands.
void DataStorageTraining::endRefusal()
{
    _changes.removeFirst();
    for (const Change& change : _changes)
        apply(change);
    dispatchDay(_sReloaded);
    goOn();
}

void DataStorageTraining::changeCardTemporary(const QString& sWeekday, int nPlace, int nCardId)
{
    // This touches only the day in _days and queues nothing, so the next week that arrives
    // replaces it. Each place other than 0 means the second card.
    if (const Ref<Data_v_training> changed = day(sWeekday)) {
        (nPlace == 0 ? changed->cards->card1 : changed->cards->card2)->cardId = nCardId;
        dispatchDay(sWeekday);
    }
}
