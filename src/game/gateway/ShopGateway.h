#pragma once

#include "core/remoteservice/Order.h"

struct StoreProduct;
struct StorePurchase;

// The calls of the shop.
namespace ShopGateway {

// Questions

// Asks which tabs of the shop are open.
Ref<RPCRequest> config();
// Asks for the special offers: of cards, of packs, for this player alone, and the bundles for all.
Ref<RPCRequest> specialOffers();
Ref<RPCRequest> starPackages();
Ref<RPCRequest> premiumOffers();
Ref<RPCRequest> packOffers();
// Asks for what the player has paid with real money.
Ref<RPCRequest> purchases();

// Orders

Order buyCardOffer(qint64 nOffer);
Order buyPersonalOffer(const QString& sOffer);
// Starts the time of a bundle, which begins when the player hears of it. nBought is how many of them he has bought
// before.
Order startBundle(qint64 nOffer);
Order buyBundle(qint64 nOffer, qint64 nBought);
Order buyPacks(qint64 nOffer);
Order buyPremium(qint64 nOffer);
Order redeemVoucher(const QString& sCode);
// Credits what the phone's store has sold.
Order bookStars(const StorePurchase& purchase, const StoreProduct& product, const QString& sDeviceId);

} // namespace ShopGateway
