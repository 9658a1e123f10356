#include "controls/GUI_KQ_CheckBox.h"

#include "container/GUIDarkContent.h"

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
