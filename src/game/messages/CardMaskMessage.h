#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the open card mask, the window in which a card is played.
struct CardMaskMessage {
    // A card is to be applied. The data are a record of index (of the card's slot), cardId (0 takes the card out),
    // category (the kind of mask), and what else that kind needs.
    static constexpr Literal APPLY_CARD = u"applyCard";
    // A card was applied. The data are the record of APPLY_CARD, with the answer's records as responseData. A
    // listener that shows the card's effect has priority 1, ahead of the mask itself.
    static constexpr Literal CARD_APPLIED_SUCCESSFULLY = u"cardAppliedSuccessfully";
    // A card was refused. The data are the answer's records.
    static constexpr Literal APPLY_CARD_FAILED = u"applyCardFailed";
};
