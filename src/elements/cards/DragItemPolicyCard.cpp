#include "elements/cards/DragItemPolicyCard.h"

#include "elements/cards/GUIDragItemCard.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"

static const Data_card* cardOf(const GUIDragItem* item)
{
    return as<const GUIDragItemCard>(item) ? as<const Data_card>(item->data().get()) : nullptr;
}

bool DragItemPolicyCardDeck::checkPolicy(const GUIDragItem* item) const
{
    const Data_card* card = cardOf(item);
    return card && card->card_id == _nCardId;
}

bool DragItemPolicyCardMask::checkPolicy(const GUIDragItem* item) const
{
    const Data_card* card = cardOf(item);
    return card && checkCardData(*card);
}

bool DragItemPolicyCardMask::isOfKind(const Data_card& card) const
{
    return card.context + u'_' + card.subcategory == _sPolicyKey;
}

bool DragItemPolicyCardMask::checkCardData(const Data_card& card) const
{
    return isOfKind(card) && (!_additionalCheck || _additionalCheck(card)) && UtilsCard::isCardPlayable(card);
}
