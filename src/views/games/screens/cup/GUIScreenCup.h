#pragma once

#include "views/games/screens/cups/GUIScreenCupsBasic.h"

class GUIFlag;

// The national cup, of the own country or of any other.
class GUIScreenCup : public GUIScreenCupsBasic {
public:
    using GUIScreenCupsBasic::GUIScreenCupsBasic;

    // Names the cup on view; no country leaves a general title.
    void setCup(const QString& sCcode, qint64 nMaxLayer = 0);

protected:
    Ref<GUICupsBasicCont> createLeagueCont(Sprite* spParent) override;
    Ref<GUICupsBasicCont> createScheduleCont(Sprite* spParent) override;
    Ref<GUIScreenCupsBasicCtr> createController() override;

private:
    Ref<GUIFlag> _flag;
};
