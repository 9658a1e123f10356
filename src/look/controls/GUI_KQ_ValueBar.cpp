#include "look/controls/GUI_KQ_ValueBar.h"

#include "core/ui/controls/GUIClickLayer.h"
#include "core/util/Conversion.h"

void GUI_KQ_ValueBar::init()
{
    GUIValueBar::init();
    _height = 14;
    StyleGUIValueBar& style = *styleGUIValueBar();
    style.lineStyleDescrOutline = style.lineStyleDescrValue = {1, 0xA5A5A5};
    style.nSpace = style.lineStyleDescrOutline.nThickness / 2;
    style.colorGradDesrBG = {{0xFFFFFF, 0xDFDFDF}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    style.glowFilterBG = style.glowFilterValue = std::nullopt;
    style.bStraightEdge = true;
}

void GUI_KQ_ValueBar::setValue(double nValue)
{
    StyleGUIValueBar& style = *styleGUIValueBar();
    const StyleGUI_KQ_ValueBar& look = *_styleGUI_KQ_ValueBar;
    const double nShown = getClampedValue(nValue);
    if (look.bAdjustColorByValue) {
        const double nRatio = getRatio(nShown);
        _bIsUnderRatioLimit = nRatio < style.nRatioLimit;
        style.colorGradDesrValue = look.gradientAt(nRatio);
        style.styleGUITextLabel->nColor = style.colorGradDesrValue.aColor.back();
    } else {
        style.colorGradDesrValue = look.colorGradDesrValue;
    }
    if (look.bBuildToolip)
        tellInTooltip(nShown);
    GUIValueBar::setValue(nShown);
}

double GUI_KQ_ValueBar::getClampedValue(double nValue) const
{
    const StyleGUIValueBar& style = *styleGUIValueBar();
    // A value that is not a number counts as the least one.
    return nValue > style.nMinValue ? std::min(nValue, style.nMaxValue) : style.nMinValue;
}

double GUI_KQ_ValueBar::getRatio(double nValue) const
{
    const StyleGUIValueBar& style = *styleGUIValueBar();
    return (nValue - style.nMinValue) / (style.nMaxValue - style.nMinValue);
}

void GUI_KQ_ValueBar::tellInTooltip(double nValue)
{
    const QString sText = Conversion::numberDec(nValue, 1) + u" %"_s;
    if (!_clickLayer) {
        _clickLayer = make<GUIClickLayer>(getContent());
        _clickLayer->styleGUIButtonBehavior()->bPlaySounds = _styleGUI_KQ_ValueBar->bPlaySound;
        _clickLayer->setSize(_width, _height);
        _clickLayer->showToolTip(sText);
    }
    _clickLayer->sTooltip(sText);
}
