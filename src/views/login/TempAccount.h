#pragma once

#include "core/remoteservice/AMFPHPRequest.h"

// The call that makes an account without a password, whose name the server chooses when the player has not. Its answer brings the
// token that logs him in. Whoever is logged in is so no more.
Ref<AMFPHPRequest> registerTempAccount(const QString& sAlias = {});
