#include "runtime/services/PhoneServices.h"

#include "runtime/base/Single.h"
#include "runtime/services/BillingService.h"

#include <QCryptographicHash>
#include <QSysInfo>

// Here the services are as on a phone that lacks them. What they answer() comes in a later turn.

void PushService::registerDevice(const Callback<const QString&>& done)
{
    answer([done] { done(u"unsupported"_s); });
}

void RewardedVideoService::start(const QString&, const QString&, const QString&,
                                 const Callback<Status, const QString&>& onStatus)
{
    _onStatus = onStatus;
}

void RewardedVideoService::request(const QString&) { report(Status::NotFound); }

void RewardedVideoService::report(Status status, const QString& message)
{
    answer([onStatus = _onStatus, status, message] { onStatus(status, message); });
}

void AdvertisingIdService::request(const Callback<const QString&>& done)
{
    answer([done] { done({}); });
}

PhoneServices* PhoneServices::getInstance() { return single<PhoneServices>(); }

PhoneServices::PhoneServices()
    : billing(make<BillingService>()),
      push(make<PushService>()),
      rewardedVideo(make<RewardedVideoService>()),
      conversion(make<ConversionService>()),
      attribution(make<AttributionService>()),
      advertisingId(make<AdvertisingIdService>())
{
    // Makes a digest of the machine's id. Other programs know that id too, and must not find the player by it.
    const QByteArray machine = QSysInfo::machineUniqueId() + QSysInfo::machineHostName().toUtf8();
    deviceId =
        QString::fromLatin1(QCryptographicHash::hash("device" + machine, QCryptographicHash::Sha256).toHex().left(16));
}
