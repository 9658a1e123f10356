#include "frame/shop/GUIWindowShop.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "frame/header/GUIRessourceWidget.h"
#include "frame/shop/GUIShopBoosterTab.h"
#include "frame/shop/GUIShopOffersTab.h"
#include "frame/shop/GUIShopPremiumTab.h"
#include "frame/shop/GUIShopStarsTab.h"
#include "frame/shop/GUIShopTabSheetButton.h"
#include "frame/shop/GUIShopUpgradesTab.h"
#include "frame/shop/GUIWindowPurchaseHistory.h"
#include "frame/shop/ShopPurchase.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataShop.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_TabSheet.h"

namespace {

using States = Data_v_shop_offer_states;

struct Category {
    Literal sName;
    Class<GUIShopTab(KQSprite*)> tab;
    // The column that tells whether the server sells these things now.
    bool Data_v_config_shop::*isOpen;
    // Whether there is a special offer, for which the tab gets a mark.
    bool (*hasOffer)(const States& states);
};

// Returns the categories in the order of the tabs.
const std::array<Category, 5>& categories()
{
    static const std::array<Category, 5> all = {{
        {ShopFront::OFFERS, classOf<GUIShopOffersTab>(), &Data_v_config_shop::shop_offer_enabled,
         [](const States& states) { return states.user_offers || states.global_offers; }},
        {ShopFront::STARS, classOf<GUIShopStarsTab>(), &Data_v_config_shop::shop_stars_enabled,
         [](const States& states) { return !states.stars.isNone(); }},
        {ShopFront::PREMIUM, classOf<GUIShopPremiumTab>(), &Data_v_config_shop::shop_premium_enabled,
         [](const States& states) { return states.premium; }},
        {ShopFront::BOOSTER, classOf<GUIShopBoosterTab>(), &Data_v_config_shop::shop_booster_enabled,
         [](const States& states) { return !states.booster.isNone(); }},
        {ShopFront::UPGRADES, classOf<GUIShopUpgradesTab>(), &Data_v_config_shop::shop_upgrades_enabled,
         [](const States& states) { return !states.upgrades.values().isEmpty(); }},
    }};
    return all;
}

const Category& categoryAt(int nTab) { return categories().at(std::size_t(nTab)); }

// Whether the server sells these things now. Before it has told what it sells, all tabs are open.
bool isSold(const Category& category)
{
    const Data_v_config_shop* config = ShopFront::current().dataShopConfig();
    return !config || config->*category.isOpen;
}

constexpr double TabsWidth = 712, TabsHeight = 40;

} // namespace

void GUIWindowShop::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowShop::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_shop_caps"_s);
    buildTabs();
    buildStars();
    markOffers();
    lockDuringPurchase();
    NotificationSystem* feed = NotificationSystem::getInstance();
    feed->addEventListener(GameNotificationEventShopOfferStates::TYPE, {this, &GUIWindowShop::markOffers});
    feed->addEventListener(GameNotificationEventClubResources::TYPE, {this, &GUIWindowShop::onClubResources});
    ShopPurchase::getInstance()->addEventListener(ShopPurchase::CHANGE, {this, &GUIWindowShop::lockDuringPurchase});
}

void GUIWindowShop::buildTabs()
{
    _tabs = make<GUI_KQ_TabSheet>(getContainer());
    _tabs->specialButtonDesign(classOf<GUIShopTabSheetButton>());
    _tabs->styleGUITabSheetBehavior()->numTabs = int(categories().size());
    _tabs->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabsHeight;
    _tabs->styleGUITabSheet()->roundingTabBarBg.setAll(0);
    _tabs->styleGUITabSheet()->colorGradDescrTabBarBg = {{UtilsColor::COLOR_WHITE}, {1}, {0}};
    _tabs->setSize(TabsWidth, TabsHeight);
    for (const Category& category : categories()) {
        _tabs->addTab(GLocale::getLang(u"label_shop_"_s + category.sName + u"_caps"_s));
        GUIButtonBehavior* button = _tabs->getTabButton(_tabs->getNumTabs() - 1);
        // The tab changes with the tap, and not a moment later.
        button->styleGUIButtonBehavior()->bDelayedCall = false;
        button->name(u"shop_"_s + category.sName);
    }
    _tabs->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowShop::buildTab});
}

void GUIWindowShop::buildStars()
{
    constexpr double StarsWidth = 146, HistoryWidth = 45, Gap = 8, Lower = 4;
    const double nRight = getContainerWidth() - Gap, h = TabsHeight - Lower;
    _btnHistory = make<GUI_KQ_Button>(getContainer());
    _btnHistory->styleGUIButton()->nIconMargin = 0;
    setUpButton(*_btnHistory, {nRight - HistoryWidth, Lower / 2, HistoryWidth, h}, {},
                {this, &GUIWindowShop::onHistoryButton}, u"purchaseHistory"_s);
    _btnHistory->addIcon(u"icons/shop_order_list.swf"_s, GUI_Enum_Alignment::CENTER);

    _stars = make<GUIRessourceWidget>(getContainer());
    _stars->setSize(StarsWidth, h);
    _stars->move(nRight - HistoryWidth - Gap - StarsWidth, Lower / 2);
    _stars->setIcon(u"icons/header_star.swf"_s);
    _stars->setValue(DataStorage::dataAccount()->coins);
    _stars->btnIcon()->name(u"shopStars"_s);
    _stars->btnIcon()->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindowShop::onStarsButton});
}

void GUIWindowShop::open(const QString& sCategory, const Value& oData)
{
    constexpr double Width = 970, Height = 682;
    constexpr qint64 FirstDays = 3;
    setSize(Width, Height);
    selectCategory(sCategory, oData);
    // There is a tab if the category exists.
    if (_tab)
        return;
    const States* states = DataStorage::dataShopOffers();
    const bool bHasOffers = states && categories().front().hasOffer(*states);
    selectCategory(bHasOffers && DataStorage::dataAccount()->v_days_a_life > FirstDays ? ShopFront::OFFERS
                                                                                       : ShopFront::STARS);
}

void GUIWindowShop::selectCategory(const QString& sCategory, const Value& oData)
{
    for (std::size_t i = 0; i < categories().size(); ++i) {
        if (categories()[i].sName != sCategory)
            continue;
        // Selecting a tab builds its page, unless it is selected already.
        if (_tabs->nCurrentTabIndex() == int(i))
            buildTab();
        else
            _tabs->select(int(i), GUITabSheet::AtOnce);
        if (_tab->bIsAvailable())
            _tab->selectItem(oData);
    }
}

// Builds the selected tab anew, whenever the player comes to it.
void GUIWindowShop::buildTab()
{
    constexpr double Gap = 8;
    if (const Ref<GUIShopTab> last = std::exchange(_tab, nullptr))
        last->destroy();
    const Category& category = categoryAt(_tabs->nCurrentTabIndex());
    _tab = category.tab.make(getContainer());
    _tab->bIsAvailable(isSold(category));
    _tab->move(0, TabsHeight + Gap);
    _tab->setSize(getContainerWidth(), getContainerHeight() - TabsHeight - Gap);
}

void GUIWindowShop::onConfig()
{
    const Category& category = categoryAt(_tabs->nCurrentTabIndex());
    // A tab is built anew if it has been opened or closed meanwhile, except for the offers: those that the player has
    // seen still hold.
    if (category.sName != ShopFront::OFFERS && _tab->bIsAvailable() != isSold(category))
        selectCategory(category.sName);
}

void GUIWindowShop::onStarsButton() { selectCategory(ShopFront::STARS); }

void GUIWindowShop::blinkStars() { _stars->initBlink(UtilsColor::COLOR_ERROR_RED_GLOW); }

void GUIWindowShop::onHistoryButton()
{
    if (_history && !_history->bIsDestroyed())
        return;
    // The answer with the orders also tells if no stars are sold just now.
    const auto onMaintenance = [this](const Ref<Data_v_stars_shop_maintenance>& maintenance) {
        if (auto* stars = as<GUIShopStarsTab>(_tab.get()); stars && stars->bIsAvailable())
            stars->showMaintenance(*maintenance);
    };
    const auto history = make<GUIWindowPurchaseHistory>(GUIWindowPurchaseHistory::OnMaintenance(this, onMaintenance));
    history->setSize();
    _history = history.get();
    endWith(this, history);
}

void GUIWindowShop::markOffers()
{
    const States* states = DataStorage::dataShopOffers();
    for (std::size_t i = 0; i < categories().size(); ++i)
        as<GUIShopTabSheetButton>(_tabs->getTabButton(int(i)))->showOffer(states && categories()[i].hasOffer(*states));
}

// Keeps the player where he is until it is clear what has become of his purchase. Only his stars still lead to the tab
// that sells them.
void GUIWindowShop::lockDuringPurchase()
{
    const bool bIsBuying = ShopPurchase::getInstance()->isRunning();
    for (int i = 0; i < _tabs->getNumTabs(); ++i)
        enableIf(_tabs->getTabButton(i), !bIsBuying);
}

void GUIWindowShop::onClubResources(const GameNotificationEventClubResources& event)
{
    constexpr bool Animated = true;
    _stars->setValue(event.dataClubResources()->stars, Animated);
}
