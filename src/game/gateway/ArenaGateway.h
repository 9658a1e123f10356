#pragma once

#include "core/remoteservice/Order.h"

#include <array>

// The calls of the stadium and of all else that the club builds. Its buildings are named by their club_building_id.
namespace ArenaGateway {

// Questions

// Jobs that have ended come among the news.
Ref<RPCRequest> buildQueue();
// A row of club_building, also of another club.
Ref<RPCRequest> building(qint64 nBuilding, const QString& sDatabase);
// Asks what the club has built so far: rows of building_memory.
Ref<RPCRequest> memory();
// Rows of arena_theme.
Ref<RPCRequest> themes();
// Rows of career_feature: all of them, or those of a level.
Ref<RPCRequest> features();
Ref<RPCRequest> featuresOf(int nLevel);
// It is refused where the stadium can't have that name.
Ref<RPCRequest> judgeName(const QString& sName);

// Building

// nModel is an arena_building_id. A model may have two prices, of which nPriceOption chooses one (1 or 2).
Order build(qint64 nBuilding, qint64 nModel, int nPriceOption);
Order swapForLuxury(qint64 nBuilding, qint64 nModel);
// Puts a repair at a place of the queue, from 0.
Order repair(qint64 nBuilding, int nPlace);
Order callOff(qint64 nBuilding);
Order accelerate(qint64 nBuilding);
// All buildings of the queue in their new order, of which nMoved has another place.
Order reorder(qint64 nMoved, const QList<qint64>& order);

// Upgrades for a time

// Asks for the upgrades as the shop has them.
Ref<RPCRequest> upgradeOffers();
// An upgrade to be bought is named by its building_upgrades_id, one that the club has by its club_building_upgrades_id.
Order buyUpgrade(qint64 nUpgrade);
Order extendUpgrade(qint64 nOwnUpgrade);
Order showUpgrade(qint64 nOwnUpgrade, bool bIsVisible);

// The stadium

Order buyTheme(qint64 nTheme);
Order activateTheme(qint64 nTheme);
Order setName(const QString& sName);
// For a league match, the masters, a friendly and the cup.
Order setTicketPrices(const std::array<qint64, 4>& prices);

} // namespace ArenaGateway
