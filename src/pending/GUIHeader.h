#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_account;
class Data_club;
class GUIText;

// Whose club it is and what it has, with the way out of the game.
class GUIHeader : public GUIElement {
public:
    using GUIElement::GUIElement;

    void getData(const Data_club* dataClub, const Data_account* dataAccount);

protected:
    void init() override;
    void build() override;

private:
    void onLogout();

    Ref<GUIText> _txtClub;
    Ref<GUIText> _txtResources;
};
