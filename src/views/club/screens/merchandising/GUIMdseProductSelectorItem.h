#pragma once

#include "look/controls/GUI_KQ_ScrollableSelectorItem.h"

class GUIDragTargetSlotMdse;
class GUIMdseProductImage;
class GUITendencyBar;
class GUIText;
struct MdseProduct;

// A product in the strip: picture, price, demand and stock. From the picture it can be dragged into the shop.
class GUIMdseProductSelectorItem : public GUI_KQ_ScrollableSelectorItem {
public:
    using GUI_KQ_ScrollableSelectorItem::GUI_KQ_ScrollableSelectorItem;

    // Shows a product. One that the club does not have is a grey picture without numbers.
    void setData(const MdseProduct& product);
    qint64 nProductId() const { return _nProductId; }
    const Ref<GUIDragTargetSlotMdse>& dragTargetSlot() const { return _slot; }

protected:
    void build() override;
    void setSelectState(bool bSelected) override;
    void drawSelectionShape(Pen& pen, bool bDrawMask) override;

private:
    void drawStock(bool bSelected);

    Ref<GUIMdseProductImage> _picture;
    Ref<GUIText> _txtPrice;
    Ref<GUITendencyBar> _demand;
    Ref<Shape> _shStock;
    Ref<GUIText> _txtStock;
    // Lies over the picture, and lets the product be dragged from there.
    Ref<GUIDragTargetSlotMdse> _slot;
    qint64 _nProductId = 0;
};
