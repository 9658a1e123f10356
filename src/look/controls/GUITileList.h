#pragma once

#include "core/types/Padding.h"
#include "look/controls/GUITile.h"
#include "look/panels/GUI_KQ_Content.h"

class ElementMouseEvent;
class GUIBlittedScrollPane;
class StyleGUIBlittedScrollPane;

class StyleGUITileList : public Object {
public:
    StyleGUITileList();

    quint32 numColumns = 2;
    // The gap between columns and between rows.
    double nSpace = 4;
    Padding padding = {6, 6, 6, 6};
    // The tiles' height. Unset: square in a list that scrolls, else as high as the list.
    double nDefaultTileHeight = GUIElement::Unset;

    bool bHasScrollPane = false;
    Ref<StyleGUIBlittedScrollPane> styleGUIBlittedScrollPane;
};

// A panel with tiles in columns, one of which can be selected. It tells of each change by ElementEvent::CHANGE_EVENT:
//
//     _tileList->styleGUITileList()->bHasScrollPane = true;
//     _tileList->setSize(400, 300);
//     for (const auto& formation : formations)
//         _tileList->addTile<GUIFormationTile>(formation == formations.back())->setData(formation);
class GUITileList : public GUI_KQ_Content {
public:
    static constexpr int NoIndex = -1;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Adds a new tile, as wide as a column, and as high as the list's style says unless its init() sets a height.
    template <class Tile>
    Ref<Tile> addTile(bool bUpdate = true)
    {
        const auto tile = make<Tile>(_spAnchorTL.get());
        tile->setSize(_nTileWidth, std::isnan(tile->height()) ? defaultTileHeight() : tile->height());
        addTile(tile, bUpdate);
        return tile;
    }
    // Adds a tile that has its size. For many tiles in a list that scrolls, set bUpdate with the last one only.
    void addTile(const Ref<GUITile>& oTile, bool bUpdate = true);
    // Removes all tiles. The index of the selected one stays: selectTile() and resetIndex() bring it in line with new
    // tiles.
    void clearAllTiles();

    // Selects a tile in place of the one selected before. A tile that is selected already is deselected.
    void selectTile(int nIndex, bool bSilent = false);
    void deselectTile(bool bSilent = false);
    int getSelectedIndex() const { return _nCurrentIndex; }
    // Returns the selected tile; nullptr if there is none, or none any more.
    GUITile* getSelectedTile() const { return getTileAt(_nCurrentIndex); }
    // Forgets which tile is selected, and leaves the tiles as they are.
    void resetIndex() { _nCurrentIndex = NoIndex; }
    void resetSelection();
    void scrollToSelection();

    // Returns nullptr beyond the ends.
    GUITile* getTileAt(int nIndex) const;
    int getNumOfTiles() const { return int(_vectTiles.size()); }
    const std::vector<Ref<GUITile>>& vectTiles() const { return _vectTiles; }
    double nTileWidth() const { return _nTileWidth; }
    // Gives the tiles the height at which that many of them fill the list. Must be called between setSize() and the
    // first tile.
    void setFittingTileHeight(int nTiles = 1);

    const Ref<GUIBlittedScrollPane>& scrollPane() const { return _scrollPane; }
    KQSprite* spAnchorTL() const { return _spAnchorTL; }
    const Ref<StyleGUITileList>& styleGUITileList() const { return _styleGUITileList; }

protected:
    void init() override;
    void build() override;
    void doResize() override;

private:
    int numColumns() const { return std::max(1, int(_styleGUITileList->numColumns)); }
    double defaultTileHeight();
    void onTile(const ElementMouseEvent& event);
    void dispatchChange();

    Ref<StyleGUITileList> _styleGUITileList = make<StyleGUITileList>();
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<KQSprite> _spAnchorTL;
    std::vector<Ref<GUITile>> _vectTiles;
    double _nTileWidth = 0;
    int _nCurrentIndex = NoIndex;
};
