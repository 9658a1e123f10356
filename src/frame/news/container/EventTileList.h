#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class Data;
class Data_formation_type;
class GUIBlittedScrollPane;

// Lists several things that are news: buildings that are ready, formations that can be played now. Each has a tile with
// its picture, its name and what it is good for. The list is as high as the tiles need, up to a number of them; the
// others are scrolled to.
class EventTileList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Adds a tile for a Data_arena_building, Data_v_arena_building_stadium, Data_arena_theme or Data_formation_type;
    // none for other rows.
    void addRow(const Ref<Data>& row);
    // Adds a tile for a line of the factory that is done: product_name, slot and amount.
    void addProduct(const Value& product);
    // Sets the list's height, to that of nMostShown tiles at most. Must follow the last tile.
    void update(int nMostShown);

protected:
    void build() override;

private:
    void addFormation(const Data_formation_type& formation);
    // Makes a tile with room for a picture at its left.
    KQSprite* makeTile(const QString& sTitle, const QStringList& lines);

    Ref<GUIBlittedScrollPane> _pane;
    int _nTiles = 0;
};
