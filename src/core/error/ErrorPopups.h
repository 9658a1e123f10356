#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"

#include <QString>

class DataVect;

// The popups by which the player hears of what went wrong with the server. Each calls back once, whichever way it
// closes.
class ErrorPopups : public Role<ErrorPopups> {
public:
    // Says that there is no internet. The popup's only button tries again. It needs no texts from the server.
    virtual void showNoInternet(const Callback<>& /*closed*/) {}
    // Closes the popup of showNoInternet() once the connection is there again, as if the player had tapped its button.
    virtual void closeNoInternet() {}
    // Says that something went wrong. It needs no texts from the server either.
    virtual void showGeneralError(const Callback<>& /*closed*/) {}
    // Asks a developer whether a lost call shall be sent again.
    virtual void showDecision(const QString& /*sQuestion*/, const QString& /*sTitle*/,
                              const Callback<bool>& /*decided*/)
    {}

    // Shows the server's words to the player, with the error sound.
    virtual void showMessage(const QString& /*sMessage*/, const Callback<>& /*closed*/) {}
    // Shows an error for developers. Returns false where such errors are switched off: then no popup comes, and nothing
    // calls back.
    virtual bool showTechnicalError(const QString& /*sMessage*/, const QString& /*sTitle*/,
                                    const Callback<>& /*closed*/)
    {
        return false;
    }
    // Shows a line at the edge of the stage, for developers.
    virtual void showDebugText(const QString& /*sText*/) {}

    // Tells why the gateway refused a call.
    virtual void showRefusal(const DataVect& /*reason*/) {}
};
