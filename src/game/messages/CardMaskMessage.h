#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the open card mask, the window in which a card is played. Their data are a record: index (of
// the card's slot), cardId (0 takes the card out), category (the kind of mask), and what else that kind needs.
struct CardMaskMessage {
    // A card was played. The record also has the answer's records, as responseData. Who shows the card's effect listens
    // with priority 1, and so hears of it before the mask does.
    static constexpr Literal CARD_APPLIED_SUCCESSFULLY = u"cardAppliedSuccessfully";
    // A card was refused.
    static constexpr Literal APPLY_CARD_FAILED = u"applyCardFailed";
};
