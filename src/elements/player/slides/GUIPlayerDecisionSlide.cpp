#include "elements/player/slides/GUIPlayerDecisionSlide.h"

#include "core/config/WireNames.h"
#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/Remote.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

void GUIPlayerDecisionSlide::build()
{
    GUIPlayerSlideBase::build();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &GUIPlayerDecisionSlide::onSquad});
}

// What can be decided about one depends on the others: somebody else may have got his number, or have left the squad small.
void GUIPlayerDecisionSlide::onSquad()
{
    if (vDataPlayer())
        update();
}

const Data_player& GUIPlayerDecisionSlide::player() const { return *as<Data_player>(vDataPlayer().get()); }

// Who is shown may be another one by the time of the answer.
static Value decisionAbout(const Data_player& player, const QString& sAction, const Value& oValues)
{
    return Value::record({{u"playerId"_s, player.player_id}, {u"action"_s, sAction}, {u"values"_s, oValues}});
}

void GUIPlayerDecisionSlide::decide(const QString& sAction, const Value& oValues)
{
    send(decisionAbout(player(), sAction, oValues));
}

void GUIPlayerDecisionSlide::ask(const QString& sQuestionId, Value oReplace, const QString& sAction,
                                 const Value& oValues)
{
    const QString sName = UtilsPlayer::getName(player(), false);
    oReplace.set(u"playername"_s, sName);
    const Ref<GUIPopUpDecision> popup = PopupManager::showDecisionPopup(GLocale::getLang(sQuestionId, oReplace), sName);
    popup->oData(decisionAbout(player(), sAction, oValues));
    endWith(this, popup);
    popup->addEventListener(DecisionEvent::EVENT, {this, &GUIPlayerDecisionSlide::onAnswer});
}

void GUIPlayerDecisionSlide::onAnswer(const DecisionEvent& event)
{
    if (event.bYes())
        send(as<GUIPopUp>(event.element())->oData());
}

// What this decision about him changes, and no other.
static QString standing(const Data_player& player, const QString& sAction)
{
    if (sAction == wire::PLAYER_EXTEND_CONTRACT)
        return u"%1/%2"_s.arg(player.contract_stamp).arg(player.contract_duration);
    if (sAction == wire::PLAYER_SET_NUMBER)
        return QString::number(player.trikot_number);
    return sAction == wire::PLAYER_SELL ? QString::number(player.club_id) : player.v_training_pos;
}

bool GUIPlayerDecisionSlide::bIsDeciding() const
{
    const auto call = _calls.find(player().player_id);
    return call != _calls.end() && call->second.isRunning();
}

void GUIPlayerDecisionSlide::send(const Value& oDecision)
{
    const qint64 nPlayerId = oDecision[u"playerId"_s].toUInt();
    PendingWrite& call = _calls[nPlayerId];
    if (call.isRunning())
        return;
    const Ref<RPCRequest> read = Remote::getElement(Data_player::DATA_ID, nPlayerId, player().player_db);
    const QString sAction = oDecision[u"action"_s].toText();
    const auto* before = DataStorage::dataVectPlayer()->getElementById<Data_player>(nPlayerId);
    const auto isDone = [sAction, sBefore = before ? standing(*before, sAction) : QString()](const DataVect& rows) {
        const auto* now = rows.getElement<Data_player>();
        return now ? standing(*now, sAction) != sBefore : sAction == wire::PLAYER_SELL;
    };
    call.start(Remote::setElement(Data_player::DATA_ID, nPlayerId, sAction, oDecision[u"values"_s]), {read, isDone},
               {this, &GUIPlayerDecisionSlide::onResult}, {this, &GUIPlayerDecisionSlide::onFailure},
               u"player_decision"_s);
    update();
}

void GUIPlayerDecisionSlide::onResult() { update(); }

// What he has seen no longer holds, such as the value, and would be refused again.
void GUIPlayerDecisionSlide::onFailure()
{
    _newsCall.start(readAllAnew(), {this, [] {}}, untold());
    update();
}
