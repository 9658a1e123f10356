#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"

struct Call;

// Keeps the club's employees, its applicants, and the former footballers who learn a new trade.
class Staff {
public:
    explicit Staff(const Ground& ground);

    // Ends trainings, advertisements and the contracts for the fan shop that are over, and makes whoever got more money
    // lately ready for the next offer.
    void moveOn();
    // Lets employees whose contract is over sign again.
    void beginSeason();

private:
    // Counts down the days to the next pay rise, and the fan shop's contracts.
    void countDays();
    void answerEmployees(const Call& call, Answer& answer);
    void removeApplication(const Call& call, Answer& answer);
    void markApplicationSeen(const Call& call, Answer& answer);
    void hire(const Call& call, Answer& answer);
    void fire(const Call& call, Answer& answer);
    void dismiss(Value leaver, Answer& answer);
    void raise(const Call& call, Answer& answer);
    void train(const Call& call, Answer& answer);
    void abortTraining(const Call& call, Answer& answer);
    // Lets a former footballer forget what he was to become.
    static void endTraining(Value learner);
    void hireForMerchandise(const Call& call, Answer& answer);
    void advertise(const Call& call, Answer& answer);

    Value employee(const Call& call) const;
    Value typeOf(const QString& name) const;
    Value add(const QString& type, const QString& status, int skill) const;
    void tellConfig(Answer& answer) const;
    // Returns the staff's configuration with applications and aspirants counted anew.
    Value countedConfig() const;

    Ground _ground;
    // The day on which countDays() has counted last; 0 before the first time.
    qint64 _today = 0;
    Purse _purse;
};
