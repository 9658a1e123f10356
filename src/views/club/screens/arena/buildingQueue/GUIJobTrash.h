#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIDragTargetSlotBuilding;

// The place where the player drops a job to give it up. Its window sends the order when one has landed in slot().
class GUIJobTrash : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Turns the trash red, or back: red says that the job under the finger will be given up.
    void warn(bool bWarn);
    const Ref<GUIDragTargetSlotBuilding>& slot() const { return _slot; }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUI_KQ_Content> _panel;
    Ref<GUIDragTargetSlotBuilding> _slot;
};
