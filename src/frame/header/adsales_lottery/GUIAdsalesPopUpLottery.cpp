/*
 * Runs one lottery round in a window whose prize tiles are built once and used again. openWindow()
 * hides the tiles and the OK button and starts the film; videoEnds() brings back the tiles, and
 * the button follows when the reward has been answered. That answer goes to all tiles as
 * STATE_REDEEM, and closeWindow() clears the mark it left.
 */
#include "frame/header/adsales_lottery/GUIAdsalesPopUpLottery.h"

#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessenger.h"
#include "core/ui/container/GUIContent.h"
#include "frame/header/adsales_lottery/GUIAdsalesLotteryPriceBase.h"
#include "game/gateway/FilmGateway.h"
#include "game/records/DataLottery.h"
#include "game/rules/Navigation.h"
#include "game/stores/ConstantDataStorage.h"
#include "look/controls/MakeButton.h"

void GUIAdsalesPopUpLottery::init()
{
    GUIAdsalesPopUpBase::init();
    styleGUIWindow()->bDrawCloseButton = true;
    _width = 970;
    _height = 596;
}

void GUIAdsalesPopUpLottery::build()
{
    // With these distances the badges of a row come up to the captions above, and cover none.
    constexpr double Margin = 40, Below = 145;
    GUIAdsalesPopUpBase::build();
    setLocaTitle(u"label_adsales_lottery_caps"_s);
    _contentLotteryPrices = make<GUIContent>(getContainer());
    _contentLotteryPrices->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - Below);
    _contentLotteryPrices->move(Margin, Margin);
    buildPrices();

    _btnOK = makeButton(getContainer(), {}, u"label_ok_caps"_s);
    // The content's height is the container's less 145, and 40 of that lie above it. The button is
    // thus centred in a strip 105 high, whatever the window's height.
    const double yBelow = Margin + _contentLotteryPrices->height();
    _btnOK->move((getContainerWidth() - _btnOK->width()) / 2,
                 yBelow + (getContainerHeight() - yBelow - _btnOK->height()) / 2, Rounded);
    _btnOK->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIAdsalesPopUpLottery::closeWindow});
}

void GUIAdsalesPopUpLottery::buildPrices()
{
    // The number of prizes in each row.
    constexpr int Rows[] = {7, 8, 7};
    const double nWidth = _contentLotteryPrices->width(), nHeight = _contentLotteryPrices->height();
    // Three rows have two gaps, hence the division by 2; another number of rows needs another
    // divisor. A height of 430 leaves 40, so each gap is 20.
    const double nRowGap = std::trunc((nHeight - int(std::size(Rows)) * PRICE_ITEM_HEIGHT) / 2);
    const auto prices = ConstantDataStorage::dataVectVideoLotteryPrice()->getElements<Data_video_lottery_price>();
    double y = 0;
    for (const int nTiles : Rows) {
        // Each row is spread by itself. At a width of 890, seven tiles get gaps of 20, and eight
        // get 10 / 7, cut to 1.
        const double nGap = std::trunc((nWidth - nTiles * PRICE_ITEM_WIDTH) / (nTiles - 1));
        // The size of _prices is also the index of the next prize, running on across the rows.
        // Fewer than 22 prizes leave the last places empty, and further ones are not shown.
        for (int i = 0; i < nTiles && _prices.size() < prices.size(); ++i) {
            const Ref<Data_video_lottery_price>& price = prices[_prices.size()];
            const Ref<GUIAdsalesLotteryPriceBase> tile =
                GUIAdsalesLotteryPriceBase::getPriceClass(price->type).make(_contentLotteryPrices->getContainer());
            // The size comes before setData(), which places the chance badge by the tile's width.
            tile->setSize(PRICE_ITEM_WIDTH, PRICE_ITEM_HEIGHT);
            tile->move(i * (PRICE_ITEM_WIDTH + nGap), y);
            tile->setData(price);
            _prices.append(tile);
        }
        y += PRICE_ITEM_HEIGHT + nRowGap;
    }
}

void GUIAdsalesPopUpLottery::openWindow(const Value& oData)
{
    GUIAdsalesPopUpBase::openWindow(oData);
    // After an earlier round both would still be visible.
    _contentLotteryPrices->hide();
    _btnOK->hide();
    changeState(STATE_START_VIDEO);
    startWaiting();
    startFilm(FilmGateway::filmForLottery());
}

// The OK button stays hidden here, since the prize isn't known yet.
void GUIAdsalesPopUpLottery::videoEnds() { _contentLotteryPrices->show(); }

Order GUIAdsalesPopUpLottery::reward(const QString& sFilm) const { return FilmGateway::takePrize(sFilm); }

void GUIAdsalesPopUpLottery::onRewardVideoSucceeded(const Ref<DataVect>& records)
{
    _contentLotteryPrices->show();
    _btnOK->show();
    // All tiles hear this message, and that of the player's prize lights up. Without rows the answer was lost: he has a
    // prize, but nobody can tell here which one it is.
    ComponentMessenger* const bus = Navigation::current().hudMessenger();
    if (bus && records->length() > 0)
        bus->dispatchMessage({STATE_REDEEM, records->getElementAt(0)});
    changeState(STATE_REDEEM);
}

void GUIAdsalesPopUpLottery::closeWindow()
{
    // Resets every tile, because the window doesn't remember which one won. as_const keeps the
    // loop from detaching the shared list.
    for (const Ref<GUIAdsalesLotteryPriceBase>& price : std::as_const(_prices))
        price->reset();
    GUIAdsalesPopUpBase::closeWindow();
}
