#pragma once

#include "core/remoteservice/Order.h"

class Data;

// The calls of the club's line-ups. Those of the youth team are in YouthGateway.
namespace LineUpGateway {

// Questions

// A match of the own club, or the next one (0), with its line-up; others come along.
Ref<RPCRequest> ofMatch(qint64 nMatch);
// By its formation_base_id.
Ref<RPCRequest> lineUp(qint64 nLineUp);
// In the order of their slots.
Ref<RPCRequest> presets();
// What tactics and the coach change on the pitch: a row of v_match_influence.
Ref<RPCRequest> influences();
// The same line-up with its empty places filled. bForce is true where the tutorial has him do it.
Ref<RPCRequest> filled(const Data& lineUp, qint64 nMatch, bool bForce);

// Orders

// For a match, into presets, or both. nMatch is 0 without a match.
Order save(const Data& lineUp, qint64 nMatch, const QList<int>& presetSlots);

} // namespace LineUpGateway
