#include "gamehost/world/News.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <algorithm>
#include <cmath>

namespace {

// The tables of the current events and of those in the log.
constexpr Literal EVENTS = u"club_user_event";
constexpr Literal LOG = u"club_user_event_history";
// The row with all current events.
constexpr Literal EVENT_LIST = u"v_user_event_list";

Value trophiesAmong(const Value& rewards)
{
    Value trophies = Value::list();
    for (const Value& reward : rewards.values())
        if (reward[u"reward_type"_s].toText() == u"trophy")
            trophies.append(reward);
    return trophies;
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

News::News(const Host& host) : _host(host), _rewards(host)
{
    updateList();
    Gateway& gateway = _host.gateway;
    gateway.on(u"processData userEvents viewed"_s, this, &News::close);
    gateway.on(u"processData userEvents collect"_s, this, &News::collectReward);
    gateway.on(u"processData userEvents reset"_s, [this](const Call&, Answer&) { _unwanted.clear(); });
    gateway.on(u"setElement global_shop_offer activate"_s, this, &News::answerOfferEnd);
    gateway.on(u"getElement v_user_event_history_list"_s, this, &News::answerLog);
}

void News::answerOfferEnd(const Call& call, Answer& answer) const
{
    const Value offer = _host.rows.byId(u"global_shop_offer"_s, call.rowId());
    answer.add(u"result"_s, Value::record({{u"value"_s, offer[u"expired_stamp"_s]}}));
}

Value News::updateList() const
{
    Value list = _host.rows.row(EVENT_LIST);
    for (const QString& key : list.keys())
        list.remove(key);
    QList<Value> events = _host.rows.table(EVENTS);
    std::ranges::stable_sort(events, std::greater(),
                             [](const Value& event) { return event[u"active_stamp"_s].toNumber(); });
    // The keys are "club_user_event_000", "club_user_event_001" …
    for (const Value& event : events)
        list.set(u"%1_%2"_s.arg(EVENTS.text()).arg(list.keys().size(), 3, 10, QChar(u'0')), event);
    return list;
}

void News::beginClub() const { updateList(); }

int News::kindId(const QString& name) const
{
    int last = 0;
    for (const QString& table : {EVENTS.text(), LOG.text()}) {
        for (const Value& event : _host.rows.table(table)) {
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
        event.set(stamp, std::floor(_host.time()));
    _host.rows.add(EVENTS, event);
    _host.gateway.push(EVENT_LIST, updateList());
}

void News::forget(const QString& name) const
{
    for (const Value& event : _host.rows.table(EVENTS)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() == name)
            remove(event);
    }
}

void News::remove(const Value& event) const
{
    _host.rows.remove(EVENTS, event);
    _host.gateway.push(EVENT_LIST, updateList());
}

void News::close(const Call& call, Answer& answer)
{
    const Value id = call.parameters[u"clubUserEventId"_s];
    const Value current = _host.rows.byId(EVENTS, id);
    const Value event = current.isRecord() ? current : _host.rows.byId(LOG, id);
    if (call.parameters[u"dontshow"_s].toBool())
        _unwanted.insert(event[u"data_user_event"_s][u"name"_s].toText());
    if (current.isRecord())
        moveToLog(current, answer);
}

void News::moveToLog(const Value& event, Answer& answer)
{
    Value past = event.copyOfMembers();
    past.set(u"club_user_event_history_id"_s, event[u"club_user_event_id"_s]);
    past.set(u"active"_s, event[u"active_stamp"_s]);
    past.set(u"passed"_s, std::floor(_host.time()));
    // An event keeps its id there, and its place if it was told once more.
    _host.rows.write(LOG, past);
    _host.rows.remove(EVENTS, event);
    answer.notify(EVENT_LIST, updateList());
}

void News::collectReward(const Call& call, Answer& answer)
{
    const Value id = call.parameters[u"clubUserEventId"_s];
    const Value current = _host.rows.byId(EVENTS, id);
    Value event = current.isRecord() ? current : _host.rows.byId(LOG, id);
    if (!event.isRecord() || event[u"host_collected"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    event.set(u"host_collected"_s, true);
    _rewards.give(answer, event[u"v_rewards"_s]);
    // An event with figures ("fields") tells by them what the club has got. In the log only its trophies are left.
    if (event[u"locas"_s].has(u"fields"_s))
        event.set(u"v_rewards"_s, trophiesAmong(event[u"v_rewards"_s]));
    if (current.isRecord())
        moveToLog(current, answer);
}

void News::answerLog(const Call&, Answer& answer) const
{
    const Value own = Value::record({{u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]}});
    QList<Value> past = _host.rows.matching(LOG, own);
    std::ranges::stable_sort(past, std::greater(), [](const Value& event) { return event[u"active"_s].toNumber(); });
    // The client must not keep this answer: the log changes with each event that is over.
    answer.meta.set(u"caching"_s, 0);
    answer.add(u"v_user_event_history_list"_s, Value::record({{u"cueh_list"_s, Value::list(past)}}));
}
