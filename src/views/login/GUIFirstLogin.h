#pragma once

#include "core/ui/elements/GUIElement.h"

class GUI_KQ_Button;

// What a player sees first on a new phone. He logs in, which ElementEvent::LOGIN_EVENT tells, or starts a club: OPEN_EVENT.
class GUIFirstLogin : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void constructed() override;
    void build() override;

private:
    Ref<GUI_KQ_Button> buildChoice(const QString& sLabel, const QString& sText, double y);
    void onLogin();
    void onNewClub();
};
