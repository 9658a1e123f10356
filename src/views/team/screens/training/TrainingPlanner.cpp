#include "views/team/screens/training/TrainingPlanner.h"

#include "core/datas/DataVect.h"
#include "core/events/GameDataEvent.h"
#include "core/timer/GameTimer.h"
#include "core/util/Places.h"
#include "elements/cardMask/GUICardMaskManager.h"
#include "game/calls/DataStorageTraining.h"
#include "game/gateway/TrainingGateway.h"
#include "game/phone/RewardedVideoController.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/Quests.h"
#include "game/rules/ServerDay.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"

static DataStorageTraining& store() { return *DataStorageTraining::getInstance(); }

TrainingPlanner::TrainingPlanner()
{
    constexpr quint32 Minute = 60'000;
    store().addEventListener(DataStorageTraining::WEEK, {this, &TrainingPlanner::onWeek});
    store().addEventListener(DataStorageTraining::DAY, {this, &TrainingPlanner::onDay});
    store().addEventListener(DataStorageTraining::SAVED, {this, &TrainingPlanner::onSaved});
    GameTimer::getInstance()->addCallback({this, &TrainingPlanner::onMinute}, Minute);
    _newAnswer.listen(TrainingGateway::WEEK, {this, [this] { load(); }});
}

void TrainingPlanner::load(bool bForceUpdate)
{
    store().requestData(bForceUpdate);
    _efficiencyCall.start(TrainingGateway::efficiency(), {this, &TrainingPlanner::onEfficiency}, untold());
    pollRunningSession();
}

// Days

bool TrainingPlanner::bIsPremium() { return DataStorage::dataAccount()->v_is_premium; }

int TrainingPlanner::nEditableDays()
{
    const auto& config = ConstantDataStorage::dataVectTrainingConfig();
    return int(bIsPremium() ? config->maxTrainingplansPerClub : config->freeUserEditableDays);
}

int TrainingPlanner::nBlockedDays()
{
    return bIsPremium() ? 0 : placesFor(ConstantDataStorage::dataVectTrainingConfig()->freeUserBlockedDays);
}

QList<Ref<Data_v_training>> TrainingPlanner::days() const
{
    QList<Ref<Data_v_training>> days = _preset ? _preset->days : store().days();
    // Puts the past days first, wherever they stand in the gateway's answer.
    std::stable_partition(days.begin(), days.end(),
                          [](const Ref<Data_v_training>& day) { return day->type == u"history"; });
    return days;
}

bool TrainingPlanner::bIsEditable(const Data_v_training& day) const
{
    int nPlannedBefore = 0;
    for (const Ref<Data_v_training>& other : store().days()) {
        if (other == &day)
            return !_preset && other->type == u"trainingplan" && nPlannedBefore < nEditableDays();
        nPlannedBefore += other->type == u"trainingplan";
    }
    return false;
}

void TrainingPlanner::onWeek()
{
    showPlan();
    for (const Ref<Data_v_training>& day : store().days())
        tellTutorial(*day);
}

// Returns today's weekday, such as "monday". After midnight that is the new day only from the next onMinute() on.
QString TrainingPlanner::sToday() const { return ServerDay::nameOf(_date); }

// Shows the plan. If the selected day is not in it, today is selected, or else the first day that the player can plan.
// After a preview, in which he can plan none, the same day is selected as before.
void TrainingPlanner::showPlan()
{
    QStringList editable;
    for (const Ref<Data_v_training>& day : store().days())
        if (bIsEditable(*day))
            editable.append(day->weekday);
    if (!_preset && !editable.contains(_sDay)) {
        _sDay = editable.contains(sToday()) ? sToday() : editable.value(0);
        // The next programme must not go into the same session of another day.
        _place = {};
    }
    if (!selectedSlot())
        _place = {};
    dispatchEvent(Event(PLAN));
    dispatchEvent(Event(SELECTED));
    calcEfficiency();
}

void TrainingPlanner::onDay(const GameDataEvent& event)
{
    dispatchEvent(GameDataEvent(DAY, event.data()));
    calcEfficiency();
}

void TrainingPlanner::preview(const Ref<Data_v_trainingplan_preset>& preset)
{
    _preset = preset;
    _place = {};
    showPlan();
}

void TrainingPlanner::bIsChoosingPlan(bool value)
{
    if (std::exchange(_bIsChoosingPlan, value) != value)
        dispatchEvent(Event(EFFICIENCY));
}

Ref<Data_v_training> TrainingPlanner::selectedDay() const { return _preset ? nullptr : store().day(_sDay); }

// Choosing

void TrainingPlanner::selectDay(const QString& sWeekday)
{
    if (_sDay == sWeekday)
        return;
    _sDay = sWeekday;
    if (_place.sWeekday != sWeekday)
        _place = {};
    dispatchEvent(Event(SELECTED));
    calcEfficiency();
}

void TrainingPlanner::selectSlot(const TrainingPlace& place)
{
    if (_place == place || bIsMissed(place))
        return deselectSlot();
    _place = place;
    const bool bIsOtherDay = std::exchange(_sDay, place.sWeekday) != place.sWeekday;
    dispatchEvent(Event(SELECTED));
    if (bIsOtherDay)
        calcEfficiency();
}

// Whether the slot can no longer be filled. Members can still fill a session of today that has begun.
bool TrainingPlanner::bIsMissed(const TrainingPlace& place) const
{
    const Ref<Data_v_training> day = store().day(place.sWeekday);
    return !bIsPremium() && day && place.sWeekday == sToday() && GUITrainingUtils::hasStarted(place.nSession) &&
           day->sessions[place.nSession - 1]->slots[place.nSlot - 1]->programId < 0;
}

void TrainingPlanner::deselectSlot()
{
    _place = {};
    dispatchEvent(Event(SELECTED));
}

Ref<Data_v_trainingplan_session> TrainingPlanner::selectedSession() const
{
    const Ref<Data_v_training> day = _place.sWeekday.isEmpty() ? nullptr : selectedDay();
    return day ? day->sessions.value(_place.nSession - 1) : nullptr;
}

const Data_v_trainingplan_slot* TrainingPlanner::selectedSlot() const
{
    const Ref<Data_v_trainingplan_session> chosen = selectedSession();
    return chosen ? chosen->slots.value(_place.nSlot - 1).get() : nullptr;
}

void TrainingPlanner::choose(int nProgram)
{
    if (const Data_v_trainingplan_slot* chosen = selectedSlot(); chosen && chosen->programId != nProgram)
        store().setProgram(*chosen, _place.nSlot, nProgram);
}

void TrainingPlanner::openCards(const QString& sWeekday, int nPlace)
{
    selectDay(sWeekday);
    deselectSlot();
    Quests::tellDone(u"tutorial_training_3_task1"_s, this);
    GUICardMaskManager::getInstance()->triggerMask(
        u"training"_s, Value::record({{u"startDay"_s, sWeekday}, {u"slotIndex"_s, nPlace}}));
}

// Films

bool TrainingPlanner::bMayBoost() const
{
    const Data_v_trainingplan_slot* chosen = selectedSlot();
    return RewardedVideoController::bHasFilms() && !bIsPremium() && chosen && chosen->state == u"unlocked" &&
           chosen->programId >= 0 && selectedSession()->videoCount < MAX_VIDEOS && _place.sWeekday == sToday() &&
           GUITrainingUtils::hasStarted(_place.nSession);
}

void TrainingPlanner::countVideo(const Data_v_trainingplan_session& session, bool bIsBoosted)
{
    const Ref<Data_v_training> day = store().day(session.weekday);
    if (!day)
        return;
    // The week may have been read anew during the film, and may know of it already.
    const Ref<Data_v_trainingplan_session> present = day->sessions[session.sessionIndex - 1];
    present->videoCount = std::min<qint64>(std::max(session.videoCount + 1, present->videoCount), MAX_VIDEOS);
    dispatchEvent(GameDataEvent(DAY, day));
    if (bIsBoosted)
        dispatchEvent(GameDataEvent(BOOSTED, present));
}

// How good the day is

void TrainingPlanner::onEfficiency(const Ref<DataVect>& rows)
{
    _efficiency = rows->getElement<Data_v_trainingplan_efficiency>();
    calcEfficiency();
}

// Returns the day's slots. A session that is not split has one, whatever else the gateway sends.
static QList<Ref<Data_v_trainingplan_slot>> slotsOf(const Data_v_training& day)
{
    QList<Ref<Data_v_trainingplan_slot>> found;
    for (const Ref<Data_v_trainingplan_session>& session : day.sessions)
        found += session->slots.first(session->isSplit ? session->slots.size() : 1);
    return found;
}

static bool isFilled(const Data_v_training& day)
{
    return std::ranges::none_of(slotsOf(day), [](const Ref<Data_v_trainingplan_slot>& slot) {
        return slot->state == u"unlocked" && slot->programId < 0;
    });
}

bool TrainingPlanner::areAllSlotsFilled() const
{
    const Ref<Data_v_training> day = selectedDay();
    return day && isFilled(*day);
}

// Returns what the points are worth. Much training tires the footballers, so points above a threshold count less, and
// those above a second threshold still less. What the gateway calls dividers are factors, such as 0.5.
static double countedPoints(double nPoints, const Data_v_config_trainingplan& config)
{
    const double nThreshold = config.fatigueThreshold, nRange = config.fatigueDividerRange;
    if (nPoints <= nThreshold)
        return nPoints;
    if (config.enableFinerGranularity && nPoints > nRange)
        return nThreshold + (nRange - nThreshold) * config.firstFatigueDivider +
               (nPoints - nRange) * config.secondFatigueDivider;
    return nThreshold + (nPoints - nThreshold) * config.firstFatigueDivider;
}

// Adds up what the day's programmes are worth, property by property. The efficiency is the share of that in what the
// club's open sessions could bring. The levels and upgrades of the club's buildings add a bonus.
void TrainingPlanner::calcEfficiency()
{
    _nEfficiency = 0;
    const Ref<Data_v_training> day = selectedDay();
    if (!_efficiency || !day)
        return;
    const auto& config = ConstantDataStorage::dataVectTrainingConfig();
    double nTotal = 0, nUpgraded = 0;
    for (const Value& prop : config->props.values()) {
        const QString sProp = prop.toText();
        double nAdultPoints = 0;
        for (const Ref<Data_v_trainingplan_slot>& slot : slotsOf(*day)) {
            const Data_trainingprogram* program = GUITrainingUtils::program(slot->programId);
            // Where a programme has no effect, its points are below 0.
            const double nPoints = program ? program->oData()[sProp].toNumber() * slot->weightingFactor : 0;
            if (nPoints > 0 && program->player_type == u"youthPlayer")
                nTotal += nPoints;
            else if (nPoints > 0)
                nAdultPoints += nPoints;
        }
        // Only the squad gets tired: points for youth players have counted in full.
        const double nCounted = countedPoints(nAdultPoints, *config);
        nTotal += nCounted;
        if (_efficiency->buildingUpgrades[sProp].toBool())
            nUpgraded += nCounted;
    }
    constexpr double SessionPoints = 100;
    const double nPossible =
        std::min(double(_efficiency->numOfUnlockedSessions) * SessionPoints, double(config->maxTrainingPoints));
    if (nPossible > 0)
        _nEfficiency = nTotal / nPossible + (nTotal > 0 ? _efficiency->buildingLevelModifier : 0) +
                       nUpgraded / SessionPoints * config->buildingUpgradeBonus;
    dispatchEvent(Event(EFFICIENCY));
}

// The tutorial

void TrainingPlanner::onSaved(const GameDataEvent& event)
{
    const Ref<Data_v_training> day = as<Data_v_training>(event.data());
    if (day->weekday == GUITrainingUtils::tomorrow())
        Quests::tellDone(u"tutorial_training_2_task2"_s, this);
    tellTutorial(*day);
}

// Tells the tutorial which of its tasks the day fulfils: to train tackling tomorrow, to train stamina tomorrow, or to
// fill a day.
void TrainingPlanner::tellTutorial(const Data_v_training& day)
{
    // Programmes and slots, by their ids.
    constexpr int Tackling = 13, FirstSkill = 2, Stamina = 16, Special = 14;
    const auto holds = [&](int nProgram, int nDefinition) {
        return std::ranges::any_of(slotsOf(day), [&](const Ref<Data_v_trainingplan_slot>& slot) {
            return slot->programId == nProgram && slot->slotDefinitionId == nDefinition;
        });
    };
    const bool bIsTomorrow = day.type == u"trainingplan" && day.weekday == GUITrainingUtils::tomorrow();
    if (bIsTomorrow && holds(Tackling, FirstSkill))
        Quests::tellDone(u"tutorial_training_1_task2"_s, this);
    if (bIsTomorrow && holds(Stamina, Special))
        Quests::tellDone(u"tutorial_training_1_task3"_s, this);
    if (isFilled(day))
        Quests::tellDone(u"tutorial_premium_1_task2"_s, this);
}

// What runs

void TrainingPlanner::onMinute()
{
    const QDate before = std::exchange(_date, GUITrainingUtils::date());
    // If today was selected, the selection goes on to the new day, unless the player has selected a slot.
    if (_sDay == ServerDay::nameOf(before) && _place.sWeekday.isEmpty())
        _sDay = sToday();
    // A week that could not be read is asked for again each minute.
    if (_date != before || store().bIsRefused())
        store().requestData(DataStorageTraining::ForceUpdate);
    pollRunningSession();
}

void TrainingPlanner::pollRunningSession()
{
    _runningCall.start(TrainingGateway::runningSession(), {this, &TrainingPlanner::onRunning}, untold());
}

void TrainingPlanner::onRunning(const Ref<DataVect>& rows)
{
    _running = rows->getElement<Data_trainingplan_session>();
    dispatchEvent(Event(RUNNING_SESSION_CHANGED));
}
