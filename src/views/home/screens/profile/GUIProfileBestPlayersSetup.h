#pragma once

#include "views/home/screens/profile/GUIProfileSetupSlide.h"

class Data_club;
class GUIShirt;
class GameNotificationEventClub;

// A page in the panel of the best footballers. It shows the club's shirt, and opens the window in which the player
// designs the shirts.
class GUIProfileBestPlayersSetup : public GUIProfileSetupSlide {
public:
    using GUIProfileSetupSlide::GUIProfileSetupSlide;

protected:
    void build() override;
    void onCustomize() override;

private:
    void show(const Data_club& club);
    void onClub(const GameNotificationEventClub& event);

    Ref<GUIShirt> _shirt;
};
