/*
 * Takes the rewards of one class from the configuration and passes them to setRewards(). The class
 * name is part of the keys, so sMastersType must be set before setData().
 */
#include "views/games/screens/cups/GUIMastersTrophyWidget.h"

#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsTrophies.h"

void GUIMastersTrophyWidget::setData(const Data_v_config_masters& config, const Data_trophy_type& trophyType)
{
    // For "gold" this reads "award_gold_rank_from" and "award_gold_rank_to".
    const auto rank = [&](const QString& sEnd) { return config.get(u"award_"_s + sMastersType + sEnd); };
    const QString sRanks =
        GLocale::getLang(u"label_im_rewards_position"_s,
                         Value::record({{u"0"_s, rank(u"_rank_from"_s)}, {u"1"_s, rank(u"_rank_to"_s)}}));
    // The order of the values counts, as setRewards() gives them to winner, finalist and
    // semi-finalists in turn.
    QList<double> aMoney;
    for (const Value& nMoney : config.awards[sMastersType].values())
        aMoney.append(nMoney.toNumber());
    setRewards(UtilsTrophies::convertTrophyTypeToTrophyDummyItem(trophyType),
               HTML::strong(sRanks) + u"<br>"_s + GLocale::getLang(u"label_im_rewards_game"_s), aMoney,
               config.award_stars[sMastersType].toNumber());
}
