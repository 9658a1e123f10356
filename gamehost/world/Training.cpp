#include "gamehost/world/Training.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/Texts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"

#include <cmath>

namespace {

using days::Day;
// When the first session of a day begins, in seconds after midnight.
constexpr int DayStart = 10 * 3600;
constexpr int Sessions = 6;
// Days of the week count from Monday, which is 0.
constexpr int Thursday = 3, Saturday = 5;
// The id of a better training ground, an arena_building.
constexpr int BetterGround = 311;
// Stands for the programme in a slot that has none.
constexpr int NoProgram = -1;
// The id of a trainingprogram.
constexpr int Recovery = 15;
const QList<QString> WEEKDAYS{u"monday"_s, u"tuesday"_s,  u"wednesday"_s, u"thursday"_s,
                              u"friday"_s, u"saturday"_s, u"sunday"_s};
const QList<QString> CardPlaces{u"card1"_s, u"card2"_s};
// What a session has of the films that were watched for it. They count for one day only.
const QList<QString> FilmCounts{u"video_count"_s, TrainingDay::FILMS};

QString sessionColumn(int number) { return u"session"_s + QString::number(number); }

void forgetFilms(const Value& plan)
{
    for (int number = 1; number <= Sessions; ++number) {
        for (const QString& count : FilmCounts)
            plan[sessionColumn(number)].set(count, 0);
    }
}

// Returns the day of the week. The first day of 1970, from which all are numbered, was a Thursday.
int weekdayOf(double midnight) { return (days::numberOf(midnight) + Thursday) % 7; }

} // namespace

Training::Training(const Host& host, Squads& squads, const News& news)
    : _host(host),
      _reports(host, squads, news),
      _deck(host)
{
    for (int index = 0; index < WEEKDAYS.size(); ++index)
        _host.rows.add(u"v_trainingplan"_s, makePlan(index));
    saveWeekAsPreset(1, Texts::placeholder(u"label_host_plan_matches"_s));
    saveWeekAsPreset(2, Texts::placeholder(u"label_host_plan_steam"_s));
    // Before matches the team trains no skill in the afternoon, and recovers in the evening.
    const Value easyWeek = _host.rows.table(u"v_trainingplan_preset"_s).first();
    for (const QString& weekday : WEEKDAYS) {
        for (const auto& [number, program] : {std::pair(Sessions - 1, NoProgram), std::pair(Sessions, Recovery)})
            Value(easyWeek[weekday][sessionColumn(number)][u"slot1"_s]).set(u"programId"_s, program);
    }

    Gateway& gateway = _host.gateway;
    gateway.on(u"getData trainingplanWeek"_s, this, &Training::answerWeek);
    gateway.on(u"getData trainingplanDay"_s, [this](const Call& call, Answer& answer) {
        answer.add(u"v_trainingplan"_s, planOf(call.parameters[u"day"_s].toText()));
    });
    gateway.on(u"getData trainingplanActiveSession"_s,
               [this](const Call&, Answer& answer) { answerActiveSession(answer); });
    gateway.on(u"getData trainingplanPreset"_s, this, &Training::answerPreset);
    gateway.on(u"getData trainingReport"_s, this, &Training::answerReport);
    gateway.on(u"setElement trainingplan_session set_program"_s, this, &Training::setProgram);
    gateway.on(u"setElement trainingplan_card set_cards"_s, this, &Training::setCard);
    gateway.on(u"processData trainingplanPreset apply"_s, this, &Training::applyPreset);
    gateway.on(u"processData trainingplanPreset save"_s, this, &Training::savePreset);
}

void Training::reportPast()
{
    const double today = days::startOf(_host.time());
    for (int ago = int(WEEKDAYS.size()); ago > 0; --ago)
        _reports.makeUp(pastPlan(today - ago * Day));
}

void Training::beginDay(const Value& youthGains)
{
    const double yesterday = days::startOf(_host.time()) - Day;
    // The player can plan other cards for the next week. Those that were played are kept in columns of the host's own,
    // for the pages of past days.
    Value plan = planOf(WEEKDAYS[weekdayOf(yesterday)]);
    for (const QString& place : CardPlaces) {
        const Value card = plan[place];
        plan.set(u"host_"_s + place, card);
        plan.set(place, Value::record({{u"cardId"_s, 0}, {u"cardSlotId"_s, card[u"cardSlotId"_s]}}));
    }
    _reports.train(pastPlan(yesterday), youthGains);
    forgetFilms(plan);
    for (const QString& context : {u"trainingplanWeek"_s, u"trainingplanDay"_s})
        _host.gateway.outdate(u"getData"_s, context);
}

void Training::answerWeek(const Call& call, Answer& answer)
{
    const double today = days::startOf(_host.time());
    double first = today;
    if (call.account[u"v_is_premium"_s].toBool()) {
        first = today - weekdayOf(today) * Day;
    } else {
        // The reports keep what was planned for those days: by now the player may have planned the next week anew.
        for (const int ago : {2, 1}) {
            const Value report = _reports.of(_host.rows.row(u"club.own"_s)[u"club_id"_s], today - ago * Day + DayStart);
            // On a day before the club began nobody has trained.
            if (report.isRecord())
                answer.add(u"v_trainingplan_history"_s, report[u"v_trainingplan_history"_s]);
        }
    }
    for (int number = 0; number < WEEKDAYS.size(); ++number) {
        const double midnight = first + number * Day;
        answer.add(u"v_trainingplan"_s, withDate(planOf(WEEKDAYS[weekdayOf(midnight)]), midnight, u"trainingplan"_s));
    }
}

void Training::answerActiveSession(Answer& answer)
{
    const double now = _host.time();
    const double today = days::startOf(now);
    const double length = _host.rows.row(u"v_config_trainingplan"_s)[u"sessionDuration"_s].toNumber();
    const int running = int(std::floor((now - today - DayStart) / length)) + 1;
    if (running < 1 || running > Sessions)
        return;
    const Value current = planOf(WEEKDAYS[weekdayOf(today)])[sessionColumn(running)];
    const auto program = [&](const QString& slot) {
        return current.has(slot) ? current[slot][u"programId"_s] : Value(NoProgram);
    };
    answer.add(u"trainingplan_session"_s,
               Value::record({{u"trainingplan_session_id"_s, current[u"slot1"_s][u"sessionId"_s]},
                              {u"program_id_1"_s, program(u"slot1"_s)},
                              {u"program_id_2"_s, program(u"slot2"_s)}}));
}

void Training::answerPreset(const Call& call, Answer& answer)
{
    const Value columns = Value::record({{u"index"_s, call.parameters[u"index"_s]}});
    const Value preset = _host.rows.matching(u"v_trainingplan_preset"_s, columns).value(0);
    if (preset.isRecord())
        answer.add(u"v_trainingplan_preset"_s, preset);
}

void Training::setProgram(const Call& call, Answer& answer)
{
    const Value plan = planOf(call.parameters[u"day"_s].toText());
    Value slot = plan[sessionColumn(call.parameters[u"sessionIndex"_s].toInt())]
                     [u"slot"_s + call.parameters[u"programSlotIndex"_s].toText()];
    if (slot[u"state"_s].toText() != u"unlocked")
        return answer.refuse(u"text_error_general"_s, u"training"_s);
    slot.set(u"programId"_s, call.parameters[u"programId"_s]);
}

void Training::setCard(const Call& call, Answer& answer)
{
    for (const Value& plan : _host.rows.table(u"v_trainingplan"_s)) {
        for (const QString& place : CardPlaces) {
            Value card = plan[place];
            if (!looselyEqual(card[u"cardSlotId"_s], call.rowId()))
                continue;
            if (!_deck.exchange(answer, card[u"cardId"_s], call.parameters[u"cardId"_s]))
                return;
            card.set(u"cardId"_s, call.parameters[u"cardId"_s]);
        }
    }
    answer.add(u"result"_s, Value::record({{u"value"_s, true}}));
}

void Training::applyPreset(const Call& call, Answer& answer)
{
    const Value columns = Value::record({{u"index"_s, call.parameters[u"presetIndex"_s]}});
    const Value preset = _host.rows.matching(u"v_trainingplan_preset"_s, columns).value(0);
    if (!preset.isRecord())
        return answer.refuse(u"text_error_general"_s);
    for (const QString& weekday : WEEKDAYS) {
        Value plan = planOf(weekday);
        for (int number = 1; number <= Sessions; ++number) {
            Value session = preset[weekday][sessionColumn(number)].deepCopy();
            for (const QString& count : FilmCounts)
                session.set(count, plan[sessionColumn(number)][count]);
            plan.set(sessionColumn(number), session);
        }
    }
    for (Value info : _host.rows.table(u"v_trainingplan_preset_info"_s))
        info.set(u"in_use"_s, looselyEqual(info[u"index"_s], preset[u"index"_s]));
    answerWeek(call, answer);
}

void Training::savePreset(const Call& call, Answer& answer)
{
    const Value columns = Value::record({{u"index"_s, call.parameters[u"presetIndex"_s]}});
    const Value info = _host.rows.matching(u"v_trainingplan_preset_info"_s, columns).value(0);
    if (!info.isRecord())
        return answer.refuse(u"text_error_general"_s);
    saveWeekAsPreset(info[u"index"_s], call.parameters[u"name"_s]);
    answer.add(u"v_trainingplan_preset_info"_s, info);
}

void Training::saveWeekAsPreset(const Value& index, const Value& name)
{
    const Value columns = Value::record({{u"index"_s, index}});
    Value info = _host.rows.matching(u"v_trainingplan_preset_info"_s, columns).value(0);
    info.set(u"name"_s, name);
    info.set(u"last_update"_s, std::floor(_host.time()));
    info.set(u"is_valid"_s, true);
    Value preset = _host.rows.matching(u"v_trainingplan_preset"_s, columns).value(0);
    if (!preset.isRecord())
        preset = _host.rows.add(u"v_trainingplan_preset"_s, info.copyOfMembers());
    preset.set(u"name"_s, name);
    for (const QString& weekday : WEEKDAYS) {
        Value saved = planOf(weekday).deepCopy();
        saved.set(u"type"_s, u"preset");
        forgetFilms(saved);
        preset.set(weekday, saved);
    }
}

// Answers with the last seven days, the latest first.
void Training::answerReport(const Call& call, Answer& answer)
{
    const double today = days::startOf(_host.time());
    for (int ago = 1; ago <= WEEKDAYS.size(); ++ago) {
        const Value report = _reports.of(call.parameters[u"clubId"_s], today - ago * Day + DayStart);
        // A club that is new or without footballers has none: nobody was there to train.
        if (report.isRecord())
            answer.add(u"training_report"_s, report);
    }
}

void Training::countFilm(const Value& sessionId, bool isWatched)
{
    for (const Value& plan : _host.rows.table(u"v_trainingplan"_s)) {
        for (int number = 1; number <= Sessions; ++number) {
            Value row = plan[sessionColumn(number)];
            if (!looselyEqual(row[u"slot1"_s][u"sessionId"_s], sessionId))
                continue;
            grow(row, u"video_count"_s, 1);
            grow(row, TrainingDay::FILMS, isWatched);
        }
    }
}

Value Training::planOf(const QString& weekday) const
{
    return _host.rows.matching(u"v_trainingplan"_s, Value::record({{u"weekday"_s, weekday}})).value(0);
}

Value Training::makePlan(int weekday) const
{
    // The number lets these dice fall differently from others with small seeds.
    Dice dice(quint32(weekday) + 50);
    Value plan = Value::record({{u"weekday"_s, WEEKDAYS[weekday]}, {u"type"_s, u"trainingplan"}});
    for (int number = 1; number <= 2; ++number) {
        plan.set(u"card"_s + QString::number(number),
                 Value::record({{u"cardId"_s, 0}, {u"cardSlotId"_s, weekday * 2 + number}}));
    }
    for (int number = 1; number <= Sessions; ++number)
        plan.set(sessionColumn(number), makeSession(weekday, number, dice));
    return plan;
}

Value Training::makeSession(int weekday, int number, Dice& dice) const
{
    const QString category = number == 1 ? u"tactic"_s : number == Sessions ? u"special"_s : u"skill"_s;
    QList<Value> programs;
    for (const Value& program : _host.rows.matching(u"trainingprogram"_s, Value::record({{u"category"_s, category}})))
        programs.append(program[u"trainingprogram_id"_s]);
    // The first four programmes need no better training ground. The last of those for a skill is tackling, which the
    // tutorial puts into the second session. Two more sessions with it would tire the team, and the day would get worse.
    const QList<Value> simplePrograms = programs.mid(0, category == u"skill" && number > 3 ? 3 : 4);

    // On every other day the last skill session is closed until the club has a better ground. Its manager needs a higher
    // level too, except on Saturday. TrainingGround opens it.
    const bool isClosed = number == Sessions - 1 && weekday % 2 == 1;
    // Saturday is left for the player to plan.
    const bool isEmpty = isClosed || weekday == Saturday;
    // The third session is shared by two programmes.
    const bool isSplit = number == 3;
    // The id of each session's first slot definition. A session has up to three, the same on each day. The tutorial
    // asks for two: 2, the first one for a skill, and 14, the special one.
    static constexpr int FirstDefinitions[Sessions] = {1, 2, 5, 8, 11, 14};

    Value session = Value::record({{u"video_count"_s, 0}, {u"isSplit"_s, isSplit}, {u"coinFlip"_s, nullptr}});
    for (int slot = 1; slot <= (isSplit ? 2 : 1); ++slot) {
        session.set(u"slot"_s + QString::number(slot),
                    Value::record({{u"slotDefinitionId"_s, FirstDefinitions[number - 1] + slot - 1},
                                   {u"sessionId"_s, weekday * 10 + number},
                                   {u"programId"_s, isEmpty ? Value(NoProgram) : dice.pick(simplePrograms)},
                                   {u"weightingFactor"_s, isSplit ? 0.5 : 1.0},
                                   {u"requiredManagerLevel"_s, isClosed && weekday != Saturday ? 12 : 1},
                                   {u"requiredBuildingId"_s, isClosed ? BetterGround : 0},
                                   {u"possiblePrograms"_s, Value::list(programs)}}));
    }
    return session;
}

Value Training::pastPlan(double midnight) const
{
    return withDate(planOf(WEEKDAYS[weekdayOf(midnight)]), midnight, u"history"_s);
}

Value Training::withDate(const Value& plan, double midnight, const QString& type) const
{
    Value dated = plan.copyOfMembers();
    dated.set(u"startstamp"_s, midnight + DayStart);
    dated.set(u"type"_s, type);
    if (midnight >= days::startOf(_host.time()))
        return dated;
    for (const QString& place : CardPlaces) {
        const Value played = plan[u"host_"_s + place];
        if (played.isRecord() && plan[place][u"cardId"_s].toInt() == 0)
            dated.set(place, played);
    }
    return dated;
}
