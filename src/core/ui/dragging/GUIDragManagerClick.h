#pragma once

#include "core/ui/dragging/GUIDragManager.h"

// A drag manager with which items can also be moved by two taps: one on their slot, which selects it, and one on a slot
// that accepts the item. A second tap on the selected slot ends the selection. After each tap
// DragManagerEvent::SLOT_SELECTED tells which slot is selected now, or nullptr. When a drag begins, the selected slot
// no longer looks selected, and ElementEvent::RESET_EVENT tells so.
class GUIDragManagerClick : public GUIDragManager {
public:
    // Whether the second tap may move the item, if the slots themselves allow it.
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
    // Ends the selection; with an argument, only if that slot is the selected one. The slot keeps its look.
    void unselectSlot(const GUIDragTargetSlot* onlyIf = nullptr);
    // Lets the selected slot look unselected. It stays the current slot.
    void resetSelection();

    // Whether slots can be selected, and dragged from.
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
