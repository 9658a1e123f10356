#pragma once

#include "core/datas/Data.h"

// Cards and the packs that they come in. Each COLUMN is read from the server's row; Data.h tells the kinds of columns.

// A kind of card.
class Data_card : public Data {
    RECORD(Data_card, Data, "card")
    static constexpr Literal SUBCATEGORY_LOAN_PLAYER = u"loan_player";

    COLUMN(qint64, card_id)
    COLUMN(QString, category)
    COLUMN(QString, subcategory)
    // The card mask in which the card is played; "card_preview" if it has none.
    COLUMN(QString, context)
    COLUMN(QString, name)
    COLUMN(QString, picture)
    COLUMN(QString, rarity)
    // The size of the card's effect, for instance in days or points.
    COLUMN(double, trigger_threshold, 0)
    COLUMN(qint64, career_points)
    // The seconds until a footballer can get another card of this kind.
    COLUMN(qint64, cooldown)
    COLUMN(qint64, level)
    // What stands in the card's description for its placeholder.
    COLUMN(QString, v_desc_replacement_val)

    QString toString() const override;
};

// A card on sale, alone or in a bundle with a booster pack.
class Data_card_shop : public Data {
    RECORD(Data_card_shop, Data, "card_shop")
    COLUMN(qint64, card_shop_id)
    COLUMN(qint64, card_id)
    COLUMN(qint64, booster_amount)
    // The card's price in stars: alone, and as a part of the bundle.
    COLUMN(qint64, card_price)
    COLUMN(qint64, card_price_bundle)
    // The price of the pack as a part of the bundle, and that of the whole bundle.
    COLUMN(qint64, v_booster_price)
    COLUMN(qint64, v_bundle_price)
    // The row of the bundle's pack, a Data_boosterpack.
    COLUMN(Value, v_booster)
};

// A pack of cards, in the club's card deck, on sale or as a reward.
class Data_boosterpack : public Data {
    RECORD(Data_boosterpack, Data, "boosterpack")
    // The number of such packs.
    COLUMN(qint64, amount)
    // The gateway sends an entity here too, which nobody reads.
    COLUMN(Value, entity)
    // The reward to which the pack belongs, if it does to any.
    COLUMN(qint64, reward_id)
    COLUMN(QString, reward_type)
    // The end of a language key: "label_pack_rare" is the name that the player reads.
    COLUMN(QString, boosterpack_name)
    COLUMN(QString, type)
    COLUMN(QString, rarity)
    COLUMN(qint64, boosterpack_id)
    COLUMN(qint64, v_cards_in_pack)
    COLUMN(qint32, is_random)
    // How many ("num") of which card ("cardId"); in a random pack, of which rarity ("type").
    COLUMN_CLEARED(Value, v_content, Value::list())
};

// An unopened pack in the club's card deck.
class Data_v_card_deck_booster : public Data {
    RECORD(Data_v_card_deck_booster, Data, "v_card_deck_booster")
    COLUMN(qint64, boosterpack_account_id)
    COLUMN_BUILT(Ref<Data_boosterpack>, boosterpack, IfAbsent::Blank)
};

// How many unopened packs the club has.
class Data_v_card_deck_booster_amount : public Data {
    RECORD(Data_v_card_deck_booster_amount, Data, "v_card_deck_booster_amount")
    COLUMN(qint32, sumBooster)
};

// How many cards of one kind the club has, and how many of them were played or are on sale.
class Data_v_card_stack : public Data {
    RECORD(Data_v_card_stack, Data, "v_card_stack")
    COLUMN(qint64, amount)
    COLUMN(qint64, played)
    COLUMN(qint64, on_bazaar)
    COLUMN(qint64, card_id)
    COLUMN(bool, is_hidden)
    // Whether the club already uses as many of these cards as it may: max_cards_allowed_for_club.
    COLUMN(bool, card_not_usable)
    // The clubs for which the cards can be played.
    COLUMN(QString, allowed_club_names)
    COLUMN(qint64, max_cards_allowed_for_club)

    qint64 getPlayableCardAmount() const;
};

// The content of the opened packs.
class Data_v_unpacked_booster : public Data {
    RECORD(Data_v_unpacked_booster, Data, "v_unpacked_booster")
    COLUMN_CLEARED(Value, cards)
};
