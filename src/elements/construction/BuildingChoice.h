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
    // Whether the plot has been as far before. Whether it then costs nothing is a question of the stock.
    bool isRebuilding() const;
    bool isInStock() const;
    // Whether the list shows the building as free: only what the club's career has left behind.
    bool isListedAsFree() const { return isInStock() && isLeftBehind(); }
    // Returns how many of a decoration the club owns that stand nowhere.
    qint64 nStock() const;
    // Whether the plot or the club's career has not come far enough for the building.
    bool isTooEarly() const;
    // Whether it is too early for the building, or the club has as many as it may have.
    bool isLocked() const { return isTooEarly() || isLimitReached(); }

    // Returns what the club pays now; the other way to pay may ask for less money and more stars.
    Price price() const;
    Price otherPrice() const;
    bool hasOtherPrice() const;

private:
    bool isLeftBehind() const;
    bool isPlotBehind() const;
    bool isLimitReached() const;

    const Data_club_building& _plot;
    const Data_arena_building& _building;
    const DataVect* _memory;
};

// Whether the building is on offer now. An offer may end without any news.
bool isOnOffer(const Data_arena_building& building);
Price priceOf(const Data_arena_building& building);
// Returns how many seconds the building takes.
qint64 buildDuration(const Data_arena_building& building);
// Returns the language key of the reason why nobody can buy the building now; a null string if there is none.
QString reasonNotForSale(const Data_arena_building& building);

// Adds to the memory the news of a building that the club will be able to build again.
void remember(DataVect& memory, const Ref<Data_building_memory>& building);
