#include "gamehost/world/ClubQuests.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"

#include <cmath>

namespace {

constexpr Literal LIST = u"v_quest_list", QUEST = u"club_quest", POPUP = u"popup";

} // namespace

ClubQuests::ClubQuests(const Ground& ground) : _ground(ground), _rewards(ground)
{
    list();
    Gateway& gateway = _ground.gateway;
    gateway.on(u"setElement club_quest viewed"_s, this, &ClubQuests::view);
    gateway.on(u"setElement club_quest reward"_s, this, &ClubQuests::reward);
    gateway.on(u"processData questTask passed"_s, this, &ClubQuests::passTask);
    gateway.on(u"processData resetFormationQuest"_s, this, &ClubQuests::resetLineUp);
}

Value ClubQuests::list() const
{
    Value all = _ground.rows.row(LIST);
    for (const QString& key : all.keys())
        all.remove(key);
    for (const Value& quest : _ground.rows.table(QUEST))
        all.set(u"club_quest_%1"_s.arg(all.keys().size(), 3, 10, QChar(u'0')), quest);
    return all;
}

void ClubQuests::tell(Answer& answer) const { answer.notify(LIST, list()); }

void ClubQuests::beginTutorial()
{
    for (const Value& quest : _ground.rows.table(QUEST))
        _ground.rows.remove(QUEST, quest);
    _stage = 0;
    goOn();
    list();
}

void ClubQuests::goOn()
{
    while (_stage >= 0 && _ground.rows.table(QUEST).isEmpty()) {
        const QList<Value> kinds = _ground.rows.matching(u"quest"_s, Value::record({{u"host_stage"_s, ++_stage}}));
        if (kinds.isEmpty())
            _stage = -1;
        for (const Value& kind : kinds)
            begin(kind);
    }
    Value config = _ground.rows.row(u"v_config_club"_s);
    if (const bool isOver = _stage < 0; config[u"tutorial_fulfilled"_s].toBool() != isOver) {
        config.set(u"tutorial_fulfilled"_s, isOver);
        _ground.gateway.push(u"v_config_club"_s, config);
    }
}

void ClubQuests::begin(const Value& kind)
{
    constexpr int MostTasks = 100;
    QList<Value> tasks;
    for (const Value& ratio : kind[u"host_pictures"_s].items())
        tasks.append(Value::record({{u"club_quest_task_id"_s, MostTasks * kind[u"quest_id"_s].toInt() + tasks.size()},
                                    {u"task_id"_s, tasks.size()},
                                    {u"passed_stamp"_s, 0},
                                    {u"v_ratio"_s, ratio}}));
    const double now = std::floor(_ground.time());
    // Never that of one which is over.
    const int id = MostTasks + kind[u"quest_id"_s].toInt();
    _ground.rows.add(QUEST, Value::record({{u"club_quest_id"_s, id},
                                           {u"state"_s, u"new"},
                                           {u"v_is_new"_s, true},
                                           {u"active_stamp"_s, now},
                                           {u"change_stamp"_s, now},
                                           {u"passed_stamp"_s, 0},
                                           {u"data_quest"_s, kind},
                                           {u"sub_tasks"_s, Value::list(tasks)}}));
}

void ClubQuests::view(const Call& call, Answer& answer)
{
    Value quest = _ground.rows.byId(QUEST, call.arguments.value(1));
    if (!quest.isRecord())
        return answer.refuse(u"text_error_general"_s);
    quest.set(u"v_is_new"_s, false);
    quest.set(u"v_has_changed"_s, false);
    if (quest[u"state"_s].toText() == u"new")
        quest.set(u"state"_s, u"progress");
    // A greeting is over when it has been read.
    if (quest[u"data_quest"_s][u"type"_s].toText() == POPUP) {
        _ground.rows.remove(QUEST, quest);
        goOn();
    }
    tell(answer);
}

void ClubQuests::reward(const Call& call, Answer& answer)
{
    const Value quest = _ground.rows.byId(QUEST, call.arguments.value(1));
    if (quest[u"state"_s].toText() != u"fulfilled")
        return answer.refuse(u"text_error_general"_s);
    _rewards.give(answer, quest[u"data_quest"_s][u"data_reward"_s]);
    _ground.rows.remove(QUEST, quest);
    goOn();
    tell(answer);
}

void ClubQuests::passTask(const Call& call, Answer& answer)
{
    for (Value quest : _ground.rows.table(QUEST)) {
        for (Value task : quest[u"sub_tasks"_s].items()) {
            if (!looselyEqual(task[u"club_quest_task_id"_s], call.parameters[u"id"_s]))
                continue;
            task.set(u"passed_stamp"_s, std::floor(_ground.time()));
            update(quest);
        }
    }
    tell(answer);
}

void ClubQuests::resetLineUp(const Call&, Answer& answer)
{
    constexpr int FirstLineUp = 8;
    for (const Value& quest : _ground.rows.table(QUEST)) {
        if (quest[u"data_quest"_s][u"quest_id"_s].toInt() != FirstLineUp || quest[u"passed_stamp"_s].toBool())
            continue;
        for (Value task : quest[u"sub_tasks"_s].items())
            task.set(u"passed_stamp"_s, 0);
        update(quest);
    }
    tell(answer);
}

void ClubQuests::update(Value quest) const
{
    const QList<Value> tasks = quest[u"sub_tasks"_s].items();
    const bool isFulfilled =
        std::ranges::all_of(tasks, [](const Value& task) { return task[u"passed_stamp"_s].toBool(); });
    const double now = std::floor(_ground.time());
    quest.set(u"state"_s, isFulfilled ? u"fulfilled"_s : u"progress"_s);
    quest.set(u"passed_stamp"_s, isFulfilled ? now : 0);
    quest.set(u"change_stamp"_s, now);
    quest.set(u"v_has_changed"_s, true);
}
