#include "views/club/screens/merchandising/GUIMdseRackSlot.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMerchandising.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

static constexpr double Line = 22;

void GUIMdseRackSlot::build()
{
    constexpr double Side = 16;
    styleGUIDragTargetSlot()->nSpaceBorderX = Side;
    styleGUIDragTargetSlot()->nSpaceBorderY = Line + 2;
    GUIDragTargetSlotMdse::build();
    _txtPrice = makeText(getContent(), {4, 2, _width - 8, Line}, greyBoldText().center());
    _txtAmount = makeText(getContent(), {4, _height - Line - 2, _width - 8, Line}, greyText().small().center());
    update();
}

void GUIMdseRackSlot::showRack(bool bIsMarked)
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const Ref<Data_mdse_rack> rack = handler.rackAt(nPosition());
    const qint64 nWanted = rack ? rack->mdse_product_type_id : 0;
    // A new product also updates the slot.
    if (nProductId() != nWanted)
        setItemData(handler.product(nWanted).type);
    else
        update();
    highlight(bIsMarked);
}

void GUIMdseRackSlot::update()
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const Ref<Data_mdse_rack> rack = handler.rackAt(nPosition());
    const qint64 nProduct = nProductId();
    _txtPrice->setText(nProduct ? Conversion::currency(double(handler.product(nProduct).nPrice)) : QString());
    // A product that was just dragged here is not yet on the server's rack: "…" stands for its number.
    const bool bIsInRack = rack && rack->mdse_product_type_id == nProduct;
    const QString sLocaId = !nProduct                        ? u"label_mdse_rack_free"_s
                            : bIsInRack && rack->amount == 0 ? u"label_mdse_rack_empty"_s
                                                             : u"label_mdse_rack"_s;
    _txtAmount->setLocaText(
        sLocaId,
        Value::record({{u"amount"_s, bIsInRack ? Conversion::number(double(rack->amount)) : u"…"_s},
                       {u"most"_s, Conversion::number(double(handler.config().shop_rack_slot_capacity_max))}}));
    _txtAmount->fitInto(Line);
    drawBackground();
}

// Returns the colour that says whether the rack is on sale, sold out, or free.
Rgb GUIMdseRackSlot::groundOfRack() const
{
    const Ref<Data_mdse_rack> rack = GUIMdseDataHandler::getInstance()->rackAt(nPosition());
    return !rack ? 0xF5F5F5 : rack->amount > 0 ? 0xFCEFBC : 0xD7D7D7;
}
