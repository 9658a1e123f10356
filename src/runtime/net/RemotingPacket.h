#pragma once

#include "runtime/value/Value.h"

#include <optional>
#include <vector>

// What one POST to the gateway carries, and its answer as well: headers, then messages. A call names its method as
// target and, as response, how its answer will be addressed: "/1" is answered by "/1/onResult" or "/1/onStatus".
struct RemotingPacket {
    struct Message {
        QString target;
        QString response;
        // The arguments of a call are a list.
        Value body;
    };

    // A record: each header by its name.
    Value headers = Value::record();
    std::vector<Message> messages;

    QByteArray encoded() const;
    // Gives nothing when the bytes are no packet. "read" gets the number of those that were understood.
    static std::optional<RemotingPacket> decoded(const QByteArray& bytes, qsizetype* read = nullptr);
};
