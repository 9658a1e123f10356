#pragma once

#include "elements/adsales/GUIAdsalesPopUpBase.h"

class GUIAdsalesLotteryPriceBase;
class GUIContent;
class GUI_KQ_Button;

// A lottery whose tickets are advertising films. Once opened it plays a film, then shows all prizes, and last which one
// the player has won. As in the gateway's rows, "price" means a prize here.
class GUIAdsalesPopUpLottery : public GUIAdsalesPopUpBase {
public:
    static constexpr int PRICE_ITEM_WIDTH = 110;
    static constexpr int PRICE_ITEM_HEIGHT = 130;

    using GUIAdsalesPopUpBase::GUIAdsalesPopUpBase;

    void openWindow(const Value& oData = {}) override;
    void closeWindow() override;

protected:
    void init() override;
    void build() override;

    void videoEnds() override;
    Order reward(const QString& sFilm) const override;
    void onRewardVideoSucceeded(const Ref<DataVect>& records) override;

private:
    void buildPrices();

    Ref<GUIContent> _contentLotteryPrices;
    QList<Ref<GUIAdsalesLotteryPriceBase>> _prices;
    Ref<GUI_KQ_Button> _btnOK;
};
