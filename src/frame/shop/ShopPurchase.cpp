#include "frame/shop/ShopPurchase.h"

#include "game/calls/ArenaController.h"
#include "game/phone/InAppBillingManager.h"

namespace {

constexpr Literal Upgrades[] = {ArenaController::CALL_BUY_UPGRADE, ArenaController::CALL_EXTEND_UPGRADE};

} // namespace

ShopPurchase* ShopPurchase::getInstance() { return perLogin<ShopPurchase>(); }

void ShopPurchase::constructed()
{
    EventDispatcher::constructed();
    InAppBillingManager::getInstance()->addEventListener(InAppBillingManager::CHANGE, {this, &ShopPurchase::update});
    for (const Literal& sCall : Upgrades)
        ArenaController::getInstance()->addEventListener(sCall, {this, &ShopPurchase::update});
    ArenaController::getInstance()->addEventListener(ArenaController::CALL_REFUSED, {this, &ShopPurchase::update});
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
        onBought(records);
        update();
    };
    _order.start(order.order, {this, bought}, {this, &ShopPurchase::update}, order.sLoading);
    update();
}
