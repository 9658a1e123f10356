#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_v_torvel_1on1_ladder_rank;
class GUI_KQ_Button;

// The bubble beside a club of the ladder, with buttons to visit and to challenge it.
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
