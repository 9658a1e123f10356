#pragma once

#include "runtime/base/Literal.h"

// Messages on the bus of the open card mask. A card is applied by a record of index (of its slot), cardId (0 takes the
// card out) and category (the kind of mask), and of what else that kind needs.
struct CardMaskMessage {
    static constexpr Literal APPLY_CARD = u"applyCard";
    // A card was applied. The data are the record that applied it, with the answer's records as responseData. A
    // listener that shows the card's effect has priority 1, ahead of the mask itself.
    static constexpr Literal CARD_APPLIED_SUCCESSFULLY = u"cardAppliedSuccessfully";
    // A card was refused. The data are the answer's records.
    static constexpr Literal APPLY_CARD_FAILED = u"applyCardFailed";
};
