#include "views/social/screens/mails/MailFolder.h"

#include "game/gateway/MailGateway.h"
#include "game/records/DataNews.h"

const MailFolder MailFolder::Received = {&MailGateway::received, u"label_sender"};
const MailFolder MailFolder::Sent = {&MailGateway::sent, u"label_recipient"};

const QString& MailFolder::otherAlias(const Data_private_message& mail) const
{
    // Of the two accounts in a mail the first receives it, and the second has written it.
    return isReceived() ? mail.account_2_alias : mail.account_1_alias;
}
