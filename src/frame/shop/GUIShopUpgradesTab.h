#pragma once

#include "frame/shop/GUIStandardShopTab.h"

class GUIShopUpgradeDetails;

// The tab with upgrades of the club's buildings, by what they are for.
class GUIShopUpgradesTab : public GUIStandardShopTab {
public:
    using GUIStandardShopTab::GUIStandardShopTab;

protected:
    void buildContent() override;
    QList<Option> options() const override;
    QString sHeadline() const override { return u"label_upgrades_caps"_s; }
    Ref<GUIElement> makeDetails(Sprite* spParent) override;
    Ref<RPCRequest> request() const override;
    QList<ShopItem> itemsOf(const DataVect& rows) const override;
    int nPreferredOption() const override;
    void showItem(const ShopItem& item) override;
    bool hasOffer(int nOption) const override;

private:
    void onPrice();

    Ref<GUIShopUpgradeDetails> _details;
};
