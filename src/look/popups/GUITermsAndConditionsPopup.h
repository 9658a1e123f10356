#pragma once

#include "core/ui/popup/GUIPopUpDecision.h"

class TextLinkEvent;

// Asks the player to accept new terms, which he can read first, and tells the server when he does.
class GUITermsAndConditionsPopup : public GUIPopUpDecision {
public:
    // Whether the server still has to learn that the player has accepted the terms: until then its answers go on asking
    // for it.
    static bool bIsAccepting();

protected:
    void constructed() override;
    void onClick() override;

private:
    void onLink(const TextLinkEvent& event);
};

// Tells a player who refuses the terms that he can't play on without them: asks whether he wants to see them again, or
// else to log out.
class GUITermsAndConditionsErrorPopup : public GUIPopUpDecision {
protected:
    void constructed() override;
};
