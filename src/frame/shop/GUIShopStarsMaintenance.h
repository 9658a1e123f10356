#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_stars_shop_maintenance;
class GUIText;

// Says that no stars are sold just now, and for how long.
class GUIShopStarsMaintenance : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Data_v_stars_shop_maintenance& maintenance);

protected:
    void build() override;

private:
    Ref<GUIText> _txtDuration;
    Ref<GUIText> _txtEnd;
};
