#pragma once

#include "runtime/base/Event.h"
#include "runtime/services/PhoneServices.h"

// Tells what becomes of an advertising film. Its videoParam came from the server with the film, and goes back there
// with the order for the reward.
class RewardedVideoEvent : public Event {
public:
    static constexpr Literal VIDEO_START = u"rewarded_video_start";
    static constexpr Literal VIDEO_END = u"rewarded_video_end";
    static constexpr Literal VIDEO_ABORTED = u"rewarded_video_aborted";

    RewardedVideoEvent(const QString& type, const QString& videoParam) : Event(type), videoParam(videoParam) {}

    std::unique_ptr<Event> clone() const override { return std::make_unique<RewardedVideoEvent>(*this); }

    const QString videoParam;
};

// Plays advertising films for which the player gets something. A RewardedVideoEvent tells how each goes on.
class RewardedVideoController : public EventDispatcher {
public:
    static RewardedVideoController* getInstance();

    // Whether this phone and this build can show films. Nobody should be offered one where there are none.
    static bool bHasFilms();
    // Starts the service for the player who is logged in, unless it runs for him already.
    void changeUser();
    // Plays a film, unless nobody listens for VIDEO_END any more once it is found. When there is none to be had, the
    // player reads so, and it counts as aborted.
    void playVideo(const QString& sVideoParam);

private:
    using Status = RewardedVideoService::Status;

    void tellNoneFound();
    void onStatus(Status status, const QString& sMessage);
    void tell(const QString& sEvent) { dispatchEvent(RewardedVideoEvent(sEvent, _sVideoParam)); }

    // The service that plays the films; nullptr before the first start.
    Ref<RewardedVideoService> _service;
    qint64 _nAccount = 0;
    // Whether the player waits for a film that has not been found yet.
    bool _bIsSearching = false;
    QString _sVideoParam;
};
