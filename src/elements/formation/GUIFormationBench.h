#pragma once

#include "game/rules/LineUp.h"
#include "look/panels/GUI_KQ_Container.h"

// The bench beside a pitch, with a row for each of its places.
class GUIFormationBench : public GUI_KQ_Container {
public:
    static constexpr int ROWS = LineUp::Places - LineUp::Starters;

    using GUI_KQ_Container::GUI_KQ_Container;

    // Returns the place of a row in the container, counted from below.
    QRectF row(int nRow) const;
    // Draws seats for a team that has nobody there.
    void drawSeats();

protected:
    void init() override;
    void build() override;
};
