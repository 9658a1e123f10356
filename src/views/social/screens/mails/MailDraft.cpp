#include "views/social/screens/mails/MailDraft.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Refusal.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "game/records/DataNews.h"
#include "game/stores/Drafts.h"

#include <algorithm>

namespace {

// The draft that holds all begun mails. The first one is the present mail.
constexpr Literal BEGUN = u"mails";
// The draft that holds a sent mail until the gateway has answered.
constexpr Literal SENDING = u"mail on its way";

qint64 recipientOf(const Value& mail) { return mail[u"account_id"_s].toUInt(); }

} // namespace

void MailDraft::constructed()
{
    EventDispatcher::constructed();
    _waiting = Drafts::read(BEGUN).values();
    if (!_waiting.isEmpty())
        takeUp(_waiting.takeFirst());
    if (const Value sending = Drafts::read(SENDING); !sending.isNone())
        findOutIfArrived(sending);
}

// The player has logged out before the gateway had answered, and must not send the mail twice. So this looks for it
// among those that the gateway has.
void MailDraft::findOutIfArrived(const Value& sending)
{
    constexpr int FirstPage = 0;
    _sent = {sending[u"account_id"_s].toUInt(), sending[u"header"_s].toText(), sending[u"body"_s].toText(),
             sending[u"since"_s].toUInt()};
    // A kept answer may be older than the mail.
    _sentRead.start(readAnew(MailGateway::sent(FirstPage)), {this, &MailDraft::onSentMails},
                    untold(this, &MailDraft::onNoSentMails));
}

void MailDraft::onSentMails(const Ref<DataVect>& mails)
{
    if (!_sent.isAmong(*mails))
        return onRefused();
    clearSent();
    dispatchEvent(Event(FOUND));
}

// SENDING is kept, so that the next login asks again.
void MailDraft::onNoSentMails() { dispatchEvent(Event(REFUSED)); }

Value MailDraft::present() const
{
    return Value::record(
        {{u"account_id"_s, nRecipient}, {u"alias"_s, sRecipient}, {u"header"_s, sHeader}, {u"body"_s, sBody}});
}

void MailDraft::takeUp(const Value& mail)
{
    nRecipient = recipientOf(mail);
    sRecipient = mail[u"alias"_s].toText();
    sHeader = mail[u"header"_s].toText();
    sBody = mail[u"body"_s].toText();
}

void MailDraft::keep() const { Drafts::write(BEGUN, Value::list(QList<Value>{present()} + _waiting)); }

void MailDraft::writeTo(qint64 nAccountId, const QString& sAlias)
{
    if (bIsBegun())
        _waiting.prepend(present());
    const auto begun = std::ranges::find(_waiting, nAccountId, recipientOf);
    takeUp(begun == _waiting.end() ? Value() : *begun);
    if (begun != _waiting.end())
        _waiting.erase(begun);
    nRecipient = nAccountId;
    sRecipient = sAlias;
    keep();
}

void MailDraft::changeRecipient(qint64 nAccountId, const QString& sAlias)
{
    const bool bTextWaits = nAccountId == 0 && std::ranges::any_of(_waiting, [](const Value& mail) {
                                return recipientOf(mail) == 0 && !mail[u"body"_s].toText().isEmpty();
                            });
    if (!bIsBegun() || bIsOnItsWay() || bTextWaits)
        return writeTo(nAccountId, sAlias);
    nRecipient = nAccountId;
    sRecipient = sAlias;
    keep();
}

void MailDraft::answer(const Data_private_message& mail)
{
    const QString sPrefix = GLocale::getLang(u"label_reply_prefix"_s) + u' ', sSubject = sPrefix + mail.header;
    // Account 2 is that of the writer.
    writeTo(mail.account_2_id, mail.account_2_alias);
    // A subject that the player has typed stays, and so does what he has added to this one.
    if (sHeader.isEmpty() || (sHeader.startsWith(sPrefix) && !sHeader.startsWith(sSubject)))
        sHeader = sSubject;
    keep();
}

void MailDraft::send()
{
    // The seconds by which the clocks of client and gateway may differ.
    constexpr qint64 Slack = 5;
    _sent = {nRecipient, sHeader, sBody, RemoteServiceTime::getInstance()->getTime() - Slack};
    Drafts::write(
        SENDING,
        Value::record(
            {{u"account_id"_s, nRecipient}, {u"header"_s, sHeader}, {u"body"_s, sBody}, {u"since"_s, _sent.nSince}}));
    _call.start(MailGateway::send(_sent), {this, &MailDraft::onSent}, toldBy(this, &MailDraft::onFailed),
                u"send_message"_s);
}

void MailDraft::onSent()
{
    clearSent();
    dispatchEvent(Event(SENT));
}

void MailDraft::clearSent()
{
    Drafts::write(SENDING, {});
    _waiting.removeIf([this](const Value& mail) {
        return recipientOf(mail) == _sent.nRecipient && mail[u"header"_s].toText() == _sent.sHeader &&
               mail[u"body"_s].toText() == _sent.sBody;
    });
    // A text that the player has written since he sent the mail belongs to his next one, and stays.
    if (nRecipient != _sent.nRecipient || sBody != _sent.sBody)
        return keep();
    sBody = QString();
    // A new subject stays, too. Otherwise the next mail has no recipient yet.
    if (sHeader == _sent.sHeader) {
        sHeader = QString();
        writeTo(0, {});
    }
    keep();
}

void MailDraft::onFailed(const Ref<DataVect>& reason)
{
    _bIsUntold = !isByGateway(*reason) && !reason->bIsTold();
    onRefused();
    if (isByGateway(*reason) || takeFailure())
        PopupManager::showRefusal(*reason);
}

bool MailDraft::takeFailure() { return std::exchange(_bIsUntold, false); }

void MailDraft::onRefused()
{
    Drafts::write(SENDING, {});
    dispatchEvent(Event(REFUSED));
}
