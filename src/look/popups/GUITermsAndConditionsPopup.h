#pragma once

#include "core/ui/popup/GUIPopUpDecision.h"

class DecisionEvent;
class TextLinkEvent;

// Asks the player to accept new terms, which he can read first, and tells the server when he does. If he refuses, its
// owner shows the popup below.
class GUITermsAndConditionsPopup : public GUIPopUpDecision {
public:
    // Whether the player has accepted the terms, and the server has not heard of it yet. Until then the server goes on
    // asking for it.
    static bool bIsAccepting();

protected:
    void constructed() override;

private:
    void onLink(const TextLinkEvent& event);
    void onDecided(const DecisionEvent& event);
};

// Tells a player who has refused the terms that he can't play on without them. Its DecisionEvent says yes if he wants
// to see them again, and no if he logs out.
class GUITermsAndConditionsErrorPopup : public GUIPopUpDecision {
protected:
    void constructed() override;
};
