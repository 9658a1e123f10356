#pragma once

#include "frame/shop/GUIStandardShopTab.h"
#include "game/news/NewAnswer.h"
#include "runtime/time/Clock.h"

class Data_v_stars_shop_maintenance;
class GUIShopStarsDetails;

// The tab with stars for real money: the game's server says which packages there are, the phone's store what they cost.
class GUIShopStarsTab : public GUIStandardShopTab {
public:
    using GUIStandardShopTab::GUIStandardShopTab;

    // Closes the sale, and shows in place of the shelf how long the maintenance takes. The tab is built anew when the
    // player opens it again.
    void showMaintenance(const Data_v_stars_shop_maintenance& maintenance);

protected:
    void buildContent() override;
    QList<Option> options() const override;
    double nTop() const override;
    Ref<GUIElement> makeDetails(Sprite* spParent) override;
    void read() override;
    void readOnceMore() override;
    QList<ShopItem> itemsOf(const DataVect& rows) const override;
    void showItem(const ShopItem& item) override;
    bool hasOffer(int nOption) const override;

private:
    void buildNote();
    void onPackages(const Ref<DataVect>& rows);
    // Tells developers that the packages or their prices have not come. The player reads it in the tab.
    void showFailPopup();
    // Reads the packages anew when other offers have come.
    void onStates();

    NewAnswer _newAnswer;
    Timer _pricesTimeout;
    // The packages whose prices are awaited.
    Ref<DataVect> _newest;
    Ref<GUIShopStarsDetails> _details;
    // Which offers there were when the packages were last read.
    QString _sStates;
    // Whether the sale of stars is closed for maintenance.
    bool _bIsClosed = false;
};
