#pragma once

#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"
#include "runtime/value/Value.h"

struct Call;

// The buildings of the player's club and the jobs of its builders. The club pays only once for a building, and
// builds it again for nothing.
//
// A plot is a row of "club_building", with its building and its job. A kind of building is a row of "arena_building".
class Construction {
public:
    explicit Construction(const Host& host);

    // What builders have done.
    struct Works {
        Value buildingId;
        bool isRepair;
        // What has stood there before.
        Value formerId;
    };

    // Ends jobs and offers that are due, and begins the next jobs. Returns the works that are done.
    QList<Works> moveOn();
    // Called after each match with spectators: they wear the buildings down.
    void wearDown() const;
    // Leaves a new club only the first buildings of these categories. Its other plots are empty.
    void beginWith(const Value& categories);
    // Gives another club buildings as well, on the same plots, unless it has them.
    void giveBuildings(const Value& club) const;

private:
    void addLuxuryStands() const;
    // Writes into the career's table what each level unlocks: buildings, formations and themes of the stadium.
    void listCareerFeatures() const;
    void endOffers(double now) const;

    // Answer the client's orders.
    void build(const Call& call, Answer& answer);
    void repair(const Call& call, Answer& answer);
    void abort(const Call& call, Answer& answer);
    void reorder(const Call& call, Answer& answer);
    void halveTime(const Call& call, Answer& answer);
    void swapForLuxury(const Call& call, Answer& answer);

    // Returns the player's plot with that id; undefined if it is another club's.
    Value ownPlot(const Value& id) const;
    // Returns the plots that have jobs, in the order of the queue.
    QList<Value> queue() const;
    // Puts a job at the end of the queue.
    void addJob(Value plot, const Value& kind, double duration, Answer& answer);
    void removeJob(Value plot) const;
    // Numbers the jobs, and lets those run that have builders. Tells the client by this answer, or by its next one if
    // `answer` is nullptr.
    void arrange(QList<Value> jobs, Answer* answer);
    void finishJob(Value plot);
    void replaceBuilding(Value plot, const Value& kind);
    // The stadium is in such a condition as its stands and its pitch are on average.
    void updateStadiumCondition() const;
    // Fills the columns that follow from the building on the plot.
    void describe(Value plot) const;
    // Returns the luxury model of a building; undefined if it has none.
    Value luxuryModelOf(const Value& kind) const;
    // Notes that the plot's club has built this.
    void remember(const Value& plot, const Value& kind) const;
    // Whether the player's club has paid for such a building before, and builds it again for nothing.
    bool isRemembered(const Value& kind) const;
    int builders() const;

    Host _host;
    Purse _purse;
};

// Returns how the cashbook tells that such a building was built.
Posting bookedAs(const Value& kind);
