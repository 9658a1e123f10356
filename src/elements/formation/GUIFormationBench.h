#pragma once

#include "game/rules/LineUp.h"
#include "look/panels/GUI_KQ_Container.h"

class Pen;

// The bench beside a pitch, with a row for each of its places.
class GUIFormationBench : public GUI_KQ_Container {
public:
    static constexpr int ROWS = LineUp::Places - LineUp::Starters;

    using GUI_KQ_Container::GUI_KQ_Container;

    // Returns where a row lies in the container. Row 0 is the lowest.
    QRectF row(int nRow) const;

protected:
    void init() override;
    void build() override;
    virtual void drawRow(Pen& pen, int nRow) const;
};

// The bench of the youth team, which has no substitutes: each row has an empty seat, and a tap says why.
class GUIYouthFormationBench : public GUIFormationBench {
public:
    using GUIFormationBench::GUIFormationBench;

protected:
    void init() override;
    void build() override;
    void drawRow(Pen& pen, int nRow) const override;
};
