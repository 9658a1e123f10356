#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "game/loading/PreloadObserver.h"
#include "game/loading/TextAssets.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "look/background/GUIPreloaderOverlay.h"
#include "look/background/GameBackground.h"
#include "look/controls/GUIPreloaderLoadingBar.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

using Steps = Core_Enum_PreloaderSteps;

struct Owner : Object {
    void onComplete() { ++nCompleted; }
    int nCompleted = 0;
};

class PreloaderTest : public testing::Test {
protected:
    Ref<GUIPreloaderOverlay> open(const QString& sPhase, const QStringList& aSteps)
    {
        PreloadObserver::getInstance()->addSteps(aSteps);
        const auto overlay = make<GUIPreloaderOverlay>(gallery.root, sPhase);
        overlay->addEventListener(GUIPreloaderOverlay::COMPLETE, {owner.get(), &Owner::onComplete});
        return overlay;
    }

    // Returns the share of the bar that is filled.
    double filled(GUIPreloaderOverlay* overlay)
    {
        const GUIPreloaderLoadingBar* bar = overlay->loadingBar();
        const QImage picture = gallery.driver.picture();
        // Begins inside the outline, and goes on as long as it is green: the empty part is light grey.
        constexpr int Left = 4, Top = 6, MostBlue = 0x90;
        const int y = int(bar->y()) + Top;
        int x = int(bar->x()) + Left;
        while (x < bar->x() + bar->width() && qBlue(picture.pixel(x, y)) < MostBlue)
            ++x;
        return (x - bar->x()) / bar->width();
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(PreloaderTest, FollowsTheStepsOfTheStart)
{
    make<GameBackground>(gallery.root);
    const auto overlay = open(PreloadObserver::PHASE1, PreloadObserver::buildPhase1Steps());
    // The bar lies in the middle below the logo, and the text below the bar.
    EXPECT_EQ(overlay->loadingBar()->getPosition(), QPointF(437, 134));
    EXPECT_EQ(overlay->txtStep()->getPosition(), QPointF(421, 150));
    EXPECT_LT(filled(overlay), 0.05);
    constexpr double All = std::size(Steps::BEFORE_LOGIN);
    int nPassed = 0;
    for (const Literal& step : Steps::BEFORE_LOGIN) {
        PreloadObserver::passStep(step);
        EXPECT_EQ(overlay->txtStep()->sText(), TextAssets::getLang(u"en_US"_s, u"label_"_s + step));
        EXPECT_NEAR(filled(overlay), ++nPassed / All, 0.04);
        gallery.driver.shot(u"preloader-"_s + QString::number(nPassed));
    }
    // The full bar is seen for a second.
    gallery.driver.wait(0.9);
    EXPECT_EQ(owner->nCompleted, 0);
    gallery.driver.wait(5);
    EXPECT_EQ(owner->nCompleted, 1);
    EXPECT_FALSE(overlay->bIsDestroyed());
}

TEST_F(PreloaderTest, CoversTheGameThatIsBeingBuilt)
{
    GLocale::setLangString(u"label_step_preload"_s, u"Warming up …"_s);
    GLocale::setLangString(u"label_step_quest_queue_built"_s, u"Asking the board for its wishes …"_s);
    const auto overlay = open(PreloadObserver::PHASE2, {Steps::STEP_HEADER_BUILT, Steps::STEP_QUEST_QUEUE_BUILT});
    overlay->fakeProgress(0.1, u"label_step_preload"_s);
    EXPECT_EQ(overlay->txtStep()->sText(), u"Warming up …"_s);
    EXPECT_NEAR(filled(overlay), 0.1, 0.04);
    // The bar ignores what is more than a whole.
    overlay->loadingBar()->setProgress(1.5);
    EXPECT_NEAR(filled(overlay), 0.1, 0.04);
    PreloadObserver::passStep(Steps::STEP_QUEST_QUEUE_BUILT);
    // This step belongs to another phase.
    PreloadObserver::passStep(Steps::STEP_GATEWAY);
    EXPECT_EQ(overlay->txtStep()->sText(), u"Asking the board for its wishes …"_s);
    EXPECT_NEAR(filled(overlay), 0.5, 0.04);
    gallery.driver.shot(u"preloader-game"_s);

    // The next login ends the loading screen in the second between its last step and COMPLETE.
    PreloadObserver::passStep(Steps::STEP_HEADER_BUILT);
    overlay->destroy();
    gallery.driver.wait(5);
    EXPECT_EQ(owner->nCompleted, 0);
}
