#include "game/phone/PushNotificationController.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "game/gateway/PushGateway.h"
#include "runtime/base/Single.h"
#include "runtime/services/PhoneServices.h"

static PushService& service() { return *PhoneServices::getInstance()->push; }

PushNotificationController* PushNotificationController::getInstance() { return single<PushNotificationController>(); }

void PushNotificationController::registerDevice()
{
    // The login and the logout go on whatever the phone's service throws.
    if (service().isSupported())
        guard([this] { service().registerDevice({this, &PushNotificationController::onRegistered}); });
}

void PushNotificationController::onRegistered(const QString& sError)
{
    constexpr int MAX_TRIES_TO_INIT = 3;
    if (!sError.isEmpty()) {
        if (_nRetries++ < MAX_TRIES_TO_INIT)
            return registerDevice();
        return reportError(u"PushNotificationController >> onRegisteringFailed Event: "_s + sError);
    }
    // The player may have logged out meanwhile.
    if (!AMFPHPNetConnection::getInstance()->isLoggedIn())
        return service().unregisterDevice();
    const QString sToken = service().deviceToken();
    if (sToken.isEmpty())
        return;
    _sSentToken = sToken;
    _registration.start(PushGateway::registerDevice(sToken), {}, untold(this, [] {
                            reportError(u"PushNotificationController >> Token registration failed"_s);
                        }));
}

void PushNotificationController::deregisterDevice()
{
    const QString sToken = service().deviceToken();
    if (!service().isSupported() || sToken.isEmpty())
        return;
    guard([] { service().unregisterDevice(); });
    // The logout follows at once, and nobody waits for either.
    PushGateway::unregisterDevice(_sSentToken.isNull() ? sToken : _sSentToken)->execute();
}
