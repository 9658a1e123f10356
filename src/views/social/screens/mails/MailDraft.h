#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/gateway/MailGateway.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

class Data_private_message;

// The mail that the player is writing. He may have begun others: each recipient has his own. They stay until they are
// sent.
class MailDraft : public EventDispatcher {
public:
    static constexpr Literal SENT = u"mailSent";
    // Tells that a mail that was sent before the latest login has arrived.
    static constexpr Literal FOUND = u"mailFound";
    static constexpr Literal REFUSED = u"mailRefused";

    static MailDraft* getInstance() { return perLogin<MailDraft>(); }

    // Goes on with the mail to that manager.
    void writeTo(qint64 nAccountId, const QString& sAlias);
    // Gives the mail another recipient. An older mail to him waits until this one is sent.
    void address(qint64 nAccountId, const QString& sAlias);
    void answer(const Data_private_message& mail);
    void send();
    // Whether the mail is being sent, or the client finds out whether it has arrived.
    bool bIsSending() const { return _call.isRunning() || _sentRead.isRunning(); }
    bool bIsEmpty() const { return nRecipient == 0 && sHeader.isEmpty() && sBody.isEmpty(); }

    // Keeps the draft. Must follow a change of the members below. The recipient is 0 for nobody.
    void keep() const;
    qint64 nRecipient = 0;
    QString sRecipient;
    QString sHeader;
    QString sBody;

protected:
    void constructed() override;

private:
    bool bIsBegun() const { return !sHeader.isEmpty() || !sBody.isEmpty(); }
    void open(qint64 nAccountId, const QString& sAlias);
    void findOut(const Value& sending);
    void onSent();
    void clearSent();
    void onRefused();

    MailGateway::Letter _sent;
    PendingWrite _call;
    // The read of the mails that were sent, by which the client finds out whether one has arrived.
    PendingRead _sentRead;
};
