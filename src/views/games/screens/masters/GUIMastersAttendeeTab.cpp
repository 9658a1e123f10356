/*
 * Lists the clubs of one masters class in a grid and sets off the player's own club. The grid is
 * built once; each setData() then asks the model for the clubs, refills the grid and, for a class
 * not yet on show, scrolls to the own club. As clubs may arrive after the call, the same class can
 * pass through setData() repeatedly, and _nClass tells such a repeat from a change of class.
 */
#include "views/games/screens/masters/GUIMastersAttendeeTab.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataLeague.h"
#include "game/rules/Ownership.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/WhiteHead.h"
#include "views/games/screens/masters/GUIMastersDataModel.h"
#include "views/games/screens/masters/MastersTable.h"

void GUIMastersAttendeeTab::build()
{
    constexpr double Margin = 10, TitleHeight = 24;
    makeText<GUITextHtml>(getContent(), {Margin, 0, _width - 2 * Margin, TitleHeight},
                          greyText().vAlign(GUI_Enum_Alignment::MIDDLE), u"text_classlist"_s);
    const auto table = makeMastersTable(getContent());
    table->setSize(_width - 2 * Margin, _height - TitleHeight - Margin);
    table->move(Margin, TitleHeight);
    _list = table->dataGrid();
    _list->addColumn(u"club"_s, 0.7, classOf<GUIDataGridCell_TextBold>(),
                     whiteHead(u"label_club"_s, GUI_Enum_Alignment::LEFT));
    _list->addColumn(u"group"_s, 0.3, classOf<GUIDataGridCell_TextBold>(), whiteHead(u"label_prelim_group"_s));
    visitClubOnTap(_list);
}

void GUIMastersAttendeeTab::setData(GUIMastersDataModel& model)
{
    const bool bHasBegun = model.nCurrentCupState > GUI_Enum_Masters::MASTERS_STATE_NONE;
    if (bHasBegun)
        model.needAttendees();
    const Ref<DataVect> clubs = bHasBegun ? model.vectCurClassAttendeesList : nullptr;
    const qint64 nClass = model.dataCurrentCup ? model.dataCurrentCup->im_event_id : 0;
    // Stores the new id and compares it with the old one in one step. A grid without rows does not
    // count as shown, so the call that brings the first clubs still scrolls.
    const bool bIsShownAlready = std::exchange(_nClass, nClass) == nClass && _list->getNumOfRows() > 0;
    // While the clubs of the same class are read anew, the list stays.
    if (bHasBegun && bIsShownAlready && !clubs)
        return;
    int nOwnRow = 0;
    refill(_list, [&] {
        if (!clubs)
            return;
        // The row count before addRow() is the index of the coming row. Without the own club in
        // the class nOwnRow stays 0, and the list opens at its top.
        for (const auto& club : clubs->getElements<Data_im_subscription>()) {
            const bool bOwn = isOwnClub(club->club_id, club->club_db);
            if (bOwn)
                nOwnRow = _list->getNumOfRows();
            _list->addRow(Value::record({{u"club"_s, mastersCell(club->v_club_name, bOwn)},
                                         {u"group"_s, mastersCell(QString::number(club->v_group_id), bOwn)},
                                         {u"data"_s, club}}));
        }
    });
    const bool bIsBeingRead = model.bIsIncomplete(), bHasNobody = _list->getNumOfRows() == 0 && !bIsBeingRead;
    _list->showEmptyText(bHasNobody ? GLocale::getLang(u"text_info_nodata"_s) : QString());
    // A list that was shown already stays where the player has scrolled it.
    if (!bIsShownAlready)
        showInMiddle(nOwnRow);
}

void GUIMastersAttendeeTab::showInMiddle(int nRow)
{
    // With rows 20 high, 200 visible and 600 in all, row 10 has its middle at 210 and gives the
    // offset -110. Row 2 would give y = -50, which becomes 0. nEnd must not be negative, as
    // std::clamp needs ordered bounds.
    GUIBlittedScrollPane& pane = *_list->scrollPaneY();
    const double nEnd = std::max(pane.getScrollHeight() - pane.getVisibleHeight(), 0.0);
    const double y = (nRow + 0.5) * _list->styleGUIDataGrid()->nCellHeight - pane.getVisibleHeight() / 2;
    // The content moves up, so its offset is negative.
    pane.scrollVertically(-std::clamp(y, 0.0, nEnd));
}
