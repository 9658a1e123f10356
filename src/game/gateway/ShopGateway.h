#pragma once

#include "core/remoteservice/Order.h"
#include "runtime/base/Literal.h"

struct StoreProduct;
struct StorePurchase;

// The calls of the shop.
namespace ShopGateway {

// The question for the packages of stars.
inline constexpr Literal STAR_PACKAGES = u"saiPackages";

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
// Tells that the player has heard of a bundle. The gateway may let its time begin then, and answers with its end.
Order startBundle(qint64 nOffer);
// Buys a bundle. nBought is how many of them the player has bought before.
Order buyBundle(qint64 nOffer, qint64 nBought);
Order buyPacks(qint64 nOffer);
Order buyPremium(qint64 nOffer);
Order redeemVoucher(const QString& sCode);
// Credits the stars that the player has bought in the phone's store.
Order bookStars(const StorePurchase& purchase, const StoreProduct& product, const QString& sDeviceId);

} // namespace ShopGateway
