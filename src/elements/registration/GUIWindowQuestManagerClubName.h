#pragma once

#include "elements/registration/GUIWindowRegistration.h"

// Asks a new player for the names of his manager and his club, without which he can't choose a league.
class GUIWindowQuestManagerClubName : public GUIWindowRegistration {
public:
    // This window has a size of its own, which constructed() sets.
    GUIWindowQuestManagerClubName() { bInstantBuild = false; }

    // Opens the window, unless it is open: the screen that asks for the names may have been built anew, while the player
    // was typing them.
    static void openOnce();

protected:
    void constructed() override;
    void build() override;
    void buildFooter() override;
    void disableElements() override;

    void onRegistrationButtonClicked() override;
};
