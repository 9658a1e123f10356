#pragma once

#include "frame/shop/GUIStandardShopTab.h"

class GUIShopUpgradeDetails;

// The tab with upgrades for the club's buildings. The options tell for which ones: those of the training, of the youth
// academy, the stadium, and all others.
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
    void onPriceChange();

    Ref<GUIShopUpgradeDetails> _details;
};
