#include "views/home/screens/profile/GUIProfileStatsPage.h"

#include "core/drawing/Pen.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUI_KQ_DataGrid.h"

void GUIProfileStatsPage::buildTable(double x, int nRows, double nShareCaptions)
{
    Pen(this).drawRect(0, 0, _width, _height, UtilsColor::COLOR_CONTAINER_DEFAULT_BG);
    _dataGrid = make<GUI_KQ_DataGrid>(this);
    StyleGUIDataGrid& style = *_dataGrid->styleGUIDataGrid();
    style.bHeaderShown = style.bHasScrollPane = style.bIsSelectable = false;
    style.padding = {.nR = 4, .nL = 16};
    style.nCellHeight = _height / nRows;
    _dataGrid->setSize(_width - x, _height);
    _dataGrid->move(x, 0);
    _dataGrid->addColumn(u"label"_s, nShareCaptions);
    _dataGrid->addColumn(u"value"_s, 1 - nShareCaptions);
}

void GUIProfileStatsPage::addRow(const QString& sLocaCaption, const QString& sValue, bool bLast)
{
    _dataGrid->addRow(Value::record({{u"label"_s, sLocaCaption.isEmpty() ? QString() : GLocale::getLang(sLocaCaption)},
                                     {u"value"_s, sValue}}),
                      bLast);
}

void GUIProfileStatsPage::putBeforeValue(int nRow, GUIElement* element)
{
    constexpr double Gap = 6;
    GUIDataGridCell* const cell = _dataGrid->getRowAt(nRow)->getCellAt(1);
    const double x = cell->nMargin();
    cell->addChild(element);
    element->move(x, (cell->height() - element->height()) / 2, Rounded);
    GUIText& text = *as<GUIDataGridCell_Text>(cell)->txt();
    const double xText = x + element->width() + Gap;
    text.move(xText);
    text.setSize(cell->width() - xText);
}
