#pragma once

#include "core/remoteservice/Order.h"

#include <array>

// The calls of the stadium and of all else that the club builds. Its buildings are named by their club_building_id.
namespace ArenaGateway {

// Questions

// Asks the server to look at the club's jobs. Those that have ended come among the news of the answer.
Ref<RPCRequest> buildQueue();
// Asks for a building of this club or another one: a row of club_building.
Ref<RPCRequest> building(qint64 nBuilding, const QString& sDatabase);
// Asks for all buildings that the club owns, also those in stock: rows of building_memory.
Ref<RPCRequest> memory();
// Asks for the stadium's landscapes: rows of arena_theme.
Ref<RPCRequest> themes();
// Asks what the player's career levels unlock, all of them or a single one: rows of career_feature.
Ref<RPCRequest> features();
Ref<RPCRequest> featuresOf(int nLevel);
// Judges a name for the stadium. One that it can't have is refused.
Ref<RPCRequest> judgeName(const QString& sName);

// Building

// Orders the construction of a building. nModel is an arena_building_id. A model may have two prices, of which
// nPriceOption chooses one (1 or 2).
Order build(qint64 nBuilding, qint64 nModel, int nPriceOption);
// Puts a luxury model in the place of the building that stands there.
Order swapForLuxury(qint64 nBuilding, qint64 nModel);
// Orders the repair of a building. nPlace is its place in the queue, from 0.
Order repair(qint64 nBuilding, int nPlace);
// callOff() ends the building's job, accelerate() speeds it up.
Order callOff(qint64 nBuilding);
Order accelerate(qint64 nBuilding);
// Moves the job of the building nMoved within the queue. order has the buildings of all jobs as they stand afterwards.
Order reorder(qint64 nMoved, const QList<qint64>& order);

// Upgrades for a time

// Asks for the upgrades that the club has: rows of club_building_upgrades.
Ref<RPCRequest> upgrades();
// Asks for the upgrades that the shop offers: rows of upgrade_offer.
Ref<RPCRequest> upgradeOffers();
// Buys an upgrade, which is named by its building_upgrades_id.
Order buyUpgrade(qint64 nUpgrade);
// Extends an upgrade that the club has, and shows or hides one. Both functions take its club_building_upgrades_id.
Order extendUpgrade(qint64 nOwnUpgrade);
Order showUpgrade(qint64 nOwnUpgrade, bool bIsVisible);

// The stadium

Order buyTheme(qint64 nTheme);
Order activateTheme(qint64 nTheme);
Order setName(const QString& sName);
// Sets the ticket prices for a league match, the masters, a friendly and the cup.
Order setTicketPrices(const std::array<qint64, 4>& prices);

} // namespace ArenaGateway
