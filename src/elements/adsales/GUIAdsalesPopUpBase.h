#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/window/GUIWindow.h"

class RewardedVideoEvent;

// The base of windows in which the player watches an advertising film, for which the server gives him something.
// Derived windows say what for, and show what he got. closeWindow() only hides the window, so that it can be opened
// again.
class GUIAdsalesPopUpBase : public GUIWindow {
public:
    // States of the window: the film is fetched or runs, and the reward has come. Derived windows may have more.
    static constexpr Literal STATE_START_VIDEO = u"state_start_video";
    static constexpr Literal STATE_REDEEM = u"state_redeem";
    // The event that tells that the window has closed. Its state then tells how far the player came.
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

    // Adds a grey box in the place of the film, which is seen until the film starts.
    virtual void addMovieBox();
    KQSprite* movieBox() const { return _movieBox; }

    virtual void changeState(const QString& sState);
    // Asks the server for a film, and plays it.
    void startFilm(const Ref<RPCRequest>& question);
    // Called when the film was watched to its end, and the server is asked for the reward.
    virtual void videoEnds() {}
    // Returns the order that fetches the reward for a film.
    virtual Order reward(const QString& sFilm) const = 0;
    virtual void onRewardVideoSucceeded(const Ref<DataVect>& /*records*/) {}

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
