#pragma once

#include "core/ui/elements/GUIElement.h"
#include "utils/UtilsViewScreen.h"

class GUI_KQ_Button;

// A bar with a button that leads home, or back to where the player came from.
class GUIMenu : public GUIElement {
public:
    using GUIElement::GUIElement;

    void updateMenuHighlighting() {}

protected:
    void build() override;

    void leadBack(bool bBack);

private:
    void onHome();

    Ref<GUI_KQ_Button> _btnHome;
    bool _bLeadsBack = false;
};
