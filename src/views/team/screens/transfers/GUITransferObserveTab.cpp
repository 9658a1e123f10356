#include "views/team/screens/transfers/GUITransferObserveTab.h"

#include "core/datas/DataVect.h"
#include "core/util/GLocale.h"
#include "game/records/DataTransfer.h"
#include "views/team/screens/transfers/GUITransferPlayerList.h"
#include "views/team/screens/transfers/TransferMarket.h"

GUITransferObserveTab::GUITransferObserveTab(Sprite* spParent, const Ref<TransferMarket>& market, bool bExpanded)
    : GUIElement(spParent),
      _market(market),
      _bExpanded(bExpanded)
{}

void GUITransferObserveTab::build()
{
    _list = make<GUITransferPlayerList>(getContent(), _market);
    // The facts at the right get this share of the width. The names beside them are about as wide in both cases.
    _list->nRatioLeftRight = _bExpanded ? 0.72 : 0.525;
    // The auctions stay in the order in which they end.
    _list->bIsSortable = false;
    _list->setSize(_width, _height);
    _market->addEventListener(TransferMarket::WATCHLIST, {this, &GUITransferObserveTab::onWatchlist});
    if (_market->bHasWatchlist())
        onWatchlist();
    else if (_market->bIsLoadingWatchlist())
        _read.showLoading();
    else
        load();
}

void GUITransferObserveTab::load()
{
    _read.showLoading();
    _market->loadWatchlist();
}

// Called when the watchlist was read, could not be read, or has changed.
void GUITransferObserveTab::onWatchlist()
{
    if (!_market->bHasWatchlist()) {
        if (!_market->bIsLoadingWatchlist())
            _read.showFailure([this] { load(); }, _market->watchlistRefusal());
        return;
    }
    // The titles of an empty list stay.
    if (_market->bids().isEmpty() && _market->observed().isEmpty())
        _read.showEmpty();
    else
        _read.showContent();
    _list->show({{.sLabel = GLocale::getLang(u"label_your_bids"_s), .players = _market->bids()},
                 {.sLabel = GLocale::getLang(u"label_your_observed"_s), .players = _market->observed()}});
}
