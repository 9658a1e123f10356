#pragma once

#include "views/torvel1on1/screens/challenges/GUIScreenOneOnOne.h"

// The home of the one-on-one mode: a single match against another manager, or a cup of several.
class GUIScreenChallenges : public GUIScreenOneOnOne {
public:
    using GUIScreenOneOnOne::GUIScreenOneOnOne;

protected:
    // Opens the screen. A record with bInitAdhoc opens the single match, one with club_id, club_db and club_name the
    // challenge of that club.
    void arrive(const Value& args) override;
    void openIntro() override;
    Ref<GUITorvel1on1Adhoc> openGame(const QString& sType) override;
};
