#pragma once

#include "core/ui/popup/GUIPopUpDecision.h"

class TextLinkEvent;

// Asks the player to accept new terms, which he can read first, and tells the server when he does.
class GUITermsAndConditionsPopup : public GUIPopUpDecision {
public:
    // Whether the server still has to learn that he has accepted them: until then its answers go on asking for it.
    static bool bIsAccepting();

protected:
    void constructed() override;
    void onClick() override;

private:
    void onLink(const TextLinkEvent& event);
};

// Without the terms he can't play on: asks whether he wants to see them again, or else to log out.
class GUITermsAndConditionsErrorPopup : public GUIPopUpDecision {
protected:
    void constructed() override;
};
