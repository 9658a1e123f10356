#include "views/social/screens/tellAFriend/InvitationDraft.h"

#include "game/gateway/FriendsGateway.h"
#include "game/stores/Drafts.h"

static constexpr Literal KEY = u"invitation";

QString InvitationDraft::sName() const { return Drafts::read(KEY)[u"name"_s].toText(); }
QString InvitationDraft::sAddress() const { return Drafts::read(KEY)[u"address"_s].toText(); }

void InvitationDraft::keep(const QString& sName, const QString& sAddress) const
{
    const bool bIsEmpty = sName.isEmpty() && sAddress.isEmpty();
    Drafts::write(KEY, bIsEmpty ? Value() : Value::record({{u"name"_s, sName}, {u"address"_s, sAddress}}));
}

void InvitationDraft::send()
{
    const QString sName = this->sName(), sAddress = this->sAddress();
    _call.start(FriendsGateway::invite(sName, sAddress), {this, [=, this] { onSent(sName, sAddress); }},
                {this, &InvitationDraft::onRefused}, u"send_message"_s);
}

void InvitationDraft::onSent(const QString& sName, const QString& sAddress)
{
    // The player may have begun with the next friend.
    keep(this->sName() == sName ? QString() : this->sName(),
         this->sAddress() == sAddress ? QString() : this->sAddress());
    dispatchEvent(Event(SENT));
}

void InvitationDraft::onRefused() { dispatchEvent(Event(REFUSED)); }
