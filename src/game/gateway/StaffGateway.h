#pragma once

#include "core/remoteservice/Order.h"

class Data_employee;

// The calls about the club's staff, who are named by their employee_id.
namespace StaffGateway {

// Questions

// Asks for the people who work for the club. They come among the news of the answer.
Ref<RPCRequest> staff();
// Asks for those who would like to work for the club, and those who are trained for it: rows of employee.
Ref<RPCRequest> applicants();
Ref<RPCRequest> aspirants();
// Forgets the answers that are kept, so that the questions above go to the gateway again.
void forget();

// Orders

// Tells that the player has seen an application.
Order markApplicationSeen(qint64 nApplicant);
Order removeApplication(qint64 nApplicant);
Order hire(qint64 nApplicant);
Order fire(qint64 nEmployee);
// Raises an employee's salary, pays him a bonus, or both. nIncrease and nBonus are places in the lists from which the
// player has chosen them, or -1 for none.
Order increaseSalary(const Data_employee& employee, int nIncrease, int nBonus);
// Starts to train a former footballer for a job, for nDuration days. nAspirantOfSameTypeId is the one who was trained
// for that job before and has to go, or -1.
Order startTraining(qint64 nEmployee, const QString& sRole, int nDuration, qint64 nAspirantOfSameTypeId);
Order abortTraining(qint64 nEmployee);

// Hires a specialist who works for a fixed time and needs no application, or has him stay longer.
Order hireUpgradeable(const QString& sEmployeeType);
// Looks for somebody with that skill by an advertisement.
Order advertise(const QString& sEmployeeType, int nSkill);

} // namespace StaffGateway
