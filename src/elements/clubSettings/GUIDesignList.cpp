#include "elements/clubSettings/GUIDesignList.h"

void GUIDesignList::init()
{
    GUITileList::init();
    styleGUITileList()->numColumns = 3;
    styleGUITileList()->bHasScrollPane = true;
}

Ref<GUITrikotPatternTile> GUIDesignList::addDesign(const QString& sPicture, const QString& sLabel, const Ref<Data>& row,
                                                   bool bIsLast)
{
    const auto tile = addTile<GUITrikotPatternTile>(bIsLast);
    tile->setData(sPicture, sLabel, row);
    return tile;
}

void GUIDesignList::selectDesign(const Data* row)
{
    deselectTile(Silent);
    if (!row)
        return;
    for (int i = 0; i < getNumOfTiles(); ++i)
        if (as<GUITrikotPatternTile>(getTileAt(i))->data() == row)
            return selectTile(i, Silent);
}

Ref<Data> GUIDesignList::selectedDesign() const
{
    const auto* tile = as<GUITrikotPatternTile>(getSelectedTile());
    return tile ? tile->data() : nullptr;
}
