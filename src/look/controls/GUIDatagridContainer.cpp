#include "look/controls/GUIDatagridContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"

void GUIDatagridContainer::init()
{
    GUIInfoContainer::init();
    styleGUIContainer()->nHeightTitleBar = 22;
    StyleGUIDataGrid& style = *_styleGUIDatagridContainer->styleGUIDataGrid;
    style.bHasScrollPane = true;
    style.bIsSelectable = false;
    style.bHasAdditionalColSeperatorLines = false;
    style.bHasAdditionalCellSeperatorLines = true;
    style.nHeaderHeight = styleGUIContainer()->nHeightTitleBar;
    style.nCellHeight = 26;
    style.nRowOffset = 7;
    style.padding.nL = style.padding.nR = 6;
    style.styleGUIBlittedScrollPane->rounding.setAll(0);
    // The heads have no ground of their own, so that the title bar shows through.
    for (const auto& head : {style.styleGUIDataGridHeaderCellEven, style.styleGUIDataGridHeaderCellOdd})
        head->colorGradDescrBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {0}, {0}};
    GUI_KQ_DataGrid::setStripes(*style.styleGUIDataGridRow);
}

void GUIDatagridContainer::build()
{
    const StyleGUIDatagridContainer& style = *_styleGUIDatagridContainer;
    styleGUIContainer()->bHasTitleBar = style.styleGUIDataGrid->bHeaderShown;
    GUIInfoContainer::build();
    if (style.bPageableSimple)
        _dataGrid = make<GUI_KQ_DataGridPageableSimple>(getContent());
    else if (style.bPageable)
        _dataGrid = make<GUI_KQ_DataGridPageable>(getContent());
    else
        _dataGrid = make<GUI_KQ_DataGrid>(getContent());
    const Padding& padding = style.dataGridPadding;
    _dataGrid->styleGUIDataGrid(style.styleGUIDataGrid);
    _dataGrid->setSize(_width - padding.nL - padding.nR, _height - padding.nT - padding.nB);
    _dataGrid->move(padding.nL, padding.nT);
    drawOutline();
}

void GUIDatagridContainer::drawOutline()
{
    const StyleGUIDataGrid& style = *_styleGUIDatagridContainer->styleGUIDataGrid;
    const double y = style.bHeaderShown ? style.nHeaderHeight + style.nRowOffset + 1 : 0;
    _shDatagridOutline = ShapePool::getShape(_dataGrid);
    Pen pen(_shDatagridOutline);
    pen.lineStyle(style.nRowSeperatorLineStyle);
    pen.drawRect(0, y, _dataGrid->width(), _dataGrid->height() - y);
}
