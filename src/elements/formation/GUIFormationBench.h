#pragma once

#include "game/rules/LineUp.h"
#include "look/panels/GUI_KQ_Container.h"

// The bench beside a pitch, with a row for each of its places.
class GUIFormationBench : public GUI_KQ_Container {
public:
    static constexpr int ROWS = LineUp::Places - LineUp::Starters;

    using GUI_KQ_Container::GUI_KQ_Container;

    // Returns where a row lies in the container. Row 0 is the lowest.
    QRectF row(int nRow) const;
    // Draws a seat in each row, for a team without substitutes.
    void drawEmptySeats();

protected:
    void init() override;
    void build() override;
};
