#include "game/gateway/StaffGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"
#include "game/stores/DataStorage.h"

namespace {

constexpr Literal Staff = u"employee";

// Tells by the employee's row as it is now whether an order was done. The row is nullptr when he is gone.
using IsDone = std::function<bool(const Data_employee* now)>;

// Makes an order about an employee. If its answer is lost, his row is read anew for isDone.
Order orderAbout(qint64 nId, const QString& sAction, const IsDone& isDone, const Value& oParams = Value::record())
{
    return {Remote::setElement(Data_employee::DATA_ID, nId, sAction, oParams),
            {Remote::getElements(Data_employee::DATA_ID, DataStorage::dataClub()->club_db,
                                 Value::record({{u"employee_id"_s, nId}})),
             [=](const DataVect& rows) { return isDone(rows.getElementById<Data_employee>(nId)); }}};
}

bool isLearning(const Data_employee* employee)
{
    return employee && employee->training_state == GUI_Enum_Employee::TRAINING_STATE_IN_TRAINING;
}

int daysLeft(const QString& sEmployeeType)
{
    const Ref<Data_employee> employee = UtilsEmployee::getHired(sEmployeeType);
    return employee ? employee->contract_duration : 0;
}

int latestAd()
{
    const Ref<Data_employee_job_ads>& ad = DataStorage::dataConfigEmployee()->jobads_running_ad;
    return ad ? ad->stamp : 0;
}

} // namespace

Ref<RPCRequest> StaffGateway::staff() { return Remote::getData(Staff, Value::record()); }

Ref<RPCRequest> StaffGateway::applicants()
{
    return Remote::getData(Staff, Value::record({{u"action"_s, u"get_applications"}}));
}

Ref<RPCRequest> StaffGateway::aspirants()
{
    return Remote::getData(Staff, Value::record({{u"action"_s, u"get_aspirants"}}));
}

void StaffGateway::forget() { RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_DATA, {Staff}); }

Order StaffGateway::markApplicationSeen(qint64 nApplicant)
{
    return {Remote::setElement(Data_employee::DATA_ID, nApplicant, u"set_application_noticed"_s, Value::record()),
            Trace::sendAgain()};
}

Order StaffGateway::removeApplication(qint64 nApplicant)
{
    return orderAbout(nApplicant, u"remove_application"_s,
                      [](const Data_employee* now) { return !now || !UtilsEmployee::hasApplied(*now); });
}

Order StaffGateway::hire(qint64 nApplicant)
{
    // An applicant who is gone was not hired: applicants don't wait for ever.
    return orderAbout(nApplicant, u"hire"_s,
                      [](const Data_employee* now) { return now && UtilsEmployee::worksHere(*now); });
}

Order StaffGateway::fire(qint64 nEmployee)
{
    return orderAbout(nEmployee, u"fire"_s,
                      [](const Data_employee* now) { return !now || !UtilsEmployee::worksHere(*now); });
}

Order StaffGateway::increaseSalary(const Data_employee& employee, int nIncrease, int nBonus)
{
    const auto isPaid = [nIncrease, nWage = employee.wage](const Data_employee* now) {
        // A bonus alone does not change the wage, but no other one is allowed after it.
        return now && (nIncrease >= 0 ? now->wage > nWage : !now->v_bonus_allowed);
    };
    return orderAbout(employee.employee_id, u"wage_and_bonus"_s, isPaid,
                      Value::record({{u"selectedIncreaseID"_s, nIncrease}, {u"selectedBonusID"_s, nBonus}}));
}

Order StaffGateway::startTraining(qint64 nEmployee, const QString& sRole, int nDuration, qint64 nAspirantOfSameTypeId)
{
    return orderAbout(
        nEmployee, u"start_training"_s, &isLearning,
        Value::record(
            {{u"nDuration"_s, nDuration}, {u"sRole"_s, sRole}, {u"nAspirantOfSameTypeID"_s, nAspirantOfSameTypeId}}));
}

Order StaffGateway::abortTraining(qint64 nEmployee)
{
    return orderAbout(nEmployee, u"abort_training"_s, std::not_fn(&isLearning));
}

Order StaffGateway::hireUpgradeable(const QString& sEmployeeType)
{
    // Only a longer time tells: with each day the contract gets shorter by itself.
    return {Remote::processData(u"Employee"_s, u"hire_upgradeable_emp"_s,
                                Value::record({{u"employee_type_name"_s, sEmployeeType}})),
            [=, nBefore = daysLeft(sEmployeeType)] { return daysLeft(sEmployeeType) > nBefore; }};
}

Order StaffGateway::advertise(const QString& sEmployeeType, int nSkill)
{
    // Only a newer ad tells, since an older one ends by itself.
    return {Remote::processData(u"Employee"_s, u"create_job_ad"_s,
                                Value::record({{u"sEmpType"_s, sEmployeeType}, {u"nSkill"_s, nSkill}})),
            [nBefore = latestAd()] { return latestAd() > nBefore; }};
}
