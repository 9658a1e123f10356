#include "gamehost/world/Lottery.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/News.h"

#include <cmath>

namespace {

// For so many seconds the client shows that a raffle is being drawn.
constexpr int DrawingTime = 10;

// Whether the prize makes one of the club's footballers better.
bool isUpvaluation(const Value& prize) { return prize[u"type"_s].toText() == u"upvaluation"; }

} // namespace

Lottery::Lottery(const Host& host, const News& news) : _host(host), _news(news), _purse(host), _rewards(host)
{
    // The player begins with one card.
    addScratchCard();
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData buyLotteryBoothTicket"_s, this, &Lottery::buyScratchCards);
    gateway.on(u"setElement lottery_booth_ticket scratch"_s, this, &Lottery::scratch);
    gateway.on(u"setElement lottery_booth_ticket redeem"_s, this, &Lottery::redeem);
    gateway.on(u"processData refreshLottery"_s, [this](const Call&, Answer& answer) {
        answer.notify(u"v_config_lottery_booth"_s, _host.rows.row(u"v_config_lottery_booth"_s));
    });
}

void Lottery::moveOn()
{
    drawRaffles();
    giveFreeScratchCard();
}

// A raffle is open until its time has come. Then it is being drawn for a while, and only after that it has a winner.
void Lottery::drawRaffles()
{
    const double now = _host.time();
    for (Value raffle : _host.rows.matching(u"tombola"_s, Value::record({{u"status"_s, u"open"}}))) {
        if (raffle[u"stamp_drawing"_s].toNumber() > now)
            continue;
        raffle.set(u"status"_s, u"drawing");
        _host.gateway.push(u"tombola"_s, raffle);
    }
    for (Value raffle : _host.rows.matching(u"tombola"_s, Value::record({{u"status"_s, u"drawing"}}))) {
        if (raffle[u"stamp_drawing"_s].toNumber() + DrawingTime > now)
            continue;
        draw(raffle);
        _host.gateway.push(u"tombola"_s, raffle);
        // All else of the next raffle is the table's default.
        const double next = days::startOf(now) + days::Day;
        _host.gateway.push(u"tombola"_s, _host.rows.add(u"tombola"_s, Value::record({{u"stamp_drawing"_s, next}})));
        _host.gateway.outdate(u"getData"_s, u"tombola"_s);
    }
}

void Lottery::giveFreeScratchCard() const
{
    const double now = _host.time();
    Value booth = _host.rows.row(u"v_config_lottery_booth"_s);
    if (now < booth[u"next_free_ticket_stamp"_s].toNumber())
        return;
    booth.set(u"next_free_ticket_stamp"_s, days::startOf(now) + days::Day);
    _host.gateway.push(u"v_config_lottery_booth"_s, booth);
    _host.gateway.push(u"lottery_booth_ticket"_s, addScratchCard());
}

void Lottery::countVisit() const
{
    grow(_host.rows.row(u"v_tombola_ticket_amount"_s), u"amount"_s, 1);
    _host.gateway.outdate(u"getData"_s, u"tombola"_s);
}

// The more tickets the player has, the likelier he wins. They are gone once he has won.
void Lottery::draw(Value raffle)
{
    constexpr int OtherTickets = 1000;
    Value tickets = _host.rows.row(u"v_tombola_ticket_amount"_s);
    const int own = tickets[u"amount"_s].toInt();
    Dice dice(raffle[u"tombola_id"_s].toUInt());
    // The first row is the player's club, so this is another one.
    const Value other = dice.pick(_host.rows.table(u"club"_s).mid(1));
    const bool isOwn = dice.roll(1, OtherTickets + own) <= own;
    const Value winner = isOwn ? _host.rows.row(u"club.own"_s) : other;
    raffle.set(u"status"_s, u"finished");
    raffle.set(u"v_club"_s, winner);
    raffle.set(u"v_account"_s, _host.rows.byId(u"account"_s, winner[u"account_id"_s]));
    if (!isOwn)
        return;
    const Value prize = raffle[u"v_dataTombolaPrize"_s];
    tickets.set(u"amount"_s, 0);
    _rewards.collect(
        Value::list({Value::record({{u"reward_type"_s, prize[u"type"_s]}, {u"amount"_s, prize[u"amount"_s]}})}));
    _news.tell(newsOf({.name = u"tombola_pull"_s, .category = u"lottery"_s, .icon = u"MENU__AB_LOTTERY"_s},
                      Value::record(), Value::record({{u"ent_table"_s, u"tombola"}, {u"ent"_s, raffle}})));
}

Value Lottery::addScratchCard() const
{
    const int number = int(_host.rows.table(u"lottery_booth_ticket"_s).size());
    // Keeps these dice apart from others whose seeds are small numbers too.
    constexpr quint32 Seed = 640;
    const Value prize =
        MixedDice(Seed + quint32(number)).draw(_host.rows.table(u"lottery_booth_prize"_s), u"host_chance"_s);
    return _host.rows.add(
        u"lottery_booth_ticket"_s,
        Value::record({{u"status"_s, u"created"},
                       {u"type"_s, prize[u"type"_s]},
                       {u"foreign_id"_s, isUpvaluation(prize) ? prize[u"host_player"_s] : prize[u"foreign_id"_s]},
                       {u"value"_s, prize[u"amount"_s]},
                       {u"v_dataLotteryBoothPrize"_s, prize}}));
}

Value Lottery::scratchCardOf(const Call& call, const QString& status) const
{
    const Value row = _host.rows.byId(u"lottery_booth_ticket"_s, call.rowId());
    return row[u"status"_s].toText() == status ? row : Value();
}

Value Lottery::footballerOf(Value card) const
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    const Value named = _host.rows.byId(u"player"_s, card[u"foreign_id"_s]);
    if (looselyEqual(named[u"club_id"_s], own))
        return named;
    const QList<Value> squad = _host.rows.matching(u"player"_s, Value::record({{u"club_id"_s, own}}));
    const Value other = MixedDice(card[u"lottery_booth_ticket_id"_s].toUInt()).pick(squad);
    card.set(u"foreign_id"_s, other[u"player_id"_s]);
    return other;
}

void Lottery::buyScratchCards(const Call& call, Answer& answer)
{
    const int amount = call.parameters[u"amount"_s].toInt();
    const Value price = _host.rows.row(u"v_config_lottery_booth"_s)[u"price_lottery_booth_ticket_%1"_s.arg(amount)];
    if (price.isNone())
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, price.toNumber()))
        return;
    for (int bought = 0; bought < amount; ++bought) {
        const Value card = addScratchCard();
        answer.add(u"lottery_booth_ticket"_s, card);
        answer.notify(u"lottery_booth_ticket"_s, card);
    }
}

void Lottery::scratch(const Call& call, Answer& answer)
{
    Value card = scratchCardOf(call, u"created"_s);
    if (!card.isRecord())
        return answer.refuse(u"text_error_general"_s);
    card.set(u"status"_s, u"scratched");
    if (isUpvaluation(card))
        footballerOf(card);
    answer.notify(u"lottery_booth_ticket"_s, card);
}

void Lottery::redeem(const Call& call, Answer& answer)
{
    Value card = scratchCardOf(call, u"scratched"_s);
    if (!card.isRecord())
        return answer.refuse(u"text_error_general"_s);
    card.set(u"status"_s, u"redeemed");
    const Value prize = card[u"v_dataLotteryBoothPrize"_s];
    if (isUpvaluation(prize)) {
        // The prize is counted in hundredths of a point.
        Value player = footballerOf(card);
        grow(player, u"prop_"_s + prize[u"subtype"_s].toText(), card[u"value"_s].toNumber() / 100);
        answer.notify(u"player"_s, player);
    } else {
        _rewards.give(answer, card[u"type"_s].toText(), card[u"value"_s].toInt(), card[u"foreign_id"_s]);
    }
    answer.notify(u"lottery_booth_ticket"_s, card);
}
