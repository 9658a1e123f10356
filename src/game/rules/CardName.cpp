/*
 * Looks up a card's long name and, only if the card has a rarity, puts both translated parts into
 * a second text.
 */
#include "game/rules/CardName.h"

#include "core/util/GLocale.h"
#include "game/records/DataCard.h"

QString CardName::withRarity(const Data_card& card)
{
    const QString sName = GLocale::getLang(u"label_card_"_s + card.name + u"_long"_s);
    if (card.rarity.isEmpty())
        return sName;
    return GLocale::getLang(
        u"label_cardname_with_rarity_return"_s,
        Value::record({{u"cardname"_s, sName}, {u"rarity"_s, GLocale::getLang(u"label_rarity_"_s + card.rarity)}}));
}
