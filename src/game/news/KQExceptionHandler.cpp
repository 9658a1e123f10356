#include "game/news/KQExceptionHandler.h"

#include "core/datas/DataFrame.h"
#include "core/error/ErrorPopups.h"
#include "core/error/KQ_Enum_ErrorHandling.h"
#include "core/message/ScreenBus.h"
#include "core/remoteservice/AMFPHPNetConnection.h"
#include "core/remoteservice/GatewayRoles.h"
#include "core/util/Loading.h"
#include "runtime/base/Single.h"

KQExceptionHandler* KQExceptionHandler::getInstance() { return single<KQExceptionHandler>(); }

void KQExceptionHandler::handle(Data_exception* dataException)
{
    // Empties the list of what the client waits for, which only developers see.
    Loading::getInstance()->killAllOpenLoadings();
    if (as<Data_exception_clientmismatch>(dataException))
        GatewayOwner::current().forceClientReload();
    else if (showPopup(dataException))
        ScreenBus().dispatchMessage({KQ_Enum_ErrorHandling::ERROR_POPUP_OPENING, dataException});
}

bool KQExceptionHandler::showPopup(const Data_exception* dataException)
{
    const Callback<> closed = {this, &KQExceptionHandler::onPopupClosed};
    const auto* const toPlayer = as<const Data_exception_showclient>(dataException);
    // An exception without words for the player is shown to developers only. So is every refusal before the login: the
    // login's own windows tell the player of it.
    if (!toPlayer || !AMFPHPNetConnection::getInstance()->isLoggedIn())
        return ErrorPopups::current().showTechnicalError(dataException->message, dataException->sType(), closed);
    if (!toPlayer->show_as_popup)
        return false;
    const QString header = toPlayer->err_header.isEmpty() ? QString() : toPlayer->err_header + u'\n';
    ErrorPopups::current().showMessage(header + toPlayer->err_message_full, closed);
    return true;
}

void KQExceptionHandler::onPopupClosed() { ScreenBus().dispatchMessage({KQ_Enum_ErrorHandling::ERROR_POPUP_CLOSED}); }
