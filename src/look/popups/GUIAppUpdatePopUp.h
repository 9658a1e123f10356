#pragma once

#include "core/ui/popup/GUIPopUp.h"

class GUIText;

// Tells the player that his client is too old for the server. The texts are the client's own, since there may be no
// language file yet. A tap on the only button closes the popup, and the owner opens the store.
class GUIAppUpdatePopUp : public GUIPopUp {
protected:
    void constructed() override;
    void build() override;
    void doResize() override;

private:
    void placeButton();

    Ref<GUIText> _txtMessage;
};
