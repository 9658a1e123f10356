#include "views/login/TempAccount.h"

#include "core/BuildSettings.h"
#include "core/Config.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/RemoteService.h"
#include "core/util/Encryption.h"
#include "core/util/Hash.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

// By it the gateway knows the client.
static QString salt()
{
    const Ref<Data_v_config_info>& info = DataStorage::dataConfigInfo();
    return Encryption::encryptPassword(Hash::calculate(Config::DEVICE + BuildSettings::current().clientIdentifier +
                                                       info->version + info->remote_addr));
}

Ref<AMFPHPRequest> registerTempAccount(const QString& sAlias)
{
    AMFPHPNetConnection::getInstance()->reset();
    Value oParams = Value::record();
    if (!sAlias.isNull())
        oParams.set(u"alias"_s, sAlias);
    oParams.set(u"salt"_s, salt());
    return RemoteService::getInstance()->processData(u"register"_s, u""_s, oParams);
}
