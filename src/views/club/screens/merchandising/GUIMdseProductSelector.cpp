#include "views/club/screens/merchandising/GUIMdseProductSelector.h"

#include "core/events/ElementEvent.h"
#include "game/records/DataMerchandising.h"
#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"
#include "views/club/screens/merchandising/GUIMdseProductSelectorItem.h"

static GUIMdseProductSelectorItem& itemOf(const Ref<GUI_KQ_ScrollableSelectorItem>& item)
{
    return static_cast<GUIMdseProductSelectorItem&>(*item);
}

void GUIMdseProductSelector::init()
{
    GUI_KQ_ScrollableSelector::init();
    style()->bScrollable = false;
    style()->nItemSpacerSize = 1;
}

void GUIMdseProductSelector::build()
{
    GUI_KQ_ScrollableSelector::build();
    addEventListener(ElementEvent::SELECT_EVENT, {this, &GUIMdseProductSelector::onSelect});
}

// Adds the items. The last one takes the width that is left.
void GUIMdseProductSelector::addItems(int nItems)
{
    const double nGap = style()->nItemSpacerSize, w = std::floor((_width - nGap) / nItems) - nGap;
    for (int i = 0; i < nItems; ++i) {
        const bool bIsLast = i == nItems - 1;
        const double x = nGap + i * (w + nGap);
        const auto item = make<GUIMdseProductSelectorItem>(getScrollContainer());
        item->setSize(bIsLast ? _width - nGap - x : w, _height - 2 * nGap);
        addSelectorItem(item, bIsLast);
    }
}

void GUIMdseProductSelector::update()
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const QList<MdseProduct> products = handler.products();
    if (vectSelectorItems().size() != std::size_t(products.size())) {
        clear();
        addItems(int(products.size()));
    }
    _bIsUpdating = true;
    int nSelected = -1;
    for (int i = 0; i < products.size(); ++i) {
        itemOf(vectSelectorItems()[std::size_t(i)]).setData(products[i]);
        // Products that the club does not have share the id 0, which nSelected() returns for no choice.
        const bool bIsOwned = bool(products[i].type);
        if (bIsOwned && products[i].nId == handler.nSelected())
            nSelected = i;
    }
    constexpr bool WithDeselect = true, Silent = true;
    if (nSelected >= 0)
        select(nSelected, !WithDeselect);
    else
        deSelectAllItems(Silent);
    _bIsUpdating = false;
}

void GUIMdseProductSelector::onSelect()
{
    if (_bIsUpdating)
        return;
    constexpr qint64 NoProduct = 0;
    const int nIndex = nSelectedIndex();
    GUIMdseDataHandler::getInstance()->select(
        nIndex < 0 ? NoProduct : itemOf(vectSelectorItems()[std::size_t(nIndex)]).nProductId());
}

GUIDragTargetSlotMdse* GUIMdseProductSelector::slotOf(qint64 nProductId) const
{
    // All products that the club does not have share the id 0.
    if (nProductId == 0)
        return nullptr;
    for (const Ref<GUI_KQ_ScrollableSelectorItem>& item : vectSelectorItems())
        if (itemOf(item).nProductId() == nProductId)
            return itemOf(item).dragTargetSlot();
    return nullptr;
}

std::vector<Ref<GUIDragTargetSlotMdse>> GUIMdseProductSelector::slots() const
{
    std::vector<Ref<GUIDragTargetSlotMdse>> slots;
    for (const Ref<GUI_KQ_ScrollableSelectorItem>& item : vectSelectorItems())
        if (itemOf(item).nProductId())
            slots.push_back(itemOf(item).dragTargetSlot());
    return slots;
}
