#include "core/remoteservice/FrontendLog.h"

#include "core/datas/DataVect.h"
#include "core/error/ErrorPopups.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/ClientCalls.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/remoteservice/RPCRequest.h"
#include "runtime/base/Error.h"

void FrontendLog::log(const Error& error, bool bShowInfoPopup)
{
    log(error.message(), error.callChain(), bShowInfoPopup);
}

void FrontendLog::log(const QString& sMessage, const QString& sCallChain, bool bShowInfoPopup)
{
    const QString view = GatewayOwner::current().viewIdentifier();
    // Without a view there is none, not even an unnamed one.
    const QString screen = view.isEmpty() ? QString() : GatewayOwner::current().screenIdentifier();
    // Writes all paths with slashes, whatever the system.
    QString chain = sCallChain;
    chain.replace(u'\\', u'/');
    const QString place = view + u'\n' + screen + u'\n' + chain;
    if (_knownPlaces.contains(place))
        return;
    _knownPlaces.insert(place);
    if (!AMFPHPNetConnection::getInstance()->isLoggedIn())
        return;
    ClientCalls::reportError(sMessage, chain, view, screen)->execute();
    if (bShowInfoPopup)
        ErrorPopups::current().showRefusal(*make<DataVect>());
}

void UncaughtErrorHandler::init()
{
    // The handler that was set before, such as the console's, still gets each error.
    const ErrorHandler before = setErrorHandler(nullptr);
    setErrorHandler([before](const QString& message, const QString& callChain) {
        if (before)
            before(message, callChain);
        else
            printError(message, callChain);
        FrontendLog::getInstance()->log(message, callChain);
    });
}

void UncaughtErrorHandler::deinit() { setErrorHandler(nullptr); }
