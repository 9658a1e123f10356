#pragma once

#include "core/remoteservice/RPCRequest.h"

class Data_private_message;

// Received mails, or sent ones.
struct MailFolder {
    static const MailFolder Received;
    static const MailFolder Sent;

    bool isReceived() const { return this == &Received; }
    // Who is at the other end.
    const QString& otherAlias(const Data_private_message& mail) const;

    // Counted from 0.
    Ref<RPCRequest> (*readPage)(int nPage);
    Literal sLocaOther;
};
