/*
 * Makes the emblem for an unknown club, reads a club's configuration and lists the club records.
 */
#include "datas/DataClub.h"

#include "core/datas/RecordClass.h"

Ref<Data_v_avatar> Data_v_avatar::getQuestionMarkLogo()
{
    constexpr int LightGrey = 0xD8D8D8;
    // With standard_logo_active at 1, GUIAvatar takes this emblem neither for nobody's nor for an
    // uploaded picture, and draws it as a design. Both colours are the same, so ground and pattern
    // get one grey.
    return newRecord<Data_v_avatar>(Value::record({{u"club_db"_s, u"-"},
                                                   {u"standard_logo_active"_s, 1},
                                                   {u"v_logo_color1"_s, LightGrey},
                                                   {u"v_logo_color2"_s, LightGrey},
                                                   {u"v_logo_filename"_s, u"standard_logo_5.swf"},
                                                   {u"v_logo_type_id"_s, 5}}));
}

void Data_club_config::fill(const Value& row)
{
    Data::fill(row);
    // Only a number of exactly 1 gives true; 0 or 2 gives false.
    editable = row[u"editable"_s].toNumber() == 1;
}

PRIVATE_RECORDS(Data_v_avatar, Data_v_club_master)
RECORDS(clubRecords, Data_account, Data_account_club, Data_account_setting_pushnotification, Data_club,
        Data_licenced_club, Data_club_config, Data_v_club_resources, Data_v_club_features, Data_nickname,
        Data_v_captcha, Data_v_check_password, Data_stats_club, Data_logo_type, Data_jersey_type, Data_search_meta,
        Data_search_result, Data_v_club_search)
