#include "views/club/screens/merchandising/GUIMdseShopTab.h"

#include "core/events/DragEvent.h"
#include "core/events/DragManagerEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/dragging/GUIDragManager.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataMerchandising.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIMdseProductSelector.h"
#include "views/club/screens/merchandising/GUIMdseRackSlot.h"
#include "views/club/screens/merchandising/GUIMdseShopContextPanel.h"

static GUIMdseDataHandler& handler() { return *GUIMdseDataHandler::getInstance(); }

void GUIMdseShopTab::build()
{
    constexpr double DetailsWidth = 290, Gap = 20;
    _contextPanel = make<GUIMdseShopContextPanel>(getContent());
    _contextPanel->setSize(DetailsWidth, _height);

    // The drag manager highlights no racks: a highlight marks the one that the player looks at.
    constexpr bool WithHighlighting = true;
    _dragging = make<GUIDragManager>(
        [self = Weak(this)](const Data* product) { return self ? self->homeOf(*product) : nullptr; },
        !WithHighlighting);
    StyleGUIDragManager& style = *_dragging->styleGUIDragManager();
    style.bUseCustomDragParams = true;
    // Lifts a product under a resting finger after 1.5 seconds.
    style.nCustomDragDelay = 1500;
    // Lifts a product once the finger has moved by 40 points in any direction. Without this line it takes 120 up or
    // down, and the lowest racks are nearer to the strip than that.
    style.nCustomDragOffsetY = style.nCustomDragOffsetX;
    _dragging->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMdseShopTab::onSlotTapped});
    _dragging->addEventListener(DragEvent::START_DRAG_EVENT, {this, &GUIMdseShopTab::onStartDrag});
    _dragging->addEventListener(DragManagerEvent::SLOT_FOUND, {this, &GUIMdseShopTab::onSlotFound});
    // A product that is dropped beside the racks goes into the store.
    _dragging->addEventListener(DragManagerEvent::SLOT_LOST, {this, [this] { _nTo = GUIDragTargetSlotMdse::STORE; }});
    _dragging->addEventListener(DragEvent::STOP_DRAG_EVENT, {this, &GUIMdseShopTab::onStopDrag});
    _dragging->addEventListener(DragManagerEvent::SLOT_FILLED, {this, &GUIMdseShopTab::showRacks});
    const double x = DetailsWidth + Gap;
    _rackPanel = make<GUIInfoContainer>(getContent());
    _rackPanel->setSize(_width - x, _height);
    _rackPanel->move(x, 0);
    _rackPanel->setLocaTitle(u"label_mdse_racks"_s);
    constexpr double Margin = 20;
    _txtNoShop = makeText(_rackPanel->getContainer(), {Margin, Margin, _rackPanel->getContainerWidth() - 2 * Margin},
                          noteText(), u"text_mdse_noshop"_s);
}

// Builds the racks, of which a larger shop has more.
void GUIMdseShopTab::buildRacks()
{
    constexpr double Margin = 10, Gap = 8;
    constexpr int Rows = 2;
    const int nRacks = handler().nRacks(), nColumns = std::max(1, (nRacks + Rows - 1) / Rows);
    _txtNoShop->bIsVisible(nRacks == 0);
    // A product that is on its way still needs the racks.
    if (_racks.size() == std::size_t(nRacks) || _dragging->bHasItemsOnTheirWay())
        return;
    for (const Ref<GUIMdseRackSlot>& rack : std::exchange(_racks, {}))
        rack->destroy();
    const double w = std::floor((_rackPanel->getContainerWidth() - 2 * Margin + Gap) / nColumns) - Gap;
    const double h = std::floor((_rackPanel->getContainerHeight() - 2 * Margin + Gap) / Rows) - Gap;
    for (int i = 0; i < nRacks; ++i) {
        const auto rack = make<GUIMdseRackSlot>(_rackPanel->getContainer(), i);
        rack->name(u"rack%1"_s.arg(i));
        rack->setSize(w, h);
        rack->move(Margin + i % nColumns * (w + Gap), Margin + i / nColumns * (h + Gap));
        _racks.push_back(rack);
    }
}

void GUIMdseShopTab::onDestroy()
{
    if (_dragging)
        _dragging->destroy();
    GUIMdseTab::onDestroy();
}

// Returns where a product goes that no place has taken: back to its rack or into the strip, which stands for the store.
GUIDragTargetSlot* GUIMdseShopTab::homeOf(const Data& product) const
{
    const qint64 nProduct = static_cast<const Data_mdse_product_type&>(product).mdse_product_type_id;
    // A product other than the dragged one has had to make room for it on a rack, and goes into the store.
    if (_nFrom == GUIDragTargetSlotMdse::STORE || nProduct != _nDragged || std::size_t(_nFrom) >= _racks.size())
        return _strip->slotOf(nProduct);
    // Hides the rack, since the player has just taken the product off it. showRacks() shows it again once the order has
    // ended, with the product if the gateway has refused.
    const Ref<GUIMdseRackSlot>& rack = _racks[std::size_t(_nFrom)];
    rack->hide();
    return rack;
}

void GUIMdseShopTab::enableDragging(bool bEnable)
{
    if (bEnable)
        _dragging->enableDragging();
    else
        _dragging->disableDragging();
}

void GUIMdseShopTab::refresh()
{
    buildRacks();
    // Slots that are known already are not added twice.
    for (const Ref<GUIDragTargetSlotMdse>& slot : _strip->slots())
        _dragging->addTargetSlot(slot);
    for (const Ref<GUIMdseRackSlot>& rack : _racks)
        _dragging->addTargetSlot(rack);
    _contextPanel->refresh();
    showRacks();
}

// Shows every product where the server has it. While one is on its way, or an order is, the racks stay as they look.
void GUIMdseShopTab::showRacks()
{
    if (_dragging->bHasItemsOnTheirWay() || handler().bIsBusy())
        return;
    for (const Ref<GUIMdseRackSlot>& rack : _racks) {
        const bool bIsMarked = handler().nSelected() && rack->nPosition() == _contextPanel->nPosition();
        rack->showRack(bIsMarked);
        rack->show();
    }
}

void GUIMdseShopTab::onSlotTapped(const ElementEvent& event)
{
    const auto* slot = static_cast<GUIDragTargetSlotMdse*>(event.element().get());
    // Taps on the strip are not for this function: the strip hears them itself.
    if (slot->nPosition() == GUIDragTargetSlotMdse::STORE)
        return;
    if (const Ref<Data_mdse_rack> rack = handler().rackAt(slot->nPosition())) {
        _contextPanel->lookAt(slot->nPosition());
        handler().select(rack->mdse_product_type_id);
        return refresh();
    }
    // A tap that has only closed a bubble puts nothing up for sale.
    if (Pointer::getInstance()->mayOrder() && handler().nSelected() &&
        handler().product(handler().nSelected()).nInStock > 0)
        handler().move(handler().nSelected(), GUIDragTargetSlotMdse::STORE, slot->nPosition());
}

void GUIMdseShopTab::onStartDrag()
{
    const auto* source = static_cast<GUIDragTargetSlotMdse*>(_dragging->slotCurrent());
    _nDragged = static_cast<const Data_mdse_product_type&>(*_dragging->dragItemCurrent()->data()).mdse_product_type_id;
    _nFrom = source->nPosition();
    handler().select(_nDragged);
}

void GUIMdseShopTab::onSlotFound(const DragManagerEvent& event)
{
    _nTo = static_cast<GUIDragTargetSlotMdse&>(*event.slot()).nPosition();
}

void GUIMdseShopTab::onStopDrag()
{
    // Forgets the target now. At the start of the next drag it would be too late: a new one may be found before that.
    const int nTo = std::exchange(_nTo, GUIDragTargetSlotMdse::STORE);
    _contextPanel->lookAt(nTo);
    handler().move(_nDragged, _nFrom, nTo);
}
