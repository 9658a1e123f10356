#pragma once

#include "core/ui/popup/GUIPopUpMessage.h"

// Tells that the connection is lost. The only button is for trying again. The popup opens when it is made. Its texts
// are the client's own, since there may be no language file yet.
class GUINoInternetPopUp : public GUIPopUpMessage {
protected:
    void constructed() override;
    void init() override;
    void build() override;
};
