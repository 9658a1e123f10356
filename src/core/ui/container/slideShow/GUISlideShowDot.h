#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/controls/behavior/GUIButtonBehavior.h"

#include <numbers>

class GUIImage;
class Shape;

class StyleGUISlideShowDot : public Object {
public:
    // Whether a picture takes the place of the drawn dot.
    bool bUseIcon = false;
    Rgb nColorBackground = 0x444444;
    ColorGradientDescriptor colorGradientDescrBackground = {
        {0xFFFFFF, 0xFFFFFF}, {0.35, 0}, {0, 200}, std::numbers::pi / 2};
    ColorGradientDescriptor colorGradientDescrHighlight = {
        {0xA0E50D, 0xA0E50D}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    Rgb nColorIconSelectable = 0x999999;
    Rgb nColorIconSelected = 0xA0E50D;
    // The shadow of the picture, drawn only while the player has filters on.
    DropShadowFilter dropShadowFilterIcon = {.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 2, .blurY = 2};
};

// A dot that stands for one slide. The selected one stays switched on: if a tap switched it off, a quick second one on
// its neighbour would be lost.
class GUISlideShowDot : public GUIButtonBehavior {
public:
    using GUIButtonBehavior::GUIButtonBehavior;

    // Adds the picture, for a dot with bUseIcon.
    void addIcon(const QString& sIconUrl);
    void select(bool bSelect = true);

    const Ref<StyleGUISlideShowDot>& styleGUISlideShowDot() const { return _styleGUISlideShowDot; }

protected:
    void init() override;
    void build() override;

private:
    Ref<StyleGUISlideShowDot> _styleGUISlideShowDot = make<StyleGUISlideShowDot>();
    Ref<Shape> _shHighlight;
    Ref<GUIImage> _imgIcon;
};
