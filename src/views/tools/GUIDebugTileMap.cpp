#include "views/tools/GUIDebugTileMap.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/ColorUtils.h"
#include "elements/stadiumMap/GUIBuilding.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/records/DataStadium.h"

namespace {

constexpr double HalfWidth = TileGrid::WIDTH_TILE / 2, HalfHeight = TileGrid::HEIGHT_TILE / 2;

// Writes a text on a tile. It can be read on any ground, by the glow of its layer.
void write(KQSprite* layer, qint64 nTile, const QString& sText)
{
    // The place of something that is 1 tile wide.
    const QPointF place = TileGrid::place(nTile, 1);
    makeText(layer, {place.x(), place.y(), TileGrid::WIDTH_TILE, TileGrid::HEIGHT_TILE}, whiteText().large().center())
        ->setText(sText);
}

void glow(KQSprite* layer) { layer->filters({GlowFilter{.color = 0x000000, .blurX = 4, .blurY = 4}}); }

} // namespace

void GUIDebugTileMap::build()
{
    GUITileMap::build();
    // The map has no club whose landscape it could show.
    showThemeByName(u"standard"_s);
    const Ref<GUICheckBox> boxForAll = addBox({}, {this, [this](bool bShow) {
                                                       for (std::size_t i = 1; i < _boxes.size(); ++i)
                                                           _boxes[i]->bIsVisible(bShow);
                                                   }});
    boxForAll->select();
    addLayer(u"Tile Mesh"_s, &GUIDebugTileMap::drawMesh);
    addLayer(u"Indices"_s, &GUIDebugTileMap::drawIndices);
    addBox(u"BG"_s, {this, [this](bool bShow) { imgBG()->bIsVisible(bShow); }})->select();
    addLayer(u"Borders"_s, &GUIDebugTileMap::drawBorders);
    addLayer(u"Labels"_s, &GUIDebugTileMap::drawLabels);
}

Ref<GUICheckBox> GUIDebugTileMap::addBox(const QString& sLabel, const Callback<bool>& onChange)
{
    constexpr double Gap = 2;
    const double nSize = Style::BUTTON_HEIGHT();
    const Ref<GUICheckBox> box = make<GUICheckBox>(getContent());
    box->styleGUICheckBox()->sLabelPlacement = GUI_Enum_Alignment::LEFT;
    box->setSize(nSize, nSize);
    box->move(_width - nSize, double(_boxes.size()) * (nSize + Gap));
    box->setLabel(sLabel);
    glow(box->txtLabel());
    box->addEventListener(ElementMouseEvent::CLICK_EVENT,
                          {this, [box = box.get(), onChange] { onChange(box->bIsSelected()); }});
    _boxes.push_back(box);
    return box;
}

void GUIDebugTileMap::addLayer(const QString& sLabel, Draw draw)
{
    addBox(sLabel, {this, [this, draw, nLayer = _layers.size()](bool bShow) {
                        Ref<KQSprite>& layer = _layers[nLayer];
                        if (!layer) {
                            layer = SpritePool::getSprite(spMapContent());
                            (this->*draw)(layer);
                        }
                        layer->visible(bShow);
                    }});
    _layers.emplace_back();
}

void GUIDebugTileMap::drawMesh(KQSprite* layer) const
{
    constexpr double MarkSize = 6;
    constexpr int Corners = 4;
    Pen pen(layer);
    pen.lineStyle(0, 0xFFFFFF);
    for (int nTile = 0; nTile < TileGrid::ROWS * TileGrid::COLUMNS; ++nTile) {
        const QPointF centre = TileGrid::place(nTile, 1) + QPointF(HalfWidth, HalfHeight);
        pen.drawPolygon(centre.x(), centre.y(), TileGrid::WIDTH_TILE, TileGrid::HEIGHT_TILE, Corners);
    }
    // Marks the middle of the map.
    pen.lineStyle();
    pen.drawRect((TileGrid::WIDTH - MarkSize) / 2, (TileGrid::HEIGHT - MarkSize) / 2, MarkSize, MarkSize, 0xFF00FF);
}

void GUIDebugTileMap::drawIndices(KQSprite* layer) const
{
    glow(layer);
    for (int nTile = 0; nTile < TileGrid::ROWS * TileGrid::COLUMNS; ++nTile)
        write(layer, nTile, QString::number(nTile));
}

void GUIDebugTileMap::drawLabels(KQSprite* layer) const
{
    glow(layer);
    for (const Ref<GUIBuilding>& building : vectBuildings())
        write(layer, building->dataClubBuilding()->position, building->dataArenaBuilding()->category);
}

void GUIDebugTileMap::drawBorders(KQSprite* layer) const
{
    constexpr double Thickness = 6, LineAlpha = 0.75, FillAlpha = 0.25;
    Pen pen(layer);
    for (const Ref<GUIBuilding>& building : vectBuildings()) {
        // The ground is a diamond: a tiles long at its upper left edge, and b tiles at its upper right one.
        const double a = double(building->dataArenaBuilding()->width),
                     b = double(building->dataArenaBuilding()->height);
        const double x = building->x(), y = building->y();
        const Rgb nColor = ColorUtils::getRandomColor();
        pen.lineStyle(Thickness, nColor, LineAlpha);
        pen.beginFill({nColor, FillAlpha});
        pen.moveTo(x + a * HalfWidth, y);
        pen.lineTo(x + (a + b) * HalfWidth, y + b * HalfHeight);
        pen.lineTo(x + b * HalfWidth, y + (a + b) * HalfHeight);
        pen.lineTo(x, y + a * HalfHeight);
        pen.lineTo(x + a * HalfWidth, y);
        pen.endFill();
    }
}
