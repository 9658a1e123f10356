#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

class Data_private_message;

// The mail that the player is writing. It stays when he looks at something else, until it is sent.
class MailDraft : public EventDispatcher {
public:
    static constexpr Literal SENT = u"mailSent";
    static constexpr Literal REFUSED = u"mailRefused";

    static MailDraft* getInstance() { return perLogin<MailDraft>(); }

    void address(qint64 nAccountId, const QString& sAlias);
    void answer(const Data_private_message& mail);
    void send();
    bool bIsSending() const { return _call.isRunning(); }
    bool bIsEmpty() const { return nRecipient == 0 && sHeader.isEmpty() && sBody.isEmpty(); }

    // 0 for nobody.
    qint64 nRecipient = 0;
    QString sRecipient;
    QString sHeader;
    QString sBody;

private:
    struct Letter {
        qint64 nRecipient = 0;
        QString sHeader;
        QString sBody;
    };

    void onSent();
    void onRefused();

    Letter _sent;
    PendingWrite _call;
};
