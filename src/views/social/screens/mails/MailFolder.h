#pragma once

#include "core/remoteservice/RPCRequest.h"

class Data_private_message;

// Received mails, or sent ones.
struct MailFolder {
    static const MailFolder Received;
    static const MailFolder Sent;

    bool isReceived() const { return this == &Received; }
    // Returns the name of the manager at the other end.
    const QString& otherAlias(const Data_private_message& mail) const;

    // Reads a page; pages count from 0.
    Ref<RPCRequest> (*readPage)(int nPage);
    // The caption of the manager at the other end, as a loca id.
    Literal sLocaOther;
};
