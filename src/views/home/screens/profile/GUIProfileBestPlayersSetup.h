#pragma once

#include "views/home/screens/profile/GUIProfileSetupSlide.h"

class Data_club;
class GUIShirt;
class GameNotificationEventClub;

// The setup slide in the panel of the best footballers. It leads to the club's shirts.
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
