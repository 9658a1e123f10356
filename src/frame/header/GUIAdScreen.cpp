#include "frame/header/GUIAdScreen.h"

#include "frame/header/miniTicker/GUIMiniTicker.h"
#include "frame/header/miniTicker/GUIMiniTickerController.h"
#include "game/match/MatchObserverHandler.h"
#include "game/messages/ObserverMessage.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIVideo.h"
#include "look/panels/GUIDarkContent.h"

namespace {

// Whether the header shows its other logo: in the world "gamma", and while the phone's store reviews this build.
bool showsOtherLogo()
{
    const Data_v_config_gateway* gateway = DataStorage::dataConfigGateway();
    return DataStorage::dataConfigInfo()->world == u"gamma" || (gateway && gateway->client_in_submission);
}

} // namespace

void GUIAdScreen::build()
{
    const auto contDark = make<GUIDarkContent>(this);
    contDark->styleGUIContent()->rounding.setAll(0);
    contDark->styleGUI_KQ_Content()->colorGradDescrBG = {
        {0x6B6F73, 0x2A2C2E}, {1, 1}, {0, 255}, 0, GradientType::Radial};
    contDark->setSize(_width, _height);

    _miniTicker = make<GUIMiniTicker>(contDark->getContainer());
    _miniTicker->setSize(_width, _height);
    _kqLogo = make<GUIVideo>(contDark->getContainer());
    _kqLogo->mouseEnabled(false);
    _kqLogo->mouseChildren(false);
    _kqLogo->setSize(_width, _height);
    _kqLogo->loadVideo(showsOtherLogo() ? u"images/kq_logoanimation_stand_vyx.flv"_s
                                        : u"images/kq_logoanimation_stand.flv"_s);
    showLogo();

    tickerController()->addEventListener(GUIMiniTickerController::MINI_TICKER_ACTIVE, {this, &GUIAdScreen::showTicker});
    tickerController()->addEventListener(GUIMiniTickerController::MINI_TICKER_INACTIVE, {this, &GUIAdScreen::showLogo});
    // The ticker follows the global match: the player's own one that runs or comes next.
    MatchObserverHandler* matches = MatchObserverHandler::getInstance();
    matches->addEventListener(ObserverMessage::GLOBAL_STARTED, {this, &GUIAdScreen::onObserving});
    matches->addEventListener(ObserverMessage::GLOBAL_ENDED, {this, &GUIAdScreen::onObservingEnded});
    if (MatchObserver* observer = MatchObserverHandler::gObserver())
        tickerController()->registerMatchObserverEvents(observer);
}

GUIMiniTickerController* GUIAdScreen::tickerController() const { return _miniTicker->ctr(); }

void GUIAdScreen::onObserving(const ObserverMessage& message)
{
    tickerController()->registerMatchObserverEvents(message.oMatchObserver());
}

void GUIAdScreen::onObservingEnded()
{
    tickerController()->deRegisterMatchObserverEvents();
    showLogo();
}

void GUIAdScreen::showTicker()
{
    _kqLogo->hide();
    _miniTicker->show();
}

void GUIAdScreen::showLogo()
{
    _miniTicker->hide();
    _kqLogo->show();
}
