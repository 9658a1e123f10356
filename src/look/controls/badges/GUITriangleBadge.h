#pragma once

#include "look/controls/badges/GUICornerBadge.h"

class StyleGUITriangleBadge : public StyleGUICornerBadge {
public:
    // The text's angle in degrees. A text that is not turned stands in the middle of the height.
    double nTextRotation = 0;
    // How far the text is moved from the middle, towards where its next line would be.
    double nTextOffsetY = -6;
    double nCornerRounding = 0;

    // A line below the upper edge, and how far it stays away from the upper, the left and the right edge.
    bool bShowHighlight = false;
    double nHighlightOffsetY = 1;
    double nHighlightOffsetX1 = 1;
    double nHighlightOffsetX2 = 1;
};

// A triangle that fills the upper right corner, with room for a letter: "%" on a tile of the shop.
class GUITriangleBadge : public GUICornerBadge {
public:
    GUITriangleBadge(Sprite* spParent, const QString& sText) : GUICornerBadge(spParent, sText) {}

    const Ref<StyleGUITriangleBadge>& styleGUITriangleBadge() const { return _styleGUITriangleBadge; }

protected:
    StyleGUICornerBadge* style() const override { return _styleGUITriangleBadge; }
    void placeText(GUIText* txtBadge) override;
    void drawBackground(Pen& pen) const override;

private:
    Ref<StyleGUITriangleBadge> _styleGUITriangleBadge = make<StyleGUITriangleBadge>();
};
