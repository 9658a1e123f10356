#include "game/gateway/TrainingGateway.h"

#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataTraining.h"
#include "game/stores/DataStorage.h"

static Value ownClub()
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    return Value::record({{u"clubId"_s, club->club_id}, {u"clubDb"_s, club->club_db}});
}

Ref<RPCRequest> TrainingGateway::week() { return Remote::getData(WEEK); }

Ref<RPCRequest> TrainingGateway::day(const QString& sWeekday)
{
    return Remote::getData(u"trainingplanDay"_s, Value::record({{u"day"_s, sWeekday}}));
}

Ref<RPCRequest> TrainingGateway::runningSession() { return readAnew(Remote::getData(u"trainingplanActiveSession"_s)); }

Ref<RPCRequest> TrainingGateway::efficiency()
{
    constexpr int OnlyRow = 1;
    return Remote::getElement(Data_v_trainingplan_efficiency::DATA_ID, OnlyRow);
}

Ref<RPCRequest> TrainingGateway::reports() { return readAnew(Remote::getData(u"trainingReport"_s, ownClub())); }

Ref<RPCRequest> TrainingGateway::presets() { return Remote::getData(u"trainingplanPresetsOverview"_s); }

Ref<RPCRequest> TrainingGateway::preset(qint64 nPreset)
{
    return Remote::getData(u"trainingplanPreset"_s, Value::record({{u"index"_s, nPreset}}));
}

Order TrainingGateway::setProgram(const Data_v_trainingplan_slot& slot, int nPlace, int nProgram)
{
    return {Remote::setElement(u"trainingplan_session"_s, slot.sessionId, u"set_program"_s,
                               Value::record({{u"sessionIndex"_s, slot.sessionIndex},
                                              {u"programSlotIndex"_s, nPlace},
                                              {u"programId"_s, nProgram},
                                              {u"day"_s, slot.weekday}})),
            Trace::sendAgain()};
}

Order TrainingGateway::applyPreset(qint64 nPreset)
{
    Value oParams = ownClub();
    oParams.set(u"presetIndex"_s, nPreset);
    return {Remote::processData(u"trainingplanPreset"_s, u"apply"_s, oParams), Trace::sendAgain()};
}

Order TrainingGateway::savePreset(qint64 nPreset, const QString& sName)
{
    Value oParams = ownClub();
    oParams.set(u"presetIndex"_s, nPreset);
    oParams.set(u"name"_s, sName);
    return {Remote::processData(u"trainingplanPreset"_s, u"save"_s, oParams), Trace::sendAgain()};
}
