#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"

#include <QString>

class DataVect;

// How the player hears of what went wrong with the server. Every popup calls back once, whichever way it closes.
class ErrorPopups : public Role<ErrorPopups> {
public:
    // Tells that there is no internet. This popup, which has but one button to try again, and showGeneralError() can
    // appear before any texts are loaded.
    virtual void showNoInternet(const Callback<>& /*closed*/) {}
    // Closes the popup of showNoInternet(), since the line is there again, as if the player had tapped its button.
    virtual void closeNoInternet() {}
    virtual void showGeneralError(const Callback<>& /*closed*/) {}
    virtual void showDecision(const QString& /*sQuestion*/, const QString& /*sTitle*/,
                              const Callback<bool>& /*decided*/)
    {}

    // Shows the server's words to the player, with the error sound.
    virtual void showMessage(const QString& /*sMessage*/, const Callback<>& /*closed*/) {}
    // Shows an error for which only developers care. Returns false where such errors are switched off: then no popup
    // comes, and nothing calls back.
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
