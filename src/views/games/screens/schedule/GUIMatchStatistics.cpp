#include "views/games/screens/schedule/GUIMatchStatistics.h"

#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "core/util/GLocale.h"

void GUIMatchStatistics::init()
{
    GUI_KQ_DataGrid::init();
    StyleGUIDataGrid& style = *styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = false;
    style.bHasOutline = style.bHasAdditionalCellSeperatorLines = style.bHasScrollPane = true;
    style.nCellHeight = 32;
}

void GUIMatchStatistics::build()
{
    GUI_KQ_DataGrid::build();
    const ColumnParams centered = {.sAlign = GUI_Enum_Alignment::CENTER};
    addColumn(u"home"_s, 0.32, classOf<GUIDataGridCell_IconText>(), centered);
    addColumn(u"statsName"_s, 0.36, classOf<GUIDataGridCell_Text>(), centered);
    addColumn(u"away"_s, 0.32, classOf<GUIDataGridCell_IconText>(), centered);
}

void GUIMatchStatistics::add(const QString& sName, const Value& home, const Value& away, const QString& sIcon)
{
    const auto cell = [&](const Value& value) {
        return CellIconText{
            .sText = value.toText(), .sUrl = sIcon, .nColor = UtilsColor::COLOR_GRAY_DARK, .bTintIcon = false};
    };
    addRow(Value::record({{u"home"_s, cell(home)},
                          {u"statsName"_s, CellText{.sText = sName, .nColor = UtilsColor::COLOR_GRAY_DARK}},
                          {u"away"_s, cell(away)}}));
}

void GUIMatchStatistics::addFigures(const QString& sLocaId, const Value& home, const Value& away, const QString& sIcon)
{
    add(GLocale::getLang(sLocaId), home, away, sIcon);
}

void GUIMatchStatistics::addPercentages(const QString& sLocaId, const Value& home, const Value& away)
{
    add(GLocale::getLang(sLocaId) + u' ' + GLocale::getLang(u"label_percentbrackets"_s), home, away, {});
}
