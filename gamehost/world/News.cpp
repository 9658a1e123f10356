#include "gamehost/world/News.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <cmath>

namespace {

constexpr Literal EVENTS = u"v_user_event_list";

} // namespace

News::News(const Ground& ground) : _ground(ground), _rewards(ground)
{
    list(EVENTS, u"club_user_event"_s);
    Gateway& gateway = _ground.gateway;
    gateway.on(u"processData userEvents viewed"_s, this, &News::view);
    gateway.on(u"processData userEvents collect"_s, this, &News::collect);
    gateway.on(u"getElement v_user_event_history_list"_s, this, &News::answerHistory);
}

Value News::list(const QString& name, const QString& table) const
{
    Value all = _ground.rows.row(name);
    for (const QString& key : all.keys())
        all.remove(key);
    for (const Value& entry : _ground.rows.table(table))
        all.set(u"%1_%2"_s.arg(table).arg(all.keys().size(), 3, 10, QChar(u'0')), entry);
    return all;
}

void News::tell(Value event) const
{
    for (const QString& stamp : {u"active_stamp"_s, u"change_stamp"_s})
        event.set(stamp, std::floor(_ground.time()));
    _ground.rows.add(u"club_user_event"_s, event);
    _ground.gateway.push(EVENTS, list(EVENTS, u"club_user_event"_s));
}

void News::forget(const QString& name) const
{
    for (const Value& event : _ground.rows.table(u"club_user_event"_s)) {
        if (event[u"data_user_event"_s][u"name"_s].toText() == name)
            _ground.rows.remove(u"club_user_event"_s, event);
    }
    _ground.gateway.push(EVENTS, list(EVENTS, u"club_user_event"_s));
}

Value News::event(const Call& call) const
{
    return _ground.rows.byId(u"club_user_event"_s, call.parameters[u"clubUserEventId"_s]);
}

void News::view(const Call& call, Answer& answer)
{
    const Value seen = event(call);
    if (!seen.isRecord())
        return;
    Value past = seen.copyOfMembers();
    past.set(u"active"_s, seen[u"active_stamp"_s]);
    past.set(u"passed"_s, std::floor(_ground.time()));
    _ground.rows.add(u"club_user_event_history"_s, past);
    _ground.rows.remove(u"club_user_event"_s, seen);
    answer.notify(EVENTS, list(EVENTS, u"club_user_event"_s));
}

void News::collect(const Call& call, Answer& answer)
{
    Value giving = event(call);
    if (!giving.isRecord() || giving[u"host_collected"_s].toBool())
        return answer.refuse(u"text_error_general"_s);
    giving.set(u"host_collected"_s, true);
    _rewards.give(answer, giving[u"v_rewards"_s]);
}

void News::answerHistory(const Call&, Answer& answer) const
{
    answer.add(u"v_user_event_history_list"_s,
               Value::record({{u"cueh_list"_s, Value::list(_ground.rows.table(u"club_user_event_history"_s))}}));
}
