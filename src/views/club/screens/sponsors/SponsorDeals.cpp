#include "views/club/screens/sponsors/SponsorDeals.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/RemoteService.h"
#include "game/gateway/SponsorGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFinance.h"
#include "game/records/DataShop.h"
#include "game/records/DataStadium.h"
#include "game/rules/Quests.h"
#include "game/stores/DataStorage.h"

void SponsorDeals::constructed()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubBuilding::TYPE,
                                                        {this, &SponsorDeals::onBuilding});
    // Offers end with a day, so a new one brings others.
    _newDay.listen({this, &SponsorDeals::load});
    _newAnswer.listen(SponsorGateway::DEALS, {this, &SponsorDeals::load});
}

void SponsorDeals::load()
{
    _read.start(&SponsorGateway::deals, {this, &SponsorDeals::onDeals}, {this, &SponsorDeals::onReadFailed},
                u"DataRequest_club_sponsors_screen"_s);
}

void SponsorDeals::leave() { _order = {}; }

// Reads the offers anew, since a better office brings better ones.
void SponsorDeals::onBuilding(const GameNotificationEventClubBuilding& event)
{
    if (event.dataClubBuilding()->v_category == u"office")
        load();
}

void SponsorDeals::onDeals(const Ref<DataVect>& records)
{
    const auto deals = records->getElements<Data_sponsor_club>();
    // A club always has a contract or offers.
    if (deals.isEmpty()) {
        _read.showFailure([this] { load(); });
        return onReadFailed();
    }
    const auto contract = std::ranges::find(deals, u"contract"_s, &Data_sponsor_club::status);
    take(deals, contract == deals.end() ? nullptr : *contract);
}

void SponsorDeals::onReadFailed()
{
    _bHasAnswer = true;
    dispatchEvent(Event(CHANGED));
}

void SponsorDeals::onRefused()
{
    dispatchEvent(Event(CHANGED));
    // The refused offer may be gone.
    load();
}

static QList<Ref<Data_sponsor_club>> latestOfEachKind(const QList<Ref<Data_sponsor_club>>& deals)
{
    QList<Ref<Data_sponsor_club>> found;
    for (const QString& sType : {u"base"_s, u"mixed"_s, u"award"_s}) {
        Ref<Data_sponsor_club> latest;
        for (const Ref<Data_sponsor_club>& deal : deals)
            if (deal->v_revenue_type == sType)
                latest = deal;
        if (latest)
            found.append(latest);
    }
    return found;
}

void SponsorDeals::take(const QList<Ref<Data_sponsor_club>>& deals, const Ref<Data_sponsor_club>& contract)
{
    _bHasAnswer = true;
    _contract = contract;
    _offers = _contract ? QList<Ref<Data_sponsor_club>>() : latestOfEachKind(deals);
    // The offer that the player has selected stays so, if there still is one with its id.
    const Ref<Data_sponsor_club> before = std::exchange(_selected, nullptr);
    for (const Ref<Data_sponsor_club>& offer : std::as_const(_offers))
        if (before && offer->sponsor_club_id == before->sponsor_club_id)
            _selected = offer;
    loadBanners(deals);
    if (_contract)
        Quests::tellDone(u"tutorial_sponsor_task2"_s, this);
    dispatchEvent(Event(CHANGED));
}

// Loads the sponsors' banners. The player does not wait for them, nor does he hear of one that can't be had.
void SponsorDeals::loadBanners(const QList<Ref<Data_sponsor_club>>& deals)
{
    _bannerCalls.clear();
    for (const Ref<Data_sponsor_club>& deal : deals) {
        const qint64 nBanner = deal->v_advertisement_id;
        if (nBanner == 0 || _banners.contains(nBanner))
            continue;
        _bannerCalls.push_back(std::make_unique<PendingRead>());
        const auto onBanner = [=, this](const Ref<DataVect>& records) {
            const Ref<Data_v_openx_banner> banner = records->getElement<Data_v_openx_banner>();
            if (!banner)
                return;
            _banners.insert(nBanner, banner->url);
            dispatchEvent(Event(CHANGED));
        };
        _bannerCalls.back()->start(RemoteService::getInstance()->phpAdsView(DataStorage::dataConfigInfo()->remote_addr,
                                                                            DataStorage::dataAccount()->reg_ccode,
                                                                            Value::record({{u"bannerid"_s, nBanner}})),
                                   {this, onBanner}, untold(), u"SrvCmd_requestAdSrv_club_sponsors_screen"_s);
    }
}

QString SponsorDeals::pictureOf(const Data_sponsor_club& deal) const
{
    const QString sBanner = _banners.value(deal.v_advertisement_id);
    if (!sBanner.isEmpty())
        return sBanner;
    return deal.v_pic_logo.isEmpty() ? u"icons/icon_missing.swf"_s : deal.v_pic_logo;
}

void SponsorDeals::select(const Ref<Data_sponsor_club>& offer)
{
    _selected = offer;
    dispatchEvent(Event(SELECTED));
}

// Decisions

void SponsorDeals::accept()
{
    if (_selected)
        send(SponsorGateway::accept(*_selected),
             {this,
              [this, nId = _selected->sponsor_club_id](const Ref<DataVect>& records) { onAccepted(nId, records); }});
}

void SponsorDeals::exchangeOffers()
{
    // The gateway exchanges all offers, whichever it is given.
    if (!_offers.isEmpty())
        send(SponsorGateway::exchangeOffers(*_offers.first()), {this, &SponsorDeals::onNewDeals});
}

void SponsorDeals::cancelContract()
{
    if (_contract)
        send(SponsorGateway::cancelContract(*_contract), {this, &SponsorDeals::onNewDeals});
}

void SponsorDeals::send(const Order& order, const ResponseCallback& onAnswer)
{
    if (bIsBusy())
        return;
    _order.start(order, onAnswer, {this, &SponsorDeals::onRefused}, u"SrvCmd_setElement_club_sponsors_screen"_s);
    // The answer may have come already, inside start().
    if (bIsBusy())
        dispatchEvent(Event(CHANGED));
}

// Takes over the accepted offer as the contract, though its status may not say so yet.
void SponsorDeals::onAccepted(qint64 nDeal, const Ref<DataVect>& records)
{
    const Ref<Data_sponsor_club> contract = records->getElementById<Data_sponsor_club>(nDeal);
    if (!contract)
        return onNewDeals(records);
    take({contract}, contract);
}

// Takes over the deals in the answer to an order. An answer without any leaves open what holds now, so they are read.
void SponsorDeals::onNewDeals(const Ref<DataVect>& records)
{
    if (records->getElement<Data_sponsor_club>())
        onDeals(records);
    else
        load();
}
