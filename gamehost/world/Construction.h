#pragma once

#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

struct Call;

// The buildings of the player's club and the jobs of its builders. What they have built once on a plot they build again
// for nothing.
class Construction {
public:
    explicit Construction(const Ground& ground);

    // Ends jobs that are due, and begins the next ones.
    void moveOn();
    // Gives a young club buildings of these categories, and room for others.
    void beginWith(const Value& categories);
    // Gives another club buildings as well, on the same plots.
    void giveBuildings(const Value& club) const;

private:
    void addLuxuryStands() const;
    void endOffers(double now) const;
    void build(const Call& call, Answer& answer);
    void repair(const Call& call, Answer& answer);
    void abort(const Call& call, Answer& answer);
    void reorder(const Call& call, Answer& answer);
    void halveTime(const Call& call, Answer& answer);
    void swapForLuxury(const Call& call, Answer& answer);

    // Returns the club's row of that plot; undefined for others.
    Value plot(const Value& id) const;
    QList<Value> queue() const;
    // Puts a job at the end of the queue.
    void add(Value plot, const Value& kind, double duration, Answer& answer);
    void removeJob(Value plot) const;
    // Numbers the jobs, and lets those run that have builders.
    void arrange(QList<Value> jobs, Answer* answer);
    void finish(Value plot);
    void put(Value plot, const Value& kind);
    // Fills the columns that follow from the building on the plot.
    void describe(Value plot) const;
    void remember(const Value& plot, const Value& kind) const;
    // Whether the club builds it again for nothing.
    bool isRemembered(const Value& kind) const;
    int builders() const;

    Ground _ground;
    Purse _purse;
};
