#pragma once

#include "gamehost/Gateway.h"

// What the client keeps of such reads counts no more, since the world has moved on: "getData", "matches".
inline void outdate(Gateway& gateway, const QString& call, const QString& context)
{
    gateway.push(u"v_cache_control"_s, Value::record({{u"call"_s, call}, {u"context"_s, context}}));
}
