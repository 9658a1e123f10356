#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "frame/shop/GUIShopItem.h"
#include "frame/shop/ShopPurchase.h"
#include "game/phone/InAppBillingManager.h"
#include "game/phone/PendingPurchaseStorage.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUISpendStarsButton.h"
#include "play/Play.h"
#include "runtime/services/PhoneServices.h"
#include "views/club/screens/bank/GUIScreenBank.h"

namespace {

class ShopTest : public Play {
protected:
    void enterShop(const QString& sCategory, const Value& oData = {})
    {
        start();
        PhoneServices::getInstance()->billing = store;
        arrivesAt(u"login"_s);
        logIn();
        openShop(sCategory, oData);
    }
    void openShop(const QString& sCategory, const Value& oData = {})
    {
        ShopFront::current().show(sCategory, oData);
        driver->wait(2);
    }
    void tap(const Driver::Spot& spot)
    {
        driver->tap(spot);
        driver->wait(1);
    }
    void tapTile(int nIndex) { tap(static_cast<Node*>(parts<GUIShopItem>().at(std::size_t(nIndex)).get())); }
    int calls(const QString& sCall) const { return int(store->calls.filter(sCall).size()); }
    static qint64 stars() { return DataStorage::dataAccount()->coins; }
    static QString lang(const QString& sKey) { return GLocale::getLang(sKey); }

    const Ref<ScriptedBillingService> store = make<ScriptedBillingService>();
};

} // namespace

TEST_F(ShopTest, EachTabSellsForStars)
{
    enterShop(ShopFront::BOOSTER);
    shot(u"shop-booster"_s);
    struct {
        QString sTab, sCall;
    } const sales[] = {{u"shop_booster"_s, u"processData buyBoosterPackOffer"_s},
                       {u"shop_premium"_s, u"setElement v_shop_premium_offer book"_s}};
    for (const auto& [sTab, sCall] : sales) {
        tap(sTab);
        const qint64 nBefore = stars();
        const qint64 nPrice = parts<GUISpendStarsButton>().back()->nCurrStarsValue();
        driver->tap(u"shopBuy"_s);
        driver->wait(0.5);
        driver->tap(u"REDEEM"_s);
        driver->wait(0.1);
        shot(sTab + u"-buying"_s);
        driver->wait(2);
        EXPECT_EQ(host.count(sCall), 1) << qPrintable(sTab);
        EXPECT_EQ(stars(), nBefore - nPrice);
        EXPECT_FALSE(ShopPurchase::getInstance()->isRunning());
    }
    shot(u"shop-premium"_s);
    tap(u"shop_upgrades"_s);
    shot(u"shop-upgrades"_s);
    tap(u"shop_offers"_s);
    shot(u"shop-offers"_s);
    tap(u"purchaseHistory"_s);
    shot(u"shop-history"_s);
}

TEST_F(ShopTest, StarsAreBoughtWithRealMoneyAndVouchers)
{
    enterShop(ShopFront::STARS);
    shot(u"shop-stars"_s);
    const qint64 nBefore = stars();
    tap(u"shopBuy"_s);
    driver->wait(3);
    EXPECT_EQ(stars(), nBefore + 100);
    EXPECT_EQ(calls(u"purchase"_s), 1);
    EXPECT_TRUE(store->owned.isEmpty());
    EXPECT_TRUE(PendingPurchaseStorage::getPurchases().isEmpty());
    tapTile(1);
    shot(u"shop-stars-promotion"_s);
    tapTile(3);
    shot(u"shop-stars-personal"_s);
    tap(u"VOUCHER"_s);
    shot(u"shop-voucher"_s);
}
