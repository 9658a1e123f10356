#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/TrainingDay.h"
#include "runtime/value/Value.h"

class News;
class Squads;

// Reports the results of the club's days of training. `plan` is a day as it was planned, with its "startstamp".
class TrainingReports {
public:
    TrainingReports(const Ground& ground, Squads& squads, const News& news)
        : _ground(ground),
          _squads(squads),
          _news(news),
          _day(ground, squads)
    {}

    // The own squad trains so, and the report tells of it. The youth has trained too.
    void train(const Value& plan, const Value& youthGains);
    // Returns the report of that day. Days that nobody has seen have one too, if there are footballers.
    Value of(const Value& club, const Value& plan);

private:
    void tell(const Value& report) const;
    Value keep(const Value& club, const Value& plan, const Value& figures) const;
    // Makes the report of a day before the host's start.
    Value unseen(const QList<Value>& players, double stamp) const;

    Ground _ground;
    Squads& _squads;
    const News& _news;
    TrainingDay _day;
};
