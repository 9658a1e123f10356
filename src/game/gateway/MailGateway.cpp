/*
 * Builds the requests for private messages, sent under one context and in the name of the player's
 * own account. Each order pairs its request with a trace for the case that the answer is lost: a
 * sent letter is looked up among the sent mails, while a deletion is simply sent again.
 */
#include "game/gateway/MailGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr Literal MAILS = u"privateMessage";

// The account must be in the stores before a call is built here.
qint64 ownAccount() { return DataStorage::dataAccount()->account_id; }

Ref<RPCRequest> page(const Literal& sAction, int nPage)
{
    return Remote::getData(MAILS, Value::record({{u"action"_s, sAction},
                                                 {u"account_id"_s, ownAccount()},
                                                 {u"chunk_index"_s, nPage},
                                                 {u"chunk_size"_s, MailGateway::PageSize}}));
}

} // namespace

Ref<RPCRequest> MailGateway::received(int nPage) { return page(u"all_received_messages", nPage); }

// The gateway spells the action like this.
Ref<RPCRequest> MailGateway::sent(int nPage) { return page(u"all_sended_messages", nPage); }

Ref<RPCRequest> MailGateway::mail(qint64 nMail)
{
    return Remote::getData(
        MAILS, Value::record({{u"action"_s, u"message"}, {u"message_id"_s, nMail}, {u"account_id"_s, ownAccount()}}));
}

// The body is not compared. With nSince 1000, a mail of stamp 990 with the same recipient and
// header is an older one, while stamp 1000 counts. An empty page gives false.
bool MailGateway::Letter::isAmong(const DataVect& sentMails) const
{
    // Account 1 is the recipient of a mail, and account 2 its sender.
    return std::ranges::any_of(sentMails.getElements<Data_private_message>(), [&](const auto& mail) {
        return mail->account_1_id == nRecipient && mail->header == sHeader && mail->stamp >= nSince;
    });
}

Order MailGateway::send(const Letter& letter)
{
    constexpr int NewestPage = 0;
    // The trace holds its own copy of the letter, because it is asked after this function has
    // returned.
    return {Remote::processData(MAILS, u"write"_s,
                                Value::record({{u"account_id"_s, ownAccount()},
                                               {u"recipient_account_id"_s, letter.nRecipient},
                                               {u"header"_s, letter.sHeader},
                                               {u"body"_s, letter.sBody}})),
            {sent(NewestPage), [letter](const DataVect& mails) { return letter.isAmong(mails); }}};
}

Order MailGateway::remove(const QList<qint64>& mails)
{
    // The ids travel in one call, and repeating it names the same mails.
    return {
        Remote::processData(MAILS, u"delete"_s,
                            Value::record({{u"account_id"_s, ownAccount()},
                                           {u"message_ids"_s, Value::list(QList<Value>(mails.begin(), mails.end()))}})),
        Trace::sendAgain()};
}
