#include "game/gateway/SponsorGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/records/DataFinance.h"

namespace {

// Makes an order about a deal. isDone tells by the deal's row as it is now whether the order was done; the row is
// nullptr when the deal is gone.
template <class F>
Order orderAbout(const Data_sponsor_club& deal, const QString& sAction, const F& isDone)
{
    const auto isDoneBy = [=, nId = deal.sponsor_club_id](const DataVect& rows) {
        return isDone(rows.getElementById<Data_sponsor_club>(nId));
    };
    return {Remote::setElement(Data_sponsor_club::DATA_ID, deal.sponsor_club_id, sAction, Value::record()),
            {SponsorGateway::deals(), isDoneBy}};
}

// Returns a function that tells whether the deal has ended. It does not matter how, since the player does not want it
// any more.
auto isOver(const Data_sponsor_club& deal)
{
    return [sStatus = deal.status](const Data_sponsor_club* now) { return !now || now->status != sStatus; };
}

} // namespace

// Asks for the deals. The answer is not kept, so that each visit sees the present offers.
Ref<RPCRequest> SponsorGateway::deals()
{
    return readAnew(Remote::getData(DEALS, Value::record({{u"filter"_s, u"active"}})));
}

Order SponsorGateway::accept(const Data_sponsor_club& offer)
{
    // An offer that is gone has expired, and was not accepted.
    return orderAbout(offer, u"accept"_s,
                      [](const Data_sponsor_club* now) { return now && now->status == u"contract"; });
}

Order SponsorGateway::exchangeOffers(const Data_sponsor_club& offer)
{
    return orderAbout(offer, u"exchange_offers_all"_s, isOver(offer));
}

Order SponsorGateway::cancelContract(const Data_sponsor_club& contract)
{
    // The gateway spells the action like this.
    return orderAbout(contract, u"chancel_contract"_s, isOver(contract));
}
