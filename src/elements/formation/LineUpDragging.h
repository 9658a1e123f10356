#pragma once

#include "core/ui/dragging/GUIDragManagerClick.h"

class Data_v_player_master;
class DragManagerEvent;
class GUIFormationPitch;
class GUIPlayerListBase;
class GameDataEvent;
class LineUpEditor;

// Lets the player drag footballers from the list into a line-up, and from place to place there. It marks the places for
// the position of a footballer who is dragged or selected. Derived classes add the rules of their line-up.
class LineUpDragging : public EventDispatcher {
public:
    const Ref<GUIDragManagerClick>& manager() const { return _manager; }
    void destroy();

protected:
    LineUpDragging(const Ref<LineUpEditor>& editor, const GUIDragManagerClick::ClickRule& canSwitch);
    void constructed() override;

    void connect(GUIFormationPitch* pitch);
    // Returns the list of footballers; nullptr while it is not shown.
    virtual GUIPlayerListBase* list() const = 0;
    // Whether the list shows the row of a footballer who is chosen on the pitch, and for an empty place those who could
    // play there.
    virtual bool bListFollowsPitch() const { return true; }
    // Whether a footballer from that slot returns to it when he is dropped where no slot takes him. Otherwise he goes
    // into the list.
    virtual bool goesBackTo(const GUIDragTargetSlot* from) const = 0;

    // Called after a move, when no footballer is dragged or on his way any more.
    virtual void settle();

    virtual void onStartDrag();
    virtual void onStopDrag();
    virtual void onSlotSelected(const DragManagerEvent& event);
    // Called for a tap anywhere in a row of the list.
    void onPlayerTapped(const GameDataEvent& event);

    // Marks the footballer's place, or all places of his position if he has none; nullptr ends that.
    void markPlaceOf(const Data_v_player_master* player);

    // Whether the slot is on the pitch, on the bench or in the list: one of GUIDragTargetSlotJersey's groups.
    static bool isIn(const GUIDragTargetSlot* slot, const QString& sGroupId);

private:
    static bool standsForPlace(const GUIDragTargetSlot* slot);
    // Returns where a footballer goes whom no slot takes.
    GUIDragTargetSlot* defaultSlot(const Data* data) const;
    void onArrival();

    const Ref<LineUpEditor> _editor;
    const Ref<GUIDragManagerClick> _manager;
    Weak<GUIFormationPitch> _pitch;
};
