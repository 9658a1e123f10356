#include "look/controls/GUITileList.h"

#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "runtime/input/Pointer.h"

StyleGUITileList::StyleGUITileList() : styleGUIBlittedScrollPane(make<StyleGUIBlittedScrollPane>()) {}

void GUITileList::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding.setAll(0);
    StyleGUI_KQ_Content& style = *styleGUI_KQ_Content();
    style.colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrAlpha();
    if (Settings::ALPHA_ON()) {
        style.nAlphaBG = 0.5;
        style.lineStyleDescrOutline.nAlpha = 0.7;
    }
}

void GUITileList::build()
{
    GUI_KQ_Content::build();
    const StyleGUITileList& style = *_styleGUITileList;
    double nWidth = getContainerWidth();
    if (style.bHasScrollPane) {
        style.styleGUIBlittedScrollPane->nMarginBottom = style.padding.nB;
        _scrollPane = make<GUIBlittedScrollPane>(getContainer());
        _scrollPane->styleGUIBlittedScrollPane(style.styleGUIBlittedScrollPane);
        _scrollPane->setSize(_width, _height);
        _spAnchorTL = _scrollPane->getContainer();
        nWidth = _scrollPane->getContainerWidth();
    } else {
        _spAnchorTL = SpritePool::getSprite(getContainer());
    }
    _nTileWidth = (nWidth - style.padding.nL - style.padding.nR - (numColumns() - 1) * style.nSpace) / numColumns();
}

void GUITileList::doResize()
{
    GUI_KQ_Content::doResize();
    if (_scrollPane)
        _scrollPane->resize(_width, _height);
}

double GUITileList::defaultTileHeight()
{
    if (std::isnan(_styleGUITileList->nDefaultTileHeight)) {
        if (_scrollPane)
            _styleGUITileList->nDefaultTileHeight = _nTileWidth;
        else
            setFittingTileHeight();
    }
    return _styleGUITileList->nDefaultTileHeight;
}

void GUITileList::setFittingTileHeight(int nTiles)
{
    StyleGUITileList& style = *_styleGUITileList;
    const int nRows = std::max(1, (nTiles + numColumns() - 1) / numColumns());
    style.nDefaultTileHeight =
        (getContainerHeight() - style.padding.nT - style.padding.nB - (nRows - 1) * style.nSpace) / nRows;
}

void GUITileList::addTile(const Ref<GUITile>& oTile, bool bUpdate)
{
    const StyleGUITileList& style = *_styleGUITileList;
    const int nColumn = getNumOfTiles() % numColumns();
    double y = style.padding.nT;
    if (const GUITile* before = getTileAt(getNumOfTiles() - 1))
        y = nColumn == 0 ? before->y() + before->height() + style.nSpace : before->y();
    // A tile may have been made elsewhere. One of addTile<Tile>() is a child already.
    _spAnchorTL->addChild(oTile);
    _vectTiles.push_back(oTile);
    oTile->setState(GUITile::SELECTABLE);
    oTile->move(style.padding.nL + nColumn * (_nTileWidth + style.nSpace), y);
    oTile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITileList::onTile});
    if (_scrollPane && bUpdate)
        _scrollPane->update();
}

void GUITileList::clearAllTiles()
{
    for (const Ref<GUITile>& tile : std::exchange(_vectTiles, {}))
        tile->destroy();
    // When news change the tiles, a tap that comes at once is not meant for the one that lies there now.
    Pointer::getInstance()->cameUp(this);
}

void GUITileList::onTile(const ElementMouseEvent& event)
{
    if (_styleGUITileList->bIgnoresClosingTap && Pointer::getInstance()->hasClosedBubble())
        return;
    const auto tile = std::find(_vectTiles.begin(), _vectTiles.end(), event.element());
    if (tile != _vectTiles.end() && (*tile)->bEnabled())
        selectTile(int(tile - _vectTiles.begin()));
}

void GUITileList::selectTile(int nIndex, bool bSilent)
{
    if (GUITile* selected = getSelectedTile())
        selected->setState(GUITile::SELECTABLE);
    GUITile* const tile = getTileAt(nIndex);
    _nCurrentIndex = tile && nIndex != _nCurrentIndex ? nIndex : NoIndex;
    if (_nCurrentIndex != NoIndex)
        tile->setState(GUITile::SELECTED);
    if (!bSilent)
        dispatchChange();
}

void GUITileList::deselectTile(bool bSilent) { selectTile(NoIndex, bSilent); }

void GUITileList::dispatchChange() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }

void GUITileList::resetSelection()
{
    for (const Ref<GUITile>& tile : _vectTiles)
        tile->setState(GUITile::SELECTABLE);
    resetIndex();
}

void GUITileList::scrollToSelection()
{
    const GUITile* tile = getSelectedTile();
    if (tile && _scrollPane)
        _scrollPane->scrollVertically(_styleGUITileList->padding.nT - tile->y());
}

GUITile* GUITileList::getTileAt(int nIndex) const
{
    return nIndex >= 0 && nIndex < getNumOfTiles() ? _vectTiles[std::size_t(nIndex)].get() : nullptr;
}
