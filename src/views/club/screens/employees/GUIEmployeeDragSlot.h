#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

class Data_employee;

// A place for somebody who can be trained. There is one for each employee in the list, and one in the training.
class GUIEmployeeDragSlot : public GUIDragTargetSlot {
public:
    // Makes a slot. Those in the list have an owner, and take nobody else.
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
