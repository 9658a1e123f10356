#pragma once

#include "core/remoteservice/Order.h"

class Data_v_trainingplan_slot;

// The calls of the club's training.
namespace TrainingGateway {

// Questions

// The name by which a NewAnswer hears of the week.
inline constexpr Literal WEEK = u"trainingplanWeek";
// Asks for the days that are over and those that are planned; day() asks for one of these alone, such as "monday".
Ref<RPCRequest> week();
Ref<RPCRequest> day(const QString& sWeekday);
// Asks for the session that runs now: a row of trainingplan_session, or none.
Ref<RPCRequest> runningSession();
// Asks what a good day can reach: a row of v_trainingplan_efficiency.
Ref<RPCRequest> efficiency();
// Asks for the reports, the latest day first.
Ref<RPCRequest> reports();

// Asks for all saved weeks, which are named by their index. preset() asks for the days of one.
Ref<RPCRequest> presets();
Ref<RPCRequest> preset(qint64 nPreset);

// Orders

// Sets the programme of a slot. Slots count from 1, and the programme -1 empties one.
Order setProgram(const Data_v_trainingplan_slot& slot, int nSlot, int nProgram);
// Makes a saved week the present one, which the answer brings. The answer to savePreset() tells of the saved week.
Order applyPreset(qint64 nPreset);
Order savePreset(qint64 nPreset, const QString& sName);

} // namespace TrainingGateway
