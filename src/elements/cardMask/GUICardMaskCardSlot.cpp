#include "elements/cardMask/GUICardMaskCardSlot.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/cards/CardBook.h"
#include "elements/cards/GUIDragManagerCard.h"

static constexpr double IconSize = 40;

void GUICardMaskCardSlot::init()
{
    constexpr double Inset = 4;
    GUICardSlot::init();
    _width = WIDTH;
    _height = HEIGHT;
    styleGUIDragTargetSlot()->nSpaceBorderX = styleGUIDragTargetSlot()->nSpaceBorderY = Inset;
}

void GUICardMaskCardSlot::build()
{
    GUICardSlot::build();
    _imgSlotBackground = make<GUIImage>(getContent());
    _imgSlotBackground->styleGUIImage()->bImageCentered = _imgSlotBackground->styleGUIImage()->bImageTinted = true;
    _imgSlotBackground->setSize(IconSize, IconSize);
    _imgSlotBackground->mouseEnabled(false);

    constexpr double TextWidth = 80, TextY = 78.5;
    _txtInfo = makeText(getContent(), {(_width - TextWidth) / 2, TextY, TextWidth},
                        whiteText().small().wrapped().center(), u"text_dragcard"_s);

    showHint();
    showState();
    GUIDragManagerCard::getInstance()->addTargetSlot(this);
}

void GUICardMaskCardSlot::onDestroy()
{
    GUIDragManagerCard::getInstance()->removeTargetSlot(this);
    GUICardSlot::onDestroy();
}

void GUICardMaskCardSlot::drawBackground()
{
    GUICardSlot::drawBackground();
    // Made before the card, the background lies below it. showState() draws it.
    _shBackground = ShapePool::getShape(getContent());
}

void GUICardMaskCardSlot::showState()
{
    constexpr double Dimmed = 0.4;
    const bool bIsOff = bIsDisabled();
    Pen pen(_shBackground);
    pen.clear();
    pen.drawRoundRect(0, 0, _width, _height, Rounding(2, 2, 2, 2),
                      bIsOff ? UtilsColor::COLOR_CARD_SLOT_LIGHT : UtilsColor::COLOR_CARD_SLOT_DARK);
    item()->colorTransform(bIsOff ? tint(UtilsColor::COLOR_CARD_SLOT_LIGHT, Dimmed) : ColorTransform());
    // Ends the selection. The first call also gives the background its shadow.
    setSlotSelectionState(false);
    if (bIsOpen() == _bWasOpen)
        return;
    _bWasOpen = bIsOpen();
    // The book shows which cards can be dragged here.
    CardBook::current().refreshCards();
}

void GUICardMaskCardSlot::setSlotSelectionState(bool bIsSelected)
{
    GUICardSlot::setSlotSelectionState(bIsSelected);
    DropShadowFilter shadow{
        .distance = 2, .angle = 90, .color = 0, .alpha = 0.8, .blurX = 6, .blurY = 6, .quality = 2, .inner = true};
    if (!bIsSelected)
        return _shBackground->filters({shadow});
    shadow.distance = 6;
    _shBackground->filters(
        {shadow, GlowFilter{.color = 0, .alpha = 0.5, .blurX = 6, .blurY = 6, .strength = 1, .inner = true}});
}

void GUICardMaskCardSlot::bIsLocked(bool bIsLocked)
{
    _bIsLocked = bIsLocked;
    bIsDisabled(bIsLocked);
    showHint();
}

void GUICardMaskCardSlot::tellRefusal()
{
    if (!_refusal)
        _refusal = make<GUIClickTooltip>(this);
    _refusal->setLocaText(bIsOpen() ? u"text_card_elsewhere"_s : u"text_card_not_now"_s);
    _refusal->open();
}

void GUICardMaskCardSlot::showHint()
{
    _imgSlotBackground->styleGUIImage()->nTintColor =
        _bIsLocked ? UtilsColor::COLOR_CARD_SLOT_DARK : UtilsColor::COLOR_CARD_SLOT_LIGHT;
    _imgSlotBackground->loadImage(_bIsLocked ? u"icons/lock_closed.swf"_s : u"icons/drag_and_drop.swf"_s);
    _imgSlotBackground->tintImage();
    _imgSlotBackground->move((_width - IconSize) / 2, _bIsLocked ? (_height - IconSize) / 2 : _height / 4);
    const bool bIsEmpty = !itemData();
    _imgSlotBackground->bIsVisible(bIsEmpty);
    _txtInfo->bIsVisible(bIsEmpty && !_bIsLocked);
}

void GUICardMaskCardSlot::setItemData(const Ref<Data>& data, int nAmount)
{
    GUICardSlot::setItemData(data, nAmount);
    showHint();
}

bool GUICardMaskCardSlot::checkPolicy(const GUIDragItem* item) const
{
    return bIsOpen() && GUICardSlot::checkPolicy(item);
}
