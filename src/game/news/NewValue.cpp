#include "game/news/NewValue.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"

void NewValue::listen(const Callback<>& onNewValue)
{
    _nLast = _valueNow();
    const auto tellOfChange = [=, this] {
        const qint64 nNow = _valueNow();
        if (std::exchange(_nLast, nNow) != nNow)
            onNewValue();
    };
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {_listener, tellOfChange});
}
