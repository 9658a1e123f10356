#include "views/games/screens/masters/GUIMastersRewardTab.h"

#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "views/games/elements/cups/GUICupsBasicTabFooter.h"
#include "views/games/screens/masters/GUIMastersBasicTab.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

void GUIMastersRewardTab::init()
{
    GUICupsRewardTab::init();
    _nLowerType = GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_SILVER;
}

void GUIMastersRewardTab::setData(const GUIMastersDataModel& model)
{
    fill(*_trophyUpper, model, GUI_Enum_Masters::MASTERS_TYPE_GOLD);
    fill(*_trophyLower, model, GUI_Enum_Masters::MASTERS_TYPE_SILVER);
    _footer->setData(model.bCurrentLeagueGroupIsOwn ? GUIMastersBasicTab::leaguePlaceInfo() : QString(),
                     GUIMastersBasicTab::firstMatchInfo(*model.config));
}

void GUIMastersRewardTab::fill(GUICupsTrophyWidget& widget, const GUIMastersDataModel& model,
                               const QString& sMastersType)
{
    const Data_v_config_masters& config = *model.config;
    const auto limit = [&](const QString& sEnd) { return config.get(u"award_"_s + sMastersType + sEnd); };
    const QString sRanks =
        GLocale::getLang(u"label_im_rewards_position"_s,
                         Value::record({{u"0"_s, limit(u"_rank_from"_s)}, {u"1"_s, limit(u"_rank_to"_s)}}));
    QList<double> aMoney;
    for (const Value& nMoney : config.awards[sMastersType].values())
        aMoney.append(nMoney.toNumber());
    widget.setRewards(model.trophyOf(sMastersType),
                      HTML::strong(sRanks) + u"<br>"_s + GLocale::getLang(u"label_im_rewards_game"_s), aMoney,
                      config.award_stars[sMastersType].toNumber());
}
