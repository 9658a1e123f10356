#include "views/opponent/screens/GUIOpponentBuildingPopup.h"

#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/construction/BuildingTexts.h"
#include "elements/construction/GUIBuildingPreviewThumb.h"
#include "elements/stadiumMap/ArenaGround.h"
#include "elements/stadiumMap/GUIArena.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/stores/DataStorageOpponent.h"
#include "look/panels/GUI_KQ_Container.h"

static constexpr double Edge = 10;

GUIOpponentBuildingPopup::GUIOpponentBuildingPopup(GUIElement* element, Sprite* spParent, const QString& sSide)
    : GUIContextContainer(element, spParent, BuildLater),
      _sSide(sSide)
{}

void GUIOpponentBuildingPopup::constructed()
{
    GUIContextContainer::constructed();
    setSize(424, 200);
    open(!Animated);
}

void GUIOpponentBuildingPopup::init()
{
    styleGUISimpleContextContainer()->sAlign = _sSide;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    // The seconds that the closing takes. The bubble opens at once.
    styleGUISimpleContextContainer()->nAnimationDuration = 0.2;
    styleGUIContextContainer()->bDrawSeperator = false;
    styleGUIContextContainer()->bEnableCloseButton = false;
    GUIContextContainer::init();
}

void GUIOpponentBuildingPopup::build()
{
    constexpr double Side = 6, BelowTitle = 4, Bottom = 8, PreviewPart = 0.42, Gap = 12, TypeWidth = 150;
    const double nTitle = styleGUIContextContainer()->nHeightTitleBar;
    GUIContextContainer::build();
    _panel = make<GUI_KQ_Container>(getContainer());
    _panel->styleGUIContainer()->bHasTitleBar = false;
    _panel->styleGUIContainer()->rounding.setAll(0);
    _panel->setSize(_width - 2 * Side, _height - nTitle - BelowTitle - Bottom);
    _panel->move(Side, nTitle + BelowTitle);
    const double w = std::round(_panel->getContainerWidth() * PreviewPart), h = _panel->getContainerHeight() - 2 * Edge,
                 x = Edge + w + Gap;
    _preview = make<GUIBuildingPreviewThumb>(_panel->getContainer());
    _preview->styleGUIStyleBuildingPreviewThumb()->bOutline = true;
    _preview->styleGUIStyleBuildingPreviewThumb()->bDropShadow = true;
    _preview->styleGUIStyleBuildingPreviewThumb()->nOffset = 4;
    _preview->setSize(w, h);
    _preview->move(Edge, Edge);
    _txtInfo = makeText(_panel->getContainer(), {x, Edge, _panel->getContainerWidth() - x - Gap},
                        greyText().wrapped().lineSpacing(5));
    _txtType = makeText(getContainer(), {_width - TypeWidth - Edge, 0, TypeWidth, nTitle}, whiteText().bold().right());
    txtTitle()->setSize(_txtType->x() - txtTitle()->x() - Edge);

    const auto layer = make<GUIClickLayer>(getContainer());
    layer->setSize(_width, _height);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIOpponentBuildingPopup::abort});
}

void GUIOpponentBuildingPopup::setData(const Ref<Data_arena_building>& building)
{
    if (building) {
        setTitle(buildingName(*building, building->category));
        _txtInfo->setText(buildingDescription(*building));
        const QString sCategory = GLocale::getLang(u"label_buildingcategory_"_s + building->category);
        _txtType->setLocaText(u"unique_stadiumcat"_s,
                              Value::record({{u"label_buildingcategory_ID"_s, sCategory}, {u"0"_s, building->level}}));
        _preview->loadMovie(buildingThumb(*building, ThumbSize::Large));
    } else {
        const Data_club& club = *DataStorageOpponent::dataClub();
        setTitle(club.arena_name);
        _txtInfo->setLocaText(u"text_stadium_extern"_s,
                              Value::record({{u"0"_s, Conversion::number(double(club.arena_seating))}}));
        _txtType->setLocaText(u"label_tiernumber"_s, Value::record({{u"0"_s, club.arena_level}}));
        showArena();
    }
    _txtInfo->fitInto(_preview->height());
    for (const Ref<GUIText>& text : {txtTitle(), _txtType})
        text->fitIntoLine();
}

void GUIOpponentBuildingPopup::showArena()
{
    constexpr bool IsOwnClub = true;
    _arena = make<GUIArena>(_preview, !IsOwnClub);
    if (Settings::FILTER_ON())
        _arena->filters({_preview->styleGUIStyleBuildingPreviewThumb()->fDropShadow});
    _arena->hide();
    _arena->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIOpponentBuildingPopup::placeArena});
    _arena->setSize(ArenaGround::TILES * TileGrid::WIDTH_TILE, ArenaGround::TILES * TileGrid::HEIGHT_TILE);
}

// Scales the arena until all of it fits into the preview, also what rises above its ground.
void GUIOpponentBuildingPopup::placeArena()
{
    const QRectF drawn = _arena->bounds();
    const double nScale =
        std::min((_preview->width() - Edge) / drawn.width(), (_preview->height() - Edge) / drawn.height());
    _arena->scaleX(nScale);
    _arena->scaleY(nScale);
    _arena->move((_preview->width() - drawn.width() * nScale) / 2 - drawn.x() * nScale,
                 (_preview->height() - drawn.height() * nScale) / 2 - drawn.y() * nScale);
    _arena->show();
}
