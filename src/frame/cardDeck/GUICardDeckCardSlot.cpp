#include "frame/cardDeck/GUICardDeckCardSlot.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/util/UtilsColor.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/cards/GUIDragManagerCard.h"
#include "frame/cardDeck/GUICardAmount.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

void GUICardDeckCardSlot::init()
{
    GUICardSlot::init();
    StyleGUIDragTargetSlot& style = *styleGUIDragTargetSlot();
    style.nSpaceBorderX = style.nSpaceBorderY = INSET;
    style.bIsStackable = true;
    style.bIsReplaceable = false;
}

void GUICardDeckCardSlot::build()
{
    // The badge with the amount sticks out of the slot, with BadgeInside as the share that lies within.
    constexpr double ShopSize = 34, BadgeY = 20, BadgeInside = 0.75;
    _slotBackground = make<GUI_KQ_Content>(getContent());
    _slotBackground->styleGUI_KQ_Content()->lineStyleDescrOutline = {1, 0xE6E6E6};
    _slotBackground->setSize(_width, _height);
    _slotBackground->mouseEnabled(false);
    _slotBackground->mouseChildren(false);
    _slotBackground->filters(
        {DropShadowFilter{.distance = 2, .angle = 90, .color = 0, .alpha = 0.3, .blurX = 5, .blurY = 5, .inner = true},
         GlowFilter{.color = 0, .alpha = 0.2, .blurX = 4, .blurY = 4, .strength = 1, .quality = 1, .inner = true}});
    GUICardSlot::build();

    _btnBuyCard = make<GUIStarsButton>(getContent());
    _btnBuyCard->styleGUIButton()->rounding = Rounding(2, 2, 2, 2);
    setUpButton(*_btnBuyCard, {.w = ShopSize, .h = ShopSize}, {}, {this, &GUICardDeckCardSlot::onClick});
    _btnBuyCard->addIcon(u"icons/shop.swf"_s, GUI_Enum_Alignment::CENTER);
    _btnBuyCard->hide();

    _cardAmount = make<GUICardAmount>(getContent());
    _cardAmount->setSize();
    _cardAmount->move(_width - (GUICardAmount::SIZE + GUICardAmount::X_OFFSET_PEAK) * BadgeInside, BadgeY, Rounded);
    _cardAmount->hide();
    GUIDragManagerCard::getInstance()->addTargetSlot(this);
}

void GUICardDeckCardSlot::onDestroy()
{
    GUIDragManagerCard::getInstance()->removeTargetSlot(this);
    GUICardSlot::onDestroy();
}

void GUICardDeckCardSlot::showStack(const Ref<Data_card>& card, int nAmount, bool bIsUsable)
{
    if (!_dataCard || _dataCard->card_id != card->card_id)
        itemPolicy(make<DragItemPolicyCardDeck>(card->card_id));
    _dataCard = card;
    // setItemData() adds to the amount, which must therefore begin at 0.
    this->nAmount(0);
    GUICardSlot::setItemData(card, nAmount);
    std::vector<Filter> filters;
    if (!bIsUsable)
        filters = {ColorMatrixFilter::saturation(0)};
    getContent()->filters(filters);
    showAmount();
}

void GUICardDeckCardSlot::setItemData(const Ref<Data>& data, int nAmount)
{
    GUICardSlot::setItemData(data, nAmount);
    showAmount();
}

void GUICardDeckCardSlot::showAmount()
{
    constexpr double Faint = 0.4;
    const int nAmount = this->nAmount();
    // A slot without copies still shows its card, faintly.
    if (nAmount == 0)
        item()->setData(_dataCard);
    item()->show();
    item()->colorTransform(nAmount > 0 ? ColorTransform() : tint(UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT, Faint));
    _cardAmount->setAmount(nAmount);
    _cardAmount->bIsVisible(nAmount > 0);
    _btnBuyCard->bIsVisible(nAmount == 0 && UtilsCard::cardShopAvailable(_dataCard->card_id));
}

void GUICardDeckCardSlot::markAsDraggable(bool bDraggable)
{
    std::vector<Filter> filters;
    if (bDraggable && nAmount() > 0) {
        filters = {DropShadowFilter{.angle = 90, .color = 0, .alpha = 0.5, .blurX = 5, .blurY = 5, .quality = 2}};
        _cardAmount->startAnimation();
    } else {
        _cardAmount->stopAnimation();
    }
    item()->filters(filters);
    bIsItemDraggable(bDraggable);
}

// Only tells of the tap. The drag manager, who hears of it, knows by itself which slot is selected.
void GUICardDeckCardSlot::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }
