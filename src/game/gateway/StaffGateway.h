#pragma once

#include "core/remoteservice/Order.h"

class Data_employee;

// The calls about the club's staff, who are named by their employee_id.
namespace StaffGateway {

// Questions

// Asks for the club's employees, who come as news.
Ref<RPCRequest> staff();
// Rows of employee.
Ref<RPCRequest> applicants();
Ref<RPCRequest> aspirants();
// All three are asked of the gateway again.
void forget();

// Orders

// The player has seen it.
Order noticeApplication(int nApplicant);
Order removeApplication(int nApplicant);
Order hire(int nApplicant);
Order fire(int nEmployee);
// Both offers are named by their indices in the row's lists, or -1 where the player has not chosen.
Order increaseSalary(const Data_employee& employee, int nIncrease, int nBonus);
// The employee takes the place of another one who was trained for that job, or of nobody (-1).
Order startTraining(int nEmployee, const QString& sRole, int nDuration, int nAspirantOfSameTypeId);
Order abortTraining(int nEmployee);

// Hires one who needs no application, or has him stay longer.
Order hireUpgradeable(const QString& sEmployeeType);
Order advertise(const QString& sEmployeeType, int nSkill);

} // namespace StaffGateway
