#pragma once

#include "runtime/services/BillingService.h"

// The store for a desktop, where a phone's is missing: it lets a developer buy stars. It asks as a store does, says
// that it takes no money, and remembers what was bought until it is booked. Its base does the selling, from two lists:
// "products" is what can be bought, "owned" what was bought and is not booked yet.
class TestStore : public ScriptedBillingService {
public:
    TestStore();

    void purchase(const QString& productId, const PurchaseDone& done) override;
    void consume(const QString& productId, const Done& done) override;

private:
    void sell(const QString& productId, const PurchaseDone& done);
    void save() const;
};
