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
    // The tiles' height. If it is Unset, the tiles of a list that scrolls are square, and others are as high as the
    // list.
    double nDefaultTileHeight = GUIElement::Unset;

    // Whether a tap that closes a bubble selects no tile. For lists in which a wrong tap costs the player what he has
    // arranged.
    bool bIgnoresClosingTap = false;

    bool bHasScrollPane = false;
    Ref<StyleGUIBlittedScrollPane> styleGUIBlittedScrollPane;
};

// A panel with tiles in columns. One tile can be selected; ElementEvent::CHANGE_EVENT tells when that is another one.
//
//     _tileList->styleGUITileList()->bHasScrollPane = true;
//     _tileList->setSize(400, 300);
//     for (const auto& formation : formations)
//         _tileList->addTile<GUIFormationTile>(formation == formations.back())->setFormationData(*formation);
class GUITileList : public GUI_KQ_Content {
public:
    static constexpr int NoIndex = -1;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Adds a new tile. It is as wide as a column. Its height is the one that its init() sets, or else that of the
    // list's style.
    template <class Tile>
    Ref<Tile> addTile(bool bUpdate = true)
    {
        const auto tile = make<Tile>(_spAnchorTL.get());
        tile->setSize(_nTileWidth, std::isnan(tile->height()) ? defaultTileHeight() : tile->height());
        addTile(tile, bUpdate);
        return tile;
    }
    // Adds a tile that has its size already. bUpdate tells the scroll pane of the new height. When many tiles are
    // added, only the last one needs it.
    void addTile(const Ref<GUITile>& oTile, bool bUpdate = true);
    // Removes all tiles. The index of the selected one is still remembered: resetIndex() forgets it, too.
    void clearAllTiles();

    // Selects a tile, and deselects the one before. If it is selected already, it is deselected. With Silent there is
    // no CHANGE_EVENT.
    static constexpr bool Silent = true;
    void selectTile(int nIndex, bool bSilent = false);
    void deselectTile(bool bSilent = false);
    int getSelectedIndex() const { return _nCurrentIndex; }
    // Returns the selected tile; nullptr if there is none.
    GUITile* getSelectedTile() const { return getTileAt(_nCurrentIndex); }
    // Forgets which tile is selected. The tiles keep their looks.
    void resetIndex() { _nCurrentIndex = NoIndex; }
    // Makes all tiles selectable, and forgets which one was selected.
    void resetSelection();
    void scrollToSelection();

    // Returns nullptr beyond the ends.
    GUITile* getTileAt(int nIndex) const;
    int getNumOfTiles() const { return int(_vectTiles.size()); }
    const std::vector<Ref<GUITile>>& vectTiles() const { return _vectTiles; }
    double nTileWidth() const { return _nTileWidth; }
    // Makes the tiles so high that this number of them fills the list. Must be called after setSize(), before the first
    // tile is added.
    void setFittingTileHeight(int nTiles = 1);

    const Ref<GUIBlittedScrollPane>& scrollPane() const { return _scrollPane; }
    // Returns the node with the tiles.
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
