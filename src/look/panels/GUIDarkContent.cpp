/*
 * Gives a content panel square corners, a grey ground and an inner shadow from above, set over the
 * base class's defaults.
 */
#include "look/panels/GUIDarkContent.h"

#include "core/util/UtilsColor.h"

void GUIDarkContent::init()
{
    GUI_KQ_Content::init();
    styleGUIContent()->rounding = Rounding();
    styleGUI_KQ_Content()->colorGradDescrBG.aColor = {UtilsColor::COLOR_DATAGRID_BG_GRAY};
    styleGUI_KQ_Content()->dropShadowInner = {
        .distance = 2, .angle = 90, .color = 0x000000, .alpha = 1, .blurX = 3, .blurY = 3, .quality = 2, .inner = true};
}
