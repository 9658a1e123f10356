#pragma once

#include "core/datas/Data.h"

// News events, press releases, mails, the guest book and friends. Each COLUMN is read from the server's row; Data.h
// tells the kinds of columns. In names "cue" is short for a club's user event, and "cueh" for one of its history.

class Data_reward;
class Data_v_avatar;
class Data_v_employee_portrait;

// The column that a club's news events and quests have in common.
class Data_v_abstract_progress : public Data {
    RECORD(Data_v_abstract_progress, Data, "")
    // When the event became news, or the quest began.
    COLUMN(qint64, active_stamp)
};

// A kind of news event.
class Data_user_event : public Data {
    RECORD(Data_user_event, Data, "user_event")
    COLUMN(QString, category)
    COLUMN(QString, name)
    // The kind's id, and the same one by the name that it has in other rows.
    COLUMN(qint64, user_event_id)
    COLUMN_FROM("_id", qint64, event_id)
    // Where the event's button leads, and the key of its label without "label_".
    COLUMN(QString, go_to)
    COLUMN(QString, go_to_label)
    // From 1 on the event is highlighted; from 2 on it stays among the news until the player closes it.
    COLUMN(qint64, sticky)
    // Whether the player can choose not to see such events any more.
    COLUMN(bool, trivial)
    COLUMN(QString, event_list_icon)
    COLUMN(QString, v_filename)
    // Whether the player has collected the reward. Set by the client.
    COLUMN(bool, v_fe_bCollected)
};

// A news event of the club.
class Data_club_user_event : public Data_v_abstract_progress {
    RECORD(Data_club_user_event, Data_v_abstract_progress, "club_user_event")
    COLUMN(qint64, club_user_event_id)
    COLUMN(qint64, change_stamp)
    COLUMN(qint64, param)
    COLUMN(bool, v_is_new)
    COLUMN(bool, v_fade_in)
    COLUMN(bool, v_share_fb)
    COLUMN(Ref<Data_user_event>, data_user_event)
    // The record that the event is about; nullptr if its row brings none.
    COLUMN(Ref<Data>, dataEntity)
    // What stands in the texts for their placeholders.
    COLUMN(Value, locas)
    COLUMN(QString, text)
    COLUMN(QString, title)
    COLUMN(QString, icon)
    COLUMN_BUILT(Ref<Data_v_employee_portrait>, v_employee_portrait, IfAbsent::Keep)
    COLUMN_BUILT(QList<Ref<Data_reward>>, v_rewards, IfAbsent::Clear)
    COLUMN(QString, v_sys_event_image)
    COLUMN(QString, v_sys_event_image_pos)
    COLUMN(double, v_sys_event_image_ratio)

    // When the offer ends of which the event tells; 0 unless its row says how long the offer lasts.
    qint64 nOfferEnd = 0;

protected:
    void fill(const Value& row) override;
};

// A past news event.
class Data_club_user_event_history : public Data {
    RECORD(Data_club_user_event_history, Data, "club_user_event_history")
    COLUMN(qint64, club_id)
    // When the event became news, and when it was done with.
    COLUMN(qint64, active)
    COLUMN(qint64, passed)
    COLUMN(Ref<Data>, dataEntity)
    COLUMN_FROM("ent_table", QString, sEntTable)
    COLUMN(Ref<Data_user_event>, data_user_event)
    COLUMN(Value, locas)
    COLUMN(QString, text)
    COLUMN(QString, title)
    COLUMN(QString, icon)
    COLUMN_BUILT(Ref<Data_v_employee_portrait>, v_employee_portrait, IfAbsent::Keep)
    COLUMN_BUILT(QList<Ref<Data_reward>>, v_rewards, IfAbsent::Clear)
    COLUMN(QString, v_sys_event_image)
    COLUMN(QString, v_sys_event_image_pos)
    COLUMN(double, v_sys_event_image_ratio)

    // Returns the event as the record that it was among the current news.
    Ref<Data_club_user_event> getCUE() const;

protected:
    void fill(const Value& row) override;
};

// The club's current news.
class Data_v_user_event_list : public Data {
    RECORD(Data_v_user_event_list, Data, "v_user_event_list")
    COLUMN(QList<Ref<Data_club_user_event>>, cue_list)

protected:
    void fill(const Value& row) override;
};

// The club's past news.
class Data_v_user_event_history_list : public Data {
    RECORD(Data_v_user_event_history_list, Data, "v_user_event_history_list")
    COLUMN_BUILT(QList<Ref<Data_club_user_event_history>>, cueh_list, IfAbsent::Clear)
};

// A press release written by a manager.
class Data_press_release : public Data {
    RECORD(Data_press_release, Data, "press_release")
    COLUMN(qint64, press_release_id)
    COLUMN(qint64, account_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, header)
    COLUMN(QString, body)
    COLUMN(qint64, stamp)
    COLUMN(qint64, stamp_edited)
    COLUMN(QString, v_account_name)
};

// A press release in a league's news.
class Data_v_press_release : public Data {
    RECORD(Data_v_press_release, Data, "v_press_release")
    COLUMN(qint64, press_release_id)
    COLUMN(qint64, account_id)
    COLUMN(qint64, club_id)
    COLUMN(QString, header)
    COLUMN(QString, body)
    COLUMN(qint64, stamp)
    COLUMN(qint64, stamp_edited)
    COLUMN(QString, v_account_name)
    COLUMN(QString, type)
    COLUMN(QString, v_avatar)
    COLUMN(qint64, v_club_id)
    COLUMN(qint64, v_club_db)
    COLUMN(QString, v_club_name)
    COLUMN(QString, v_club_name_full)
    COLUMN(QString, v_standard_logo_active)
    COLUMN(qint64, v_logo_color1)
    COLUMN(qint64, v_logo_color2)
    COLUMN(QString, v_logo_filename)
    COLUMN(qint64, v_logo_type_id)
};

class Data_guestbook : public Data {
    RECORD(Data_guestbook, Data, "guestbook")
    COLUMN(qint64, guestbook_id)
    COLUMN(qint64, account_id)
    COLUMN(QString, header)
    COLUMN(QString, message)
    COLUMN(qint64, sender_account_id)
    COLUMN(QString, sender_account_name)
    COLUMN(qint64, stamp)
};

// An invitation to a friend: "ia" is who invites, "fa" the friend.
class Data_friend_invitation : public Data {
    RECORD(Data_friend_invitation, Data, "friend_invitation")
    COLUMN(qint64, friend_invitation_id)
    COLUMN(QString, hash)
    COLUMN(qint64, invite_account_id)
    COLUMN(qint64, friend_account_id)
    COLUMN(QString, invitation_state)
    COLUMN(QString, invitation_type)
    COLUMN(QString, invite_name)
    COLUMN(QString, friend_name)
    COLUMN(QString, friend_email_address)
    COLUMN(QString, message)
    COLUMN(qint64, bought_stars)
    COLUMN(bool, gained_stars)
    COLUMN(bool, gained_promopack)
    COLUMN(bool, earned_sq_spots)
    COLUMN(bool, fulfilled)
    COLUMN(qint64, creation_stamp)
    COLUMN(qint64, accept_stamp)
    COLUMN(qint64, v_ia_last_login)
    COLUMN(qint64, v_ia_activity_status)
    COLUMN(QString, v_ia_alias)
    COLUMN(Ref<Data_v_avatar>, v_ia_dataAvatar)
    COLUMN(qint64, v_fa_last_login)
    COLUMN(qint32, v_fa_activity_status)
    COLUMN(QString, v_fa_alias)
    COLUMN(Ref<Data_v_avatar>, v_fa_dataAvatar)
    COLUMN(qint64, v_career_level)

protected:
    void fill(const Value& row) override;
};

// The rewards that invitations have earned.
class Data_friend_invitation_highscore : public Data {
    RECORD(Data_friend_invitation_highscore, Data, "friend_invitation_highscore")
    COLUMN(qint64, friend_invitation_highscore_id)
    COLUMN(qint64, invite_account_id)
    COLUMN(qint64, gained_stars)
    COLUMN(qint64, gained_promopacks)
    COLUMN(qint64, earned_sq_spots)
    COLUMN(qint64, invited_friends)
    COLUMN(qint64, v_max_squad_spots)
    COLUMN(qint64, v_career_lvl_for_promopack)
    COLUMN(qint64, v_career_lvl_for_fulfillment)
    COLUMN(qint64, v_send_email_invitations)
    COLUMN(qint64, v_friend_packs_earned)
};

// An entry of the friend list, a friend request or an ignored manager.
class Data_buddylist : public Data {
    RECORD(Data_buddylist, Data, "buddylist")
    COLUMN(qint64, buddylist_id)
    COLUMN(qint64, owner_account_id)
    COLUMN(qint64, buddy_account_id)
    COLUMN(QString, buddy_alias)
    COLUMN(QString, buddy_clubname)
    COLUMN(qint64, buddy_club_id)
    COLUMN(QString, buddy_club_db)
    COLUMN(bool, v_online)
    COLUMN(QString, buddyType)
    COLUMN(QString, request_txt)
    COLUMN(qint64, timestamp)
    COLUMN(bool, invited_by_tell_a_friend)
    COLUMN(qint64, v_nickname_id)
    COLUMN_BUILT(Ref<Data_v_avatar>, dataAvatar, IfAbsent::Clear)
    COLUMN(qint64, v_no_of_clubs)
    COLUMN(QString, v_nickname)
    COLUMN(QString, v_mainClub_language)
    COLUMN(qint64, v_club_lvl)
    COLUMN(qint64, v_league_layer)
    COLUMN(qint64, v_league_division)
    COLUMN(qint64, v_league_pos)
    COLUMN(Value, v_topManager_clubs)
    COLUMN(bool, v_is_active)
    COLUMN(qint64, v_activity_status)
    COLUMN(qint64, v_strength11)
    COLUMN(qint64, v_lastlogin)

protected:
    void fill(const Value& row) override;
};

// A mail between managers: account 1 receives, account 2 writes.
class Data_private_message : public Data {
    RECORD(Data_private_message, Data, "private_message")
    COLUMN(qint64, private_message_id)
    COLUMN(QString, account_1_alias)
    COLUMN(qint64, account_1_id)
    COLUMN(QString, account_1_name)
    COLUMN(QString, account_2_alias)
    COLUMN(qint64, account_2_id)
    COLUMN(QString, account_2_name)
    COLUMN(QString, header)
    COLUMN(QString, body)
    COLUMN(qint64, stamp)
    COLUMN_FROM("new", bool, bNew)
    COLUMN(bool, deleted_by_1)
    COLUMN(bool, deleted_by_2)

protected:
    void fill(const Value& row) override;
};

// A shop article that a reward can name.
class Data_gic_article : public Data {
    RECORD(Data_gic_article, Data, "gic_article")
    COLUMN(qint64, gic_article_id)
    COLUMN(QString, name)
    COLUMN(qint64, price)
    COLUMN(QString, type)
    COLUMN(bool, enabled)
    COLUMN(bool, is_licensed)
    COLUMN(QString, licensed_item_name)
};
