#include "frame/shop/ShopPurchase.h"

#include "game/calls/ArenaController.h"
#include "game/phone/InAppBillingManager.h"

namespace {

// The stadium's upgrades are paid in stars too, by calls of the ArenaController.
constexpr Literal Upgrades[] = {ArenaController::CALL_BUY_UPGRADE, ArenaController::CALL_EXTEND_UPGRADE};

} // namespace

ShopPurchase* ShopPurchase::getInstance() { return perLogin<ShopPurchase>(); }

void ShopPurchase::constructed()
{
    EventDispatcher::constructed();
    InAppBillingManager::getInstance()->addEventListener(InAppBillingManager::CHANGE,
                                                         {this, &ShopPurchase::tellChange});
    for (const Literal& sCall : Upgrades)
        ArenaController::getInstance()->addEventListener(sCall, {this, &ShopPurchase::tellChange});
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_REFUSED, {this, &ShopPurchase::tellChange});
}

bool ShopPurchase::isRunning() const
{
    return _order.isRunning() || InAppBillingManager::getInstance()->isPurchasing() ||
           std::ranges::any_of(
               Upgrades, [](const Literal& sCall) { return ArenaController::getInstance()->isWaitingFor(sCall); });
}

void ShopPurchase::start(const ShopOrder& order, const ResponseCallback& onBought)
{
    const auto bought = [=, this](const Ref<DataVect>& records) {
        // The caller hears first, and notes if the player can't have another one. tellChange() then leaves its button
        // disabled, and enables the others again.
        onBought(records);
        tellChange();
    };
    _order.start(order.order, {this, bought}, {this, &ShopPurchase::tellChange}, order.sLoading);
    tellChange();
}
