/*
 * Puts the trophies and awards of the upper and the lower cup side by side, whichever cup is on
 * view. Only the footer depends on that cup.
 */
#include "views/games/screens/cup/GUICupRewardTab.h"

#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataCareer.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsCups.h"
#include "game/stores/DataStorage.h"
#include "views/games/elements/cups/GUICupsBasicTabFooter.h"
#include "views/games/screens/cup/GUICupDataModel.h"

void GUICupRewardTab::setData(const GUICupDataModel& model)
{
    // One layer is enough to name a cup: layer 1 stands for the upper one, and the first layer
    // behind its last for the lower one.
    constexpr int UpperLayer = 1, LowerLayer = UtilsCups::LAST_LAYER_OF_FIRST_CUP + 1;
    _trophyUpper->setRewards(model.trophyOf(UpperLayer), HTML::strong(GLocale::getLang(u"label_cup_upper_layers"_s)),
                             model.awardsOf(UpperLayer));
    _trophyLower->setRewards(model.trophyOf(LowerLayer), HTML::strong(GLocale::getLang(u"label_cup_lower_layers"_s)),
                             model.awardsOf(LowerLayer));
    const auto& league = DataStorage::dataLeague();
    // The line about the own layer stays empty for a foreign cup, or while no league is stored.
    const QString sLayer = model.bCurrentCupIsOwn && league
                               ? GLocale::getLang(u"label_yourlayer"_s, Value::record({{u"layer"_s, league->layer}}))
                               : QString();
    _footer->setData(sLayer, GLocale::getLang(u"text_cupreward"_s));
}
