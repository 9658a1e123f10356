#pragma once

#include "core/datas/DataVect.h"

class Data_arena_building;
class Data_building_memory;
class Data_club_building;

// What the player pays for something: the club's money, his stars, or both.
struct Price {
    qint64 nMoney = 0;
    qint64 nStars = 0;

    // Whether the club has too little money. For a club in debt this is true even if no money is asked for.
    bool isMoneyShort() const;
    bool isStarsShort() const;
};

// Looks at a building as a choice for one of the club's plots, the places on the stadium's map. Says whether it stands
// there already, is being built, can be built or can't, and what it costs. What the club has built before, it may build
// again for nothing. The bare plot is one of the buildings, that of level 0.
class BuildingChoice {
public:
    // The memory lists what the club may build again for nothing. It may be nullptr.
    BuildingChoice(const Data_club_building& plot, const Data_arena_building& building, const DataVect* memory)
        : _plot(plot),
          _building(building),
          _memory(memory)
    {}

    bool isStanding() const;
    // Whether something better stands there, which has to go first: a higher level, or the luxury model of this one.
    bool isStepDown() const;
    // Whether the builders have the job to build or repair this building on the plot.
    bool hasJob() const;
    // Whether the club may build the building again for nothing.
    bool isInStock() const;
    // Whether the list of buildings says that this one costs nothing. Where levels need not follow each other, it does
    // so only once the club's career level is higher than the building needs. The details say so in any case.
    bool isListedAsFree() const;
    // Returns how many copies of the building the club owns that stand nowhere. A club can own several of a decoration.
    qint64 nStock() const;
    // Whether the building needs a higher career level, or another building on the plot before it.
    bool isTooEarly() const;
    // Whether it is too early for the building, or the club has as many of them as it may have.
    bool isLocked() const { return isTooEarly() || isLimitReached(); }

    // Returns what the player pays for the building now.
    Price price() const;
    // Returns the price that he can choose in its place, if hasOtherPrice() says that there is one.
    Price otherPrice() const;
    bool hasOtherPrice() const;

private:
    // Whether the plot is one on which levels need not follow each other, such as a pitch or one for decorations.
    bool isForAnyLevel() const;
    // Whether the plot has had a building of this level before.
    bool wasBuiltBefore() const;
    // Whether another level must stand on the plot before the building can.
    bool isLevelMissing() const;
    // Whether the club has as many of these buildings as it may have.
    bool isLimitReached() const;

    const Data_club_building& _plot;
    const Data_arena_building& _building;
    const DataVect* _memory;
};

// Whether the building is on offer now. Looks at the clock too, since an offer may end without any news.
bool isOnOffer(const Data_arena_building& building);
// Returns what the building costs now, on offer or not.
Price priceOf(const Data_arena_building& building);
// Returns how many seconds it takes to build the building.
qint64 buildDuration(const Data_arena_building& building);
// Returns the language key of the reason why nobody can buy the building now; a null text if it can be bought.
QString reasonNotForSale(const Data_arena_building& building);

// Takes news of a building that the club may build again into the memory.
void remember(DataVect& memory, const Ref<Data_building_memory>& building);
