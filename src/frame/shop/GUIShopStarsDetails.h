#pragma once

#include "frame/shop/GUIShopItemDetails.h"

class Data_v_mobile_shop_product;
class GUIClickLayer;
class GUIImage;
class GUIShopVoucher;
class GUIStarsValue;

// The details of a package of stars, which the phone's store sells, or a voucher to redeem. ElementEvent::UPDATE_EVENT
// tells that the player wants a package whose offer has ended since it was read.
class GUIShopStarsDetails : public GUIShopItemDetails {
public:
    // The id of the item that is no package, but the voucher.
    static constexpr Literal VOUCHER = u"voucher";

    using GUIShopItemDetails::GUIShopItemDetails;

    void setData(const Ref<Data_v_mobile_shop_product>& package);

protected:
    void build() override;
    Ref<GUIStarsButton> makeButton(Sprite* spParent) override;
    // Leaves room below the text for the number of stars.
    double nTextHeight() const override { return 70; }

private:
    void buildStars();
    void showStars();
    void showVoucher();
    void showPrice();
    void onBuy();
    void buy(const Data_v_mobile_shop_product& package);
    void updateButton();

    Ref<Data_v_mobile_shop_product> _package;
    // The number of stars in large letters, and above it what there was for the same money, struck out.
    Ref<GUIElement> _stars;
    Ref<GUIStarsValue> _starsValue;
    Ref<GUIText> _txtBefore;
    Ref<GUIText> _txtOldStars;
    Ref<GUIImage> _strikeOut;
    // Lies over the large number, and buys as the button does.
    Ref<GUIClickLayer> _starsLayer;
    Ref<GUIShopVoucher> _voucher;
};
