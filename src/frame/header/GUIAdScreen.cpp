#include "frame/header/GUIAdScreen.h"

#include "core/storage/Settings.h"
#include "core/ui/Animate.h"
#include "frame/header/miniTicker/GUIMiniTicker.h"
#include "frame/header/miniTicker/GUIMiniTickerController.h"
#include "game/match/MatchObserver.h"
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

// Shows one element in the place of the other.
void fade(GUIElement* from, GUIElement* to)
{
    constexpr double Seconds = 0.75;
    animateOrSet(from, Seconds, {TweenTo::autoAlpha(0)});
    animateOrSet(to, Seconds, {TweenTo::autoAlpha(1)});
}

} // namespace

void GUIAdScreen::build()
{
    constexpr double BeforeIntro = 5;
    _contDark = make<GUIDarkContent>(this);
    _contDark->styleGUIContent()->rounding.setAll(0);
    _contDark->styleGUI_KQ_Content()->colorGradDescrBG = {
        {0x6B6F73, 0x2A2C2E}, {1, 1}, {0, 255}, 0, GradientType::Radial};
    _contDark->setSize(_width, _height);

    _miniTicker = make<GUIMiniTicker>(_contDark->getContainer());
    _miniTicker->setSize(_width, _height);
    _miniTicker->hide();
    _kqLogo = makeVideo(u"kq_logoanimation_stand"_s);
    _kqLogo->hide();
    if (Settings::ANIMATIONS_ON())
        delayedCall(BeforeIntro, {this, &GUIAdScreen::playIntro});
    else
        begin();

    // The ticker follows the global match: the player's own one that runs or comes next.
    MatchObserverHandler* matches = MatchObserverHandler::getInstance();
    matches->addEventListener(ObserverMessage::GLOBAL_STARTED, {this, &GUIAdScreen::onObserving});
    matches->addEventListener(ObserverMessage::GLOBAL_ENDED, {this, &GUIAdScreen::onObservingEnded});
    if (MatchObserver* observer = MatchObserverHandler::gObserver())
        tickerController()->registerMatchObserverEvents(observer);
}

Ref<GUIVideo> GUIAdScreen::makeVideo(const QString& sName)
{
    const auto video = make<GUIVideo>(_contDark->getContainer());
    video->mouseEnabled(false);
    video->mouseChildren(false);
    video->setSize(_width, _height);
    video->loadVideo(u"images/"_s + sName + (showsOtherLogo() ? u"_vyx.flv"_s : u".flv"_s));
    return video;
}

void GUIAdScreen::playIntro()
{
    constexpr double LongestIntro = 10;
    _intro = makeVideo(u"kq_logoanimation"_s);
    _intro->addEventListener(GUIVideoEvent::GUIVIDEO_EVENT_VIDEO_FINISHED, {this, &GUIAdScreen::begin});
    delayedCall(LongestIntro, {this, &GUIAdScreen::begin});
}

void GUIAdScreen::begin()
{
    cancelDelayedCalls(this);
    if (_intro)
        std::exchange(_intro, nullptr)->destroy();
    _kqLogo->show();
    tickerController()->addEventListener(GUIMiniTickerController::MINI_TICKER_ACTIVE, {this, &GUIAdScreen::showTicker});
    tickerController()->addEventListener(GUIMiniTickerController::MINI_TICKER_INACTIVE, {this, &GUIAdScreen::showLogo});
    if (tickerController()->bIsTickerActive())
        showTicker();
}

GUIMiniTickerController* GUIAdScreen::tickerController() const { return _miniTicker->ctr(); }

void GUIAdScreen::onObserving(const ObserverMessage& message)
{
    tickerController()->registerMatchObserverEvents(message.oMatchObserver());
}

// The result of a match stays until there is something to show of another one. Where the ticker has not told the end,
// its texts would be untrue from now on: the match was put off, or the phone has slept over it.
void GUIAdScreen::onObservingEnded()
{
    const bool bShowsResult = tickerController()->bShowsResult();
    tickerController()->deRegisterMatchObserverEvents();
    if (_miniTicker->bIsVisible() && !bShowsResult)
        showLogo();
}

void GUIAdScreen::showTicker() { fade(_kqLogo, _miniTicker); }
void GUIAdScreen::showLogo() { fade(_miniTicker, _kqLogo); }
