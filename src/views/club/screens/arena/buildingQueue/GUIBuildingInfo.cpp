#include "views/club/screens/arena/buildingQueue/GUIBuildingInfo.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_ValueBar.h"

#include <numbers>

// The functions below belong to all rows.

ColorGradientDescriptor GUIBuildingInfo::greySurface()
{
    return {{0xDEDEDE, 0xAAAAAA}, {1, 1}, {140, 255}, std::numbers::pi / 2};
}

void GUIBuildingInfo::build()
{
    constexpr double ThumbX = GAP_HANDLE + 6, ThumbWidth = 82, ThumbHeight = 46, NameY = 10, Margin = 12;
    _shBackground = ShapePool::getShape(getContent());
    _thumb = make<GUIBuildingPreviewThumb>(getContent());
    _thumb->setSize(ThumbWidth, ThumbHeight);
    _thumb->move(ThumbX, (_height - ThumbHeight) / 2);
    _txtName = makeText(getContent(), {GapLeft, NameY, _width - GapLeft - Margin}, whiteText().bold());
}

void GUIBuildingInfo::drawSurface(const ColorGradientDescriptor& gradient, Rgb nDots, bool bWithHandle)
{
    constexpr double HandleWidth = 8, HandleY = 5, Rows = 10, Gap = 2;
    Pen pen(_shBackground);
    pen.clear();
    pen.drawRoundRect(GAP_HANDLE, 0, _width - GAP_HANDLE, _height, Rounding(), gradient);
    if (!bWithHandle)
        return;
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawRoundRect(0, HandleY, HandleWidth, _height - 2 * HandleY, Rounding(Rounding::Unset, 0, Rounding::Unset, 0),
                      gradient);
    pen.lineStyle();
    for (int row = 0; row < Rows; ++row) {
        for (const double x : {3.0, 3.0 + Gap})
            pen.drawRect(x, (_height - Rows * Gap) / 2 + row * Gap, 1, 1, nDots);
    }
}

void GUIBuildingInfo::setData(const Ref<Data_club_building>& building, bool bFadeIn, bool bIsGivenUp)
{
    if (!building)
        return;
    _dataClubBuilding = building;
    const Ref<Data_arena_building> target = bIsGivenUp ? nullptr : jobTarget();
    _txtName->setText(title(target));
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    _thumb->imgBuilding()->styleGUIMovie()->nTimeFadeIn = bFadeIn ? 0.5 : 0;
    // A picture that is there already fades in, too.
    if (bFadeIn)
        _thumb->imgBuilding()->reset();
    _thumb->loadMovie(target ? buildingThumb(*target, ThumbSize::Small) : buildingThumb(*building, ThumbSize::Small));
    showFigures();
}

Ref<Data_arena_building> GUIBuildingInfo::jobTarget() const
{
    const qint64 nTarget = _dataClubBuilding->build_arena_building_id;
    return nTarget == 0 || nTarget == _dataClubBuilding->arena_building_id
               ? nullptr
               : DataStorage::dataVectArenaBuildings()->getElementById<Data_arena_building>(nTarget);
}

QString GUIBuildingInfo::title(const Data_arena_building* target) const
{
    const QString& sCategory = _dataClubBuilding->v_category;
    const QString& sName = target ? target->name : _dataClubBuilding->v_building_name;
    const bool bIsPitch = sCategory == u"gras";
    // A building of level 0 is only a plot. Pitches have a name at each level.
    if (target && target->level == 0 && !bIsPitch)
        return GLocale::getLang(
            u"label_constructionslot_caps"_s,
            Value::record({{u"buildingslot"_s, GLocale::getLang(u"label_buildingcategory_"_s + sCategory)}}));
    if (bIsPitch || _dataClubBuilding->v_type == u"maintype")
        return GLocale::getLang(u"label_buildingname_"_s + sName);
    // A part of the arena is named after its side, with which its name begins: "nw" in "nw_stadium_4".
    return GLocale::getLang(u"label_buildingcategory_%1_platform"_s.arg(sName.section(u'_', 0, 0)));
}

// The functions below belong to the rows in the list of buildings.

void GUIBuildingConditionRow::build()
{
    constexpr double Inset = 4, LowerY = 34, BarHeight = 14, BarX = MainBlockWidth + 12, PercentWidth = 46;
    GUIBuildingInfo::build();
    const Ref<Shape> panel = ShapePool::getShape(getContent());
    // Puts the panel on the surface, behind the picture and the name.
    getContent()->childIndex(panel, 1);
    Pen(panel).drawRoundRect(
        GAP_HANDLE + Inset, Inset, _width - GAP_HANDLE - 2 * Inset, _height - 2 * Inset, Rounding(),
        ColorGradientDescriptor{
            {0x454545, 0x292929, 0x444444, 0x1E1E1E}, {1, 1, 1, 1}, {0, 20, 70, 255}, std::numbers::pi / 2});

    const auto text = [&](double x, double w, const QString& sAlign) {
        return makeText(getContent(), {x, LowerY, w}, whiteText().align(sAlign));
    };
    text(GapLeft, MainBlockWidth - GapLeft, GUI_Enum_Alignment::LEFT)->setLocaText(u"label_repairduration"_s);
    _txtDuration = text(GapLeft, MainBlockWidth - GapLeft, GUI_Enum_Alignment::RIGHT);
    _txtCondition = text(_width - Inset - PercentWidth - 6, PercentWidth, GUI_Enum_Alignment::RIGHT);

    _barCondition = make<GUI_KQ_ValueBar>(getContent());
    // The bar is green from GOOD_CONDITION on.
    _barCondition->styleGUI_KQ_ValueBar()->aCueValuePoints = {0.39, 0.79, 1};
    _barCondition->styleGUIValueBar()->bShowRatioLine = true;
    _barCondition->styleGUIValueBar()->nRatioLimit = GOOD_CONDITION / 100.0;
    _barCondition->move(BarX, LowerY - 1);
    _barCondition->setSize(_txtCondition->x() - BarX, BarHeight);
}

void GUIBuildingConditionRow::showFigures()
{
    const Data_club_building& building = *dataClubBuilding();
    // Only a building that can be repaired has a handle: it can be dragged into the queue.
    drawSurface(greySurface(), UtilsColor::COLOR_BLACK, building.condition < GOOD_CONDITION);
    _txtDuration->setText(Conversion::secondsTo_HOUR_MIN_SEC(building.v_repair_duration));
    _txtCondition->setText(u"%1%"_s.arg(building.condition));
    _barCondition->setValue(double(building.condition));
}
