#include "views/games/screens/cup/GUICupRewardTab.h"

#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsCups.h"
#include "game/stores/DataStorage.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cup/GUICupTrophyWidget.h"
#include "views/games/screens/cups/GUICupsBasicTabFooter.h"

void GUICupRewardTab::build()
{
    constexpr double Margin = 10;
    _footer = make<GUICupsBasicTabFooter>(getContent());
    _footer->setSize(_width);
    _footer->move(0, _height - _footer->height());
    double y = 0;
    for (Ref<GUICupTrophyWidget>* widget : {&_trophyUpper, &_trophyLower}) {
        *widget = make<GUICupTrophyWidget>(getContent());
        (*widget)->bTrophyLeft = widget == &_trophyUpper;
        (*widget)->setSize(_width - 2 * Margin, (_footer->y() - 2 * Margin) / 2);
        (*widget)->move(Margin, y);
        y += (*widget)->height() + Margin;
    }
}

void GUICupRewardTab::setData(const GUICupDataModel& dataModel)
{
    _trophyUpper->setData(*dataModel.config, 1);
    _trophyLower->setData(*dataModel.config, UtilsCups::LAST_LAYER_OF_FIRST_CUP + 1);
    const auto& league = DataStorage::dataLeague();
    const QString sLayer = dataModel.bCurrentCupIsOwn && league
                               ? GLocale::getLang(u"label_yourlayer"_s, Value::record({{u"layer"_s, league->layer}}))
                               : QString();
    _footer->setData(sLayer, GLocale::getLang(u"text_cupreward"_s));
}
