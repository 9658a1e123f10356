#pragma once

#include "views/home/screens/profile/GUIScreenProfile.h"

// The profile of the club that the player visits.
class GUIScreenOpponentProfile : public GUIScreenProfile {
public:
    using GUIScreenProfile::GUIScreenProfile;

protected:
    // Shows the club that the visit has read into DataStorageOpponent.
    void arrive(const Value& args) override;
    void init() override;
    void build() override;
    void loadMatches() override;
    // Leads to the club's stadium.
    void onClickMap() override;

private:
    void onMatches(const Ref<DataVect>& rows);
};
