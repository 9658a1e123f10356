#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"
#include "runtime/base/Single.h"

// The invitation that the player writes to a friend. It waits until the gateway has it, also if he leaves the form
// meanwhile, or the game.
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
    // Whether an invitation is being sent, or it is not known yet whether it has arrived.
    bool bIsSending() const { return _call.isRunning() || _sentRead.isRunning(); }

protected:
    void constructed() override;

private:
    void onSent(const QString& sName, const QString& sAddress);
    void onRefused();

    PendingWrite _call;
    // Reads the invitations that the gateway has, to find out whether one has arrived.
    PendingRead _sentRead;
};
