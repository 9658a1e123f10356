#include "game/news/NewMoney.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

void NewMoney::listen(const Callback<>& onNewMoney)
{
    _nMoney = DataStorage::dataClub()->money;
    const auto tellOfChange = [=, this] {
        const qint64 nNow = DataStorage::dataClub()->money;
        if (std::exchange(_nMoney, nNow) != nNow)
            onNewMoney();
    };
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {_listener, tellOfChange});
}
