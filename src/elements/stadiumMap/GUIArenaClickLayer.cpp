#include "elements/stadiumMap/GUIArenaClickLayer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "elements/stadiumMap/ArenaGround.h"
#include "game/rules/Quests.h"

// Draws the ground of a part. The long parts are one and a half times as long as they are deep.
static void drawGround(KQSprite* sprite, const ArenaGround::Part& part, double u, double v)
{
    const double nLength = part.bIsLong() ? 1.5 : 1;
    Pen pen(sprite);
    pen.clear();
    pen.beginFill({0x00FF00, 0});
    pen.moveTo(0, nLength * v);
    pen.lineTo(nLength * u, 0);
    pen.lineTo(part.nTiles * u, v);
    pen.lineTo(u, part.nTiles * v);
    pen.endFill();
}

void GUIArenaClickLayer::build()
{
    const double u = _width / ArenaGround::TILES, v = _height / ArenaGround::TILES;
    for (size_t i = 0; i < _parts.size(); ++i) {
        const ArenaGround::Part& part = ArenaGround::PARTS[i];
        const auto layer = make<GUIClickLayer>(this);
        layer->name(ArenaParts::NAMES[i]);
        layer->styleGUIButtonBehavior()->nAlphaDisabled = 1;
        layer->move(part.x * u, part.y * v);
        layer->setSize(part.nTiles * u, part.nTiles * v);
        drawGround(layer->getContent(), part, u, v);
        layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIArenaClickLayer::onClick});
        _parts[i] = layer;
    }
}

void GUIArenaClickLayer::selectArenaPart(int nPart)
{
    // The tutorial asks for this stand, and no tap is to lead away from it.
    constexpr int QuestOfTheStand = 10;
    const bool bIsGuided = Quests::current().isQuestIDActive(QuestOfTheStand);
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
