#include "game/records/DataNews.h"

#include "core/datas/RecordClass.h"
#include "core/timer/RemoteServiceTime.h"
#include "game/records/DataClub.h"
#include "game/records/DataEmployee.h"
#include "game/records/DataReward.h"
#include "game/records/Gone.h"

static QString errorDetail(const Data_user_event* definition, const QString& table)
{
    return u"eventId: %1 table: %2"_s.arg(definition ? definition->user_event_id : 0).arg(table);
}

void Data_club_user_event::fill(const Value& row)
{
    Data_v_abstract_progress::fill(row);
    // The same row comes again with all other news, so the time counts from the event's own stamp.
    if (const Value nDuration = row[u"locas"_s][u"offerDuration"_s]; !nDuration.isNone()) {
        const qint64 nBegin = change_stamp > 0 ? qint64(change_stamp) : RemoteServiceTime::getInstance()->getTime();
        nOfferEnd = nBegin + nDuration.toUInt();
    }
    const Value table = row[u"ent_table"_s];
    if (const Value ent = row[u"ent"_s]; !ent.isNone() && !table.isNone())
        dataEntity = carriedRecord(table.toText(), ent, errorDetail(data_user_event, table.toText()));
}

void Data_club_user_event_history::fill(const Value& row)
{
    if (const Value ent = row[u"ent"_s]; !ent.isNone())
        dataEntity = carriedRecord(sEntTable, ent, errorDetail(data_user_event, sEntTable));
}

Ref<Data_club_user_event> Data_club_user_event_history::getCUE() const
{
    // A past event does not offer to hide all of its kind.
    Value definition = Value::record({{u"trivial"_s, 0}});
    if (data_user_event) {
        for (const QString& column : {u"category"_s, u"name"_s, u"go_to"_s, u"go_to_label"_s, u"v_filename"_s,
                                      u"sticky"_s, u"event_list_icon"_s})
            definition.set(column, data_user_event->get(column));
        definition.set(u"_id"_s, data_user_event->event_id);
    }
    Value row = Value::record({{u"club_user_event_id"_s, id()},
                               {u"club_id"_s, club_id},
                               {u"change_stamp"_s, passed},
                               {u"active_stamp"_s, active},
                               {u"data_user_event"_s, definition}});
    for (const QString& column : {u"locas"_s, u"text"_s, u"title"_s, u"icon"_s, u"v_sys_event_image"_s,
                                  u"v_sys_event_image_pos"_s, u"v_sys_event_image_ratio"_s})
        row.set(column, get(column));
    // Two columns are records, which are built from the row's own values.
    for (const QString& column : {u"v_employee_portrait"_s, u"v_rewards"_s})
        row.set(column, oData()[column]);

    Ref<Data_club_user_event> event = newRecord<Data_club_user_event>(row);
    event->dataEntity = dataEntity;
    return event;
}

void Data_v_user_event_list::fill(const Value& row)
{
    // Each event has a key of its own in the row.
    Value events = Value::list();
    for (const auto& [key, value] : row.members())
        if (key != u"id")
            events.append(value);
    cue_list = newRecords<Data_club_user_event>(events);
}

// Returns the logo of the manager whose columns begin with the prefix.
static Ref<Data_v_avatar> logoOf(const Value& row, const QString& prefix)
{
    Value logo = Value::record({{u"standard_logo_active"_s, 1}, {u"avatar"_s, row[prefix + u"avatar"_s]}});
    for (const QString& column : {u"logo_color1"_s, u"logo_color2"_s, u"logo_filename"_s, u"logo_type_id"_s})
        logo.set(u"v_"_s + column, row[prefix + column]);
    return newRecord<Data_v_avatar>(logo);
}

void Data_friend_invitation::fill(const Value& row)
{
    v_ia_dataAvatar = logoOf(row, u"v_ia_"_s);
    // An empty text says that the friend has no logo yet; a missing one does not.
    const Value avatar = row[u"v_fa_avatar"_s];
    v_fa_dataAvatar = avatar.isText() && avatar.toText().isEmpty() ? nullptr : logoOf(row, u"v_fa_"_s);
}

void Data_buddylist::fill(const Value&)
{
    Gone::completeManager(buddy_account_id, buddy_alias);
    Gone::completeClub(buddy_club_id, buddy_clubname);
}

void Data_private_message::fill(const Value& row)
{
    Gone::completeManager(account_1_id, account_1_alias);
    Gone::completeManager(account_2_id, account_2_alias);
    // A flag counts as set unless the row says no: also if it is missing or can't be read.
    const auto isSet = [&](const QString& key) { return !row.has(key) || row[key].toNumber() != 0; };
    bNew = isSet(u"new"_s);
    deleted_by_1 = isSet(u"deleted_by_1"_s);
    deleted_by_2 = isSet(u"deleted_by_2"_s);
}

PRIVATE_RECORDS(Data_v_abstract_progress)
RECORDS(newsRecords, Data_user_event, Data_club_user_event, Data_club_user_event_history, Data_v_user_event_list,
        Data_v_user_event_history_list, Data_press_release, Data_v_press_release, Data_guestbook,
        Data_friend_invitation, Data_friend_invitation_highscore, Data_buddylist, Data_private_message,
        Data_gic_article)
