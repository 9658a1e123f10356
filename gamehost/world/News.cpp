#include "gamehost/world/News.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/Days.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Literal EVENTS = u"v_user_event_list";
constexpr Literal PAST = u"club_user_event_history";

// Returns the trophies among collected rewards. The log shows the others by their figures.
Value trophies(const Value& rewards)
{
    Value kept = Value::list();
    for (const Value& reward : rewards.values())
        if (reward[u"reward_type"_s].toText() == u"trophy")
            kept.append(reward);
    return kept;
}

} // namespace

Value newsOf(const NewsKind& kind, const Value& locas, const Value& more)
{
    Value event = more.copyOfMembers();
    event.set(u"data_user_event"_s, Value::record({{u"name"_s, kind.name},
                                                   {u"category"_s, kind.category},
                                                   {u"sticky"_s, kind.sticky},
                                                   {u"event_list_icon"_s, kind.icon},
                                                   {u"go_to"_s, kind.place},
                                                   {u"go_to_label"_s, kind.label}}));
    event.set(u"locas"_s, locas);
    return event;
}

News::News(const Ground& ground) : _ground(ground), _rewards(ground)
{
    list(EVENTS, u"club_user_event"_s);
    Gateway& gateway = _ground.gateway;
    gateway.on(u"processData userEvents viewed"_s, this, &News::view);
    gateway.on(u"processData userEvents collect"_s, this, &News::collect);
    gateway.on(u"processData userEvents reset"_s, [this](const Call&, Answer&) { _unwanted.clear(); });
    gateway.on(u"setElement global_shop_offer activate"_s, [this](const Call& call, Answer& answer) {
        // An offer ends three days after the player has first seen it. One that is there once more gets three new days.
        double& end = _offerEnds[call.arguments.value(1).toUInt()];
        const bool isThere = _ground.rows.byId(u"global_shop_offer"_s, call.arguments.value(1)).isRecord();
        if (end == 0 || (isThere && end <= _ground.time()))
            end = std::floor(_ground.time()) + 3 * days::Day;
        answer.add(u"result"_s, Value::record({{u"value"_s, end}}));
    });
    gateway.on(u"getElement v_user_event_history_list"_s, this, &News::answerHistory);
}

Value News::list(const QString& name, const QString& table) const
{
    Value all = _ground.rows.row(name);
    for (const QString& key : all.keys())
        all.remove(key);
    QList<Value> entries = _ground.rows.table(table);
    std::ranges::stable_sort(entries, std::greater(),
                             [](const Value& entry) { return entry[u"active_stamp"_s].toNumber(); });
    for (const Value& entry : entries)
        all.set(u"%1_%2"_s.arg(table).arg(all.keys().size(), 3, 10, QChar(u'0')), entry);
    return all;
}

void News::beginClub() const { list(EVENTS, u"club_user_event"_s); }

int News::kindId(const QString& name) const
{
    int last = 0;
    for (const QString& table : {u"club_user_event"_s, PAST.text()}) {
        for (const Value& event : _ground.rows.table(table)) {
            const Value kind = event[u"data_user_event"_s];
            if (kind[u"name"_s].toText() == name)
                return kind[u"user_event_id"_s].toInt();
            last = std::max(last, kind[u"user_event_id"_s].toInt());
        }
    }
    return last + 1;
}

void News::tell(Value event) const
{
    Value kind = event[u"data_user_event"_s];
    const QString name = kind[u"name"_s].toText();
    if (_unwanted.contains(name))
        return;
    kind.set(u"user_event_id"_s, kindId(name));
    for (const QString& stamp : {u"active_stamp"_s, u"change_stamp"_s})
        event.set(stamp, std::floor(_ground.time()));
    _ground.rows.add(u"club_user_event"_s, event);
    _ground.gateway.push(EVENTS, list(EVENTS, u"club_user_event"_s));
}

void News::forget(const QString& name) const
{
    for (const Value& event : _ground.rows.table(u"club_user_event"_s)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() == name)
            remove(event);
    }
}

void News::remove(const Value& event) const
{
    _ground.rows.remove(u"club_user_event"_s, event);
    _ground.gateway.push(EVENTS, list(EVENTS, u"club_user_event"_s));
}

Value News::event(const Call& call) const
{
    return _ground.rows.byId(u"club_user_event"_s, call.parameters[u"clubUserEventId"_s]);
}

void News::view(const Call& call, Answer& answer)
{
    const Value seen = event(call);
    const bool isCurrent = seen.isRecord();
    const Value known = isCurrent ? seen : _ground.rows.byId(PAST, call.parameters[u"clubUserEventId"_s]);
    if (call.parameters[u"dontshow"_s].toBool())
        _unwanted.insert(known[u"data_user_event"_s][u"name"_s].toText());
    if (isCurrent)
        file(seen, answer);
}

void News::file(const Value& seen, Answer& answer)
{
    Value past = seen.copyOfMembers();
    past.set(u"club_user_event_history_id"_s, seen[u"club_user_event_id"_s]);
    past.set(u"active"_s, seen[u"active_stamp"_s]);
    past.set(u"passed"_s, std::floor(_ground.time()));
    _ground.rows.add(PAST, past);
    _ground.rows.remove(u"club_user_event"_s, seen);
    answer.notify(EVENTS, list(EVENTS, u"club_user_event"_s));
}

void News::collect(const Call& call, Answer& answer)
{
    Value giving = event(call);
    const bool isCurrent = giving.isRecord();
    if (!isCurrent)
        giving = _ground.rows.byId(PAST, call.parameters[u"clubUserEventId"_s]);
    if (!giving.isRecord() || giving[u"host_collected"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    giving.set(u"host_collected"_s, true);
    _rewards.give(answer, giving[u"v_rewards"_s]);
    if (giving[u"locas"_s].has(u"fields"_s))
        giving.set(u"v_rewards"_s, trophies(giving[u"v_rewards"_s]));
    if (isCurrent)
        file(giving, answer);
}

void News::answerHistory(const Call&, Answer& answer) const
{
    QList<Value> past = _ground.rows.table(PAST);
    std::ranges::stable_sort(past, std::greater(), [](const Value& event) { return event[u"active"_s].toNumber(); });
    answer.meta.set(u"caching"_s, 0);
    answer.add(u"v_user_event_history_list"_s, Value::record({{u"cueh_list"_s, Value::list(past)}}));
}
