#pragma once

#include "core/remoteservice/Order.h"

// The calls of the mails between managers.
namespace MailGateway {

// Questions

constexpr int PageSize = 25;
// Asks for a page of mails; pages count from 0. With it comes how many mails there are ("foundRows"), and which page it
// is ("messageChunk").
Ref<RPCRequest> received(int nPage);
Ref<RPCRequest> sent(int nPage);
// Asks for a whole mail.
Ref<RPCRequest> mail(qint64 nMail);

// Orders

// A mail that the player sends.
struct Letter {
    // The recipient's account_id.
    qint64 nRecipient = 0;
    QString sHeader;
    QString sBody;
    // A time on the server's clock shortly before the letter was sent. It tells the letter from older mails to the same
    // manager with the same header.
    qint64 nSince = 0;

    // Whether the letter has arrived: it is among the mails that sent() has brought.
    bool isAmong(const DataVect& sentMails) const;
};
Order send(const Letter& letter);
// Deletes the mails with these ids.
Order remove(const QList<qint64>& mails);

} // namespace MailGateway
