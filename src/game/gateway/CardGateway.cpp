#include "game/gateway/CardGateway.h"

#include "game/gateway/Spending.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"

namespace {

Value paramsOf(qint64 nCard) { return Value::record({{u"cardId"_s, nCard}}); }

Trace traceOf(qint64 nCard, qint64 nBefore)
{
    if (nCard > 0)
        return Spending::ofCard(nCard);
    return [nBefore] { return UtilsCard::getPlayableAmount(nBefore); };
}

Order play(const QString& sTable, qint64 nId, const QString& sAction, const Value& oParams)
{
    return {Remote::setElement(sTable, nId, sAction, oParams), Spending::ofCard(oParams[u"cardId"_s].toInt())};
}

} // namespace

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
    return play(u"player"_s, nPlayer, u"play_card"_s, paramsOf(nCard));
}

Order CardGateway::giveNickname(qint64 nPlayer, qint64 nCard, const QString& sNickname)
{
    return play(u"player"_s, nPlayer, u"play_card"_s,
                Value::record({{u"nickname"_s, sNickname}, {u"cardId"_s, nCard}}));
}

Order CardGateway::hireLoanPlayer(qint64 nCard)
{
    return {Remote::processData(u"hireLoanPlayer"_s, u""_s, paramsOf(nCard)), Spending::ofCard(nCard)};
}

Order CardGateway::hireTopPlayer(qint64 nTopPlayer, qint64 nCard)
{
    return play(u"top_player"_s, nTopPlayer, u"buy_top_player"_s, paramsOf(nCard));
}

Order CardGateway::playForClub(qint64 nCard)
{
    return play(u"club"_s, DataStorage::dataClub()->id(), u"play_card"_s, paramsOf(nCard));
}
