#pragma once

#include "elements/stadiumMap/GUITileMap.h"

class GUICheckBox;

// The stadium's map with layers that help to place buildings on it: the tiles, their numbers, the names of the
// buildings' categories, and the ground that they cover. A box at the right shows and hides each layer.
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
    // The layers. Each is drawn when it is first shown, and does not change afterwards.
    std::vector<Ref<KQSprite>> _layers;
};
