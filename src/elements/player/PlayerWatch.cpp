#include "elements/player/PlayerWatch.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Ownership.h"

PlayerWatch::PlayerWatch(const Callback<Ref<Data>>& changed) : _changed(changed) {}

void PlayerWatch::constructed()
{
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventPlayer::TYPE,
                                                        {this, &PlayerWatch::onPlayer});
}

void PlayerWatch::onPlayer(const GameNotificationEventPlayer& event)
{
    const Ref<Data> player = event.dataPlayer();
    if (!_player || !sameRecord(player, _player))
        return;
    _player = player;
    _changed(player);
}
