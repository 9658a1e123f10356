#include "views/games/screens/schedule/GUIMatchKeyEvents.h"

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "game/records/DataMatch.h"
#include "runtime/text/Letters.h"

void GUIMatchKeyEvents::init()
{
    GUI_KQ_DataGrid::init();
    StyleGUIDataGrid& style = *styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = false;
    style.bHasOutline = style.bHasScrollPane = true;
    style.nCellHeight = 32;
    style.padding.nL = 6;
    style.padding.nR = 2;
}

void GUIMatchKeyEvents::build()
{
    GUI_KQ_DataGrid::build();
    addColumn(u"home"_s, 0.42, classOf<GUIDataGridCell_IconText>(), {.sAlign = GUI_Enum_Alignment::RIGHT});
    addColumn(u"minute"_s, 0.18, classOf<GUIDataGridCell_Text>(), {.sAlign = GUI_Enum_Alignment::CENTER});
    addColumn(u"away"_s, 0.4, classOf<GUIDataGridCell_IconText>(), {.sAlign = GUI_Enum_Alignment::LEFT});
}

void GUIMatchKeyEvents::setEvents(const QList<Ref<Data_keyevent>>& events)
{
    static constexpr Coded<Literal> Icons[] = {
        {u"goal", u"icons/liveticker_goalicon.swf"},     {u"goal_ps", u"icons/liveticker_goalicon.swf"},
        {u"exchange", u"icons/arrow_down_red_dark.swf"}, {u"incoming", u"icons/arrow_down_green_dark.swf"},
        {u"injury", u"icons/player_injured.swf"},        {u"ycard", u"icons/card_yellow.swf"},
        {u"yrcard", u"icons/card_yellow_red.swf"},       {u"rcard", u"icons/card_red.swf"}};
    removeAllRows();
    for (const Ref<Data_keyevent>& event : events) {
        const bool bIsHome = event->nSide == 0;
        const QString sSide = bIsHome ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::LEFT;
        CellIconText player{.sText = u"(%1) %2"_s.arg(event->v_jersey_number, Letters::isolated(event->v_playername)),
                            .nColor = UtilsColor::COLOR_GRAY_DARK,
                            .bTintIcon = false,
                            .sAlign = sSide,
                            .sTextAlign = sSide};
        if (const Coded<Literal>* icon = findCode(Icons, event->event_type))
            player.sUrl = icon->value;
        const CellText minute{.sLocaId = u"label_numberminute"_s,
                              .oReplace = Value::record({{u"min"_s, event->playtime}}),
                              .nColor = UtilsColor::COLOR_GRAY_DARK,
                              .bIsMultiline = false};
        addRow(Value::record({{bIsHome ? u"home"_s : u"away"_s, player}, {u"minute"_s, minute}}));
    }
    showEmptyText(events.isEmpty() ? GLocale::getLang(u"text_info_nodata"_s) : QString());
}
