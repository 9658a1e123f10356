#include "views/social/screens/mails/MailDraft.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceTime.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "views/social/screens/mails/MailFolder.h"

void MailDraft::address(qint64 nAccountId, const QString& sAlias)
{
    nRecipient = nAccountId;
    sRecipient = sAlias;
}

void MailDraft::answer(const Data_private_message& mail)
{
    address(mail.account_2_id, mail.account_2_alias);
    sHeader = GLocale::getLang(u"label_reply_prefix"_s) + u' ' + mail.header;
}

void MailDraft::send()
{
    // The two clocks may differ a little.
    constexpr qint64 Slack = 5;
    const auto isSent = [nSince = RemoteServiceTime::getInstance()->getTime() - Slack, nTo = nRecipient,
                         sSubject = sHeader](const DataVect& rows) {
        return std::ranges::any_of(rows.getElements<Data_private_message>(), [&](const auto& mail) {
            return mail->account_1_id == nTo && mail->header == sSubject && mail->stamp >= nSince;
        });
    };
    _sent = {nRecipient, sHeader, sBody};
    _call.start(RemoteService::getInstance()->processData(
                    u"privateMessage"_s, u"write"_s,
                    Value::record({{u"account_id"_s, DataStorage::dataAccount()->account_id},
                                   {u"recipient_account_id"_s, nRecipient},
                                   {u"header"_s, sHeader},
                                   {u"body"_s, sBody}})),
                {MailFolder::Sent.readPage(0), isSent}, {this, &MailDraft::onSent}, {this, &MailDraft::onRefused},
                u"send_message"_s);
}

void MailDraft::onSent()
{
    // What he has begun to write in the meantime is the next mail.
    if (sBody == _sent.sBody) {
        if (sHeader == _sent.sHeader) {
            if (nRecipient == _sent.nRecipient)
                address(0, {});
            sHeader = QString();
        }
        sBody = QString();
    }
    dispatchEvent(Event(SENT));
}

void MailDraft::onRefused() { dispatchEvent(Event(REFUSED)); }
