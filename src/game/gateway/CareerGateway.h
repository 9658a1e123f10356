#pragma once

#include "core/remoteservice/RPCRequest.h"

// The calls of the achievements.
namespace CareerGateway {

// Asks how far the club has come (v_achievement_summary), and what it has achieved last (club_achievement).
Ref<RPCRequest> achievements();
// Asks for all achievements of a category, single ones or combinations of them.
Ref<RPCRequest> achievementsOf(const QString& sCategory, bool bCombos);

} // namespace CareerGateway
