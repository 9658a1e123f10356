#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_club;
class DataVect;
class GUITileMap;

// A club's stadium on a whole screen: a frame with the map, which is shown once its landscape is there.
class GUIStadiumPanel : public GUIInfoContainer {
public:
    // Shows the player's own stadium, or another club's, which can only be looked at.
    explicit GUIStadiumPanel(Sprite* spParent, bool bIsUser = true);

    // Shows a club's buildings and upgrades. The lists are those of a store, which keeps them up to date.
    void setData(const Ref<const DataVect>& buildings, const Ref<const DataVect>& upgrades, const Ref<Data_club>& club);
    const Ref<GUITileMap>& tileMap() const { return _tileMap; }

protected:
    void build() override;

private:
    void onMap();

    const bool _bIsUser;
    Ref<GUITileMap> _tileMap;
};
