#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class Data_v_player;
class GUIDataGrid;

// A footballer's five skills and his experience, each in the colour of its change in the last week.
class GUIPlayerSkills : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The gains in keeping, tackling, playmaking, wing play, scoring and experience.
    using Gains = std::array<double, 6>;

    void update(const Data_v_player& player) { showStatDiff(player, {}); }
    // Shows what each skill was before the footballer's latest gain, and the gain beside it.
    void showStatDiff(const Data_v_player& player, const Gains& gains);

protected:
    void build() override;

private:
    Ref<GUIDataGrid> _table;
};
