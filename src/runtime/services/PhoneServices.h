#pragma once

#include "runtime/services/PhoneService.h"

#include <QString>

class BillingService;

// Lets messages reach the phone while the client is closed.
class PushService : public PhoneService {
public:
    // Registers the device. `done` gets an error, or an empty text: then the device has a token.
    virtual void registerDevice(const Callback<const QString&>& done);
    virtual void unregisterDevice() {}
    // Returns the device's token; empty while the device is not registered.
    virtual QString deviceToken() const { return {}; }
};

// Plays advertising films for which the player is rewarded.
class RewardedVideoService : public PhoneService {
public:
    enum class Status : quint8 { Started, Finished, Aborted, Failed, Ready, NotFound };

    // Names the user for whom films are counted. onStatus hears what becomes of each film, with a message for the log.
    virtual void start(const QString& applicationId, const QString& securityToken, const QString& userId,
                       const Callback<Status, const QString&>& onStatus);
    // Looks for a film. The server gets the parameter back with the reward.
    virtual void request(const QString& parameter);
    // Plays the film that is ready.
    virtual void show() {}

protected:
    void report(Status status, const QString& message = {});

private:
    Callback<Status, const QString&> _onStatus;
};

// Counts what players do, for those who advertise the game. Nobody waits for an answer.
class ConversionService : public PhoneService {
public:
    virtual void start(const QString& /*advertiserId*/, const QString& /*conversionKey*/, bool /*isDebugging*/) {}
    virtual void measureSession(const QString& /*userId*/) {}
    // Counts an event: a record, or only a name.
    virtual void measureEvent(const Value&) {}
};

// Tells which advertisement brought the player.
class AttributionService : public PhoneService {
public:
    virtual void start(const QString& /*applicationToken*/, bool /*isTest*/) {}
};

// Knows the id that this phone has for advertisers.
class AdvertisingIdService : public PhoneService {
public:
    // Asks for the id. `done` gets a JSON object whose first member is the id, or an empty text.
    virtual void request(const Callback<const QString&>& done);
};

// The services of this device. A test, or a build with a store, puts its own in the place of one of these.
class PhoneServices : public Object {
public:
    static PhoneServices* getInstance();

    Ref<BillingService> billing;
    Ref<PushService> push;
    Ref<RewardedVideoService> rewardedVideo;
    Ref<ConversionService> conversion;
    Ref<AttributionService> attribution;
    Ref<AdvertisingIdService> advertisingId;
    // The device's id, which stays the same in every run.
    QString deviceId;

    // Makes the id of a device from what the system calls it. A phone may tell nothing, and then gets a name that it keeps.
    static QString idOf(const QByteArray& machine);

private:
    friend struct Maker;
    PhoneServices();
};
