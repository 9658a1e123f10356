#pragma once

#include "views/torvel1on1/screens/challenges/GUIScreenOneOnOne.h"

// A cup of one-on-ones that goes with a tournament of national teams.
class GUIScreenSpecialCups : public GUIScreenOneOnOne {
public:
    using GUIScreenOneOnOne::GUIScreenOneOnOne;

protected:
    void arrive(const Value& args) override;
    void openIntro() override;
    Ref<GUITorvel1on1Adhoc> openGame(const QString& sType) override;
};
