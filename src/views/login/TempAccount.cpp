#include "views/login/TempAccount.h"

#include "core/remoteservice/AMFPHPNetConnection.h"
#include "game/gateway/GameGateway.h"
#include "game/gateway/RegistrationGateway.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"

// Names the waits for both calls, for developers only.
constexpr Literal LOADING = u"createAccount";

void TempAccount::create(const QString& sAlias, const ResponseCallback& onRegistered, const ResponseCallback& onFailed)
{
    _sAlias = sAlias;
    _onRegistered = onRegistered;
    _onFailed = onFailed;
    AMFPHPNetConnection::getInstance()->reset();
    // The registration is signed with the phone's network address, as the server sees it. That may have changed since
    // the start of the client. Without an answer the address from then is used.
    _infoCall.start(GameGateway::info(), {this, &TempAccount::onInfo}, untold(this, &TempAccount::send), LOADING);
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
    _registration.start(RegistrationGateway::openAccount(_sAlias), _onRegistered, toldBy(_onFailed), LOADING);
}
