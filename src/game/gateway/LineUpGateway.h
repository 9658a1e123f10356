#pragma once

#include "core/remoteservice/Order.h"

class Data;

// The calls of the club's line-ups. Those of the youth team are in YouthGateway.
namespace LineUpGateway {

// Questions

// Asks for a match of the own club, or for the next one (0), with its line-up. Other matches come along.
Ref<RPCRequest> ofMatch(qint64 nMatch);
// Asks for the club's own line-up for a match. There is no row if none was chosen.
Ref<RPCRequest> chosenFor(qint64 nMatch);
// Asks for a line-up by its formation_base_id.
Ref<RPCRequest> lineUp(qint64 nLineUp);
// Asks for the presets, in the order of their slots.
Ref<RPCRequest> presets();
// Asks what tactics and the coach change on the pitch: a row of v_match_influence.
Ref<RPCRequest> influences();
// Asks for this line-up with its empty places filled, without saving it. With bForce the server fills all places anew,
// as for the player's first line-up, in the tutorial.
Ref<RPCRequest> filled(const Data& lineUp, qint64 nMatch, bool bForce);

// Orders

// Saves the line-up for a match (0 for none), and as the presets in these slots.
Order save(const Data& lineUp, qint64 nMatch, const QList<int>& presetSlots);

} // namespace LineUpGateway
