#include "game/news/NewAnswer.h"

#include "core/remoteservice/RemoteService.h"
#include "game/news/NotificationSystem.h"

void NewAnswer::listen(const Literal& sContext, const Callback<>& onNewAnswer)
{
    const auto tell = [onNewAnswer] { onNewAnswer(); };
    NotificationSystem* const news = NotificationSystem::getInstance();
    for (const Literal& sCall : {RemoteService::GET_DATA, RemoteService::GET_ELEMENT, RemoteService::GET_ELEMENTS})
        news->addEventListener(sCall.text() + u'_' + sContext.text(), {_listener, tell});
    // When news were lost, nobody knows which answers have changed.
    news->addEventListener(NotificationEvent::MISSED, {_listener, tell});
}
