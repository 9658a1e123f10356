#include "gamehost/world/ClubQuests.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/world/LoginRewards.h"
#include "gamehost/world/News.h"

#include <cmath>

namespace {

constexpr Literal LIST = u"v_quest_list", QUEST = u"club_quest", POPUP = u"popup", PRICE = u"cost_namechange";

// Whether a quest or one of its tasks is done.
bool isPassed(const Value& questOrTask) { return questOrTask[u"passed_stamp"_s].toBool(); }

} // namespace

ClubQuests::ClubQuests(const Host& host, LoginRewards& loginRewards, const News& news)
    : _host(host),
      _deck(host),
      _rewards(host),
      _loginRewards(loginRewards),
      _news(news),
      _priceOfName(host.rows.row(u"v_config_game"_s)[PRICE])
{
    updateList();
    Gateway& gateway = _host.gateway;
    gateway.on(u"setElement club_quest viewed"_s, this, &ClubQuests::view);
    gateway.on(u"setElement club_quest reward"_s, this, &ClubQuests::reward);
    gateway.on(u"processData questTask passed"_s, this, &ClubQuests::passTask);
    gateway.on(u"processData resetFormationQuest"_s, this, &ClubQuests::resetLineUp);
}

Value ClubQuests::updateList() const
{
    Value all = _host.rows.row(LIST);
    for (const QString& key : all.keys())
        all.remove(key);
    for (const Value& quest : _host.rows.table(QUEST))
        all.set(u"club_quest_%1"_s.arg(all.keys().size(), 3, 10, QChar(u'0')), quest);
    return all;
}

void ClubQuests::tellAll(Answer& answer)
{
    supplyNeeds(answer);
    answer.notify(LIST, updateList());
}

void ClubQuests::beginTutorial()
{
    for (const Value& quest : _host.rows.table(QUEST))
        _host.rows.remove(QUEST, quest);
    _stage = 0;
    _firstName = _host.rows.row(u"club.own"_s)[u"name"_s].toText();
    beginNextStage();
    updateList();
}

void ClubQuests::moveOn()
{
    bool hasChanged = false;
    for (const Value& quest : _host.rows.table(QUEST)) {
        if (isPassed(quest) || !isDoneAlready(quest))
            continue;
        update(quest);
        hasChanged = true;
    }
    if (hasChanged)
        _host.gateway.push(LIST, updateList());
    setPriceOfName();
}

void ClubQuests::beginDay()
{
    // Another name costs nothing only until the manager has named his club.
    if (_host.rows.row(u"v_config_game"_s)[PRICE].toBool() || std::exchange(_isReminded, true))
        return;
    _news.tell(newsOf({.name = u"club_name_free"_s,
                       .category = u"system"_s,
                       .icon = u"MENU__AB_CLUB"_s,
                       .place = u"home_editclub"_s,
                       .label = u"club_caps"_s},
                      Value::record()));
}

bool ClubQuests::isDoneAlready(const Value& quest) const
{
    // What the last task asks for: a program in the plan of the training, a building of some level, or a new name for
    // the club.
    const Value wish = quest[u"data_quest"_s][u"host_wish"_s];
    const QList<Value>& tasks = quest[u"sub_tasks"_s].items();
    if (!wish.isRecord() || !std::all_of(tasks.begin(), tasks.end() - 1, isPassed))
        return false;
    const Value club = _host.rows.row(u"club.own"_s);
    if (wish.has(u"program"_s))
        return isPlanned(wish[u"program"_s]);
    const bool isForName = !wish.has(u"building"_s);
    if (isForName)
        return club[u"name"_s].toText() != _firstName;
    // A building that is still being built counts already.
    const Value kind = Value::record({{u"club_id"_s, club[u"club_id"_s]}, {u"v_category"_s, wish[u"building"_s]}});
    return std::ranges::any_of(_host.rows.matching(u"club_building"_s, kind), [&](const Value& plot) {
        return std::max(plot[u"level"_s].toInt(), plot[u"build_level"_s].toInt()) >= wish[u"level"_s].toInt();
    });
}

bool ClubQuests::isPlanned(const Value& program) const
{
    for (const Value& day : _host.rows.table(u"v_trainingplan"_s)) {
        for (const Value& session : day.values()) {
            if (std::ranges::any_of(session.values(),
                                    [&](const Value& slot) { return looselyEqual(slot[u"programId"_s], program); }))
                return true;
        }
    }
    return false;
}

void ClubQuests::supplyNeeds(Answer& answer)
{
    for (const Value& quest : _host.rows.table(QUEST)) {
        // Names the task, and the pack or the kind of card that it uses up.
        const Value need = quest[u"data_quest"_s][u"host_need"_s];
        if (!need.isRecord() || isPassed(quest[u"sub_tasks"_s].items().value(need[u"task"_s].toInt())))
            continue;
        if (need.has(u"pack"_s)) {
            if (_host.rows.table(u"v_card_deck_booster"_s).isEmpty())
                _deck.addPack(answer, need[u"pack"_s]);
            continue;
        }
        const QList<Value> cards = _host.rows.matching(u"card"_s, need[u"card"_s]);
        if (std::ranges::none_of(cards, [&](const Value& card) { return _deck.canPlay(card[u"card_id"_s]); }))
            _deck.add(answer, cards.value(0)[u"card_id"_s]);
    }
}

void ClubQuests::setPriceOfName()
{
    // Whoever goes back to the first name pays for it, and for each further one.
    if (_host.rows.row(u"club.own"_s)[u"name"_s].toText() != _firstName)
        _firstName.clear();
    Value game = _host.rows.row(u"v_config_game"_s);
    const Value price = _firstName.isEmpty() ? _priceOfName : Value(0);
    if (looselyEqual(game[PRICE], price))
        return;
    game.set(PRICE, price);
    _host.gateway.push(u"v_config_game"_s, game);
    // The reminder says that another name is free.
    _news.forget(u"club_name_free"_s);
}

void ClubQuests::beginNextStage()
{
    if (_stage != NoStage && _host.rows.table(QUEST).isEmpty()) {
        const QList<Value> kinds = _host.rows.matching(u"quest"_s, Value::record({{u"host_stage"_s, ++_stage}}));
        for (const Value& kind : kinds)
            begin(kind);
        // The last stage was the tutorial's end.
        if (kinds.isEmpty())
            _stage = NoStage;
    }
    const bool isOver = _stage == NoStage;
    // The login marathon waits until the manager has lined up his team for the first time.
    constexpr int FirstLineUpStage = 3;
    if (isOver || _stage > FirstLineUpStage)
        _loginRewards.beginMarathon();
    Value config = _host.rows.row(u"v_config_club"_s);
    if (config[u"tutorial_fulfilled"_s].toBool() != isOver) {
        config.set(u"tutorial_fulfilled"_s, isOver);
        _host.gateway.push(u"v_config_club"_s, config);
    }
}

void ClubQuests::begin(const Value& kind)
{
    // Every kind of quest comes only once, so its number makes ids that no other quest and no other task has had.
    constexpr int IdsPerQuest = 100, FirstId = 100;
    const int number = kind[u"quest_id"_s].toInt();
    QList<Value> tasks;
    // There is a task for each picture. The row file tells only the picture's shape.
    for (const Value& ratio : kind[u"host_pictures"_s].items())
        tasks.append(Value::record({{u"club_quest_task_id"_s, IdsPerQuest * number + tasks.size()},
                                    {u"task_id"_s, tasks.size()},
                                    {u"passed_stamp"_s, 0},
                                    {u"v_ratio"_s, ratio}}));
    const double now = std::floor(_host.time());
    // Whoever has scouted or signed a talent today may have to wait until tomorrow for the next one.
    const auto passIfDone = [&](const QString& quest, int task, const QString& countOfToday) {
        if (kind[u"name"_s].toText() == quest && _host.rows.row(u"v_config_youth"_s)[countOfToday].toBool())
            tasks[task].set(u"passed_stamp"_s, now);
    };
    passIfDone(u"tutorial_youth_2"_s, 1, u"youth_scoutings_free"_s);
    passIfDone(u"tutorial_youth_3"_s, 0, u"youth_recruited_today"_s);
    _host.rows.write(QUEST, Value::record({{u"club_quest_id"_s, FirstId + number},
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
    Value quest = _host.rows.byId(QUEST, call.rowId());
    if (!quest.isRecord())
        return answer.refuse(u"text_error_general"_s);
    quest.set(u"v_is_new"_s, false);
    quest.set(u"v_has_changed"_s, false);
    if (quest[u"state"_s].toText() == u"new")
        quest.set(u"state"_s, u"progress");
    // A greeting is over when it has been read.
    if (quest[u"data_quest"_s][u"type"_s].toText() == POPUP) {
        _host.rows.remove(QUEST, quest);
        beginNextStage();
    }
    tellAll(answer);
}

void ClubQuests::reward(const Call& call, Answer& answer)
{
    const Value quest = _host.rows.byId(QUEST, call.rowId());
    if (quest[u"state"_s].toText() != u"fulfilled")
        return answer.refuse(u"text_error_general"_s);
    _rewards.give(answer, quest[u"data_quest"_s][u"data_reward"_s]);
    _host.rows.remove(QUEST, quest);
    beginNextStage();
    tellAll(answer);
}

void ClubQuests::passTask(const Call& call, Answer& answer)
{
    for (Value quest : _host.rows.table(QUEST)) {
        for (Value task : quest[u"sub_tasks"_s].items()) {
            if (!looselyEqual(task[u"club_quest_task_id"_s], call.parameters[u"id"_s]))
                continue;
            task.set(u"passed_stamp"_s, std::floor(_host.time()));
            update(quest);
        }
    }
    tellAll(answer);
}

void ClubQuests::resetLineUp(const Call&, Answer& answer)
{
    // The quest that the player has to begin anew if he leaves it half done.
    constexpr int FirstLineUp = 8;
    for (const Value& quest : _host.rows.table(QUEST)) {
        if (quest[u"data_quest"_s][u"quest_id"_s].toInt() != FirstLineUp || isPassed(quest))
            continue;
        for (Value task : quest[u"sub_tasks"_s].items())
            task.set(u"passed_stamp"_s, 0);
        update(quest);
    }
    tellAll(answer);
}

void ClubQuests::update(Value quest) const
{
    const QList<Value> tasks = quest[u"sub_tasks"_s].items();
    const double now = std::floor(_host.time());
    if (Value last = tasks.last(); !isPassed(last) && isDoneAlready(quest))
        last.set(u"passed_stamp"_s, now);
    const bool isFulfilled = std::ranges::all_of(tasks, isPassed);
    quest.set(u"state"_s, isFulfilled ? u"fulfilled"_s : u"progress"_s);
    quest.set(u"passed_stamp"_s, isFulfilled ? now : 0);
    quest.set(u"change_stamp"_s, now);
    quest.set(u"v_has_changed"_s, true);
}
