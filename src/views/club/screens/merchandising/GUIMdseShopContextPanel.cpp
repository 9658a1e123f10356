#include "views/club/screens/merchandising/GUIMdseShopContextPanel.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMerchandising.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

static GUIMdseDataHandler& handler() { return *GUIMdseDataHandler::getInstance(); }

void GUIMdseShopContextPanel::buildChoice(KQSprite* parent, double y)
{
    // The slider's balloon reaches beyond both ends.
    constexpr double HalfBalloon = 24;
    const double w = getContainerWidth() - 2 * Margin, wHalf = std::floor((w - Margin) / 2);
    _slider = make<GUIMarkedRangeThermometer>(parent);
    _slider->styleGUIBaseThermometer()->showCurrency = true;
    _slider->setSize(w - 2 * HalfBalloon);
    _slider->move(Margin + HalfBalloon, y - Margin);
    _slider->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMdseShopContextPanel::onSlider});
    const double yBottom = getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - Margin;
    _btnPrice = makeButton<GUIOrderButton<>>(
        parent, {Margin, yBottom - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - Margin, w}, u"label_mdse_setprice_caps"_s,
        {this, &GUIMdseShopContextPanel::onPrice}, u"setPrice"_s);
    _btnSell = makeButton<GUIOrderButton<>>(parent, {Margin, yBottom, wHalf}, {},
                                            {this, &GUIMdseShopContextPanel::onSell}, u"sell"_s);
    _btnTakeOff =
        makeButton<GUIOrderButton<>>(parent, {2 * Margin + wHalf, yBottom, wHalf}, u"label_mdse_takeoff_caps"_s,
                                     {this, &GUIMdseShopContextPanel::onTakeOff}, u"takeOff"_s);
}

void GUIMdseShopContextPanel::showChoice(const MdseProduct& product)
{
    showPrice(product);
    showRack(product);
}

void GUIMdseShopContextPanel::showPrice(const MdseProduct& product)
{
    const double nChosen = double(handler().nChosenPrice > 0 ? handler().nChosenPrice : product.nPrice);
    // The slider is only set when it must show something else: news must not move it under the finger.
    const auto before = std::exchange(_sliderSetFor, {product.nId, product.nPrice});
    if (_sliderSetFor != before || _slider->currentValue() != nChosen) {
        const qint64 nFactor = std::max<qint64>(1, handler().config().shop_max_selling_price_factor);
        const double nMost = double(product.nBasePrice * nFactor);
        _bIsSettingSlider = true;
        _slider->setRange(1, std::max(nMost, double(product.nPrice)));
        _slider->setBothValues(nChosen, double(product.nPrice));
        _bIsSettingSlider = false;
    }
    const bool bIsOtherPrice = handler().nChosenPrice > 0 && handler().nChosenPrice != product.nPrice;
    // The mark on the slider stands for the present price. Its label is only needed while another price is chosen, and
    // not at the upper end, where the slider's own label says the same.
    _slider->markLabel()->bIsVisible(bIsOtherPrice && _slider->markedValue() < _slider->maxValue());
    enableIf(_btnPrice, bIsOtherPrice);
}

void GUIMdseShopContextPanel::showRack(const MdseProduct& product)
{
    // If the player has chosen another product since he looked at a rack, that product's own rack takes its place.
    Ref<Data_mdse_rack> rack = handler().rackAt(_nPosition);
    if (!rack || rack->mdse_product_type_id != product.nId) {
        _nPosition = handler().nPositionOf(product.nId);
        rack = handler().rackAt(_nPosition);
    }
    _btnSell->setLocaLabel(rack ? u"label_mdse_refill_caps"_s : u"label_mdse_sell_caps"_s);
    // The product goes onto its own rack, or onto a free one.
    const bool bHasRoom =
        rack ? rack->amount < handler().config().shop_rack_slot_capacity_max : handler().nFreePosition() >= 0;
    if (product.nInStock == 0)
        _btnSell->disable(GLocale::getLang(u"text_mdse_nostock"_s));
    else if (!bHasRoom)
        _btnSell->disable(GLocale::getLang(rack ? u"text_mdse_rackfull"_s : u"text_mdse_norack"_s));
    else
        _btnSell->enable();
    _btnTakeOff->bIsVisible(bool(rack));
}

void GUIMdseShopContextPanel::onSlider()
{
    if (_bIsSettingSlider)
        return;
    handler().nChosenPrice = qint64(_slider->currentValue());
    refresh();
}

void GUIMdseShopContextPanel::onPrice() { handler().setPrice(handler().nSelected(), handler().nChosenPrice); }

void GUIMdseShopContextPanel::onSell()
{
    handler().move(handler().nSelected(), GUIDragTargetSlotMdse::STORE,
                   _nPosition >= 0 ? _nPosition : handler().nFreePosition());
}

void GUIMdseShopContextPanel::onTakeOff()
{
    handler().move(handler().nSelected(), _nPosition, GUIDragTargetSlotMdse::STORE);
}
