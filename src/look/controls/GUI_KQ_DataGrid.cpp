#include "look/controls/GUI_KQ_DataGrid.h"

#include "core/storage/Settings.h"

Ref<StyleGUIDataGrid> GUI_KQ_DataGrid::createStyle()
{
    const auto style = GUIDataGrid::createStyle();
    style->bHeaderShown = false;
    if (Settings::ALPHA_ON())
        style->styleGUIDataGridRow->setStripes({0xFFFFFF, 0.3}, {0xAAAAAA, 0.3});
    else
        style->styleGUIDataGridRow->setStripes({UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT}, {0xFFFFFF});
    return style;
}

void GUI_KQ_DataGrid::setStripes(StyleGUIDataGridRow& style)
{
    const ColorDescriptor tinted = Settings::ALPHA_ON()
                                       ? ColorDescriptor{0xAAAAAA, 0.4}
                                       : ColorDescriptor{UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT};
    style.setStripes(tinted, {0xFFFFFF, 0});
}

void GUI_KQ_DataGrid::init()
{
    GUIDataGrid::init();
    StyleGUIDataGrid& style = *styleGUIDataGrid();
    style.styleGUIBlittedScrollPane->rounding.setAll(0);
    for (const auto& head : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd}) {
        head->colorGradDescrBG.aColor = {0xF1F1F1, 0xD0D4D7};
        head->colorGradDescrBG.aAlpha = {1, 1};
        head->nColorText = Style::TEXT_COLOR_DATAGRID();
    }
    setStripes(*style.styleGUIDataGridRow);
}
