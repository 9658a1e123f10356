#include "gamehost/world/Packs.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"

Packs::Packs(const Host& host) : _host(host), _deck(host), _purse(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData unpackBooster"_s, this, &Packs::openPacks);
    gateway.on(u"processData buyCard"_s, this, &Packs::buyCard);
    gateway.on(u"processData redeemCard"_s, this, &Packs::redeemCard);
}

void Packs::openPacks(const Call& call, Answer& answer)
{
    QList<Value> packs = _host.rows.table(u"v_card_deck_booster"_s);
    if (call.action != u"unpackAll")
        packs = _host.rows.matching(u"v_card_deck_booster"_s,
                                    Value::record({{u"boosterpack_account_id"_s, call.parameters[u"id"_s]}}));
    if (packs.isEmpty())
        return answer.refuse(u"text_host_no_pack"_s);
    // The ids of the cards that come out of the packs, and how many there are of each.
    QList<std::pair<Value, int>> found;
    for (const Value& pack : packs) {
        for (const Value& card : drawCards(pack[u"boosterpack"_s])) {
            const auto same = std::find_if(found.begin(), found.end(),
                                           [&](const auto& one) { return looselyEqual(one.first, card); });
            if (same == found.end())
                found.append({card, 1});
            else
                ++same->second;
        }
        _deck.removePack(answer, pack);
    }
    Value cards = Value::list();
    for (const auto& [card, count] : found) {
        _deck.add(answer, card, count);
        cards.append(Value::record({{u"id"_s, card}, {u"cnt"_s, count}}));
    }
    answer.add(u"v_unpacked_booster"_s, Value::record({{u"cards"_s, cards}}));
}

QList<Value> Packs::drawCards(const Value& pack)
{
    MixedDice dice(900 + _opened++);
    QList<Value> cards;
    for (const Value& part : pack[u"v_content"_s].items()) {
        const QList<Value> choice = _host.rows.matching(u"card"_s, Value::record({{u"rarity"_s, part[u"type"_s]}}));
        for (int count = part[u"num"_s].toInt(); count > 0; --count)
            cards.append(part.has(u"cardId"_s) ? part[u"cardId"_s] : dice.pick(choice)[u"card_id"_s]);
    }
    return cards;
}

void Packs::buyCard(const Call& call, Answer& answer)
{
    const Value card = call.parameters[u"cardId"_s];
    const Value offer = _host.rows.matching(u"card_shop"_s, Value::record({{u"card_id"_s, card}})).value(0);
    const bool isBundle = call.parameters[u"bundle"_s].toBool();
    if (!offer.isRecord())
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, offer[isBundle ? u"v_bundle_price"_s : u"card_price"_s].toNumber()))
        return;
    _deck.add(answer, card);
    if (isBundle)
        _deck.addPack(answer, offer[u"v_booster"_s]);
}

void Packs::redeemCard(const Call& call, Answer& answer)
{
    const Value card = _host.rows.byId(u"card"_s, call.parameters[u"cardId"_s]);
    if (card[u"subcategory"_s].toText() != u"money")
        return answer.refuse(u"text_error_general"_s);
    // "trigger_threshold" is how much a card does. For a card that is worth money it is the amount.
    if (_deck.use(answer, card[u"card_id"_s]))
        _purse.earn(answer, card[u"trigger_threshold"_s].toNumber(), {u"misc"_s});
}
