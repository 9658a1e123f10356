#include "views/team/screens/formation/FormationDragging.h"

#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Rules.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationField.h"
#include "views/team/screens/formation/GUIFormationSettings.h"

using JerseySlot = GUIDragTargetSlotJersey;

static bool isIn(const GUIDragTargetSlot* slot, const QString& sGroupId)
{
    return slot && static_cast<const JerseySlot*>(slot)->sGroupId == sGroupId;
}

// Two starters don't change places by two taps, for a tap on one also opens his roles.
static bool canSwitch(const GUIDragTargetSlot* selected, const GUIDragTargetSlot* clicked)
{
    return !isIn(selected, JerseySlot::GROUP_ID_FIELD) || !isIn(clicked, JerseySlot::GROUP_ID_FIELD);
}

FormationDragging::FormationDragging(const Ref<FormationEditor>& editor)
    : _editor(editor),
      _manager(make<GUIDragManagerClick>(GUIDragManager::DefaultSlot(), false, &canSwitch))
{}

void FormationDragging::constructed()
{
    _manager->funcGetDefaultSlot(
        [self = Weak(this)](const Data* data) { return self ? self->defaultSlot(data) : nullptr; });
    _manager->styleGUIDragManager()->nScaleDragged = 1;
    _manager->styleGUIDragManager()->nScaleTargetSlotOnOver = 1;
    _manager->addEventListener(DragEvent::START_DRAG_EVENT, {this, &FormationDragging::onStartDrag});
    _manager->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &FormationDragging::onStopDrag});
    _manager->addEventListener(DragManagerEvent::SLOT_SELECTED, {this, &FormationDragging::onSlotSelected});
    _manager->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &FormationDragging::onArrival});
}

void FormationDragging::connect(GUIFormationSettings* settings, GUIFormationField* field, GUIElement* panel)
{
    _settings = settings;
    _field = field;
    _panel = panel;
    settings->addEventListener(GUIFormationSettings::PLAYER_SELECTED, {this, &FormationDragging::onPlayerSelected});
    _editor->addEventListener(FormationEditor::VIEW_CHANGED, {this, &FormationDragging::onView});
}

void FormationDragging::destroy() { _manager->destroy(); }

// On the pitch he goes back to where he came from. Beside it he leaves the line-up: into the list, or to nowhere while it is not
// shown.
GUIDragTargetSlot* FormationDragging::defaultSlot(const Data* data) const
{
    const Ref<GUIElement> panel = _panel.get();
    const Ref<GUIFormationSettings> settings = _settings.get();
    if (!panel || !settings)
        return nullptr;
    const bool bOnPitch = QRectF(0, 0, panel->width(), panel->height()).contains(panel->getContent()->mousePosition());
    GUIDragTargetSlot* const from = _manager->slotCurrent();
    if (bOnPitch && (isIn(from, JerseySlot::GROUP_ID_FIELD) || isIn(from, JerseySlot::GROUP_ID_BENCH)))
        return from;
    return settings->playerList()
               ? settings->playerList()->getJerseySlotByPlayerId(static_cast<const Data_player*>(data)->player_id)
               : nullptr;
}

void FormationDragging::onStartDrag()
{
    _editor->show([](FormationEditor::View& view) { view.nPlayerId = 0; });
    if (const Ref<GUIFormationField> field = _field.get())
        if (const auto* player = as<Data_player>(_manager->dragItemCurrent()->data()))
            field->highlightPositionSlots(player->position);
}

void FormationDragging::onStopDrag()
{
    if (const Ref<GUIFormationField> field = _field.get())
        field->highlightPositionSlots();
    onArrival();
}

// Roles are looked at when all have arrived: a captain in the air is still the captain.
void FormationDragging::onArrival()
{
    if (_editor->bIsOpen() && !_manager->bHasItemsOnTheirWay())
        _editor->change([](Data_formation_base& formation) { LineUp::dropLostRoles(formation); });
}

// The player is done with the roles of a starter, whom the next tap shall select again.
void FormationDragging::onView()
{
    const GUIDragTargetSlot* slot = _manager->slotCurrent();
    if (_editor->view().nPlayerId == 0 && !_manager->dragItemCurrent() && isIn(slot, JerseySlot::GROUP_ID_FIELD) &&
        slot->itemData())
        _manager->unselectSlot();
}

void FormationDragging::onSlotSelected(const DragManagerEvent& event)
{
    if (!_manager->slotCurrent())
        _editor->show([](FormationEditor::View& view) { view.nPlayerId = 0; });
    mark(event.slot());
}

void FormationDragging::onPlayerSelected(const GameDataEvent& event)
{
    const Ref<GUIFormationField> field = _field.get();
    const auto* player = as<Data_player>(event.data());
    if (!field || !player || !_editor->bIsOpen())
        return;
    field->highlightPositionSlots();
    if (LineUp::placeOf(_editor->formation(), player->player_id) > 0)
        field->highlightPlayer(player->player_id);
    else
        field->highlightPositionSlots(player->position);
}

void FormationDragging::mark(GUIDragTargetSlot* slot)
{
    const Ref<GUIFormationField> field = _field.get();
    const Ref<GUIFormationSettings> settings = _settings.get();
    if (!field || !settings || !_editor->bIsOpen())
        return;
    field->highlightPositionSlots();
    if (!slot)
        return;
    const Ref<GUIPlayerList>& list = settings->playerList();
    const Ref<Data> data = slot->itemData();
    const auto* player = as<Data_player>(data);
    if (isIn(slot, JerseySlot::GROUP_ID_PLAYERLIST)) {
        if (player)
            field->highlightPositionSlots(player->position);
        return;
    }
    // Whom the next tap moves.
    slot->highlight(true);
    if (player && list) {
        list->selectPlayer(player, true);
    } else if (list) {
        const QString& sPosition = static_cast<const JerseySlot*>(slot)->sPosition();
        list->markPositionSuggestion(Rules::getPositionsOfDoublePosition(sPosition).value(0));
    }
}
