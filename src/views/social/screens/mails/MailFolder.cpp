#include "views/social/screens/mails/MailFolder.h"

#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"

const MailFolder MailFolder::Received = {u"all_received_messages", u"label_sender"};
const MailFolder MailFolder::Sent = {u"all_sended_messages", u"label_recipient"};

// Others write as well.
Ref<RPCRequest> MailFolder::readPage(int nPage) const
{
    return readAnew(
        Remote::getData(u"privateMessage"_s, Value::record({{u"action"_s, sAction},
                                                            {u"account_id"_s, DataStorage::dataAccount()->account_id},
                                                            {u"chunk_index"_s, nPage},
                                                            {u"chunk_size"_s, PAGE_SIZE}})));
}

const QString& MailFolder::otherAlias(const Data_private_message& mail) const
{
    return isReceived() ? mail.account_2_alias : mail.account_1_alias;
}
