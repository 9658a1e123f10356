#include "runtime/base/Single.h"
#include "runtime/services/BillingService.h"
#include "runtime/services/StandInServices.h"

#include <gtest/gtest.h>

namespace {

class PhoneServicesTest : public testing::Test {
protected:
    ~PhoneServicesTest() override { endSingles(); }

    // Returns a callback that notes the name of the call and its error, as "setUp:unsupported".
    BillingService::Done note(const QString& call)
    {
        return {listener.get(), [this, call](const QString& error) { notes.append(call + u':' + error); }};
    }
    // Returns what was noted in the next turn. No service may answer inside the call.
    QString answers()
    {
        EXPECT_EQ(notes, QStringList()) << "inside the call";
        clock.advance(0);
        return std::exchange(notes, {}).join(u' ');
    }
    void buy(BillingService* billing, const QString& id)
    {
        billing->purchase(id, {listener.get(), [this](const QString& error, const StorePurchase& purchase) {
                                   notes.append(purchase.productId + u':' + error);
                                   last = purchase;
                               }});
    }

    ManualClock clock;
    const Ref<Object> listener = make<Object>();
    QStringList notes;
    StorePurchase last;
    PhoneServices* const phone = PhoneServices::getInstance();
};

} // namespace

TEST_F(PhoneServicesTest, WhatTheDeviceLacksRefusesInALaterTurn)
{
    EXPECT_FALSE(phone->billing->isSupported());
    phone->billing->setUp(u"key"_s, note(u"setUp"_s));
    buy(phone->billing, u"stars"_s);
    phone->push->registerDevice(note(u"push"_s));
    phone->advertisingId->request(note(u"id"_s));
    phone->rewardedVideo->start({}, {}, {}, {listener.get(), [this](RewardedVideoService::Status status) {
                                                 notes.append(QString::number(int(status)));
                                             }});
    phone->rewardedVideo->request(u"reward"_s);
    // The advertising id has no error: it is empty. 5 stands for RewardedVideoService::Status::NotFound.
    EXPECT_EQ(answers(), u"setUp:unsupported stars:unsupported push:unsupported id: 5");
    EXPECT_EQ(phone->deviceId.size(), 16);
}

TEST_F(PhoneServicesTest, NoAnswerComesAfterDisposal)
{
    const auto store = make<ScriptedBillingService>();
    store->setUp(u"key"_s, note(u"before"_s));
    store->dispose();
    store->setUp(u"key"_s, note(u"after"_s));
    EXPECT_EQ(answers(), u"after:");
    make<ScriptedBillingService>()->setUp(u"key"_s, note(u"gone"_s));
    EXPECT_EQ(answers(), u"");
}

TEST_F(PhoneServicesTest, TheScriptedStoreOwnsWhatIsNotConsumed)
{
    const auto store = make<ScriptedBillingService>();
    buy(store, u"stars"_s);
    EXPECT_EQ(answers(), u"stars:");
    EXPECT_FALSE(last.transactionReceipt.isEmpty());
    buy(store, u"stars"_s);
    // 7 stands for ALREADY_OWNED.
    EXPECT_EQ(answers(), u"stars:7");
    store->loadOwned({listener.get(), [this](const QString& error, const QList<StorePurchase>& owned) {
                          for (const StorePurchase& purchase : owned)
                              notes.append(purchase.productId + error);
                          EXPECT_FALSE(owned.value(0).transactionReceipt.isEmpty());
                      }});
    EXPECT_EQ(answers(), u"stars");
    // 6 is just an error of the store.
    store->failNext(u"consume"_s, u"6"_s);
    store->consume(u"stars"_s, note(u"consume"_s));
    store->consume(u"stars"_s, note(u"consume"_s));
    EXPECT_EQ(answers(), u"consume:6 consume:");
    store->failNext(u"purchase"_s, BillingService::CANCELLED);
    buy(store, u"stars"_s);
    buy(store, u"stars"_s);
    EXPECT_EQ(answers(), u"stars:cancelled stars:");
}

TEST_F(PhoneServicesTest, TheScriptedStoreHasItsProductsOrAnyThatItIsAskedFor)
{
    const auto store = make<ScriptedBillingService>();
    const BillingService::ProductsDone done = {listener.get(), [this](const QString& error, const auto& products) {
                                                   for (const StoreProduct& product : products)
                                                       notes.append(product.id + u' ' + product.priceText + error);
                                               }};
    store->loadProducts({u"a"_s, u"b"_s}, done);
    EXPECT_EQ(answers(), u"a $0.99 b $1.99");
    store->products = {{.id = u"b"_s, .priceText = u"5 €"_s}};
    store->loadProducts({u"a"_s, u"b"_s}, done);
    EXPECT_EQ(answers(), u"b 5 €");
}
