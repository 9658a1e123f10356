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
#include <ranges>

namespace {

// The draft that names the recipient of the latest mail.
constexpr Literal LAST = u"mail";
// The draft that holds a sent mail until the gateway has answered.
constexpr Literal SENDING = u"mail on its way";

struct BegunMail {
    QString sHeader;
    QString sBody;

    bool isEmpty() const { return sHeader.isEmpty() && sBody.isEmpty(); }
    bool operator==(const BegunMail&) const = default;
};

// The mails that the player has begun to one manager. The first one is the latest, with which he goes on. Once it is
// sent, the next one has its turn.
using Pile = QList<BegunMail>;

QString pileKey(qint64 nAccountId) { return u"mail "_s + QString::number(nAccountId); }

Pile readPile(qint64 nAccountId)
{
    Pile pile;
    for (const Value& mail : Drafts::read(pileKey(nAccountId)).values())
        pile.append({mail[u"header"_s].toText(), mail[u"body"_s].toText()});
    return pile;
}

void writePile(qint64 nAccountId, const Pile& pile)
{
    Value stored = Value::list();
    for (const BegunMail& mail : pile)
        stored.append(Value::record({{u"header"_s, mail.sHeader}, {u"body"_s, mail.sBody}}));
    const bool bIsEmpty = std::ranges::all_of(pile, &BegunMail::isEmpty);
    Drafts::write(pileKey(nAccountId), bIsEmpty ? Value() : stored);
}

void putFirst(qint64 nAccountId, const BegunMail& mail) { writePile(nAccountId, Pile{mail} + readPile(nAccountId)); }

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
    Pile pile = readPile(nAccountId);
    // A mail that the player has emptied gives way to the next one.
    while (pile.size() > 1 && pile.first().isEmpty())
        pile.removeFirst();
    writePile(nAccountId, pile);
    nRecipient = nAccountId;
    sRecipient = sAlias;
    sHeader = pile.value(0).sHeader;
    sBody = pile.value(0).sBody;
}

void MailDraft::keep() const
{
    const Pile others = readPile(nRecipient).mid(1);
    writePile(nRecipient, Pile{BegunMail{sHeader, sBody}} + others);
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
    if (!bIsBegun())
        return writeTo(nAccountId, sAlias);
    const Pile others = readPile(nRecipient).mid(1);
    writePile(nRecipient, others);
    nRecipient = nAccountId;
    sRecipient = sAlias;
    putFirst(nRecipient, {sHeader, sBody});
    keep();
}

void MailDraft::answer(const Data_private_message& mail)
{
    const QString sPrefix = GLocale::getLang(u"label_reply_prefix"_s) + u' ', sReply = sPrefix + mail.header;
    // Account 2 is that of the writer.
    const qint64 nWriter = mail.account_2_id;
    keep();
    // If the player has begun this answer before, he goes on with it.
    Pile pile = readPile(nWriter);
    std::stable_partition(pile.begin(), pile.end(), [&](const BegunMail& mail) { return mail.sHeader == sReply; });
    writePile(nWriter, pile);
    takeUp(nWriter, mail.account_2_alias);
    // An answer to another mail in which nothing is written yet gives way to this one. Anything else waits.
    const bool bIsEmptyAnswer = sBody.isEmpty() && sHeader.startsWith(sPrefix);
    if (bIsBegun() && sHeader != sReply && !bIsEmptyAnswer) {
        sBody = QString();
        putFirst(nWriter, {sReply, sBody});
    }
    sHeader = sReply;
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
    Pile pile = readPile(_sent.nRecipient);
    const qsizetype nSent = pile.indexOf(BegunMail{_sent.sHeader, _sent.sBody});
    // The first place stays, since it belongs to the members below: keep() writes them there.
    if (nSent == 0)
        pile.first() = {};
    else if (nSent > 0)
        pile.removeAt(nSent);
    writePile(_sent.nRecipient, pile);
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
