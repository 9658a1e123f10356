#include "views/youth/screens/youthSquad/YouthSquad.h"

#include "core/datas/DataVect.h"
#include "core/util/Places.h"
#include "game/gateway/YouthGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/records/ResultOf.h"
#include "game/rules/UtilsYouthPlayer.h"
#include "game/stores/DataStorage.h"

YouthSquad::YouthSquad()
{
    auto* const news = NotificationSystem::getInstance();
    news->addEventListener(GameNotificationEventYouthPlayer::TYPE, {this, &YouthSquad::onNews});
    news->addEventListener(GameNotificationEventYouthConfig::TYPE, {this, &YouthSquad::onRules});
}

bool YouthSquad::take(const DataVect& rows)
{
    const Value oValue = resultOf(rows);
    if (oValue[u"config"_s].isNone())
        return false;
    _config = newRecord<Data_v_config_youth>(oValue[u"config"_s]);
    _players = newRecords<Data_youthplayer>(oValue[u"squad"_s]);
    dispatchEvent(Event(LOADED));
    return true;
}

YouthSquad::Player YouthSquad::find(qint64 nYouthplayerId) const
{
    const auto found = std::ranges::find(_players, nYouthplayerId, &Data_youthplayer::youthplayer_id);
    return found == _players.end() ? nullptr : *found;
}

void YouthSquad::select(qint64 nYouthplayerId)
{
    if (std::exchange(_nSelected, nYouthplayerId) != nYouthplayerId)
        dispatchEvent(Event(SELECTED));
}

YouthSquad::Player YouthSquad::selected() const { return find(_nSelected); }

void YouthSquad::setNote(qint64 nYouthplayerId, const QString& sNote)
{
    const Player player = find(nYouthplayerId);
    if (!player)
        return;
    player->v_note = sNote;
    dispatchEvent(Event(CHANGED));
}

// Observation

bool YouthSquad::bIsKnown(const Data_youthplayer& player) const
{
    // Without a number of days the gateway doesn't tell when an observation ends.
    const qint64 nDays = _config->youth_days_till_observation_ends;
    return nDays > 0 && player.observe_progress >= nDays;
}

bool YouthSquad::bLeavesEarly(const Data_youthplayer& player) const
{
    return player.v_can_full_observed == 0 && !bIsKnown(player);
}

int YouthSquad::nSlots() const { return _config ? placesFor(_config->youth_observe_max_available_slots) : 0; }

bool YouthSquad::bIsUsable(int nSlot) const
{
    // The rules only tell how many slots can be used. They count from the first one, but that of a member is the last
    // one of all: with three of five he has the slots 0, 1 and 4.
    const int nOwn = _config ? int(_config->youth_observe_slots) : 0;
    const int nPremium = nOwn > 0 && DataStorage::dataAccount()->v_is_premium ? 1 : 0;
    return nSlot < nOwn - nPremium || (nPremium > 0 && bIsPremiumSlot(nSlot));
}

// Returns the footballer in a slot. The server counts the slots from 1.
YouthSquad::Player YouthSquad::inSlot(int nSlot) const
{
    const auto found = std::ranges::find(_players, nSlot + 1, &Data_youthplayer::observe);
    return found == _players.end() ? nullptr : *found;
}

int YouthSquad::nFreeSlot() const
{
    for (int nSlot = 0; nSlot < nSlots(); ++nSlot)
        if (bIsUsable(nSlot) && !inSlot(nSlot))
            return nSlot;
    return -1;
}

QList<YouthSquad::Player> YouthSquad::observed() const
{
    QList<Player> players = _players;
    players.removeIf([](const Player& player) { return player->observe <= 0; });
    std::ranges::stable_sort(
        players, {}, [](const Player& player) { return std::pair(player->strength, player->observe_progress); });
    return players;
}

void YouthSquad::observe(const Player& player)
{
    if (bIsWriting())
        return;
    player->observe = nFreeSlot() + 1;
    send(YouthGateway::startObserving(player->youthplayer_id));
}

void YouthSquad::stopObserving(const Player& player)
{
    if (bIsWriting())
        return;
    player->observe = 0;
    send(YouthGateway::stopObserving(player->youthplayer_id));
}

void YouthSquad::observeInstead(const Player& player, const Player& observed)
{
    if (bIsWriting())
        return;
    player->observe = std::exchange(observed->observe, 0);
    send(YouthGateway::observeInstead(player->youthplayer_id, observed->youthplayer_id));
}

void YouthSquad::promote(const Player& player)
{
    if (bIsWriting())
        return;
    const qint64 nId = player->youthplayer_id;
    _order.start(YouthGateway::promote(nId), {this, [this, nId] { onPromoted(nId); }}, {this, &YouthSquad::onRefused},
                 u"youthPromote"_s);
    dispatchEvent(Event(CHANGED));
}

// Sends the order. The screen shows at once how it will be.
void YouthSquad::send(const Order& order)
{
    _order.start(order, {this, &YouthSquad::onDone}, {this, &YouthSquad::onRefused}, u"youthObserve"_s);
    dispatchEvent(Event(CHANGED));
}

void YouthSquad::onDone() { dispatchEvent(Event(CHANGED)); }

// Takes the footballer out of the squad. The news do so too, but they are lost with a lost answer.
void YouthSquad::onPromoted(qint64 nYouthplayerId)
{
    _players.removeIf([=](const Player& player) { return player->youthplayer_id == nYouthplayerId; });
    dispatchEvent(Event(CHANGED));
}

void YouthSquad::onRefused() { dispatchEvent(Event(REFUSED)); }

// News

void YouthSquad::onNews(const GameNotificationEventYouthPlayer& event)
{
    if (_config && UtilsYouthPlayer::updateSquad(_players, as<Data_youthplayer>(event.dataPlayer()->clone())))
        dispatchEvent(Event(CHANGED));
}

// Takes the new rules: a player who has just become a member has a slot more.
void YouthSquad::onRules(const GameNotificationEventYouthConfig& event)
{
    if (!_config)
        return;
    _config = as<Data_v_config_youth>(event.dataConfigYouth()->clone());
    dispatchEvent(Event(LOADED));
}
