#include "look/controls/GUI_KQ_ScrollBar.h"

#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/util/UtilsColor.h"

void GUI_KQ_ScrollBar::init()
{
    GUIScrollBar::init();
    StyleGUIScrollBar& style = *styleGUIScrollBar();
    style.nScaleThumbOnRollOver = 1.2;
    style.glowFilterDragging->color = 0x777777;
    style.glowFilterDragging->alpha = Settings::ALPHA_ON() ? 0.5 : 1;
}

void GUI_KQ_ScrollBar::drawBackground(KQSprite* spBG)
{
    // Only the corners at the right are round.
    const Rounding& rounding = styleGUIScrollBar()->rounding;
    Pen(spBG).drawRoundRect(0, 0, _width, _height, Rounding(0, rounding.nTR, 0, rounding.nBR), 0xBBBBBB);
}

void GUI_KQ_ScrollBar::drawThumb(KQSprite* spThumb)
{
    const QRectF box = thumbBox();
    Pen(spThumb).drawRoundRect(box.x(), box.y(), box.width(), box.height(), Rounding(5, 5, 5, 5),
                               UtilsColor::COLOR_GRAY_MIDDLE);
}
