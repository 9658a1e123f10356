#include "frame/shop/GUIShopVoucher.h"

#include "core/manager/PopupManager.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/Controller.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "elements/userInputFields/GUIUserInputField.h"
#include "game/gateway/ShopGateway.h"
#include "game/records/DataConfig.h"
#include "game/records/DataShop.h"
#include "game/stores/DataStorage.h"

void GUIShopVoucher::build()
{
    constexpr double InfoHeight = 60;
    const QString& sAddress = DataStorage::dataConfigGeneral()->voucher_url;
    const auto info = makeText<GUITextHtml>(this, {.w = _width}, noteText());
    if (sAddress.isEmpty())
        info->setLocaText(u"html_voucher_info2"_s);
    else
        info->setLocaText(
            u"html_voucher_info"_s,
            Value::record(
                {{u"link"_s, markup(GUITextHtml::createLinkTag(sAddress, Value::record({{u"href"_s, sAddress}})))}}));
    _field = make<GUIUserInputField>(this);
    StyleGUIUserInputField& style = *_field->styleGUIUserInputField();
    style.bShowCheckIcons = style.bShowStateText = style.bShowErrorHighlighting = style.bClearStateOnChange = true;
    _field->setSize(_width);
    _field->move(0, InfoHeight);
    _field->name(u"voucherCode"_s);
    _field->initData({.sLabel = GLocale::getLang(u"label_enter_voucher"_s)});
    _field->setFocus();
}

void GUIShopVoucher::redeem()
{
    if (_redeeming.isRunning())
        return;
    _field->clearState();
    Controller::startWaiting();
    _redeeming.start(ShopGateway::redeemVoucher(_field->getInput()), {this, &GUIShopVoucher::onRedeemed},
                     toldBy(this, &GUIShopVoucher::onRefused), u"redeemVoucher"_s);
}

void GUIShopVoucher::onRedeemed(const Ref<DataVect>& records)
{
    Controller::stopWaiting();
    const QString sSuccess = GLocale::getLang(u"label_voucher_success_general"_s);
    _field->showSuccess(sSuccess);
    // For a voucher out of a box that was bought in a shop, a window says so, too.
    if (const auto* voucher = records->getElement<Data_voucher>(); voucher && voucher->type == u"retail_box")
        PopupManager::showMessagePopup(sSuccess, GLocale::getLang(u"label_voucher"_s));
}

void GUIShopVoucher::onRefused(const Ref<DataVect>& reason)
{
    Controller::stopWaiting();
    _field->showError(reasonOf(*reason));
}

void GUIShopVoucher::onDestroy()
{
    // The answer still counts, but nobody waits for it here any more.
    if (_redeeming.isRunning())
        Controller::stopWaiting();
    GUIElement::onDestroy();
}
