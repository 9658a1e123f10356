#pragma once

#include "views/home/screens/profile/GUIProfileSetupSlide.h"

class Data_club;
class GUIShirt;
class GameNotificationEventClub;

// The slide that leads to the club's shirts.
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
