#include "game/records/DataClub.h"

#include "core/datas/RecordClass.h"
#include "core/util/GLocale.h"
#include "game/records/DataMatch.h"

Ref<Data_v_avatar> Data_v_avatar::getQuestionMarkLogo()
{
    constexpr int LightGrey = 0xD8D8D8;
    return newRecord<Data_v_avatar>(Value::record({{u"club_db"_s, u"-"},
                                                   {u"standard_logo_active"_s, 1},
                                                   {u"v_logo_color1"_s, LightGrey},
                                                   {u"v_logo_color2"_s, LightGrey},
                                                   {u"v_logo_filename"_s, u"standard_logo_5.swf"},
                                                   {u"v_logo_type_id"_s, 5}}));
}

Ref<Data_v_avatar> Data_v_avatar::createFromMatchData(const Data_match& match, bool bHome)
{
    Ref<Data_v_avatar> logo = make<Data_v_avatar>();
    logo->club_id = bHome ? match.club_1_id : match.club_2_id;
    logo->club_db = bHome ? match.club_1_db : match.club_2_db;
    logo->avatar = bHome ? match.club_1_avatar : match.club_2_avatar;
    logo->v_logo_filename = bHome ? match.v_standard_logo_pic_url_club1 : match.v_standard_logo_pic_url_club2;
    logo->v_logo_color1 = bHome ? match.v_standard_logo_color1_club1 : match.v_standard_logo_color1_club2;
    logo->v_logo_color2 = bHome ? match.v_standard_logo_color2_club1 : match.v_standard_logo_color2_club2;
    logo->standard_logo_active = bHome ? match.v_standard_logo_active_club1 : match.v_standard_logo_active_club2;
    return logo;
}

QString Data_v_club_master::strength11Text() const { return std::isnan(strength11) ? u"-"_s : numberText(strength11); }

void Data_jersey_type::fill(const Value& row)
{
    if (const QString name = row[u"achievement_name"_s].toText(); !name.isEmpty())
        achievement_name = GLocale::getLang(u"label_achievement_"_s + name);
}

void Data_club_config::fill(const Value& row)
{
    // Flags may come as texts, and as a flag the text "0" would be true.
    editable = row[u"editable"_s].toNumber() == 1;
}

PRIVATE_RECORDS(Data_v_avatar, Data_v_club_master)
RECORDS(clubRecords, Data_account, Data_account_club, Data_account_setting_pushnotification, Data_club,
        Data_licenced_club, Data_club_config, Data_v_club_resources, Data_v_club_features, Data_nickname,
        Data_v_captcha, Data_v_check_password, Data_stats_club, Data_logo_type, Data_jersey_type, Data_search_meta,
        Data_search_result, Data_v_club_search)
