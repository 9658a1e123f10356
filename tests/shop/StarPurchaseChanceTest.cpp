#include "core/timer/RemoteServiceTime.h"
#include "game/phone/StarPurchase.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/storage/SecretStore.h"

#include <gtest/gtest.h>

#include <random>

namespace {

constexpr double Second = 1000, Minute = 60 * Second, Hour = 60 * Minute;
// How long the store waits for a player who pays at a till.
constexpr double LongestTill = 60 * Hour;
constexpr Literal Products[] = {u"stars_s", u"stars_m", u"stars_l", u"stars_xl"};
// Errors of the store: it can't be reached, refuses, is busy, or counts the product as the player's already.
constexpr Literal OutOfReach = u"2", Refused = u"3", Busy = u"6", AlreadyOwned = u"7";
constexpr qint64 Managers[] = {1, 2};

// Money that the store has taken.
struct Charge {
    qint64 nPayer;
    int nTap;
    // Whether the other manager ordered the same while this purchase was open. The store refuses that order, but if its
    // answer is lost, the client may take the payer's purchase for the other manager's.
    bool bIsWantedByBoth = false;
    int nCredited = 0;
    bool bIsRefused = false;
};

// What the store and the server know, and the chance that spoils their answers.
struct World {
    std::mt19937 chance;
    bool bIsKind = false;
    ManualClock clock;
    std::map<QString, Charge> charges;
    // How often the player has tapped to buy, how often the store has sold, and how many purchases were credited to the
    // manager who has not paid.
    int nTap = 0;
    int nSales = 0;
    int nMistaken = 0;
    // The answers that are on their way, by the time at which they come.
    std::multimap<double, std::function<void()>> answers;

    explicit World(unsigned nSeed) : chance(nSeed) {}

    // Whether something goes wrong now: once in so many times, and never while the world is kind.
    bool happens(unsigned nOnceIn) { return !bIsKind && chance() % nOnceIn == 0; }
    void later(double nDelay, const std::function<void()>& answer)
    {
        answers.emplace(clock.elapsedTime() + nDelay, answer);
    }
    // Lets an answer come: soon, late, twice or never.
    void answer(const std::function<void()>& answer)
    {
        if (happens(12))
            return;
        const double nDelay = happens(6) ? chance() % int(Hour) : chance() % int(Second);
        later(nDelay, answer);
        if (happens(8))
            later(nDelay + (happens(2) ? 0 : chance() % int(Minute)), answer);
    }
    // Lets time pass, and each answer come when it is due.
    void pass(double nTime)
    {
        const double nEnd = clock.elapsedTime() + nTime;
        while (!answers.empty() && answers.begin()->first <= nEnd) {
            const auto next = answers.begin();
            clock.advance(std::max(0.0, next->first - clock.elapsedTime()));
            const std::function<void()> due = next->second;
            answers.erase(next);
            due();
        }
        clock.advance(nEnd - clock.elapsedTime());
    }
};

// The phone's store. It may fail, sell although it answers by an error, or let the player pay later at a till.
class MoodyStore : public BillingService {
public:
    explicit MoodyStore(World& world) : _world(world) {}

    bool isSupported() const override { return true; }

    void loadProducts(const QStringList& ids, const ProductsDone& done) override
    {
        const bool bFails = _world.happens(5);
        _world.answer([=] {
            done(bFails ? OutOfReach.text() : QString(),
                 bFails ? QList<StoreProduct>() : QList<StoreProduct>{{.id = ids.first()}});
        });
    }

    void purchase(const QString& productId, const PurchaseDone& done) override
    {
        const auto answer = [=, this](const QString& sError) {
            _world.answer([=] { done(sError, {.productId = productId, .error = sError}); });
        };
        const qint64 nPayer = DataStorage::dataAccount()->account_id;
        Charge* const open = openCharge(productId);
        if (open)
            open->bIsWantedByBoth |= open->nPayer != nPayer;
        if (open || _ghosts.contains(productId))
            return answer(AlreadyOwned);
        // The player has paid for another purchase at a till, and the store tells of it now.
        if (!_owned.isEmpty() && _world.happens(20))
            return _world.answer([=, other = *_owned.cbegin()] { done({}, other); });
        if (_world.happens(8))
            return answer(CANCELLED);
        if (_world.happens(8))
            return answer(OutOfReach);
        const Charge charge = {nPayer, _world.nTap};
        if (_world.happens(15)) {
            _tills.insert(productId, charge);
            // With neither an error nor a receipt this says that the player still has to pay.
            answer({});
            return waitAtTill(productId, done);
        }
        const StorePurchase sold = sell(productId, charge);
        // The store has sold the product, and answers by an error.
        if (_world.happens(10))
            return answer(OutOfReach);
        _world.answer([=] { done({}, sold); });
    }

    void loadOwned(const PurchasesDone& done) override
    {
        const bool bFails = _world.happens(6);
        QList<StorePurchase> owned = bFails ? QList<StorePurchase>() : _owned.values();
        // The list may lack what was sold just now.
        if (_world.clock.elapsedTime() - _nLastSale < Minute && _world.happens(2))
            owned.removeIf([this](const StorePurchase& purchase) {
                return purchase.transactionReceipt == QString::number(_world.nSales);
            });
        _world.answer([=] { done(bFails ? OutOfReach.text() : QString(), owned); });
    }

    void consume(const QString& productId, const Done& done) override
    {
        const QString sError = _world.happens(6) ? Busy.text() : _world.happens(8) ? Refused.text() : QString();
        if (sError.isEmpty()) {
            _owned.remove(productId);
            _ghosts.remove(productId);
        }
        _world.answer([=] { done(sError); });
    }

    // Adds a purchase that the store counts as the player's, and lists nowhere.
    void addGhost(const QString& sProductId)
    {
        if (!_owned.contains(sProductId) && !_tills.contains(sProductId))
            _ghosts.insert(sProductId);
    }
    bool isEmpty() const { return _owned.isEmpty() && _tills.isEmpty(); }

private:
    // Returns the charge for a product that is sold or waits at a till; nullptr if there is none.
    Charge* openCharge(const QString& sProductId)
    {
        if (const auto owned = _owned.constFind(sProductId); owned != _owned.cend())
            return &_world.charges.at(owned->transactionReceipt);
        const auto till = _tills.find(sProductId);
        return till == _tills.end() ? nullptr : &*till;
    }
    // Lets the player pay at the till some time later, or never.
    void waitAtTill(const QString& sProductId, const PurchaseDone& done)
    {
        const bool bIsPaid = _world.happens(2);
        _world.later(_world.chance() % int(LongestTill), [=, this] {
            const Charge charge = _tills.take(sProductId);
            if (!bIsPaid)
                return;
            const StorePurchase sold = sell(sProductId, charge);
            _world.answer([=] { done({}, sold); });
        });
    }
    StorePurchase sell(const QString& sProductId, const Charge& charge)
    {
        const QString sReceipt = QString::number(++_world.nSales);
        _world.charges[sReceipt] = charge;
        _nLastSale = _world.clock.elapsedTime();
        return *_owned.insert(sProductId, {.productId = sProductId,
                                           .signedData = sReceipt,
                                           .signature = u"signed"_s,
                                           .transactionReceipt = sReceipt});
    }

    World& _world;
    // All by product: what is sold and not consumed yet, what the player has still to pay at a till, and what
    // addGhost() has added.
    QHash<QString, StorePurchase> _owned;
    QHash<QString, Charge> _tills;
    QSet<QString> _ghosts;
    double _nLastSale = 0;
};

// The game's server, which credits the stars. It may fail before it has done so, or after that.
class MoodyServer : public StarBooking {
public:
    explicit MoodyServer(World& world) : _world(world) {}

    void send(const PendingPurchase& pending, const Callback<Answer>& done) override
    {
        const int nCall = ++_nCall;
        const auto answer = [=, this](Answer answer) {
            _world.answer([=, self = Ref<MoodyServer>(this)] {
                if (nCall == self->_nCall)
                    done(answer);
            });
        };
        Charge& charge = _world.charges.at(pending.purchase.transactionReceipt);
        if (_world.happens(5))
            return answer(Answer::Failed);
        if (charge.nCredited == 0 && _world.happens(10))
            charge.bIsRefused = true;
        if (charge.bIsRefused)
            return answer(Answer::Refused);
        if (charge.nCredited == 0) {
            ++charge.nCredited;
            if (charge.nPayer != DataStorage::dataAccount()->account_id) {
                EXPECT_TRUE(charge.bIsWantedByBoth);
                ++_world.nMistaken;
            }
        }
        answer(_world.happens(5) ? Answer::Failed : Answer::Booked);
    }
    void drop() override { ++_nCall; }

private:
    World& _world;
    // The number of the latest call. Answers to earlier or dropped ones reach nobody.
    int _nCall = 0;
};

// Two managers and their phone.
class StarPurchaseChanceTest : public testing::Test {
protected:
    void SetUp() override
    {
        // Keeps the client's log out of the test's: chance brings about thousands of answers that nobody expects.
        _before = qInstallMessageHandler([](QtMsgType, const QMessageLogContext&, const QString&) {});
    }
    void TearDown() override { qInstallMessageHandler(_before); }

    void begin(unsigned nSeed)
    {
        secrets = std::make_unique<MemorySecretStore>();
        world = std::make_unique<World>(nSeed);
        RemoteServiceTime::getInstance()->timeStampServer(1'700'000'000);
        store = make<MoodyStore>(*world);
        PhoneServices::getInstance()->billing = store;
        open(Managers[0]);
    }
    void end()
    {
        phone = nullptr;
        store = nullptr;
        endSingles();
        world = nullptr;
        secrets = nullptr;
    }

    void open(qint64 nManager)
    {
        phone = make<StarPurchase>(make<MoodyServer>(*world));
        phone->onNews(
            {phone.get(), [this](StarPurchase::News news) { bIsReading |= news == StarPurchase::News::Found; }});
        logIn(nManager);
    }
    void logIn(qint64 nManager)
    {
        bIsReading = false;
        const auto account = make<Data_account>();
        account->account_id = nManager;
        DataStorage::getInstance()->setAccount(account);
        phone->resumeAll();
    }
    void tap()
    {
        ++world->nTap;
        phone->buy({.id = Products[world->chance() % std::size(Products)], .price = 1});
    }
    // Lets the player read that an earlier purchase was found, if that is on his screen. Then the purchase goes on.
    void read()
    {
        if (std::exchange(bIsReading, false))
            phone->goOn();
    }

    void doSomething()
    {
        const qint64 nManager = Managers[world->chance() % std::size(Managers)];
        switch (world->chance() % 16) {
        case 0:
            // The manager logs out, and one of the two logs in.
            phone->stop();
            world->pass(world->happens(2) ? Minute : 0);
            return logIn(nManager);
        case 1:
            // The program ends and starts again. The phone may ask the player first whether the game may read its
            // secrets.
            if (world->happens(4) && !secrets->isAwaited(PendingPurchaseStorage::ID_PURCHASE))
                secrets->lock(PendingPurchaseStorage::ID_PURCHASE);
            else
                secrets->unlock();
            return open(nManager);
        case 2:
        case 3:
            return phone->resumeAll();
        case 4:
            return store->addGhost(Products[0]);
        case 5:
        case 6:
            return world->pass(world->chance() % int(12 * Hour));
        case 7:
        case 8:
            return world->pass(world->chance() % int(Minute));
        case 9:
            if (world->happens(4))
                secrets->unlock();
            return read();
        case 10:
            return read();
        default:
            tap();
            world->pass(world->chance() % int(4 * Second));
            read();
            world->pass(world->chance() % int(4 * Second));
        }
    }
    // Lets the client come to the end of all purchases that it can end now.
    void settle()
    {
        for (int i = 0; i < 4; ++i) {
            world->pass(Minute);
            read();
        }
        EXPECT_FALSE(phone->isRunning());
    }

    // Lets all answers come, and both managers log in. Then every purchase is booked or refused, once, and every
    // product can be bought.
    void check()
    {
        world->bIsKind = true;
        secrets->unlock();
        // By then the client expects no sale any more of what was ordered.
        world->pass(4 * 24 * Hour);
        for (int i = 0; i < 2; ++i) {
            for (const qint64 nManager : Managers) {
                phone->stop();
                logIn(nManager);
                settle();
            }
        }
        std::set<int> taps;
        for (const auto& [sReceipt, charge] : world->charges) {
            EXPECT_EQ(charge.nCredited, charge.bIsRefused ? 0 : 1) << qPrintable(sReceipt);
            EXPECT_TRUE(taps.insert(charge.nTap).second) << "one tap has cost twice";
        }
        EXPECT_TRUE(PendingPurchaseStorage::getPurchases().isEmpty());
        EXPECT_TRUE(store->isEmpty());
        for (const qint64 nManager : Managers) {
            phone->stop();
            logIn(nManager);
            settle();
            for (const Literal& sProduct : Products) {
                const int nSales = world->nSales;
                ++world->nTap;
                phone->buy({.id = sProduct, .price = 1});
                settle();
                EXPECT_EQ(world->nSales, nSales + 1) << "closed for good: " << qPrintable(sProduct);
            }
        }
    }

    std::unique_ptr<MemorySecretStore> secrets;
    std::unique_ptr<World> world;
    Ref<MoodyStore> store;
    // The client's purchases, which go on with whichever manager is logged in.
    Ref<StarPurchase> phone;
    // Whether the screen says that an earlier purchase was found.
    bool bIsReading = false;

private:
    QtMessageHandler _before = nullptr;
};

} // namespace

// The store and the server answer late, twice or never, and managers log out or end the program meanwhile.
TEST_F(StarPurchaseChanceTest, WhatIsPaidIsBookedOnceForWhoHasPaid)
{
    constexpr int Purchases = 10'000, Steps = 200;
    int nSales = 0, nMistaken = 0;
    for (unsigned nSeed = 1; nSales < Purchases && !HasFailure(); ++nSeed) {
        SCOPED_TRACE(nSeed);
        begin(nSeed);
        for (int i = 0; i < Steps; ++i)
            doSomething();
        nSales += world->nSales;
        nMistaken += world->nMistaken;
        check();
        end();
    }
    // The client may take a purchase for that of the other manager, but seldom.
    EXPECT_LT(nMistaken, Purchases / 500);
}
