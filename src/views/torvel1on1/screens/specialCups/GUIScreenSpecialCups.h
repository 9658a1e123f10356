#pragma once

#include "views/torvel1on1/screens/challenges/GUIScreenOneOnOne.h"

// The special cup: one-on-ones that go with a tournament of national teams. An introduction leads into the cup, which
// is the only game here.
class GUIScreenSpecialCups : public GUIScreenOneOnOne {
public:
    using GUIScreenOneOnOne::GUIScreenOneOnOne;

protected:
    void arrive(const Value& args) override;
    void openIntro() override;
    Ref<GUITorvel1on1Adhoc> openGame(const QString& sType) override;
};
