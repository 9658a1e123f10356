#include "gamehost/world/Deck.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

bool Deck::canPlay(const Value& card) const
{
    const Value held = stack(card);
    // Cards that lie in a slot or are offered on the bazaar still count in the amount.
    return held.isRecord() && !held[u"card_not_usable"_s].toBool() &&
           held[u"amount"_s].toInt() > held[u"played"_s].toInt() + held[u"on_bazaar"_s].toInt();
}

bool Deck::use(Answer& answer, const Value& card)
{
    if (!canPlay(card)) {
        answer.refuse(u"text_host_no_card"_s);
        return false;
    }
    add(answer, card, -1);
    return true;
}

bool Deck::exchange(Answer& answer, const Value& old, const Value& card)
{
    if (looselyEqual(old, card))
        return true;
    if (card.toBool() && !canPlay(card)) {
        answer.refuse(u"text_host_no_card"_s);
        return false;
    }
    // The old card is one less in play, the new one is one more.
    for (const auto& [moved, by] : {std::pair(old, -1), std::pair(card, 1)}) {
        if (const Value held = stack(moved); moved.toBool() && held.isRecord()) {
            grow(held, u"played"_s, by);
            answer.notify(u"v_card_stack"_s, held);
        }
    }
    return true;
}

void Deck::spend(const Value& card)
{
    const Value held = stack(card);
    if (!held.isRecord())
        return;
    grow(held, u"amount"_s, -1);
    grow(held, u"played"_s, -1);
    _host.gateway.push(u"v_card_stack"_s, held);
}

void Deck::add(Answer& answer, const Value& card, int count)
{
    Value held = stack(card);
    if (!held.isRecord())
        held = _host.rows.add(u"v_card_stack"_s, Value::record({{u"card_id"_s, card}, {u"amount"_s, 0}}));
    grow(held, u"amount"_s, count);
    answer.notify(u"v_card_stack"_s, held);
}

void Deck::addPack(Answer& answer, const Value& kind)
{
    const QString table = u"v_card_deck_booster"_s;
    const QString id = u"boosterpack_account_id"_s;
    _host.rows.add(table, Value::record({{id, _host.rows.nextId(table, id)}, {u"boosterpack"_s, kind}}));
    tellPackCount(answer);
}

void Deck::removePack(Answer& answer, const Value& pack)
{
    _host.rows.remove(u"v_card_deck_booster"_s, pack);
    tellPackCount(answer);
}

Value Deck::stack(const Value& card) const
{
    return _host.rows.matching(u"v_card_stack"_s, Value::record({{u"card_id"_s, card}})).value(0);
}

void Deck::tellPackCount(Answer& answer) const
{
    Value amount = _host.rows.row(u"v_card_deck_booster_amount"_s);
    amount.set(u"sumBooster"_s, _host.rows.table(u"v_card_deck_booster"_s).size());
    answer.notify(u"v_card_deck_booster_amount"_s, amount);
}
