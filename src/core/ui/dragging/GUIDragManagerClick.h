#pragma once

#include "core/ui/dragging/GUIDragManager.h"

// Items also change places by two taps: the first one selects a slot, the second one on a slot that accepts the item
// moves it. A further tap on the selected slot ends the selection. Each of these steps ends in
// DragManagerEvent::SLOT_SELECTED, with the slot that is selected now, or nullptr. A drag takes the mark off the
// selected slot, which ElementEvent::RESET_EVENT tells.
class GUIDragManagerClick : public GUIDragManager {
public:
    // Forbids moves that the slots themselves would allow.
    using ClickRule = std::function<bool(const GUIDragTargetSlot* slotSelected, const GUIDragTargetSlot* slotClicked)>;

    explicit GUIDragManagerClick(const DefaultSlot& funcGetDefaultSlot = {}, bool bUseHighlighting = true,
                                 const ClickRule& clickRuleFunction = {})
        : GUIDragManager(funcGetDefaultSlot, bUseHighlighting),
          _clickSwitchRuleFunction(clickRuleFunction)
    {}

    // Selects the slot as a tap on it does.
    void setSelection(GUIDragTargetSlot* slot)
    {
        if (!bSlotsLocked())
            selectSlot(slot);
    }
    // Unselects the selected slot; with an argument, only if it is this one.
    void unselectSlot(const GUIDragTargetSlot* refCardSlot = nullptr);
    // Makes the selected slot look unselected, though it stays the current one.
    void resetSelection();

    // Whether taps select slots. If not, slots can neither be selected nor dragged from.
    bool bClickSwitchEnabled() const { return _bClickSwitchEnabled; }
    void bClickSwitchEnabled(bool bEnabled) { _bClickSwitchEnabled = bEnabled; }

protected:
    void selectSlot(GUIDragTargetSlot* slotClicked) override;
    void onSlotPressed(const ElementMouseEvent& event) override;
    void onSlotClicked(const ElementMouseEvent& event) override;
    void resetForDragStart() override { resetSelection(); }

private:
    bool canSwitch(const GUIDragTargetSlot* slotSelected, const GUIDragTargetSlot* slotClicked) const;

    ClickRule _clickSwitchRuleFunction;
    bool _bClickSwitchEnabled = true;
};
