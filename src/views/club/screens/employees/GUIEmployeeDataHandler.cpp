#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/ResetSingles.h"

using Enum = GUI_Enum_Employee;
using Employees = GUIEmployeeDataHandler::Employees;

static Employees storedEmployees(const std::function<bool(const Data_employee&)>& isWanted)
{
    Employees employees = DataStorage::dataVectEmployees()->getElements<Data_employee>();
    employees.removeIf([&](const Ref<Data_employee>& employee) { return !isWanted(*employee); });
    return employees;
}

void GUIEmployeeDataHandler::constructed()
{
    endsWithReset(this);
    NotificationSystem* const news = NotificationSystem::getInstance();
    for (const Literal& sNews : {GameNotificationEventEmployee::TYPE, GameNotificationEventEmployeeConfig::TYPE})
        news->addEventListener(sNews, {this, &GUIEmployeeDataHandler::changed});
    news->addEventListener(GameNotificationEventClubResources::TYPE, {this, &GUIEmployeeDataHandler::onResources});
    news->addEventListener(GameNotificationEventCacheControlGetDataEmployee::TYPE,
                           {this, &GUIEmployeeDataHandler::onOutdated});
}

// Lists

Employees GUIEmployeeDataHandler::staff() { return storedEmployees(&UtilsEmployee::worksHere); }

Employees GUIEmployeeDataHandler::applications(const QString& sEmployeeType)
{
    Employees applicants = storedEmployees([&](const Data_employee& employee) {
        return UtilsEmployee::hasApplied(employee) &&
               (sEmployeeType.isEmpty() || employee.v_employee_type == sEmployeeType);
    });
    std::ranges::stable_sort(applicants, std::greater(), &Data_employee::stamp);
    return applicants;
}

Employees GUIEmployeeDataHandler::aspirants()
{
    return storedEmployees(
        [](const Data_employee& employee) { return employee.status == Enum::EMPLOYEE_STATE_ASPIRANT; });
}

Ref<Data_employee> GUIEmployeeDataHandler::inTraining()
{
    for (const Ref<Data_employee>& employee : staff() + aspirants())
        if (employee->training_state == Enum::TRAINING_STATE_IN_TRAINING)
            return employee;
    return nullptr;
}

int GUIEmployeeDataHandler::nUnnoticed() const
{
    return _bIsLoaded[Applications] ? nUnnoticed(QString())
                                    : DataStorage::dataConfigEmployee()->application_unnoticed_count;
}

int GUIEmployeeDataHandler::nUnnoticed(const QString& sEmployeeType)
{
    return int(
        std::ranges::count(applications(sEmployeeType), Enum::EMPLOYEE_STATE_APPLIED.text(), &Data_employee::status));
}

QStringList GUIEmployeeDataHandler::types()
{
    QStringList types;
    for (const Value& sType : DataStorage::dataConfigEmployee()->employee_type_names.values())
        types.append(sType.toText());
    return types;
}

void GUIEmployeeDataHandler::selectType(const QString& sEmployeeType)
{
    if (const qsizetype nIndex = types().indexOf(sEmployeeType); nIndex >= 0)
        _nType = int(nIndex);
}

// News

void GUIEmployeeDataHandler::changed() { _telling.start(0, {this, &GUIEmployeeDataHandler::tell}); }

void GUIEmployeeDataHandler::onOutdated(const GameNotificationEventCacheControlGetDataEmployee& event)
{
    const QString& sAction = event.data()->action;
    // Each list is a read of its own.
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_DATA, {u"employee"});
    _bIsLoaded = {};
    _reading.drop();
    changed();
    _bIsStaffMissing |= sAction == Enum::CACHE_CONTROL_REINITIALIZE;
    load();
}

// With a new day somebody may have applied.
void GUIEmployeeDataHandler::onResources()
{
    _bIsLoaded[Applications] &= !applications().isEmpty();
    _bIsLoaded[Aspirants] &= !aspirants().isEmpty();
    load();
    changed();
}

// Reading

void GUIEmployeeDataHandler::want(List list)
{
    _wanted = list;
    load();
}

bool GUIEmployeeDataHandler::isComplete(List list) const
{
    const Data_v_config_employee& config = *DataStorage::dataConfigEmployee();
    const int nThere = list == Applications ? config.application_total_count
                       : list == Aspirants  ? config.training_aspirant_count
                                            : 0;
    return nThere <= 0 || _bIsLoaded[list];
}

void GUIEmployeeDataHandler::load()
{
    if (_reading.isRunning())
        return busy();
    if (_bIsStaffMissing)
        return read(Value::record(), {this, &GUIEmployeeDataHandler::onStaff});
    if (!isComplete(_wanted))
        read(Value::record({{u"action"_s, _wanted == Applications ? u"get_applications"_s : u"get_aspirants"_s}}),
             {this, [this, list = _wanted](const Ref<DataVect>& records) { onList(list, *records); }});
    busy();
}

void GUIEmployeeDataHandler::read(const Value& oParams, const ResponseCallback& onResult)
{
    _reading.start(Remote::getData(u"employee"_s, oParams), onResult, {this, &GUIEmployeeDataHandler::onReadFailed},
                   u"DataRequest_empScrDataCtr"_s);
    busy();
}

// It comes with the news of the answer.
void GUIEmployeeDataHandler::onStaff()
{
    _bIsStaffMissing = false;
    load();
}

void GUIEmployeeDataHandler::onList(List list, const DataVect& records)
{
    _bIsLoaded[list] = true;
    for (const Ref<Data_employee>& employee : records.getElements<Data_employee>())
        DataStorage::getInstance()->updateEmployee(employee);
    // Who has not looked at any job yet sees the newest letter.
    if (const Employees letters = applications(); list == Applications && !_nType && !letters.isEmpty())
        selectType(letters.first()->v_employee_type);
    tell();
    // The player may have turned to another page meanwhile.
    load();
}

// The next visit tries again.
void GUIEmployeeDataHandler::onReadFailed() { busy(); }

// Writing

void GUIEmployeeDataHandler::openApplication(const Ref<Data_employee>& applicant)
{
    Quests::onTask(u"tutorial_staff_2_task2"_s, this);
    if (_writing.isRunning() || applicant->status != Enum::EMPLOYEE_STATE_APPLIED)
        return;
    applicant->status = Enum::EMPLOYEE_STATE_APPLICATION_NOTICED;
    tell();
    start(Remote::setElement(Data_employee::DATA_ID, applicant->employee_id, u"set_application_noticed"_s,
                             Value::record()),
          Trace::again(), nullptr);
}

void GUIEmployeeDataHandler::removeApplication(const Ref<Data_employee>& applicant)
{
    write(
        applicant, u"remove_application"_s,
        [](const Data_employee* now) { return !now || !UtilsEmployee::hasApplied(*now); }, Value::record(), applicant);
}

void GUIEmployeeDataHandler::hire(const Ref<Data_employee>& applicant)
{
    // Nobody waits for ever.
    write(
        applicant, u"hire"_s, [](const Data_employee* now) { return now && UtilsEmployee::worksHere(*now); },
        Value::record(), UtilsEmployee::getHired(applicant->v_employee_type));
}

void GUIEmployeeDataHandler::fire(const Ref<Data_employee>& employee)
{
    write(
        employee, u"fire"_s, [](const Data_employee* now) { return !now || !UtilsEmployee::worksHere(*now); },
        Value::record(), employee);
}

void GUIEmployeeDataHandler::increaseSalary(const Ref<Data_employee>& employee, int nIncrease, int nBonus)
{
    const auto isPaid = [nIncrease, nWage = employee->wage](const Data_employee* now) {
        return now && (nIncrease >= 0 ? now->wage > nWage : !now->v_bonus_allowed);
    };
    write(employee, u"wage_and_bonus"_s, isPaid,
          Value::record({{u"selectedIncreaseID"_s, nIncrease}, {u"selectedBonusID"_s, nBonus}}));
}

static bool isLearning(const Data_employee* employee)
{
    return employee && employee->training_state == Enum::TRAINING_STATE_IN_TRAINING;
}

void GUIEmployeeDataHandler::startTraining(const Ref<Data_employee>& employee, const QString& sRole, int nDuration,
                                           int nAspirantOfSameTypeId)
{
    write(employee, u"start_training"_s, &isLearning,
          Value::record(
              {{u"nDuration"_s, nDuration}, {u"sRole"_s, sRole}, {u"nAspirantOfSameTypeID"_s, nAspirantOfSameTypeId}}));
}

void GUIEmployeeDataHandler::abortTraining(const Ref<Data_employee>& employee)
{
    write(employee, u"abort_training"_s, std::not_fn(&isLearning));
}

void GUIEmployeeDataHandler::hireUpgradeable(const QString& sEmployeeType)
{
    const auto daysLeft = [sEmployeeType] {
        const Ref<Data_employee> employee = UtilsEmployee::getHired(sEmployeeType);
        return employee ? employee->contract_duration : 0;
    };
    // Each day makes it shorter.
    process(u"hire_upgradeable_emp"_s, Value::record({{u"employee_type_name"_s, sEmployeeType}}),
            [=, nBefore = daysLeft()] { return daysLeft() > nBefore; });
}

void GUIEmployeeDataHandler::advertise(const QString& sEmployeeType, int nSkill)
{
    const auto latest = [] {
        const Ref<Data_employee_job_ads>& ad = DataStorage::dataConfigEmployee()->jobads_running_ad;
        return ad ? ad->stamp : 0;
    };
    // The one before it may end.
    process(u"create_job_ad"_s, Value::record({{u"sEmpType"_s, sEmployeeType}, {u"nSkill"_s, nSkill}}),
            [=, nBefore = latest()] { return latest() > nBefore; });
}

void GUIEmployeeDataHandler::write(const Ref<Data_employee>& employee, const QString& sAction, const Mark& isDone,
                                   const Value& oParams, const Ref<Data_employee>& leaver)
{
    if (_writing.isRunning())
        return;
    const int nId = employee->employee_id;
    start(Remote::setElement(Data_employee::DATA_ID, nId, sAction, oParams),
          {Remote::getElements(Data_employee::DATA_ID, DataStorage::dataClub()->club_db,
                               Value::record({{u"employee_id"_s, nId}})),
           [=](const DataVect& rows) { return isDone(rows.getElementById<Data_employee>(nId)); }},
          leaver);
}

void GUIEmployeeDataHandler::process(const QString& sAction, const Value& oParams, const Trace& trace)
{
    if (!_writing.isRunning())
        start(Remote::processData(u"Employee"_s, sAction, oParams), trace, nullptr);
}

void GUIEmployeeDataHandler::start(const Ref<RPCRequest>& request, const Trace& trace, const Ref<Data_employee>& leaver)
{
    const auto onDone = [=, this](const Ref<DataVect>&) {
        if (leaver) {
            DataStorage::getInstance()->removeEmployee(leaver);
            // Wherever he stands, he goes at once.
            NotificationSystem::getInstance()->dispatchEvent(GameNotificationEventEmployee(leaver));
        }
        changed();
        busy();
    };
    _writing.start(request, trace, {this, onDone}, {this, &GUIEmployeeDataHandler::onRefused},
                   u"SrvCmd_empScrDataCtr"_s);
    busy();
}

void GUIEmployeeDataHandler::onRefused()
{
    changed();
    busy();
}
