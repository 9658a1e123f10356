#pragma once

#include "core/ui/elements/GUIElement.h"

class GUI_KQ_Button;

// What a player sees first on a new phone, and who has a club that the phone opens. He logs in, which
// ElementEvent::LOGIN_EVENT tells, or starts a club: OPEN_EVENT.
class GUIFirstLogin : public GUIElement {
public:
    // Tells that the player returns to the club that he has.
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
