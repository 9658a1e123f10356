#include "elements/adsales/GUIAdsalesPopUpBase.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/SpritePool.h"
#include "core/util/UtilsColor.h"
#include "game/phone/RewardedVideoController.h"
#include "game/records/DataShop.h"

namespace {

constexpr double MovieWidth = 640, MovieHeight = 360;

} // namespace

void GUIAdsalesPopUpBase::constructed()
{
    GUIWindow::constructed();
    setSize();
}

void GUIAdsalesPopUpBase::init()
{
    GUIWindow::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawCloseButton = styleGUIWindow()->bDrawOkButton = false;
    _width = 700;
    _height = 450;
}

void GUIAdsalesPopUpBase::build()
{
    GUIWindow::build();
    addMovieBox();
}

void GUIAdsalesPopUpBase::addMovieBox()
{
    _movieBox = SpritePool::getSprite(getContainer());
    Pen(_movieBox).drawRect(0, 0, MovieWidth, MovieHeight, UtilsColor::COLOR_GRAY_LIGHT);
    _movieBox->x((getContainerWidth() - MovieWidth) / 2);
    _movieBox->y((getContainerHeight() - MovieHeight) / 2);
}

void GUIAdsalesPopUpBase::openWindow(const Value&) { show(); }

void GUIAdsalesPopUpBase::changeState(const QString& sState)
{
    _state = sState;
    stopWaiting();
}

void GUIAdsalesPopUpBase::startFilm(const Ref<RPCRequest>& question)
{
    _filmCall.start(question, {this, &GUIAdsalesPopUpBase::onVideo}, {this, &GUIAdsalesPopUpBase::onFailure});
}

void GUIAdsalesPopUpBase::onVideo(const Ref<DataVect>& records)
{
    const Ref<Data_v_ad_video> video = records->getElement<Data_v_ad_video>();
    // Treats an answer without a film as a refusal, so that the player reads why the window closes.
    if (!video)
        return OnRefusal(this, &GUIAdsalesPopUpBase::onFailure)(records);
    _movieBox->visible(false);
    stopWaiting();
    listen(true);
    // The server calls the film's parameter "pub0". It comes back with the end of the film.
    RewardedVideoController::getInstance()->playVideo(video->pub0);
}

void GUIAdsalesPopUpBase::listen(bool bListen)
{
    RewardedVideoController* videos = RewardedVideoController::getInstance();
    const Listener ended = {this, &GUIAdsalesPopUpBase::onVideoEnd},
                   aborted = {this, &GUIAdsalesPopUpBase::closeWindow};
    if (bListen) {
        videos->addEventListener(RewardedVideoEvent::VIDEO_END, ended);
        videos->addEventListener(RewardedVideoEvent::VIDEO_ABORTED, aborted);
    } else {
        videos->removeEventListener(RewardedVideoEvent::VIDEO_END, ended);
        videos->removeEventListener(RewardedVideoEvent::VIDEO_ABORTED, aborted);
    }
}

// Closes the window: without a film or a reward it has nothing to show.
void GUIAdsalesPopUpBase::onFailure() { closeWindow(); }

void GUIAdsalesPopUpBase::onVideoEnd(const RewardedVideoEvent& event)
{
    _rewardCall.start(reward(event.videoParam), {this, &GUIAdsalesPopUpBase::onRewardVideoSucceeded},
                      {this, &GUIAdsalesPopUpBase::onFailure});
    // The reward may have come inside start().
    if (_rewardCall.isRunning())
        videoEnds();
}

void GUIAdsalesPopUpBase::closeWindow()
{
    _filmCall.drop();
    // Lets go of the order for the reward, which is carried out without the window.
    _rewardCall = {};
    listen(false);
    // The event bubbles: it also reaches the elements around the window.
    dispatchEvent(ElementEvent(ADSALES_READY_EVENT, this, true));
    if (!bIsDestroyed())
        hide();
}
