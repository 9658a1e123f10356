/*
 * Registers one listener for both player news and stored player updates, so callers need no event
 * names.
 */
#include "game/news/SquadNews.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"

void listenToSquad(const Listener& onSquadNews)
{
    for (const Literal& sNews : {GameNotificationEventPlayer::TYPE, GameNotificationEventDataStoragePlayerUpdate::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews, onSquadNews);
}
