#include "gamehost/world/Transfers.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/News.h"
#include "gamehost/world/Perks.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <QSet>

#include <algorithm>
#include <cmath>

namespace {

constexpr int Minute = 60;
constexpr int Hour = 60 * Minute;
constexpr int Day = 24 * Hour;
constexpr int ShownBids = 5, FirstAuctions = 64;
constexpr bool IsFollowed = true;

bool isWithin(const Value& number, const Value& range)
{
    // A limit that the filter lacks is not a number. Every comparison with it is false, so it keeps nobody out.
    return !(number.toNumber() < range[u"min"_s].toNumber()) && !(number.toNumber() > range[u"max"_s].toNumber());
}

bool fits(const Value& player, const Value& filter)
{
    for (const auto& [column, wish] : filter.members()) {
        const bool isFitting = column == u"age" || column == u"strength" ? isWithin(player[column], wish)
                               : column == u"type" ? looselyEqual(player[u"position"_s], wish[u"position"_s])
                                                   : looselyEqual(player[column], wish);
        if (!isFitting)
            return false;
    }
    return true;
}

} // namespace

Transfers::Transfers(const Host& host, Squads& squads, const News& news)
    : _host(host),
      _squads(squads),
      _news(news),
      _purse(host)
{
    _lastRivalTurn = _host.time();
    startFirstAuctions();
    makeUpHistory();

    Gateway& gateway = _host.gateway;
    gateway.on(u"getData transferSearch"_s, this, &Transfers::answerSearch);
    gateway.on(u"getData transfersWatchlist"_s, this, &Transfers::answerWatchlist);
    gateway.on(u"setElement transfer_watchlist set"_s,
               [this](const Call& call, Answer& answer) { setFollowed(call, answer, IsFollowed); });
    gateway.on(u"setElement transfer_watchlist delete"_s,
               [this](const Call& call, Answer& answer) { setFollowed(call, answer, !IsFollowed); });
    gateway.on(u"setElement transferplayer agent_bid"_s, this, &Transfers::bid);
    // Other clubs get a chance to bid whenever the client asks for news.
    gateway.on(u"processData tick"_s, [this](const Call&, Answer&) {
        constexpr double LongAgo = 0;
        _lastRivalTurn = LongAgo;
        moveOn();
    });
}

void Transfers::answerSearch(const Call& call, Answer& answer) const
{
    QList<Value> found = _host.rows.table(u"transferplayer"_s);
    const double now = _host.time();
    found.removeIf([&](const Value& player) {
        return player[u"transfer_stamp"_s].toNumber() <= now || !fits(player, call.parameters[u"filter"_s]);
    });
    std::stable_sort(found.begin(), found.end(), [](const Value& a, const Value& b) {
        return a[u"transfer_stamp"_s].toNumber() < b[u"transfer_stamp"_s].toNumber();
    });
    answer.meta.set(u"foundRows"_s, found.size());
    for (const Value& player : found.mid(call.parameters[u"offset"_s].toUInt(), call.parameters[u"limit"_s].toUInt()))
        answer.add(u"transferplayer"_s, player);
}

void Transfers::answerWatchlist(const Call& call, Answer& answer) const
{
    if (call.action == u"onlyConfig")
        return answer.add(u"result"_s, Value::record({{u"value"_s, Value::record({{u"config"_s, presentRules()}})}}));
    for (const Value& player : _host.rows.table(u"transferplayer"_s)) {
        const bool isBid = player[u"v_bid"_s].toBool();
        const Value id = player[u"transferplayer_id"_s];
        if (isBid || player[u"v_observe"_s].toBool())
            answer.add(u"transfer_watchlist"_s, Value::record({{u"transfer_watchlist_id"_s, id},
                                                               {u"transferplayer_id"_s, id.toText()},
                                                               {u"club_id"_s, call.parameters[u"club_id"_s]},
                                                               {u"type"_s, isBid ? u"bid"_s : u"watch"_s},
                                                               {u"type_bid"_s, int(isBid)},
                                                               {u"type_watch"_s, int(!isBid)},
                                                               {u"v_transferplayer"_s, player}}));
    }
}

void Transfers::setFollowed(const Call& call, Answer& answer, bool isFollowed)
{
    Value player = _host.rows.byId(u"transferplayer"_s, call.parameters[u"transferplayer_id"_s]);
    const Value rules = presentRules();
    const int most = rules[u"max_transfer_player_observe"_s].toInt();
    // Auctions that are over don't count.
    const bool isListFull = rules[u"actual_observed_transfer_player"_s].size() >= most;
    if (!player.isRecord() || (isFollowed && isListFull))
        return answer.refuse(u"text_error_general"_s);
    if (isFollowed)
        dropEndedAuction(most);
    // The type is "bid" only when the player takes an auction off the list of those in which he has bid.
    player.set(call.parameters[u"type"_s].toText() == u"bid" ? u"v_bid"_s : u"v_observe"_s, isFollowed);
    answer.notify(u"transferplayer"_s, player);
}

void Transfers::dropEndedAuction(int mostFollowed)
{
    QList<Value> followed = _host.rows.matching(u"transferplayer"_s, Value::record({{u"v_observe"_s, true}}));
    if (followed.size() < mostFollowed)
        return;
    const auto over = std::ranges::find_if(followed, [](const Value& other) { return other[u"finished"_s].toBool(); });
    if (over != followed.end())
        over->set(u"v_observe"_s, false);
}

void Transfers::bid(const Call& call, Answer& answer)
{
    Value auction = _host.rows.byId(u"transferplayer"_s, call.rowId());
    const Value club = _host.rows.row(u"club.own"_s);
    const double amount = call.parameters[u"bid"_s].toNumber();
    if (!auction.isRecord() || auction[u"transfer_stamp"_s].toNumber() <= _host.time())
        return answer.refuse(u"text_host_auction_ended"_s);
    if (!canSign(auction))
        return answer.refuse(u"text_error_general"_s);
    if (!(amount >= minimumBid(auction)))
        return answer.refuse(u"text_host_bid_too_low"_s);
    // What is laid aside for this auction already need not be paid again.
    if (amount - _reserved.value(auction[u"transferplayer_id"_s].toUInt()) > club[u"money"_s].toNumber())
        return answer.refuse(u"text_host_no_money"_s);
    const bool isLeading = looselyEqual(auction[u"bidder_club_id"_s], club[u"club_id"_s]);
    if (!isLeading && _squads.freePlaces(club) <= 0)
        return answer.refuse(u"text_host_squad_full"_s);

    // Is 0 where no other club has bid: nobody's agent can answer then.
    const double rivalLimit = _rivalLimits.value(auction[u"transferplayer_id"_s].toUInt());
    const Value rival = _host.rows.byId(u"club"_s, auction[u"bidder_club_id"_s]);
    auction.set(u"v_bid"_s, true);
    auction.set(u"v_observe"_s, false);
    // The amount is the most that the player's agent may bid. The agent bids no more than it takes to lead.
    if (isLeading) {
        auction.set(u"agent_max_bid"_s, amount);
    } else if (amount <= rivalLimit) {
        enterBid(auction, club, amount);
        enterBid(auction, rival, std::min(rivalLimit, raised(amount)));
        tellOutbid(auction);
    } else {
        // The rival's agent has bid up to his limit before he gives in. The list of bids shows that.
        if (rivalLimit > auction[u"act_bid"_s].toNumber())
            enterBid(auction, rival, rivalLimit);
        enterBid(auction, club, std::min(nextBid(auction), amount), amount);
    }
    if (const double back = updateReserve(auction); back != 0)
        _purse.earn(answer, back, {u"reserved"_s, nameOf(auction)});
    answer.notify(u"transferplayer"_s, auction);
}

void Transfers::withdrawOwnBids()
{
    const Value own = _host.rows.row(u"club.own"_s);
    // A rival takes over the bids that led, at the same price.
    for (const Value& auction : _squads.auctionsLedBy(own))
        enterBid(auction, rivalIn(auction), auction[u"act_bid"_s].toNumber());
    for (Value auction : _host.rows.table(u"transferplayer"_s)) {
        auction.set(u"v_bid"_s, false);
        auction.set(u"v_observe"_s, false);
        // The list keeps the other clubs' bids, which move up.
        Value bids = Value::record();
        int rank = 0;
        for (const Value& bid : auction[u"last_bids"_s].values()) {
            if (!looselyEqual(bid[u"club_id"_s], own[u"club_id"_s]))
                bids.set(QString::number(++rank), bid);
        }
        auction.set(u"last_bids"_s, bids);
    }
    // Pays nothing back: the new manager begins with money of his own.
    _reserved.clear();
}

void Transfers::moveOn()
{
    // Notes anew whom the club can sign, once its office allows another strength.
    const double strongest = perks::strongestSigning(_host.rows);
    if (std::exchange(_strongestSigning, strongest) != strongest) {
        for (Value auction : _host.rows.table(u"transferplayer"_s))
            auction.set(u"v_has_valid_strength"_s, canSign(auction));
    }
    const double now = _host.time();
    const bool mayRivalsBid = now - _lastRivalTurn > Hour / 2;
    if (mayRivalsBid)
        _lastRivalTurn = now;
    for (const Value& auction : _host.rows.table(u"transferplayer"_s)) {
        const double end = auction[u"transfer_stamp"_s].toNumber();
        const bool isFollowed = auction[u"v_observe"_s].toBool() || auction[u"v_bid"_s].toBool();
        if (auction[u"finished"_s].toBool()) {
            if (end + (isFollowed ? 7 * Day : Day) <= now)
                _host.rows.remove(u"transferplayer"_s, auction);
            continue;
        }
        if (end <= now) {
            endAuction(auction);
            continue;
        }
        // These dice fall anew every ten seconds.
        Dice dice(quint32(now / 10) + auction[u"transferplayer_id"_s].toUInt());
        if (mayRivalsBid && isFollowed && dice.happens(15))
            letRivalBid(auction);
    }
}

void Transfers::letRivalBid(Value auction)
{
    const Value own = _host.rows.row(u"club.own"_s);
    const double next = nextBid(auction);
    const quint32 id = auction[u"transferplayer_id"_s].toUInt();
    // The footballer is worth the same to the others at each of their turns.
    const double worth = std::floor(auction[u"mv"_s].toNumber() * MixedDice(id).roll(80, 150) / 100);
    const double limit = std::max(_rivalLimits.value(id), worth);
    if (next > limit)
        return;
    _rivalLimits[id] = limit;
    const bool wasLeading = looselyEqual(auction[u"bidder_club_id"_s], own[u"club_id"_s]);
    const double ownLimit = auction[u"agent_max_bid"_s].toNumber();
    const bool isOutbid = wasLeading && next > ownLimit;
    // The player's agent, too, bids up to the limit before he gives in.
    if (isOutbid && ownLimit > auction[u"act_bid"_s].toNumber())
        enterBid(auction, own, ownLimit);
    enterBid(auction, rivalIn(auction), next);
    if (isOutbid)
        tellOutbid(auction);
    else if (wasLeading)
        enterBid(auction, own, std::min(raised(next), ownLimit), ownLimit);
    if (const double back = updateReserve(auction); back != 0)
        _purse.book(back, {u"reserved"_s, nameOf(auction)});
    _host.gateway.push(u"transferplayer"_s, auction);
}

void Transfers::tellOutbid(const Value& auction) const
{
    _news.tell(newsOf({.name = u"player_outbid"_s,
                       .category = u"transfer"_s,
                       .icon = u"MENU__AB_TRANSFER_MARKET"_s,
                       .place = u"team_transfers"_s,
                       .label = u"transfers_caps"_s},
                      Value::record({{u"player"_s, nameOf(auction)},
                                     {u"club"_s, auction[u"bidder_clubname"_s]},
                                     {u"currency"_s, auction[u"act_bid"_s]}})));
}

Value Transfers::rivalIn(const Value& auction) const
{
    // With three of them there is always one left.
    constexpr std::array Rivals{7008, 7003, 7005};
    const int id = *std::ranges::find_if(Rivals, [&](int club) {
        return !looselyEqual(auction[u"bidder_club_id"_s], club) && !looselyEqual(auction[u"club_id"_s], club);
    });
    return _host.rows.byId(u"club"_s, id);
}

double Transfers::updateReserve(const Value& auction)
{
    const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
    double& reserved = _reserved[auction[u"transferplayer_id"_s].toUInt()];
    const bool isLeading = looselyEqual(auction[u"bidder_club_id"_s], own);
    const double before = std::exchange(reserved, isLeading ? auction[u"agent_max_bid"_s].toNumber() : 0);
    return before - reserved;
}

void Transfers::startAuction(int number, double secondsLeft)
{
    const QList<QString> positions{u"def"_s, u"mid"_s, u"off"_s, u"wng"_s, u"kep"_s};
    const QList<Value> clubs = _host.rows.table(u"club"_s);
    Dice dice{quint32(number) + 700};
    // The first club is the player's own, which sells nobody here.
    const Value club = clubs[1 + number % (clubs.size() - 1)];
    // After the first auctions every eighth footballer may be so strong that only the best of offices can sign him.
    const int strongest = number >= FirstAuctions && number % 8 == 7 ? 95 : 72;
    Value player = _squads.newPlayer(club, positions[number % positions.size()], dice.roll(28, strongest) / 10.0,
                                     dice.roll(2, 40), quint32(number) + 900000);
    const double value = player[u"v_max_sv"_s].toNumber();
    // Leaves the lower ids to the footballers of the clubs.
    player.set(u"player_id"_s, 40000 + number);
    player.set(u"mv"_s, value);
    // Every third footballer has a talent.
    if (number % 3 == 1) {
        player.set(u"talent"_s, dice.pick(_host.rows.row(u"v_config_player"_s)[u"talents"_s].items()));
        player.set(u"talent_level"_s, dice.roll(1, 2));
        player.set(u"talent_activated"_s, 1);
        player.set(u"talent_progress"_s, dice.roll(5, 60));
    }
    player.set(u"startprice"_s, std::floor(value * 0.6));
    player.set(u"transfer_stamp"_s, std::floor(_host.time() + secondsLeft));
    player.set(u"v_has_valid_strength"_s, canSign(player));
    for (const QString& colour : {u"1"_s, u"2"_s})
        player.set(u"trikot_home_color_"_s + colour, club[u"v_jersey_home_color"_s + colour]);
    player.set(u"trikot_home_pattern"_s, club[u"v_jersey_home_pic_url"_s]);
    const Value auction = _host.rows.add(u"transferplayer"_s, player);
    const double limit = std::floor(value * dice.roll(60, 130) / 100);
    for (int bids = dice.roll(0, 4); bids > 0 && minimumBid(auction) <= limit; --bids) {
        enterBid(auction, dice.pick(clubs.mid(1)), minimumBid(auction));
        _rivalLimits.insert(auction[u"transferplayer_id"_s].toUInt(), limit);
    }
}

bool Transfers::canSign(const Value& player) const { return player[u"strength"_s].toNumber() <= _strongestSigning; }

void Transfers::startFirstAuctions()
{
    // The first eight end one after another, every two minutes. The others have forty minutes between them.
    for (_auctionCount = 0; _auctionCount < FirstAuctions; ++_auctionCount)
        startAuction(_auctionCount, _auctionCount < 8 ? (_auctionCount + 1) * 2 * Minute : _auctionCount * 40 * Minute);
    const Value own = _host.rows.row(u"club.own"_s);
    const QList<Value> auctions = _host.rows.table(u"transferplayer"_s);
    // The player's club has bid in three of the auctions, and watches four others.
    for (const int index : {1, 9, 12}) {
        Value auction = auctions[index];
        const double next = minimumBid(auction);
        enterBid(auction, own, next, std::floor(next * 1.2));
        auction.set(u"v_bid"_s, true);
        // In one of the auctions the player's club has been outbid.
        if (index == 9)
            enterBid(auction, rivalIn(auction), minimumBid(auction));
        updateReserve(auction);
    }
    for (const int index : {0, 3, 10, 20}) {
        Value auction = auctions[index];
        auction.set(u"v_observe"_s, true);
    }
}

QList<Value> Transfers::withoutPlace() const
{
    const Value ofClub = Value::record({{u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]}});
    QSet<quint32> placed;
    for (const Value& lineUp : _host.rows.matching(u"formation_preset"_s, ofClub)) {
        for (int place = 1; place <= 16; ++place)
            placed.insert(lineUp[u"player%1_id"_s.arg(place)].toUInt());
    }
    QList<Value> squad = _host.rows.matching(u"player"_s, ofClub);
    squad.removeIf([&](const Value& player) { return placed.contains(player[u"player_id"_s].toUInt()); });
    return squad;
}

void Transfers::makeUpHistory()
{
    const Value own = _host.rows.row(u"club.own"_s);
    const QList<Value> newcomers = withoutPlace();
    const QList<Value> clubs = _host.rows.table(u"club"_s);
    for (int index = 0, playerId = 48000; index < clubs.size(); ++index) {
        const Value& club = clubs[index];
        const bool isOwn = looselyEqual(club[u"club_id"_s], own[u"club_id"_s]);
        for (int number = 0; number < (isOwn ? 2 * newcomers.size() : 3); ++number, ++playerId) {
            Dice dice{club[u"club_id"_s].toUInt() * 20 + quint32(number)};
            const bool isBought = number % 2 == 0;
            // The first two transfers belong to this week, so that its balance has a purchase and a sale.
            const double daysAgo = 0.5 + number * number / 4.0;
            // Footballers whom the club has bought name it as their club, though its squad need not list them. Those whom
            // it has sold play elsewhere, or have ended their career.
            const Value& other = clubs[1 + (index + number) % (clubs.size() - 1)];
            const Value& home = isBought ? club : other;
            // The player's club has bought the footballers whom none of its line-ups names: the others have played in
            // earlier matches, so they were there before. The history shares a footballer's row, and so shows him as he
            // is now, also once he has left again.
            Value player = isOwn && isBought ? newcomers[number / 2]
                                             : _squads.newPlayer(home, u"mid"_s, dice.roll(30, 60) / 10.0, 8,
                                                                 club[u"club_id"_s].toUInt() + number * 7);
            const double value = player[u"v_max_sv"_s].toNumber();
            if (!player.has(u"player_id"_s))
                player.set(u"player_id"_s, playerId);
            noteTransfer(_host.rows, {.player = player,
                                      .seller = (isBought ? other : club)[u"club_id"_s],
                                      .price = std::floor(value * dice.roll(70, 140) / 100),
                                      .stamp = _host.time() - daysAgo * Day,
                                      .isGone = !isBought && number % 5 == 3});
        }
    }
}

void Transfers::enterBid(Value auction, const Value& club, double amount, double limit) const
{
    Value bids = Value::record({{u"1"_s, Value::record({{u"club_id"_s, club[u"club_id"_s]},
                                                        {u"club_db"_s, club[u"club_db"_s]},
                                                        {u"clubname"_s, club[u"name"_s]},
                                                        {u"bid"_s, amount}})}});
    int rank = 1;
    for (const Value& older : auction[u"last_bids"_s].values()) {
        if (rank < ShownBids && older[u"club_id"_s].toBool() && !looselyEqual(older[u"club_id"_s], club[u"club_id"_s]))
            bids.set(QString::number(++rank), older);
    }
    // A bid of club 0 ends the list for the client.
    bids.set(QString::number(rank + 1),
             Value::record({{u"club_id"_s, 0}, {u"club_db"_s, u""}, {u"clubname"_s, u""}, {u"bid"_s, 0}}));
    auction.set(u"last_bids"_s, bids);
    auction.set(u"act_bid"_s, amount);
    auction.set(u"bidder_club_id"_s, club[u"club_id"_s]);
    auction.set(u"bidder_clubname"_s, club[u"name"_s]);
    auction.set(u"counter_bids"_s, auction[u"counter_bids"_s].toInt() + 1);
    auction.set(u"agent_max_bid"_s, limit);
    // A late bid prolongs the auction, so that the others can answer it.
    const double end = _host.time() + Minute;
    if (auction[u"transfer_stamp"_s].toNumber() < end)
        auction.set(u"transfer_stamp"_s, std::floor(end));
}

// Returns how long the next auction runs. Some are short, so that there is always one about to end. The others take up
// to two days.
double Transfers::nextDuration() const
{
    Dice dice{quint32(_auctionCount) + 300};
    return dice.happens(25) ? dice.roll(10 * Minute, Hour) : dice.roll(12 * Hour, 2 * Day);
}

void Transfers::endAuction(Value auction)
{
    auction.set(u"finished"_s, true);
    if (auction[u"v_bid"_s].toBool() || auction[u"v_observe"_s].toBool())
        _host.gateway.push(u"transferplayer"_s, auction);
    _rivalLimits.remove(auction[u"transferplayer_id"_s].toUInt());
    startAuction(_auctionCount, nextDuration());
    ++_auctionCount;
    if (looselyEqual(auction[u"bidder_club_id"_s], _host.rows.row(u"club.own"_s)[u"club_id"_s]))
        takeOver(auction);
}

void Transfers::takeOver(Value auction)
{
    const Value own = _host.rows.row(u"club.own"_s);
    const QString name = nameOf(auction);
    // All that was reserved for the agent's highest bid comes back, and the price is paid.
    _purse.book(_reserved.take(auction[u"transferplayer_id"_s].toUInt()), {u"reserved"_s, name});
    _purse.book(-auction[u"act_bid"_s].toNumber(), {u"player_bought"_s, name});
    Value player = auction.copyOfMembers();
    player.remove(u"transferplayer_id"_s);
    player.set(u"club_id"_s, own[u"club_id"_s]);
    // The footballer now wears his new club's jersey and is in its database, so the columns of the old one go.
    for (const QString& column : player.keys()) {
        if (column.startsWith(u"v_jersey") || column.endsWith(u"player_db"))
            player.remove(column);
    }
    // He gets an id of the squads. With his old one the next newcomers would get those of others on the market.
    player.remove(u"player_id"_s);
    player.set(u"trikot_number"_s, _squads.freeNumber(own[u"club_id"_s]));
    // He is worth what the market has said. For the length of a season he brings less than he has just cost.
    constexpr int ReducedDays = 28;
    constexpr double ReducedShare = 0.9;
    const double price = std::min(player[u"v_max_sv"_s].toNumber(), auction[u"act_bid"_s].toNumber());
    player.set(u"v_current_sv"_s, std::floor(price * ReducedShare));
    player.set(u"v_sv_reduced_days"_s, ReducedDays);
    // The market does not tell how long his old contract runs, so it ends with the sale.
    signContract(player, _host.time(), _host.rows.row(u"v_config_player"_s)[u"contract_durations"_s].items().last(),
                 player[u"wage"_s]);
    Value newcomer = _host.rows.add(u"player"_s, player);
    auction.set(u"player_id"_s, newcomer[u"player_id"_s]);
    _host.gateway.push(u"v_datastorageplayer"_s,
                       Value::record({{u"player"_s, Value::list(_squads.of(own[u"club_id"_s]))}}));
    noteTransfer(_host.rows, {.player = newcomer,
                              .seller = auction[u"club_id"_s],
                              .price = auction[u"act_bid"_s],
                              .stamp = auction[u"transfer_stamp"_s].toNumber()});
    // From now on his value is that of his club's other footballers.
    newcomer.remove(u"mv"_s);
}

Value Transfers::presentRules() const
{
    Value rules = _host.rows.row(u"v_config_transfer"_s).copyOfMembers();
    Value bids = Value::list();
    Value observed = Value::list();
    for (const Value& player : _host.rows.table(u"transferplayer"_s)) {
        const Value id = player[u"transferplayer_id"_s];
        if (player[u"finished"_s].toBool())
            continue;
        if (player[u"v_bid"_s].toBool())
            bids.append(id);
        else if (player[u"v_observe"_s].toBool())
            observed.append(id);
    }
    rules.set(u"actual_bids_transfer_player"_s, bids);
    rules.set(u"actual_observed_transfer_player"_s, observed);
    const Value own = _host.rows.row(u"club.own"_s);
    const int left = rules[u"max_transfer_player_bid"_s].toInt() - int(_squads.auctionsLedBy(own).size());
    rules.set(u"max_transfer_player_bid"_s, std::max(0, std::min(left, _squads.freePlaces(own))));
    return rules;
}

double Transfers::minimumBid(const Value& auction) const
{
    if (looselyEqual(auction[u"bidder_club_id"_s], _host.rows.row(u"club.own"_s)[u"club_id"_s]))
        return auction[u"agent_max_bid"_s].toNumber() + 1;
    return nextBid(auction);
}

double Transfers::nextBid(const Value& auction) const
{
    const double current = auction[u"act_bid"_s].toNumber();
    return current > 0 ? raised(current) : auction[u"startprice"_s].toNumber();
}

double Transfers::raised(double amount) const
{
    return std::floor(amount * _host.rows.row(u"v_config_transfer"_s)[u"next_bid_pct"_s].toNumber());
}
