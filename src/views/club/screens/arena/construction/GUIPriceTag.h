#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"

class GUIImage;
class GUIText;

// Shows money, stars or both on one line. It is as large as what it shows.
class GUIPriceTag : public GUIElement {
public:
    // The usual colour of a price.
    static constexpr Rgb NORMAL = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;

    // Makes a tag whose texts begin with a copy of this style.
    GUIPriceTag(Sprite* spParent, const Ref<StyleGUIText>& style, double nStarSize);

    // Shows a price. A null text leaves its part out.
    void setPrice(const QString& sMoney, const QString& sStars);
    // Sets the colours of both numbers. The star icon gets that of the stars.
    void setColors(Rgb nMoney, Rgb nStars);
    // Gives the star icon a colour of its own.
    void setStarColor(Rgb nColor);
    // Draws a line through the price, since there is a new one.
    void strikeOut();

    bool hasStars() const { return _bHasStars; }
    const Ref<GUIText>& txtStars() const { return _txtStars; }
    const Ref<GUIText>& txtMoney() const { return _txtMoney; }

protected:
    void init() override;

private:
    Ref<StyleGUIText> _style;
    double _nStarSize;
    bool _bHasStars = false;
    Ref<GUIText> _txtMoney;
    Ref<GUIText> _txtPlus;
    Ref<GUIText> _txtStars;
    Ref<GUIImage> _imgStar;
};
