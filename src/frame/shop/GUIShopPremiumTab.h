#pragma once

#include "frame/shop/GUIStandardShopTab.h"

class GUIPremiumIcon;
class GUIShopPremiumDetails;
class GUIText;

// The tab with premium time, what it is good for and how much of it is left.
class GUIShopPremiumTab : public GUIStandardShopTab {
public:
    using GUIStandardShopTab::GUIStandardShopTab;

protected:
    void buildContent() override;
    QString sHeadline() const override { return u"label_bookpremium_caps"_s; }
    Ref<GUIElement> makeDetails(Sprite* spParent) override;
    Ref<RPCRequest> request() const override;
    QList<ShopItem> itemsOf(const DataVect& rows) const override;
    void showItem(const ShopItem& item) override;

private:
    // Builds the column that says what premium time is good for.
    void buildInfo();
    void showTerm();

    Ref<GUIShopPremiumDetails> _details;
    // How many premium days the player has left, and the icon beside that.
    Ref<GUIText> _txtTerm;
    Ref<GUIPremiumIcon> _termIcon;
};
