#pragma once

#include "runtime/value/Value.h"

#include <optional>
#include <vector>

// The content of one POST to the gateway, or of its answer: headers, then messages. A call names its method as target
// and, as response, how its answer will be addressed: "/1" is answered by "/1/onResult" or "/1/onStatus".
struct RemotingPacket {
    struct Message {
        QString target;
        QString response;
        // The content; for a call, the list of its arguments.
        Value body;
    };

    // The headers: a record of their values by their names.
    Value headers = Value::record();
    std::vector<Message> messages;

    QByteArray encoded() const;
    // What is wrong with bytes that are no packet: how many made sense, and whether more should have followed.
    struct Flaw {
        qsizetype understood = 0;
        bool endsEarly = false;
    };
    // Reads a packet; std::nullopt when the bytes are none.
    static std::optional<RemotingPacket> decoded(const QByteArray& bytes, Flaw* flaw = nullptr);
};
