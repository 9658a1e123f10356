#include "game/calls/YouthScouting.h"

#include "core/datas/DataVect.h"
#include "core/manager/PopupManager.h"
#include "core/remoteservice/ReadAnew.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMatch.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsDataConverter.h"
#include "game/rules/UtilsYouthPlayer.h"

static qsizetype indexIn(const QList<Ref<Data_youthplayer>>& players, qint64 nYouthplayerId)
{
    const auto found = std::ranges::find(players, nYouthplayerId, &Data_youthplayer::youthplayer_id);
    return found == players.end() ? -1 : found - players.begin();
}

static void drop(QList<Ref<Data_youthplayer>>& players, qint64 nYouthplayerId)
{
    players.removeIf([=](const auto& player) { return player->youthplayer_id == nYouthplayerId; });
}

static Value resultOf(const DataVect& rows)
{
    const auto* result = rows.getElement<Data_result>();
    return result ? result->value : Value::record();
}

YouthScouting::YouthScouting()
{
    auto* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventYouthPlayer::TYPE, {this, &YouthScouting::onPlayer});
    news->addEventListener(GameNotificationEventYouthConfig::TYPE, {this, &YouthScouting::onConfig});
}

Ref<RPCRequest> YouthScouting::request()
{
    // The scouts go out every day.
    return readAnew(RemoteServiceCache::getInstance()->getData(
        u"youthPlayers"_s, Value::record({{u"filter"_s, u"activeAndSuggestedWithConfig"}})));
}

void YouthScouting::take(const DataVect& rows)
{
    const Value oValue = resultOf(rows);
    _config = newRecord<Data_v_config_youth>(oValue[u"config"_s]);
    _squad = newRecords<Data_youthplayer>(oValue[u"active"_s]);
    _suggested = UtilsDataConverter::convertToGroupedSuggestedYouthPlayersForScouting(oValue[u"suggested"_s], *_config);
    dispatchEvent(Event(LOADED));
}

// Calls

void YouthScouting::send(const QString& sAction, const Data_youthplayer& player, const Value& oParams,
                         const std::function<bool(const Value& oAnswer)>& isDone)
{
    Value oSent = oParams.copyOfMembers();
    oSent.set(u"youthplayer_id"_s, player.youthplayer_id);
    _call.start(
        RemoteService::getInstance()->setElement(Data_youthplayer::DATA_ID, player.youthplayer_id, sAction, oSent),
        {request(), [isDone](const DataVect& rows) { return isDone(resultOf(rows)); }}, {this, &YouthScouting::onDone},
        {this, &YouthScouting::onRefused}, u"executing_scouting_cmd"_s);
    dispatchEvent(Event(CHANGED));
}

static Value rowOf(const Value& players, qint64 nYouthplayerId)
{
    for (const Value& player : players.values())
        if (player[u"youthplayer_id"_s].toUInt() == nYouthplayerId)
            return player;
    return {};
}

void YouthScouting::scout(const Data_youthplayer& player)
{
    if (bIsWriting())
        return;
    ++_config->youth_scoutings_today;
    ++_config->youth_scoutings_free;
    send(u"scout"_s, player, Value::record({{u"card_id"_s, nullptr}}),
         [nId = player.youthplayer_id](const Value& oAnswer) {
             return rowOf(oAnswer[u"suggested"_s], nId)[u"scouted"_s].toInt() > 0;
         });
}

void YouthScouting::remove(const Player& player)
{
    if (bIsWriting())
        return;
    const qint64 nId = player->youthplayer_id;
    drop(_suggested[player->position], nId);
    send(u"removeScouted"_s, *player, Value::record(),
         [nId](const Value& oAnswer) { return rowOf(oAnswer[u"suggested"_s], nId).isNone(); });
}

void YouthScouting::recruit(const Player& player, const Data_youthplayer& released)
{
    if (bIsWriting())
        return;
    const qint64 nId = player->youthplayer_id, nReleased = released.youthplayer_id;
    ++_config->youth_recruited_today;
    const Player recruited = as<Data_youthplayer>(player->clone());
    recruited->recruited = 1;
    take(recruited);
    drop(_squad, nReleased);
    send(u"recruit"_s, *recruited, Value::record({{u"release_youthplayer_id"_s, nReleased}}),
         [nId](const Value& oAnswer) { return !rowOf(oAnswer[u"active"_s], nId).isNone(); });
}

void YouthScouting::onDone(const Ref<DataVect>& rows)
{
    // Of a lost answer the news are lost as well.
    dispatchEvent(Event(rows->meta().keys().isEmpty() ? OUTDATED : CHANGED));
}

void YouthScouting::onRefused(const Ref<DataVect>& reason)
{
    PopupManager::showRefusal(*reason);
    dispatchEvent(Event(OUTDATED));
}

// News

// Suggested, of the squad, or neither any more.
void YouthScouting::take(const Player& player)
{
    const qint64 nId = player->youthplayer_id;
    const bool bIsIn = UtilsYouthPlayer::isInSquad(*player);
    QList<Player>& suggested = _suggested[player->position];
    const qsizetype nSuggested = indexIn(suggested, nId), nSquad = indexIn(_squad, nId);
    if (nSuggested >= 0 && !bIsIn && player->released <= 0)
        suggested[nSuggested] = player;
    else if (nSuggested >= 0)
        suggested.removeAt(nSuggested);
    if (nSquad >= 0 && bIsIn)
        _squad[nSquad] = player;
    else if (nSquad >= 0)
        _squad.removeAt(nSquad);
    else if (bIsIn)
        _squad.append(player);
}

void YouthScouting::onPlayer(const GameNotificationEventYouthPlayer& event)
{
    if (!_config)
        return;
    take(as<Data_youthplayer>(event.dataPlayer()->clone()));
    dispatchEvent(Event(CHANGED));
}

void YouthScouting::onConfig(const GameNotificationEventYouthConfig& event)
{
    if (!_config)
        return;
    _config = as<Data_v_config_youth>(event.dataConfigYouth()->clone());
    dispatchEvent(Event(CHANGED));
}
