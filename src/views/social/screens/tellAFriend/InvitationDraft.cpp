#include "views/social/screens/tellAFriend/InvitationDraft.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "game/gateway/FriendsGateway.h"
#include "game/stores/Drafts.h"

static constexpr Literal KEY = u"invitation";

static constexpr bool OnItsWay = true;

static bool isOnItsWay() { return Drafts::read(KEY)[u"isOnItsWay"_s].toBool(); }

static void write(const QString& sName, const QString& sAddress, bool bIsOnItsWay)
{
    const Value draft = Value::record({{u"name"_s, sName}, {u"address"_s, sAddress}, {u"isOnItsWay"_s, bIsOnItsWay}});
    Drafts::write(KEY, sName.isEmpty() && sAddress.isEmpty() ? Value() : draft);
}

// Finds out about an invitation that was on its way when the player logged out, or when his phone ended the game. He
// must not send it twice.
void InvitationDraft::constructed()
{
    EventDispatcher::constructed();
    if (!isOnItsWay())
        return;
    const auto onRows = [this, sName = sName(), sAddress = sAddress()](const Ref<DataVect>& rows) {
        if (FriendsGateway::isInvited(*rows, sAddress))
            onSent(sName, sAddress);
        else
            onRefused();
    };
    // If this can't be read, the form only hears that the sending is over, and the next login asks again.
    _sentRead.start(readAnew(FriendsGateway::sentInvitations()), {this, onRows},
                    untold(this, [this] { dispatchEvent(Event(REFUSED)); }));
}

QString InvitationDraft::sName() const { return Drafts::read(KEY)[u"name"_s].toText(); }
QString InvitationDraft::sAddress() const { return Drafts::read(KEY)[u"address"_s].toText(); }

// The player may type while an invitation is on its way. The draft keeps that mark until the answer.
void InvitationDraft::keep(const QString& sName, const QString& sAddress) const
{
    write(sName, sAddress, isOnItsWay());
}

void InvitationDraft::send()
{
    const QString sName = this->sName(), sAddress = this->sAddress();
    write(sName, sAddress, OnItsWay);
    _call.start(FriendsGateway::invite(sName, sAddress), {this, [=, this] { onSent(sName, sAddress); }},
                {this, &InvitationDraft::onRefused}, u"send_message"_s);
}

void InvitationDraft::onSent(const QString& sName, const QString& sAddress)
{
    // The player may have begun the next invitation meanwhile. What he has typed for that one stays.
    write(this->sName() == sName ? QString() : this->sName(),
          this->sAddress() == sAddress ? QString() : this->sAddress(), !OnItsWay);
    dispatchEvent(Event(SENT));
}

void InvitationDraft::onRefused()
{
    // Keeps the invitation, but no longer as one that is on its way.
    write(sName(), sAddress(), !OnItsWay);
    dispatchEvent(Event(REFUSED));
}
