#pragma once

#include "core/ui/elements/GUIElement.h"

class GUI_KQ_Button;

// The buttons by which the player begins: he can log in (ElementEvent::LOGIN_EVENT) or start a new club
// (ElementEvent::OPEN_EVENT). With bHasClub he can also return to the club that this phone opens without a password
// (RETURN_EVENT).
class GUIFirstLogin : public GUIElement {
public:
    static constexpr Literal RETURN_EVENT = u"returnEvent";

    GUIFirstLogin(Sprite* spParent, bool bHasClub) : GUIElement(spParent), _bHasClub(bHasClub) {}

protected:
    void constructed() override;
    void build() override;

private:
    Ref<GUI_KQ_Button> buildChoice(const QString& sLabel, const QString& sText, const QString& sEvent);

    const bool _bHasClub;
    // The place of the next button.
    double _nextY = 28;
};
