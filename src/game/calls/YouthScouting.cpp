#include "game/calls/YouthScouting.h"

#include "core/datas/DataVect.h"
#include "game/gateway/YouthGateway.h"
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

bool YouthScouting::take(const DataVect& rows)
{
    const Value oValue = resultOf(rows);
    if (oValue[u"config"_s].isNone())
        return false;
    _config = newRecord<Data_v_config_youth>(oValue[u"config"_s]);
    if (oValue.has(u"active"_s))
        _squad = newRecords<Data_youthplayer>(oValue[u"active"_s]);
    _suggested = UtilsDataConverter::convertToGroupedSuggestedYouthPlayersForScouting(oValue[u"suggested"_s], *_config);
    dispatchEvent(Event(LOADED));
    return true;
}

bool YouthScouting::bIsScouted(qint64 nYouthplayerId) const
{
    return std::ranges::none_of(_suggested, [=](const QList<Player>& players) {
        return std::ranges::any_of(players, [=](const Player& player) {
            return player->youthplayer_id == nYouthplayerId && player->scouted <= 0;
        });
    });
}

// Calls

void YouthScouting::send(const Order& order)
{
    _call.start({order.call, withUpdate(order.trace)}, {this, &YouthScouting::onDone},
                {this, &YouthScouting::onRefused}, u"executing_scouting_cmd"_s);
    dispatchEvent(Event(CHANGED));
}

Trace YouthScouting::withUpdate(const Trace& trace)
{
    return trace.shownBy([](const DataVect& rows) { getInstance()->take(rows); });
}

void YouthScouting::scout(const Data_youthplayer& player)
{
    if (bIsWriting())
        return;
    // Counts the scouting among all of the day, and among those without a card.
    ++_config->youth_scoutings_today;
    ++_config->youth_scoutings_free;
    send(YouthGateway::scout(player.youthplayer_id));
}

void YouthScouting::remove(const Player& player)
{
    if (bIsWriting())
        return;
    const qint64 nId = player->youthplayer_id;
    drop(_suggested[player->position], nId);
    send(YouthGateway::refuseSuggested(nId));
}

void YouthScouting::recruit(const Player& player, const Data_youthplayer& released)
{
    if (bIsWriting())
        return;
    const qint64 nReleased = released.youthplayer_id;
    ++_config->youth_recruited_today;
    // The footballer is in the squad before the gateway has agreed. Only a copy says so, and not the caller's row.
    const Player recruited = as<Data_youthplayer>(player->clone());
    recruited->recruited = 1;
    sortIn(recruited);
    drop(_squad, nReleased);
    send(YouthGateway::recruit(recruited->youthplayer_id, nReleased));
}

void YouthScouting::onDone() { dispatchEvent(Event(CHANGED)); }

void YouthScouting::onRefused() { dispatchEvent(Event(OUTDATED)); }

// News

// Lets the lists follow a youth player's new row. It takes the place of his old one. If he was recruited, he moves from
// the suggested ones into the squad; if he was released, he leaves both.
void YouthScouting::sortIn(const Player& player)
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
    sortIn(as<Data_youthplayer>(event.dataPlayer()->clone()));
    dispatchEvent(Event(CHANGED));
}

void YouthScouting::onConfig(const GameNotificationEventYouthConfig& event)
{
    if (!_config)
        return;
    // A copy, since scout() and recruit() count on in it before the gateway has agreed.
    _config = as<Data_v_config_youth>(event.dataConfigYouth()->clone());
    dispatchEvent(Event(CHANGED));
}
