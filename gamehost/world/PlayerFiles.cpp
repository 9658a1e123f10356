#include "gamehost/world/PlayerFiles.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Contracts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/TransferHistory.h"

#include <algorithm>
#include <cmath>

namespace {

const QList<QString> Skills{u"prop_kep"_s, u"prop_def"_s,        u"prop_mid"_s, u"prop_wng"_s,
                            u"prop_off"_s, u"prop_experience"_s, u"strength"_s};
const QList<QString> Conditions{u"prop_form"_s, u"prop_freshness"_s, u"prop_stamina"_s};

} // namespace

PlayerFiles::PlayerFiles(const Host& host, Squads& squads)
    : _host(host),
      _squads(squads),
      _purse(host),
      _begun(std::floor(host.time()))
{
    _host.gateway.on(u"getElements stats_player"_s, this, &PlayerFiles::answerWeeks);
    _host.gateway.on(u"getData career"_s, this, &PlayerFiles::answerCareer);
    on(wire::PLAYER_NOTE, &PlayerFiles::setNote);
    on(wire::PLAYER_EXTEND_CONTRACT, &PlayerFiles::extendContract);
    on(wire::PLAYER_SELL, &PlayerFiles::sell);
    on(wire::PLAYER_SET_TRAINING_POSITION, &PlayerFiles::setTrainingPosition);
    on(wire::PLAYER_SET_NUMBER, &PlayerFiles::setNumber);
}

void PlayerFiles::beginDay()
{
    const double now = _host.time();
    // It is exactly midnight now, so on a Monday the week begins at this second.
    const bool isMonday = days::startOfWeek(now) == now;
    for (Value player : _squads.of(_host.rows.row(u"club.own"_s)[u"club_id"_s])) {
        Value week = player[u"v_stats_weekly"_s];
        if (isMonday || !week.isRecord()) {
            week = Value::record();
            for (const QString& figure : Skills)
                week.set(figure, player[figure]);
            player.set(u"v_stats_weekly"_s, week);
        }
        const double gain = player[u"strength"_s].toNumber() - week[u"strength"_s].toNumber();
        week.set(u"strength_trend"_s, gain > 0 ? u"up"_s : gain < 0 ? u"down"_s : u"constant"_s);
        if (!isMonday)
            continue;
        Value past = Value::record(
            {{u"player_id"_s, player[u"player_id"_s]}, {u"save_type"_s, u"weekly"}, {u"save_stamp"_s, now}});
        for (const QString& figure : Skills + Conditions)
            past.set(figure, player[figure]);
        _host.rows.add(u"stats_player"_s, past);
    }
}

void PlayerFiles::on(const QString& action, Decision decision)
{
    _host.gateway.on(u"setElement player "_s + action, [this, decision](const Call& call, Answer& answer) {
        const Value player = _host.rows.byId(u"player"_s, call.rowId());
        const Value own = _host.rows.row(u"club.own"_s)[u"club_id"_s];
        if (!player.isRecord() || !looselyEqual(player[u"club_id"_s], own))
            return answer.refuse(u"text_host_not_your_player"_s);
        (this->*decision)(call, player, answer);
        if (answer.isOk())
            answer.notify(u"player"_s, player);
    });
}

// Answers with a footballer's weeks, the newest first. Those from before the host's start are made up.
void PlayerFiles::answerWeeks(const Call& call, Answer& answer) const
{
    constexpr int MostWeeks = 15;
    const Value id = call.parameters[u"player_id"_s];
    QList<Value> weeks = _host.rows.matching(u"stats_player"_s, Value::record({{u"player_id"_s, id}}));
    std::ranges::reverse(weeks);
    const Value player = _host.rows.byId(u"player"_s, id);
    // The oldest known figures. In each week that is made up before them, the footballer was a little worse.
    Value oldest = weeks.isEmpty() ? player : weeks.last();
    // The Monday of the next week that is made up.
    double monday = weeks.isEmpty() ? days::startOfWeek(_host.time()) : oldest[u"save_stamp"_s].toNumber() - days::Week;
    Dice dice(id.toUInt());
    // Young footballers have fewer weeks behind them.
    const int count = std::min(MostWeeks, std::max(0, player[u"age"_s].toInt() - 16) * 4);
    while (weeks.size() < count) {
        Value row = Value::record({{u"stats_player_id"_s, id.toUInt() * 100 + quint32(weeks.size())},
                                   {u"player_id"_s, id},
                                   {u"save_type"_s, u"weekly"},
                                   {u"save_stamp"_s, monday}});
        for (const QString& skill : Skills) {
            const double change = skill == u"strength" ? dice.roll(0, 1) / 10.0 : dice.roll(0, 2);
            row.set(skill, std::max(0.0, oldest[skill].toNumber() - change));
        }
        for (const QString& state : Conditions)
            row.set(state, std::clamp(oldest[state].toInt() + dice.roll(-8, 8), 30, 100));
        weeks.append(row);
        oldest = row;
        monday -= days::Week;
    }
    for (const Value& week : weeks.first(std::min<qsizetype>(weeks.size(), MostWeeks)))
        answer.add(u"stats_player"_s, week);
}

void PlayerFiles::answerCareer(const Call& call, Answer& answer) const
{
    const Value id = Value::record({{u"player_id"_s, call.parameters[u"playerId"_s]}});
    QList<Value> transfers = _host.rows.matching(u"transfer_history"_s, id);
    Value player = _host.rows.matching(u"player"_s, id).value(0);
    // Some footballers are in no squad, but on the transfer market, or only in the past of a club.
    if (player.isNone())
        player = _host.rows.matching(u"transferplayer"_s, id).value(0);
    if (player.isNone())
        player = transfers.value(0)[u"v_player"_s];
    const auto nameOfClub = [&](const Value& club) { return _host.rows.byId(u"club"_s, club)[u"name"_s].toText(); };
    QString name = nameOfClub(player[u"club_id"_s]);
    // A stamp of 0 stands for a stay that goes on, or has begun in his youth.
    double until = 0;
    // Tells of his stay at the club of that name. The next call is about the one before.
    const auto tell = [&](double from) {
        answer.add(u"result"_s, Value::record({{u"value"_s, Value::record({{u"stamp_from"_s, from},
                                                                           {u"stamp_until"_s, until},
                                                                           {u"club_name"_s, name}})}}));
        until = from;
    };
    std::ranges::reverse(transfers);
    for (const Value& transfer : transfers) {
        if (transfer[u"status"_s].toText() != u"sold")
            continue;
        tell(transfer[u"stamp"_s].toNumber());
        name = nameOfClub(transfer[u"club_id"_s]);
    }
    // Whoever comes from the youth of the player's club has been at no other one before.
    if (player[u"v_own_player"_s].toBool())
        return tell(player[u"promoted_stamp"_s].toUInt());
    // The rest is made up, back to when he was 15: he came two years ago, unless his row tells another time, stayed for
    // two to five years with each club before, and now and then he had none. The player's club, which stands first, is
    // left out, since it would know of him.
    const QList<Value> clubs = _host.rows.table(u"club"_s).mid(1);
    Dice dice(player[u"player_id"_s].toUInt());
    double came = player[u"host_came"_s].toUInt();
    const int age = player[u"age"_s].toInt();
    int ageAtStart = age - 2;
    do {
        const double madeUp = ageAtStart > 17 ? _begun - (age - ageAtStart) * 52.0 * days::Week : 0;
        tell(came > 0 ? std::exchange(came, 0) : madeUp);
        const QString nextClub = name;
        do
            name = dice.happens(15) ? QString() : dice.pick(clubs)[u"name"_s].toText();
        while (name == nextClub);
        ageAtStart -= dice.roll(2, 5);
    } while (ageAtStart > 15);
}

void PlayerFiles::setNote(const Call& call, Value player, Answer&)
{
    player.set(u"v_note"_s, call.parameters[u"note"_s]);
}

void PlayerFiles::extendContract(const Call& call, Value player, Answer& answer)
{
    if (isBorrowed(player))
        return answer.refuse(u"text_host_borrowed"_s);
    const Value config = _host.rows.row(u"v_config_player"_s);
    const QList<Value> durations = config[u"contract_durations"_s].items();
    const QList<Value> offers = player[u"v_contracts"_s].items();
    // The footballer has an offer for each duration, in the same order.
    for (int index = 0; index < std::min(durations.size(), offers.size()); ++index) {
        const Value& offer = offers[index];
        const bool isChosen = looselyEqual(durations[index], call.parameters[u"duration"_s]) &&
                              looselyEqual(offer[u"wage"_s], call.parameters[u"wage"_s]);
        if (isChosen && offer[u"isOfferValid"_s].toBool())
            return signContract(player, _host.time(), durations[index], offer[u"wage"_s]);
    }
    answer.refuse(u"text_host_no_offer"_s);
}

void PlayerFiles::sell(const Call& call, Value player, Answer& answer)
{
    if (isBorrowed(player))
        return answer.refuse(u"text_host_borrowed"_s);
    if (_squads.of(player[u"club_id"_s]).size() <= _host.rows.row(u"v_config_game"_s)[u"min_squad_size"_s].toInt())
        return answer.refuse(u"text_squad_small"_s);
    const Value price = player[u"v_current_sv"_s];
    if (!looselyEqual(price, call.parameters[u"price"_s]))
        return answer.refuse(u"text_host_other_price"_s);
    _purse.earn(answer, _squads.sell(player), {u"player_sold"_s, nameOf(player)});
}

void PlayerFiles::setTrainingPosition(const Call& call, Value player, Answer&)
{
    // The days in which the footballer learns less, because he is new in the position.
    constexpr int Penalty = 14;
    player.set(u"v_training_pos"_s, call.parameters[u"position"_s]);
    player.set(u"v_type_changed_days"_s, Penalty);
}

void PlayerFiles::setNumber(const Call& call, Value player, Answer& answer)
{
    const Value columns = Value::record(
        {{u"club_id"_s, player[u"club_id"_s]}, {u"trikot_number"_s, call.parameters[u"trikot_number"_s]}});
    if (!_host.rows.matching(u"player"_s, columns).isEmpty())
        return answer.refuse(u"text_host_number_taken"_s);
    player.set(u"trikot_number"_s, call.parameters[u"trikot_number"_s]);
}
