/*
 * Writes a card as text and counts the cards of a stack that are still free to play.
 */
#include "game/records/DataCard.h"

#include "core/datas/RecordClass.h"

QString Data_card::toString() const
{
    return u"card_id : %1\ncategory : %2\nname : %3\npicture : %4\nrarity : %5"_s.arg(QString::number(card_id),
                                                                                      category, name, picture, rarity);
}

// Of 5 cards with 2 played and 1 on sale, 2 are left; a negative difference gives 0.
qint64 Data_v_card_stack::getPlayableCardAmount() const { return std::max<qint64>(amount - played - on_bazaar, 0); }

RECORDS(cardRecords, Data_card, Data_card_shop, Data_boosterpack, Data_v_card_deck_booster,
        Data_v_card_deck_booster_amount, Data_v_card_stack, Data_v_unpacked_booster)
