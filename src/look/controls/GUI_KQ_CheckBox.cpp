#include "look/controls/GUI_KQ_CheckBox.h"

#include "look/panels/GUIDarkContent.h"

void GUI_KQ_CheckBox::init()
{
    GUICheckBox::init();
    _width = _height = STANDARD_SIZE;
    StyleGUICheckBox& style = *styleGUICheckBox();
    style.colorGradDescrBG.aColor = {0x878787};
    style.styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
    style.styleGUITextLabel->bBold = true;
    style.lineStyleCheckMark = {0.5, 0xFFFFFF};
    style.colorGradDescrCheckMark = {{0xFFFFFF}, {1}, {0}};
    style.rounding = Rounding();
    style.nMarginIcon = 3;
    _contentBackground = make<GUIDarkContent>(getContent());
}

void GUI_KQ_CheckBox::build()
{
    _contentBackground->setSize(_width, _height);
    GUICheckBox::build();
}

void GUI_KQ_CheckBox::drawBackground()
{
    constexpr double ShadowAlpha = 0.5;
    const StyleGUICheckBox& style = *styleGUICheckBox();
    StyleGUI_KQ_Content& panel = *_contentBackground->styleGUI_KQ_Content();
    panel.colorGradDescrBG = bEnabled() ? style.colorGradDescrBG : style.colorGradDescrBGDisable;
    if (panel.dropShadowInner)
        panel.dropShadowInner->alpha = ShadowAlpha;
    _contentBackground->styleGUIContent()->rounding = style.rounding;
    _contentBackground->redrawBackground();
}

Ref<GUI_KQ_Content> GUI_KQ_CheckBox::makeHighlight(const ColorGradientDescriptor& colorGradDescr,
                                                   const LineStyleDescriptor& lineStyleDescrOutline)
{
    const auto highlight = make<GUI_KQ_Content>(_contentBackground->getContainer());
    highlight->styleGUIContent()->rounding = styleGUICheckBox()->rounding;
    highlight->styleGUI_KQ_Content()->colorGradDescrBG = colorGradDescr;
    highlight->styleGUI_KQ_Content()->lineStyleDescrOutline = lineStyleDescrOutline;
    highlight->setSize(_width, _height);
    highlight->hide();
    return highlight;
}
