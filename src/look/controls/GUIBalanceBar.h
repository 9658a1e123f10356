#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

#include <array>
#include <numbers>

class GUIClickTooltip;
class GUIImage;
class GUIText;

class StyleGUIBalanceBar : public Object {
public:
    // The values at the two ends. 0 always stands in the middle, so the halves may have different scales.
    qint32 nMinUnit = -30;
    qint32 nMaxUnit = 30;

    bool bShowImages = true;
    quint32 nImgWidth = 18;
    quint32 nImgHeight = 18;
    QString sImgUrlLeft = u"icons/line_up_style_defense.swf"_s;
    QString sImgUrlRight = u"icons/line_up_style_offense.swf"_s;

    // The caption between the icons.
    bool bShowText = true;
    quint32 nTxtLabelHeight = 20;
    quint32 nTxtLabelWidth = 100;
    bool bBoldLabelText = true;
    quint32 nLabelTextSize = 12;
    Rgb nLabelColor = UtilsColor::COLOR_DATAGRID_BG_GRAY;

    quint32 nPadding = 6;
    bool bDrawBoxAroundBar = true;
    quint32 nHeightBalanceBar = 21;
    quint32 nRounding = 2;
    Rgb nOutlineColor = UtilsColor::COLOR_GRAY_MIDDLE;
    // The gradient is turned by half a turn, so its first colour is on the right.
    ColorGradientDescriptor colorGradientDescrBackground = {
        {UtilsColor::COLOR_RED_BALANCE_BAR2, UtilsColor::COLOR_RED_BALANCE_BAR1, UtilsColor::COLOR_GREY_BALANCE_BAR,
         UtilsColor::COLOR_BLUE_BALANCE_BAR2, UtilsColor::COLOR_BLUE_BALANCE_BAR1},
        {1, 1, 1, 1, 1},
        {0, 64, 128, 192, 255},
        std::numbers::pi};

    // The marks of the scale. The middle one has the full nHeightIndicators. The first and the last stand
    // nIndicatorPercentOffset of the bar's length from its ends.
    quint32 nHeightIndicators = 6;
    quint32 nWidthIndicators = 2;
    double nIndicatorPercentOffset = 0.02;

    // The arrow and its value.
    quint32 nArrowSize = 10;
    quint32 nTxtValueWidth = 20;
    quint32 nTxtValueHeight = 15;
    quint32 nValueTextSize = 11;
    Rgb nColorBGValue = UtilsColor::COLOR_GRAY_DARK;
    // Whether the number below the arrow has its sign. Without it, -5 is written as 5.
    bool bShowNegativeValues = false;

    bool bShowTooltip = false;
};

// A bar that shows where a value lies between two opposites, such as defence and attack. Its height comes from its
// style: setSize() only needs a width.
class GUIBalanceBar : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the caption, if the style has one.
    void setText(const QString& sText);
    // Moves the arrow to the value. Below the arrow stands the label or, without one, the value itself. Without
    // sTooltipText the tooltip keeps its last text.
    void setValue(int nValue, const QString& sLabelValue = {}, const QString& sTooltipText = {});

    const Ref<GUIImage>& imgLeft() const { return _imgLeft; }
    const Ref<GUIImage>& imgRight() const { return _imgRight; }
    // Returns the caption.
    const Ref<GUIText>& txtUnit() const { return _txtUnit; }
    const Ref<StyleGUIBalanceBar>& styleGUIBalanceBar() const { return _styleGUIBalanceBar; }

protected:
    void build() override;

private:
    Ref<GUIImage> makeImage(double x, const QString& sImage);
    void buildBar();
    void buildArrow();
    void buildTooltip();
    // Returns the x of a mark that would stand at that value.
    int positionOf(int nValue) const;
    void onTap();

    Ref<StyleGUIBalanceBar> _styleGUIBalanceBar = make<StyleGUIBalanceBar>();
    Ref<GUIImage> _imgLeft;
    Ref<GUIImage> _imgRight;
    Ref<GUIText> _txtUnit;
    Ref<KQSprite> _spBar;
    Ref<KQSprite> _spArrow;
    Ref<GUIText> _txtValue;
    Ref<GUIClickTooltip> _tooltip;
    // The x of the marks, from the left, and their y.
    std::array<int, 5> _arrIndicators = {};
    int _nIndicatorsY = 0;
    // How far to the left of a mark the arrow's node begins when the arrow points at the middle of that mark.
    int _nArrowOffsetX = 0;
};
