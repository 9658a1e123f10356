#include "TestStore.h"
#include "core/datas/DataVect.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/storage/Settings.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "core/ui/popup/GUIPopUpMessage.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "elements/shop/GUIShopItemPrice.h"
#include "elements/shop/GUIStarsValue.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "frame/cardDeck/GUICardDeckCategoryButton.h"
#include "frame/shop/GUIShopItem.h"
#include "frame/shop/GUIShopItemPreview.h"
#include "frame/shop/GUIShopOfferDetails.h"
#include "frame/shop/GUIShopOffersTab.h"
#include "frame/shop/GUIShopStarsTab.h"
#include "frame/shop/ShopPurchase.h"
#include "frame/shop/UtilsShop.h"
#include "game/gateway/ShopGateway.h"
#include "game/news/NotificationSystem.h"
#include "game/phone/InAppBillingManager.h"
#include "game/phone/PendingPurchaseStorage.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataShop.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Call.h"
#include "gamehost/Gateway.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStarsConfirmationPopUp.h"
#include "look/controls/GUITextCounter.h"
#include "play/Play.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/time/Tween.h"
#include "runtime/window/Application.h"
#include "views/club/screens/bank/GUIScreenBank.h"

namespace {

// The packages of stars that are on offer: one for everybody, and one for this player only.
constexpr int Promotion = 1, PersonalOffer = 3;
// The rows that the list of orders has room for.
constexpr int RowsInSight = 14;

// Takes three seconds for its prices.
struct SlowStore : ScriptedBillingService {
    void loadProducts(const QStringList& ids, const ProductsDone& done) override
    {
        delayedCall(3, {this, [=, this] { ScriptedBillingService::loadProducts(ids, done); }});
    }
};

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
    void tapTile(int nIndex) { tap(parts<GUIShopItem>().at(std::size_t(nIndex)).get()); }
    int calls(const QString& sCall) const { return int(store->calls.filter(sCall).size()); }
    // Returns the large number in the details of a package of stars.
    QString packageStars() const { return parts<GUIText>(parts<GUIStarsValue>().front()).front()->sText(); }
    static qint64 stars() { return DataStorage::dataAccount()->coins; }
    static QString lang(const QString& sKey) { return GLocale::getLang(sKey); }
    // Differences between the client's clock and the gateway's that the client does not mind. If it is ahead, the first
    // answer after an offer's end still has the offer. If it is behind, the offer ends before the client would know.
    static constexpr double Ahead = 1.5, Behind = -1.9;
    // Lets the offer end in twenty seconds, and returns when.
    double endSoon(Value offer, const QString& sColumn, double nAhead = Ahead)
    {
        constexpr double Seconds = 20, MuchMore = 9;
        for (const double nDifference : {MuchMore, nAhead})
            RemoteServiceTime::getInstance()->timeStampServer(host.time() + nDifference);
        const double end = std::floor(host.time()) + Seconds;
        offer.set(sColumn, end);
        RemoteServiceCache::getInstance()->deleteAll();
        return end;
    }

    // The phone's store.
    const Ref<ScriptedBillingService> store = make<ScriptedBillingService>();
};

class WideShopTest : public ShopTest {
protected:
    WideShopTest() { driver->resize({2400, 1080}); }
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
        driver->tap(u"USE"_s);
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

// The text about new packs says where they wait. The shop covers that place.
TEST_F(ShopTest, WhoClosesItSeesWhereHisPacksWait)
{
    enterShop(ShopFront::BOOSTER);
    const auto button = parts<GUICardDeckCategoryButton>().front();
    const auto isFlashing = [&] { return !button->getContent()->colorTransform().isIdentity(); };
    driver->tap(u"shopBuy"_s);
    driver->tap(u"USE"_s);
    // He has time to read it.
    driver->wait(4);
    shot(u"shop-packs-bought"_s);
    EXPECT_TRUE(driver->sees(u"Your packs are here"_s));
    EXPECT_FALSE(isFlashing());
    parts<GUIWindow>().back()->close();
    EXPECT_TRUE(driver->waitFor([&] { return isFlashing(); }, 1));
    driver->shot(u"shop-packs-wait"_s);
    // The club had three packs, and has bought five and one more.
    EXPECT_EQ(parts<GUIText>(button).front()->sText(), u"9");
}

TEST_F(ShopTest, ALongWordOfAListStaysInOnePiece)
{
    enterShop(ShopFront::PREMIUM);
    GLocale::setLangString(u"label_rarity_rare"_s, u"ungewöhnlich"_s);
    GLocale::setLangString(u"label_rarity_uncommon"_s, u"überraschend selten"_s);
    tap(u"shop_booster"_s);
    EXPECT_TRUE(driver->sees(u"ungewöhnlich"_s));
    EXPECT_TRUE(driver->sees(u"überraschend"_s));
    EXPECT_TRUE(driver->sees(u"selten"_s));
}

// The offer that was shown before costs stars, and their icon takes room beside the price.
TEST_F(ShopTest, AFreeOfferSaysSoInTheMiddle)
{
    // The single pack, which stands behind the five.
    host.rows().byId(u"boosterpack_offers"_s, 1).set(u"v_price"_s, 0);
    enterShop(ShopFront::BOOSTER);
    tapTile(0);
    tapTile(1);
    const auto price = parts<GUIShopItemPrice>().front();
    const auto text = parts<GUIText>(price).front();
    ASSERT_EQ(text->sText(), lang(u"label_offer_free_caps"_s));
    EXPECT_NEAR(text->x() + text->textWidth() / 2, price->width() / 2, 1);
}

TEST_F(ShopTest, AnOldPriceStandsBeforeTheNewOneHoweverLongTheyAre)
{
    enterShop(ShopFront::PREMIUM);
    const auto price = parts<GUIShopItemPrice>().front();
    for (const auto& [sPrice, sOldPrice] :
         {std::pair(u"1,99 €"_s, u"2,99 €"_s), {u"1.299,99 US$"_s, u"1.499,99 US$"_s}}) {
        price->setPriceAsOffer(sPrice, sOldPrice);
        const auto texts = parts<GUIText>(price);
        ASSERT_EQ(texts.size(), 2u);
        EXPECT_EQ(texts.back()->sText(), sOldPrice);
        EXPECT_LT(texts.back()->x() + texts.back()->textWidth(), texts.front()->x());
        EXPECT_LE(texts.front()->x() + texts.front()->textWidth(), price->width());
        shot(u"shop-price-"_s + QString::number(sPrice.size()));
    }
}

// Whenever the phone wakes up, the client asks for the list of what was paid before.
TEST_F(ShopTest, ASlowStoreKeepsNobodyFromSpendingHisStars)
{
    struct SilentStore : ScriptedBillingService {
        void loadOwned(const PurchasesDone& /*done*/) override { isAsked = true; }
        bool isAsked = false;
    };
    enterShop(ShopFront::PREMIUM);
    const auto silent = make<SilentStore>();
    PhoneServices::getInstance()->billing = silent;
    for (const Literal& sEvent : {Application::SUSPEND, Application::ACTIVATE})
        Application::getInstance()->dispatchEvent(Event(sEvent));
    driver->wait(1);
    ASSERT_TRUE(silent->isAsked);
    tap(u"shopBuy"_s);
    tap(u"USE"_s);
    EXPECT_EQ(host.count(u"setElement v_shop_premium_offer book"_s), 1);
}

TEST_F(WideShopTest, WhoseLockedPhoneNotesNoPurchaseReadsHowToGoOn)
{
    enterShop(ShopFront::STARS);
    const qint64 nBefore = stars();
    secrets.isRefusing = true;
    tap(u"shopBuy"_s);
    driver->wait(3);
    shot(u"shop-not-noted-wide"_s);
    EXPECT_TRUE(std::ranges::any_of(
        parts<GUIText>(), [](const auto& text) { return text->sText() == lang(u"text_purchase_not_noted"_s); }));
    EXPECT_EQ(calls(u"purchase"_s), 0);
    secrets.isRefusing = false;
    driver->tap(u"OK"_s);
    tap(u"shopBuy"_s);
    driver->wait(3);
    EXPECT_EQ(stars(), nBefore + 100);
}

TEST_F(ShopTest, StarsAreBoughtWithRealMoney)
{
    enterShop(ShopFront::STARS);
    shot(u"shop-stars"_s);
    // The first package has 100 stars.
    const qint64 nBefore = stars();
    tap(u"shopBuy"_s);
    driver->wait(3);
    EXPECT_EQ(stars(), nBefore + 100);
    EXPECT_EQ(calls(u"purchase"_s), 1);
    EXPECT_TRUE(store->owned.isEmpty());
    EXPECT_TRUE(PendingPurchaseStorage::getPurchases().isEmpty());
    // One order was there from the beginning.
    EXPECT_EQ(host.rows().table(u"v_shop_orderings"_s).size(), 2);
    tapTile(Promotion);
    shot(u"shop-stars-promotion"_s);
    tapTile(PersonalOffer);
    shot(u"shop-stars-personal"_s);
    // The offer's time does not begin anew when the player looks at it again.
    const auto timeLeft = [&] {
        return parts<GUITextCounter>(parts<GUIShopItemPreview>().front().get())
            .front()
            ->txtCounter()
            ->getDisplayedText();
    };
    const QString sBefore = timeLeft();
    tapTile(Promotion);
    tapTile(PersonalOffer);
    EXPECT_LT(timeLeft(), sBefore);
}

TEST_F(ShopTest, VouchersBringStars)
{
    enterShop(ShopFront::STARS);
    const qint64 nBefore = stars();
    tap(u"VOUCHER"_s);
    shot(u"shop-voucher-focus"_s);
    // The field takes keys at once.
    driver->type(u"WRONG\n"_s);
    tap(u"shopBuy"_s);
    EXPECT_TRUE(driver->sees(lang(u"text_host_no_voucher"_s)));
    EXPECT_TRUE(parts<GUIPopUpMessage>().empty());
    // The typed code outlives news about the offers.
    NotificationSystem::getInstance()->dispatchNotification(
        newRecord<Data_v_shop_offer_states>(Value::record({{u"stars"_s, Value::record({{u"special"_s, true}})}})));
    driver->wait(2);
    EXPECT_EQ(parts<GUIUserInputField>().front()->getInput(), u"WRONG");
    shot(u"shop-voucher-refused"_s);
    parts<GUIUserInputField>().front()->setInput({});
    // The client finds out by itself that the code was taken, though the answer is lost. The voucher brings 25 stars.
    host.fail(GameHost::Fault::LostAnswer, u"processData redeemVoucher"_s);
    enter(u"Code"_s, u"KICKOFF"_s);
    const int nBeforeOrder = host.count(u"processData redeemVoucher"_s);
    const QPointF buy = driver->placeOf(u"shopBuy"_s);
    driver->tap(buy);
    driver->tap(buy);
    driver->wait(1);
    host.fail(GameHost::Fault::None, u"processData redeemVoucher"_s);
    driver->wait(8);
    EXPECT_EQ(host.count(u"processData redeemVoucher"_s), nBeforeOrder + 1);
    EXPECT_TRUE(driver->sees(lang(u"label_voucher_success_general"_s)));
    EXPECT_EQ(stars(), nBefore + 25);
    shot(u"shop-voucher"_s);
}

TEST_F(ShopTest, AnUpgradeThatHasEndedIsExtended)
{
    Value owned = host.rows().table(u"club_building_upgrades"_s).constFirst();
    owned.set(u"v_is_valid"_s, false);
    owned.set(u"v_valid_days"_s, -3);
    enterShop(ShopFront::UPGRADES, Value::record({{u"id"_s, owned[u"building_upgrades_id"_s]}}));
    Settings::STARS_CONFIRMATION(false);
    driver->tap(u"shopBuy"_s);
    driver->wait(0.5);
    // Says that the upgrade is extended, and not built.
    EXPECT_TRUE(driver->sees(lang(u"text_buyupgrade_ack1"_s)));
    driver->wait(2);
    EXPECT_EQ(host.count(u"setElement club_building_upgrades extend"_s), 1);
}

// The player reads the number of a refused purchase, for a mail to the support, and the name of the manager whose
// purchase keeps a package closed.
TEST_F(ShopTest, APurchaseThatCannotGoOnSaysWhy)
{
    enterShop(ShopFront::STARS);
    // The store has sold this package before, and its receipt is forged.
    store->owned.append({.productId = u"stars_package_l"_s,
                         .signedData = uR"({"orderId":"GX-17","productId":"stars_package_l"})"_s,
                         .signature = u"forged"_s,
                         .transactionReceipt = u"receipt"_s});
    openShop(ShopFront::STARS, Value::record({{u"acpcodes"_s, Value::list({u"stars_package_l"})}}));
    // Whoever wants to buy the package first reads that this purchase was found, and then that it is refused.
    tap(u"shopBuy"_s);
    tap(u"OK"_s);
    shot(u"shop-purchase-refused"_s);
    EXPECT_TRUE(driver->sees(u"GX-17"_s));
    tap(u"OK"_s);
    EXPECT_TRUE(store->owned.isEmpty());
    EXPECT_EQ(calls(u"purchase"_s), 0);

    // Another manager, Kim, has paid on this phone. He has logged out before his stars could be booked.
    DataStorage::dataAccount()->account_id += 1;
    DataStorage::dataAccount()->alias = u"Kim"_s;
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    tap(u"shopBuy"_s);
    tap(u"OK"_s);
    DataStorage::dataAccount()->account_id -= 1;
    tap(u"shopBuy"_s);
    shot(u"shop-purchase-of-another"_s);
    EXPECT_TRUE(driver->sees(u"Kim"_s));
}

// Blank rows fill the list up to its end.
TEST_F(ShopTest, TheListOfOrdersIsRuledToItsEnd)
{
    enterShop(ShopFront::STARS);
    tap(u"purchaseHistory"_s);
    shot(u"shop-orders"_s);
    EXPECT_TRUE(driver->sees(u"1.99 EUR"_s));
    EXPECT_EQ(parts<GUIDatagridContainer>().back()->dataGrid()->getNumOfRows(), RowsInSight);
}

TEST_F(ShopTest, AnEmptyListOfOrdersSaysSoBetweenItsLines)
{
    for (const Value& order : host.rows().table(u"v_shop_orderings"_s))
        host.rows().remove(u"v_shop_orderings"_s, order);
    enterShop(ShopFront::STARS);
    tap(u"purchaseHistory"_s);
    shot(u"shop-orders-none"_s);
    EXPECT_TRUE(driver->sees(lang(u"text_info_nodata"_s)));
    EXPECT_EQ(parts<GUIDatagridContainer>().back()->dataGrid()->getNumOfRows(), RowsInSight);
}

TEST_F(ShopTest, NewsOfOffersDoNotOpenWhatIsInMaintenance)
{
    enterShop(ShopFront::STARS);
    parts<GUIShopStarsTab>().front()->showMaintenance(*newRecord<Data_v_stars_shop_maintenance>(
        Value::record({{u"duration_string"_s, u"2 h"}, {u"end_time_text"_s, u"18:00"}})));
    NotificationSystem::getInstance()->dispatchNotification(
        newRecord<Data_v_shop_offer_states>(Value::record({{u"stars"_s, Value::record({{u"special"_s, true}})}})));
    driver->wait(2);
    shot(u"shop-maintenance"_s);
    EXPECT_TRUE(driver->sees(lang(u"label_shopmaintenance"_s)));
    EXPECT_TRUE(parts<GUIShopItem>().empty());
}

// The server has closed the offers and the stars. Both tabs can still be opened, and the list of orders tells of the
// maintenance while the stars are on view.
TEST_F(ShopTest, AClosedTabOnlySaysSo)
{
    const Value link = Value::record({{u"offerType"_s, u"card"}, {u"id"_s, 7}});
    Value config = host.rows().row(u"v_config_shop"_s);
    config.set(u"shop_offer_enabled"_s, false);
    config.set(u"shop_stars_enabled"_s, false);
    enterShop(ShopFront::OFFERS, link);
    host.gateway().on(u"getData ShopHistory"_s, [](const Call&, Answer& answer) {
        answer.add(u"v_stars_shop_maintenance"_s, Value::record({{u"duration_string"_s, u"2 h"}}));
    });
    tap(u"shop_stars"_s);
    tap(u"purchaseHistory"_s);
    tap(u"closeWindow"_s);
    shot(u"shop-stars-closed"_s);
    openShop(ShopFront::OFFERS, link);
    EXPECT_TRUE(parts<GUIStarsButton>(parts<GUIWindow>().back()).empty());
}

// The news of a card offer and of a personal one may name them alike.
TEST_F(ShopTest, OffersThatAreNamedAlikeKeepTheirPlaces)
{
    const Value link = Value::record({{u"offerType"_s, u"card"}, {u"id"_s, 7}});
    Value personal = host.rows().table(u"v_user_offer"_s).constFirst();
    personal.set(u"clientType"_s, u"card");
    personal.set(u"ccodeId"_s, u"7");
    personal.set(u"data"_s, host.rows().row(u"card.form_1"_s)[u"card_id"_s]);
    const QString sPersonal = u"Three packs, just for you"_s;
    enterShop(ShopFront::OFFERS, link);
    EXPECT_TRUE(driver->sees(sPersonal)) << "the last one of them is shown";
    shot(u"shop-offer-card"_s);
    parts<GUIShopOffersTab>().front()->selectItem(link);
    EXPECT_FALSE(driver->sees(sPersonal)) << "a later link leads to the first one";
    host.gateway().outdate(u"getData"_s, u"getShopOffers"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(3);
    EXPECT_FALSE(driver->sees(sPersonal));
}

TEST_F(ShopTest, EachOfferSaysWhatItBringsAndWhyItIsClosed)
{
    Value offer = host.rows().matching(u"v_shop_premium_offer"_s, Value::record({{u"days"_s, 30}})).constFirst();
    offer.set(u"card_amount"_s, 1);
    offer.set(u"card_id"_s, host.rows().row(u"card.form_1"_s)[u"card_id"_s]);
    Value owned = host.rows().table(u"club_building_upgrades"_s).constFirst();
    // An upgrade that is valid for more than a year can't be extended.
    grow(owned, u"valid_till"_s, 400 * 86400);
    driver->expectErrors(u"Premium pack days not supported"_s);
    enterShop(ShopFront::PREMIUM, Value::record({{u"id"_s, offer[u"v_shop_premium_offer_id"_s]}}));
    tap(u"+ 1"_s);
    shot(u"shop-premium-month"_s);
    EXPECT_FALSE(parts<GUIClickTooltip>().empty());
    driver->wait(4);
    EXPECT_TRUE(parts<GUIClickTooltip>().empty()) << "it closes by itself";
    openShop(ShopFront::UPGRADES, Value::record({{u"id"_s, owned[u"building_upgrades_id"_s]}}));
    shot(u"shop-upgrade-full"_s);
    EXPECT_TRUE(driver->sees(lang(u"label_extend_upgrade"_s)));
    EXPECT_FALSE(driver->sees(lang(u"text_renewcap"_s)));
    tap(u"shopBuy"_s);
    EXPECT_TRUE(driver->sees(lang(u"text_renewcap"_s)));
}

// "make run" has the same store.
TEST_F(ShopTest, TheTestStoreAsksAndTakesNoMoney)
{
    enterShop(ShopFront::BOOSTER);
    PhoneServices::getInstance()->billing = make<TestStore>();
    openShop(ShopFront::STARS);
    const qint64 nBefore = stars();
    tap(u"shopBuy"_s);
    shot(u"shop-test-store"_s);
    tap(u"CANCEL"_s);
    EXPECT_FALSE(ShopPurchase::getInstance()->isRunning());
    EXPECT_EQ(stars(), nBefore);
    tap(u"shopBuy"_s);
    tap(u"OK"_s);
    driver->wait(2);
    EXPECT_TRUE(driver->sees(u"Your purchase is confirmed."_s));
    shot(u"shop-test-store-sold"_s);
    EXPECT_EQ(stars(), nBefore + 100);
}

TEST_F(ShopTest, LinksLeadToWhatTheyPromise)
{
    const auto asked = [](const QString& sId) { return Value::record({{u"id"_s, sId}}); };
    enterShop(ShopFront::UPGRADES, asked(u"7"_s));
    EXPECT_TRUE(driver->sees(u"Young defenders' house"_s));
    openShop(ShopFront::BOOSTER, asked(u"6"_s));
    EXPECT_TRUE(driver->sees(u"3 x rare pack"_s));
    // Of several packages the last one in the shop is selected, but never the voucher behind them.
    openShop(ShopFront::STARS,
             Value::record({{u"acpcodes"_s, Value::list({u"stars_package_l", u"stars_package_m", u"voucher"})}}));
    EXPECT_TRUE(driver->sees(u"A chest of stars"_s));
    openShop(ShopFront::OFFERS, Value::record({{u"offerType"_s, u"globalOffer"}, {u"id"_s, 1}}));
    EXPECT_TRUE(driver->sees(u"Season pass"_s));
    shot(u"shop-bundle"_s);
    // The player has too few stars for it, and is led to the packages.
    DataStorage::dataAccount()->coins = 1;
    tap(u"shopBuy"_s);
    driver->wait(1);
    EXPECT_TRUE(driver->sees(u"A handful of stars"_s));
    EXPECT_TRUE(driver->sees(u"You have too few stars"_s));
    shot(u"shop-too-few-stars"_s);
    EXPECT_EQ(host.count(u"setElement global_shop_offer buy"_s), 0);
}

TEST_F(ShopTest, TwoQuickTapsBuyOnce)
{
    enterShop(ShopFront::BOOSTER);
    Settings::STARS_CONFIRMATION(false);
    const QPointF buy = driver->placeOf(u"shopBuy"_s);
    driver->tap(buy);
    driver->tap(buy);
    driver->wait(2);
    EXPECT_EQ(host.count(u"processData buyBoosterPackOffer"_s), 1);
}

// The answer takes a second, and the player taps on until he sees that he has bought it.
TEST_F(ShopTest, AQuickSeriesOfTapsBuysOnce)
{
    enterShop(ShopFront::BOOSTER);
    Settings::STARS_CONFIRMATION(false);
    const QString sBuy = u"processData buyBoosterPackOffer"_s;
    host.delayAnswers(1000, {sBuy});
    const QPointF buy = driver->placeOf(u"shopBuy"_s);
    const auto isBought = [] { return !ShopPurchase::getInstance()->isRunning(); };
    driver->tapAtOnce(buy);
    for (int nAfterwards = 0; nAfterwards < 4; nAfterwards += isBought()) {
        driver->wait(0.15);
        driver->tapAtOnce(buy);
    }
    driver->wait(3);
    EXPECT_EQ(host.count(sBuy), 1);
    // A tap after a pause buys again.
    tap(buy);
    driver->wait(2);
    EXPECT_EQ(host.count(sBuy), 2);
}

// While he buys, only his stars lead to another tab.
TEST_F(ShopTest, WhoLooksAtStarsWhileHeBuysPaysOnce)
{
    enterShop(ShopFront::BOOSTER);
    Settings::STARS_CONFIRMATION(false);
    const qint64 nBefore = stars(), nPrice = parts<GUISpendStarsButton>().back()->nCurrStarsValue();
    host.delayAnswers(3000);
    driver->tap(u"shopBuy"_s);
    driver->wait(0.5);
    driver->tap(u"shop_premium"_s);
    driver->wait(0.5);
    EXPECT_FALSE(parts<GUISpendStarsButton>().empty());
    driver->tap(u"shopStars"_s);
    driver->wait(6);
    EXPECT_TRUE(driver->sees(u"A handful of stars"_s));
    EXPECT_EQ(host.count(u"processData buyBoosterPackOffer"_s), 1);
    EXPECT_EQ(stars(), nBefore - nPrice);
    EXPECT_FALSE(ShopPurchase::getInstance()->isRunning());
    EXPECT_TRUE(parts<GUIStarsButton>(parts<GUIWindow>().back()).back()->bEnabled());
}

TEST_F(ShopTest, AVoucherNeedsNoAnswerOfThePhonesStore)
{
    struct SilentStore : ScriptedBillingService {
        void loadProducts(const QStringList& /*ids*/, const ProductsDone& /*done*/) override {}
    };
    enterShop(ShopFront::BOOSTER);
    PhoneServices::getInstance()->billing = make<SilentStore>();
    openShop(ShopFront::STARS);
    driver->wait(20);
    shot(u"shop-silent-store"_s);
    EXPECT_TRUE(driver->sees(u"VOUCHER"_s));
}

// The game waits for the answer to a voucher, but not for longer than its shop is open.
TEST_F(ShopTest, AVoucherHoldsUpNobodyWhoHasLeft)
{
    enterShop(ShopFront::STARS);
    tap(u"VOUCHER"_s);
    driver->type(u"KICKOFF\n"_s);
    host.delayAnswers(20000);
    const qint64 nBefore = stars();
    driver->tap(u"shopBuy"_s);
    driver->wait(1);
    shot(u"shop-voucher-sent"_s);
    EXPECT_TRUE(Controller::spLoading()->mouseEnabled());
    parts<GUIWindow>().back()->close();
    driver->wait(1);
    EXPECT_FALSE(Controller::spLoading()->mouseEnabled());
    driver->wait(25);
    EXPECT_EQ(stars(), nBefore + 25);
}

// News may put another offer in its place while the player thinks it over.
TEST_F(ShopTest, AYesIsForTheOfferThatWasAskedAbout)
{
    enterShop(ShopFront::BOOSTER);
    tap(u"shopBuy"_s);
    EXPECT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1U);
    constexpr int SamePrice = 50;
    ShopOffer another = {};
    another.sHeadline = u"Another"_s;
    another.deal = [] { return Deal{u"another"_s, SamePrice}; };
    parts<GUIShopOfferDetails>().front()->showOffer(another);
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
}

TEST_F(ShopTest, WhatIsClosedSaysSo)
{
    host.rows().row(u"v_config_shop"_s).set(u"shop_booster_enabled"_s, false);
    enterShop(ShopFront::BOOSTER);
    EXPECT_TRUE(parts<GUIStarsButton>(parts<GUIWindow>().back()).empty());
    EXPECT_EQ(host.count(u"getData getBoosterOffers"_s), 0);
    // Without the phone's store there are packages, but no prices.
    PhoneServices::getInstance()->billing = make<BillingService>();
    openShop(ShopFront::STARS);
    tap(u"shopBuy"_s);
    EXPECT_FALSE(parts<GUIStarsButton>().back()->bEnabled());
    shot(u"shop-no-store"_s);
}

// A discount is shown in whole steps of five per cent, rounded down.
TEST_F(ShopTest, OffersAreWeighedToTheCent)
{
    enterShop(ShopFront::STARS);
    const auto priced = [](const QString& sId, double nPrice) { return StoreProduct{.id = sId, .price = nPrice}; };
    constexpr struct {
        double nOffer, nRegular;
        // At the same price, an offer may bring more stars.
        int nCredit, nCreditOld;
        int nPercent;
    } cases[] = {{8, 10, 0, 0, 20},      {9, 10, 0, 0, 10}, {1.99, 2.99, 0, 0, 30}, {2.49, 3.99, 0, 0, 35},
                 {4.99, 9.99, 0, 0, 50}, {10, 8, 0, 0, 0},  {5, 5, 1200, 1000, 20}, {5, 5, 1200, 0, 0}};
    for (const auto& [nOffer, nRegular, nCredit, nCreditOld, nPercent] : cases) {
        store->products = {priced(u"offer"_s, nOffer), priced(u"regular"_s, nRegular)};
        InAppBillingManager::getInstance()->loadProducts({u"offer"_s, u"regular"_s}, {});
        driver->wait(0.1);
        const auto package = newRecord<Data_v_mobile_shop_product>(Value::record({{u"packageId"_s, u"offer"},
                                                                                  {u"v_origPackageId"_s, u"regular"},
                                                                                  {u"v_isUserOffer"_s, true},
                                                                                  {u"credit"_s, nCredit},
                                                                                  {u"creditOld"_s, nCreditOld}}));
        EXPECT_EQ(UtilsShop::getDiscountPercentage(*package), nPercent) << nOffer << " for " << nRegular;
    }
}

TEST_F(WideShopTest, LongTextsFindRoom)
{
    enterShop(ShopFront::PREMIUM, Value::record({{u"id"_s, 4}}));
    shot(u"shop-premium-year"_s);
    // The year comes with three packs of cards, and a tap on their number says which.
    tap(u"+ 3"_s);
    shot(u"shop-premium-bonus"_s);
    openShop(ShopFront::UPGRADES, Value::record({{u"id"_s, 4}}));
    shot(u"shop-upgrade-active"_s);
    openShop(ShopFront::UPGRADES, Value::record({{u"id"_s, 13}}));
    shot(u"shop-upgrade-offer"_s);
}

// The offer ends while the player reads it. The package itself is still there.
TEST_F(ShopTest, ThePackageThatThePlayerHasChosenStays)
{
    enterShop(ShopFront::STARS);
    tapTile(PersonalOffer);
    const QPointF buy = driver->placeOf(u"shopBuy"_s);
    // From now on the server sells the package at its usual price.
    Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(PersonalOffer);
    package.set(u"packageId"_s, u"stars_package_xl");
    package.set(u"v_isUserOffer"_s, false);
    package.set(u"v_origPackageId"_s, u"");
    // The news of the offers make the client read the packages anew, and the cache must not answer that.
    RemoteServiceCache::getInstance()->deleteAll();
    Value states = host.rows().row(u"v_shop_offer_states"_s).copyOfMembers();
    states.set(u"stars"_s, Value::record({{u"normal"_s, false}, {u"special"_s, false}}));
    host.gateway().push(u"v_shop_offer_states"_s, states);
    NotificationSystem::getInstance()->forceTick();
    const auto shown = [&] { return parts<GUIShopItem>().at(PersonalOffer); };
    const Ref<GUIShopItem> before = shown();
    ASSERT_TRUE(driver->waitFor([&] { return shown() != before; }));
    driver->tapAtOnce(buy);
    driver->wait(1);
    EXPECT_EQ(calls(u"purchase"_s), 0) << "he has not read the new price";
    driver->tap(buy);
    driver->wait(3);
    EXPECT_EQ(calls(u"purchase stars_package_xl"_s), 1);
}

TEST_F(ShopTest, AQuestionEndsWithTheLastOffer)
{
    enterShop(ShopFront::BOOSTER);
    tap(u"shopBuy"_s);
    ASSERT_EQ(parts<GUIStarsConfirmationPopUp>().size(), 1);
    for (const Value& offer : QList(host.rows().table(u"boosterpack_offers"_s)))
        host.rows().remove(u"boosterpack_offers"_s, offer);
    host.gateway().outdate(u"getData"_s, u"getBoosterOffers"_s);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(3);
    ASSERT_TRUE(driver->sees(lang(u"text_no_offers"_s)));
    EXPECT_TRUE(parts<GUIStarsConfirmationPopUp>().empty());
}

// The answer to the purchase is lost, and the player goes on tapping. The offer leaves the list with the last one.
TEST_F(ShopTest, AnImpatientPlayerBuysNoOtherOffer)
{
    const QString sName = u"Three packs, just for you"_s, sBuy = u"processData buyUserOffer"_s;
    enterShop(ShopFront::OFFERS, Value::record({{u"offerType"_s, u"boosterpack"}, {u"id"_s, 41}}));
    ASSERT_TRUE(driver->sees(sName));
    Settings::STARS_CONFIRMATION(false);
    host.fail(GameHost::Fault::LostAnswer, sBuy);
    const qint64 nBefore = stars(), nPrice = parts<GUISpendStarsButton>().back()->nCurrStarsValue();
    const QPointF buy = driver->placeOf(u"shopBuy"_s);
    for (int i = 0; i < 12; ++i) {
        driver->tapAtOnce(buy);
        driver->wait(0.4);
    }
    EXPECT_EQ(host.count(sBuy), 1);
    EXPECT_EQ(stars(), nBefore - nPrice);
    EXPECT_TRUE(driver->sees(sName));
    EXPECT_TRUE(driver->sees(lang(u"text_offer_exceeded"_s)));
    shot(u"shop-offer-bought"_s);
}

// The phone sleeps with the shop open. What can't be bought any more must not stay on offer.
TEST_F(ShopTest, AnOfferLeavesTheShopWithItsTime)
{
    constexpr double Hour = 3'600'000;
    const struct {
        QString sType;
        int nId;
        QString sName;
        int nHours;
    } offers[] = {{u"boosterpack"_s, 41, u"Three packs, just for you"_s, 3},
                  {u"globalOffer"_s, 2, u"TALENT PACK"_s, 24}};
    enterShop(ShopFront::OFFERS);
    for (const auto& [sType, nId, sName, nHours] : offers) {
        openShop(ShopFront::OFFERS, Value::record({{u"offerType"_s, sType}, {u"id"_s, nId}}));
        EXPECT_TRUE(driver->sees(sName)) << qPrintable(sName);
        driver->clock.sleep(nHours * Hour);
        driver->wait(40);
        EXPECT_FALSE(driver->sees(sName)) << qPrintable(sName);
    }
}

// The offer for one package of stars ends while another one has begun. Nobody pays for more stars than he gets.
TEST_F(ShopTest, APackageIsShownAsItIsSoldAlsoWhileOthersAreOnOffer)
{
    constexpr int Medium = 1;
    constexpr double Day = 86'400'000;
    enterShop(ShopFront::STARS);
    tapTile(Medium);
    EXPECT_EQ(packageStars(), u"275");
    driver->clock.sleep(4 * Day);
    driver->wait(40);
    EXPECT_NE(packageStars(), u"275");
    const qint64 nBefore = stars();
    driver->tap(u"shopBuy"_s);
    driver->wait(3);
    EXPECT_EQ(stars(), nBefore + 250);
}

// The phone wakes with the shop open, and the first news take three seconds. Until then he reads an offer that is over.
TEST_F(ShopTest, WhoWakesThePhoneDoesNotBuyAnOfferThatIsOver)
{
    constexpr int Medium = 1;
    constexpr double Day = 86'400'000;
    enterShop(ShopFront::STARS);
    tapTile(Medium);
    host.delayAnswers(3000);
    driver->clock.sleep(4 * Day);
    driver->wait(1);
    ASSERT_EQ(packageStars(), u"275");
    driver->tap(u"shopBuy"_s);
    driver->wait(1);
    EXPECT_EQ(calls(u"purchase"_s), 0);
}

// Cards came with the membership while its offer ran.
TEST_F(ShopTest, WhoWakesThePhonePaysForNoCardsThatHeDoesNotGet)
{
    constexpr double Day = 86'400'000;
    enterShop(ShopFront::PREMIUM, Value::record({{u"id"_s, 3}}));
    host.delayAnswers(3000);
    driver->clock.sleep(4 * Day);
    driver->wait(1);
    ASSERT_TRUE(driver->sees(u"+ 2"_s));
    driver->tap(u"shopBuy"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"USE"_s));
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"+ 2"_s));
}

TEST_F(ShopTest, WhoHesitatesUntilAnOfferEndsPaysForNoCardsThatHeDoesNotGet)
{
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(host.rows().byId(u"v_shop_premium_offer"_s, 3), u"endstamp"_s);
    openShop(ShopFront::PREMIUM, Value::record({{u"id"_s, 3}}));
    driver->tap(u"shopBuy"_s);
    driver->wait(end + 1 - host.time());
    ASSERT_TRUE(driver->sees(u"+ 2"_s));
    driver->tap(u"USE"_s);
    driver->wait(5);
    EXPECT_EQ(host.count(u"setElement v_shop_premium_offer book"_s), 0);
    EXPECT_FALSE(driver->sees(u"USE"_s));
    EXPECT_FALSE(driver->sees(u"+ 2"_s));
}

// An offer of more days has no countdown.
TEST_F(ShopTest, WhoHesitatesUntilAnOfferEndsPaysForNoDaysThatHeDoesNotGet)
{
    constexpr int Id = 1;
    Value offer = host.rows().byId(u"v_shop_premium_offer"_s, Id);
    offer.set(u"isOffer"_s, true);
    offer.set(u"days"_s, 30);
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(offer, u"endstamp"_s);
    openShop(ShopFront::PREMIUM, Value::record({{u"id"_s, Id}}));
    driver->tap(u"shopBuy"_s);
    driver->wait(end - host.time());
    ASSERT_TRUE(driver->sees(u"USE"_s));
    offer.set(u"days"_s, 14);
    driver->wait(5);
    EXPECT_FALSE(driver->sees(u"USE"_s));
}

TEST_F(ShopTest, WhoseOffersCannotBeReadAnewBuysNothingOnTheOldTerms)
{
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(host.rows().byId(u"v_shop_premium_offer"_s, 3), u"endstamp"_s);
    openShop(ShopFront::PREMIUM, Value::record({{u"id"_s, 3}}));
    host.fail(GameHost::Fault::Refusal, u"getData premiumAccountOffers"_s);
    driver->wait(end + 8 - host.time());
    shot(u"shop-offers-refused"_s);
    driver->tap(u"shopBuy"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"USE"_s));
    host.fail(GameHost::Fault::None);
    tap(u"tryAgain"_s);
    EXPECT_FALSE(driver->sees(u"+ 2"_s));
    tap(u"shopBuy"_s);
    EXPECT_TRUE(driver->sees(u"USE"_s));
}

// The page of special offers sells those packs, too.
TEST_F(ShopTest, WhoHesitatesUntilAnOfferEndsPaysForNoPacksThatHeDoesNotGet)
{
    constexpr int Id = 2;
    Value offer = host.rows().byId(u"boosterpack_offers"_s, Id);
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(offer, u"endtime"_s);
    openShop(ShopFront::OFFERS, Value::record({{u"offerType"_s, u"boosterpack"}, {u"id"_s, Id}}));
    driver->tap(u"shopBuy"_s);
    driver->wait(end - host.time());
    ASSERT_TRUE(driver->sees(u"USE"_s));
    offer.set(u"v_additional_amount"_s, 0);
    driver->wait(6);
    EXPECT_FALSE(driver->sees(u"USE"_s));
    EXPECT_FALSE(driver->sees(u"5+1"_s));
}

TEST_F(ShopTest, AnOfferThatHasEndedUnseenPromisesNoCards)
{
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(host.rows().byId(u"v_shop_premium_offer"_s, 3), u"endstamp"_s);
    openShop(ShopFront::PREMIUM);
    tapTile(0);
    driver->wait(end + 5 - host.time());
    tapTile(2);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"+ 2"_s));
}

TEST_F(ShopTest, WhoseOfferHasJustEndedBuysAsManyStarsAsHeReads)
{
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(Promotion), u"validTo"_s);
    openShop(ShopFront::STARS);
    tapTile(Promotion);
    host.delayAnswers(1200);
    driver->wait(end + 3 - host.time());
    ASSERT_EQ(packageStars(), u"275");
    driver->tap(u"shopBuy"_s);
    driver->wait(5);
    EXPECT_EQ(calls(u"purchase"_s), 0);
    EXPECT_EQ(packageStars(), u"250");
    driver->tap(u"shopBuy"_s);
    driver->wait(1);
    EXPECT_EQ(calls(u"purchase"_s), 1);
}

// The gateway ends the offer before its time. Its answer takes two seconds, and the prices of the phone's store three.
TEST_F(ShopTest, WhoTapsBeforeTheNewPackagesAreThereBuysNothingOnTheOldTerms)
{
    enterShop(ShopFront::STARS);
    tapTile(Promotion);
    PhoneServices::getInstance()->billing = make<SlowStore>();
    const qint64 nBefore = stars();
    Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(Promotion);
    package.set(u"credit"_s, 250);
    package.set(u"promo"_s, false);
    host.gateway().outdate(u"getData"_s, ShopGateway::STAR_PACKAGES);
    host.delayAnswers(2000, {u"getData"_s});
    NotificationSystem::getInstance()->forceTick();
    for (int i = 0; i < 3; ++i) {
        driver->wait(0.9);
        ASSERT_EQ(packageStars(), u"275");
        driver->tap(u"shopBuy"_s);
    }
    driver->wait(5);
    EXPECT_EQ(packageStars(), u"250");
    EXPECT_EQ(stars(), nBefore);
}

TEST_F(ShopTest, WhoComesBackAfterAnOfferHasEndedPaysForNoCardsThatHeDoesNotGet)
{
    const Value offer = Value::record({{u"id"_s, 3}});
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(host.rows().byId(u"v_shop_premium_offer"_s, 3), u"endstamp"_s);
    openShop(ShopFront::PREMIUM, offer);
    openShop(ShopFront::BOOSTER);
    openShop(ShopFront::PREMIUM, offer);
    EXPECT_EQ(host.count(u"getData premiumAccountOffers"_s), 1) << "until the end the answer is kept";
    openShop(ShopFront::BOOSTER);
    driver->wait(end + 4 - host.time());
    openShop(ShopFront::PREMIUM, offer);
    EXPECT_FALSE(driver->sees(u"+ 2"_s));
}

TEST_F(ShopTest, WhoseClockIsBehindPaysForNoCardsThatHeDoesNotGet)
{
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(host.rows().byId(u"v_shop_premium_offer"_s, 3), u"endstamp"_s, Behind);
    openShop(ShopFront::PREMIUM, Value::record({{u"id"_s, 3}}));
    driver->tap(u"shopBuy"_s);
    driver->wait(end + 0.5 - host.time());
    driver->tap(u"USE"_s);
    driver->wait(3);
    EXPECT_EQ(host.count(u"setElement v_shop_premium_offer book"_s), 0);
}

TEST_F(ShopTest, WhoseClockIsBehindPaysForAnUpgradeWhatHeReads)
{
    constexpr int Hall = 2;
    Value upgrade = host.rows().byId(u"building_upgrades"_s, Hall);
    upgrade.set(u"v_isDiscounted"_s, true);
    upgrade.set(u"v_discountPrice"_s, 17);
    enterShop(ShopFront::BOOSTER);
    const double end = endSoon(upgrade, u"v_OfferEndStamp"_s, Behind);
    openShop(ShopFront::UPGRADES, Value::record({{u"id"_s, Hall}}));
    driver->tap(u"shopBuy"_s);
    driver->wait(end + 0.5 - host.time());
    const qint64 nBefore = stars(), nRead = parts<GUISpendStarsButton>().back()->nCurrStarsValue();
    driver->tap(u"USE"_s);
    driver->wait(3);
    EXPECT_EQ(stars(), nBefore - nRead);
}

TEST_F(ShopTest, WhoseClockIsBehindBuysAsManyStarsAsHeReads)
{
    enterShop(ShopFront::BOOSTER);
    const Value packages = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s];
    const double end = endSoon(packages.at(Promotion), u"validTo"_s, Behind);
    openShop(ShopFront::STARS);
    tapTile(Promotion);
    driver->wait(end + 0.5 - host.time());
    ASSERT_EQ(packageStars(), u"275");
    driver->tap(u"shopBuy"_s);
    driver->wait(3);
    EXPECT_EQ(calls(u"purchase"_s), 0);
    EXPECT_EQ(packageStars(), u"250");
}

// No news tell that an offer has ended.
TEST_F(ShopTest, WhenAnOfferEndsItsTileHasTheNewPriceToo)
{
    constexpr int Hall = 2, Seconds = 40;
    Value upgrade = host.rows().byId(u"building_upgrades"_s, Hall);
    upgrade.set(u"v_isDiscounted"_s, true);
    upgrade.set(u"v_discountPrice"_s, 17);
    upgrade.set(u"v_OfferEndStamp"_s, std::floor(host.time()) + Seconds);
    enterShop(ShopFront::UPGRADES, Value::record({{u"id"_s, Hall}}));
    const auto isRead = [this] {
        return std::ranges::any_of(parts<Node>(), [](const auto& node) { return node->shownText() == u"17"; });
    };
    EXPECT_TRUE(isRead());
    driver->wait(Seconds + 2);
    shot(u"shop-offer-over"_s);
    EXPECT_FALSE(isRead());
}

// The gateway may name no end for an offer that this player alone has.
TEST_F(ShopTest, AnOfferWithoutAnEndIsReadOnce)
{
    host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(PersonalOffer).set(u"v_userOfferExpireStamp"_s, 0);
    enterShop(ShopFront::STARS);
    const int nReads = host.count(u"getData "_s + ShopGateway::STAR_PACKAGES);
    EXPECT_GT(nReads, 0);
    driver->wait(60);
    EXPECT_EQ(host.count(u"getData "_s + ShopGateway::STAR_PACKAGES), nReads);
}

// The phone's store takes three seconds for its prices. Meanwhile the gateway ends the offer before its time, and its new
// packages are there before the prices of the old ones.
TEST_F(ShopTest, PricesOfAnEarlierReadSellNothingOnTheOldTerms)
{
    enterShop(ShopFront::BOOSTER);
    PhoneServices::getInstance()->billing = make<SlowStore>();
    openShop(ShopFront::STARS);
    const qint64 nBefore = stars();
    Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(Promotion);
    package.set(u"credit"_s, 250);
    package.set(u"promo"_s, false);
    host.gateway().outdate(u"getData"_s, ShopGateway::STAR_PACKAGES);
    NotificationSystem::getInstance()->forceTick();
    ASSERT_TRUE(driver->waitFor([this] { return !parts<GUIShopItem>().empty(); }, 10));
    driver->tap(parts<GUIShopItem>().at(Promotion).get());
    driver->wait(0.5);
    if (packageStars() == u"275")
        driver->tap(u"shopBuy"_s);
    driver->wait(10);
    EXPECT_EQ(packageStars(), u"250");
    EXPECT_EQ(stars(), nBefore);
}

// The gateway has ended the offer, and refuses its new packages before the prices of the old ones are there.
TEST_F(ShopTest, PricesOfAnEarlierReadSellNothingWhenTheNextOneFails)
{
    enterShop(ShopFront::BOOSTER);
    PhoneServices::getInstance()->billing = make<SlowStore>();
    openShop(ShopFront::STARS);
    const QString sRead = u"getData "_s + ShopGateway::STAR_PACKAGES;
    host.fail(GameHost::Fault::Refusal, sRead);
    host.gateway().outdate(u"getData"_s, ShopGateway::STAR_PACKAGES);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(5);
    EXPECT_TRUE(parts<GUIShopItem>().empty());
    host.fail(GameHost::Fault::None, sRead);
    tap(u"tryAgain"_s);
    driver->wait(5);
    EXPECT_FALSE(parts<GUIShopItem>().empty());
}

// A player without a password is asked before he pays. Meanwhile the gateway ends the offer before its time.
TEST_F(ShopTest, WhoIsAskedForAPasswordBuysAsManyStarsAsHeHasRead)
{
    host.rows().row(u"account.own"_s).set(u"v_pwd_set"_s, false);
    enterShop(ShopFront::STARS);
    tapTile(Promotion);
    ASSERT_EQ(packageStars(), u"275");
    const qint64 nBefore = stars();
    tap(u"shopBuy"_s);
    ASSERT_EQ(parts<GUIPopUpDecision>().size(), 1u);
    Value package = host.rows().row(u"v_mobile_shop_products"_s)[u"normal"_s].at(Promotion);
    package.set(u"credit"_s, 250);
    package.set(u"promo"_s, false);
    host.gateway().outdate(u"getData"_s, ShopGateway::STAR_PACKAGES);
    NotificationSystem::getInstance()->forceTick();
    driver->wait(5);
    driver->tap(parts<GUIPopUpDecision>().back()->btnYes().get());
    driver->wait(5);
    EXPECT_EQ(stars(), nBefore);
}

// The line is slow. He taps on because nothing happens, and twice more before he can have seen his new stars.
TEST_F(ShopTest, WhoTapsOnWhileHisStarsAreBookedBuysThemOnce)
{
    enterShop(ShopFront::STARS);
    host.delayAnswers(2000);
    int nBought = 0;
    // A tap on the large number buys as the button does.
    for (const QPointF& buy : {driver->placeOf(u"shopBuy"_s), driver->placeOf(parts<GUIStarsValue>().front().get())}) {
        const qint64 nBefore = stars();
        for (int nTaps = 0, nAfter = 0; nTaps < 30 && nAfter < 2; ++nTaps) {
            nAfter += stars() != nBefore;
            driver->tapAtOnce(buy);
            driver->wait(0.4);
        }
        driver->wait(5);
        EXPECT_EQ(calls(u"purchase"_s), ++nBought);
    }
}
