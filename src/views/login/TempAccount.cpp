#include "views/login/TempAccount.h"

#include "core/config/BuildSettings.h"
#include "core/config/Config.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/util/Encryption.h"
#include "core/util/Hash.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

constexpr Literal INFO = u"configInfo", LOADING = u"createAccount";

// By it the gateway knows the client.
static QString salt()
{
    const Ref<Data_v_config_info>& info = DataStorage::dataConfigInfo();
    return Encryption::encryptPassword(Hash::calculate(Config::DEVICE + BuildSettings::current().clientIdentifier +
                                                       info->version + info->remote_addr));
}

void TempAccount::create(const QString& sAlias, const ResponseCallback& onRegistered, const ResponseCallback& onFailed)
{
    _sAlias = sAlias;
    _onRegistered = onRegistered;
    _onFailed = onFailed;
    AMFPHPNetConnection::getInstance()->reset();
    // The phone may have another address than at the start.
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_INFO, {INFO});
    _infoCall.start(Remote::getInfo(INFO, u""_s), {this, &TempAccount::onInfo}, untold(this, &TempAccount::send),
                    LOADING);
}

void TempAccount::onInfo(const Ref<DataVect>& records)
{
    if (const auto* now = records->getElement<Data_v_config_info>()) {
        DataStorage::dataConfigInfo()->version = now->version;
        DataStorage::dataConfigInfo()->remote_addr = now->remote_addr;
    }
    send();
}

void TempAccount::send()
{
    Value oParams = Value::record();
    if (!_sAlias.isNull())
        oParams.set(u"alias"_s, _sAlias);
    oParams.set(u"salt"_s, salt());
    _registration.start(Remote::processData(u"register"_s, u""_s, oParams), Trace::none(), _onRegistered,
                        toldBy(_onFailed), LOADING);
}
