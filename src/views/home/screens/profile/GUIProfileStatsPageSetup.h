#pragma once

#include "views/home/screens/profile/GUIProfileSetupSlide.h"

class Data_club;
class GUIAvatar;

// The slide that leads to the club's logo, its name and its colours.
class GUIProfileStatsPageSetup : public GUIProfileSetupSlide {
public:
    using GUIProfileSetupSlide::GUIProfileSetupSlide;

    void setData(const Data_club& club);

protected:
    void build() override;
    void onCustomize() override;

private:
    Ref<GUIAvatar> _avatar;
};
