#pragma once

#include "frame/shop/GUIShopTab.h"
#include "look/controls/PanelRead.h"

class GUIElementScrollList;
class GUIOfferWindow;

// The tab with the special offers, one after another.
class GUIShopOffersTab : public GUIShopTab {
public:
    using GUIShopTab::GUIShopTab;

    // Scrolls to an offer, which the link names by "offerType" and "id".
    void selectItem(const Value& oLink) override;

protected:
    void buildContent() override;
    void readOnceMore() override;

private:
    void read();
    void onOffers(const Ref<DataVect>& records);
    // Puts the offer in view back among those that were read, if the player has bought the last one. Else another offer
    // would come under his finger, and the next tap of an impatient player would buy that. Returns the offer.
    Ref<Data> keepBought(QList<Ref<Data>>& offers) const;
    GUIOfferWindow* windowAt(int nPlace) const;
    // Whether the strip has a window for each of these offers, in their order.
    bool hasWindowsFor(const QList<Ref<Data>>& offers) const;
    void makeWindows(qsizetype nCount);

    PanelRead _read;
    // The offers' windows side by side, one of them in view. The list calls them its tabs.
    Ref<GUIElementScrollList> _strip;
    // The link to the offer for which the player was sent here, or at which he was looking when the offers were read
    // anew.
    Value _oWanted;
    // Says that there are no offers.
    Ref<GUI_KQ_Content> _note;
};
