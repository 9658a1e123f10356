#include "elements/player/PlayerWatch.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataYouth.h"
#include "game/rules/Ownership.h"

PlayerWatch::PlayerWatch(const Callback<Ref<Data>>& changed) : _changed(changed) {}

void PlayerWatch::constructed()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &PlayerWatch::onPlayer});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventYouthPlayer::TYPE,
                                                        {this, &PlayerWatch::onYouthPlayer});
}

void PlayerWatch::onPlayer(const GameNotificationEventPlayer& event) { update(event.dataPlayer()); }
void PlayerWatch::onYouthPlayer(const GameNotificationEventYouthPlayer& event) { update(event.dataPlayer()); }

void PlayerWatch::update(const Ref<Data>& player)
{
    if (!_player || !sameRecord(player, _player))
        return;
    _player = player;
    _changed(player);
}
