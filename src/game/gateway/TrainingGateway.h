#pragma once

#include "core/remoteservice/Order.h"

class Data_v_trainingplan_slot;

// The calls of the club's training.
namespace TrainingGateway {

// Questions

// Hand it to NewAnswer::listen() to be called when the week has changed.
inline constexpr Literal WEEK = u"trainingplanWeek";
// Asks for the days of the week, those that are over and those that are planned.
Ref<RPCRequest> week();
// Asks for a single planned day, such as "monday".
Ref<RPCRequest> day(const QString& sWeekday);
// Asks for the session that runs now: a row of trainingplan_session, or none.
Ref<RPCRequest> runningSession();
// Asks how well the club can train at best: a row of v_trainingplan_efficiency.
Ref<RPCRequest> efficiency();
// Asks for the reports, the latest day first.
Ref<RPCRequest> reports();

// Asks for a list of the saved weeks, which are named by their index.
Ref<RPCRequest> presets();
// Asks for the days of a saved week.
Ref<RPCRequest> preset(qint64 nPreset);

// Orders

// Sets the programme of a slot; -1 empties it. nPlace says whether the slot is the first or the second one of its
// session, 1 or 2, which its row does not tell.
Order setProgram(const Data_v_trainingplan_slot& slot, int nPlace, int nProgram);
// Makes a saved week the present one. The answer has its days.
Order applyPreset(qint64 nPreset);
// Saves the present week. The answer has its new entry for the list of presets().
Order savePreset(qint64 nPreset, const QString& sName);

} // namespace TrainingGateway
