#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

// The invitation that the player writes to a friend. It waits until the gateway has it, also if he leaves the form
// meanwhile.
class InvitationDraft : public EventDispatcher {
public:
    // Tell how the sending has ended.
    static constexpr Literal SENT = u"invitationSent";
    static constexpr Literal REFUSED = u"invitationRefused";

    static InvitationDraft* getInstance() { return perLogin<InvitationDraft>(); }

    QString sName() const;
    QString sAddress() const;
    void keep(const QString& sName, const QString& sAddress) const;
    void send();
    bool bIsSending() const { return _call.isRunning(); }

private:
    void onSent(const QString& sName, const QString& sAddress);
    void onRefused();

    PendingWrite _call;
};
