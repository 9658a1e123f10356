#include "views/games/screens/masters/MastersTable.h"

#include "core/events/ElementMouseEvent.h"
#include "core/util/UtilsColor.h"
#include "game/rules/MatchLinks.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUIDatagridContainer.h"

Ref<GUIDatagridContainer> makeMastersTable(KQSprite* parent)
{
    Ref<GUIDatagridContainer> table = make<GUIDatagridContainer>(parent);
    StyleGUIDataGrid& style = *table->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSortable = false;
    rowsTakeTaps(style);
    style.nCellHeight = 28;
    return table;
}

void visitClubOnTap(GUIDataGrid* list)
{
    const auto visit = [list] {
        const Data& club = *list->getSelectedRow()->data();
        MatchLinks::visit(qint64(club.get(u"club_id"_s).toUInt()), club.get(u"club_db"_s).toText());
    };
    list->addEventListener(ElementMouseEvent::CLICK_EVENT, {list, visit});
}

Value mastersCell(const QString& sText, bool bOwn)
{
    return CellText{.sText = sText,
                    .nColor = bOwn ? UtilsColor::COLOR_TEXT_BLUE : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR};
}
