#pragma once

#include "runtime/base/Object.h"

#include <QString>

class DataVect;

// Whether the gateway itself has refused, and not merely the connection failed.
bool isByGateway(const DataVect& refusal);
// Returns why the gateway refused a call, in words for the player. Callers that use toldBy() show them.
QString reasonOf(const DataVect& refusal);
// Makes a refusal in the client's own words, for functions that show those of the gateway.
Ref<DataVect> refusal(const QString& sReason);
