#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/window/GUIWindow.h"

class RewardedVideoEvent;

// In this window the player watches an advertising film, for which the server gives him something. Derived windows say what for,
// and show what he got. Closed by closeWindow() it can be opened again.
class GUIAdsalesPopUpBase : public GUIWindow {
public:
    static constexpr Literal STATE_START_VIDEO = u"state_start_video";
    static constexpr Literal STATE_REDEEM = u"state_redeem";
    // The window has closed. Its states tell how far the player came.
    static constexpr Literal ADSALES_READY_EVENT = u"adsales_ready_event";

    using GUIWindow::GUIWindow;

    virtual void openWindow(const Value& oData = {});
    virtual void closeWindow();

    const QString& state() const { return _state; }
    // The state before the present one.
    const QString& lastState() const { return _lastState; }

protected:
    void constructed() override;
    void init() override;
    void build() override;

    virtual void addMovieBox();
    KQSprite* movieBox() const { return _movieBox; }

    virtual void changeState(const QString& sState);
    // Asks the server for a film, and plays it.
    void initExternalCall(const QString& sContextType);
    // It has been watched to its end, and the server is asked for the reward.
    virtual void videoEnds() {}
    // By which the client finds out that there was one, though the answer is lost.
    virtual Trace rewardTrace() const { return Trace::none(); }
    virtual void onRewardVideoSucceeded(const Ref<DataVect>& /*records*/) {}

    // What the film is for, where the context has several such things.
    qint64 _nContextId = 0;

private:
    void listen(bool bListen);
    void onVideo(const Ref<DataVect>& records);
    void onFailure();
    void onVideoEnd(const RewardedVideoEvent& event);

    QString _state = STATE_START_VIDEO;
    QString _lastState = STATE_START_VIDEO;
    Ref<KQSprite> _movieBox;
    PendingRead _rpcGetAdSalesVideoUrl;
    PendingWrite _rpcGetReward;
};
