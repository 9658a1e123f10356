#include "views/youth/screens/youthSquad/GUIYouthSquadObserveSlotOverlay.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "views/youth/screens/youthSquad/YouthBuilding.h"

static constexpr double Margin = 8;

void GUIYouthSquadObserveSlotOverlay::build()
{
    // The ground takes the taps from the row beneath.
    Pen(this).drawRect(0, 0, _width, _height, UtilsColor::COLOR_GRAY_LIGHT);
}

void GUIYouthSquadObserveSlotOverlay::say(const QString& sLocaId, const Value& oReplace)
{
    makeText(this, {_width / 2 + Margin, 0, _width / 2 - 2 * Margin, _height}, greyText().small().wrapped().center(),
             sLocaId, oReplace);
}

void GUIYouthSquadObserveSlotOverlay::addButton(const QString& sLocaId,
                                                void (GUIYouthSquadObserveSlotOverlay::*onClick)())
{
    constexpr double Height = 30;
    makeButton(this, {2 * Margin, (_height - Height) / 2, _width / 2 - 4 * Margin, Height}, sLocaId, {this, onClick});
}

void GUIYouthSquadObserveSlotOverlay::askForPremium(bool bHasOthers)
{
    constexpr Rgb Gold = 0xF2DEA9;
    Pen(this).drawRect(0, 0, _width, _height, Gold);
    say(bHasOthers ? u"text_premiumneeded"_s : u"text_youth_buildingneeded2"_s);
    if (bHasOthers)
        addButton(u"label_activate_caps"_s, &GUIYouthSquadObserveSlotOverlay::onShop);
}

// Returns the youth building of that level, or nullptr. Of several it is the one for which the lowest career level is
// enough. Those that can be paid with stars only don't count.
static Ref<Data_arena_building> youthBuilding(int nLevel)
{
    Ref<Data_arena_building> first;
    for (const auto& building : DataStorage::dataVectArenaBuildings()->getElements<Data_arena_building>())
        if (building->category == u"youth" && building->level == nLevel && building->price_ingame > 0 &&
            (!first || building->v_needed_career_level < first->v_needed_career_level))
            first = building;
    return first;
}

void GUIYouthSquadObserveSlotOverlay::askForBuilding(int nLevel)
{
    const Ref<Data_arena_building> building = youthBuilding(nLevel);
    if (!building)
        return say(u"text_youth_buildingneeded2"_s);
    const QString sName = GLocale::getLang(u"label_buildingname_"_s + building->name);
    say(u"label_buildingneeded"_s, Value::record({{u"buildingname"_s, sName}}));
    if (DataStorage::dataClub()->v_career_level >= building->v_needed_career_level)
        return addButton(u"label_construction_caps"_s, &GUIYouthSquadObserveSlotOverlay::onBuilding);
    // The career level that the player needs stands in place of the button.
    makeText(this, {Margin, 0, _width / 2 - 2 * Margin, _height}, greyBoldText().wrapped().center(),
             u"label_levelvalue2"_s, Value::record({{u"level"_s, building->v_needed_career_level}}));
}

void GUIYouthSquadObserveSlotOverlay::onShop() { ShopFront::current().show(ShopFront::PREMIUM); }
void GUIYouthSquadObserveSlotOverlay::onBuilding() { goToYouthBuilding(); }
