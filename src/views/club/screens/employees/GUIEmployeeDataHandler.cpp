#include "views/club/screens/employees/GUIEmployeeDataHandler.h"

#include "core/datas/DataFrame.h"
#include "core/datas/DataVect.h"
#include "game/gateway/StaffGateway.h"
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
        news->addEventListener(sNews, {this, &GUIEmployeeDataHandler::tellSoon});
    news->addEventListener(GameNotificationEventClubResources::TYPE, {this, &GUIEmployeeDataHandler::onResources});
    news->addEventListener(GameNotificationEventCacheControlGetDataEmployee::TYPE,
                           {this, &GUIEmployeeDataHandler::onOutdated});
    // The server may have had the client forget the staff before anybody listened.
    _bIsStaffMissing = DataStorage::dataVectEmployees()->length() == 0;
}

// Lists

Employees GUIEmployeeDataHandler::staff() { return storedEmployees(&UtilsEmployee::worksHere); }

Employees GUIEmployeeDataHandler::applications(const QString& sEmployeeType)
{
    Employees applicants = storedEmployees([&](const Data_employee& employee) {
        return UtilsEmployee::hasApplied(employee) && &employee != getInstance()->_deletedLetter &&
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

void GUIEmployeeDataHandler::tellSoon() { _telling.start(0, {this, &GUIEmployeeDataHandler::tellNow}); }

void GUIEmployeeDataHandler::tellNow()
{
    // The server has the client forget a list before it is read anew. Whoever shows it keeps it until then, and with it
    // the order, the place and the choice of the player. The end of the read tells.
    if (_reading.isRunning())
        return;
    if (_wanted == Applications)
        selectNewestLetter();
    dispatchEvent(Event(CHANGED));
}

// A player who has not looked at any job yet sees the newest letter.
void GUIEmployeeDataHandler::selectNewestLetter()
{
    if (const Employees letters = applications(); !_nType && !letters.isEmpty())
        selectType(letters.first()->v_employee_type);
}

void GUIEmployeeDataHandler::onOutdated(const GameNotificationEventCacheControlGetDataEmployee& event)
{
    const QString& sAction = event.data()->action;
    // Each list has a call of its own, whose answer is kept: all of these answers are forgotten.
    StaffGateway::forget();
    _bIsLoaded = {};
    _reading.drop();
    tellSoon();
    _bIsStaffMissing |= sAction == Enum::CACHE_CONTROL_REINITIALIZE;
    load();
}

// Reads empty lists again. Only the club's money tells of a new day, on which somebody may have applied.
void GUIEmployeeDataHandler::onResources()
{
    _bIsLoaded[Applications] &= !applications().isEmpty();
    _bIsLoaded[Aspirants] &= !aspirants().isEmpty();
    load();
    tellSoon();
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
        return tellBusy();
    if (_bIsStaffMissing)
        return read(StaffGateway::staff(), {this, &GUIEmployeeDataHandler::onStaff});
    if (!isComplete(_wanted))
        read(_wanted == Applications ? StaffGateway::applicants() : StaffGateway::aspirants(),
             {this, [this, list = _wanted](const Ref<DataVect>& records) { onList(list, *records); }});
    // Also tells that a read is over, after which onStaff() and onList() call load().
    tellBusy();
}

void GUIEmployeeDataHandler::read(const Ref<RPCRequest>& request, const ResponseCallback& onResult)
{
    _reading.start(request, onResult, {this, &GUIEmployeeDataHandler::onReadFailed}, u"DataRequest_empScrDataCtr"_s);
    tellBusy();
}

// Ends the read. The staff itself has come with the answer's news.
void GUIEmployeeDataHandler::onStaff()
{
    _bIsStaffMissing = false;
    load();
    tellSoon();
}

void GUIEmployeeDataHandler::onList(List list, const DataVect& records)
{
    _bIsLoaded[list] = true;
    for (const Ref<Data_employee>& employee : records.getElements<Data_employee>()) {
        // The store takes the object that all share, and not this copy. So whoever was chosen before stays so.
        const Ref<Data> shared = Data::getInstance(Data_employee::DATA_ID, {}, employee->id(), employee->db());
        DataStorage::getInstance()->updateEmployee(shared ? shared : employee);
    }
    if (list == Applications)
        selectNewestLetter();
    tellNow();
    // The player may have turned to another page meanwhile.
    load();
}

// Ends the read. The next visit tries again.
void GUIEmployeeDataHandler::onReadFailed()
{
    // Meanwhile tellNow() has kept silent, also about somebody whom the player has dismissed.
    tellSoon();
    tellBusy();
}

// Writing

void GUIEmployeeDataHandler::openApplication(const Ref<Data_employee>& applicant)
{
    // The quest about new staff: the player has opened a letter.
    Quests::tellDone(u"tutorial_staff_2_task2"_s, this);
    if (_writing.isRunning() || applicant->status != Enum::EMPLOYEE_STATE_APPLIED)
        return;
    applicant->status = Enum::EMPLOYEE_STATE_APPLICATION_NOTICED;
    tellNow();
    send(StaffGateway::markApplicationSeen(applicant->employee_id));
}

void GUIEmployeeDataHandler::removeApplication(const Ref<Data_employee>& applicant)
{
    if (_writing.isRunning())
        return;
    // The letter goes at once, and comes back if the gateway refuses that.
    _deletedLetter = applicant;
    tellNow();
    send(StaffGateway::removeApplication(_deletedLetter->employee_id), _deletedLetter);
}

// Hires an applicant. Whoever has had the job until now leaves the club.
void GUIEmployeeDataHandler::hire(const Ref<Data_employee>& applicant)
{
    send(StaffGateway::hire(applicant->employee_id), UtilsEmployee::getHired(applicant->v_employee_type));
}

void GUIEmployeeDataHandler::fire(const Ref<Data_employee>& employee)
{
    send(StaffGateway::fire(employee->employee_id), employee);
}

void GUIEmployeeDataHandler::increaseSalary(const Ref<Data_employee>& employee, int nIncrease, int nBonus)
{
    send(StaffGateway::increaseSalary(*employee, nIncrease, nBonus));
}

void GUIEmployeeDataHandler::startTraining(const Ref<Data_employee>& employee, const QString& sRole, int nDuration,
                                           qint64 nReplacedId)
{
    send(StaffGateway::startTraining(employee->employee_id, sRole, nDuration, nReplacedId));
}

void GUIEmployeeDataHandler::abortTraining(const Ref<Data_employee>& employee)
{
    send(StaffGateway::abortTraining(employee->employee_id));
}

void GUIEmployeeDataHandler::hireUpgradeable(const QString& sEmployeeType)
{
    send(StaffGateway::hireUpgradeable(sEmployeeType));
}

void GUIEmployeeDataHandler::advertise(const QString& sEmployeeType, int nSkill)
{
    send(StaffGateway::advertise(sEmployeeType, nSkill));
}

void GUIEmployeeDataHandler::send(const Order& order, const Ref<Data_employee>& leaver)
{
    if (_writing.isRunning())
        return;
    const auto onDone = [=, this](const Ref<DataVect>&) {
        _deletedLetter = nullptr;
        if (leaver) {
            DataStorage::getInstance()->removeEmployee(leaver);
            // The employee goes at once, from whichever list he is in.
            NotificationSystem::getInstance()->dispatchEvent(GameNotificationEventEmployee(leaver));
        }
        tellSoon();
        tellBusy();
    };
    _writing.start(order, {this, onDone}, {this, &GUIEmployeeDataHandler::onRefused},
                   u"SrvCmd_"_s + order.call->sCommand() + u"_empScrDataCtr"_s);
    tellBusy();
}

void GUIEmployeeDataHandler::onRefused()
{
    _deletedLetter = nullptr;
    tellSoon();
    tellBusy();
}
