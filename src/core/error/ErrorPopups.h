#pragma once

#include "runtime/base/Callback.h"
#include "runtime/base/Role.h"

#include <QString>

class DataVect;

// How the player hears of what went wrong with the server. Every popup calls back once, whichever way it closes.
class ErrorPopups : public Role<ErrorPopups> {
public:
    // These two can appear before any texts are loaded. The first has but one button, which tries again.
    virtual void showNoInternet(const Callback<>& /*closed*/) {}
    // Closes that popup, since the line is there again, as if the player had tapped its button.
    virtual void closeNoInternet() {}
    virtual void showGeneralError(const Callback<>& /*closed*/) {}
    virtual void showDecision(const QString& /*sQuestion*/, const QString& /*sTitle*/,
                              const Callback<bool>& /*decided*/)
    {}

    // These two open with the error sound: the server's words to the player, titled as an error, and what only
    // developers care for. The latter answers whether technical errors are shown at all.
    virtual void showMessage(const QString& /*sMessage*/, const Callback<>& /*closed*/) {}
    virtual bool showTechnicalError(const QString& /*sMessage*/, const QString& /*sTitle*/,
                                    const Callback<>& /*closed*/)
    {
        return false;
    }
    // A line at the edge of the stage, for developers as well.
    virtual void showDebugText(const QString& /*sText*/) {}

    // Tells why the gateway refused a call.
    virtual void showRefusal(const DataVect& /*reason*/) {}
};
