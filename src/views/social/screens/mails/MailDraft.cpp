#include "views/social/screens/mails/MailDraft.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Refusal.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "game/records/DataNews.h"
#include "game/stores/Drafts.h"

namespace {

// The draft that names the recipient of the latest mail.
constexpr Literal LAST = u"mail";
// The draft that holds a sent mail until the gateway has answered.
constexpr Literal SENDING = u"mail on its way";

// Returns the key of the draft that holds the mail to one manager.
QString keyOf(qint64 nAccountId) { return u"mail "_s + QString::number(nAccountId); }

} // namespace

void MailDraft::constructed()
{
    EventDispatcher::constructed();
    const Value last = Drafts::read(LAST);
    takeUp(last[u"account_id"_s].toUInt(), last[u"alias"_s].toText());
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

void MailDraft::takeUp(qint64 nAccountId, const QString& sAlias)
{
    const Value mail = Drafts::read(keyOf(nAccountId));
    nRecipient = nAccountId;
    sRecipient = sAlias;
    sHeader = mail[u"header"_s].toText();
    sBody = mail[u"body"_s].toText();
}

void MailDraft::keep() const
{
    Drafts::write(keyOf(nRecipient),
                  bIsBegun() ? Value::record({{u"header"_s, sHeader}, {u"body"_s, sBody}}) : Value());
    Drafts::write(LAST, Value::record({{u"account_id"_s, nRecipient}, {u"alias"_s, sRecipient}}));
}

void MailDraft::writeTo(qint64 nAccountId, const QString& sAlias)
{
    keep();
    takeUp(nAccountId, sAlias);
    // Notes that this mail is the latest one now.
    keep();
}

void MailDraft::changeRecipient(qint64 nAccountId, const QString& sAlias)
{
    // A mail that is on its way keeps its recipient, and the next one begins. A further mail to the same manager waits
    // for it: if the two changed places, the sent one would come back as a draft.
    const bool bIsToTheSame = bIsSending() && nAccountId == _sent.nRecipient;
    // A text that has no recipient yet must not go to the one who is removed here.
    const bool bTextWaits = nAccountId == 0 && !Drafts::read(keyOf(0))[u"body"_s].toText().isEmpty();
    if (!bIsBegun() || bIsOnItsWay() || bIsToTheSame || bTextWaits)
        return writeTo(nAccountId, sAlias);
    // A mail that was begun to the new recipient takes this one's place. So a wrong choice is undone by the next one.
    Drafts::write(keyOf(nRecipient), Drafts::read(keyOf(nAccountId)));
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
    const Value kept = Drafts::read(keyOf(_sent.nRecipient));
    if (kept[u"header"_s].toText() == _sent.sHeader && kept[u"body"_s].toText() == _sent.sBody)
        Drafts::write(keyOf(_sent.nRecipient), {});
    // A text that the player has written since he sent the mail belongs to his next one, and stays.
    if (nRecipient != _sent.nRecipient || sBody != _sent.sBody)
        return;
    sBody = QString();
    // A new subject stays, too. Otherwise nothing is left for this recipient, and the next mail has no recipient yet.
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
