#pragma once

#include "core/error/ErrorPopups.h"
#include "core/ui/popup/GUIPopUpMessage.h"

// Tells that the connection is lost. It opens when it is made, perhaps before there is a language file; its only button means
// to try again.
class GUINoInternetPopUp : public GUIPopUpMessage {
protected:
    void constructed() override;
    void init() override;
    void build() override;
};

// Opens it for the request layer. Start-up asks for the instance once.
class NoInternetNotice : public Object, public ErrorPopups {
public:
    static NoInternetNotice* getInstance();

    // While it is open already, it closes for everybody who has asked for it.
    void showNoInternet(const Callback<>& closed) override;

private:
    void onClose();

    Ref<GUINoInternetPopUp> _popup;
    std::vector<Callback<>> _closed;
};
