#include "gamehost/world/Staff.h"

#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "gamehost/Texts.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/Dice.h"
#include "gamehost/world/Perks.h"

#include <algorithm>
#include <cmath>

namespace {

using days::Day;
constexpr int SeasonsOfContract = 3;

bool isApplication(const Value& employee)
{
    const QString status = employee[u"status"_s].toText();
    return status == u"applied" || status == u"application_noticed";
}

// Returns which of an employee's prices is that of a training of so many days; -1 if there is no such training. Each
// premium duration has a price, in the same order. The default duration costs as much as the first of these.
qsizetype priceIndexOf(const Value& duration, const Value& rules)
{
    const QList<Value> premium = rules[u"training_duration_premium"_s].items();
    for (qsizetype index = 0; index < premium.size(); ++index) {
        if (looselyEqual(premium[index], duration))
            return index;
    }
    return looselyEqual(rules[u"training_duration_default"_s], duration) ? 0 : -1;
}

double efficiencyOf(const Value& employee)
{
    return employee[u"skill"_s].toNumber() * employee[u"motivation"_s].toNumber();
}

} // namespace

Staff::Staff(const Host& host) : _host(host), _purse(host)
{
    Gateway& gateway = _host.gateway;
    gateway.on(u"getData employee"_s, this, &Staff::answerEmployees);
    gateway.on(u"setElement employee remove_application"_s, this, &Staff::removeApplication);
    gateway.on(u"setElement employee set_application_noticed"_s, this, &Staff::markApplicationSeen);
    gateway.on(u"setElement employee hire"_s, this, &Staff::hire);
    gateway.on(u"setElement employee fire"_s, this, &Staff::fire);
    gateway.on(u"setElement employee wage_and_bonus"_s, this, &Staff::raisePay);
    gateway.on(u"setElement employee start_training"_s, this, &Staff::startTraining);
    gateway.on(u"setElement employee abort_training"_s, this, &Staff::abortTraining);
    gateway.on(u"processData Employee hire_upgradeable_emp"_s, this, &Staff::hireForMerchandise);
    gateway.on(u"processData Employee create_job_ad"_s, this, &Staff::advertise);
}

void Staff::countDownDays()
{
    const qint64 today = days::numberOf(_host.time());
    const qint64 last = std::exchange(_lastCountedDay, today), gone = today - last;
    if (gone == 0 || last == 0)
        return;
    for (Value employee : _host.rows.table(u"employee"_s)) {
        bool hasChanged = false;
        for (const auto& [daysLeft, isAllowed] : {std::pair{u"v_wage_increase_days"_s, u"v_wage_increase_allowed"_s},
                                                  std::pair{u"v_bonus_increase_days"_s, u"v_bonus_allowed"_s}}) {
            const qint64 left = employee[daysLeft].toInt();
            if (left <= 0)
                continue;
            hasChanged = true;
            employee.set(daysLeft, std::max<qint64>(0, left - gone));
            employee.set(isAllowed, left <= gone);
        }
        // Only contracts in the fan shop are counted in days; all others are in seasons.
        if (employee[u"status"_s].toText() == u"upgradeable") {
            hasChanged = true;
            const qint64 left = employee[u"contract_duration"_s].toInt() - gone;
            employee.set(u"contract_duration"_s, std::max<qint64>(0, left));
            if (left <= 0)
                employee.set(u"status"_s, u"expired");
        }
        if (hasChanged)
            _host.gateway.push(u"employee"_s, employee);
    }
}

void Staff::beginSeason()
{
    for (Value employee : _host.rows.matching(u"employee"_s, Value::record({{u"status"_s, u"hired"}}))) {
        const int left = employee[u"contract_duration"_s].toInt() - 1;
        employee.set(u"contract_duration"_s, left > 0 ? left : SeasonsOfContract);
        _host.gateway.push(u"employee"_s, employee);
    }
}

void Staff::moveOn()
{
    countDownDays();
    bool hasChanged = false;
    for (Value learner : _host.rows.matching(u"employee"_s, Value::record({{u"training_state"_s, u"in_training"}}))) {
        if (learner[u"training_end"_s].toNumber() > _host.time())
            continue;
        learner.set(u"training_state"_s, u"trained");
        learner.set(u"skill"_s, std::min(100, learner[u"skill"_s].toInt() + 10));
        learner.set(u"v_efficiency"_s, efficiencyOf(learner));
        // A former footballer who has finished his training applies for a job.
        if (learner[u"status"_s].toText() == u"aspirant") {
            learner.set(u"status"_s, u"applied");
            learner.set(u"stamp"_s, std::floor(_host.time()));
        }
        _host.gateway.push(u"employee"_s, learner);
        hasChanged = true;
    }
    Value config = _host.rows.row(u"v_config_employee"_s);
    if (const Value ad = config[u"jobads_running_ad"_s]; ad.isRecord() && ad[u"expired"_s].toNumber() <= _host.time()) {
        config.remove(u"jobads_running_ad"_s);
        hasChanged = true;
    }
    if (hasChanged)
        _host.gateway.push(u"v_config_employee"_s, countedConfig());
    weighCoach();
}

void Staff::weighCoach() const
{
    // What the best coach is worth. One who likes to attack brings more in front and less at the back.
    constexpr double Worth = 0.04, Shift = 0.02;
    constexpr int Zones = 9, ZonesInRow = 3;
    const Value attacker =
        Value::record({{u"v_employee_type"_s, u"coach"}, {u"status"_s, u"hired"}, {u"v_coach_type"_s, u"offensive"}});
    const double shift = _host.rows.matching(u"employee"_s, attacker).isEmpty() ? 0 : Shift;
    const double efficiency = perks::efficiencyOf(_host.rows, u"coach"_s);
    // Zones are counted from 1.
    Value factors = Value::list({0});
    for (int zone = 0; zone < Zones; ++zone)
        factors.append(1 + efficiency * (Worth + shift * (zone / ZonesInRow - 1)));
    _host.rows.row(u"v_match_influence"_s).set(u"coach"_s, factors);
}

void Staff::answerEmployees(const Call& call, Answer& answer)
{
    for (const Value& employee : _host.rows.table(u"employee"_s)) {
        const QString status = employee[u"status"_s].toText();
        const bool isWished = call.action == u"get_applications" ? isApplication(employee)
                              : call.action == u"get_aspirants"  ? status == u"aspirant"
                                                                 : true;
        if (isWished)
            answer.add(u"employee"_s, employee);
        // The own staff goes into the stores too, where other screens look for it.
        if (call.action.isEmpty() && (status == u"hired" || status == u"upgradeable"))
            answer.notify(u"employee"_s, employee);
    }
}

void Staff::removeApplication(const Call& call, Answer& answer)
{
    const Value application = employeeOf(call);
    if (!isApplication(application))
        return answer.refuse(u"text_error_general"_s);
    _host.rows.remove(u"employee"_s, application);
    answerConfig(answer);
    _host.gateway.outdate(u"getData"_s, u"employee"_s, u"employee_refresh_applications"_s);
}

void Staff::markApplicationSeen(const Call& call, Answer& answer)
{
    Value application = employeeOf(call);
    if (!isApplication(application))
        return answer.refuse(u"text_error_general"_s);
    application.set(u"status"_s, u"application_noticed");
    answer.notify(u"employee"_s, application);
    answerConfig(answer);
}

void Staff::hire(const Call& call, Answer& answer)
{
    Value newcomer = employeeOf(call);
    if (!isApplication(newcomer))
        return answer.refuse(u"text_error_general"_s);
    // There is one employee for each job: the newcomer takes the place of the former one.
    const Value place =
        Value::record({{u"status"_s, u"hired"}, {u"v_employee_type"_s, newcomer[u"v_employee_type"_s]}});
    if (const Value former = _host.rows.matching(u"employee"_s, place).value(0); former.isRecord())
        dismiss(former, answer);
    newcomer.set(u"status"_s, u"hired");
    newcomer.set(u"stamp"_s, std::floor(_host.time()));
    answer.notify(u"employee"_s, newcomer);
    answerConfig(answer);
    outdateStaff();
}

void Staff::fire(const Call& call, Answer& answer)
{
    const Value leaver = employeeOf(call);
    if (!leaver.isRecord() || isApplication(leaver))
        return answer.refuse(u"text_error_general"_s);
    dismiss(leaver, answer);
    answerConfig(answer);
    outdateStaff();
}

void Staff::dismiss(Value leaver, Answer& answer)
{
    leaver.set(u"status"_s, u"fired");
    _host.rows.remove(u"employee"_s, leaver);
    answer.add(u"employee"_s, leaver);
    // The row also goes as news, since the manager's other phones hear nothing else.
    answer.notify(u"employee"_s, leaver);
}

void Staff::outdateStaff() const
{
    _host.gateway.outdate(u"getData"_s, u"youthPlayers"_s);
    _host.gateway.outdate(u"getElements"_s, u"stats_club"_s);
}

void Staff::raisePay(const Call& call, Answer& answer)
{
    Value employee = employeeOf(call);
    // The places of the chosen percentages in the employee's two lists; -1 for none.
    const int increase = call.parameters[u"selectedIncreaseID"_s].toInt();
    const int bonus = call.parameters[u"selectedBonusID"_s].toInt();
    if (!employee.isRecord() || (increase >= 0 && !employee[u"v_wage_increase_allowed"_s].toBool()) ||
        (bonus >= 0 && !employee[u"v_bonus_allowed"_s].toBool()))
        return answer.refuse(u"text_error_general"_s);
    const double wage = employee[u"wage"_s].toNumber();
    double motivation = employee[u"motivation"_s].toNumber();
    if (bonus >= 0) {
        const double bonusPercent = employee[u"v_bonus_values"_s].at(bonus).toNumber();
        if (!_purse.pay(answer, std::round(wage * bonusPercent / 100),
                        {u"employee_bonus"_s, employee[u"v_employee_type"_s].toText()}))
            return;
        motivation += bonusPercent / 2;
        employee.set(u"v_bonus_allowed"_s, false);
        employee.set(u"v_bonus_increase_days"_s, 7);
    }
    if (increase >= 0) {
        const double increasePercent = employee[u"v_wage_increase_values"_s].at(increase).toNumber();
        motivation += increasePercent;
        employee.set(u"wage"_s, std::round(wage * (1 + increasePercent / 100)));
        employee.set(u"v_wage_increase_allowed"_s, false);
        employee.set(u"v_wage_increase_days"_s, 14);
    }
    employee.set(u"motivation"_s, std::min(100.0, motivation));
    employee.set(u"v_efficiency"_s, efficiencyOf(employee));
    employee.set(u"v_motivation_tendency"_s, 1);
    answer.notify(u"employee"_s, employee);
}

void Staff::startTraining(const Call& call, Answer& answer)
{
    Value learner = employeeOf(call);
    const QString role = call.parameters[u"sRole"_s].toText();
    const Value type = typeOf(role);
    const QString status = learner[u"status"_s].toText(), job = learner[u"v_employee_type"_s].toText();
    const bool isAnyoneTraining =
        !_host.rows.matching(u"employee"_s, Value::record({{u"training_state"_s, u"in_training"}})).isEmpty();
    const bool canLearn = status == u"aspirant" || status == u"hired";
    const bool hasOtherJob = !job.isEmpty() && job != role;
    if (!canLearn || hasOtherJob || !type.isRecord() || isAnyoneTraining)
        return answer.refuse(u"text_error_general"_s);
    constexpr int MostSkill = 100;
    if (!job.isEmpty() && learner[u"skill"_s].toInt() >= MostSkill)
        return answer.refuse(u"text_host_best"_s);
    const Value duration = call.parameters[u"nDuration"_s];
    const qsizetype priceIndex = priceIndexOf(duration, _host.rows.row(u"v_config_employee"_s));
    if (priceIndex < 0)
        return answer.refuse(u"text_error_general"_s);
    const int price = learner[u"v_training_cost"_s][role].at(priceIndex).toInt();
    if (!_purse.pay(answer, price, {u"employee_training"_s, role}))
        return;
    // One former footballer at most is trained for a job. The learner takes the place of the one before.
    if (Value other = _host.rows.byId(u"employee"_s, call.parameters[u"nAspirantOfSameTypeID"_s]); other.isRecord()) {
        makeUntrained(other);
        answer.notify(u"employee"_s, other);
    }
    learner.set(u"training_state"_s, u"in_training");
    learner.set(u"training_end"_s, std::floor(_host.time()) + duration.toNumber() * Day);
    learner.set(u"v_employee_type"_s, role);
    learner.set(u"employee_type_id"_s, type[u"employee_type_id"_s]);
    answer.notify(u"employee"_s, learner);
}

void Staff::abortTraining(const Call& call, Answer& answer)
{
    Value learner = employeeOf(call);
    if (learner[u"training_state"_s].toText() != u"in_training")
        return answer.refuse(u"text_error_general"_s);
    makeUntrained(learner);
    answer.notify(u"employee"_s, learner);
}

void Staff::makeUntrained(Value learner)
{
    learner.set(u"training_state"_s, u"untrained");
    learner.set(u"training_end"_s, 0);
    if (learner[u"status"_s].toText() == u"aspirant") {
        learner.set(u"v_employee_type"_s, u"");
        learner.set(u"employee_type_id"_s, 0);
    }
}

void Staff::hireForMerchandise(const Call& call, Answer& answer)
{
    const QString name = call.parameters[u"employee_type_name"_s].toText();
    const Value type = typeOf(name), offer = type[u"characteristics"_s];
    // Only employees who earn no wage are hired with stars.
    if (!type.isRecord() || offer[u"wage"_s].toInt() != 0)
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.payStars(answer, offer[u"wage_init"_s].toNumber()))
        return;
    // The fan shop's employees are "upgradeable" as long as their contract runs. An offer's skill and motivation are in
    // hundredths.
    const Value place = Value::record({{u"v_employee_type"_s, name}, {u"status"_s, u"upgradeable"}});
    Value employee = _host.rows.matching(u"employee"_s, place).value(0);
    const int days = employee.isRecord() ? employee[u"contract_duration"_s].toInt() : 0;
    if (!employee.isRecord()) {
        employee = addEmployee(name, u"upgradeable"_s, offer[u"skill"_s].toInt() / 100);
        // The employee keeps the name under which he was offered.
        employee.set(u"firstname"_s, Texts::placeholder(u"label_name_"_s + name));
        employee.set(u"surname"_s, u"");
    }
    employee.set(u"contract_duration"_s, days + offer[u"contract_duration"_s].toInt());
    employee.set(u"motivation"_s, offer[u"motivation"_s].toInt() / 100);
    employee.set(u"v_efficiency"_s, efficiencyOf(employee));
    employee.set(u"wage"_s, 0);
    employee.set(u"wage_init"_s, offer[u"wage_init"_s]);
    answer.notify(u"employee"_s, employee);
}

void Staff::advertise(const Call& call, Answer& answer)
{
    constexpr int Duration = 7, SkillRange = 20;
    Value config = _host.rows.row(u"v_config_employee"_s);
    const QString type = call.parameters[u"sEmpType"_s].toText();
    const int skill = call.parameters[u"nSkill"_s].toInt();
    const Value cost = config[u"jobads_cost"_s][u"skill_range_%1"_s.arg(skill)];
    const Value percent = config[u"jobads_cost_type_modifier"_s][type];
    if (!typeOf(type).isRecord() || cost.isNone() || percent.isNone())
        return answer.refuse(u"text_error_general"_s);
    if (!_purse.pay(answer, cost.toNumber() * percent.toNumber() / 100, {u"job_ad"_s, type}))
        return;
    const double now = std::floor(_host.time());
    // Only one job ad runs at a time, so the new one takes the place of the last.
    config.set(u"jobads_running_ad"_s, Value::record({{u"employee_job_ads_id"_s, now},
                                                      {u"club_id"_s, _host.rows.row(u"club.own"_s)[u"club_id"_s]},
                                                      {u"employee_type_name"_s, type},
                                                      {u"skill"_s, skill},
                                                      {u"expired"_s, now + Duration * Day},
                                                      {u"stamp"_s, now}}));
    // The first applicant comes at once.
    Value applicant = addEmployee(type, u"applied"_s, skill + SkillRange / 2);
    applicant.set(u"stamp"_s, now);
    answerConfig(answer);
    _host.gateway.outdate(u"getData"_s, u"employee"_s, u"employee_refresh_applications"_s);
}

Value Staff::employeeOf(const Call& call) const { return _host.rows.byId(u"employee"_s, call.rowId()); }

Value Staff::typeOf(const QString& name) const
{
    for (const Value& type : _host.rows.row(u"v_config_employee"_s)[u"employee_type_entities"_s].items()) {
        if (type[u"employee_type_name"_s].toText() == name)
            return type;
    }
    return {};
}

Value Staff::addEmployee(const QString& type, const QString& status, int skill) const
{
    Dice dice{quint32(_host.rows.table(u"employee"_s).size()) * 7 + quint32(skill)};
    const Value nation = dice.pick(_host.rows.table(u"names"_s));
    const int wage = skill * 55;
    Value row =
        _host.rows.add(u"employee"_s, Value::record({{u"employee_type_id"_s, typeOf(type)[u"employee_type_id"_s]},
                                                     {u"v_employee_type"_s, type},
                                                     {u"status"_s, status},
                                                     {u"firstname"_s, dice.pick(nation[u"first"_s].items())},
                                                     {u"surname"_s, dice.pick(nation[u"last"_s].items())},
                                                     {u"age"_s, dice.roll(31, 60)},
                                                     {u"skill"_s, skill},
                                                     {u"motivation"_s, 75},
                                                     {u"contract_duration"_s, SeasonsOfContract},
                                                     {u"wage"_s, wage},
                                                     {u"wage_init"_s, wage * 2},
                                                     // The picture is always the first one, a man's, since all names
                                                     // are men's.
                                                     {u"v_pic_url"_s, u"employee/staff_%1_1.swf"_s.arg(type)}}));
    row.set(u"v_efficiency"_s, efficiencyOf(row));
    return row;
}

void Staff::answerConfig(Answer& answer) const { answer.notify(u"v_config_employee"_s, countedConfig()); }

Value Staff::countedConfig() const
{
    Value config = _host.rows.row(u"v_config_employee"_s);
    const QList<Value> all = _host.rows.table(u"employee"_s);
    const auto count = [&](const QString& status) {
        return int(std::count_if(all.begin(), all.end(),
                                 [&](const Value& row) { return row[u"status"_s].toText() == status; }));
    };
    config.set(u"application_unnoticed_count"_s, count(u"applied"_s));
    config.set(u"application_total_count"_s, count(u"applied"_s) + count(u"application_noticed"_s));
    config.set(u"training_aspirant_count"_s, count(u"aspirant"_s));
    return config;
}
