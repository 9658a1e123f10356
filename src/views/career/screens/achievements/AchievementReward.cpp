/*
 * Turns a reward into a picture and a translated name. Stars are told by the reward's type,
 * everything else by the class of the record that it carries, tried one after the other.
 */
#include "views/career/screens/achievements/AchievementReward.h"

#include "core/util/GLocale.h"
#include "game/records/DataCard.h"
#include "game/records/DataCareer.h"
#include "game/records/DataClub.h"
#include "game/records/DataReward.h"
#include "game/rules/CardName.h"

AchievementReward AchievementReward::of(const Data_reward& reward)
{
    const auto text = [](const QString& sLocaId, const QString& sPlaceholder, const Value& oValue) {
        return GLocale::getLang(sLocaId, Value::record({{sPlaceholder, oValue}}));
    };
    // Decided before the record is looked at, since stars need only the type and the amount.
    if (reward.reward_type == u"stars")
        return {u"icons/header_star.swf"_s, text(u"label_starsamount"_s, u"0"_s, reward.amount)};
    const Ref<Data>& thing = reward.v_dataEntity;
    // The pack's name is part of the text key: a pack named "x" is looked up as label_pack_x.
    if (const auto* pack = as<Data_boosterpack>(thing))
        return {u"icons/cd_unpack.swf"_s, GLocale::getLang(u"label_pack_"_s + pack->boosterpack_name)};
    if (const auto* card = as<Data_card>(thing))
        return {u"icons/cd_unpack.swf"_s, CardName::withRarity(*card)};
    // Translated in two steps: first the nickname by its own key, then the sentence that takes the
    // result in.
    if (const auto* nickname = as<Data_nickname>(thing))
        return {u"icons/achievements_reward_nickname.swf"_s,
                text(u"label_nickname_colon_value"_s, u"nickname"_s,
                     GLocale::getLang(u"label_nick_"_s + nickname->english_name))};
    if (const auto* trophy = as<Data_trophy_type>(thing))
        return {u"menu/ab_cup.swf"_s, GLocale::getLang(u"label_trophy_"_s + trophy->name)};
    if (const auto* logo = as<Data_logo_type>(thing))
        return {u"icons/achievements_reward_logo.swf"_s,
                text(u"label_logostandard"_s, u"number"_s, logo->logo_type_id)};
    if (const auto* jersey = as<Data_jersey_type>(thing))
        return {u"icons/achievements_reward_jersey.swf"_s,
                text(u"label_shirtdesign"_s, u"0"_s, jersey->jersey_type_id)};
    // Both strings stay null, and buildRibbons() leaves out a reward whose sImage is null.
    return {};
}
