#include "core/events/ElementEvent.h"
#include "core/loader/ImageLoader.h"
#include "game/loading/ImagePreloader.h"
#include "game/loading/McLibrary.h"
#include "game/loading/SoundPreloader.h"
#include "runtime/base/Single.h"
#include "runtime/media/Movie.h"
#include "runtime/time/Clock.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onComplete() { ++nComplete; }

    int nComplete = 0;
};

class PreloaderTest : public testing::Test {
protected:
    ~PreloaderTest() override { endSingles(); }

    ManualClock clock;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(PreloaderTest, CommonPicturesStayInMemory)
{
    ImagePreloader* const preloader = ImagePreloader::getInstance();
    preloader->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
    preloader->startPreloader();
    EXPECT_EQ(owner->nComplete, 1);

    const QString sFiles = ImageLoader::getCachedFiles();
    // Lists one picture a line, with the number of places that show it.
    for (const QString& sImage :
         {u"icons/talent_slot.swf"_s, u"field/tactics_def_powerplay.swf"_s, u"jersey/ground.swf"_s})
        EXPECT_TRUE(sFiles.contains(sImage + u": 0\n"_s)) << qPrintable(sImage);

    preloader->startPreloader();
    EXPECT_EQ(owner->nComplete, 2);
}

// The first call only starts to read the sounds, and nobody is told when that ends.
TEST_F(PreloaderTest, OnlyLaterCallsHearThatSoundsAreThere)
{
    SoundPreloader* const preloader = SoundPreloader::getInstance();
    preloader->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
    preloader->startPreloader();
    clock.advance(1);
    EXPECT_EQ(owner->nComplete, 0);
    preloader->startPreloader();
    EXPECT_EQ(owner->nComplete, 1);
}

TEST_F(PreloaderTest, AnimationsRestUntilSomebodyTakesThem)
{
    const QString sCoin = u"animation/AdSales_CoinAnimation.swf"_s,
                  sButton = u"animation/AdSales_ButtonAnimation.swf"_s;
    McLibrary* const library = McLibrary::getInstance();
    library->addEventListener(McLibrary::ASSET_LOAD_READY, {owner.get(), &Owner::onComplete});
    library->LibraryInit();
    // The second call changes nothing.
    library->LibraryInit();
    EXPECT_FALSE(library->getMovie(sCoin));
    clock.advance(1);
    EXPECT_EQ(owner->nComplete, 1);

    const Ref<Movie> coin = library->getMovie(sCoin);
    EXPECT_EQ(coin, library->getMovie(sCoin));
    // A movie waits at rest. The button has two copies, each under its own number.
    EXPECT_FALSE(as<Movie>(coin->childAt(0))->isPlaying());
    EXPECT_NE(library->getMovie(sButton + u'1'), library->getMovie(sButton + u'2'));

    // A movie that is given up is loaded anew when somebody next asks for it.
    library->disposeMovie(sCoin);
    EXPECT_FALSE(library->getMovie(sCoin));
    clock.advance(1);
    EXPECT_TRUE(library->getMovie(sCoin));
    EXPECT_NE(coin, library->getMovie(sCoin));
}
