#include "elements/formation/LineUpDragging.h"

#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "elements/formation/GUIFormationPitch.h"
#include "elements/formation/LineUpEditor.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIPlayerListBase.h"
#include "game/records/DataPlayer.h"
#include "game/rules/LineUp.h"
#include "game/rules/Rules.h"

using JerseySlot = GUIDragTargetSlotJersey;

// The manager highlights no slots: this class marks them, by the footballers' positions.
static constexpr bool Highlighting = false;

bool LineUpDragging::isIn(const GUIDragTargetSlot* slot, const QString& sGroupId)
{
    return slot && static_cast<const JerseySlot*>(slot)->sGroupId == sGroupId;
}

// The function for the default slot follows in constructed(), once this object is finished.
LineUpDragging::LineUpDragging(const Ref<LineUpEditor>& editor, const GUIDragManagerClick::ClickRule& canSwitch)
    : _editor(editor),
      _manager(make<GUIDragManagerClick>(GUIDragManager::DefaultSlot(), Highlighting,
                                         [=](const GUIDragTargetSlot* selected, const GUIDragTargetSlot* clicked) {
                                             return !standsForPlace(selected) && !standsForPlace(clicked) &&
                                                    canSwitch(selected, clicked);
                                         }))
{}

// Whether the slot is that of a jersey in the list whose footballer is in the line-up already, so that it is empty. A
// tap on it lights up his place. It must not change places with the slot that is tapped before or after it: that would
// take a footballer out of the line-up.
bool LineUpDragging::standsForPlace(const GUIDragTargetSlot* slot)
{
    return isIn(slot, JerseySlot::GROUP_ID_PLAYERLIST) && !slot->itemData();
}

void LineUpDragging::constructed()
{
    _manager->funcGetDefaultSlot(
        [self = Weak(this)](const Data* data) { return self ? self->defaultSlot(data) : nullptr; });
    _manager->styleGUIDragManager()->nScaleDragged = 1;
    _manager->styleGUIDragManager()->nScaleTargetSlotOnOver = 1;
    _manager->addEventListener(DragEvent::START_DRAG_EVENT, {this, &LineUpDragging::onStartDrag});
    _manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &LineUpDragging::onStopDrag});
    _manager->addEventListener(DragManagerEvent::SLOT_SELECTED, {this, &LineUpDragging::onSlotSelected});
    _manager->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &LineUpDragging::onArrival});
    // Before a line-up is saved, all footballers must be in their places.
    _editor->addEventListener(LineUpEditor::FINISH_EDITS, {_manager.get(), &GUIDragManager::bringItemsIn});
}

void LineUpDragging::connect(GUIFormationPitch* pitch) { _pitch = pitch; }

void LineUpDragging::destroy() { _manager->destroy(); }

// Returns where a footballer goes whom no slot takes: back to where he came from, or else to his jersey in the list.
GUIDragTargetSlot* LineUpDragging::defaultSlot(const Data* data) const
{
    GUIDragTargetSlot* const from = _manager->slotCurrent();
    if (goesBackTo(from))
        return from;
    return list() ? list()->getJerseySlotByPlayerId(data->id()) : nullptr;
}

void LineUpDragging::onStartDrag()
{
    const Ref<GUIFormationPitch> pitch = _pitch.get();
    const auto* player = as<Data_v_player_master>(_manager->dragItemCurrent()->data());
    if (!pitch || !player)
        return;
    pitch->highlightPositionSlots(player->position);
    // Marks the row to which the footballer returns if no slot takes him.
    if (bListFollowsPitch() && list() && !isIn(_manager->slotCurrent(), JerseySlot::GROUP_ID_PLAYERLIST))
        list()->selectPlayer(player, GUIPlayerListBase::SCROLLS);
}

void LineUpDragging::onStopDrag()
{
    if (const Ref<GUIFormationPitch> pitch = _pitch.get())
        pitch->removeHighlights();
    onArrival();
}

// Waits until everybody has arrived. Before that a footballer who is dragged would look like one who is missing.
void LineUpDragging::onArrival()
{
    if (_editor->bIsOpen() && !_manager->bHasItemsOnTheirWay())
        settle();
}

void LineUpDragging::settle() { _editor->refresh(); }

void LineUpDragging::onSlotSelected(const DragManagerEvent& event)
{
    const Ref<GUIFormationPitch> pitch = _pitch.get();
    if (!pitch)
        return;
    pitch->removeHighlights();
    GUIDragTargetSlot* const slot = event.slot();
    if (!slot)
        return;
    const Ref<Data> data = slot->itemData();
    const auto* player = as<Data_v_player_master>(data);
    const bool bIsInList = isIn(slot, JerseySlot::GROUP_ID_PLAYERLIST);
    // Where the list does not follow the pitch, the pitch itself shows where its footballers could play.
    if (player && (bIsInList || !bListFollowsPitch()))
        pitch->highlightPositionSlots(player->position);
    // Marks the footballer whom the next tap moves, or the empty place on the pitch that it fills.
    if (!bIsInList || player)
        static_cast<JerseySlot*>(slot)->markSelected();
    if (bIsInList || !list() || !bListFollowsPitch())
        return;
    if (player)
        return list()->selectPlayer(player, GUIPlayerListBase::SCROLLS);
    // The place is empty, so the list scrolls to those who could play there. If two positions fit, the first counts.
    const QString& sPosition = static_cast<const JerseySlot*>(slot)->sPosition();
    list()->markPositionSuggestion(Rules::getPositionsOfDoublePosition(sPosition).value(0));
}

void LineUpDragging::markPlaceOf(const Data_v_player_master* player)
{
    const Ref<GUIFormationPitch> pitch = _pitch.get();
    if (!pitch || !_editor->bIsOpen())
        return;
    pitch->removeHighlights();
    if (player && LineUp::placeOf(_editor->lineUp(), player->id()) > 0)
        pitch->highlightPlayer(player->id());
    else if (player)
        pitch->highlightPositionSlots(player->position);
}

// Selects the footballer as a tap on his jersey does, so that the next tap places him.
void LineUpDragging::onPlayerTapped(const GameDataEvent& event)
{
    const Ref<GUIFormationPitch> pitch = _pitch.get();
    const Ref<Data> player = event.data();
    if (!pitch || !player || !list() || !_editor->bIsOpen())
        return;
    const int nPlace = LineUp::placeOf(_editor->lineUp(), player->id());
    GUIDragTargetSlot* const jersey = list()->getJerseySlotByPlayerId(player->id());
    GUIDragTargetSlot* const slot = nPlace > 0 ? pitch->slotAt(nPlace) : jersey;
    if (!slot || slot == _manager->slotCurrent())
        return;
    // After a tap on the jersey itself the drag manager has selected it already. Only the footballer's place is still
    // to be marked.
    if (jersey && jersey->bIsBelowPointer())
        return pitch->highlightPlayer(player->id());
    // A tap on somebody who plays already selects him. It must not let him change places with whoever was selected.
    if (const GUIDragTargetSlot* current = _manager->slotCurrent(); nPlace > 0 && current && current->itemData())
        _manager->unselectSlot();
    _manager->setSelection(slot);
}
