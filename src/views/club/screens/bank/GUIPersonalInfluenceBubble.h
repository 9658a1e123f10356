#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_v_config_bank;

// Tells how much better the bank's rates are because of the club's economist.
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
    void buildInfluences(bool bHasEconomist);
    void onStaff();

    const Ref<Data_v_config_bank> _rules;
};
