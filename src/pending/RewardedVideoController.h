/*
 * Plays a rewarded film through the phone's service and tells listeners how it goes. playVideo()
 * starts the service for the player's account and requests a film; the answers arrive in
 * onStatus(), which shows the film once it is ready and turns start, end and abort into events.
 * The parameter is kept in between, because a status doesn't carry it.
 */
#pragma once

#include "core/manager/PopupManager.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"
#include "runtime/base/Single.h"
#include "runtime/services/PhoneServices.h"

// What becomes of a film that rewards the player, with the parameter that the server gave for it.
class RewardedVideoEvent : public Event {
public:
    static constexpr Literal VIDEO_START = u"rewarded_video_start";
    static constexpr Literal VIDEO_END = u"rewarded_video_end";
    static constexpr Literal VIDEO_ABORTED = u"rewarded_video_aborted";

    RewardedVideoEvent(const QString& type, const QString& videoParam) : Event(type), videoParam(videoParam) {}

    // Copies the whole type, so that videoParam isn't lost when the event is handled as a plain
    // Event.
    std::unique_ptr<Event> clone() const override { return std::make_unique<RewardedVideoEvent>(*this); }

    const QString videoParam;
};

// Plays advertising films for which the player gets something.
class RewardedVideoController : public EventDispatcher {
public:
    static RewardedVideoController* getInstance() { return single<RewardedVideoController>(); }

    // When there is none to be had, the player is told, and nobody else.
    void playVideo(const QString& sVideoParam)
    {
        // Set before the service runs, since onStatus() reads it. Another call replaces it for all
        // events still to come.
        _sVideoParam = sVideoParam;
        const Ref<RewardedVideoService> service = PhoneServices::getInstance()->rewardedVideo;
        // Comes before request(), so that onStatus() is known to the service when the first answer
        // arrives.
        service->start({}, {}, QString::number(DataStorage::dataAccount()->account_id),
                       {this, &RewardedVideoController::onStatus});
        service->request(sVideoParam);
    }

private:
    using Status = RewardedVideoService::Status;

    void onStatus(Status status)
    {
        // Ready only leads to show() and sends no event. Whatever status isn't named in this chain
        // ends in the message.
        if (status == Status::Ready)
            PhoneServices::getInstance()->rewardedVideo->show();
        else if (status == Status::Started)
            dispatchEvent(RewardedVideoEvent(RewardedVideoEvent::VIDEO_START, _sVideoParam));
        else if (status == Status::Finished)
            dispatchEvent(RewardedVideoEvent(RewardedVideoEvent::VIDEO_END, _sVideoParam));
        else if (status == Status::Aborted)
            dispatchEvent(RewardedVideoEvent(RewardedVideoEvent::VIDEO_ABORTED, _sVideoParam));
        else
            PopupManager::showMessagePopup(GLocale::getLang(u"text_no_video_found"_s),
                                           GLocale::getLang(u"label_error_caps"_s));
    }

    QString _sVideoParam;
};
