#include "core/ui/dragging/GUIDragTargetSlot.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/util/MouseHandling.h"
#include "runtime/input/PointerEvent.h"

void GUIDragTargetSlot::build()
{
    _spBG = SpritePool::getSprite(getContent());
    drawBackground();
    _spAnchorItem = SpritePool::getSprite(getContent());
    buildItem(_spAnchorItem);
    placeItem(_item);
    _item->hide();
    buildPreviewItem();
    if (_itemPreview) {
        constexpr double Faint = 0.2;
        placeItem(_itemPreview);
        _itemPreview->alpha(Faint);
        _spAnchorItem->childIndex(_itemPreview, 0);
    }
    // Puts the items in front of what the overrides have drawn into the slot.
    getContent()->childIndex(_spAnchorItem, getContent()->numChildren() - 1);
    addEventListener(PointerEvent::MOUSE_UP, {this, &GUIDragTargetSlot::onRelease});
    addEventListener(PointerEvent::RELEASE_OUTSIDE, {this, &GUIDragTargetSlot::onRelease});
    bIsDisabled(false);
}

void GUIDragTargetSlot::drawBackground()
{
    Pen pen(_spBG);
    pen.clear();
    const QRectF area = tapArea();
    pen.drawRect(area.x(), area.y(), area.width(), area.height(), {0, 0});
}

void GUIDragTargetSlot::extendReach(double nBeyond)
{
    _styleGUIDragTargetSlot->nDragOffset = nBeyond;
    extendTapArea({nBeyond, nBeyond, nBeyond, nBeyond});
}

void GUIDragTargetSlot::extendTapArea(const QMarginsF& beyond)
{
    _reach = beyond;
    drawBackground();
}

bool GUIDragTargetSlot::bIsBelowPointer() { return tapArea().contains(getContent()->mousePosition()); }

void GUIDragTargetSlot::placeItem(GUIDragItem* item) const
{
    const StyleGUIDragTargetSlot& style = *_styleGUIDragTargetSlot;
    item->move(style.nSpaceBorderX, style.nSpaceBorderY);
    item->setSize(width() - 2 * style.nSpaceBorderX, height() - 2 * style.nSpaceBorderY);
}

void GUIDragTargetSlot::setItemData(const Ref<Data>& data, int nAmount)
{
    if (_styleGUIDragTargetSlot->bIsStackable)
        _nAmount = std::max(0, data ? _nAmount + nAmount : _nAmount - nAmount);
    else
        _nAmount = data ? 1 : 0;
    // What comes is no longer on its way.
    if (data)
        _nVirtualAmount = std::max(0, _nVirtualAmount - nAmount);
    // Keeps the item's record while something is left of a stack.
    if (data || _nAmount == 0)
        _item->setData(data);
    _item->bIsVisible(_nAmount > 0);
    update();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIDragTargetSlot::setPreviewItemData(const Ref<Data>& data)
{
    if (_itemPreview)
        _itemPreview->setData(data);
}

Ref<Data> GUIDragTargetSlot::itemData() const { return _nAmount > 0 ? _item->data() : nullptr; }

bool GUIDragTargetSlot::checkPolicy(const GUIDragItem* item) const
{
    if (bIsDestroyed() || (_itemPolicy && !_itemPolicy->checkPolicy(item)))
        return false;
    const StyleGUIDragTargetSlot& style = *_styleGUIDragTargetSlot;
    return style.bIsStackable || (_nVirtualAmount == 0 && (style.bIsReplaceable || !_item->data()));
}

void GUIDragTargetSlot::bIsDisabled(bool bIsDisabled)
{
    if (!bIsDisabled && _bBlockedState)
        return;
    _bIsDisabled = bIsDisabled;
    const auto listen = bIsDisabled ? &MouseHandling::removeEventListener : &MouseHandling::addEventListener;
    listen(this, PointerEvent::MOUSE_DOWN, {this, &GUIDragTargetSlot::onPress});
    listen(this, PointerEvent::CLICK, {this, &GUIDragTargetSlot::onClick});
    bIsItemDraggable(!bIsDisabled);
    showState();
}

void GUIDragTargetSlot::bIsItemDraggable(bool bIsDraggable)
{
    _bIsItemDraggable = bIsDraggable;
    _item->bIsDisabled(!bIsDraggable);
}

void GUIDragTargetSlot::onPress()
{
    _item->bIsPressed(true);
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::PRESS_EVENT, this));
}

void GUIDragTargetSlot::onRelease() { _item->bIsPressed(false); }

void GUIDragTargetSlot::onClick()
{
    setSlotSelectionState(!_bIsSelected);
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}
