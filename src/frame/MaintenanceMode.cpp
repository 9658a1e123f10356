#include "frame/MaintenanceMode.h"

#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/Remote.h"
#include "core/remoteservice/RemoteService.h"
#include "core/remoteservice/RemoteServiceCache.h"
#include "core/style/Style.h"
#include "core/timer/GameTimer.h"
#include "core/ui/Controller.h"
#include "core/ui/view/GUIScreen.h"
#include "game/rules/UtilsViewScreen.h"

constexpr Literal PING = u"maintenancePing";

void MaintenanceMode::enter(AMFPHPRequest* rpcContinue)
{
    if (rpcContinue->aArguments().value(0).toText() != PING && !_interrupted.contains(rpcContinue))
        _interrupted.append(rpcContinue);
    if (!_screen) {
        _screen = UtilsViewScreen::getScreenClass(u"login"_s, u"maintenance"_s).make(Controller::spPopup());
        _screen->setSize(Style::STAGE_WIDTH(), Style::STAGE_HEIGHT());
        keepAsking();
    }
    // Each time it asks the host what it has to say.
    _screen->show();
}

void MaintenanceMode::keepAsking()
{
    constexpr int Minute = 60'000;
    if (isOn())
        GameTimer::getInstance()->addCallback({this, &MaintenanceMode::ping}, Minute);
}

void MaintenanceMode::ping()
{
    // One that hangs would be handed out again.
    _ping.drop();
    RemoteServiceCache::getInstance()->deleteCall(RemoteService::GET_INFO, {PING});
    const ResponseCallback answered(this, &MaintenanceMode::onAnswer);
    _ping.start(Remote::getInfo(PING, u""_s), answered, untold(answered));
}

// Whatever it says: the server takes calls again.
void MaintenanceMode::onAnswer()
{
    GameTimer::getInstance()->removeCallback({this, &MaintenanceMode::ping});
    std::exchange(_screen, nullptr)->destroy();
    for (const Ref<AMFPHPRequest>& request : std::exchange(_interrupted, {})) {
        if (request->isOfEndedSession())
            request->abandon();
        else if (!request->bIsDestroyed())
            request->execute();
    }
    _ended();
}
