#pragma once

#include "core/ui/popup/GUIPopUpMessage.h"

// Tells that the connection is lost. It opens when it is made, perhaps before there is a language file; its only button
// means to try again.
class GUINoInternetPopUp : public GUIPopUpMessage {
protected:
    void constructed() override;
    void init() override;
    void build() override;
};
