#pragma once

#include "runtime/base/Event.h"

// Tells the listener whenever a footballer of the own club has come, gone or changed.
void listenToSquad(const Listener& onSquadNews);
