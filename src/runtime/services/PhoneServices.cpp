#include "runtime/services/PhoneServices.h"

#include "runtime/base/Chance.h"
#include "runtime/base/Single.h"
#include "runtime/services/BillingService.h"
#include "runtime/storage/StorageFile.h"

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
      advertisingId(make<AdvertisingIdService>()),
      deviceId(idOf(QSysInfo::machineUniqueId()))
{}

QString PhoneServices::idOf(const QByteArray& machine)
{
    QByteArray name = machine + QSysInfo::machineHostName().toUtf8();
    if (machine.isEmpty()) {
        // All phones have the same host name.
        const StorageFile file(u"device"_s);
        name = file.read();
        if (name.isEmpty()) {
            name = QByteArray::number(chance().generate64());
            file.write(name);
        }
    }
    // Makes a digest of the name. Other programs know that of the machine too, and must not find the player by it.
    return QString::fromLatin1(QCryptographicHash::hash("device" + name, QCryptographicHash::Sha256).toHex().left(16));
}
