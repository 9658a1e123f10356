#include "views/youth/screens/youthFormation/YouthFormationDragging.h"

#include "core/events/GameDataEvent.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/youth/GUIYouthPlayerList.h"
#include "game/records/DataPlayer.h"
#include "views/youth/screens/youthFormation/GUIYouthFormationField.h"
#include "views/youth/screens/youthFormation/GUIYouthFormationSelectionContainer.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

using JerseySlot = GUIDragTargetSlotJersey;

// Whether two taps let the footballers of two slots change places. An empty place is filled only by a drag.
static bool canSwitchByTaps(const GUIDragTargetSlot* selected, const GUIDragTargetSlot* clicked)
{
    return selected->itemData() && clicked->itemData();
}

YouthFormationDragging::YouthFormationDragging(const Ref<YouthFormationEditor>& editor)
    : LineUpDragging(editor, &canSwitchByTaps)
{}

void YouthFormationDragging::connect(GUIYouthFormationSelectionContainer* selection, GUIYouthFormationField* field)
{
    LineUpDragging::connect(field);
    _selection = selection;
    // A tap on a row is handled by the base class.
    selection->addEventListener(GUIYouthFormationSelectionContainer::PLAYER_TAPPED,
                                {this, &YouthFormationDragging::onPlayerTapped});
}

GUIPlayerListBase* YouthFormationDragging::list() const
{
    const Ref<GUIYouthFormationSelectionContainer> selection = _selection.get();
    return selection ? selection->playerList().get() : nullptr;
}

// Who is dropped where no slot takes him goes back to the pitch, if he was there. All others go into the list.
bool YouthFormationDragging::goesBackTo(const GUIDragTargetSlot* from) const
{
    return isIn(from, JerseySlot::GROUP_ID_FIELD);
}

void YouthFormationDragging::onStartDrag()
{
    // A footballer from the pitch stays there, even if he is dropped on the list.
    withdrawList(isIn(manager()->slotCurrent(), JerseySlot::GROUP_ID_FIELD));
    LineUpDragging::onStartDrag();
}

void YouthFormationDragging::onStopDrag()
{
    withdrawList(false);
    LineUpDragging::onStopDrag();
}

void YouthFormationDragging::withdrawList(bool bWithdraw)
{
    if (std::exchange(_bIsListWithdrawn, bWithdraw) == bWithdraw || !list())
        return;
    for (const GUIPlayerListBase::Player& player : list()->getCurrentPlayerData()) {
        GUIDragTargetSlotJersey* const slot = list()->getJerseySlotByPlayerId(player->id());
        if (bWithdraw)
            manager()->removeTargetSlot(slot);
        else
            manager()->addTargetSlot(slot);
    }
}
