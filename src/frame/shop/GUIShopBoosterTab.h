#pragma once

#include "frame/shop/GUIStandardShopTab.h"

class Data_boosterpack_offers;
class GUIShopOfferDetails;
struct ShopOffer;

// The tab with packs of cards, by their rarity.
class GUIShopBoosterTab : public GUIStandardShopTab {
public:
    using GUIStandardShopTab::GUIStandardShopTab;

    // Returns when the special offer ends; 0 for all others.
    static qint64 endOf(const Data_boosterpack_offers& offer);
    // Returns the texts and the price of an offer. GUIOfferWindow uses this function and the next one too.
    static ShopOffer describe(const Data_boosterpack_offers& offer);
    // Shows the packs of an offer.
    static void showPacks(GUIShopItemPreview* preview, const Data_boosterpack_offers& offer);

protected:
    void buildContent() override;
    QList<Option> options() const override;
    QString sHeadline() const override { return u"label_boosterpack_caps"_s; }
    Ref<GUIElement> makeDetails(Sprite* spParent) override;
    Ref<RPCRequest> request() const override;
    QList<ShopItem> itemsOf(const DataVect& rows) const override;
    int nPreferredOption() const override;
    void showItem(const ShopItem& item) override;
    bool hasOffer(int nOption) const override;

private:
    Ref<GUIShopOfferDetails> _details;
};
