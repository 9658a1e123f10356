#include "core/ui/dragging/GUIDragManager.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/DragManagerEvent.h"
#include "core/storage/Settings.h"
#include "core/style/Style.h"
#include "core/timer/FrameTimer.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragTargetSlot.h"
#include "core/util/DraggerDisplObj.h"
#include "core/util/KQSound.h"
#include "core/util/Utils.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Finger.h"
#include "runtime/input/PointerEvent.h"

namespace {

// Returns the sprite in which dragged and flying items lie, in front of everything else.
Sprite* rootOf(const Node* node)
{
    const Node* const stage = node->stage();
    Sprite* root = node->parent();
    while (root && root->parent() != stage)
        root = root->parent();
    return root ? root : Stage::getInstance();
}

QRectF placeIn(const Node* root, GUIElement* element)
{
    return element->getContent()->rectTo(root, {0, 0, element->width(), element->height()});
}

// Whether a list in which the node lies has scrolled it out of sight at the finger's place.
bool isCutOff(const Node* node)
{
    const QPointF finger = Stage::getInstance()->mousePosition();
    for (; node; node = node->parent()) {
        if (node->mask() && !node->mask()->hitTestPoint(finger))
            return true;
    }
    return false;
}

void centerOn(GUIDragItem* item, const QPointF& place)
{
    item->move(place.x() - item->width() / 2, place.y() - item->height() / 2);
}

} // namespace

void GUIDragManager::constructed() { enableDragging(); }

void GUIDragManager::slotCurrent(GUIDragTargetSlot* slot) { _slotCurrent = slot; }
GUIDragTargetSlot* GUIDragManager::slotCurrent() const { return _slotCurrent.get(); }

// The functions below belong to the slots.

std::vector<Ref<GUIDragTargetSlot>> GUIDragManager::vectorSlots() const
{
    std::vector<Ref<GUIDragTargetSlot>> slots;
    for (const Weak<GUIDragTargetSlot>& slot : _vectorSlots) {
        if (slot)
            slots.emplace_back(slot);
    }
    return slots;
}

bool GUIDragManager::hasTargetSlot(const GUIDragTargetSlot* slot) const
{
    return slot && std::ranges::find(_vectorSlots, slot, &Weak<GUIDragTargetSlot>::get) != _vectorSlots.end();
}

void GUIDragManager::listen(GUIDragTargetSlot* slot, bool bListen)
{
    const auto change = [&](const QString& sType, const Listener& listener) {
        if (bListen)
            slot->addEventListener(sType, listener);
        else
            slot->removeEventListener(sType, listener);
    };
    change(ElementMouseEvent::PRESS_EVENT, {this, &GUIDragManager::onSlotPressed});
    change(ElementMouseEvent::CLICK_EVENT, {this, &GUIDragManager::onSlotClicked});
}

void GUIDragManager::addTargetSlot(GUIDragTargetSlot* slot)
{
    if (!hasTargetSlot(slot)) {
        std::erase_if(_vectorSlots, [](const Weak<GUIDragTargetSlot>& known) { return !known; });
        _vectorSlots.emplace_back(slot);
        listen(slot, !_bSlotsLocked);
    }
    if (_bIsDragging && _bUseHighlighting && slot->checkPolicy(_dragItemCurrent))
        slot->highlight(true);
}

void GUIDragManager::removeTargetSlot(GUIDragTargetSlot* slot)
{
    if (!hasTargetSlot(slot))
        return;
    slot->highlight(false);
    listen(slot, false);
    std::erase_if(_vectorSlots, [slot](const Weak<GUIDragTargetSlot>& known) { return known.get() == slot; });
}

void GUIDragManager::removeAllTargetSlots()
{
    // Takes the listeners from the slots.
    lockSlots(true);
    _vectorSlots.clear();
    _bSlotsLocked = false;
}

void GUIDragManager::lockSlots(bool bLock)
{
    _bSlotsLocked = bLock;
    for (const Ref<GUIDragTargetSlot>& slot : vectorSlots())
        listen(slot, !bLock);
}

void GUIDragManager::setAllTargetSlotsStates(bool bEnable)
{
    for (const Ref<GUIDragTargetSlot>& slot : vectorSlots())
        slot->bIsDisabled(!bEnable);
}

void GUIDragManager::setAllTargetSlotsStatesBlock(bool bBlocked)
{
    for (const Ref<GUIDragTargetSlot>& slot : vectorSlots())
        slot->bBlockedState(bBlocked);
}

void GUIDragManager::highlightTargetSlots(const GUIDragItem* item)
{
    if (!_bUseHighlighting)
        return;
    for (const Ref<GUIDragTargetSlot>& slot : vectorSlots())
        slot->highlight(item && slot->checkPolicy(item));
}

// The functions below lead from the press to the drag.

void GUIDragManager::enableDragging()
{
    if (std::exchange(_bDraggingEnabled, true))
        return;
    _bShowAnimation = true;
    Stage::getInstance()->addEventListener(PointerEvent::MOUSE_UP, {this, &GUIDragManager::onMouseUp});
}

void GUIDragManager::disableDragging()
{
    if (!std::exchange(_bDraggingEnabled, false))
        return;
    Stage::getInstance()->removeEventListener(PointerEvent::MOUSE_UP, {this, &GUIDragManager::onMouseUp});
    FrameTimer::getInstance()->removeCallback({this, &GUIDragManager::checkMouseMoveInterval});
    stopDragging();
}

void GUIDragManager::destroy()
{
    disableDragging();
    removeAllTargetSlots();
    _slotCurrent = nullptr;
    _funcGetDefaultSlot = {};
}

void GUIDragManager::selectSlot(GUIDragTargetSlot* slot)
{
    _slotCurrent = slot;
    dispatchEvent(DragManagerEvent(DragManagerEvent::SLOT_SELECTED, slot));
}

void GUIDragManager::onSlotPressed(const ElementMouseEvent& event)
{
    auto* const slot = as<GUIDragTargetSlot>(event.element());
    selectSlot(slot);
    // Without a selection there is no drag: a derived manager may have refused the slot.
    if (_slotCurrent == slot)
        detectDrag(slot);
}

void GUIDragManager::detectDrag(GUIDragTargetSlot* slot)
{
    if (!slot->itemData() || !slot->bIsItemDraggable() || !_bDraggingEnabled)
        return;
    _slotPressed = slot;
    // Until startDragging() takes the finger, a list around the slot can get it and scroll.
    Finger::getInstance()->mayTakeLater(this);
    _nLastClickTime = Clock::current().elapsedTime();
    _pointClick = rootOf(slot)->mousePosition();
    constexpr quint32 Interval = 25;
    FrameTimer::getInstance()->addCallback({this, &GUIDragManager::checkMouseMoveInterval}, Interval);
    dispatchEvent(DragManagerEvent(DragManagerEvent::START_DRAG_DETECTION, slot));
}

// Passes the tap on to the manager's own listeners.
void GUIDragManager::onSlotClicked(const ElementMouseEvent& event) { dispatchEvent(event); }

void GUIDragManager::checkMouseMoveInterval()
{
    constexpr double Delay = 500, Offset = 20;
    const StyleGUIDragManager& style = *_styleGUIDragManager;
    const bool bCustom = style.bUseCustomDragParams;
    const QPointF way = _slotPressed ? rootOf(_slotPressed)->mousePosition() - _pointClick : QPointF();
    if (Clock::current().elapsedTime() - _nLastClickTime > (bCustom ? style.nCustomDragDelay : Delay) ||
        std::abs(way.x()) > (bCustom ? style.nCustomDragOffsetX : Offset) ||
        std::abs(way.y()) > (bCustom ? style.nCustomDragOffsetY : Offset))
        startDragging();
}

void GUIDragManager::onMouseUp()
{
    FrameTimer::getInstance()->removeCallback({this, &GUIDragManager::checkMouseMoveInterval});
    if (_bIsDragging)
        stopDragging();
    else
        dispatchEvent(DragManagerEvent(DragManagerEvent::ABORT_DRAG_DETECTION, _slotCurrent));
}

// The functions below follow the drag.

void GUIDragManager::startDragging()
{
    FrameTimer::getInstance()->removeCallback({this, &GUIDragManager::checkMouseMoveInterval});
    // If another node has the finger, the player scrolls the list that the item is in.
    if (!Finger::getInstance()->take(this))
        return;
    resetForDragStart();
    // The slot may have been emptied or destroyed under the resting finger.
    const Ref<GUIDragTargetSlot> slot = _slotPressed.get();
    const Ref<GUIDragItem> item = slot ? takeItem(slot) : nullptr;
    _slotCurrent = item ? slot : nullptr;
    if (!item)
        return;
    _dragItemCurrent = item;
    _bIsDragging = true;
    slot->item()->bIsPressed(false);
    lift(item);
    highlightTargetSlots(item);
    KQSound::getInstance()->play(u"sounds/sfx_whip.mp3"_s);
    constexpr std::nullopt_t Anywhere = std::nullopt;
    DraggerDisplObj::getInstance()->registerDisplObj(item, Anywhere, {this, &GUIDragManager::onDrag});
    DraggerDisplObj::getInstance()->startDrag(item);
    // A listener of SLOT_FOUND may have ended the drag already.
    if (_bIsDragging)
        dispatchEvent(DragEvent(DragEvent::START_DRAG_EVENT));
}

void GUIDragManager::lift(const Ref<GUIDragItem>& item) const
{
    centerOn(item, item->parent()->mousePosition());
    // Lets the item take the pointer all the time, so that letting it go over its own slot is no tap on that slot.
    item->mouseEnabled(true);
    Pen(item).drawRect(-item->width() / 2, -item->height() / 2, item->width(), item->height(), {0, 0});
    item->alpha(0);
    const StyleGUIDragManager& style = *_styleGUIDragManager;
    tween(item, style.nTimeItemMoveAnimation,
          {TweenTo::alpha(1), TweenTo::scaleX(style.nScaleDragged), TweenTo::scaleY(style.nScaleDragged)});
}

void GUIDragManager::onDrag(const DragEvent& event)
{
    if (event.type() == DragEvent::STOP_DRAG_EVENT)
        stopDragging();
    else if (_bIsDragging)
        markSlot(slotUnderPointer());
}

// Returns the slot that would take the item: first one that lies under the pointer, or else one beside it.
GUIDragTargetSlot* GUIDragManager::slotUnderPointer() const
{
    GUIDragTargetSlot* beside = nullptr;
    for (const Ref<GUIDragTargetSlot>& slot : vectorSlots()) {
        const double nOffset = slot->styleGUIDragTargetSlot()->nDragOffset;
        const QRectF area(0, 0, slot->width(), slot->height());
        const QPointF pointer = slot->getContent()->mousePosition();
        if (!area.adjusted(-nOffset, -nOffset, nOffset, nOffset).contains(pointer) ||
            !Utils::isVisible(slot->getContent()) || isCutOff(slot->getContent()) ||
            !slot->checkPolicy(_dragItemCurrent))
            continue;
        if (area.contains(pointer))
            return slot;
        if (!beside)
            beside = slot;
    }
    return beside;
}

static void showMark(GUIDragTargetSlot* slot, double nScale, const ColorTransform& colorTransform)
{
    slot->getAnchor()->scaleX(nScale);
    slot->getAnchor()->scaleY(nScale);
    slot->getContent()->colorTransform(colorTransform);
}

void GUIDragManager::markSlot(GUIDragTargetSlot* slot)
{
    if (_slotOver == slot)
        return;
    const Ref<GUIDragTargetSlot> slotLost = _slotOver.get();
    _slotOver = slot;
    if (slotLost)
        showMark(slotLost, 1, {});
    if (slot)
        showMark(slot, _styleGUIDragManager->nScaleTargetSlotOnOver,
                 _styleGUIDragManager->colorTransformTargetSlotOnOver);
    dispatchEvent(slot ? DragManagerEvent(DragManagerEvent::SLOT_FOUND, slot)
                       : DragManagerEvent(DragManagerEvent::SLOT_LOST, slotLost));
}

void GUIDragManager::stopDragging()
{
    if (!_bIsDragging)
        return;
    // The item goes back if the player has not let go of it himself.
    const bool bGoesBack = Finger::getInstance()->isCancelled();
    const Ref<GUIDragTargetSlot> slot = bGoesBack ? _slotCurrent.get() : slotUnderPointer();
    // Sends a SLOT_FOUND for the slot to which the item goes back: the owner may go by the last one.
    if (bGoesBack && slot)
        markSlot(slot);
    _bIsDragging = false;
    if (const Ref<GUIDragTargetSlot> slotOver = _slotOver.get())
        showMark(slotOver, 1, {});
    _slotOver = nullptr;
    DraggerDisplObj::getInstance()->unregister(_dragItemCurrent);
    dropItem(slot);
    _slotCurrent = nullptr;
    highlightTargetSlots(nullptr);
    KQSound::getInstance()->play(u"sounds/sfx_plug.mp3"_s);
    dispatchEvent(DragEvent(DragEvent::STOP_DRAG_EVENT));
    _dragItemCurrent = nullptr;
}

void GUIDragManager::dropItem(GUIDragTargetSlot* slotFound)
{
    const Ref<GUIDragItem> item = _dragItemCurrent;
    const Ref<GUIDragTargetSlot> slotSource = _slotCurrent.get();
    Ref<GUIDragTargetSlot> slot = slotFound;
    if (!slot)
        slot = _funcGetDefaultSlot ? _funcGetDefaultSlot(item->data()) : slotSource.get();
    // What lies in the slot goes where the dragged item came from.
    if (slot && slot->styleGUIDragTargetSlot()->bIsReplaceable) {
        if (const Ref<GUIDragItem> replaced = takeItem(slot))
            sendItem(replaced, slotSource);
    }
    moveItem(item, slot);
}

// The functions below belong to items on their way.

// Takes one item out of the slot, and shows it where it was. The last one leaves an empty slot.
Ref<GUIDragItem> GUIDragManager::takeItem(GUIDragTargetSlot* slot)
{
    const Ref<Data> data = slot->itemData();
    if (!data)
        return nullptr;
    GUIDragItem* const original = slot->item();
    const Ref<GUIDragItem> item = original->createItem(rootOf(slot));
    const QRectF place = placeIn(item->parent(), original);
    item->setSize(original->width(), original->height());
    item->scaleX(place.width() / item->width());
    item->scaleY(place.height() / item->height());
    centerOn(item, place.center());
    item->setData(data);
    item->getContent()->alpha(Settings::ALPHA_ON() ? _styleGUIDragManager->nAlphaDraggedItem : 1);
    std::erase_if(_flights, hasEnded);
    _flights.push_back({item.get()});
    // Without a record this takes one item out of the slot.
    slot->setItemData();
    return item;
}

bool GUIDragManager::hasEnded(const Flight& flight) { return !flight.item || flight.item->bIsDestroyed(); }

bool GUIDragManager::bHasItemsOnTheirWay() const { return !std::ranges::all_of(_flights, hasEnded); }

void GUIDragManager::bringItemsIn()
{
    // An item that the finger still holds goes back where it came from.
    if (_bIsDragging)
        Finger::getInstance()->cancel();
    stopDragging();
    for (const Flight& flight : std::vector(_flights)) {
        if (hasEnded(flight) || !flight.arrive)
            continue;
        stopTweens(flight.item.get());
        flight.arrive();
    }
}

// Sends the item to the slot, or where it belongs when the slot refuses it.
void GUIDragManager::sendItem(const Ref<GUIDragItem>& item, GUIDragTargetSlot* slot)
{
    const bool bIsWelcome = slot && slot->checkPolicy(item);
    moveItem(item, bIsWelcome || !_funcGetDefaultSlot ? slot : _funcGetDefaultSlot(item->data()));
}

// Moves the item to the slot and puts it in. Without a slot the item fades away.
void GUIDragManager::moveItem(const Ref<GUIDragItem>& item, GUIDragTargetSlot* slot)
{
    item->mouseEnabled(false);
    if (!slot || slot->bIsDestroyed())
        return fadeOut(item);
    // Until the item arrives, the slot refuses all others. So the arrival does not need the manager, which may be gone
    // by then.
    slot->incVirtualAmount();
    const auto arrive = [item = item.get(), slot = Weak(slot), manager = Weak(this)] {
        const Ref<Data> data = item->data();
        item->destroy();
        const Ref<GUIDragTargetSlot> filled = slot.get();
        if (!filled)
            return;
        filled->setItemData(data);
        if (manager)
            manager->dispatchEvent(DragManagerEvent(DragManagerEvent::SLOT_FILLED, filled));
    };
    if (_bShowAnimation && item->parent() == rootOf(slot))
        flyTo(slot, item, arrive);
    else
        arrive();
}

void GUIDragManager::fadeOut(const Ref<GUIDragItem>& item)
{
    std::erase_if(_flights, [&](const Flight& flight) { return flight.item.get() == item; });
    tween(item, _styleGUIDragManager->nTimeItemMoveAnimation, {TweenTo::alpha(0)},
          {.onComplete = {item.get(), &GUIDragItem::destroy}});
}

void GUIDragManager::flyTo(const GUIDragTargetSlot* slot, const Ref<GUIDragItem>& item,
                           const std::function<void()>& arrive)
{
    const StyleGUIDragManager& style = *_styleGUIDragManager;
    const QRectF place = placeIn(item->parent(), slot->item());
    // Keeps the item's way within the view, since a slot in a list may lie far outside.
    const double x = std::clamp<double>(place.x(), Style::VIEW_POS_X(), Style::VIEW_POS_X() + Style::VIEW_WIDTH());
    const double y = std::clamp<double>(place.y(), Style::VIEW_POS_Y(), Style::VIEW_POS_Y() + Style::VIEW_HEIGHT());
    tween(item, style.nTimeItemMoveAnimation,
          {TweenTo::x(x + (place.width() - item->width()) / 2), TweenTo::y(y + (place.height() - item->height()) / 2),
           TweenTo::scaleX(place.width() / item->width()), TweenTo::scaleY(place.height() / item->height())},
          {.ease = style.sTransitionMoveAnimation, .onComplete = {item.get(), arrive}});
    for (Flight& flight : _flights)
        if (flight.item.get() == item)
            flight.arrive = arrive;
}

void GUIDragManager::switchItemsBetweenSlots(GUIDragTargetSlot* slot1, GUIDragTargetSlot* slot2, bool bIsAnimated)
{
    if (!hasTargetSlot(slot1) || !hasTargetSlot(slot2))
        GameError::error(u"At least one of the given slots isn't a target slot from the dragmanager!"_s);

    const Ref<Data> data1 = slot1->itemData(), data2 = slot2->itemData();
    const bool bIsOneKind = data1 && data2 && data1->id() == data2->id();
    // A stack does not change an item for another one of its kind.
    if (bIsOneKind && slot1->styleGUIDragTargetSlot()->bIsStackable)
        return;
    const Ref<GUIDragItem> item1 = takeItem(slot1);
    // An item that joins a stack of its kind gets nothing in return.
    const bool bJoinsStack = bIsOneKind && slot2->styleGUIDragTargetSlot()->bIsStackable;
    const Ref<GUIDragItem> item2 = bJoinsStack ? nullptr : takeItem(slot2);

    const bool bShowAnimation = std::exchange(_bShowAnimation, _bShowAnimation && bIsAnimated);
    if (item1)
        sendItem(item1, slot2);
    if (item2)
        sendItem(item2, slot1);
    _bShowAnimation = bShowAnimation;
}

void GUIDragManager::clearSlot(GUIDragTargetSlot* slot, bool bPushCardToCardDeck, bool bAnimatePushBack)
{
    stopDragging();
    const Ref<GUIDragItem> item = takeItem(slot);
    if (!item)
        return highlightTargetSlots(nullptr);

    // resetForDragStart() takes the selection off the current slot, so the emptied slot becomes the current one. If
    // another slot was selected, it is selected again at the end.
    const Ref<GUIDragTargetSlot> slotSelected = _slotCurrent != slot ? _slotCurrent.get() : nullptr;
    _slotCurrent = slot;
    if (bPushCardToCardDeck && _funcGetDefaultSlot) {
        _bShowAnimation = bAnimatePushBack;
        moveItem(item, _funcGetDefaultSlot(item->data()));
        _bShowAnimation = true;
    } else {
        item->destroy();
    }
    resetForDragStart();
    slot->setSlotSelectionState(false);
    _slotCurrent = nullptr;
    highlightTargetSlots(nullptr);
    if (slotSelected)
        selectSlot(slotSelected);
}
