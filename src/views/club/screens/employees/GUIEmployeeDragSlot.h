#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

class Data_employee;

// A place for somebody who can be trained: in the list of all, or in the training.
class GUIEmployeeDragSlot : public GUIDragTargetSlot {
public:
    // Makes a slot. In the list each one belongs to an employee, its owner.
    explicit GUIEmployeeDragSlot(Sprite* spParent, const Ref<Data_employee>& owner = nullptr)
        : GUIDragTargetSlot(spParent),
          _owner(owner)
    {}

    const Ref<Data_employee>& owner() const { return _owner; }
    Ref<Data_employee> employee() const;
    bool checkPolicy(const GUIDragItem* item) const override;
    void highlight(bool bHighlight) override;

protected:
    void drawBackground() override;
    void buildItem(KQSprite* spAnchorItem) override;

private:
    const Ref<Data_employee> _owner;
};
