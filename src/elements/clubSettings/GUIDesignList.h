#pragma once

#include "elements/clubSettings/GUITrikotPatternTile.h"
#include "look/controls/GUITileList.h"

// The designs among which the player chooses:
//
//     for (const auto& row : rows)
//         _designs->addDesign(sPicture, sLabel, row, row == rows.last());
//     _designs->selectDesign(row);
class GUIDesignList : public GUITileList {
public:
    using GUITileList::GUITileList;

    // Adds a design. With the last one the list's scroll pane is brought up to date.
    Ref<GUITrikotPatternTile> addDesign(const QString& sPicture, const QString& sLabel, const Ref<Data>& row,
                                        bool bIsLast);
    // Selects a design without an event. A row that is not in the list changes nothing.
    void selectDesign(const Data* row);
    // Returns the row of the selected tile, or nullptr.
    Ref<Data> selectedDesign() const;

protected:
    void init() override;
};
