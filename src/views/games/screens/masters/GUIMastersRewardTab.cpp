#include "views/games/screens/masters/GUIMastersRewardTab.h"

#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "views/games/screens/cups/GUICupsBasicTabFooter.h"
#include "views/games/screens/cups/GUIMastersTrophyWidget.h"
#include "views/games/screens/masters/GUIMastersBasicTab.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"

static constexpr double Margin = 10;

void GUIMastersRewardTab::build()
{
    _footer = make<GUICupsBasicTabFooter>(getContent());
    _footer->setSize(_width);
    _footer->move(0, _height - _footer->height());
    _trophyGold = buildWidget(GUI_Enum_Masters::MASTERS_TYPE_GOLD, 0);
    _trophySilver = buildWidget(GUI_Enum_Masters::MASTERS_TYPE_SILVER, _trophyGold->height() + Margin);
}

Ref<GUIMastersTrophyWidget> GUIMastersRewardTab::buildWidget(const QString& sMastersType, double y)
{
    const bool bGold = sMastersType == GUI_Enum_Masters::MASTERS_TYPE_GOLD;
    Ref<GUIMastersTrophyWidget> widget = make<GUIMastersTrophyWidget>(getContent());
    widget->sMastersType = sMastersType;
    widget->nTrophyWidgetType =
        bGold ? GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_GOLD : GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_SILVER;
    widget->bTrophyLeft = bGold;
    widget->setSize(_width - 2 * Margin, (_footer->y() - 2 * Margin) / 2);
    widget->move(Margin, y);
    return widget;
}

void GUIMastersRewardTab::setData(const GUIMastersDataModel& dataModel)
{
    const Data_v_config_masters& config = *dataModel.config;
    _trophyGold->setData(config, *config.im_cup_trophy_type_gold);
    _trophySilver->setData(config, *config.im_cup_trophy_type_silver);
    _footer->setData(dataModel.bCurrentLeagueGroupIsOwn ? GUIMastersBasicTab::leaguePosition() : QString(),
                     GUIMastersBasicTab::deadline(config));
}
