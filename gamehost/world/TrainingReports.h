#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/TrainingDay.h"
#include "runtime/value/Value.h"

class News;
class Squads;

// Reports the results of the club's days of training. `plan` is a day as it was planned, with its "startstamp".
class TrainingReports {
public:
    TrainingReports(const Host& host, Squads& squads, const News& news)
        : _host(host),
          _squads(squads),
          _news(news),
          _day(host, squads)
    {}

    // Trains the own squad by the plan, and reports that together with what the youth has learned.
    void train(const Value& plan, const Value& youthGains);
    // Makes up the report of a day before the host's start. The one that is among the news from the start tells of the
    // last such day.
    void makeUp(const Value& plan);
    // Returns the club's report of the day that has begun then, if anybody has trained there.
    Value of(const Value& clubId, double stamp) const;

private:
    // Puts the newest report among the news, in place of the one before. What each footballer has learned is left out:
    // it stands on the report's page.
    void tellNews(const Value& report) const;
    Value addReport(const Value& clubId, const Value& plan, const Value& figures) const;
    Value madeUpFigures(const QList<Value>& players, const Value& plan) const;

    Host _host;
    Squads& _squads;
    const News& _news;
    TrainingDay _day;
};
