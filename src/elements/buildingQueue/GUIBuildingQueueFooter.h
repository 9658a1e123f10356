#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIDragTargetSlotBuilding;

// Tells members that two jobs run at a time, and all others how they get there. A player who becomes a member sees it
// at once.
class GUISecondBuilderBox : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

protected:
    void build() override;

private:
    void showState();
    void buildOffer();
    void leadToShop();

    Ref<GUIElement> _state;
    bool _bIsMember = false;
};

// The place where the player throws jobs away.
class GUIJobTrash : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    // Shows whether the job under the finger would be lost here.
    void warn(bool bWarn);
    const Ref<GUIDragTargetSlotBuilding>& slot() const { return _slot; }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUI_KQ_Content> _panel;
    Ref<GUIDragTargetSlotBuilding> _slot;
};
