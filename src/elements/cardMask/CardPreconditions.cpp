#include "elements/cardMask/CardPreconditions.h"

#include "core/util/GLocale.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"

QString CardPreconditions::whyNotPlayable(const Data_card& card)
{
    if (!UtilsCard::isCardPlayable(card)) {
        const Data_v_card_stack* stack = UtilsCard::getStack(card);
        return GLocale::getLang(u"text_cardlimiterror"_s,
                                Value::record({{u"0"_s, stack ? stack->max_cards_allowed_for_club : 0}}));
    }
    const int nScouting = UtilsViewScreen::isDisabled(u"youth_youthScouting"_s, u"disable_functionality"_s);
    if (nScouting < 0 || card.context != KQ_Enum_CardMaskContext::YOUTHPLAYER_SCOUTING)
        return {};
    // The server says it in its own words, or not at all.
    const QString sMessage = DataStorage::dataDisabledViews()->vectDisabled[nScouting]->sMessage;
    return sMessage.isNull() ? u""_s : sMessage;
}
