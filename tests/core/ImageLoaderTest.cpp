#include "core/loader/ImageLoader.h"

#include "core/ui/controls/GUIImage.h"
#include "game/rules/SWFLibrary.h"
#include "net/Peer.h"
#include "runtime/base/Single.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/time/Clock.h"

#include <gtest/gtest.h>

namespace {

// The argument bCaching of a load: the picture stays in memory also while nobody shows it.
constexpr bool Kept = true;

// Shows the pictures that it gets.
struct Frame : KQSprite {
    void onPicture(Node* picture) { addChild(picture); }
    void onError(const QString& sError) { errors.append(sError); }
    void load(const QString& sImage, bool bCaching = false)
    {
        ImageLoader::loadImage(sImage, {this, &Frame::onPicture}, {this, &Frame::onError}, bCaching);
    }

    QStringList errors;
};

class ImageLoaderTest : public testing::Test {
protected:
    ImageLoaderTest()
    {
        peer.answer = [this](const Peer::Request&) {
            return isDown ? Peer::Answer{503, {}}
                          : Peer::Answer{200, R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)"};
        };
        sImage = peer.url() + u"avatar.svg"_s;
    }
    ~ImageLoaderTest() override { endSingles(); }

    void load(Frame* frame, bool bCaching = false)
    {
        frame->load(sImage, bCaching);
        waitUntil([&] { return frame->numChildren() > 0; });
        EXPECT_EQ(frame->numChildren(), 1);
    }
    bool isKnown() const { return ImageLoader::getCachedFiles().startsWith(sImage); }

    Peer peer;
    QString sImage;
    bool isDown = false;
    Ref<Frame> a = make<Frame>(), b = make<Frame>(), c = make<Frame>();
};

} // namespace

TEST_F(ImageLoaderTest, AllWhoShowAPictureShareOneLoad)
{
    c->load(sImage);
    // Who asks twice while the picture is loading gets it once.
    a->load(sImage);
    a->load(sImage);
    ImageLoader::removeListenerFunctions(sImage, {c.get(), &Frame::onPicture});
    load(b);
    EXPECT_EQ(a->numChildren(), 1);
    EXPECT_EQ(c->numChildren(), 0);

    c->load(sImage);
    EXPECT_EQ(c->numChildren(), 1);
    EXPECT_EQ(peer.requests.size(), 1u);
    // Three frames show it.
    EXPECT_EQ(ImageLoader::getCachedFiles(), sImage + u": 3\n"_s);
}

TEST_F(ImageLoaderTest, APictureThatNobodyWaitsForIsNotLoaded)
{
    // Without an answer the requests stay open.
    peer.answer = nullptr;
    auto leaving = make<GUIImage>();
    leaving->loadImage(sImage);
    b->load(sImage);
    waitUntil([&] { return peer.requests.size() == 1; });
    ImageLoader::removeListenerFunctions(sImage, {b.get(), &Frame::onPicture});
    QCoreApplication::processEvents();
    EXPECT_EQ(peer.open, 1);
    leaving->destroy();
    waitUntil([&] { return peer.open == 0; });
    EXPECT_EQ(peer.open, 0);
}

TEST_F(ImageLoaderTest, IsForgottenWithItsLastUserUnlessItWasToBeKept)
{
    load(a);
    b->load(sImage);
    a->removeChildren();
    EXPECT_TRUE(isKnown());
    b->removeChildren();
    EXPECT_FALSE(isKnown());

    load(a, Kept);
    a->removeChildren();
    EXPECT_EQ(ImageLoader::getCachedFiles(), sImage + u": 0\n"_s);
    // Whether a picture is kept is up to the latest load.
    load(b);
    b->removeChildren();
    EXPECT_FALSE(isKnown());
    EXPECT_EQ(peer.requests.size(), 2u);

    // Small pictures of the package stay known.
    sImage = u"icons/lock_open.swf"_s;
    load(a);
    a->removeChildren();
    EXPECT_TRUE(isKnown());
}

TEST_F(ImageLoaderTest, WhoStillWaitsGetsAFailedPictureWithTheRetry)
{
    isDown = true;
    a->load(sImage);
    waitUntil([&] { return !a->errors.isEmpty(); });
    EXPECT_EQ(a->errors.size(), 1);
    isDown = false;
    // For a while a picture that has failed is not asked for again. This load fails at once, without a request.
    b->load(sImage);
    EXPECT_EQ(b->errors.join(u' '), u"Loading image "_s + sImage + u" failed"_s);
    EXPECT_EQ(a->errors.last(), b->errors.last());

    ImageLoader::retryFailedImages();
    waitUntil([&] { return a->numChildren() > 0; });
    EXPECT_EQ(a->numChildren(), 1);
    EXPECT_EQ(b->numChildren(), 1);
    EXPECT_EQ(peer.requests.size(), 2u);
}

// Otherwise a club's new logo would be missing for the rest of the run.
TEST_F(ImageLoaderTest, AMissingPictureIsLookedForAgainAfterAWhile)
{
    ManualClock clock;
    isDown = true;
    a->load(sImage);
    waitUntil([&] { return !a->errors.isEmpty(); });
    isDown = false;
    clock.advance(30'000);
    b->load(sImage);
    // Another thread reads the picture, and the main one takes it over when the clock is wound. No time passes
    // meanwhile, or a busy machine would seem to be a silent server.
    waitUntil([&] {
        clock.advance(0);
        return b->numChildren() > 0;
    });
    EXPECT_EQ(a->numChildren(), 1);
    EXPECT_EQ(b->errors.size(), 0);
}

// The icons of the live ticker are drawn once. Everybody gets a copy, with which he can do what he likes.
TEST_F(ImageLoaderTest, AnIconOfTheTickerIsCopied)
{
    SWFLibrary* const library = SWFLibrary::getInstance();
    const auto icon = [&] { return as<BitmapNode>(library->getTexture(sImage)); };
    EXPECT_FALSE(icon());
    Ref<BitmapNode> first;
    waitUntil([&] { return bool(first = icon()); });
    ASSERT_TRUE(first);
    const Ref<BitmapNode> second = icon();
    first->bitmap()->dispose();
    EXPECT_EQ(second->bitmap()->width() * second->scaleX(), 8);
    EXPECT_EQ(peer.requests.size(), 1u);
    library->freeBitmaps();
    EXPECT_FALSE(icon());
}
