#pragma once

#include "views/torvel1on1/screens/challenges/GUIScreenOneOnOne.h"

// The home of the one-on-one mode: a single match against another manager, or a cup of several.
class GUIScreenChallenges : public GUIScreenOneOnOne {
public:
    using GUIScreenOneOnOne::GUIScreenOneOnOne;

protected:
    // Opens what the record in the arguments asks for:
    // - bInitAdhoc: the single match
    // - club_id, club_db and club_name: the form for a challenge of that club
    // - bRunningCup: the introduction, which shows the running cup
    // Without a record the player goes on where he was.
    void arrive(const Value& args) override;
    void openIntro() override;
    // Opens the single match ("adhoc") or the cup.
    Ref<GUITorvel1on1Adhoc> openGame(const QString& sType) override;

private:
    // Opens the single match without the introduction.
    Ref<GUITorvel1on1Adhoc> enterMatch();
};
