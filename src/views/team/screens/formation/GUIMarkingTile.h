#pragma once

#include "look/controls/GUIImageLabelTile.h"

class GUIField;

// One of the two ways to mark the opponents, with a drawing and a description.
class GUIMarkingTile : public GUIImageLabelTile {
public:
    static constexpr Literal MARKING_MAN = u"man";
    static constexpr Literal MARKING_ZONE = u"zone";

    using GUIImageLabelTile::GUIImageLabelTile;

    void setMarkingData(const QString& sMarking);

    // Where the headline stands: "right" of the pitch, or at the "top" of the tile. Counts only before setSize().
    QString sHeadlinePosition = GUI_Enum_Alignment::RIGHT;

protected:
    void init() override;
    void build() override;

private:
    // Places the headline, which ends before nRightMargin, and draws a dotted line below it at y = nRule.
    void layOut(double x, double y, double nRule, double nRightMargin);

    Ref<GUIField> _field;
    Ref<GUIText> _txtDescription;
};
