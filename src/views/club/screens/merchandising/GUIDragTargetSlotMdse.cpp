#include "views/club/screens/merchandising/GUIDragTargetSlotMdse.h"

#include "core/drawing/Pen.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/util/UtilsColor.h"
#include "elements/merchandising/GUIMdseProductImage.h"
#include "game/records/DataMerchandising.h"

namespace {

// The picture of a product, in its place or under the finger.
class GUIDragItemMdse : public GUIDragItem {
public:
    using GUIDragItem::GUIDragItem;

    Ref<GUIDragItem> createItem(Sprite* spParent) const override { return make<GUIDragItemMdse>(spParent); }

protected:
    void build() override
    {
        GUIDragItem::build();
        _picture = make<GUIMdseProductImage>(getContent());
        _picture->setSize(_width, _height);
    }
    void update() override
    {
        _picture->loadImageByProductName(static_cast<const Data_mdse_product_type&>(*data()).name);
    }

private:
    Ref<GUIMdseProductImage> _picture;
};

qint64 idOf(const Data* product)
{
    return product ? static_cast<const Data_mdse_product_type*>(product)->mdse_product_type_id : 0;
}

} // namespace

GUIDragTargetSlotMdse::GUIDragTargetSlotMdse(Sprite* spParent, int nPosition)
    : GUIDragTargetSlot(spParent),
      _nPosition(nPosition)
{
    // The store holds any amount of its product. A rack has one product, which another one replaces.
    styleGUIDragTargetSlot()->bIsStackable = _nPosition == STORE;
    styleGUIDragTargetSlot()->bIsReplaceable = _nPosition != STORE;
}

void GUIDragTargetSlotMdse::build()
{
    GUIDragTargetSlot::build();
    // The strip shows the picture of the product itself, so the slot's own one is invisible.
    if (_nPosition == STORE)
        _spAnchorItem->alpha(0);
}

void GUIDragTargetSlotMdse::buildItem(KQSprite* spAnchorItem) { _item = make<GUIDragItemMdse>(spAnchorItem); }

qint64 GUIDragTargetSlotMdse::nProductId() const { return idOf(itemData()); }

bool GUIDragTargetSlotMdse::checkPolicy(const GUIDragItem* item) const
{
    // A place in the strip takes back only its own product.
    return GUIDragTargetSlot::checkPolicy(item) && (_nPosition != STORE || idOf(_item->data()) == idOf(item->data()));
}

void GUIDragTargetSlotMdse::highlight(bool bHighlight)
{
    _bIsLit = bHighlight;
    drawBackground();
}

void GUIDragTargetSlotMdse::drawBackground()
{
    constexpr double Line = 3;
    GUIDragTargetSlot::drawBackground();
    Pen pen(_spBG);
    if (_nPosition != STORE) {
        pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_LINE);
        pen.drawRect(0, 0, _width, _height, groundOfRack());
    }
    if (!_bIsLit)
        return;
    pen.lineStyle(Line, UtilsColor::COLOR_SELECTION_MARK);
    pen.drawRect(Line / 2, Line / 2, _width - Line, _height - Line);
}
