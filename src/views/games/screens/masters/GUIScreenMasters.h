#pragma once

#include "views/games/screens/cups/GUIScreenCupsBasic.h"

// The masters: clubs of all countries play in classes, first in groups and then in a tree.
class GUIScreenMasters : public GUIScreenCupsBasic {
public:
    using GUIScreenCupsBasic::GUIScreenCupsBasic;

protected:
    Ref<GUICupsBasicCont> createLeagueCont(Sprite* spParent) override;
    Ref<GUICupsBasicCont> createScheduleCont(Sprite* spParent) override;
    Ref<GUIScreenCupsBasicCtr> createController() override;
};
