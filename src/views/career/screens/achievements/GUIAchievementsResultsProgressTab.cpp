#include "views/career/screens/achievements/GUIAchievementsResultsProgressTab.h"

#include "core/ui/text/MakeText.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/career/screens/achievements/AchievementCategories.h"

#include <numbers>

static constexpr double FooterHeight = 76;

void GUIAchievementsResultsProgressTab::build()
{
    GUIInfoContainer::build();
    setLocaTitle(u"label_overview"_s);
}

void GUIAchievementsResultsProgressTab::setData(const Data_v_achievement_summary& summary)
{
    buildTable(summary);
    buildTotal(summary);
}

void GUIAchievementsResultsProgressTab::buildTable(const Data_v_achievement_summary& summary)
{
    constexpr double Side = 24, Top = 20, AboveAndBelow = 48;
    const double nRowHeight =
        std::round((getContainerHeight() - FooterHeight - AboveAndBelow) / double(AchievementCategories.size()));
    const Ref<GUIDataGrid> table = bareTable(getContainer(), nRowHeight);
    table->styleGUIDataGrid()->bHasAdditionalCellSeperatorLines = true;
    table->setSize(getContainerWidth() - 2 * Side, nRowHeight * double(AchievementCategories.size()));
    table->move(Side, Top);
    table->addColumn(u"label"_s, 0.5, classOf<GUIDataGridCell_Text>(), aligned(GUI_Enum_Alignment::LEFT));
    table->addColumn(u"bar"_s, 0.3, classOf<GUIDataGridCell_ValueBar>());
    table->addColumn(u"value"_s, 0.2, classOf<GUIDataGridCell_Text>(), aligned(GUI_Enum_Alignment::RIGHT));
    for (const AchievementCategory& category : AchievementCategories) {
        const auto count = AchievementCount::ofCategory(summary, category.sKey);
        table->addRow(Value::record({{u"label"_s, CellText{.sLocaId = category.sLocaId}},
                                     {u"bar"_s, CellValueBar{.value = count.percent(), .bAdjustColor = false}},
                                     {u"value"_s, count.text()}}));
    }
}

void GUIAchievementsResultsProgressTab::buildTotal(const Data_v_achievement_summary& summary)
{
    constexpr double Margin = 12, BarHeight = 14, TextWidth = 60, Gap = 8, BarY = 38;
    const auto footer = make<GUI_KQ_Content>(getContainer());
    footer->setSize(getContainerWidth() - 2 * Margin, FooterHeight);
    footer->move(Margin, getContainerHeight() - FooterHeight - Margin);
    const double w = footer->width() - 2 * Margin;
    makeText(footer->getContainer(), {Margin, Margin, w}, greyBoldText(), u"label_total_progress"_s);
    const auto bar = make<GUI_KQ_ValueBar>(footer->getContainer());
    bar->styleGUI_KQ_ValueBar()->bAdjustColorByValue = false;
    bar->styleGUI_KQ_ValueBar()->colorGradDesrValue = {{0x629EBF, 0x4185A9}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    bar->setSize(w - TextWidth - Gap, BarHeight);
    bar->move(Margin, BarY);
    const auto count = AchievementCount::ofAll(summary);
    bar->setValue(count.percent());
    makeText(footer->getContainer(), {Margin + w - TextWidth, BarY, TextWidth, BarHeight}, greyText().right())
        ->setText(count.text());
}
