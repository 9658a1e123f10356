#pragma once

#include "runtime/base/Object.h"

#include <QString>

class Data_building_upgrades;
class Data_club_building;
class Data_club_building_upgrades;
struct Deal;

// Tells what an upgrade means for the club.
struct UpgradeChoice {
    // Whether the upgrade costs less now. An offer may end without any news.
    static bool isOnOffer(const Data_building_upgrades& upgrade);
    // Returns the price in stars, by an offer if there is one.
    static qint64 price(const Data_building_upgrades& upgrade);
    static bool canPay(const Data_building_upgrades& upgrade);
    // Returns the deal: to buy the upgrade, or to prolong the one that the club has. If that has changed on another
    // phone, it is another deal.
    static Deal deal(const Data_building_upgrades& upgrade);
    // Returns the upgrade that the club has or had, or nullptr when it never bought it.
    static Ref<Data_club_building_upgrades> owned(const Data_building_upgrades& upgrade);
    // Whether the building that has the upgrade stands. nullptr means the arena, which always does.
    static bool isBuilt(const Data_club_building* building);
    static QString name(const Data_building_upgrades& upgrade);
    // Returns the key of a text about an upgrade: the pattern, such as "text_upgrade%1", with the end of the key of the
    // upgrade's name.
    static QString textKey(const QString& sPattern, const Data_building_upgrades& upgrade);
};
