#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class Data;
class Data_formation_type;
class GUIBlittedScrollPane;

// Lists the things that an event is about: buildings that are ready, or formations that can be played now. Each has a
// tile with its picture, its name and what it is good for. The tiles that have no room are scrolled to.
class EventTileList : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Adds a tile for a Data_arena_building, Data_v_arena_building_stadium, Data_arena_theme or Data_formation_type.
    // Does nothing for other rows.
    void addRow(const Ref<Data>& row);
    // Adds a tile for what a line of the factory has produced: a record of "product_name", "slot" (the line's number)
    // and "amount".
    void addProduct(const Value& product);
    // Makes the list so high that it shows this number of tiles, whether or not it has as many. Call it after the last
    // tile was added.
    void showTiles(int nShown);

    // Whether the list has no ground and no outline. Then the room that its tiles leave free looks like that around it.
    bool bIsBare = false;

protected:
    void build() override;

private:
    double yFirst() const;
    void addFormation(const Data_formation_type& formation);
    // Makes a tile with room for a picture at its left.
    KQSprite* makeTile(const QString& sTitle, const QStringList& lines);

    Ref<GUIBlittedScrollPane> _pane;
    int _nTiles = 0;
};
