#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIIconButton;
class GUIMenuPoint;
class GlowFlash;

// The button for the way home, or back to the screen from which the player came. It shows which of the two, and tells
// of taps by ElementMouseEvent::CLICK_EVENT; the menu then leads him there.
class GUIHomeButton : public GUIElement {
public:
    enum Mode { MODE_BACK, MODE_HOME };

    using GUIElement::GUIElement;

    void setMode(Mode nMode);
    // Fades to another mode, and flashes so that the player notices it.
    void changeMode(Mode nMode);
    Mode nMode() const { return _nMode; }

    // Flashes once or, for a player who has never used the button, until stopFlash().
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
    // The mode to which the button fades; the same as _nMode otherwise.
    Mode _nNextMode = MODE_HOME;
};
