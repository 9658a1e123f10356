#pragma once

#include "gamehost/Gateway.h"

// What the client keeps of such reads counts no more, since the world has moved on: "getData", "matches".
inline void outdate(Gateway& gateway, const QString& call, const QString& context, const QString& action = {})
{
    Value control = Value::record({{u"call"_s, call}, {u"context"_s, context}});
    if (!action.isEmpty())
        control.set(u"action"_s, action);
    gateway.push(u"v_cache_control"_s, control);
}
