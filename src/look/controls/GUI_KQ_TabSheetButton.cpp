#include "look/controls/GUI_KQ_TabSheetButton.h"

#include "core/drawing/Pen.h"
#include "core/pools/KQSprite.h"
#include "core/storage/Settings.h"

void GUI_KQ_TabSheetButton::init()
{
    GUITabSheetButton::init();
    styleGUIButtonBehavior()->nScalePressed = 1;
    styleGUIButtonBehavior()->colorTransformRollOver = styleGUIButtonBehavior()->colorTransformHighlight = {};
    StyleGUITabSheetButton& style = *styleGUITabSheetButton();
    style.nColorText = UtilsColor::COLOR_INFOCONTAINER_TITLEBAR;
    style.nColorTextHighlight = UtilsColor::COLOR_WHITE;
    style.styleGUIText->bBold = true;
}

void GUI_KQ_TabSheetButton::drawHighlight(KQSprite* spBgHighlight)
{
    Pen(spBgHighlight)
        .drawRoundRect(0, 0, _width, _height, styleGUITabSheetButton()->rounding,
                       _styleGUI_KQ_TabSheetButton->colorGradDescrHighlight);
    glow(spBgHighlight);
}

void GUI_KQ_TabSheetButton::glow(KQSprite* spBgHighlight)
{
    if (Settings::FILTER_ON())
        spBgHighlight->filters(
            {GlowFilter{.color = 0, .alpha = 0.3, .blurX = 3, .blurY = 3, .strength = 2, .quality = 1, .inner = true}});
}
