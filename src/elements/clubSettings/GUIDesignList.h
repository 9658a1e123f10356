#pragma once

#include "elements/clubSettings/GUITrikotPatternTile.h"
#include "look/controls/GUITileList.h"

// A list of tiles, one for each design of a logo or a shirt:
//
//     for (const auto& row : rows)
//         _designs->addDesign(sPicture, sLabel, row, row == rows.last());
//     _designs->selectDesign(row);
class GUIDesignList : public GUITileList {
public:
    using GUITileList::GUITileList;

    // Adds the tile of a design. The last one needs bIsLast, by which the list learns how far it can be scrolled.
    Ref<GUITrikotPatternTile> addDesign(const QString& sPicture, const QString& sLabel, const Ref<Data>& row,
                                        bool bIsLast);
    // Selects the tile of that record, without an event; none if the record is not in the list.
    void selectDesign(const Data* row);
    // Returns the record of the selected tile, or nullptr.
    Ref<Data> selectedDesign() const;

protected:
    void init() override;
};
