#pragma once

#include "runtime/base/Object.h"

class ConversionService;
struct StoreProduct;
struct StorePurchase;

// Counts sessions and purchases for those who advertise the game, where the server wants that. Nothing waits for it,
// and its failures are only logged.
class ConversionTracking : public Object {
public:
    // Returns the one object. The first call starts the service, with what the server has said by then.
    static ConversionTracking* getInstance();

    void trackSessionStart();
    // Tells of a purchase that the game's server has booked.
    void trackPurchase(const StorePurchase& purchase, const StoreProduct& product);

protected:
    void constructed() override;

private:
    // Returns the service; nullptr if it was not started, or the server does not want it any more.
    ConversionService* running() const;

    // The tracking service; nullptr if it was not started.
    Ref<ConversionService> _service;
};

// Tells which advertisement brought the player, where the server wants to know.
struct AttributionTracking {
    static void init();
};
