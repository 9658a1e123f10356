#include "views/club/screens/arena/details/GUIStadiumDetailsInfos.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/panels/GUIInfoContainer.h"

namespace {

constexpr double Gap = 8;

qint64 usable(qint64 nCapacity, qint64 nCondition)
{
    return qint64(MathUtils::round(double(nCapacity) * GUIStadiumDetailsInfos::calcConditionParam(nCondition)));
}

// Returns how many visitors a building serves in its condition; 0 if the club or the catalogue lacks it.
qint64 capacityOf(const Data_club_building* building)
{
    const auto* type =
        building
            ? DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(building->arena_building_id)
            : nullptr;
    return type ? usable(type->capacity, building->condition) : 0;
}

} // namespace

double GUIStadiumDetailsInfos::calcConditionParam(qint64 nCondition)
{
    // Of a building in ruins a fifth can still be used.
    constexpr qint64 Good = 75, UsableInRuins = 20;
    return nCondition >= Good ? 1 : double(nCondition + UsableInRuins) / 100;
}

GUIStadiumDetailsInfos::Figures GUIStadiumDetailsInfos::figures()
{
    const Data_club_building *parking = nullptr, *transport = nullptr;
    const auto buildings = DataStorage::dataVectClubBuilding()->getElements<Data_club_building>();
    for (const auto& building : buildings) {
        if (building->v_category == u"parking")
            parking = building;
        else if (building->v_category == u"pub_transport")
            transport = building;
        if (parking && transport)
            break;
    }
    const Data_club& club = *DataStorage::dataClub();
    Figures figures = {club.arena_seating, capacityOf(transport), capacityOf(parking)};
    const bool bHasUnusableSeats = figures.nSeats > usable(club.arena_seating, club.arena_condition);
    if (figures.nSeats > figures.nInfrastructure())
        figures.limit = Limit::Infrastructure;
    // When the ways serve exactly as many visitors as there are seats, there is no warning, on purpose.
    else if (bHasUnusableSeats && figures.nSeats < figures.nInfrastructure())
        figures.limit = Limit::Condition;
    return figures;
}

void GUIStadiumDetailsInfos::build()
{
    const Figures figures = GUIStadiumDetailsInfos::figures();
    const auto txtInfo = makeText(getContent(), {.w = _width}, noteText(), u"text_stadiuminfo1"_s);
    const double yPanel = std::ceil(txtInfo->textHeight()) + Gap, yCondition = buildCondition() - Gap;

    const auto panel = make<GUIInfoContainer>(getContent());
    panel->move(0, yPanel);
    panel->setSize(_width, yCondition - yPanel);
    panel->setLocaTitle(u"label_stadiumstats"_s);
    if (figures.limit != Limit::None)
        buildWarning(panel,
                     figures.limit == Limit::Infrastructure ? u"text_capacitywarning"_s : u"text_capacitywarning2"_s);
    buildTable(panel, figures);
}

void GUIStadiumDetailsInfos::buildTable(GUIInfoContainer* panel, const Figures& figures)
{
    constexpr int Rows = 5;
    constexpr double Indent = 16, Top = 24, TopAboveWarning = 12, Free = 62;
    const double nHeight = panel->getContainerHeight() - Free;
    const auto table = bareTable(panel->getContainer(), nHeight / Rows);
    table->move(0, figures.limit == Limit::None ? Top : TopAboveWarning);
    table->setSize(panel->getContainerWidth(), nHeight);
    table->addColumn(u"sLabel"_s, 0.5, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    table->addColumn(u"sValue"_s, 0.22, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    table->addColumn(u"sUnit"_s, 0.28, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));

    const auto addRow = [&](const QString& sLocaId, const QString& sValue, Rgb nColorValue, const QString& sUnit = {},
                            bool bIsPart = false) {
        const Rgb nColor = bIsPart ? UtilsColor::COLOR_GRAY_MIDDLE : UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
        CellText label{.sLocaId = sLocaId, .nColor = nColor};
        if (bIsPart)
            label.nMargin = Indent;
        table->addRow(Value::record({{u"sLabel"_s, label},
                                     {u"sValue"_s, CellText{.sText = sValue, .nColor = nColorValue}},
                                     {u"sUnit"_s, CellText{.sText = sUnit, .nColor = nColor}}}));
    };
    constexpr bool IsPart = true;
    const QString sVisitors = GLocale::getLang(u"label_visitors"_s);
    const auto redIfLimitedBy = [&](Limit limit) {
        return figures.limit == limit ? UtilsColor::COLOR_RED : UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
    };
    addRow(u"label_stadiumlevel"_s, Conversion::numberDec(DataStorage::dataClub()->arena_level, 1),
           UtilsColor::COLOR_TEXT_DARKGREY_BOLD);
    addRow(u"label_stadiumcapacity"_s, Conversion::number(double(figures.nSeats)), redIfLimitedBy(Limit::Condition),
           sVisitors);
    addRow(u"label_infrastructure"_s, Conversion::number(double(figures.nInfrastructure())),
           redIfLimitedBy(Limit::Infrastructure), sVisitors);
    addRow(u"label_buildingcategory_pub_transport"_s, Conversion::number(double(figures.nPubTransport)),
           UtilsColor::COLOR_GRAY_MIDDLE, sVisitors, IsPart);
    addRow(u"label_buildingcategory_parking"_s, Conversion::number(double(figures.nParking)),
           UtilsColor::COLOR_GRAY_MIDDLE, sVisitors, IsPart);
}

void GUIStadiumDetailsInfos::buildWarning(GUIInfoContainer* panel, const QString& sLocaId)
{
    const double w = panel->getContainerWidth(), y = panel->getContainerHeight() - WarningHeight;
    Pen(ShapePool::getShape(panel->getContainer()))
        .drawRoundRect(1, y, w - 2, WarningHeight - 1, Rounding(0, 0), UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT);
    makeText(panel->getContainer(), {Gap, y, w - 2 * Gap, WarningHeight},
             colorText(UtilsColor::COLOR_RED).small().bold().wrapped().center(), sLocaId);
}

// Builds the condition at the bottom, and returns its upper edge.
double GUIStadiumDetailsInfos::buildCondition()
{
    constexpr double BarShare = 0.4, BarHeight = 14, PercentWidth = 44;
    const double y = _height - BarHeight, xPercent = _width - PercentWidth, xBar = xPercent - Gap - BarShare * _width;
    const qint64 nCondition = DataStorage::dataClub()->arena_condition;
    const auto addText = [&](double x, double w) {
        const auto text = makeText(getContent(), {x, 0, w}, noteText().bold());
        text->move(Unset, y + GUIText::calcTextCenteredY(BarHeight, text->styleGUIText()->nIdFormat));
        return text;
    };
    addText(0, xBar - Gap)->setLocaText(u"label_stadiumcondition"_s);

    const auto bar = make<GUI_KQ_ValueBar>(getContent());
    bar->styleGUIValueBar()->bShowRatioLine = true;
    bar->styleGUIValueBar()->nRatioLimit = 0.8;
    // Red below 50 per cent, yellow below 80, where the mark stands.
    bar->styleGUI_KQ_ValueBar()->aCueValuePoints = {0.49, 0.79, 1};
    bar->setSize(BarShare * _width, BarHeight);
    bar->move(xBar, y);
    bar->setValue(double(nCondition));

    addText(xPercent, PercentWidth)->setText(QString::number(nCondition) + u" %"_s);
    return y;
}
