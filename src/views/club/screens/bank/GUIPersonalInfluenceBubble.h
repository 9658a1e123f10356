#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_v_config_bank;

// Tells what the club's economist gets out of the bank.
class GUIPersonalInfluenceBubble : public GUIContextContainer {
public:
    GUIPersonalInfluenceBubble(GUIElement* anchor, const Ref<Data_v_config_bank>& rules)
        : GUIContextContainer(anchor, nullptr, BuildLater),
          _rules(rules)
    {}

protected:
    void init() override;
    void build() override;

private:
    void onStaff();

    const Ref<Data_v_config_bank> _rules;
};
