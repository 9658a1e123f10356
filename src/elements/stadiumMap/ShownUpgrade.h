#pragma once

#include "runtime/base/Object.h"

class Data_building_upgrades;
class Data_club_building_upgrades;
class DataVect;
class QString;

// The upgrade whose looks a club gives to its buildings of a category; the arena is one, too. upgrade is nullptr where
// it shows none.
struct ShownUpgrade {
    Ref<Data_building_upgrades> upgrade;
    Ref<Data_club_building_upgrades> owned;

    static ShownUpgrade find(const QString& sCategory, const DataVect& clubUpgrades);
};
