#pragma once

#include "core/events/ElementEvent.h"
#include "core/ui/elements/GUIElement.h"

class Video;

class GUIVideoEvent : public ElementEvent {
public:
    // The video has come to its end.
    static constexpr Literal GUIVIDEO_EVENT_VIDEO_FINISHED = u"guivideo_event_video_finished";

    using ElementEvent::ElementEvent;

    std::unique_ptr<Event> clone() const override { return std::make_unique<GUIVideoEvent>(*this); }
};

// Plays a video once and without sound. Its last picture stays. If the video can't be played, nothing is seen, and no
// event comes.
//
//     _intro->setSize(238, 131);
//     _intro->addEventListener(GUIVideoEvent::GUIVIDEO_EVENT_VIDEO_FINISHED, {this, &GUIHome::onIntroEnded});
//     _intro->loadVideo(u"images/kq_logoanimation.flv"_s);
class GUIVideo : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Plays the video at that path, in place of the one that plays.
    void loadVideo(const QString& sUrl);

    const Ref<Video>& video() const { return _video; }

protected:
    void build() override;
    void onDestroy() override;

private:
    void onEnd();

    Ref<Video> _video;
};
