#include "elements/player/slides/GUIPlayerDecisionSlide.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/ui/elements/EndWith.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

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

// What a decision about him changes.
static QString standing(const Data_player* player)
{
    QStringList columns;
    if (player)
        for (const qint64 nValue :
             {player->club_id, player->contract_stamp, player->contract_duration, player->trikot_number})
            columns.append(QString::number(nValue));
    return player ? (columns << player->v_training_pos).join(u'/') : QString();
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
    const Ref<AMFPHPRequest> read =
        RemoteServiceCache::getInstance()->getElement(Data_player::DATA_ID, nPlayerId, player().player_db);
    const auto isDone = [sBefore = standing(DataStorage::dataVectPlayer()->getElementById<Data_player>(nPlayerId))](
                            const DataVect& rows) { return standing(rows.getElement<Data_player>()) != sBefore; };
    call.start(RemoteService::getInstance()->setElement(Data_player::DATA_ID, nPlayerId,
                                                        oDecision[u"action"_s].toText(), oDecision[u"values"_s]),
               {read, isDone}, {this, &GUIPlayerDecisionSlide::onResult}, {this, &GUIPlayerDecisionSlide::onFailure},
               u"player_decision"_s);
    update();
}

void GUIPlayerDecisionSlide::onResult() { update(); }

void GUIPlayerDecisionSlide::onFailure(const Ref<DataVect>& records)
{
    PopupManager::showRefusal(*records);
    update();
}
