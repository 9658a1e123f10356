#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUIBuildingProgressBar.h"
#include "look/controls/GUIValueBarSteps.h"
#include "look/controls/GameLook.h"
#include "runtime/display/Shape.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onComplete() { ++nCompleted; }
    int nCompleted = 0;
};

class ProgressBarTest : public testing::Test {
protected:
    ProgressBarTest() { initGameLook(); }

    template <class Bar>
    Ref<Bar> add(const QString& caption, double nWidth = 200)
    {
        const auto bar = make<Bar>(gallery.place(caption, nWidth, 14));
        bar->setSize(nWidth, 14);
        bar->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
        return bar;
    }
    // Returns the width of the coloured part.
    static double shown(const GUIValueBar* bar) { return bar->shValue()->bounds().width(); }

    Gallery gallery{0xF0F0F0};
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(ProgressBarTest, WaitsShortlyBeforeTheEnd)
{
    const auto bar = add<GUISavingBar>(u"saving"_s);
    // COMPLETE_EVENT tells that a run is over: when the bar begins to wait, or when the answer comes before that.
    bar->styleGUISavingBar()->bDispatch = true;
    // The bar comes to 97 per cent in four fifths of the three seconds, and waits there for the answer.
    bar->animateProgress(3);
    gallery.driver.wait(1.2);
    EXPECT_NEAR(bar->nProgressValue(), 48.5, 2);
    gallery.driver.wait(3);
    EXPECT_NEAR(bar->nProgressValue(), 97, 0.01);
    EXPECT_EQ(owner->nCompleted, 1);
    bar->completeProgress();
    EXPECT_EQ(owner->nCompleted, 1);
    EXPECT_NEAR(shown(bar), 200, 1);

    // The answer comes early. Nothing moves any more then.
    bar->animateProgress(3);
    gallery.driver.wait(1);
    bar->completeProgress();
    gallery.driver.wait(3);
    EXPECT_EQ(owner->nCompleted, 2);
    EXPECT_NEAR(shown(bar), 200, 1);
    bar->reset();
    EXPECT_EQ(shown(bar), 0);
    // A run without any time is over at once.
    bar->animateProgress(0);
    EXPECT_EQ(owner->nCompleted, 3);
    EXPECT_EQ(bar->nProgressValue(), 97);
}

TEST_F(ProgressBarTest, ABuildingIsFullWhenItIsFinished)
{
    const auto bar = add<GUIBuildingProgressBar>(u"building"_s);
    // From 40 per cent to the end in two minutes.
    bar->setCurrentValue(40);
    bar->startProgress(120, 40);
    gallery.driver.wait(60);
    EXPECT_NEAR(bar->nProgressValue(), 70, 0.5);
    EXPECT_EQ(owner->nCompleted, 0);
    gallery.driver.wait(61);
    EXPECT_NEAR(bar->nProgressValue(), 100, 0.01);
    EXPECT_EQ(owner->nCompleted, 1);
    // A building that is finished already tells nothing.
    bar->startProgress(50, 100);
    EXPECT_EQ(owner->nCompleted, 1);
}

TEST_F(ProgressBarTest, Pictures)
{
    add<GUISavingBar>(u"saving, at first"_s);
    const auto saving = add<GUISavingBar>(u"saving, after half the time"_s);
    saving->animateProgress(3);
    const auto waiting = add<GUISavingBar>(u"saving, waiting"_s);
    waiting->animateProgress(0);
    const auto saved = add<GUISavingBar>(u"saved"_s);
    saved->completeProgress();
    add<GUISavingBar>(u"narrow"_s, 80)->animateProgress(3);
    add<GUIBuildingProgressBar>(u"building, stopped"_s)->setCurrentValue(30);
    add<GUIBuildingProgressBar>(u"building"_s)->startProgress(4, 30);
    const auto steps = [&](int nValue, int nTotal) {
        const auto bar = make<GUIValueBarSteps>(gallery.place(u"%1 of %2 steps"_s.arg(nValue).arg(nTotal), 150, 14));
        bar->setSize();
        bar->setProgressValue(nValue, nTotal);
        return bar;
    };
    steps(2, 4);
    steps(0, 3);
    steps(3, 3);
    steps(0, 0);
    steps(1, 1);
    steps(1, 2)->percentLabel()->setText(u"1 von 2 Aufgaben"_s);
    gallery.driver.wait(1.5);
    gallery.shot(u"progress bars"_s);
}
