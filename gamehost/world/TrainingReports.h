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
    // Fills in the report that is among the news from the start: that of the last day.
    void fillFirstNews(const Value& plan);
    // Returns the report of that day. If there is none yet, it is made up, unless the club has no footballers.
    Value of(const Value& clubId, const Value& plan);

private:
    // Puts the newest report among the news, in place of the one before. What each footballer has learned is left out:
    // it stands on the report's page.
    void tellNews(const Value& report) const;
    Value addReport(const Value& clubId, const Value& plan, const Value& figures) const;
    // Makes up the figures of another club, or of a day before the host's start.
    Value madeUpFigures(const QList<Value>& players, double stamp) const;

    Host _host;
    Squads& _squads;
    const News& _news;
    TrainingDay _day;
};
