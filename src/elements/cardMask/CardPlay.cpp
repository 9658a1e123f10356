#include "elements/cardMask/CardPlay.h"

#include "core/message/ComponentMessenger.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "game/calls/DataStorageTraining.h"
#include "game/calls/YouthScouting.h"
#include "game/gateway/CardGateway.h"
#include "game/gateway/YouthGateway.h"
#include "game/messages/CardMaskMessage.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsCard.h"
#include "game/stores/DataStorage.h"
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

bool CardPlay::isUnderWayOn(const Data_youthplayer& player)
{
    return std::ranges::any_of(underWay(), [&](const Ref<CardPlay>& play) {
        return play->_oPlay[u"youthplayerId"_s].toUInt() == player.youthplayer_id;
    });
}

Value CardPlay::onItsWay(const QString& sCategory)
{
    const auto play = std::ranges::find_if(
        underWay(), [&](const Ref<CardPlay>& other) { return other->_oPlay[u"category"_s].toText() == sCategory; });
    return play == underWay().end() ? Value() : (*play)->_oPlay;
}

EventDispatcher* CardPlay::all() { return single<CardPlays>(); }
void CardPlay::dropAll() { underWay().clear(); }

void CardPlay::start()
{
    underWay().emplace_back(this);
    // A card that can't be played ends like one that the server refuses, and the player reads so in the same way.
    if (const std::optional<Order> order = this->order())
        _call.start(*order, {this, &CardPlay::onResult}, {this, &CardPlay::onFailure}, u"SetCard"_s);
    else
        return OnRefusal(this, &CardPlay::onFailure)(make<DataVect>());
    all()->dispatchEvent(Event(BEGUN));
}

std::optional<Order> CardPlay::order() const
{
    const QString sCategory = _oPlay[u"category"_s].toText();
    const Value oSent = _oPlay[u"requestData"_s];
    if (sCategory == u"action")
        return CardGateway::playInMatch(oSent[u"matchId"_s].toUInt(), nCardId(), _nBefore);
    if (sCategory == u"training")
        return CardGateway::playInTraining(_oPlay[u"trainingPlanCardSlotId"_s].toUInt(), nCardId(), _nBefore);
    if (sCategory == u"player") {
        const qint64 nPlayer = _oPlay[u"playerId"_s].toUInt();
        return oSent.has(u"nickname"_s) ? CardGateway::giveNickname(nPlayer, nCardId(), oSent[u"nickname"_s].toText())
                                        : CardGateway::playOnFootballer(nPlayer, nCardId());
    }
    if (sCategory == u"youthplayer") {
        const Order order = YouthGateway::scoutWithCard(_oPlay[u"youthplayerId"_s].toUInt(), nCardId());
        // If the answer is lost, the youth player is read again. The screen of the scouts then shows him as he is now.
        return Order{order.call, YouthScouting::withUpdate(order.trace)};
    }
    return sCategory == u"coupon" ? couponOrder() : std::nullopt;
}

std::optional<Order> CardPlay::couponOrder() const
{
    const Data_card* card = UtilsCard::getCard(nCardId());
    if (!card)
        return std::nullopt;
    if (card->subcategory == Data_card::SUBCATEGORY_LOAN_PLAYER)
        return CardGateway::hireLoanPlayer(nCardId());
    if (card->name == u"team_spirit" || card->name == u"squad_spot")
        return CardGateway::playForClub(nCardId());
    const Value oTopPlayer = DataStorage::dataConfigClub()->topPlayer;
    if (card->name == u"top_player" && oTopPlayer.isRecord())
        return CardGateway::hireTopPlayer(oTopPlayer[u"top_player_id"_s].toUInt(), nCardId());
    return std::nullopt;
}

Ref<CardPlay> CardPlay::takeFromList()
{
    const Ref<CardPlay> self = this;
    std::erase(underWay(), self);
    return self;
}

void CardPlay::onResult(const Ref<DataVect>& records)
{
    const Ref<CardPlay> held = takeFromList();
    Value oAnswered = _oPlay;
    QList<Value> rows;
    for (const Ref<Data>& record : records->vectData())
        rows.append(record);
    oAnswered.set(u"responseData"_s, Value::list(rows));
    // Others who show the card's effect hear of it before the mask does.
    if (_mask)
        _mask->dispatchMessage({CardMaskMessage::CARD_APPLIED_SUCCESSFULLY, oAnswered});
    tellTutorial();
    if (const Ref<GUICardMaskRegisterCard> tab = _tab.get())
        tab->onPlayed(*this);
    // The store of the training plan gets the card even if the player has left the mask. From there an open mask shows
    // it.
    if (_oPlay[u"category"_s].toText() == u"training")
        DataStorageTraining::getInstance()->changeCardTemporary(_oPlay[u"weekday"_s].toText(),
                                                                int(_oPlay[u"index"_s].toInt()), nCardId());
    all()->dispatchEvent(Event(ENDED));
}

void CardPlay::tellTutorial()
{
    const Data_card* card = UtilsCard::getCard(nCardId());
    if (card && card->category == u"training")
        Quests::tellDone(u"tutorial_training_3_task2"_s, this);
    if (card && card->subcategory == u"encourage_talent")
        Quests::tellDone(u"tutorial_talentslot_task3"_s, this);
}

void CardPlay::onFailure(const Ref<DataVect>& reason)
{
    const Ref<CardPlay> held = takeFromList();
    if (_mask)
        _mask->dispatchMessage({CardMaskMessage::APPLY_CARD_FAILED, _oPlay});
    if (const Ref<GUICardMaskRegisterCard> tab = _tab.get())
        tab->onPlayRefused(*this, *reason);
    all()->dispatchEvent(Event(ENDED));
}
