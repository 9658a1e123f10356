#pragma once

#include "frame/news/container/SimpleEventContainer.h"

class GUIShopOfferElement;

// Shows an offer of the shop. The button below it leads there, and selects the offer.
class OfferEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

    // Whether events of that name are offers.
    static bool isOffer(const QString& sName);

protected:
    void buildHeader() override;
    void buildContent() override;
    Value getShopLinkData() const override;
};

// Shows a package of cards, packs, stars or premium days. It is an offer of the shop, or a present that can be
// collected.
class PackageEventContainer : public SimpleEventContainer {
public:
    using SimpleEventContainer::SimpleEventContainer;

protected:
    double nTextWidth() const override { return nStandardWidth() - 2 * Margin; }
    bool bCentersLines() const override;
    QString getEventText() const override;
    void buildContent() override;
    bool bHasJump() const override;
    bool bHasCollect() const override;
    Value getShopLinkData() const override;

private:
    void onActivated(const Ref<DataVect>& records);

    Ref<GUIShopOfferElement> _tile;
    PendingWrite _activating;
};
