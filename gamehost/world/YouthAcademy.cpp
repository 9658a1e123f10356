#include "gamehost/world/YouthAcademy.h"

#include "core/config/WireNames.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Squads.h"
#include "gamehost/world/YouthLeagues.h"

#include <cmath>

namespace {

constexpr int Starters = 11;
const QList<QString> POSITIONS{u"kep"_s, u"def"_s, u"mid"_s, u"wng"_s, u"off"_s};
QString placeColumn(int number) { return u"player%1_id"_s.arg(number); }

// Whether the youth player was recruited, and has not left since.
bool isInSquad(const Value& player)
{
    return player[u"recruited"_s].toBool() && !player[u"promoted"_s].toBool() && !player[u"released"_s].toBool();
}

} // namespace

YouthAcademy::YouthAcademy(const Host& host, Squads& squads, YouthLeagues& leagues)
    : _host(host),
      _squads(squads),
      _players(host, squads),
      _leagues(leagues),
      _deck(host),
      _purse(host),
      _rewards(host)
{
    makeFirstPlayers();
    makeFormations();
    _host.rows.row(u"v_config_youth"_s)
        .set(u"youth_formation_preset"_s, bestLineUp(_host.rows.table(u"youth_formation_type"_s).first()));

    _lastDay = days::numberOf(_host.time());
    _lastLevel = buildingLevel();
    _wasPremium = isPremium();

    Gateway& gateway = _host.gateway;
    gateway.on(u"getData youthPlayers"_s, this, &YouthAcademy::answerPlayers);
    gateway.on(u"setElement youthplayer scout"_s, this, &YouthAcademy::scoutPlayer);
    gateway.on(u"setElement youthplayer removeScouted"_s, this, &YouthAcademy::rejectPlayer);
    gateway.on(u"setElement youthplayer recruit"_s, this, &YouthAcademy::recruitPlayer);
    gateway.on(u"setElement youthplayer "_s + wire::YOUTHPLAYER_PROMOTE, this, &YouthAcademy::promotePlayer);
    gateway.on(u"setElement youthplayer note"_s, this, &YouthAcademy::setNote);
    gateway.on(u"processData youthObserve"_s, this, &YouthAcademy::setObserved);
    gateway.on(u"processData YouthFormation save"_s, this, &YouthAcademy::saveLineUp);
    gateway.on(u"getData youthFormation temporaryPresets"_s,
               [this](const Call&, Answer& answer) { answerLineUps(answer); });
}

void YouthAcademy::makeFirstPlayers()
{
    // The number of youth players for each of the positions.
    const QList<int> squad{2, 5, 5, 3, 3};
    constexpr int ObservedAtFirst = 2, CandidatesForPosition = 6;
    constexpr quint32 AnySeed = 27;
    Dice dice(AnySeed);
    int observed = 0;
    for (int index = 0; index < POSITIONS.size(); ++index) {
        for (int count = 0; count < squad[index]; ++count) {
            const double strength = dice.roll(12, 38) / 10.0;
            Value player = _players.add(POSITIONS[index], strength);
            player.set(u"scouted"_s, 1);
            player.set(u"recruited"_s, 1);
            player.set(u"observe_progress"_s, dice.happens(60) ? dice.roll(1, YouthPlayers::ObservationDays) : 0);
            // Observes the second keeper and the second defender, in the slots 1 and 2.
            if (count == 1 && observed < ObservedAtFirst)
                player.set(u"observe"_s, ++observed);
            _players.reveal(player);
        }
        for (int count = 0; count < CandidatesForPosition; ++count)
            _players.suggest(POSITIONS[index]);
    }
}

void YouthAcademy::makeFormations()
{
    // The youth plays in the plain ones of the club's formations.
    QStringList names{u"standard"_s, u"OFF"_s, u"MID"_s, u"WING"_s, u"DEF"_s};
    for (const Value& type : _host.rows.table(u"formation_type"_s).first(names.size())) {
        Value own = type.copyOfMembers();
        own.remove(u"formation_type_id"_s);
        own.set(u"youth_formation_type_id"_s, type[u"formation_type_id"_s]);
        own.set(u"type"_s, names.takeFirst());
        for (int number = 1; number <= Starters; ++number) {
            const QString column = u"pos%1_slot_type"_s.arg(number);
            // Of a mixed position such as "def/wng" only the first one counts: youth players have a single one.
            own.set(column, type[column].toText().section(u'/', 0, 0));
        }
        _host.rows.add(u"youth_formation_type"_s, own);
    }
}

void YouthAcademy::endObservations()
{
    for (Value player : _players.squad()) {
        player.set(u"observe"_s, 0);
        player.set(u"observe_progress"_s, 0);
        _players.reveal(player);
    }
}

void YouthAcademy::moveOn()
{
    for (const qint64 today = days::numberOf(_host.time()); _lastDay < today; ++_lastDay) {
        beginDay();
        outdatePlayers(u"youthplayer_observation_changed"_s);
    }
    // Lets the client ask anew after matches, and once the match that it knows as the next one has begun.
    const bool haveNewResults = _leagues.takeNewResults();
    if (haveNewResults || (_toldMatchTime > 0 && _host.time() > _toldMatchTime)) {
        _toldMatchTime = 0;
        outdatePlayers(u"youthplayer_match_update"_s);
    }
    updateSlots();
}

void YouthAcademy::updateSlots()
{
    Value config = _host.rows.row(u"v_config_youth"_s);
    if (const int level = buildingLevel(); level != _lastLevel) {
        // Each of the building's first levels brings a slot.
        constexpr int LevelsWithSlot = 3;
        grow(config, u"youth_observe_slots"_s, std::min(level, LevelsWithSlot) - std::min(_lastLevel, LevelsWithSlot));
        _lastLevel = level;
        outdatePlayers(u"youthplayer_building_finish"_s);
    }
    // A premium member has one slot more, but none in a club that has no slots yet.
    const bool isMember = isPremium();
    if (std::exchange(_wasPremium, isMember) != isMember && config[u"youth_observe_slots"_s].toInt() > 0) {
        grow(config, u"youth_observe_slots"_s, isMember ? 1 : -1);
        _host.gateway.push(u"v_config_youth"_s, config);
    }
}

void YouthAcademy::outdatePlayers(const QString& reason) const
{
    _host.gateway.outdate(u"getData"_s, u"youthPlayers"_s, reason);
}

bool YouthAcademy::isPremium() const { return _host.manager()[u"v_is_premium"_s].toBool(); }

void YouthAcademy::beginDay()
{
    for (Value player : _players.squad()) {
        const int days = player[u"observe_progress"_s].toInt();
        if (player[u"observe"_s].toInt() == 0 || days >= YouthPlayers::ObservationDays)
            continue;
        player.set(u"observe_progress"_s, days + 1);
        _players.reveal(player);
        _host.gateway.push(u"youthplayer"_s, player);
    }
    _players.renewCandidates();
    Value config = _host.rows.row(u"v_config_youth"_s);
    for (const QString& count : {u"youth_scoutings_today"_s, u"youth_scoutings_free"_s, u"youth_recruited_today"_s})
        config.set(count, 0);
    _host.gateway.push(u"v_config_youth"_s, config);
}

int YouthAcademy::buildingLevel() const
{
    int level = 0;
    // The clubs that the player visits have buildings, too.
    const Value own = Value::record({{u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]}});
    for (const Value& building : _host.rows.matching(u"club_building"_s, own)) {
        const Value kind = _host.rows.byId(u"arena_building"_s, building[u"arena_building_id"_s]);
        if (kind[u"category"_s].toText() == u"youth")
            level = std::max(level, kind[u"level"_s].toInt());
    }
    return level;
}

Value YouthAcademy::updateConfig()
{
    Value config = _host.rows.row(u"v_config_youth"_s);
    const Value match = _leagues.nextMatchOf(_host.rows.row(u"club.own"_s)[u"club_id"_s]);
    _toldMatchTime = match.isNone() ? 0 : match[u"gmt_time"_s].toNumber();
    config.set(u"next_youthmatch"_s, match);
    const Value coach = Value::record({{u"v_employee_type"_s, u"youth"}, {u"status"_s, u"hired"}});
    config.set(u"youth_trainer"_s, _host.rows.matching(u"employee"_s, coach).value(0, nullptr));
    // The client knows the upgrades that are valid by their places in the list of all.
    Value upgrades = Value::list();
    const QList<Value>& all = config[u"youth_available_building_upgrades"_s].items();
    for (int place = 0; place < all.size(); ++place) {
        const Value id = Value::record({{u"building_upgrades_id"_s, all[place][u"building_upgrades_id"_s]}});
        if (_host.rows.matching(u"club_building_upgrades"_s, id).value(0)[u"v_is_valid"_s].toBool())
            upgrades.append(place);
    }
    config.set(u"youth_building_upgrades"_s, upgrades);
    return config;
}

void YouthAcademy::answerPlayers(const Call& call, Answer& answer)
{
    const QString filter = call.parameters[u"filter"_s].toText();
    if (filter == u"activeSquad") {
        for (const Value& player : _players.squad())
            answer.add(u"youthplayer"_s, player);
        return;
    }
    // The other filters want the rules as well: with the squad, with the candidates, or with both.
    Value value = Value::record({{u"config"_s, updateConfig()}});
    if (filter == u"activeSquadWithYouthConfig")
        value.set(u"squad"_s, Value::list(_players.squad()));
    if (filter == u"activeAndSuggestedWithConfig")
        value.set(u"active"_s, Value::list(_players.squad()));
    if (filter != u"activeSquadWithYouthConfig")
        value.set(u"suggested"_s, Value::list(_players.candidates()));
    answer.add(u"result"_s, Value::record({{u"value"_s, value}}));
}

void YouthAcademy::scoutPlayer(const Call& call, Answer& answer)
{
    Value player = _host.rows.byId(u"youthplayer"_s, call.rowId());
    Value config = _host.rows.row(u"v_config_youth"_s);
    const Value card = call.parameters[u"cardId"_s];
    const auto isBelow = [&](const QString& done, const QString& most) {
        return config[done].toInt() < config[most].toInt();
    };
    if (!player.isRecord() || player[u"scouted"_s].toBool() ||
        !isBelow(u"youth_scoutings_today"_s, u"youth_scoutings_max"_s) ||
        (!card.toBool() && !isBelow(u"youth_scoutings_free"_s, u"youth_scoutings_free_max"_s)))
        return answer.refuse(u"text_error_general"_s);
    if (card.toBool() && !_deck.use(answer, card))
        return;
    grow(config, u"youth_scoutings_today"_s, 1);
    if (card.toBool())
        player.set(u"scout_card_id"_s, card);
    else
        grow(config, u"youth_scoutings_free"_s, 1);
    player.set(u"scouted"_s, 1);
    _players.reveal(player);
    answer.notify(u"youthplayer"_s, player);
    answer.notify(u"v_config_youth"_s, config);
}

void YouthAcademy::rejectPlayer(const Call& call, Answer& answer)
{
    Value player = _host.rows.byId(u"youthplayer"_s, call.rowId());
    if (!player.isRecord() || player[u"recruited"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    player.set(u"released"_s, 1);
    _players.suggest(player[u"type"_s].toText().toLower());
    answer.notify(u"youthplayer"_s, player);
}

void YouthAcademy::recruitPlayer(const Call& call, Answer& answer)
{
    Value player = _host.rows.byId(u"youthplayer"_s, call.rowId());
    Value released = _host.rows.byId(u"youthplayer"_s, call.parameters[u"release_youthplayer_id"_s]);
    Value config = _host.rows.row(u"v_config_youth"_s);
    // For each youth player who comes, another one must go.
    if (!player[u"scouted"_s].toBool() || player[u"recruited"_s].toBool() || !isInSquad(released) ||
        config[u"youth_recruited_today"_s].toInt() >= config[u"youth_recruited_max"_s].toInt())
        return answer.refuse(u"text_error_general"_s);
    player.set(u"recruited"_s, 1);
    released.set(u"released"_s, 1);
    replace(released, answer);
    grow(config, u"youth_recruited_today"_s, 1);
    answer.notify(u"youthplayer"_s, player);
    answer.notify(u"youthplayer"_s, released);
    answer.notify(u"v_config_youth"_s, config);
    outdatePlayers(u"youthplayer_got_recruited"_s);
}

void YouthAcademy::promotePlayer(const Call& call, Answer& answer)
{
    constexpr int CareerPoints = 25;
    const Value player = _host.rows.byId(u"youthplayer"_s, call.rowId());
    if (!isInSquad(player) || !player[u"v_is_promoteable"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    if (_squads.freePlaces(_host.rows.row(u"club.own"_s)) <= 0)
        return answer.refuse(u"text_host_squad_full"_s);
    answer.notify(u"player"_s, _players.promote(player));
    // Nobody was released for a newcomer here, so one comes by himself: else the youth would run out of footballers.
    _players.recruit(player[u"type"_s].toText().toLower());
    replace(player, answer);
    answer.notify(u"youthplayer"_s, player);
    _rewards.giveCareerPoints(answer, CareerPoints, u"player"_s, u"youthplayer_promoted"_s);
    outdatePlayers(u"youthplayer_got_recruited"_s);
}

void YouthAcademy::replace(Value player, Answer& answer)
{
    player.set(u"observe"_s, 0);
    Value config = _host.rows.row(u"v_config_youth"_s);
    Value lineUp = config[u"youth_formation_preset"_s];
    QString left;
    QSet<quint32> placed;
    for (int number = 1; number <= Starters; ++number) {
        const Value id = lineUp[placeColumn(number)];
        placed.insert(id.toUInt());
        if (looselyEqual(id, player[u"youthplayer_id"_s]))
            left = placeColumn(number);
    }
    if (!left.isEmpty()) {
        QList<Value> free = _players.squad();
        free.removeIf([&](const Value& other) {
            return placed.contains(other[u"youthplayer_id"_s].toUInt()) ||
                   !looselyEqual(other[u"type"_s], player[u"type"_s]);
        });
        const auto best =
            std::ranges::max_element(free, {}, [](const Value& other) { return other[u"strength"_s].toNumber(); });
        lineUp.set(left, best == free.end() ? Value(0) : (*best)[u"youthplayer_id"_s]);
    }
    answer.notify(u"v_config_youth"_s, config);
}

void YouthAcademy::setNote(const Call& call, Answer& answer)
{
    Value player = _host.rows.byId(u"youthplayer"_s, call.rowId());
    if (!player.isRecord())
        return answer.refuse(u"text_error_general"_s);
    player.set(u"v_note"_s, call.parameters[u"note"_s].toText());
    answer.notify(u"youthplayer"_s, player);
}

void YouthAcademy::setObserved(const Call& call, Answer& answer)
{
    Value player = _host.rows.byId(u"youthplayer"_s, call.parameters[u"youthplayer_id"_s]);
    const Value config = _host.rows.row(u"v_config_youth"_s);
    if (!isInSquad(player))
        return answer.refuse(u"text_error_general"_s);
    if (call.action == u"youthplayer_stop_observe") {
        player.set(u"observe"_s, 0);
        return answer.notify(u"youthplayer"_s, player);
    }
    const int before = player[u"observe"_s].toInt();
    const bool isSwitch = call.action == u"youthplayer_switch_observe";
    // A youth player who is observed already stays in his slot.
    if (!isSwitch && before > 0)
        return answer.notify(u"youthplayer"_s, player);
    Value other = isSwitch ? _host.rows.byId(u"youthplayer"_s, call.parameters[u"switchWithPlayer_id"_s]) : Value();
    if (before == 0 && player[u"observe_progress"_s].toInt() >= YouthPlayers::ObservationDays)
        return answer.refuse(u"text_host_talent_known"_s);
    const int slot = isSwitch ? other[u"observe"_s].toInt() : freeSlot(call.account[u"v_is_premium"_s].toBool());
    if (slot == 0)
        return answer.refuse(u"text_error_general"_s);
    // Only a new observation costs something, and not a change of slots.
    if (before == 0 && !_purse.pay(answer, config[u"youth_observe_costs"_s].toNumber(), {u"youth"_s}))
        return;
    player.set(u"observe"_s, slot);
    if (other.isRecord()) {
        other.set(u"observe"_s, before);
        answer.notify(u"youthplayer"_s, other);
    }
    answer.notify(u"youthplayer"_s, player);
}

int YouthAcademy::freeSlot(bool isPremium) const
{
    const Value config = _host.rows.row(u"v_config_youth"_s);
    const int count = config[u"youth_observe_slots"_s].toInt();
    for (int index = 1; index <= count; ++index) {
        // The slot that a premium member has more always has the highest number that there is.
        const bool isPremiumSlot = isPremium && index == count;
        const int number = isPremiumSlot ? config[u"youth_observe_max_available_slots"_s].toInt() : index;
        if (_host.rows.matching(u"youthplayer"_s, Value::record({{u"observe"_s, number}})).isEmpty())
            return number;
    }
    return 0;
}

void YouthAcademy::answerLineUps(Answer& answer)
{
    Value all = Value::list();
    for (const Value& type : _host.rows.table(u"youth_formation_type"_s))
        all.append(bestLineUp(type));
    answer.add(u"result"_s, Value::record({{u"value"_s, all}}));
}

void YouthAcademy::saveLineUp(const Call& call, Answer& answer)
{
    Value config = _host.rows.row(u"v_config_youth"_s);
    Value saved = config[u"youth_formation_preset"_s].copyOfMembers();
    for (const Value::Member& choice : call.parameters.members())
        saved.set(choice.first, choice.second);
    saved.set(u"stamp"_s, std::floor(_host.time()));
    config.set(u"youth_formation_preset"_s, saved);
    answer.notify(u"v_config_youth"_s, config);
    outdatePlayers(u"youthplayer_formation_changed"_s);
}

Value YouthAcademy::bestLineUp(const Value& formation) const
{
    const Value id = formation[u"youth_formation_type_id"_s];
    Value lineUp = Value::record({{u"youth_formation_preset_id"_s, id},
                                  {u"youth_formation_type_id"_s, id},
                                  {u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]},
                                  {u"label"_s, formation[u"type"_s]}});
    QList<Value> free = _players.squad();
    std::stable_sort(free.begin(), free.end(), [](const Value& a, const Value& b) {
        return a[u"strength"_s].toNumber() > b[u"strength"_s].toNumber();
    });
    for (int number = 1; number <= Starters; ++number) {
        const QString position = formation[u"pos%1_slot_type"_s.arg(number)].toText().toUpper();
        const auto best = std::find_if(free.begin(), free.end(),
                                       [&](const Value& player) { return player[u"type"_s].toText() == position; });
        lineUp.set(placeColumn(number), best == free.end() ? Value(0) : (*best)[u"youthplayer_id"_s]);
        if (best != free.end())
            free.erase(best);
    }
    return lineUp;
}
