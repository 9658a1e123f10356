#include "game/calls/YouthScouting.h"

#include "core/datas/DataVect.h"
#include "core/remoteservice/Remote.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/records/ResultOf.h"
#include "game/rules/UtilsDataConverter.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "runtime/base/ResetSingles.h"

static void drop(QList<Ref<Data_youthplayer>>& players, qint64 nYouthplayerId)
{
    players.removeIf([=](const auto& player) { return player->youthplayer_id == nYouthplayerId; });
}

void YouthScouting::constructed()
{
    endsWithReset(this);
    auto* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventYouthPlayer::TYPE, {this, &YouthScouting::onPlayer});
    news->addEventListener(GameNotificationEventYouthConfig::TYPE, {this, &YouthScouting::onConfig});
}

Ref<RPCRequest> YouthScouting::request()
{
    return Remote::getData(u"youthPlayers"_s, Value::record({{u"filter"_s, u"activeAndSuggestedWithConfig"}}));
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

static Value rowOf(const Value& players, qint64 nYouthplayerId)
{
    for (const Value& player : players.values())
        if (player[u"youthplayer_id"_s].toUInt() == nYouthplayerId)
            return player;
    return {};
}

// The news are lost with the answer: what is read instead of it is shown as well.
static Trace traceOf(const std::function<std::optional<bool>(const Value& oAnswer)>& isDone)
{
    return {YouthScouting::request(),
            [isDone](const DataVect& rows) {
                YouthScouting::getInstance()->take(rows);
                return isDone(resultOf(rows));
            },
            u"text_look_scouts"_s};
}

Trace YouthScouting::traceOfScouting(qint64 nYouthplayerId)
{
    return traceOf([=](const Value& oAnswer) -> std::optional<bool> {
        const Value player = rowOf(oAnswer[u"suggested"_s], nYouthplayerId);
        // They bring others each day.
        if (player.isNone())
            return std::nullopt;
        return player[u"scouted"_s].toInt() > 0;
    });
}

void YouthScouting::send(const QString& sAction, const Data_youthplayer& player, const Value& oParams,
                         const Trace& trace)
{
    Value oSent = oParams.copyOfMembers();
    oSent.set(u"youthplayer_id"_s, player.youthplayer_id);
    _call.start(Remote::setElement(Data_youthplayer::DATA_ID, player.youthplayer_id, sAction, oSent), trace,
                {this, &YouthScouting::onDone}, {this, &YouthScouting::onRefused}, u"executing_scouting_cmd"_s);
    dispatchEvent(Event(CHANGED));
}

void YouthScouting::scout(const Data_youthplayer& player)
{
    if (bIsWriting())
        return;
    ++_config->youth_scoutings_today;
    ++_config->youth_scoutings_free;
    send(u"scout"_s, player, Value::record({{u"card_id"_s, nullptr}}), traceOfScouting(player.youthplayer_id));
}

void YouthScouting::remove(const Player& player)
{
    if (bIsWriting())
        return;
    const qint64 nId = player->youthplayer_id;
    drop(_suggested[player->position], nId);
    send(u"removeScouted"_s, *player, Value::record(),
         traceOf([nId](const Value& oAnswer) { return rowOf(oAnswer[u"suggested"_s], nId).isNone(); }));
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
         traceOf([nId](const Value& oAnswer) { return !rowOf(oAnswer[u"active"_s], nId).isNone(); }));
}

void YouthScouting::onDone() { dispatchEvent(Event(CHANGED)); }

void YouthScouting::onRefused() { dispatchEvent(Event(OUTDATED)); }

// News

// Suggested, of the squad, or neither any more.
void YouthScouting::take(const Player& player)
{
    QList<Player>& suggested = _suggested[player->position];
    const auto known = std::ranges::find(suggested, player->youthplayer_id, &Data_youthplayer::youthplayer_id);
    if (known != suggested.end() && (player->released > 0 || UtilsYouthPlayer::isInSquad(*player)))
        suggested.erase(known);
    else if (known != suggested.end())
        *known = player;
    UtilsYouthPlayer::updateSquad(_squad, player);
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
