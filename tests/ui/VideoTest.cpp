#include "look/controls/GUIVideo.h"

#include "media/MediaServer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onFinished(const GUIVideoEvent& event)
    {
        ++nFinished;
        event.element()->destroy();
    }
    int nFinished = 0;
};

} // namespace

TEST(GUIVideo, TellsItsOwnerOfTheEnd)
{
    Gallery gallery;
    gallery.driver.expectErrors(u"images/none.flv"_s);
    const auto owner = make<Owner>();
    const auto play = [&](const QString& caption, const QString& sUrl) {
        const auto video = make<GUIVideo>(gallery.place(caption, 238, 131));
        video->addEventListener(GUIVideoEvent::GUIVIDEO_EVENT_VIDEO_FINISHED, {owner.get(), &Owner::onFinished});
        video->setSize(238, 131);
        video->loadVideo(sUrl);
        return video;
    };
    const auto missing = play(u"missing"_s, u"images/none.flv"_s);
    const auto ended = play(u"ended by its owner"_s, u"images/kq_logoanimation_stand.flv"_s);
    const auto logo = play(u"playing"_s, u"images/kq_logoanimation.flv"_s);
    const QRgb ground = gallery.pixel(missing, 4, 4);
    // Starts the videos. They run by the real time, but tell of their ends only when the test's clock is wound. So however
    // slow the machine is, none has ended before its owner ends it.
    gallery.driver.wait(0.01);
    EXPECT_TRUE(waitUntil([&] { return gallery.pixel(logo, 4, 4) != ground; }));
    ended->destroy();
    gallery.shot(u"videos"_s);
    EXPECT_TRUE(waitUntil([&] {
        gallery.driver.wait(0.01);
        return owner->nFinished > 0;
    }));
    // Only the logo has come to its end. A video that can't be had stays empty, and tells nothing.
    EXPECT_TRUE(logo->bIsDestroyed());
    EXPECT_FALSE(missing->bIsDestroyed());
    EXPECT_EQ(gallery.pixel(missing, 4, 4), ground);
    EXPECT_EQ(owner->nFinished, 1);
}
