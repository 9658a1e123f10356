#pragma once

#include "core/ui/elements/GUIElement.h"

class GUI_KQ_Button;

// The first choice on a new phone, and on one that can open a club without a password (bHasClub).
// ElementEvent::LOGIN_EVENT tells that the player wants to log in, ElementEvent::OPEN_EVENT that he wants a new club.
class GUIFirstLogin : public GUIElement {
public:
    // Tells that the player returns to the club that the phone can open.
    static constexpr Literal RETURN_EVENT = u"returnEvent";

    GUIFirstLogin(Sprite* spParent, bool bHasClub) : GUIElement(spParent), _bHasClub(bHasClub) {}

protected:
    void constructed() override;
    void build() override;

private:
    Ref<GUI_KQ_Button> buildChoice(const QString& sLabel, const QString& sText, const QString& sEvent);

    bool _bHasClub;
    double _nextY = 28;
};
