#include "frame/MaintenanceMode.h"

#include "core/remoteservice/AMFPHPRequest.h"
#include "core/style/Style.h"
#include "core/timer/GameTimer.h"
#include "core/ui/Controller.h"
#include "core/ui/view/GUIScreen.h"
#include "game/gateway/GameGateway.h"
#include "game/rules/UtilsViewScreen.h"

void MaintenanceMode::enter(AMFPHPRequest* interrupted)
{
    // The ping comes here too, as long as the server is closed. Each minute brings a new one.
    if (!GameGateway::isPing(*interrupted) && !_interrupted.contains(interrupted))
        _interrupted.append(interrupted);
    if (!_screen) {
        _screen = UtilsViewScreen::getScreenClass(u"login"_s, u"maintenance"_s).make(Controller::spPopup());
        _screen->setSize(Style::STAGE_WIDTH(), Style::STAGE_HEIGHT());
        keepAsking();
    }
    // Each time that it is shown, the screen asks the host what to tell the player.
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
    const ResponseCallback answered(this, &MaintenanceMode::onAnswer);
    _ping.start(GameGateway::ping(), answered, untold(answered));
}

// Ends the maintenance, whatever the answer says: the server takes calls again.
void MaintenanceMode::onAnswer()
{
    GameTimer::getInstance()->removeCallback({this, &MaintenanceMode::ping});
    std::exchange(_screen, nullptr)->destroy();
    for (const Ref<AMFPHPRequest>& request : std::exchange(_interrupted, {})) {
        // The player may have logged out meanwhile. The calls from before can't be made any more.
        if (request->isOfEndedSession())
            request->endInFailure();
        else if (!request->bIsDestroyed())
            request->execute();
    }
    _ended();
}
