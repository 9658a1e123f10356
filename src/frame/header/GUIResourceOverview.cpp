#include "frame/header/GUIResourceOverview.h"

#include "core/ui/context/GUITooltip.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/MathUtils.h"
#include "frame/header/GUIRessourceProgressWidget.h"
#include "frame/header/adsales_lottery/GUIAdsalesPopUpLottery.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataShop.h"
#include "game/rules/ShopFront.h"
#include "game/rules/UtilsAssets.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/controls/MakeButton.h"
#include "runtime/base/Single.h"

namespace {

// The number of premium days that fill the bar.
constexpr double PremiumDays = 30;

constexpr double RowGap = 6, ButtonHeight = 30;
constexpr int ButtonTextSize = 15;

constexpr bool Animated = true;

// The ids of the career updates that came last. News may bring them again, but the player reads them once, also if the
// header is built anew or all stores are read again meanwhile.
struct LastUpdates : Object {
    QList<Value> ids;
};

// Makes a widget's icon grey: golden ones are kept for what can be bought.
void makeGrey(GUIRessourceWidget* widget)
{
    StyleGUI_KQ_Button& style = *widget->styleGUIRessourceWidget()->styleGUI_KQ_Button;
    style.colorGradDescrBG = ValueBands::gradient(0xBDBDBD, 0x9E9E9E);
    style.lineStyleDescrOutline = {1, UtilsColor::COLOR_GRAY_MIDDLE};
}

// Returns the key of the text about the update; a null string for points that are not announced.
QString keyOfUpdate(const Value& update)
{
    const QString sCategory = update[u"category"_s].toText(), sTrigger = update[u"trigger"_s].toText();
    if (sCategory == u"misc")
        return u"label_points_login"_s;
    if (sCategory == u"card")
        return u"label_points_card"_s;
    if (sCategory == u"training")
        return u"label_points_training"_s;
    if (sCategory == u"sponsor")
        return u"label_points_sponsor"_s;
    if (sCategory == u"staff" && sTrigger == u"employee_hired")
        return u"label_points_hired"_s;
    if (sCategory == u"player" && sTrigger == u"youthplayer_promoted")
        return u"label_points_youth"_s;
    return {};
}

} // namespace

void GUIResourceOverview::build()
{
    constexpr double Between = 16;
    const double nColumn = MathUtils::round((_width - Between) / 2);
    buildWidgets(nColumn, (_height - ButtonHeight - 2 * RowGap) / 2);
    buildButtons(nColumn);

    const Data_account& account = *DataStorage::dataAccount();
    // The resources are known after a rebuild. Then they may be newer than the account and the club of the login.
    if (const Data_v_club_resources* resources = DataStorage::dataVirtualClubResources()) {
        showResources(*resources, !Animated);
    } else {
        _stars->setValue(account.coins);
        showPremium();
        if (const Data_club* club = DataStorage::dataClub()) {
            _money->setValue(club->money);
            showCareer(Value::record({{u"level"_s, club->v_career_level},
                                      {u"points_current"_s, club->v_career_points_current},
                                      {u"points_needed"_s, club->v_career_points_needed}}));
        }
    }

    NotificationSystem* feed = NotificationSystem::getInstance();
    feed->addEventListener(GameNotificationEventClubResources::TYPE, {this, &GUIResourceOverview::onResources});
    feed->addEventListener(GameNotificationEventAccount::TYPE, {this, &GUIResourceOverview::showPremium});
    feed->addEventListener(GameNotificationEventShopOfferStates::TYPE, {this, &GUIResourceOverview::showShopBadge});
    feed->addEventListener(GameNotificationEventClubConfig::TYPE, {this, &GUIResourceOverview::enableLottery});
}

void GUIResourceOverview::buildWidgets(double nWidth, double nHeight)
{
    const auto place = [&](GUIRessourceWidget* widget, int nColumn, int nRow, const QString& sIcon) {
        widget->setSize(nWidth, nHeight);
        widget->move(nColumn * (nWidth + Style::MARGIN_S()), nRow * (nHeight + RowGap));
        widget->setIcon(sIcon);
        // The icons lead nowhere. They take no taps, so that they don't feel like buttons.
        widget->btnIcon()->mouseEnabled(false);
        widget->btnIcon()->mouseChildren(false);
    };
    _stars = make<GUIRessourceWidget>(this);
    place(_stars, 0, 0, u"icons/header_star.swf"_s);

    _money = make<GUIRessourceWidget>(this);
    makeGrey(_money);
    _money->styleGUIRessourceWidget()->bChangeColorWhenNegative = true;
    _money->styleGUIRessourceWidget()->nNegativeValueColor = UtilsColor::COLOR_RED;
    place(_money, 1, 0, UtilsAssets::getCurrencyIcon());

    _premium = make<GUIRessourceProgressWidget>(this);
    _premium->styleGUIRessourceProgressWidget()->bAdjustColorByValue = true;
    place(_premium, 0, 1, u"icons/header_shop.swf"_s);

    _career = make<GUIRessourceProgressWidget>(this);
    makeGrey(_career);
    _career->styleGUIRessourceProgressWidget()->colorGradDescrBG =
        ValueBands::gradient(StyleGUI_KQ_ValueBar::BLUE_LIGHT, StyleGUI_KQ_ValueBar::BLUE_DARK);
    _career->styleGUIRessourceProgressWidget()->lineStyleDescrOutline = {1, StyleGUI_KQ_ValueBar::BLUE_DARK};
    place(_career, 1, 1, u"icons/header_level.swf"_s);
}

void GUIResourceOverview::buildButtons(double nWidth)
{
    const double y = _height - ButtonHeight;
    _btnShop = make<GUIStarsButton>(this);
    _btnShop->styleGUIButton()->styleGUITextLabel->nIdFormat = StyleGUIText::STD_L;
    // A size in pixels goes before that of the size class.
    _btnShop->styleGUIButton()->styleGUITextLabel->nSize = ButtonTextSize;
    setUpButton(*_btnShop, {0, y, nWidth, ButtonHeight}, u"label_shops_caps"_s, {this, &GUIResourceOverview::onShop});
    showShopBadge();

    _btnLottery = makeButton(this, {nWidth + Style::MARGIN_S(), y, nWidth, ButtonHeight}, {},
                             {this, &GUIResourceOverview::onLottery}, u"lottery"_s);
    // The lottery's icon shows a film beside its reward, and so is wider than others.
    constexpr double IconWidth = 50;
    _btnLottery->styleGUIButton()->nIconMargin = ButtonHeight - IconWidth;
    _btnLottery->addIcon(u"icons/adsales_lottery_button_icon.swf"_s, GUI_Enum_Alignment::CENTER);
    enableLottery();
}

void GUIResourceOverview::onResources(const GameNotificationEventClubResources& event)
{
    const Data_v_club_resources& resources = *event.dataClubResources();
    showResources(resources, Animated);
    showCareerUpdates(resources.career[u"last_updates"_s]);
}

void GUIResourceOverview::showResources(const Data_v_club_resources& resources, bool bAnimated)
{
    _money->setValue(resources.money, bAnimated);
    showPremium();
    _stars->setValue(resources.stars, bAnimated);
    showCareer(resources.career);
}

// Shows the premium days. They come with the resources, and whether they count comes with the account, so both call
// this function.
void GUIResourceOverview::showPremium()
{
    const Data_account& account = *DataStorage::dataAccount();
    const Data_v_club_resources* resources = DataStorage::dataVirtualClubResources();
    const qint64 nDays = resources ? resources->premiumDaysLeft : account.v_premium_days_left;
    const bool bIsPremium = account.v_is_premium;
    _premium->txtLabel()->setTextFormat(bIsPremium ? StyleGUIText::STD : StyleGUIText::STD_S, GUIText::AtOnce);
    _premium->setLabel(bIsPremium ? Conversion::days(nDays) : GLocale::getLang(u"label_nopremium"_s));
    _premium->updateProgress(bIsPremium ? double(nDays) / PremiumDays : 0);
}

void GUIResourceOverview::showCareer(const Value& career)
{
    if (career.isNone())
        return;
    _career->setLabel(GLocale::getLang(u"label_levelvalue"_s, Value::record({{u"level"_s, career[u"level"_s]}})));
    // The needed points are those that are still missing for the next level.
    const double nCurrent = career[u"points_current"_s].toNumber(), nNeeded = career[u"points_needed"_s].toNumber();
    _career->updateProgress(nCurrent > 0 ? nCurrent / (nCurrent + nNeeded) : 0);
}

void GUIResourceOverview::showCareerUpdates(const Value& updates)
{
    // Some news bring only money and stars.
    if (updates.isNone())
        return;
    constexpr int Milliseconds = 3000;
    const QList<Value> shown = perLogin<LastUpdates>()->ids;
    QList<Value> ids;
    QStringList lines;
    for (const Value& update : updates.values()) {
        const Value nId = update[u"log_career_id"_s];
        ids.append(nId);
        if (std::ranges::any_of(shown, [&](const Value& nShown) { return looselyEqual(nShown, nId); }))
            continue;
        const QString sKey = keyOfUpdate(update);
        if (!sKey.isEmpty() && update[u"points"_s].toNumber() > 0)
            lines.append(GLocale::getLang(sKey, Value::record({{u"0"_s, update[u"points"_s]}})));
    }
    perLogin<LastUpdates>()->ids = ids;
    if (lines.isEmpty())
        return;
    if (!_tooltipCareer) {
        _tooltipCareer = make<GUITooltip>(_career, GUI_Enum_Alignment::BOTTOM);
        _tooltipCareer->styleGUIContextContainer()->nMillisecondsToClose = Milliseconds;
    }
    _tooltipCareer->closeAtOnce();
    _tooltipCareer->setText(lines.join(u'\n'));
    _tooltipCareer->open();
}

void GUIResourceOverview::showShopBadge()
{
    const Data_v_shop_offer_states* offers = DataStorage::dataShopOffers();
    constexpr bool WithShadow = true;
    // The badge has no text, and its usual colours.
    if (offers && offers->offer_active)
        _btnShop->showBadge({}, {}, !WithShadow);
    else
        _btnShop->hideBanderole();
}

void GUIResourceOverview::enableLottery()
{
    const Data_v_config_club& config = *DataStorage::dataConfigClub();
    if (config.adsales_lottery_video_count < config.adsales_lottery_max_video_count)
        return _btnLottery->enable();
    _btnLottery->disable(GLocale::getLang(u"text_error_adsales_lottery_inactiv"_s,
                                          Value::record({{u"0"_s, config.adsales_lottery_max_video_count}})));
}

void GUIResourceOverview::onShop() { ShopFront::current().show(); }

void GUIResourceOverview::onLottery()
{
    if (!_popupLottery || _popupLottery->bIsDestroyed()) {
        _popupLottery = make<GUIAdsalesPopUpLottery>();
        endWith(this, _popupLottery);
    }
    _popupLottery->openWindow();
}
