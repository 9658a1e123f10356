#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"

#include <numbers>

class GUIText;
class Pen;
class Shape;

class StyleGUICornerBadge : public Object {
public:
    quint32 nTextSize = StyleGUIText::STD;
    // The gradient from the badge's corner inwards.
    ColorGradientDescriptor colorGradDescrBG = {
        {UtilsColor::COLOR_OFFER_RED1, UtilsColor::COLOR_OFFER_RED2}, {1, 1}, {0, 255}, 3 * std::numbers::pi / 4};
    LineStyleDescriptor lineStyleDescrEdge = {1, 0xFFFFFF, 0.7};
    // Whether the badge casts a shadow, which is drawn only while the player has filters on.
    bool bDrawShadowEffect = true;
    DropShadowFilter filterShadow = {
        .distance = 2, .angle = 90, .color = 0, .alpha = 0.5, .blurX = 0, .blurY = 6, .strength = 1, .quality = 2};
};

// Marks the top right corner of what it lies on with a colour and a few letters. This is the base: a class that derives
// from it chooses the shape, such as a triangle, and how the text lies on it.
class GUICornerBadge : public GUIElement {
public:
    // Changes the text, once the badge is built; until then the constructor's counts.
    void setText(const QString& sText);
    void setColor(const ColorGradientDescriptor& colorGradDescr);

protected:
    GUICornerBadge(Sprite* spParent, const QString& sText) : GUIElement(spParent), _sText(sText) {}

    void build() override;

    virtual StyleGUICornerBadge* style() const = 0;
    virtual void placeText(GUIText* txtBadge) = 0;
    virtual void drawBackground(Pen& pen) const = 0;

    // Turns the text clockwise, and puts its middle at this point. yOffset then moves it at a right angle to its lines,
    // towards the next line.
    static void turnText(GUIText* txtBadge, double nDegrees, const QPointF& middle, double yOffset);

private:
    void drawBackground();

    QString _sText;
    Ref<Shape> _shBG;
    Ref<GUIText> _txtBadge;
};
