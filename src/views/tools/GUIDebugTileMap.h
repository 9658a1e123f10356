#pragma once

#include "elements/stadiumMap/GUITileMap.h"

class GUICheckBox;

// The stadium's map with what helps to place buildings on it: the tiles and their numbers, what the buildings are, and
// which ground they cover. There is a box for each.
class GUIDebugTileMap : public GUITileMap {
public:
    using GUITileMap::GUITileMap;

protected:
    void build() override;

private:
    using Draw = void (GUIDebugTileMap::*)(KQSprite* layer) const;

    Ref<GUICheckBox> addBox(const QString& sLabel, const Callback<bool>& onChange);
    void addLayer(const QString& sLabel, Draw draw);

    void drawMesh(KQSprite* layer) const;
    void drawIndices(KQSprite* layer) const;
    void drawBorders(KQSprite* layer) const;
    void drawLabels(KQSprite* layer) const;

    // The boxes for the layers. The first one shows and hides the others.
    std::vector<Ref<GUICheckBox>> _boxes;
    // The layers, each drawn when it is first wanted, with the buildings that stand there then.
    std::vector<Ref<KQSprite>> _layers;
};
