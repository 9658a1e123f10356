#pragma once

#include "core/remoteservice/RPCRequest.h"
#include "runtime/base/Literal.h"

class Data_private_message;

// Received mails, or sent ones.
struct MailFolder {
    static constexpr int PAGE_SIZE = 25;
    static const MailFolder Received;
    static const MailFolder Sent;

    // Counted from 0.
    Ref<RPCRequest> readPage(int nPage) const;
    bool isReceived() const { return this == &Received; }
    // Who is at the other end.
    const QString& otherAlias(const Data_private_message& mail) const;

    Literal sAction;
    Literal sLocaOther;
};
