#include "frame/shop/GUIShopStarsDetails.h"

#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/registration/AccountController.h"
#include "elements/shop/GUIShopItemPrice.h"
#include "elements/shop/GUIStarsValue.h"
#include "frame/shop/GUIShopVoucher.h"
#include "frame/shop/ShopPurchase.h"
#include "frame/shop/UtilsShop.h"
#include "game/phone/InAppBillingManager.h"
#include "game/records/DataShop.h"
#include "game/rules/SecondsLeft.h"
#include "look/controls/GUIStarsButton.h"
#include "runtime/input/Pointer.h"

namespace {

InAppBillingManager& store() { return *InAppBillingManager::getInstance(); }

constexpr double StarsHeight = 73, BeforeHeight = 16;

} // namespace

void GUIShopStarsDetails::build()
{
    GUIShopItemDetails::build();
    buildStars();
    ShopPurchase::getInstance()->addEventListener(ShopPurchase::CHANGE, {this, &GUIShopStarsDetails::updateButton});
}

Ref<GUIStarsButton> GUIShopStarsDetails::makeButton(Sprite* spParent)
{
    const auto button = make<GUIStarsButton>(spParent);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIShopStarsDetails::onBuy});
    return button;
}

void GUIShopStarsDetails::buildStars()
{
    constexpr double BeforeX = 12, BeforeGap = 8;
    _stars = make<GUIContent>(getContainer());
    _stars->setSize(AREA_WIDTH, BeforeHeight + StarsHeight);
    _stars->move(MARGIN, TEXT_BOTTOM - _stars->height());
    _txtBefore = makeText(_stars, {BeforeX, 0}, greyText().small(), u"label_before_colon"_s);
    _txtOldStars = makeText(_stars, {BeforeX + _txtBefore->textWidth() + BeforeGap, 0}, greyText().small().bold());
    _strikeOut = make<GUIImage>(_stars);
    _strikeOut->loadImage(u"shop/score_out.swf"_s);
    _starsValue = make<GUIStarsValue>(_stars);
    _starsValue->setSize(AREA_WIDTH, StarsHeight);
    _starsValue->move(0, BeforeHeight);
    _starsLayer = make<GUIClickLayer>(_stars);
    _starsLayer->setSize(AREA_WIDTH, StarsHeight);
    _starsLayer->move(0, BeforeHeight);
    _starsLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIShopStarsDetails::onBuy});
}

void GUIShopStarsDetails::setData(const Ref<Data_v_mobile_shop_product>& package)
{
    _package = package;
    const bool bIsVoucher = package->packageId == VOUCHER;
    if (_voucher && !bIsVoucher)
        std::exchange(_voucher, nullptr)->destroy();
    _stars->bIsVisible(!bIsVoucher);
    _price->bIsVisible(!bIsVoucher);
    _btnBuy->setLocaLabel(bIsVoucher ? u"label_redeem_caps"_s : u"label_buy_caps"_s);
    _btnBuy->move(bIsVoucher ? (WIDTH - _btnBuy->width()) / 2 : WIDTH - MARGIN - _btnBuy->width());
    if (bIsVoucher)
        showVoucher();
    else
        showStars();
    updateButton();
}

void GUIShopStarsDetails::showVoucher()
{
    setHeadline(GLocale::getLang(u"label_voucher"_s));
    setText({});
    // News from the server call this function again while the player types. What he has typed stays.
    if (_voucher)
        return;
    _voucher = make<GUIShopVoucher>(getContainer());
    _voucher->setSize(AREA_WIDTH, TEXT_BOTTOM - TEXT_Y);
    _voucher->move(MARGIN, TEXT_Y);
}

void GUIShopStarsDetails::showStars()
{
    setHeadline(_package->text);
    setText(GLocale::getLang(u"text_starsinfo"_s));
    _starsValue->setValue(_package->credit);
    const bool bHasMore = _package->creditOld != 0 && _package->creditOld != _package->credit;
    for (GUIElement* const part : std::initializer_list<GUIElement*>{_txtBefore, _txtOldStars, _strikeOut})
        part->bIsVisible(bHasMore);
    if (bHasMore) {
        constexpr double Wider = 24, Higher = 8, BeyondX = 10, BeyondY = 6;
        _txtOldStars->setText(Conversion::number(_package->creditOld) + u' ' + GLocale::getLang(u"label_stars_caps"_s));
        _strikeOut->resize(_txtOldStars->textWidth() + Wider, _txtOldStars->textHeight() + Higher);
        _strikeOut->move(_txtOldStars->x() - BeyondX, _txtOldStars->y() - BeyondY);
    }
    showPrice();
}

void GUIShopStarsDetails::showPrice()
{
    const StoreProduct *product = store().getAppStoreProduct(_package->packageId),
                       *regular = store().getAppStoreProduct(_package->v_origPackageId);
    if (product && regular && regular->price != product->price)
        _price->setPriceAsOffer(product->priceText, regular->priceText);
    else
        _price->setPrice(product ? product->priceText : QString());
}

void GUIShopStarsDetails::onBuy()
{
    if (!Pointer::getInstance()->mayOrder())
        return;
    if (_voucher)
        return _voucher->redeem();
    if (AccountController::validForRealMoneyPurchase())
        return buy(*_package);
    // A player without a password would lose his stars with the phone, so he is asked first.
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelKey = u"label_buy_caps"_s;
    style->sButtonNegLabelKey = u"label_saveaccount_caps"_s;
    const auto question =
        PopupManager::showDecisionPopup(GLocale::getLang(u"text_no_password_ios"_s),
                                        GLocale::getLang(u"label_attention_caps"_s), GUI_Enum_Alignment::CENTER, style);
    // The package is kept, since news may show another one meanwhile. Then buy() leaves it.
    question->addEventListener(DecisionEvent::EVENT, {this, [this, package = _package](const DecisionEvent& event) {
                                                          if (event.bYes())
                                                              buy(*package);
                                                          else
                                                              AccountController::buildMobileAccountRegistrationPopup();
                                                      }});
    endWith(this, question);
}

// Buys the package, unless the player has to see first what he gets for his money now. If the package's offer has ended
// since the shop read it, or was just ending then, the shop reads the packages anew.
void GUIShopStarsDetails::buy(const Data_v_mobile_shop_product& package)
{
    const bool bIsOther = package.packageId != _package->packageId || package.credit != _package->credit;
    if (isPriceUnsure() || bIsOther)
        return;
    const bool bIsOver = package.nEndStamp > package.nReadStamp && offerSecondsLeft(package.nEndStamp) <= 0;
    const bool bCameAtEnd = package.promo && UtilsShop::isEnding(package.validTo, package.nReadStamp);
    if (bIsOver || bCameAtEnd)
        dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this));
    else
        store().purchaseProduct(package.packageId);
}

void GUIShopStarsDetails::updateButton()
{
    if (!_package)
        return;
    if (ShopPurchase::getInstance()->isRunning())
        _btnBuy->disableLoading();
    else
        enableIf(_btnBuy, _voucher || store().getAppStoreProduct(_package->packageId),
                 GLocale::getLang(u"text_shoperror"_s));
    enableIf(_starsLayer, _btnBuy->bEnabled());
}
