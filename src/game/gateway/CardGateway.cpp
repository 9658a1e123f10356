#include "game/gateway/CardGateway.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/gateway/Spending.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"

namespace {

Value paramsOf(qint64 nCard) { return Value::record({{u"cardId"_s, nCard}}); }

// Returns the trace of playing a card, or of taking the card nBefore back (nCard is 0 then). Either way it is how many
// of that card are left to be played.
Trace traceOf(qint64 nCard, qint64 nBefore)
{
    if (nCard > 0)
        return Spending::ofCard(nCard);
    return [nBefore] { return UtilsCard::getPlayableAmount(nBefore); };
}

Order play(const QString& sTable, qint64 nId, const QString& sAction, qint64 nCard, Value oParams = Value::record())
{
    oParams.set(u"cardId"_s, nCard);
    return {Remote::setElement(sTable, nId, sAction, oParams), Spending::ofCard(nCard)};
}

} // namespace

Ref<RPCRequest> CardGateway::packs() { return Remote::getData(u"cardDeckBooster"_s); }

Order CardGateway::buy(qint64 nCard, bool bWithPack)
{
    return {Remote::processData(u"buyCard"_s, u""_s, Value::record({{u"cardId"_s, nCard}, {u"bundle"_s, bWithPack}})),
            Spending::ofStars(u"text_look_cards"_s)};
}

Order CardGateway::openPack(qint64 nPack)
{
    const auto isGone = [=](const DataVect& rows) {
        const auto packs = rows.getElements<Data_v_card_deck_booster>();
        return std::ranges::find(packs, nPack, &Data_v_card_deck_booster::boosterpack_account_id) == packs.end();
    };
    return {Remote::processData(u"unpackBooster"_s, u"unpack"_s, Value::record({{u"id"_s, nPack}})), {packs(), isGone}};
}

Order CardGateway::openAllPacks()
{
    return {
        Remote::processData(u"unpackBooster"_s, u"unpackAll"_s),
        Trace::taken([] { return DataStorage::dataVirtualCardDeckBoosterAmount()->sumBooster; }, u"text_look_cards"_s)};
}

Order CardGateway::putIntoBook(const Value& cards)
{
    return {Remote::processData(u"sortCards"_s, u""_s, Value::record({{u"cards"_s, cards}})), Trace::sendAgain()};
}

Order CardGateway::playInMatch(qint64 nMatch, qint64 nCard, qint64 nBefore)
{
    return {
        Remote::processData(u"setHalftimeCard"_s, u""_s, Value::record({{u"matchId"_s, nMatch}, {u"cardId"_s, nCard}})),
        traceOf(nCard, nBefore)};
}

Order CardGateway::playInTraining(qint64 nSlot, qint64 nCard, qint64 nBefore)
{
    return {Remote::setElement(u"trainingplan_card"_s, nSlot, u"set_cards"_s, paramsOf(nCard)),
            traceOf(nCard, nBefore)};
}

Order CardGateway::playOnFootballer(qint64 nPlayer, qint64 nCard)
{
    return play(u"player"_s, nPlayer, u"play_card"_s, nCard);
}

Order CardGateway::giveNickname(qint64 nPlayer, qint64 nCard, const QString& sNickname)
{
    return play(u"player"_s, nPlayer, u"play_card"_s, nCard, Value::record({{u"nickname"_s, sNickname}}));
}

Order CardGateway::hireLoanPlayer(qint64 nCard)
{
    return {Remote::processData(u"hireLoanPlayer"_s, u""_s, paramsOf(nCard)), Spending::ofCard(nCard)};
}

Order CardGateway::hireTopPlayer(qint64 nTopPlayer, qint64 nCard)
{
    return play(u"top_player"_s, nTopPlayer, u"buy_top_player"_s, nCard);
}

Order CardGateway::playForClub(qint64 nCard)
{
    return play(u"club"_s, DataStorage::dataClub()->id(), u"play_card"_s, nCard);
}

Order CardGateway::redeem(qint64 nCard)
{
    return {Remote::processData(u"redeemCard"_s, u""_s, paramsOf(nCard)), Spending::ofCard(nCard)};
}
