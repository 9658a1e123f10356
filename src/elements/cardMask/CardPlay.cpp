#include "elements/cardMask/CardPlay.h"

#include "core/message/ComponentMessenger.h"
#include "core/remoteservice/Remote.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "game/calls/Spending.h"
#include "game/calls/YouthScouting.h"
#include "game/messages/CardMaskMessage.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageTraining.h"
#include "runtime/base/Single.h"

namespace {

struct CardPlays : EventDispatcher {
    std::vector<Ref<CardPlay>> plays;
};

std::vector<Ref<CardPlay>>& underWay() { return single<CardPlays>()->plays; }

} // namespace

CardPlay::CardPlay(const Value& oPlay, qint64 nBefore, GUICardMaskRegisterCard* tab, ComponentMessenger* mask)
    : _oPlay(oPlay),
      _nBefore(nBefore),
      _tab(tab),
      _mask(mask)
{}

bool CardPlay::isAnyUnderWay() { return !underWay().empty(); }
EventDispatcher* CardPlay::all() { return single<CardPlays>(); }
void CardPlay::dropAll() { underWay().clear(); }

void CardPlay::start()
{
    underWay().emplace_back(this);
    if (const Ref<RPCRequest> call = request())
        _call.start(call, trace(), {this, &CardPlay::onResult}, {this, &CardPlay::onFailure}, u"SetCard"_s);
    else
        OnRefusal(this, &CardPlay::onFailure)(make<DataVect>());
}

Trace CardPlay::trace() const
{
    // A login brings nothing of the youth.
    if (_oPlay[u"category"_s].toText() == u"youthplayer")
        return YouthScouting::traceOfScouting(_oPlay[u"youthplayerId"_s].toInt());
    if (nCardId() > 0)
        return Spending::ofCard(nCardId());
    // It comes back.
    return [nId = _nBefore] { return UtilsCard::getPlayableAmount(nId); };
}

// None for a card that can't be played.
Ref<RPCRequest> CardPlay::request() const
{
    const QString sCategory = _oPlay[u"category"_s].toText(), sAction = _oPlay[u"action"_s].toText();
    Value oParams = _oPlay[u"requestData"_s].isRecord() ? _oPlay[u"requestData"_s].copyOfMembers() : Value::record();
    oParams.set(u"cardId"_s, nCardId());
    if (sCategory == u"action")
        return Remote::processData(u"setHalftimeCard"_s, u""_s, oParams);
    if (sCategory == u"player")
        return Remote::setElement(u"player"_s, _oPlay[u"playerId"_s].toInt(), sAction, oParams);
    if (sCategory == u"youthplayer")
        return Remote::setElement(u"youthplayer"_s, _oPlay[u"youthplayerId"_s].toInt(), sAction, oParams);
    if (sCategory == u"training")
        return Remote::setElement(u"trainingplan_card"_s, _oPlay[u"trainingPlanCardSlotId"_s].toInt(), u"set_cards"_s,
                                  oParams);
    return sCategory == u"coupon" ? playCoupon(oParams) : nullptr;
}

Ref<RPCRequest> CardPlay::playCoupon(const Value& oParams) const
{
    const Data_card* card = UtilsCard::getCard(nCardId());
    if (!card)
        return nullptr;
    if (card->subcategory == Data_card::SUBCATEGORY_LOAN_PLAYER)
        return Remote::processData(u"hireLoanPlayer"_s, u""_s, oParams);
    if (card->name == u"team_spirit" || card->name == u"squad_spot")
        return Remote::setElement(u"club"_s, DataStorage::dataClub()->id(), u"play_card"_s, oParams);
    const Value oTopPlayer = DataStorage::dataConfigClub()->topPlayer;
    if (card->name == u"top_player" && oTopPlayer.isRecord())
        return Remote::setElement(u"top_player"_s, oTopPlayer[u"top_player_id"_s].toInt(), u"buy_top_player"_s,
                                  oParams);
    return nullptr;
}

void CardPlay::onResult(const Ref<DataVect>& records)
{
    const Ref<CardPlay> held = this;
    std::erase(underWay(), held);
    Value oAnswered = _oPlay;
    QList<Value> rows;
    for (const Ref<Data>& record : records->vectData())
        rows.append(record);
    oAnswered.set(u"responseData"_s, Value::list(rows));
    // Who shows the card's effect elsewhere is told before the mask shows it.
    if (_mask)
        _mask->dispatchMessage({CardMaskMessage::CARD_APPLIED_SUCCESSFULLY, oAnswered});
    tellTutorial();
    if (const Ref<GUICardMaskRegisterCard> tab = _tab.get())
        tab->onPlayed(*this);
    // The plan shows it, and by the plan's news the mask, wherever the player is by then.
    if (_oPlay[u"category"_s].toText() == u"training")
        DataStorageTraining::getInstance()->changeCardTemporary(_oPlay[u"weekday"_s].toText(),
                                                                int(_oPlay[u"index"_s].toInt()), int(nCardId()));
    all()->dispatchEvent(Event(ENDED));
}

void CardPlay::tellTutorial()
{
    const Data_card* card = UtilsCard::getCard(nCardId());
    if (card && card->category == u"training")
        Quests::onTask(u"tutorial_training_3_task2"_s, this);
    if (card && card->subcategory == u"encourage_talent")
        Quests::onTask(u"tutorial_talentslot_task3"_s, this);
}

void CardPlay::onFailure(const Ref<DataVect>& reason)
{
    const Ref<CardPlay> held = this;
    std::erase(underWay(), held);
    if (_mask)
        _mask->dispatchMessage({CardMaskMessage::APPLY_CARD_FAILED, _oPlay});
    if (const Ref<GUICardMaskRegisterCard> tab = _tab.get())
        tab->onPlayRefused(*this, *reason);
    all()->dispatchEvent(Event(ENDED));
}
