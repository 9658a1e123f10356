#include "elements/player/slides/GUIPlayerHistoryPerformance.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataPlayer.h"
#include "game/rules/PlayerCards.h"
#include "look/controls/BareTable.h"
#include "look/panels/GUIInfoContainer.h"

void GUIPlayerHistoryPerformance::init()
{
    GUIPlayerSlideBase::init();
    nRatioTopBottom(0.5);
}

void GUIPlayerHistoryPerformance::build()
{
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_performanceseason"_s);
    infoContBottom()->setLocaTitle(u"label_performancealltime"_s);
    _season = buildTable(infoContTop());
    _career = buildTable(infoContBottom());
}

Ref<GUIDataGrid> GUIPlayerHistoryPerformance::buildTable(GUIInfoContainer* box)
{
    constexpr double Side = 14, Top = 18;
    const double w = box->getContainerWidth(), h = box->getContainerHeight() - 2 * Top;
    const double xLine = std::floor(w / 2) - 4;
    Pen pen(box->getContainer());
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawDottedLine(xLine, 12, xLine, box->getContainerHeight() - 13);

    const Ref<GUIDataGrid> table = bareTable(box->getContainer(), std::floor(h / 2));
    table->setSize(w - 2 * Side, h);
    table->move(Side, Top);
    const auto bold = classOf<GUIDataGridCell_TextBold>();
    const ColumnParams right = aligned(GUI_Enum_Alignment::RIGHT);
    const auto cardStyle = make<StyleGUIImage>();
    cardStyle->nTimeFadeIn = 0;
    cardStyle->bEnableDropShadow = true;
    cardStyle->dropShadow = {
        .distance = 2, .angle = 90, .color = 0, .alpha = 0.7, .blurX = 4, .blurY = 4, .strength = 1, .quality = 1};
    ColumnParams cards = right;
    cards.style = cardStyle;
    table->addColumn(u"sFigure"_s, 0.34, bold);
    table->addColumn(u"sFigureCount"_s, 0.1, bold, right);
    table->addColumn(u"sSpacer"_s, 0.11, bold);
    table->addColumn(u"sCards"_s, 0.25, bold);
    table->addColumn(u"oCardIcon"_s, 0.1, classOf<GUIDataGridCell_Image>(), cards);
    table->addColumn(u"sCardsCount"_s, 0.1, bold, right);
    const auto add = [&](const QString& sFigureId, const QString& sCardsId, const QString& sCardIcon) {
        table->addRow(Value::record({{u"sFigure"_s, CellText{.sLocaId = sFigureId}},
                                     {u"sCards"_s, CellText{.sLocaId = sCardsId}},
                                     {u"oCardIcon"_s, sCardIcon}}));
    };
    add(u"label_matchesplayed"_s, u"label_yellowcards"_s, PlayerCards::yellow());
    add(u"label_goals"_s, u"label_redcards"_s, PlayerCards::red());
    return table;
}

void GUIPlayerHistoryPerformance::update()
{
    const Data_v_player& player = *vDataPlayer();
    const auto show = [](GUIDataGrid* table, qint64 nMatches, qint64 nGoals, qint64 nYellow, qint64 nRed) {
        table->setValue(u"sFigureCount"_s, 0, QString::number(nMatches));
        table->setValue(u"sFigureCount"_s, 1, QString::number(nGoals));
        table->setValue(u"sCardsCount"_s, 0, QString::number(nYellow));
        table->setValue(u"sCardsCount"_s, 1, QString::number(nRed));
    };
    show(_season, player.matches_played_season, player.goals_season, player.yellow_cards_season,
         player.red_cards_season);
    show(_career, player.matches_played, player.goals_career, player.yellow_cards_career, player.red_cards_career);
}
