/*
 * Turns a layer into the rewards of the cup it plays for. The same test picks awards and heading,
 * so that they belong together.
 */
#include "views/games/screens/cup/GUICupTrophyWidget.h"

#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsCups.h"
#include "views/games/screens/cup/CupTrophies.h"

void GUICupTrophyWidget::setData(const Data_v_config_national_cup& config, int nLayer)
{
    const bool bLower = UtilsCups::bIsLowerCup(nLayer);
    QList<double> aMoney;
    // The config holds the awards as a Value, while setRewards() takes plain numbers, in the same
    // order.
    for (const Value& nMoney : (bLower ? config.awards_7_8 : config.awards_1_6).values())
        aMoney.append(nMoney.toNumber());
    setRewards(cupTrophyOf(config, nLayer),
               HTML::strong(GLocale::getLang(bLower ? u"label_cup_lower_layers"_s : u"label_cup_upper_layers"_s)),
               aMoney);
}
