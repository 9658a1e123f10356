#pragma once

#include "core/ui/dragging/GUIDragTargetSlot.h"

class GUIDragItemJersey;
class Shape;

// A place for one footballer in a line-up or in a list, outlined as a shirt in the colours of the position that it
// stands for.
class GUIDragTargetSlotJersey : public GUIDragTargetSlot {
public:
    static constexpr Literal GROUP_ID_FIELD = u"field";
    static constexpr Literal GROUP_ID_BENCH = u"bench";
    static constexpr Literal GROUP_ID_PLAYERLIST = u"playerlist";

    using GUIDragTargetSlot::GUIDragTargetSlot;

    // Sets the width or the height; the other one follows.
    void setSize(double w = Unset, double h = Unset) override;

    // Sets the slot's position, or two: "mid/off". Slots of a list have none, and no outline.
    void setPosition(const QString& sPosition);
    const QString& sPosition() const { return _sPosition; }

    // Whether the slot glows while it could take what is dragged or selected.
    bool bGlowsAsTarget = true;
    void highlight(bool bHighlight = true) override;
    // Lets the slot glow in any case, until highlight() is called: its footballer is the one whom the next tap moves.
    void markSelected() { glow(true); }

    GUIDragItemJersey* jerseyItem() const;

    // One of the groups above: where the slot is.
    QString sGroupId;
    // Where the slot lies across the pitch. The strength of the footballer in it depends on that.
    int nTypePosX = 0;

protected:
    void init() override;
    void buildItem(KQSprite* spAnchorItem) override;

private:
    void drawHalf(bool bRight, Rgb nColor);
    void drawContour();
    void glow(bool bGlow);

    QString _sPosition;
    // The shirt in the position's colours, and the white line around it.
    Ref<Shape> _shOutline;
    Ref<Shape> _shContour;
};
