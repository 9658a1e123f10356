#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_v_torvel_1on1_ladder_rank;
class GUI_KQ_Button;

// What can be done with a club of the ladder: visit or challenge it.
class GUIContext1on1LadderOptions : public GUIContextContainer {
public:
    GUIContext1on1LadderOptions(GUIElement* element, KQSprite* layer, const Value& rank);

protected:
    void constructed() override;
    void build() override;

private:
    void onProfile();
    void onChallenge();

    const Ref<Data_v_torvel_1on1_ladder_rank> _rank;
};
