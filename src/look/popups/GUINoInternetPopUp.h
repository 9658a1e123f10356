#pragma once

#include "core/ui/popup/GUIPopUpMessage.h"

// Tells that the connection is lost. The popup opens when it is made. Its only button, for trying again, just closes
// it: who has made the popup hears of that, and repeats what has failed. The texts are the client's own, since there
// may be no language file yet.
class GUINoInternetPopUp : public GUIPopUpMessage {
protected:
    void constructed() override;
    void init() override;
    void build() override;
};
