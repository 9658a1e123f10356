#include "gamehost/world/PlayerFiles.h"

#include "core/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/TransferHistory.h"

#include <cmath>

static constexpr int Week = 7 * 86400;

PlayerFiles::PlayerFiles(const Ground& ground) : _ground(ground), _purse(ground)
{
    _ground.gateway.on(u"getElements stats_player"_s,
                       [this](const Call& call, Answer& answer) { answerWeeks(call, answer); });
    _ground.gateway.on(u"getData career"_s, [this](const Call& call, Answer& answer) { answerCareer(call, answer); });
    on(wire::PLAYER_NOTE, &PlayerFiles::setNote);
    on(wire::PLAYER_EXTEND_CONTRACT, &PlayerFiles::extendContract);
    on(wire::PLAYER_SELL, &PlayerFiles::sell);
    on(wire::PLAYER_SET_TRAINING_POSITION, &PlayerFiles::setTrainingPosition);
    on(wire::PLAYER_SET_NUMBER, &PlayerFiles::setNumber);
}

void PlayerFiles::on(const QString& action, Decision decision)
{
    _ground.gateway.on(u"setElement player "_s + action, [this, decision](const Call& call, Answer& answer) {
        const Value player = _ground.rows.byId(u"player"_s, call.arguments.value(1));
        const Value own = _ground.rows.row(u"club.own"_s)[u"club_id"_s];
        if (!player.isRecord() || !looselyEqual(player[u"club_id"_s], own))
            return answer.refuse(u"text_host_not_your_player"_s);
        (this->*decision)(call, player, answer);
        if (answer.isOk())
            answer.notify(u"player"_s, player);
    });
}

void PlayerFiles::answerWeeks(const Call& call, Answer& answer) const
{
    const Value id = call.parameters[u"player_id"_s];
    Value player = _ground.rows.byId(u"player"_s, id).copyOfMembers();
    Dice dice(id.toUInt());
    // Young players have fewer weeks behind them.
    const int weeks = std::min(15, std::max(0, player[u"age"_s].toInt() - 16) * 4);
    for (int ago = 1; ago <= weeks; ++ago) {
        Value row = Value::record({{u"stats_player_id"_s, id.toUInt() * 100 + quint32(ago)},
                                   {u"player_id"_s, id},
                                   {u"save_type"_s, u"weekly"},
                                   {u"save_stamp"_s, std::floor(_ground.time()) - ago * Week}});
        for (const QString& skill : {u"prop_kep"_s, u"prop_def"_s, u"prop_mid"_s, u"prop_wng"_s, u"prop_off"_s,
                                     u"prop_experience"_s, u"strength"_s}) {
            const double change = skill == u"strength" ? dice.roll(0, 1) / 10.0 : dice.roll(0, 2);
            player.set(skill, std::max(0.0, player[skill].toNumber() - change));
            row.set(skill, player[skill]);
        }
        for (const QString& state : {u"prop_form"_s, u"prop_freshness"_s, u"prop_stamina"_s}) {
            player.set(state, std::clamp(player[state].toInt() + dice.roll(-8, 8), 30, 100));
            row.set(state, player[state]);
        }
        answer.add(u"stats_player"_s, row);
    }
}

void PlayerFiles::answerCareer(const Call& call, Answer& answer) const
{
    const Value player = _ground.rows.byId(u"player"_s, call.parameters[u"playerId"_s]);
    const QList<Value> clubs = _ground.rows.table(u"club"_s);
    Dice dice(player[u"player_id"_s].toUInt());
    double until = 0;
    QString name = _ground.rows.byId(u"club"_s, player[u"club_id"_s])[u"name"_s].toText();
    // Two seasons or so in each, until he was 17; most came from nowhere.
    for (int age = player[u"age"_s].toInt(); age > 17 || until == 0; age -= dice.roll(2, 5)) {
        const double from = std::floor(_ground.time()) - (player[u"age"_s].toInt() - age + 2) * 52.0 * Week;
        answer.add(u"result"_s, Value::record({{u"value"_s, Value::record({{u"stamp_from"_s, age > 19 ? from : 0},
                                                                           {u"stamp_until"_s, until},
                                                                           {u"club_name"_s, name}})}}));
        until = from;
        name = dice.happens(15) ? QString() : dice.pick(clubs)[u"name"_s].toText();
    }
}

void PlayerFiles::setNote(const Call& call, Value player, Answer&)
{
    player.set(u"v_note"_s, call.parameters[u"note"_s]);
}

void PlayerFiles::extendContract(const Call& call, Value player, Answer& answer)
{
    const Value config = _ground.rows.row(u"v_config_player"_s);
    const QList<Value> durations = config[u"contract_durations"_s].items();
    const QList<Value> offers = player[u"v_contracts"_s].items();
    for (int index = 0; index < std::min(durations.size(), offers.size()); ++index) {
        Value offer = offers[index];
        if (!looselyEqual(durations[index], call.parameters[u"duration"_s]) || !offer[u"isOfferValid"_s].toBool() ||
            !looselyEqual(offer[u"wage"_s], call.parameters[u"wage"_s]))
            continue;
        player.set(u"contract_duration"_s, durations[index]);
        player.set(u"contract_stamp"_s, std::floor(_ground.time()));
        player.set(u"v_contract_end"_s, std::floor(_ground.time()) + durations[index].toInt() * Week);
        player.set(u"wage"_s, offer[u"wage"_s]);
        // He does not talk about it again before he has kept this one for a while.
        for (Value other : offers)
            other.set(u"isOfferValid"_s, false);
        return;
    }
    answer.refuse(u"text_host_no_offer"_s);
}

void PlayerFiles::sell(const Call& call, Value player, Answer& answer)
{
    const Value price = player[u"v_current_sv"_s];
    if (!looselyEqual(price, call.parameters[u"price"_s]))
        return answer.refuse(u"text_host_other_price"_s);
    const Value own = player[u"club_id"_s];
    do
        player.set(u"club_id"_s, Dice(price.toUInt() + _sold++).pick(_ground.rows.table(u"club"_s))[u"club_id"_s]);
    while (looselyEqual(player[u"club_id"_s], own));
    noteTransfer(_ground.rows,
                 {.club = own, .player = player, .status = u"sold"_s, .price = price, .stamp = _ground.time()});
    _purse.earn(answer, price.toNumber(), {u"player_sold"_s, nameOf(player)});
}

void PlayerFiles::setTrainingPosition(const Call& call, Value player, Answer&)
{
    constexpr int Penalty = 14;
    player.set(u"v_training_pos"_s, call.parameters[u"position"_s]);
    player.set(u"v_type_changed_days"_s, Penalty);
}

void PlayerFiles::setNumber(const Call& call, Value player, Answer& answer)
{
    const Value columns = Value::record(
        {{u"club_id"_s, player[u"club_id"_s]}, {u"trikot_number"_s, call.parameters[u"trikot_number"_s]}});
    if (!_ground.rows.matching(u"player"_s, columns).isEmpty())
        return answer.refuse(u"text_host_number_taken"_s);
    player.set(u"trikot_number"_s, call.parameters[u"trikot_number"_s]);
}
