#pragma once

#include "runtime/base/Object.h"

class Data_building_upgrades;
class Data_club_building_upgrades;
class DataVect;
class QString;

// The upgrade whose looks a club has chosen for its buildings of a category, such as "arena". Both records are nullptr
// if it has chosen none.
struct ShownUpgrade {
    Ref<Data_building_upgrades> upgrade;
    // The club's own record of the upgrade.
    Ref<Data_club_building_upgrades> owned;

    static ShownUpgrade find(const QString& sCategory, const DataVect& clubUpgrades);
};
