#include "core/datas/DataVect.h"
#include "game/phone/StarPurchase.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "runtime/services/PhoneServices.h"
#include "support/PhoneKeychain.h"

namespace {

constexpr Literal Package = u"stars_package_s";
constexpr int StarsInPackage = 100;
// Errors of the store: it can't be reached, refuses, or is busy with something else.
constexpr Literal OutOfReach = u"2", Refused = u"3", Busy = u"6";

// A phone's store that may leave its dialog open and its list unanswered.
struct SlowStore : ScriptedBillingService {
    void purchase(const QString& productId, const PurchaseDone& done) override
    {
        if (bHasDialog) {
            dialog = done;
            return;
        }
        const qsizetype nOwned = owned.size();
        ScriptedBillingService::purchase(productId, done);
        nPaid += int(owned.size() - nOwned);
    }
    void loadOwned(const PurchasesDone& done) override
    {
        if (!bIsSilent)
            ScriptedBillingService::loadOwned(done);
    }

    bool bHasDialog = false;
    bool bIsSilent = false;
    // How often the player has paid.
    int nPaid = 0;
    // The answer that an open dialog still owes.
    PurchaseDone dialog;
};

class StarPurchaseTest : public Play {
protected:
    using News = StarPurchase::News;

    StarPurchaseTest()
    {
        startAndLogIn();
        PhoneServices::getInstance()->billing = store;
    }

    // Returns what handles purchases, as after a start of the client. It notes what it tells the player, who always
    // goes on.
    Ref<StarPurchase> client()
    {
        const Ref<StarPurchase> purchase = make<StarPurchase>();
        purchase->onNews({purchase.get(), [this, purchase = purchase.get()](News news) {
                              told.append(news);
                              purchase->goOn();
                          }});
        return purchase;
    }
    // Lets a purchase go on by so many steps. Each third one has time for an answer of the host.
    void pass(int nSteps)
    {
        for (int i = 0; i < nSteps; ++i) {
            if (i % 3 == 0)
                driver->wait(0.1);
            else
                driver->clock.advance(0);
        }
    }
    // Buys the package. The booking rounds its price to 1.99.
    void buy(StarPurchase* purchase) { purchase->buy({.id = Package, .price = 1.994, .currency = u"EUR"_s}); }
    void finish(const StarPurchase* purchase)
    {
        EXPECT_TRUE(driver->waitFor([=] { return !purchase->isRunning(); }));
    }
    // Buys the package on a client that has just started, and waits for the end.
    void buyAndFinish()
    {
        const Ref<StarPurchase> purchase = client();
        buy(purchase);
        finish(purchase);
    }
    // Lets a client that has just started go on with purchases that were left open.
    void resumeAndFinish()
    {
        const Ref<StarPurchase> purchase = client();
        purchase->resumeAll();
        finish(purchase);
    }
    int stars() { return host.rows().row(u"v_club_resources"_s)[u"stars"_s].toInt(); }
    // Returns how often the store was asked to sell something, whatever came of it.
    int timesAsked() const { return int(store->calls.filter(u"purchase "_s).size()); }
    // Lets another manager be logged in from now on.
    static void playAs(qint64 nId) { DataStorage::dataAccount()->account_id = nId; }

    // Returns the last booking that the server was asked for.
    Value booking() const
    {
        const auto& requests = host.requests();
        const auto latest = std::find_if(requests.rbegin(), requests.rend(), [](const auto& request) {
            return isCalled(request.name, u"processData SaiBookProduct"_s);
        });
        return latest == requests.rend() ? Value() : latest->arguments.last();
    }

    const Ref<SlowStore> store = make<SlowStore>();
    QList<News> told;
};

} // namespace

// The program ends after ever more steps of a purchase, and another manager logs in next on this phone. Whoever has
// paid gets his stars, once.
TEST_F(StarPurchaseTest, WhatIsPaidIsCreditedOnceHoweverOftenTheProgramEnds)
{
    constexpr int Payer = 1, Other = 2, Most = 40;
    bool bIsOver = false;
    int nSteps = 0;
    for (; !bIsOver && nSteps < Most; ++nSteps) {
        const int nStars = stars(), nPaidBefore = store->nPaid;
        playAs(Payer);
        Ref<StarPurchase> purchase = client();
        buy(purchase);
        pass(nSteps);
        bIsOver = !purchase->isRunning();
        purchase = nullptr;

        playAs(Other);
        told.clear();
        resumeAndFinish();
        EXPECT_TRUE(told.isEmpty()) << nSteps;
        playAs(Payer);
        resumeAndFinish();
        // Another start must not credit anything twice.
        resumeAndFinish();
        const int nPaid = store->nPaid - nPaidBefore;
        EXPECT_LE(nPaid, 1) << nSteps;
        EXPECT_EQ(stars() - nStars, nPaid * StarsInPackage) << nSteps;
        EXPECT_TRUE(store->owned.isEmpty()) << nSteps;
        EXPECT_TRUE(PendingPurchaseStorage::getPurchases().isEmpty()) << nSteps;
    }
    EXPECT_TRUE(bIsOver);
    // The program has also ended in the middle of the purchase, which takes more steps than these.
    EXPECT_GT(nSteps, 4);
}

// Each manager begins while the other one's purchase may be anywhere on its way.
TEST_F(StarPurchaseTest, TwoManagersBuyTheSameInTurnsHoweverOftenTheProgramEnds)
{
    constexpr int Steps = 16;
    for (int nFirst = 0; nFirst < Steps; nFirst += 3) {
        for (int nSecond = 0; nSecond < Steps; nSecond += 3) {
            SCOPED_TRACE(u"%1 %2"_s.arg(nFirst).arg(nSecond).toStdString());
            const int nStars = stars(), nPaid = store->nPaid;
            for (const auto& [nManager, nSteps] : {std::pair(1, nFirst), {2, nSecond}, {1, nSecond}}) {
                playAs(nManager);
                const Ref<StarPurchase> purchase = client();
                purchase->resumeAll();
                buy(purchase);
                pass(nSteps);
            }
            for (const int nManager : {1, 2, 1}) {
                playAs(nManager);
                resumeAndFinish();
            }
            EXPECT_EQ(stars() - nStars, (store->nPaid - nPaid) * StarsInPackage);
            EXPECT_TRUE(store->owned.isEmpty());
        }
    }
    EXPECT_GT(store->nPaid, 0);
}

TEST_F(StarPurchaseTest, ARefusedBookingIsTriedAgainBeforeTheSameIsSoldAgain)
{
    const int nStars = stars();
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    buyAndFinish();
    EXPECT_EQ(told, QList<News>{News::Failed});
    EXPECT_EQ(stars(), nStars);
    EXPECT_EQ(store->owned.size(), 1);
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    buyAndFinish();
    EXPECT_EQ(told.last(), News::Found);
    EXPECT_EQ(stars(), nStars + StarsInPackage);
    EXPECT_EQ(timesAsked(), 1);
    buyAndFinish();
    EXPECT_EQ(timesAsked(), 2);
    EXPECT_EQ(stars(), nStars + 2 * StarsInPackage);
}

TEST_F(StarPurchaseTest, NobodyElseCanBuyWhatWaitsForItsOwner)
{
    playAs(1);
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    buyAndFinish();
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    playAs(2);
    buyAndFinish();
    EXPECT_EQ(timesAsked(), 1);
    EXPECT_EQ(told, (QList<News>{News::Failed, News::OfAnother}));
}

// Without the store's list the client books what it knows to be paid, and leaves an order whose outcome it doesn't
// know.
TEST_F(StarPurchaseTest, WithoutTheStoreOnlyWhatIsPaidIsBooked)
{
    const int nStars = stars();
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    buyAndFinish();
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    // The store can't be reached when the player orders another package, so nobody knows whether he has paid for it.
    const Ref<StarPurchase> purchase = client();
    store->failNext(u"purchase"_s, OutOfReach);
    purchase->buy({.id = u"stars_package_l"_s});
    finish(purchase);
    EXPECT_EQ(PendingPurchaseStorage::getPurchases().size(), 2);
    told.clear();
    store->failNext(u"loadOwned"_s, OutOfReach);
    resumeAndFinish();
    EXPECT_EQ(told, QList<News>{News::Found});
    EXPECT_EQ(stars(), nStars + StarsInPackage);
    store->failNext(u"loadOwned"_s, OutOfReach);
    resumeAndFinish();
    EXPECT_EQ(told.size(), 1);
}

TEST_F(StarPurchaseTest, TheStoreMayFailAtEachStep)
{
    const int nStars = stars();
    const auto counts = [&](int nAsked, int nCredited) {
        EXPECT_EQ(timesAsked(), nAsked);
        EXPECT_EQ(stars(), nStars + nCredited * StarsInPackage);
    };
    store->failNext(u"loadOwned"_s, OutOfReach);
    buyAndFinish();
    counts(0, 0);
    store->failNext(u"purchase"_s, BillingService::CANCELLED);
    told.clear();
    buyAndFinish();
    counts(1, 0);
    EXPECT_TRUE(told.isEmpty());
    // A busy store soon takes the product back. One that refuses to goes on counting it as the player's.
    store->failNext(u"consume"_s, Busy);
    buyAndFinish();
    counts(2, 1);
    EXPECT_TRUE(store->owned.isEmpty());
    store->failNext(u"consume"_s, Refused);
    buyAndFinish();
    counts(3, 2);
    EXPECT_EQ(store->owned.size(), 1);
    // The next purchase first gives the product back, and then buys it anew.
    buyAndFinish();
    counts(4, 3);
    EXPECT_TRUE(store->owned.isEmpty());
}

TEST_F(StarPurchaseTest, ReceiptsTravelInLines)
{
    buyAndFinish();
    const Value oReceipt = booking();
    constexpr int Longest = 76;
    for (const QString& sLine : oReceipt[u"receipt"_s].toText().split(u'\n'))
        EXPECT_LE(sLine.size(), Longest);
    EXPECT_TRUE(oReceipt[u"receipt"_s].toText().contains(u'\n'));
    EXPECT_EQ(oReceipt[u"price"_s].toNumber(), 1.99);
}

TEST_F(StarPurchaseTest, AnEntryThatMakesNoSenseIsKeptAside)
{
    secrets.write(PendingPurchaseStorage::ID_PURCHASE, "nonsense");
    resumeAndFinish();
    EXPECT_EQ(secrets.read(u"purchase.aside"_s), "nonsense");
}

// Nothing was bought, so the store sells the package to the next manager.
TEST_F(StarPurchaseTest, ADialogThatIsNeverAnsweredClosesThePackageToNobody)
{
    const int nStars = stars();
    playAs(1);
    store->bHasDialog = true;
    Ref<StarPurchase> purchase = client();
    buy(purchase);
    ASSERT_TRUE(driver->waitFor([this] { return bool(store->dialog); }));
    purchase = nullptr;
    store->bHasDialog = false;
    playAs(2);
    buyAndFinish();
    EXPECT_TRUE(told.isEmpty());
    EXPECT_EQ(stars(), nStars + StarsInPackage);
}

// The player is back from the dialog, and the store's list has told that nothing was sold. The dialog's answer comes
// after that.
TEST_F(StarPurchaseTest, AnswersThatComeAfterTheListStillCount)
{
    struct Case {
        QString sError;
        QList<News> told;
        int nStars;
    };
    // After the first answer the client gives the product back, and buys it anew. The last one is no error and has no
    // receipt: the store waits for the money.
    for (const Case& late : {Case{ScriptedBillingService::ALREADY_OWNED, {}, StarsInPackage},
                             {OutOfReach, {News::Failed}, 0},
                             {BillingService::CANCELLED, {}, 0},
                             {{}, {News::Unpaid}, 0}}) {
        SCOPED_TRACE(qPrintable(late.sError));
        secrets.remove(PendingPurchaseStorage::ID_PURCHASE);
        told.clear();
        const int nStars = stars();
        store->bHasDialog = true;
        store->dialog = {};
        const Ref<StarPurchase> purchase = client();
        buy(purchase);
        ASSERT_TRUE(driver->waitFor([this] { return bool(store->dialog); }));
        purchase->resumeAll();
        finish(purchase);
        store->bHasDialog = false;
        store->dialog(late.sError, {.productId = Package, .error = late.sError});
        finish(purchase);
        // QList would compare two empty lists by null pointers, which the sanitizers refuse.
        EXPECT_TRUE(std::ranges::equal(told, late.told));
        EXPECT_EQ(stars(), nStars + late.nStars);
    }
}

// The receipt may be for another product, which the player ordered long ago and has paid for at a till just now.
TEST_F(StarPurchaseTest, AReceiptIsBookedAsWhatItIsFor)
{
    constexpr Literal Other = u"stars_package_l";
    store->products = {{.id = Other, .price = 9.99, .currency = u"EUR"_s}};
    store->bHasDialog = true;
    const Ref<StarPurchase> purchase = client();
    buy(purchase);
    ASSERT_TRUE(driver->waitFor([this] { return bool(store->dialog); }));
    const StorePurchase sold = {.productId = Other,
                                .signedData = uR"({"productId":"%1","purchaseToken":"late"})"_s.arg(QString(Other)),
                                .signature = u"signed"_s,
                                .transactionReceipt = u"late"_s};
    store->owned.append(sold);
    store->dialog({}, sold);
    finish(purchase);
    EXPECT_EQ(booking()[u"productId"_s].toText(), QString(Other));
    EXPECT_EQ(booking()[u"price"_s].toNumber(), 9.99);
    EXPECT_TRUE(store->owned.isEmpty());
}

// A phone's own store has no room for a purchase. One manager has paid when the program ends, and another one plays next.
TEST_F(StarPurchaseTest, APhoneRemembersWhoHasPaid)
{
    PhoneKeychain phone;
    std::optional<PhoneSecretStore> run(phone);
    const int nStars = stars();
    playAs(1);
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    buyAndFinish();
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    ASSERT_EQ(store->owned.size(), 1);
    run.reset();
    run.emplace(phone);
    playAs(2);
    resumeAndFinish();
    EXPECT_EQ(stars(), nStars);
    run.reset();
    run.emplace(phone);
    playAs(1);
    resumeAndFinish();
    EXPECT_EQ(stars(), nStars + StarsInPackage);
}

// Until the phone is unlocked, nobody knows that the purchase in the store's list is not his who plays now.
TEST_F(StarPurchaseTest, ALockedPhoneGivesNobodyWhatAnotherHasPaid)
{
    PhoneKeychain phone;
    std::optional<PhoneSecretStore> run(phone);
    const int nStars = stars();
    playAs(1);
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    buyAndFinish();
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    ASSERT_EQ(store->owned.size(), 1);
    told.clear();
    run.reset();
    phone.is(PhoneKeychain::Mood::Locked);
    run.emplace(phone);
    playAs(2);
    Ref<StarPurchase> purchase = client();
    purchase->resumeAll();
    finish(purchase);
    buy(purchase);
    finish(purchase);
    EXPECT_EQ(stars(), nStars);
    EXPECT_EQ(told, QList<News>{News::NotNoted});
    // The player reads that he must unlock his phone, and tries again.
    phone.is(PhoneKeychain::Mood::Open);
    buy(purchase);
    finish(purchase);
    EXPECT_EQ(stars(), nStars);
    EXPECT_EQ(told.last(), News::OfAnother);
    purchase->stop();
    playAs(1);
    purchase->resumeAll();
    finish(purchase);
    EXPECT_EQ(told.last(), News::Found);
    EXPECT_EQ(stars(), nStars + StarsInPackage);
    EXPECT_EQ(store->nPaid, 1);
}

// If the program ended after the payment, nobody would know who has paid.
TEST_F(StarPurchaseTest, NothingIsSoldUnlessThePhoneNotesWhoBuys)
{
    secrets.isRefusing = true;
    buyAndFinish();
    EXPECT_EQ(told, QList<News>{News::NotNoted});
    EXPECT_EQ(timesAsked(), 0);
    secrets.isRefusing = false;
    buyAndFinish();
    EXPECT_EQ(store->nPaid, 1);
}

// The phone asks the player whether the game may read its secrets, and he answers when he is in the game already.
TEST_F(StarPurchaseTest, WhatThePhoneTellsLateIsNotForgotten)
{
    const int nStars = stars();
    playAs(1);
    host.fail(GameHost::Fault::Refusal, u"processData SaiBookProduct"_s);
    buyAndFinish();
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    told.clear();
    // Another manager is in the game when the client learns of the purchase that the first one has paid.
    secrets.lock(PendingPurchaseStorage::ID_PURCHASE);
    playAs(2);
    const Ref<StarPurchase> purchase = client();
    const auto wake = [&] {
        purchase->resumeAll();
        finish(purchase);
    };
    wake();
    secrets.unlock();
    wake();
    EXPECT_EQ(stars(), nStars);
    purchase->stop();
    playAs(1);
    wake();
    EXPECT_EQ(told, QList<News>{News::Found});
    EXPECT_EQ(stars(), nStars + StarsInPackage);
}

// The phone may keep purchases that are paid, of which the client does not know yet. The store must neither forget them
// nor sell them twice.
TEST_F(StarPurchaseTest, UntilThePhoneTellsNothingIsGivenBack)
{
    const int nStars = stars();
    store->bHasDialog = true;
    Ref<StarPurchase> purchase = client();
    buy(purchase);
    ASSERT_TRUE(driver->waitFor([this] { return bool(store->dialog); }));
    purchase = nullptr;
    store->bHasDialog = false;
    // The player pays while no client runs.
    store->ScriptedBillingService::purchase(Package, {});
    driver->wait(1);
    const int nAsked = timesAsked();

    secrets.lock(PendingPurchaseStorage::ID_PURCHASE);
    purchase = client();
    purchase->resumeAll();
    finish(purchase);
    buy(purchase);
    finish(purchase);
    EXPECT_EQ(told, QList<News>{News::NotNoted});
    EXPECT_EQ(store->owned.size(), 1);
    EXPECT_EQ(timesAsked(), nAsked);
    secrets.unlock();
    buy(purchase);
    finish(purchase);
    EXPECT_EQ(told.last(), News::Found);
    EXPECT_EQ(stars(), nStars + StarsInPackage);
    EXPECT_EQ(timesAsked(), nAsked);
}

TEST_F(StarPurchaseTest, ASlowStoreKeepsNobodyFromBuying)
{
    const int nStars = stars();
    store->bIsSilent = true;
    const Ref<StarPurchase> purchase = client();
    purchase->resumeAll();
    driver->wait(1);
    EXPECT_TRUE(purchase->isRunning());
    EXPECT_FALSE(purchase->isBuying());
    store->bIsSilent = false;
    buy(purchase);
    EXPECT_TRUE(purchase->isBuying());
    finish(purchase);
    EXPECT_EQ(stars(), nStars + StarsInPackage);
}

// An older purchase was paid while no client ran. If the player orders the same now, he does not pay again. Another
// package he gets as well.
TEST_F(StarPurchaseTest, WhoBuysWhileTheSlowStoreFindsAnOlderPurchaseGetsBoth)
{
    for (const QString& sOlder : {QString(Package), u"stars_package_l"_s}) {
        SCOPED_TRACE(qPrintable(sOlder));
        const int nStars = stars(), nPaid = store->nPaid;
        told.clear();
        store->ScriptedBillingService::purchase(sOlder, {});
        store->bIsSilent = true;
        const Ref<StarPurchase> purchase = client();
        purchase->resumeAll();
        driver->wait(1);
        store->bIsSilent = false;
        buy(purchase);
        finish(purchase);
        EXPECT_EQ(told, QList<News>{News::Found});
        if (sOlder == Package) {
            EXPECT_EQ(store->nPaid, nPaid);
            EXPECT_EQ(stars(), nStars + StarsInPackage);
        } else {
            EXPECT_EQ(store->nPaid, nPaid + 1);
            EXPECT_GT(stars(), nStars + StarsInPackage);
        }
        EXPECT_TRUE(store->owned.isEmpty());
    }
}

// The server has booked the stars, and its answer was lost.
TEST_F(StarPurchaseTest, WhoCanBuyAgainSeesTheStarsThatHeHasBought)
{
    const qint64 nStars = DataStorage::dataAccount()->coins;
    host.fail(GameHost::Fault::LostAnswer, u"processData SaiBookProduct"_s);
    const Ref<StarPurchase> purchase = client();
    buy(purchase);
    EXPECT_TRUE(driver->waitFor([this, nBefore = stars()] { return stars() > nBefore; }));
    host.fail(GameHost::Fault::None, u"processData SaiBookProduct"_s);
    finish(purchase);
    EXPECT_EQ(DataStorage::dataAccount()->coins, nStars + StarsInPackage);
    EXPECT_TRUE(told.isEmpty());
}

// One purchase is booked already, one is paid, and of the third the store has not said whether it is. The system tells of
// the first two only when the third is kept already.
TEST_F(StarPurchaseTest, WhatTheSystemTellsLateIsBookedBesideWhatIsNew)
{
    using State = PendingPurchase::State;
    const int nStars = stars();
    const auto purchase = [this](const QString& sReceipt, State state) {
        return PendingPurchase{
            .purchase = {.productId = Package,
                         .signedData = uR"({"productId":"%1","purchaseToken":"%2"})"_s.arg(QString(Package), sReceipt),
                         .signature = u"signed"_s,
                         .transactionReceipt = sReceipt},
            .product = {.id = Package, .price = 1.99, .currency = u"EUR"_s},
            .nAccount = DataStorage::dataAccount()->account_id,
            .nEndStamp = qint64(host.time()) + 60,
            .state = state};
    };
    PendingPurchaseStorage::setPurchases({purchase(u"old"_s, State::Settled), purchase(u"paid"_s, State::Paid)});
    secrets.write(u"purchase.aside"_s, secrets.read(PendingPurchaseStorage::ID_PURCHASE));
    PendingPurchaseStorage::setPurchases({purchase({}, State::Unsure)});
    resumeAndFinish();
    // Another start must not book anything twice.
    resumeAndFinish();
    EXPECT_EQ(stars(), nStars + StarsInPackage);
    const QList<PendingPurchase> left = PendingPurchaseStorage::getPurchases();
    ASSERT_FALSE(left.isEmpty());
    EXPECT_EQ(left.last().state, State::Unsure);
}
