#include "views/team/screens/formation/FormationDragging.h"

#include "core/events/DragManagerEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/playerlist/GUIPlayerList.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationField.h"
#include "views/team/screens/formation/GUIFormationSettings.h"

using JerseySlot = GUIDragTargetSlotJersey;

FormationDragging::FormationDragging(const Ref<FormationEditor>& editor)
    : LineUpDragging(editor,
                     [](const GUIDragTargetSlot* selected, const GUIDragTargetSlot* clicked) {
                         // Two starters don't change places by two taps, for a tap on one also opens his roles.
                         return !isIn(selected, JerseySlot::GROUP_ID_FIELD) ||
                                !isIn(clicked, JerseySlot::GROUP_ID_FIELD);
                     }),
      _editor(editor)
{}

void FormationDragging::connect(GUIFormationSettings* settings, GUIFormationField* field, GUIElement* panel)
{
    LineUpDragging::connect(field);
    _settings = settings;
    _panel = panel;
    settings->addEventListener(GUIFormationSettings::PLAYER_TAPPED, {this, &FormationDragging::onPlayerTapped});
    _editor->addEventListener(FormationEditor::VIEW_CHANGED, {this, &FormationDragging::onViewChanged});
}

GUIPlayerListBase* FormationDragging::list() const
{
    const Ref<GUIFormationSettings> settings = _settings.get();
    return settings ? settings->playerList().get() : nullptr;
}

// Whether a footballer who is dropped in no place goes back to where he was. Above the panel he does; beside it he
// leaves the line-up, for the list if that is shown.
bool FormationDragging::goesBackTo(const GUIDragTargetSlot* from) const
{
    const Ref<GUIElement> panel = _panel.get();
    return panel && QRectF(0, 0, panel->width(), panel->height()).contains(panel->getContent()->mousePosition()) &&
           (isIn(from, JerseySlot::GROUP_ID_FIELD) || isIn(from, JerseySlot::GROUP_ID_BENCH));
}

void FormationDragging::onStartDrag()
{
    _editor->show([](FormationEditor::View& view) { view.nPlayerId = 0; });
    LineUpDragging::onStartDrag();
}

// Takes the roles from footballers who no longer start. This waits for the end of a move: a captain who is being
// dragged is still the captain.
void FormationDragging::settle()
{
    _editor->change([](Data_formation_base& formation) { LineUp::dropLostRoles(formation); });
}

// Deselects a starter when the player is done with his roles, so that the next tap selects him again.
void FormationDragging::onViewChanged()
{
    const GUIDragTargetSlot* slot = manager()->slotCurrent();
    if (_editor->view().nPlayerId == 0 && !manager()->dragItemCurrent() && isIn(slot, JerseySlot::GROUP_ID_FIELD) &&
        slot->itemData())
        manager()->unselectSlot();
}

// Shows the roles of the selected starter.
void FormationDragging::onSlotSelected(const DragManagerEvent& event)
{
    const GUIDragTargetSlot* slot = manager()->slotCurrent();
    const Ref<Data> starter = isIn(slot, JerseySlot::GROUP_ID_FIELD) ? slot->itemData() : nullptr;
    _editor->show([&](FormationEditor::View& view) { view.nPlayerId = starter ? starter->id() : 0; });
    LineUpDragging::onSlotSelected(event);
}
