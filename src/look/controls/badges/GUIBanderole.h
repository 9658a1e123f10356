#pragma once

#include "look/controls/badges/GUICornerBadge.h"

class StyleGUIBanderole : public StyleGUICornerBadge {
public:
    StyleGUIBanderole() { nTextSize = StyleGUIText::STD_L; }

    // How far the text lies off the ribbon's middle, away from the corner.
    double yOffset = 0;
};

// A ribbon across the corner, with the text along it.
class GUIBanderole : public GUICornerBadge {
public:
    // How much of the upper edge the ribbon covers, as a share of the badge's width. It covers as much of the right
    // edge.
    static constexpr double PERCENTAGE_SIZE = 0.6;

    GUIBanderole(Sprite* spParent, const QString& sText) : GUICornerBadge(spParent, sText) {}

    const Ref<StyleGUIBanderole>& styleGUIBanderole() const { return _styleGUIBanderole; }

protected:
    StyleGUICornerBadge* style() const override { return _styleGUIBanderole; }
    void placeText(GUIText* txtBadge) override;
    void drawBackground(Pen& pen) const override;

private:
    double coveredEdge() const { return std::floor(PERCENTAGE_SIZE * _width + 0.5); }

    Ref<StyleGUIBanderole> _styleGUIBanderole = make<StyleGUIBanderole>();
};
