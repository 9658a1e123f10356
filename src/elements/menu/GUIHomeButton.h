#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIIconButton;
class GUIMenuPoint;
class GlowFlash;

// The button that leads home, or back to the screen from which the player came. It is the menu that does so, on the
// button's click.
class GUIHomeButton : public GUIElement {
public:
    enum Mode { MODE_BACK, MODE_HOME };

    using GUIElement::GUIElement;

    void setMode(Mode nMode);
    // Changes the mode in a way that the player notices.
    void changeMode(Mode nMode);
    Mode nMode() const { return _nMode; }

    void flash();
    void stopFlash();

protected:
    void build() override;
    void onDestroy() override;

private:
    void onClick();
    void showMode();

    Ref<GUIMenuPoint> _menuPoint;
    Ref<GUIIconButton> _btnBackIcon;
    Ref<GlowFlash> _arrowFlash;
    Mode _nMode = MODE_HOME;
    Mode _nNextMode = MODE_HOME;
};
