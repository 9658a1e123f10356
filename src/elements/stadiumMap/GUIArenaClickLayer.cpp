#include "elements/stadiumMap/GUIArenaClickLayer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "elements/stadiumMap/ArenaGround.h"
#include "game/rules/Quests.h"

// Draws the area that takes a part's taps. The map is seen at an angle, so each part is a slanted rectangle whose
// corners touch the edges of its box, which is nTiles wide and high. A long part is one and a half times as long as it
// is deep.
static void drawGround(KQSprite* sprite, const ArenaGround::Part& part, const QSizeF& tile)
{
    const double nLength = part.bIsLong() ? 1.5 : 1;
    Pen pen(sprite);
    // Replaces the rectangle that a layer takes by itself.
    pen.clear();
    pen.beginFill({0x00FF00, 0});
    pen.moveTo(0, nLength * tile.height());
    pen.lineTo(nLength * tile.width(), 0);
    pen.lineTo(part.nTiles * tile.width(), tile.height());
    pen.lineTo(tile.width(), part.nTiles * tile.height());
    pen.endFill();
}

void GUIArenaClickLayer::build()
{
    const QSizeF tile = QSizeF(_width, _height) / ArenaGround::TILES;
    for (size_t i = 0; i < _parts.size(); ++i) {
        const ArenaGround::Part& part = ArenaGround::PARTS[i];
        const auto layer = make<GUIClickLayer>(this);
        layer->name(ArenaParts::NAMES[i]);
        // The layer shows nothing, so there is nothing to fade while it is disabled.
        layer->styleGUIButtonBehavior()->nAlphaDisabled = 1;
        layer->move(part.x * tile.width(), part.y * tile.height());
        layer->setSize(part.nTiles * tile.width(), part.nTiles * tile.height());
        drawGround(layer->getContent(), part, tile);
        layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIArenaClickLayer::onClick});
        _parts[i] = layer;
    }
}

void GUIArenaClickLayer::selectArenaPart(int nPart)
{
    // While the tutorial asks for the eastern stand, every tap selects that one.
    constexpr int QuestOfEasternStand = 10;
    const bool bIsGuided = Quests::current().isQuestIDActive(QuestOfEasternStand);
    _nCurrentSelectedPart = bIsGuided ? ArenaParts::East : nPart;
}

void GUIArenaClickLayer::onClick(const ElementMouseEvent& event)
{
    selectArenaPart(int(std::ranges::find(_parts, event.element()) - _parts.begin()));
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUIArenaClickLayer::disableClickLayer()
{
    for (const auto& part : _parts)
        part->disable();
}

void GUIArenaClickLayer::enableClickLayer()
{
    for (const auto& part : _parts)
        part->enable();
}
