#include "look/controls/GUI_KQ_Button.h"

#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "core/util/MathUtils.h"
#include "core/util/UtilsColor.h"
#include "runtime/time/Tween.h"

// Makes the icon white on a red button, since a dark one could hardly be seen there. On any other it has its own
// colour.
static void showIconOn(bool bRed, GUIImage* icon)
{
    if (!icon)
        return;
    if (bRed)
        icon->colorTransform(tint(UtilsColor::COLOR_WHITE));
    else if (icon->styleGUIImage()->bImageTinted)
        icon->tintImage();
    else
        icon->removeTintingOfImage();
}

void GUI_KQ_Button::init()
{
    constexpr double Radius = 3, Shrink = 0.98;
    GUIButton::init();
    _height = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;
    styleGUIButtonBehavior()->nScalePressed = Shrink;
    styleGUIButton()->rounding.setAll(Radius);
}

void GUI_KQ_Button::build()
{
    GUIButton::build();
    if (_styleGUI_KQ_Button->bEnableDropShadow && Settings::FILTER_ON())
        getContent()->filters({_styleGUI_KQ_Button->dropShadow});
}

void GUI_KQ_Button::drawBackground()
{
    const StyleGUI_KQ_Button& style = *_styleGUI_KQ_Button;
    if (styleGUIButton()->bDrawBG)
        Pen(getBackground())
            .drawButtonBackground(_width, _height, styleGUIButton()->rounding, style.colorGradDescrBG,
                                  style.lineStyleDescrEdge, style.lineStyleDescrOutline);
}

void GUI_KQ_Button::addIcon(const QString& sIcon, const QString& sAlign, bool bHideBG)
{
    if (sIcon.isNull()) {
        if (std::exchange(_bIsIconCentered, false))
            setLabelPosition(styleGUIButton()->nTextMargin, Unset, GUI_Enum_Alignment::CENTER);
        if (imgIcon())
            imgIcon()->clear();
        return;
    }
    GUIButton::addIcon(sIcon, sAlign, bHideBG);
    showIconOn(_bRedColored, imgIcon());
    if (sAlign == GUI_Enum_Alignment::CENTER && txtLabel()->styleGUIText()->sAlign == GUI_Enum_Alignment::CENTER)
        _bIsIconCentered = true;
    placeIconAndLabel();
}

void GUI_KQ_Button::onLabelChanged()
{
    GUIButton::onLabelChanged();
    placeIconAndLabel();
}

void GUI_KQ_Button::placeIconAndLabel()
{
    constexpr double Gap = 6;
    if (!_bIsIconCentered || txtLabel()->sText().isEmpty())
        return;
    // First the label gets all the room that there is, so that its width can be measured.
    setLabelPosition(styleGUIButton()->nTextMargin);
    const double nIcon = imgIcon()->width();
    const double nGroup = nIcon + Gap + txtLabel()->textWidth();
    // A label that is too long for the button gets smaller beside the icon.
    const double nLeft = std::max(MathUtils::round((_width - nGroup) / 2), styleGUIButton()->nTextMargin);
    imgIcon()->move(nLeft);
    setLabelPosition(nLeft + nIcon + Gap, Unset, GUI_Enum_Alignment::LEFT);
}

void GUI_KQ_Button::enable()
{
    GUIButton::enable();
    // The base calls this function while it builds the button, before there is a label.
    if (txtLabel())
        txtLabel()->colorTransform({});
}

void GUI_KQ_Button::disable(const QString& sTooltipDisabled)
{
    GUIButton::disable(sTooltipDisabled);
    // A button that works all the same while it is disabled does not fade.
    if (!bEnabled() && !_bRedColored)
        txtLabel()->colorTransform(tint(UtilsColor::COLOR_BLACK));
}

void GUI_KQ_Button::bRedColored(bool bRed)
{
    _bRedColored = bRed;
    styleGUIButtonBehavior()->bStandardSound = !bRed;
    recolor(bRed, {0xBF2724, 0x9D2517}, 0xA92731);
    showIconOn(bRed, imgIcon());
}

void GUI_KQ_Button::bGreyColored(bool bGrey)
{
    _bGreyColored = bGrey;
    recolor(bGrey, {0xBDBDBD, 0x9E9E9E}, UtilsColor::COLOR_GRAY_MIDDLE);
}

void GUI_KQ_Button::recolor(bool bRecolor, const std::vector<Rgb>& aFace, Rgb nOutline)
{
    const auto green = make<StyleGUI_KQ_Button>();
    _styleGUI_KQ_Button->colorGradDescrBG.aColor = bRecolor ? aFace : green->colorGradDescrBG.aColor;
    _styleGUI_KQ_Button->lineStyleDescrOutline.nColor = bRecolor ? nOutline : green->lineStyleDescrOutline.nColor;
    if (bIsBuilt())
        drawSurface();
}

void GUI_KQ_Button::initFlash(bool bFlash, int nRepeatCount, Rgb nColor)
{
    if (!bFlash)
        return stopFlash();
    if (std::exchange(_bIsFlashing, true))
        return;
    _nFlashRepeatCount = nRepeatCount;
    _nFlashColor = nColor ? nColor : UtilsColor::COLOR_WHITE;
    hightlightFlashAnimation();
}

void GUI_KQ_Button::hightlightFlashAnimation()
{
    constexpr double Strength = 0.6, Pause = 1, FadeIn = 0.4, FadeOut = 1;
    if (_nFlashRepeatCount > 0 && _nFlashCounter++ >= _nFlashRepeatCount)
        return stopFlash();
    tween(this, FadeIn, {TweenTo::tint(_nFlashColor, Strength)}, {.delay = Pause});
    tween(this, FadeOut, {TweenTo::tint(_nFlashColor, 0)}, {.delay = Pause + FadeIn});
    delayedCall(Pause + FadeIn + FadeOut, {this, &GUI_KQ_Button::hightlightFlashAnimation});
}

void GUI_KQ_Button::stopFlash()
{
    if (!std::exchange(_bIsFlashing, false))
        return;
    _nFlashCounter = 0;
    cancelDelayedCall({this, &GUI_KQ_Button::hightlightFlashAnimation});
    // The button may still be moving back from the tap that ended the flashing.
    stopTweens(this);
    scaleX(1);
    scaleY(1);
    colorTransform({});
}
