#include "views/social/screens/mails/MailDraft.h"

#include "core/datas/DataVect.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "game/records/DataNews.h"
#include "game/stores/Drafts.h"

#include <algorithm>

namespace {

// There is one draft for each recipient. Its name is "mail" and his id. The player may answer somebody to whom he has
// begun another mail, or give a mail such a recipient. Then this mail lies on top, and its draft holds the other one as
// "older". Once it is sent, the older one is the draft again.

// The draft that names the recipient of the latest mail.
constexpr Literal LAST = u"mail";
// The draft that holds a sent mail until the gateway has answered.
constexpr Literal SENDING = u"mail on its way";

QString mailTo(qint64 nAccountId) { return u"mail "_s + QString::number(nAccountId); }

// Returns the older mail beneath the one to that manager.
Value olderTo(qint64 nAccountId) { return Drafts::read(mailTo(nAccountId))[u"older"_s]; }

// Makes an empty draft to that manager, on top of the older one.
void layOver(qint64 nAccountId, const Value& older)
{
    Drafts::write(mailTo(nAccountId), older.isNone() ? Value() : Value::record({{u"older"_s, older}}));
}

bool isSame(const Value& draft, const MailGateway::Letter& sent)
{
    return draft[u"header"_s].toText() == sent.sHeader && draft[u"body"_s].toText() == sent.sBody;
}

// Returns the draft without the sent mail, if that lies beneath it.
Value withoutSent(const Value& draft, const MailGateway::Letter& sent)
{
    const Value older = draft[u"older"_s];
    if (older.isNone())
        return draft;
    Value rest = draft.copyOfMembers();
    rest.set(u"older"_s, isSame(older, sent) ? older[u"older"_s] : withoutSent(older, sent));
    return rest;
}

// Returns the drafts to one manager with the mail of that subject on top, if there is one.
Value withOnTop(const Value& draft, const QString& sHeader)
{
    // Takes the pile apart: the lowest mail comes first, and the wanted one last.
    QList<Value> letters;
    for (Value letter = draft; !letter.isNone(); letter = letter[u"older"_s])
        letters.prepend(letter);
    std::stable_partition(letters.begin(), letters.end(),
                          [&](const Value& letter) { return letter[u"header"_s].toText() != sHeader; });
    // Lays each mail on those before it.
    Value pile;
    for (const Value& letter : std::as_const(letters)) {
        const Value older = std::exchange(pile, letter.copyOfMembers());
        pile.remove(u"older"_s);
        if (!older.isNone())
            pile.set(u"older"_s, older);
    }
    return pile;
}

} // namespace

void MailDraft::constructed()
{
    EventDispatcher::constructed();
    const Value last = Drafts::read(LAST);
    takeUp(last[u"account_id"_s].toUInt(), last[u"alias"_s].toText());
    if (const Value sending = Drafts::read(SENDING); !sending.isNone())
        findOutIfArrived(sending);
}

// Looks for the mail among the sent ones. The player has logged out before the gateway had answered, and must not send
// it twice.
void MailDraft::findOutIfArrived(const Value& sending)
{
    _sent = {sending[u"account_id"_s].toUInt(), sending[u"header"_s].toText(), sending[u"body"_s].toText(),
             sending[u"since"_s].toUInt()};
    constexpr int FirstPage = 0;
    _sentRead.start(MailGateway::sent(FirstPage),
                    {this,
                     [this](const Ref<DataVect>& mails) {
                         if (!_sent.isAmong(*mails))
                             return onRefused();
                         clearSent();
                         dispatchEvent(Event(FOUND));
                     }},
                    // Without an answer SENDING is kept, so the next login asks again.
                    untold(this, [this] { dispatchEvent(Event(REFUSED)); }));
}

void MailDraft::takeUp(qint64 nAccountId, const QString& sAlias)
{
    Value letter = Drafts::read(mailTo(nAccountId));
    // An empty mail does not lie on top of an older one any longer.
    while (!letter[u"older"_s].isNone() && letter[u"header"_s].toText().isEmpty() &&
           letter[u"body"_s].toText().isEmpty())
        letter = letter[u"older"_s];
    Drafts::write(mailTo(nAccountId), letter);
    nRecipient = nAccountId;
    sRecipient = sAlias;
    sHeader = letter[u"header"_s].toText();
    sBody = letter[u"body"_s].toText();
}

void MailDraft::keep() const
{
    const Value older = olderTo(nRecipient);
    Value letter = Value::record({{u"header"_s, sHeader}, {u"body"_s, sBody}});
    if (!older.isNone())
        letter.set(u"older"_s, older);
    Drafts::write(mailTo(nRecipient), bIsBegun() || !older.isNone() ? letter : Value());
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
    Drafts::write(mailTo(nRecipient), olderTo(nRecipient));
    nRecipient = nAccountId;
    sRecipient = sAlias;
    layOver(nRecipient, Drafts::read(mailTo(nRecipient)));
    keep();
}

void MailDraft::answer(const Data_private_message& mail)
{
    const QString sPrefix = GLocale::getLang(u"label_reply_prefix"_s) + u' ', sReply = sPrefix + mail.header;
    keep();
    // Account 2 is that of the writer.
    const QString sDraft = mailTo(mail.account_2_id);
    Drafts::write(sDraft, withOnTop(Drafts::read(sDraft), sReply));
    takeUp(mail.account_2_id, mail.account_2_alias);
    // An answer in which nothing is written yet gives way to this one.
    const bool bIsEmptyAnswer = sBody.isEmpty() && sHeader.startsWith(sPrefix);
    const bool bHasOtherMail = bIsBegun() && sHeader != sReply && !bIsEmptyAnswer;
    if (bHasOtherMail) {
        layOver(nRecipient, Drafts::read(mailTo(nRecipient)));
        sBody = QString();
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
    _call.start(MailGateway::send(_sent), {this, &MailDraft::onSent}, {this, &MailDraft::onRefused}, u"send_message"_s);
}

void MailDraft::onSent()
{
    clearSent();
    dispatchEvent(Event(SENT));
}

void MailDraft::clearSent()
{
    Drafts::write(SENDING, {});
    const Value draft = Drafts::read(mailTo(_sent.nRecipient));
    if (isSame(draft, _sent))
        layOver(_sent.nRecipient, draft[u"older"_s]);
    else
        Drafts::write(mailTo(_sent.nRecipient), withoutSent(draft, _sent));
    // A text that the player has written since he sent the mail belongs to his next one, and stays.
    if (nRecipient != _sent.nRecipient || sBody != _sent.sBody)
        return;
    sBody = QString();
    // So does a new subject. Otherwise nothing is left for this recipient, and the next mail has none yet.
    if (sHeader == _sent.sHeader) {
        sHeader = QString();
        writeTo(0, {});
    }
    keep();
}

void MailDraft::onRefused()
{
    Drafts::write(SENDING, {});
    dispatchEvent(Event(REFUSED));
}
