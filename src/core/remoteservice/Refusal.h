#pragma once

#include "runtime/base/Object.h"

#include <QString>

class DataVect;

// Why the gateway refused a call, in words for the player: for a caller by whom it is toldBy().
QString reasonOf(const DataVect& refusal);
// One in the client's own words, for who tells those of the gateway.
Ref<DataVect> refusal(const QString& sReason);
