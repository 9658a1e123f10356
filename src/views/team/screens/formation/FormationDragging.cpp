#include "views/team/screens/formation/FormationDragging.h"

#include "core/events/DragManagerEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "game/records/DataPlayer.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationField.h"
#include "views/team/screens/formation/GUIFormationSettings.h"

using JerseySlot = GUIDragTargetSlotJersey;

// Two starters can't change places by two taps, because a tap on a starter opens his roles.
bool FormationDragging::maySwapByTaps(const GUIDragTargetSlot* selected, const GUIDragTargetSlot* clicked)
{
    return !isIn(selected, JerseySlot::GROUP_ID_FIELD) || !isIn(clicked, JerseySlot::GROUP_ID_FIELD);
}

FormationDragging::FormationDragging(const Ref<FormationEditor>& editor)
    : LineUpDragging(editor, maySwapByTaps),
      _editor(editor)
{}

void FormationDragging::connect(GUIFormationSettings* settings, GUIFormationField* field, GUIElement* panel)
{
    LineUpDragging::connect(field);
    _settings = settings;
    _panel = panel;
    settings->addEventListener(GUIFormationSettings::PLAYER_TAPPED, {this, &FormationDragging::onPlayerTapped});
    settings->addEventListener(GUIFormationSettings::PLAYER_SHOWN, {this, &FormationDragging::onPlayerShown});
    _editor->addEventListener(FormationEditor::VIEW_CHANGED, {this, &FormationDragging::onViewChanged});
}

GUIPlayerListBase* FormationDragging::list() const
{
    const Ref<GUIFormationSettings> settings = _settings.get();
    return settings ? settings->playerList().get() : nullptr;
}

// A footballer of the line-up who is dropped between the places of the panel goes back to his own. Dropped outside the
// panel he leaves the line-up.
bool FormationDragging::goesBackTo(const GUIDragTargetSlot* from) const
{
    const Ref<GUIElement> panel = _panel.get();
    const bool bPlays = isIn(from, JerseySlot::GROUP_ID_FIELD) || isIn(from, JerseySlot::GROUP_ID_BENCH);
    if (!panel || !bPlays)
        return false;
    return QRectF(0, 0, panel->width(), panel->height()).contains(panel->getContent()->mousePosition());
}

// Closes the roles of the selected starter.
void FormationDragging::onStartDrag()
{
    _editor->changeView([](FormationEditor::View& view) { view.nRolesPlayerId = 0; });
    LineUpDragging::onStartDrag();
}

// Passes the roles of footballers on who no longer start. This waits for the end of a move: a captain who is being
// dragged is still the captain.
void FormationDragging::settle() { _editor->endMove(); }

// Deselects a starter when the player has closed his roles, so that the next tap selects him again. If the starter is
// being dragged, he stays selected: the drag itself has closed them.
void FormationDragging::onViewChanged()
{
    const bool bShowsRoles = _editor->view().nRolesPlayerId != 0;
    if (bShowsRoles || manager()->dragItemCurrent())
        return;
    const GUIDragTargetSlot* slot = manager()->slotCurrent();
    const bool bIsStarter = isIn(slot, JerseySlot::GROUP_ID_FIELD) && slot->itemData();
    if (bIsStarter)
        manager()->unselectSlot();
}

// Only shows where the footballer plays, and ends an earlier selection: the next tap moves nobody. On the jersey the
// tap selects him for that, as the drag manager knows already.
void FormationDragging::onPlayerTapped(const GameDataEvent& event)
{
    const auto* player = as<Data_player>(event.data());
    if (!player || !list() || !_editor->bIsOpen())
        return;
    GUIDragTargetSlot* const jersey = list()->getJerseySlotByPlayerId(player->id());
    const bool bOnJersey = jersey && jersey->bIsBelowPointer();
    if (!bOnJersey) {
        manager()->unselectSlot();
        _editor->changeView([](FormationEditor::View& view) { view.nRolesPlayerId = 0; });
    }
    // For a jersey the places of the position are marked already, but not that of somebody who has one.
    if (!bOnJersey || LineUp::placeOf(_editor->formation(), player->id()) > 0)
        markPlaceOf(player);
}

// Shows where the footballer plays whom the list has selected, unless the player has selected somebody himself.
void FormationDragging::onPlayerShown(const GameDataEvent& event)
{
    if (!manager()->slotCurrent())
        markPlaceOf(as<Data_player>(event.data()));
}

// Shows the roles of the selected starter.
void FormationDragging::onSlotSelected(const DragManagerEvent& event)
{
    const GUIDragTargetSlot* slot = manager()->slotCurrent();
    const Ref<Data> starter = isIn(slot, JerseySlot::GROUP_ID_FIELD) ? slot->itemData() : nullptr;
    _editor->changeView([&](FormationEditor::View& view) { view.nRolesPlayerId = starter ? starter->id() : 0; });
    LineUpDragging::onSlotSelected(event);
}
