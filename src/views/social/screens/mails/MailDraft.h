#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/gateway/MailGateway.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"
#include "runtime/value/Value.h"

class Data_private_message;

// The mail that the player is writing. He may have begun others. Each of them keeps its recipient, and waits until he
// writes to that one again.
class MailDraft : public EventDispatcher {
public:
    static constexpr Literal SENT = u"mailSent";
    // Tells that a mail has arrived after all: the player had logged out before the gateway answered.
    static constexpr Literal FOUND = u"mailFound";
    // Tells that a mail was refused, or has not arrived as far as the client could find out.
    static constexpr Literal REFUSED = u"mailRefused";

    static MailDraft* getInstance() { return perLogin<MailDraft>(); }

    // Goes on with the mail to that manager, or begins one. The present mail waits.
    void writeTo(qint64 nAccountId, const QString& sAlias);
    // Gives the present mail another recipient. One that is on its way keeps its own, and the next mail begins. The
    // recipient 0 is nobody: if a text without one waits, the player goes on with it, and the present mail waits.
    void changeRecipient(qint64 nAccountId, const QString& sAlias);
    // Begins the answer to that mail. What the player has already written to its writer stays in the text.
    void answer(const Data_private_message& mail);
    void send();
    // Leaves it to a listener of REFUSED to tell the player of the failure; else a popup does. Returns false if there
    // is nothing to tell, or the gateway names a reason: the popup shows that.
    bool takeFailure();
    // Whether a mail is being sent, or it is not known yet whether it has arrived.
    bool bIsSending() const { return _call.isRunning() || _sentRead.isRunning(); }
    // Whether the present mail is the one that is being sent. Whoever corrects it now would send it twice.
    bool bIsOnItsWay() const { return bIsSending() && nRecipient == _sent.nRecipient && sBody == _sent.sBody; }
    bool bIsEmpty() const { return nRecipient == 0 && sHeader.isEmpty() && sBody.isEmpty(); }

    // Keeps the draft. Must be called after a change of the members below.
    void keep() const;
    qint64 nRecipient = 0;
    QString sRecipient;
    QString sHeader;
    QString sBody;

protected:
    void constructed() override;

private:
    bool bIsBegun() const { return !sHeader.isEmpty() || !sBody.isEmpty(); }
    // Returns the present mail as it is kept.
    Value present() const;
    // Makes a kept mail the present one.
    void takeUp(const Value& mail);
    void findOutIfArrived(const Value& sending);
    void onSentMails(const Ref<DataVect>& mails);
    void onNoSentMails();
    void onSent();
    // Removes the sent mail from the drafts, and from the members above if it is the present one.
    void clearSent();
    void onFailed(const Ref<DataVect>& reason);
    void onRefused();

    // The other mails that he has begun, the latest first.
    QList<Value> _waiting;
    // The mail that was sent last.
    MailGateway::Letter _sent;
    PendingWrite _call;
    bool _bIsUntold = false;
    // Reads the sent mails, to find out whether one has arrived.
    PendingRead _sentRead;
};
