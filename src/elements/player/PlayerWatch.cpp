/*
 * Listens to three kinds of news and passes on the row that concerns the watched footballer. Each
 * handler hands its rows to update(), which drops those of other footballers, keeps a matching one
 * for the next comparison and then calls the owner's callback. While nobody is watched, no row
 * gets through.
 */
#include "elements/player/PlayerWatch.h"

#include "core/datas/DataVect.h"
#include "core/datas/SameRecord.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataYouth.h"

PlayerWatch::PlayerWatch(const Callback<Ref<Data>>& changed) : _changed(changed) {}

void PlayerWatch::constructed()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &PlayerWatch::onPlayer});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventYouthPlayer::TYPE,
                                                        {this, &PlayerWatch::onYouthPlayer});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventDataStoragePlayerUpdate::TYPE,
                                                        {this, &PlayerWatch::onSquad});
}

void PlayerWatch::onPlayer(const GameNotificationEventPlayer& event) { update(event.dataPlayer()); }
void PlayerWatch::onYouthPlayer(const GameNotificationEventYouthPlayer& event) { update(event.dataPlayer()); }

void PlayerWatch::onSquad(const GameNotificationEventDataStoragePlayerUpdate& event)
{
    // Ends at the first matching row, so one squad event calls the callback at most once.
    for (const Ref<Data>& player : event.vectPlayer()->vectData())
        if (_player && sameRecord(player, _player))
            return update(player);
}

void PlayerWatch::update(const Ref<Data>& player)
{
    if (!_player || !sameRecord(player, _player))
        return;
    // Stored before the callback runs, so that a watch() call made in there is not overwritten
    // afterwards.
    _player = player;
    _changed(player);
}
