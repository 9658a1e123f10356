#pragma once

#include "runtime/base/Object.h"

#include <QString>

class Data_building_upgrades;
class Data_club_building;
class Data_club_building_upgrades;
struct Deal;

// Tells what an upgrade means for the club.
struct UpgradeChoice {
    // Whether the upgrade costs less than usual at this moment. An offer can end without any news.
    static bool isOnOffer(const Data_building_upgrades& upgrade);
    // Returns the price in stars. During an offer it is the lower one.
    static qint64 price(const Data_building_upgrades& upgrade);
    static bool canPay(const Data_building_upgrades& upgrade);
    // Returns what a button for buying or prolonging the upgrade sells. It becomes another deal when the upgrade is
    // bought or prolonged, maybe on another phone.
    static Deal deal(const Data_building_upgrades& upgrade);
    // Returns the club's record of the upgrade, which stays when its time is over; nullptr if the club has never bought
    // it.
    static Ref<Data_club_building_upgrades> owned(const Data_building_upgrades& upgrade);
    // Whether the building stands on which the upgrade has its effect. nullptr means the arena, which always stands.
    static bool isBuilt(const Data_club_building* building);
    static QString name(const Data_building_upgrades& upgrade);
    // Returns the key of a text about the upgrade. It shares its ending with the key of the upgrade's name: for
    // "label_upgradename_imtech" the pattern "text_upgrade%1" becomes "text_upgrade_imtech".
    static QString textKey(const QString& sPattern, const Data_building_upgrades& upgrade);
};
