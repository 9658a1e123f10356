#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_v_player;
class GUIDataGrid;

// A player's five skills and his experience, each in the colour of its change.
class GUIPlayerSkills : public GUIElement {
public:
    using GUIElement::GUIElement;

    void update(const Data_v_player& player);

protected:
    void build() override;

private:
    Ref<GUIDataGrid> _table;
};
