#include "game/gateway/TombolaGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/Spending.h"
#include "game/records/DataLottery.h"

using Card = Data_lottery_booth_ticket;

// Makes an order about a scratch card. It was done if the card has left the status from before, or is gone.
static Order setCard(qint64 nCard, const Literal& sAction, const Literal& sStatusBefore)
{
    const auto isDone = [=](const DataVect& rows) {
        const auto* card = rows.getElementById<Card>(nCard);
        return !card || card->status != sStatusBefore;
    };
    return {Remote::setElement(Card::DATA_ID, nCard, sAction), {TombolaGateway::scratchCards(), isDone}};
}

Ref<RPCRequest> TombolaGateway::draws() { return Remote::getData(u"tombola"_s); }

// Asks for the club's scratch cards. The answer is not kept, since free cards come by themselves.
Ref<RPCRequest> TombolaGateway::scratchCards() { return readAnew(Remote::getData(u"lotteryBoothTickets"_s)); }

Ref<RPCRequest> TombolaGateway::scratchCardPrizes() { return Remote::processData(u"refreshLottery"_s); }

Order TombolaGateway::scratch(qint64 nCard) { return setCard(nCard, u"scratch", Card::STATUS_CREATED); }

Order TombolaGateway::redeem(qint64 nCard) { return setCard(nCard, u"redeem", Card::STATUS_SCRATCHED); }

Order TombolaGateway::buyScratchCards(int nAmount)
{
    return {Remote::processData(u"buyLotteryBoothTicket"_s, u""_s, Value::record({{u"amount"_s, nAmount}})),
            Spending::ofStars(u"text_look_scratchcards"_s)};
}
