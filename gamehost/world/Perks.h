#pragma once

class Rows;

// What the player's club gains by its buildings, by their upgrades and by its staff, as the texts of these promise.
namespace perks {

// Returns the figure in the text of the club's building of that category: mostly a factor, which is 1 without a
// building.
double buildingEffect(const Rows& rows, const QString& category);
// Returns the figure in the text of an upgrade, mostly in percent; 0 unless the club has it now.
double upgradeEffect(const Rows& rows, const QString& name);
// Returns how well a job is done, from 0 to 1. Without anybody who does it that is 0.
double efficiencyOf(const Rows& rows, const QString& job);

} // namespace perks
