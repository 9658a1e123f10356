#pragma once

#include "core/ui/popup/GUIPopUp.h"

class GUIText;

// Tells the player that his client is too old for the server, perhaps before there is a language file. Its one button
// is for the way to the store.
class GUIAppUpdatePopUp : public GUIPopUp {
protected:
    void constructed() override;
    void build() override;
    void doResize() override;

private:
    void placeButton();

    Ref<GUIText> _txtMessage;
};
