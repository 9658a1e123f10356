#include "views/club/screens/arena/details/GUIStadiumDetails.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/GLocale.h"
#include "elements/stadiumMap/ArenaGround.h"
#include "elements/stadiumMap/GUIArena.h"
#include "elements/stadiumMap/GUITileMap.h"
#include "elements/stadiumMap/TileGrid.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsInfos.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsName.h"
#include "views/club/screens/arena/details/GUIStadiumDetailsPrice.h"

constexpr double Margin = 10, ButtonWidth = 140;

void GUIStadiumDetails::build()
{
    GUISimpleWindow::build();
    setLocaTitle(u"label_arenadetails_caps"_s);
    buildArena();
    makeButton(
        containerInside()->getContainer(),
        {containerInside()->getContainerWidth() - ButtonWidth - Margin,
         containerInside()->getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - Margin, ButtonWidth},
        u"label_ok_caps"_s, {this, &GUIStadiumDetails::onOk});
    buildTabs();
}

void GUIStadiumDetails::buildArena()
{
    constexpr double PanelShare = 0.52, Border = 6;
    _panel = make<GUIInfoContainer>(containerInside()->getContainer());
    _panel->move(Margin, Margin);
    _panel->setSize(std::round(containerInside()->getContainerWidth() * PanelShare),
                    containerInside()->getContainerHeight() - 2 * Margin);
    showName();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIStadiumDetails::showName});

    const double w = _panel->getContainerWidth() - 2 * Border, h = _panel->getContainerHeight() - 2 * Border;
    const auto landscape = make<GUIImage>(_panel->getContainer());
    landscape->move(Border, Border);
    landscape->setSize(w, h);
    landscape->loadImage(AssetsArena.path(GUITileMap::getArenaTheme() + u"_DETAILS"_s));
    const Ref<Shape> frame = ShapePool::getShape(_panel->getContainer());
    Pen(frame).drawRoundRect(Border, Border, w, h, Rounding(4, 4, 4, 4), 0x000000);
    landscape->mask(frame);

    constexpr bool IsOwnClub = true;
    _arena = make<GUIArena>(_panel->getContainer(), IsOwnClub);
    _arena->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIStadiumDetails::placeArena});
    _arena->setSize(ArenaGround::TILES * TileGrid::WIDTH_TILE, ArenaGround::TILES * TileGrid::HEIGHT_TILE);
    // On the map a tap on the arena opens its menu. Here it does nothing.
    _arena->clickLayer()->disable();
}

// Shows the stadium's name, which the player may change in the last tab.
void GUIStadiumDetails::showName() { _panel->setTitle(DataStorage::dataClub()->arena_name); }

void GUIStadiumDetails::placeArena()
{
    // An arena that looks like a famous stadium is higher, and is moved further down.
    constexpr double Scale = 0.56, Lower = 40, FamousLower = 60;
    const bool bLooksFamous = _arena->bUpgradeIsVisible();
    _arena->scaleX(Scale);
    _arena->scaleY(Scale);
    _arena->move((_panel->getContainerWidth() - _arena->width() * Scale) / 2,
                 (_panel->getContainerHeight() - _arena->height() * Scale) / 2 + (bLooksFamous ? FamousLower : Lower),
                 Rounded);
}

// Tabs

void GUIStadiumDetails::buildTabs()
{
    enum Tab { Infos, Prices, Name, NumTabs };
    constexpr double TabHeight = 36;
    const double x = _panel->x() + _panel->width() + Margin;
    _tabSheet = make<GUI_KQ_TabSheet>(containerInside()->getContainer());
    _tabSheet->styleGUITabSheetBehavior()->numTabs = NumTabs;
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabHeight;
    _tabSheet->move(x, Margin);
    _tabSheet->setSize(containerInside()->getContainerWidth() - x - Margin,
                       containerInside()->getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - 3 * Margin);
    for (const auto& sLocaId : {u"label_infos_caps"_s, u"label_prices_caps"_s, u"label_name_caps"_s})
        _tabSheet->addTab(GLocale::getLang(sLocaId));
    _tabSheet->buildPageWhenShown(Infos, {this, &GUIStadiumDetails::buildInfos});
    _tabSheet->buildPageWhenShown(Prices, {this, &GUIStadiumDetails::buildPrices});
    _tabSheet->buildPageWhenShown(Name, {this, &GUIStadiumDetails::buildName});
    _tabSheet->select(Infos, GUITabSheet::AtOnce);
}

template <class Page>
Ref<Page> GUIStadiumDetails::buildPage(KQSprite* parent) const
{
    constexpr double Top = 12;
    const auto page = make<Page>(parent);
    page->move(0, Top);
    page->setSize(_tabSheet->getContainerWidth(), _tabSheet->getContainerHeight() - Top);
    return page;
}

void GUIStadiumDetails::buildInfos(KQSprite* parent) { buildPage<GUIStadiumDetailsInfos>(parent); }

void GUIStadiumDetails::buildPrices(KQSprite* parent)
{
    _prices = buildPage<GUIStadiumDetailsPrice>(parent);
    _prices->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIStadiumDetails::close});
}

void GUIStadiumDetails::buildName(KQSprite* parent)
{
    buildPage<GUIStadiumDetailsName>(parent)->setData(DataStorage::dataClub());
}

void GUIStadiumDetails::onOk()
{
    // The page of the prices closes the window itself, once they are saved.
    if (_prices)
        _prices->saveTicketPrice();
    else
        close();
}
