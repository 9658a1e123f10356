#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"

struct Call;

// Keeps the club's employees, its applicants, and the former footballers who learn a new trade.
class Staff {
public:
    explicit Staff(const Host& host);

    // Ends trainings and advertisements whose time is over, and counts down days.
    void moveOn();
    // Contracts are one season shorter now. Employees whose contract is over sign again.
    void beginSeason();

private:
    // Writes down by how much the head coach makes the team stronger in each zone of the pitch. Without one it is 0.
    void weighCoach() const;
    // Counts the days until an employee may get more money again, and those of the contracts in the fan shop.
    void countDownDays();
    void answerEmployees(const Call& call, Answer& answer);
    void removeApplication(const Call& call, Answer& answer);
    void markApplicationSeen(const Call& call, Answer& answer);
    void hire(const Call& call, Answer& answer);
    void fire(const Call& call, Answer& answer);
    // Removes an employee who was fired, or whose place somebody else takes.
    void dismiss(Value leaver, Answer& answer);
    // Lets the client read anew where else it shows who works here: beside the youth's line-up and in the club's profile.
    void outdateStaff() const;
    // Pays an employee a higher wage from now on, a bonus once, or both. It motivates him.
    void raisePay(const Call& call, Answer& answer);
    void startTraining(const Call& call, Answer& answer);
    void abortTraining(const Call& call, Answer& answer);
    // Takes a training back, whether it still goes on or is over. A former footballer may then learn another trade.
    static void makeUntrained(Value learner);
    // Hires an employee for the fan shop, or makes his contract longer.
    void hireForMerchandise(const Call& call, Answer& answer);
    // Pays for a job ad, which brings an applicant.
    void advertise(const Call& call, Answer& answer);

    Value employeeOf(const Call& call) const;
    // Returns the row of a kind of employees, such as "prmanager"; undefined if there is none.
    Value typeOf(const QString& name) const;
    Value addEmployee(const QString& type, const QString& status, int skill) const;
    void answerConfig(Answer& answer) const;
    // Returns the staff's configuration with applications and aspirants counted anew.
    Value countedConfig() const;

    Host _host;
    // The day on which days were counted last; 0 before the first time.
    qint64 _lastCountedDay = 0;
    Purse _purse;
};
