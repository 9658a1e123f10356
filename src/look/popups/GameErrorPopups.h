#pragma once

#include "core/error/ErrorPopups.h"
#include "runtime/base/Event.h"
#include "runtime/time/Clock.h"
#include "runtime/window/Device.h"

#include <list>

class DecisionEvent;
class GUIPopUp;

// Opens the popups in which the lower layers speak to the player.
class GameErrorPopups : public Object, public ErrorPopups, public AddressPopup {
public:
    void showNoInternet(const Callback<>& closed) override;
    void closeNoInternet() override;
    void showGeneralError(const Callback<>& closed) override;
    void showDecision(const QString& sQuestion, const QString& sTitle, const Callback<bool>& decided) override;
    void showMessage(const QString& sMessage, const Callback<>& closed) override;
    bool showTechnicalError(const QString& sMessage, const QString& sTitle, const Callback<>& closed) override;
    void showDebugText(const QString& sText) override;
    void showRefusal(const DataVect& reason) override;
    void showAddress(const QString& sAddress) override;

private:
    // Calls `decided` once the popup is closed, with the player's answer.
    void callWhenClosed(const Ref<GUIPopUp>& popup, const Callback<bool>& decided);
    void callWhenClosed(const Ref<GUIPopUp>& popup, const Callback<>& closed);
    void onDecision(const DecisionEvent& event);

    // A popup, and what is called when it closes.
    struct OpenPopup {
        Weak<EventDispatcher> popup;
        Callback<bool> decided;
    };
    std::vector<OpenPopup> _open;
    // The pauses before the next tries. Unlike delayed calls they end in the background, too, where an order may wait
    // for one.
    std::list<Timer> _pauses;
};
