#include "views/games/screens/masters/GUIMastersAttendeeTab.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataLeague.h"
#include "game/rules/Ownership.h"
#include "look/controls/GUIDatagridContainer.h"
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
                     mastersHead(u"label_club"_s, GUI_Enum_Alignment::LEFT));
    _list->addColumn(u"group"_s, 0.3, classOf<GUIDataGridCell_TextBold>(), mastersHead(u"label_prelim_group"_s));
    leadToClubs(_list);
}

void GUIMastersAttendeeTab::setData(GUIMastersDataModel& model)
{
    const bool bRuns = model.nCurrentCupState > GUI_Enum_Masters::MASTERS_STATE_NONE;
    if (bRuns)
        model.needAttendees();
    const Ref<DataVect> clubs = bRuns ? model.vectCurClassAttendeesList : nullptr;
    const qint64 nCup = model.dataCurrentCup ? model.dataCurrentCup->im_event_id : 0;
    const bool bIsSameList = std::exchange(_nCup, nCup) == nCup && _list->getNumOfRows() > 0;
    // The clubs are being read anew, and the list stays meanwhile.
    if (bRuns && bIsSameList && !clubs)
        return;
    int nOwn = 0;
    refill(_list, [&] {
        for (const auto& club :
             clubs ? clubs->getElements<Data_im_subscription>() : QList<Ref<Data_im_subscription>>()) {
            const bool bOwn = isOwnClub(club->club_id, club->club_db);
            if (bOwn)
                nOwn = _list->getNumOfRows();
            _list->addRow(Value::record({{u"club"_s, mastersCell(club->v_club_name, bOwn)},
                                         {u"group"_s, mastersCell(QString::number(club->v_group_id), bOwn)},
                                         {u"data"_s, club}}));
        }
    });
    _list->showEmptyText(_list->getNumOfRows() == 0 ? GLocale::getLang(u"text_info_nodata"_s) : QString());
    // A list that was shown already stays where the player has scrolled it.
    if (!bIsSameList)
        scrollTo(nOwn);
}

// Scrolls until the row is in the middle.
void GUIMastersAttendeeTab::scrollTo(int nRow)
{
    GUIBlittedScrollPane& pane = *_list->scrollPaneY();
    const double nEnd = std::max(pane.getScrollHeight() - pane.getVisibleHeight(), 0.0);
    const double y = (nRow + 0.5) * _list->styleGUIDataGrid()->nCellHeight - pane.getVisibleHeight() / 2;
    pane.scrollVertically(-std::clamp(y, 0.0, nEnd));
}
