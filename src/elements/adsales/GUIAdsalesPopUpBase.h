#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/window/GUIWindow.h"

class RewardedVideoEvent;

// The base of windows in which the player watches an advertising film and gets a reward for it. Derived windows ask for
// the film, and show the reward. closeWindow() only hides the window, so that it can be opened again.
class GUIAdsalesPopUpBase : public GUIWindow {
public:
    // The states that all these windows have. In the first one the film is fetched, and runs.
    static constexpr Literal STATE_START_VIDEO = u"state_start_video";
    // The reward has come. Derived windows enter this state in onRewardVideoSucceeded().
    static constexpr Literal STATE_REDEEM = u"state_redeem";
    // The event that tells that the window has closed. By its state() the owner knows how far the player came.
    static constexpr Literal ADSALES_READY_EVENT = u"adsales_ready_event";

    using GUIWindow::GUIWindow;

    virtual void openWindow(const Value& oData = {});
    virtual void closeWindow();

    const QString& state() const { return _state; }

protected:
    void constructed() override;
    void init() override;
    void build() override;

    // Adds a grey box in the place of the film. It is seen until the first film starts.
    virtual void addMovieBox();
    KQSprite* movieBox() const { return _movieBox; }

    // Enters a state, and ends the waiting of the last one. Derived windows show what belongs to it.
    virtual void changeState(const QString& sState);
    // Sends a question that the gateway answers with a film, and plays the film.
    void startFilm(const Ref<RPCRequest>& question);
    // Called when the film has been watched to its end, while the server is asked for the reward.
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
    Ref<KQSprite> _movieBox;
    PendingRead _filmCall;
    PendingWrite _rewardCall;
};
