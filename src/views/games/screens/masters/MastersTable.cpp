#include "views/games/screens/masters/MastersTable.h"

#include "core/util/UtilsColor.h"
#include "look/controls/GUIDatagridContainer.h"

Ref<GUIDatagridContainer> makeMastersTable(KQSprite* parent)
{
    Ref<GUIDatagridContainer> table = make<GUIDatagridContainer>(parent);
    StyleGUIDataGrid& style = *table->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSelectable = style.bIsSortable = false;
    style.nCellHeight = 28;
    return table;
}

ColumnParams mastersHead(const QString& sLocaId, const QString& sAlign)
{
    return {.sLocaId = sLocaId, .nColor = UtilsColor::COLOR_WHITE, .sAlign = sAlign};
}

Value mastersCell(const QString& sText, bool bOwn)
{
    return Value::record({{u"sText"_s, sText},
                          {u"nColor"_s, bOwn ? UtilsColor::COLOR_TEXT_BLUE : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR}});
}
