#include "game/calls/DataStorageTraining.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/RequestQueue.h"
#include "game/gateway/TrainingGateway.h"
#include "game/records/DataTraining.h"
#include "runtime/base/ResetSingles.h"
#include "runtime/base/Single.h"

DataStorageTraining* DataStorageTraining::getInstance() { return perLogin<DataStorageTraining>(); }

void DataStorageTraining::constructed() { endsWithReset(this); }

// The week

void DataStorageTraining::requestData(bool bForceUpdate)
{
    const Ref<RPCRequest> read = TrainingGateway::week();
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
    // Changes that are not saved yet are made again, since the week that was read lacks them.
    applyAll();
    dispatchEvent(Event(WEEK));
}

void DataStorageTraining::onNoWeek()
{
    _bIsRefused = true;
    dispatchEvent(Event(WEEK));
}

Ref<Data_v_training> DataStorageTraining::day(const QString& sWeekday) const
{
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

bool DataStorageTraining::Change::isOfSameSlot(const Change& other) const
{
    return std::tie(sWeekday, nSession, nPlace) == std::tie(other.sWeekday, other.nSession, other.nPlace);
}

void DataStorageTraining::setProgram(const Data_v_trainingplan_slot& slot, int nPlace, int nProgram)
{
    // The order is made first: whoever hears of the change may replace the slot.
    const Order order = TrainingGateway::setProgram(slot, nPlace, nProgram);
    const Entry change =
        _changes.insert(_changes.end(), {slot.weekday, int(slot.sessionIndex), nPlace, nProgram, slot.programId});
    withdrawEarlier(change);
    applyAll();
    dispatchDay(slot.weekday);
    save(change, order);
}

// Withdraws earlier changes of the same slot that have not left yet, since only the last one counts.
void DataStorageTraining::withdrawEarlier(Entry change)
{
    RequestQueue* const queue = RequestQueue::getInstance();
    for (Entry next = _changes.begin(); next != change;) {
        const Entry earlier = next++;
        const Ref<AMFPHPRequest> request = earlier->request;
        if (!earlier->isOfSameSlot(*change) || !queue->isWaiting(request.get()))
            continue;
        // If the gateway refuses the new change, the slot gets back what it held before the withdrawn one.
        change->nBefore = earlier->nBefore;
        // The entry goes first: then nobody hears of the failure with which withdraw() ends its call.
        _changes.erase(earlier);
        queue->withdraw(request.get());
    }
}

Data_v_trainingplan_slot* DataStorageTraining::slotOf(const Change& change) const
{
    const Ref<Data_v_training> changed = day(change.sWeekday);
    if (!changed)
        return nullptr;
    for (const Ref<Data_v_trainingplan_session>& session : changed->sessions)
        if (session->sessionIndex == change.nSession && session->slots.size() >= change.nPlace)
            return session->slots[change.nPlace - 1].get();
    return nullptr;
}

void DataStorageTraining::applyAll()
{
    for (const Change& change : _changes)
        if (Data_v_trainingplan_slot* slot = slotOf(change))
            slot->programId = change.nProgram;
}

// Sends the change at once. The request queue keeps the order of the taps.
void DataStorageTraining::save(Entry change, const Order& order)
{
    change->request = as<AMFPHPRequest>(order.call);
    change->call.start(order, {this, [=, this] { onSaved(change); }}, {this, [=, this] { onRefused(change); }});
}

void DataStorageTraining::onSaved(Entry change)
{
    const QString sWeekday = change->sWeekday;
    _changes.erase(change);
    dispatchDay(sWeekday, SAVED);
}

// Takes back a refused change, and reads the day anew. Until that answer comes, and if it does not, the slot has the
// programme that it had before. Changes that the player has made since then still stand.
void DataStorageTraining::onRefused(Entry change)
{
    const QString sWeekday = change->sWeekday;
    if (Data_v_trainingplan_slot* slot = slotOf(*change))
        slot->programId = change->nBefore;
    // If a later change of the slot is refused as well, the slot must not get the programme that was refused here.
    for (Entry later = std::next(change); later != _changes.end(); ++later)
        if (later->isOfSameSlot(*change) && later->nBefore == change->nProgram)
            later->nBefore = change->nBefore;
    _changes.erase(change);
    applyAll();
    dispatchDay(sWeekday);
    _dayCalls[sWeekday].start(TrainingGateway::day(sWeekday),
                              {this, [=, this](const Ref<DataVect>& rows) { onDay(sWeekday, rows); }}, untold(),
                              u"GetTrainingPlanDay"_s);
}

void DataStorageTraining::onDay(const QString& sWeekday, const Ref<DataVect>& rows)
{
    const auto* saved = rows->getElement<Data_v_trainingplan>();
    const Ref<Data_v_training> changed = day(sWeekday);
    if (!saved || !changed)
        return;
    changed->sessions = saved->sessions;
    changed->cards = saved->cards;
    applyAll();
    dispatchDay(sWeekday);
}

void DataStorageTraining::changeCardTemporary(const QString& sWeekday, int nPlace, qint64 nCardId)
{
    if (const Ref<Data_v_training> changed = day(sWeekday)) {
        (nPlace == 0 ? changed->cards->card1 : changed->cards->card2)->cardId = nCardId;
        dispatchDay(sWeekday);
    }
}
