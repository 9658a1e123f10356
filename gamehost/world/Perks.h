#pragma once

class Rows;

// What the player's club gains by its buildings, by their upgrades, by its staff and by its reputation, as the texts of
// these promise.
namespace perks {

// Returns the share of a building that can be used in that condition, which counts up to 100. The client reckons the
// same.
double usableShare(int condition);
// Returns the level of that building; 0 without one.
int buildingLevel(const Rows& rows, const QString& category);
// Returns the figure in the text of the club's building of that category: mostly a factor, which is 1 without a
// building. A building in ruins brings less.
double buildingEffect(const Rows& rows, const QString& category);
// Returns how strong the footballers are at most whom the club's office can sign.
double strongestSigning(const Rows& rows);
// Returns a figure in the text of an upgrade, mostly in percent; 0 unless the club has it now. Some have a second one, in
// the column "upgrade_value2".
double upgradeEffect(const Rows& rows, const QString& name, const QString& column = u"upgrade_value"_s);
// Returns how well a job is done, from 0 to 1. Without anybody who does it that is 0.
double efficiencyOf(const Rows& rows, const QString& job);

// Returns how many times as many spectators want to come as to a ground that has nothing but its pitch.
double attraction(const Rows& rows);
// Returns what a ticket brings at the price that the player has set.
int ticketPrice(const Rows& rows, int price);
// Returns what so many spectators of a match spend on food and drink.
double foodIncome(const Rows& rows, double spectators);

} // namespace perks
