#include "elements/cardMask/CardPreconditions.h"

#include "core/util/GLocale.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsViewScreen.h"

QString CardPreconditions::whyNotPlayable(const Data_card& card)
{
    if (!UtilsCard::isCardPlayable(card)) {
        const Data_v_card_stack* stack = UtilsCard::getStack(card);
        return GLocale::getLang(u"text_cardlimiterror"_s,
                                Value::record({{u"0"_s, stack ? stack->max_cards_allowed_for_club : 0}}));
    }
    return card.context == KQ_Enum_CardMaskContext::YOUTHPLAYER_SCOUTING || card.name == u"scouting"
               ? UtilsViewScreen::whyDisabled(u"youth_youthScouting"_s)
               : QString();
}
