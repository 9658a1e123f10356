#include "frame/shop/GUIShopPremiumDetails.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "core/util/GLocale.h"
#include "frame/shop/UtilsShop.h"
#include "game/gateway/ShopGateway.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataShop.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"

#include <numbers>

namespace {

constexpr struct {
    Literal sIcon, sTitle, sText;
} Features[] = {
    {u"menu/ab_training.swf", u"label_premium_training", u"text_premium_training"},
    {u"menu/ab_stadium.swf", u"label_premium_stadium", u"text_premium_stadium"},
    {u"menu/ab_youth.swf", u"label_premium_youth", u"text_premium_youth"},
    {u"menu/ab_statistics.swf", u"label_premium_stat", u"text_premium_stat"},
    {u"menu/ab_club.swf", u"label_premium_logo", u"text_premium_logo"},
    {u"icons/player_training_cards.swf", u"label_training_boost", u"text_training_boost"},
};
constexpr int BonusPlace = 6, Columns = 4;

QString cardName(const Data_v_shop_premium_offer& offer)
{
    const Data_card* card = UtilsCard::getCard(offer.card_id);
    return card ? GLocale::getLang(u"label_card_"_s + card->name + u"_long"_s) : QString();
}

// Returns the text about what comes with the membership.
QString bonusText(const Data_v_shop_premium_offer& offer)
{
    constexpr qint64 Fortnight = 14, Quarter = 90, Year = 365;
    if (offer.days == Fortnight)
        return GLocale::getLang(u"text_premium_incentive_14"_s);
    if (offer.days == Quarter)
        return GLocale::getLang(u"text_premium_incentive_90"_s, Value::record({{u"cardname"_s, cardName(offer)}}));
    if (offer.days == Year)
        return GLocale::getLang(offer.name == u"squadspot_365d"         ? u"text_premium_incentive_squad"_s
                                : offer.name == u"premium_booster_365d" ? u"text_premium_365d_promo_booster"_s
                                                                        : u"text_premium_incentive_365"_s);
    reportError(u"Premium pack days not supported"_s);
    return offer.card_amount > 0 ? cardName(offer) : GLocale::getLang(u"text_premium_packs"_s);
}

} // namespace

void GUIShopPremiumDetails::build()
{
    GUIShopOfferDetails::build();
    for (int i = 0; i < int(std::size(Features)); ++i) {
        GUI_KQ_Button* const button = addButton(i, Features[i].sIcon);
        const auto onClick = [this, i, button] {
            explain(button, GLocale::getLang(Features[i].sTitle), GLocale::getLang(Features[i].sText));
        };
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
    }
    constexpr int BonusColumns = 2;
    constexpr bool HidesByItself = true;
    _btnBonus = addButton(BonusPlace, u"icons/cardslot.swf"_s, BonusColumns);
    const auto onClick = [this] { explain(_btnBonus, GLocale::getLang(u"label_bonus"_s), _sBonus, HidesByItself); };
    _btnBonus->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
}

Ref<GUI_KQ_Button> GUIShopPremiumDetails::addButton(int nPlace, const QString& sIcon, int nColumns)
{
    constexpr double Width = 67, Height = 50, Gap = 12, IconMargin = 14, Radius = 2, Darker = 0.9;
    constexpr Rgb Green = 0x7C9743;
    const auto button = make<GUI_KQ_Button>(getContainer());
    button->styleGUI_KQ_Button()->colorGradDescrBG = {{0xFFFFFF, 0xEBEBEB}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    button->styleGUI_KQ_Button()->lineStyleDescrOutline = {1, UtilsColor::COLOR_CONTAINER_LINE};
    StyleGUIButton& style = *button->styleGUIButton();
    style.nIconMargin = IconMargin;
    style.rounding.setAll(Radius);
    // A pressed button gets darker, and not smaller.
    button->styleGUIButtonBehavior()->nScalePressed = 1;
    button->styleGUIButtonBehavior()->colorTransformPressed = {Darker, Darker, Darker};
    style.styleGUIImage->bImageTinted = true;
    style.styleGUITextLabel->nIdFormat = StyleGUIText::STD_XXL;
    // The wide button is that of the bonus, in green.
    style.styleGUIImage->nTintColor = style.styleGUITextLabel->nColor =
        nColumns > 1 ? Green : UtilsColor::COLOR_GRAY_DARK;
    button->setSize(nColumns * (Width + Gap) - Gap, Height);
    button->move(MARGIN + nPlace % Columns * (Width + Gap), TEXT_Y + Gap + double(nPlace / Columns) * (Height + Gap));
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    return button;
}

void GUIShopPremiumDetails::explain(GUI_KQ_Button* button, const QString& sTitle, const QString& sText,
                                    bool bHidesByItself)
{
    if (_tooltip)
        _tooltip->destroy();
    _tooltip = make<GUIClickTooltip>(button, GUI_Enum_Alignment::BOTTOM, BuildLater);
    _tooltip->styleGUIContextContainer()->bTitleBar = true;
    _tooltip->setSize();
    _tooltip->setTitle(sTitle);
    _tooltip->setText(sText);
    _tooltip->hideAutomatically(bHidesByItself);
    _tooltip->open();
}

void GUIShopPremiumDetails::setData(const Data_v_shop_premium_offer& offer)
{
    const qint64 nBonus = offer.card_amount + offer.booster_amount;
    // The deal names the days that the account has, those that it gets, and how much comes with them. If the player has
    // booked a membership on another phone, or the offer has ended, it is another deal, and he is asked again.
    const auto deal = [sNew = u"%1 %2 +%3"_s.arg(offer.v_shop_premium_offer_id).arg(offer.days).arg(nBonus),
                       nPrice = offer.isFree ? 0 : offer.price] {
        return Deal{.sWhat = u"premium %1 %2"_s.arg(DataStorage::dataAccount()->package_duration).arg(sNew),
                    .nStars = nPrice};
    };
    const auto obstacle = [nDays = offer.days]() -> std::optional<QString> {
        if (UtilsShop::getPremiumDays() + nDays <= DataStorage::dataConfigGame()->max_premium_days)
            return {};
        return GLocale::getLang(u"label_max_premium_reached"_s);
    };
    const auto order = [nId = offer.v_shop_premium_offer_id] {
        return ShopOrder{ShopGateway::buyPremium(nId), u"buyPremium"_s};
    };
    showOffer({.sHeadline = offer.type == u"offer"
                                ? GLocale::getLang(u"label_offer_"_s + offer.name)
                                : GLocale::getLang(u"label_daysduration"_s, Value::record({{u"days"_s, offer.days}})),
               .sText = {},
               .deal = deal,
               .sFeedback = GLocale::getLang(u"text_buypremium_ack"_s),
               .order = order,
               .nEnd = offer.isOffer ? offer.endstamp : 0,
               .obstacle = obstacle});
    _btnBonus->bIsVisible(nBonus > 0);
    if (nBonus == 0)
        return;
    _sBonus = bonusText(offer);
    _btnBonus->setLabel(u"+ "_s + QString::number(nBonus));
}
