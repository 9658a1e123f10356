#include "elements/player/PlayerWatch.h"

#include "datas/DataPlayer.h"
#include "notification/GameNotificationEvents.h"
#include "notification/NotificationSystem.h"
#include "utils/Ownership.h"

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
