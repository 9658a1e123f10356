#include "core/ui/controls/GUIImage.h"

#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIMovie.h"
#include "net/Peer.h"
#include "runtime/input/Pointer.h"
#include "runtime/media/Movie.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

const QString Flag = u"flags/at.swf"_s;

struct Owner : Object {
    void onComplete() { ++nComplete; }
    void onError(const ElementEvent& event) { sError = event.message(); }
    void onClick(const ElementMouseEvent&) { ++nClicks; }

    int nComplete = 0;
    int nClicks = 0;
    QString sError;
};

class ImageTest : public testing::Test {
protected:
    ~ImageTest() override { Settings::bHasEffects = false; }

    Ref<GUIImage> image()
    {
        const auto image = make<GUIImage>(gallery.root);
        image->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
        image->addEventListener(ElementEvent::ERROR_EVENT, {owner.get(), &Owner::onError});
        image->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onClick});
        return image;
    }

    // Returns the address of a picture from the web, which takes its time.
    QString fromWeb(const QString& sName)
    {
        peer.answer = [](const Peer::Request&) {
            return Peer::Answer{200, R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)"};
        };
        return peer.url() + sName;
    }

    Peer peer;
    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(ImageTest, ArrivesOnceForTheLastPathAndAtOnceWhenKnownOrPackaged)
{
    const QString sLogo = fromWeb(u"logo.svg"_s);
    // An empty path does nothing, and of two others the last one counts.
    const auto first = image();
    first->loadImage(u""_s);
    first->loadImage(fromWeb(u"other.svg"_s));
    first->loadImage(sLogo);
    EXPECT_FALSE(first->bIsComplete());
    EXPECT_TRUE(gallery.driver.waitFor([&] { return first->bIsComplete(); }));
    gallery.driver.wait(1);
    EXPECT_EQ(owner->nComplete, 1);
    EXPECT_EQ(first->width(), first->spImage()->drawnSize().width());

    // A null path hides the picture. It is still there when its own path comes again.
    first->loadImage(QString());
    EXPECT_FALSE(first->spImage()->visible());
    first->loadImage(sLogo);
    EXPECT_TRUE(first->spImage()->visible());
    EXPECT_EQ(owner->nComplete, 1);

    for (const QString& sKnown : {sLogo, Flag}) {
        const auto second = image();
        second->loadImage(sKnown);
        EXPECT_TRUE(second->bIsComplete());
    }
}

TEST_F(ImageTest, FailsWithoutLosingWhatItShows)
{
    const auto shown = image();
    shown->loadImage(Flag);
    gallery.driver.wait(1);
    gallery.driver.expectErrors(u"flags/nowhere.swf"_s);
    shown->loadImage(u"flags/nowhere.swf"_s);
    gallery.driver.wait(1);
    EXPECT_FALSE(owner->sError.isEmpty());
    EXPECT_FALSE(shown->bIsComplete());
    EXPECT_TRUE(shown->spImage());
}

TEST_F(ImageTest, ALatePictureFindsNobody)
{
    const auto gone = image();
    gone->loadImage(fromWeb(u"logo.svg"_s));
    gone->destroy();
    gallery.driver.wait(1);
    EXPECT_EQ(owner->nComplete, 0);
    EXPECT_FALSE(gone->spImage());
}

TEST_F(ImageTest, MoviesAreReachedAndFittedAnew)
{
    const auto movie = make<GUIMovie>(gallery.root);
    movie->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
    movie->styleGUIMovie()->bShowAfterLoading = false;
    movie->loadMovie(u""_s);
    // A backslash counts as a slash.
    movie->loadMovie(u"icons\\checkmark_on.swf"_s);
    EXPECT_FALSE(movie->getMovieClip());
    gallery.driver.wait(1);
    ASSERT_TRUE(movie->getMovieClip());
    EXPECT_FALSE(movie->getMovieClip()->visible());
    // The picture is square. Until somebody sets a size, the movie has the picture's.
    const double nNatural = movie->width();
    EXPECT_EQ(movie->height(), nNatural);

    movie->styleGUIMovie()->bShowAfterLoading = true;
    movie->resize(100, 50);
    EXPECT_TRUE(movie->getMovieClip()->visible());
    EXPECT_EQ(movie->getMovieClip()->bounds(movie), QRectF(0, 0, 100, 50));
    movie->styleGUIMovie()->bCentered = true;
    movie->resize();
    EXPECT_EQ(movie->getMovieClip()->bounds(movie), QRectF(25, 0, 50, 50));
    EXPECT_EQ(movie->nScaleFactorX(), 50 / nNatural);
    // The movie tells of its arrival and of each new size.
    EXPECT_EQ(owner->nComplete, 3);

    // The same path changes nothing, unless the movie has forgotten it.
    movie->loadMovie(movie->sMovie());
    constexpr bool Hard = true;
    movie->reset(Hard);
    EXPECT_FALSE(movie->getMovieClip());
    movie->loadMovie(u"icons/checkmark_on.swf"_s);
    gallery.driver.wait(1);
    EXPECT_EQ(owner->nComplete, 4);
}

TEST_F(ImageTest, TellsWhetherATapHasHitThePictureItself)
{
    const auto star = image();
    star->styleGUIImage()->bImageCentered = true;
    star->setSize(100, 50);
    star->loadImage(u"icons/checkmark_on.swf"_s);
    // Taps count in a square of 200 pixels around the middle.
    star->setClickable(true, 200);
    gallery.driver.wait(1);
    gallery.driver.tap(QPointF(50, 25));
    EXPECT_TRUE(star->pixelHitTest());
    gallery.driver.tap(QPointF(3, 25));
    EXPECT_FALSE(star->pixelHitTest());
    EXPECT_EQ(owner->nClicks, 2);
    star->setClickable(false);
    gallery.driver.tap(QPointF(50, 25));
    EXPECT_EQ(owner->nClicks, 2);
}

TEST_F(ImageTest, FadesInWhereThePlayerWantsAnimations)
{
    Settings::bHasEffects = true;
    const auto fading = image();
    fading->loadImage(Flag);
    gallery.driver.wait(0.2);
    EXPECT_FALSE(fading->bIsComplete());
    EXPECT_LT(fading->spImage()->alpha(), 1);
    gallery.driver.wait(1);
    EXPECT_TRUE(fading->bIsComplete());
}

TEST(ImageGallery, Images)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, const QString& sImage, auto&& style) {
        KQSprite* box = gallery.place(caption, 100, 60);
        box->graphics().beginFill(0, 0.15);
        box->graphics().drawRect(0, 0, 100, 60);
        const auto image = make<GUIImage>(box);
        style(*image->styleGUIImage());
        image->setSize(100, 60);
        image->loadImage(sImage);
    };
    add(u"stretched"_s, u"icons/checkmark_on.swf"_s, [](StyleGUIImage&) {});
    add(u"centred"_s, u"icons/checkmark_on.swf"_s, [](StyleGUIImage& style) { style.bImageCentered = true; });
    add(u"tinted"_s, u"icons/checkmark_on.swf"_s,
        [](StyleGUIImage& style) { style.bImageCentered = style.bImageTinted = true; });
    add(u"half tinted"_s, Flag, [](StyleGUIImage& style) {
        style.bImageCentered = true;
        style.tint(0xA90524);
        style.nTintColorAlpha = 0.5;
    });
    gallery.driver.wait(1);
    gallery.shot(u"images"_s);
}
