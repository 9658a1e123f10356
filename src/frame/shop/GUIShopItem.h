#pragma once

#include "core/ui/controls/GUIInteractiveScrollItem.h"
#include "frame/shop/ShopItem.h"

class GUIImage;
class GUIText;
class Shape;

// A tile on the shelf: a picture above a strip with a price or an amount.
class GUIShopItem : public GUIInteractiveScrollItem {
public:
    static constexpr double WIDTH = 129, HEIGHT = 149;

    GUIShopItem(Sprite* spParent, const ShopItem& item) : GUIInteractiveScrollItem(spParent), _item(item) {}

    void select(bool bSelect, bool bDispatchChange) override;

protected:
    void init() override;
    void buildContent() override;

private:
    void buildValue();
    // Draws the frame, and colours the value to match. The selected item is golden.
    void drawGround();

    const ShopItem _item;
    Ref<Shape> _shBG;
    Ref<GUIText> _txtValue;
    Ref<GUIImage> _star;
};

// Makes a picture in the middle of a box, as large as fits.
void makePicture(GUIElement* box, const QString& sPath);
