#include "look/panels/GUI_KQ_TabSheet.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/util/UtilsColor.h"

Ref<StyleGUITabSheet> GUI_KQ_TabSheet::createStyle()
{
    Ref<StyleGUITabSheet> style = make<StyleGUITabSheet>();
    style->nThicknessTabBarOutline = 1;
    style->colorDescrTabBarOutLine = {UtilsColor::COLOR_CONTAINER_OUTLINE_GRAY, 1};
    for (Rgb& nColor : style->colorGradDescrTabBarBg.aColor)
        nColor = 0xF5F5F5;
    return style;
}

void GUI_KQ_TabSheet::select(int nIndex, bool bInitialSelect, bool bDispatchChangeEvent)
{
    if (!getTabButton(nIndex))
        return;
    const auto change = [this](int nTab, const QStringList& icons) {
        if (const QString sIcon = icons.value(nTab); nTab >= 0 && !sIcon.isEmpty())
            loadTabIcon(nTab, sIcon);
    };
    change(nCurrentTabIndex(), _styleGUI_KQ_TabSheet->aIconsUnselected);
    change(nIndex, _styleGUI_KQ_TabSheet->aIconsSelected);
    GUITabSheet::select(nIndex, bInitialSelect, bDispatchChangeEvent);
}

void GUI_KQ_TabSheet::loadTabIcon(int nIndex, const QString& sUrl)
{
    auto* button = as<GUITabSheetButton>(getTabButton(nIndex));
    if (!button || !button->styleGUITabSheetButton()->bShowIconNotText)
        return;
    // The context of a tab is what it shows: here the path of its icon.
    button->sContext(sUrl);
    button->img()->loadImage(sUrl);
}
