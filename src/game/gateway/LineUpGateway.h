#pragma once

#include "core/remoteservice/Order.h"

class Data;

// The calls of the club's line-ups. Those of the youth team are in YouthGateway.
namespace LineUpGateway {

// Questions

// Asks for a match of the own club, or for the next one (0), with its line-up. Other matches come along.
Ref<RPCRequest> ofMatch(qint64 nMatch);
// Asks for a line-up by its formation_base_id.
Ref<RPCRequest> lineUp(qint64 nLineUp);
// Asks for the presets, in the order of their slots.
Ref<RPCRequest> presets();
// Asks what tactics and the coach change on the pitch: a row of v_match_influence.
Ref<RPCRequest> influences();
// Asks for the same line-up with its empty places filled. bForce is true where the tutorial asks for it.
Ref<RPCRequest> filled(const Data& lineUp, qint64 nMatch, bool bForce);

// Orders

// Saves the line-up for a match, into presets, or both. nMatch is 0 without a match.
Order save(const Data& lineUp, qint64 nMatch, const QList<int>& presetSlots);

} // namespace LineUpGateway
