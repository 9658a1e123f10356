#pragma once

#include "core/remoteservice/Order.h"

class Data_v_trainingplan_slot;

// The calls of the club's training.
namespace TrainingGateway {

// Questions

// The name by which a NewAnswer hears of the week.
inline constexpr Literal WEEK = u"trainingplanWeek";
// The days that are over and those that are planned, and one of these alone, such as "monday".
Ref<RPCRequest> week();
Ref<RPCRequest> day(const QString& sWeekday);
// A row of trainingplan_session, or none.
Ref<RPCRequest> runningSession();
// Asks what a good day can reach: a row of v_trainingplan_efficiency.
Ref<RPCRequest> efficiency();
// Asks for the reports, the latest day first.
Ref<RPCRequest> reports();

// Tells of all saved weeks, which are named by their index. The next call brings the days of one.
Ref<RPCRequest> presets();
Ref<RPCRequest> preset(qint64 nPreset);

// Orders

// Sets the programme of a slot, which count from 1. The programme -1 empties it.
Order setProgram(const Data_v_trainingplan_slot& slot, int nSlot, int nProgram);
// The answer to the first one is the new week, that to the second one tells of the saved one.
Order applyPreset(qint64 nPreset);
Order savePreset(qint64 nPreset, const QString& sName);

} // namespace TrainingGateway
