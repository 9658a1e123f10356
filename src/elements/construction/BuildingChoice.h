#pragma once

#include "core/datas/DataVect.h"

class Data_arena_building;
class Data_building_memory;
class Data_club_building;

// The price of something, and whether the player's club and account have as much.
struct Price {
    qint64 nMoney = 0;
    qint64 nStars = 0;

    // Whether the club has too little money. True for a club in debt, even when no money is asked for.
    bool isMoneyShort() const;
    bool isStarsShort() const;
};

// What a building of the catalogue means for one of the club's plots: whether it stands there, is being built, costs
// nothing because the club has built it before, or can't be built, and what it costs otherwise.
class BuildingChoice {
public:
    // Looks at a building for a plot. The memory holds what the club may build again for nothing; it may be nullptr.
    BuildingChoice(const Data_club_building& plot, const Data_arena_building& building, const DataVect* memory)
        : _plot(plot),
          _building(building),
          _memory(memory)
    {}

    bool isStanding() const;
    // Whether the building is to be built or repaired on the plot.
    bool hasJob() const;
    // Whether the plot has had a building of this level before. This one costs nothing then if it is in stock.
    bool isRebuilding() const;
    // Whether the club may build it again for nothing.
    bool isInStock() const;
    // Whether the list marks the building as free. On plots without an order of levels it does so only with buildings
    // of a lower career level than the club's.
    bool isListedAsFree() const { return isInStock() && isLeftBehind(); }
    // Returns how many of a decoration the club owns that stand nowhere.
    qint64 nStock() const;
    // Whether the plot or the club's career has not come far enough for the building.
    bool isTooEarly() const;
    // Whether it is too early for the building, or the club has as many as it may have.
    bool isLocked() const { return isTooEarly() || isLimitReached(); }

    // Returns what the club pays now.
    Price price() const;
    // Returns the price of the other way to pay, which may ask for less money and more stars.
    Price otherPrice() const;
    bool hasOtherPrice() const;

private:
    // Whether the club's career is past the building. On plots with an order of levels, and for the bare plot, that
    // does not matter.
    bool isLeftBehind() const;
    // Whether the plot still lacks a level that must stand there before the building.
    bool isPlotBehind() const;
    bool isLimitReached() const;

    const Data_club_building& _plot;
    const Data_arena_building& _building;
    const DataVect* _memory;
};

// Whether the building is on offer now. An offer may end without any news.
bool isOnOffer(const Data_arena_building& building);
Price priceOf(const Data_arena_building& building);
// Returns how many seconds it takes to build the building.
qint64 buildDuration(const Data_arena_building& building);
// Returns the language key of the reason why nobody can buy the building now; a null string if there is none.
QString reasonNotForSale(const Data_arena_building& building);

// Adds to the memory the news of a building that the club will be able to build again.
void remember(DataVect& memory, const Ref<Data_building_memory>& building);
