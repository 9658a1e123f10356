#include "elements/stadium/GUIBuildingControlBar.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/stadium/ArenaParts.h"
#include "elements/stadium/GUIBuildingControlBarButton.h"
#include "game/messages/StadiumMessage.h"
#include "game/records/DataStadium.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"

namespace {

constexpr double Size = 40, Gap = 6, TitleHeight = 20;

// The bar stands where the building does not hide it, so its place changes as the building grows.
struct Place {
    // The building's position on the map, and the level from which on the place counts.
    int nPosition;
    int nFromLevel;
    QPointF bar;
};
constexpr std::array Places = {
    Place{203, 0, {696, 134}}, Place{203, 1, {730, 148}}, Place{215, 0, {384, 154}}, Place{215, 1, {388, 170}},
    Place{230, 0, {168, 168}}, Place{230, 1, {172, 176}}, Place{239, 0, {598, 164}}, Place{239, 1, {608, 172}},
    Place{308, 0, {276, 216}}, Place{308, 1, {276, 234}}, Place{317, 0, {702, 208}}, Place{317, 1, {708, 220}},
    Place{332, 0, {500, 216}}, Place{332, 1, {474, 226}}, Place{332, 4, {512, 226}}, Place{382, 0, {168, 262}},
    Place{382, 1, {174, 272}}, Place{410, 0, {578, 268}}, Place{410, 1, {590, 276}}, Place{410, 2, {596, 284}},
    Place{488, 0, {712, 318}}, Place{488, 1, {696, 328}}, Place{488, 2, {714, 336}}, Place{543, 0, {604, 358}},
    Place{554, 0, {208, 362}}, Place{554, 1, {212, 378}}, Place{613, 0, {322, 412}}, Place{613, 1, {318, 428}},
    Place{636, 0, {484, 418}}, Place{636, 1, {486, 430}}, Place{640, 0, {680, 418}}, Place{640, 1, {680, 428}},
};

// Whether the building can be exchanged for its luxury model.
bool bCanBecomeLuxury(const Data_club_building& building)
{
    return building.v_stars_model_arena_id > 0 && !building.v_has_stars_model_building;
}

QString whyNoLuxury(const Data_club_building& building)
{
    if (bCanBecomeLuxury(building))
        return {};
    return GLocale::getLang(building.v_has_stars_model_building ? u"text_luxury_owned"_s : u"text_luxury_none"_s);
}

constexpr bool InArena = true;

// Whether there are upgrades for a category. Upgrades of the whole arena count for each of its parts.
bool bHasUpgrades(const QString& sCategory, bool bInArena)
{
    const Ref<const DataVect> upgrades = ConstantDataStorage::dataVectBuildingUpgrades();
    return upgrades && std::ranges::any_of(upgrades->getElements<Data_building_upgrades>(), [&](const auto& upgrade) {
               const QString& sFor = upgrade->arena_building_category;
               return sFor == sCategory || (bInArena && sFor == u"arena");
           });
}

} // namespace

std::optional<QPointF> GUIBuildingControlBar::getPosition(const Data_club_building& building)
{
    std::optional<QPointF> bar;
    // The last place that fits is that of the highest level.
    for (const Place& place : Places)
        if (place.nPosition == building.position && place.nFromLevel <= building.level)
            bar = place.bar;
    return bar;
}

void GUIBuildingControlBar::init()
{
    _width = 0;
    _height = Size;
    if (Settings::FILTER_ON())
        filters(
            {DropShadowFilter{.distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.6, .blurX = 6, .blurY = 6}});
}

// Filling

void GUIBuildingControlBar::setData(const Ref<Data_club_building>& building)
{
    clear();
    _nBuildingId = building->club_building_id;
    addButton(u"icons/building_construction.swf"_s, StadiumMessage::BUILD);
    if (bCanBecomeLuxury(*building))
        addButton(u"icons/building_luxury_swop.swf"_s, StadiumMessage::LUXERY_SWAP);
    if (bHasUpgrades(building->v_category, !InArena))
        addButton(u"icons/building_upgrades.swf"_s, StadiumMessage::UPGRADE);
}

void GUIBuildingControlBar::setData(int nArenaPart)
{
    clear();
    const Ref<Data_club_building> building = ArenaParts::building(nArenaPart);
    bIsVisible(building != nullptr);
    if (!building)
        return;
    _nBuildingId = building->club_building_id;
    addButton(u"icons/building_construction.swf"_s, StadiumMessage::BUILD);
    addButton(u"icons/building_luxury_swop.swf"_s, StadiumMessage::LUXERY_SWAP, whyNoLuxury(*building));
    addButton(u"icons/building_paint.swf"_s, {}, GLocale::getLang(u"text_not_implemented"_s));
    addButton(u"icons/building_details.swf"_s, StadiumMessage::STADIUM_DETAILS);
    if (bHasUpgrades(building->v_category, InArena))
        addButton(u"icons/building_upgrades.swf"_s, StadiumMessage::UPGRADE);
    const QString sName = GLocale::getLang(u"label_buildingcategory_"_s + building->v_category);
    addTitle(GLocale::getLang(u"unique_buildingmenu"_s,
                              Value::record({{u"label_buildingname_ID"_s, sName}, {u"0"_s, building->level}})));
}

void GUIBuildingControlBar::clear()
{
    for (const Button& button : _buttons)
        button.button->destroy();
    _buttons.clear();
    if (_spHeadline)
        removeChild(_spHeadline);
    _spHeadline = nullptr;
    _width = 0;
    _height = Size;
}

void GUIBuildingControlBar::addButton(const QString& sIcon, const QString& sMessage, const QString& sWhyNot)
{
    const auto button =
        makeButton<GUIBuildingControlBarButton>(getContent(), {_buttons.empty() ? 0 : _width + Gap, 0, Size, Size}, {},
                                                {this, &GUIBuildingControlBar::onClick});
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    if (!sWhyNot.isNull())
        button->disable(sWhyNot);
    _buttons.push_back({button, sMessage});
    _width = button->x() + Size;
}

void GUIBuildingControlBar::addTitle(const QString& sText)
{
    constexpr double Translucent = 0.9;
    _spHeadline = SpritePool::getSprite(getContent());
    Pen(_spHeadline)
        .drawRect(0, 0, _width, TitleHeight,
                  GUIBuildingControlBarButton::gradientBlue(Settings::ALPHA_ON() ? Translucent : 1));
    const auto text = makeText(_spHeadline, {.w = _width - 2 * Gap}, whiteText().center());
    text->setText(sText);
    text->fitIntoLine();
    text->move(Gap, std::floor((TitleHeight - text->height()) / 2) - 1);
    for (const Button& button : _buttons)
        button.button->move(Unset, TitleHeight + Gap);
    _height = TitleHeight + Gap + Size;
}

void GUIBuildingControlBar::onClick(const ElementMouseEvent& event)
{
    const auto pressed = std::ranges::find(_buttons, event.element(), &Button::button);
    const QString sMessage = pressed->sMessage;
    Value building;
    // The details are those of the whole stadium, so they need no building.
    if (sMessage != StadiumMessage::STADIUM_DETAILS)
        building = DataStorage::dataVectClubBuilding()->getElementById<Data_club_building>(_nBuildingId);
    // The message comes last, since whoever hears it may destroy the bar.
    _bus.dispatchMessage({sMessage, building});
}
