#include "game/calls/DataStorageTraining.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Refusal.h"
#include "game/calls/TrainingRefusalEvent.h"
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
    applyAll();
    dispatchDay(slot.weekday);
    // Leaves at once. The request queue keeps the order of the taps.
    change->call.start(order, {this, [=, this] { onSaved(change); }},
                       toldBy(this, [=, this](const Ref<DataVect>& reason) { onRefused(change, reason); }));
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

void DataStorageTraining::onSaved(Entry change)
{
    const QString sWeekday = change->sWeekday;
    const bool bIsEmptied = change->nProgram < 0;
    _changes.erase(change);
    if (!bIsEmptied)
        dispatchDay(sWeekday, SAVED);
}

// Takes back a refused change, and reads the day anew. Until that answer comes, and if it does not, the slot has the
// programme that it had before. Changes that the player has made since then still stand.
void DataStorageTraining::onRefused(Entry change, const Ref<DataVect>& reason)
{
    const Change refused{change->sWeekday, change->nSession, change->nPlace, change->nProgram, change->nBefore};
    const QString& sWeekday = refused.sWeekday;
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
    tellWhy(refused, *reason);
}

// Tells the player at the slot why its training can't be changed, if he sees the slot. Anything else stands in a popup.
void DataStorageTraining::tellWhy(const Change& refused, const DataVect& reason)
{
    const auto* told = reason.getElement<Data_exception_showclient>();
    const TrainingRefusalEvent event(refused.sWeekday, refused.nSession, refused.nPlace, reasonOf(reason));
    if (!told || told->err_failed_action != u"training" || dispatchEvent(event))
        PopupManager::showRefusal(reason);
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
