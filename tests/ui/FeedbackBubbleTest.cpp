#include "core/events/ElementMouseEvent.h"
#include "core/util/GLocale.h"
#include "look/controls/GUIContextLoadingFeedback.h"
#include "look/controls/GUIContextSaveProgress.h"
#include "look/controls/GUISavingBar.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

class FeedbackBubbleTest : public testing::Test {
protected:
    FeedbackBubbleTest()
    {
        initGameLook();
        GLocale::setLangString(u"label_saving2_colon"_s, u"Saving:"_s);
    }

    Ref<GUI_KQ_Button> button(const QString& caption)
    {
        const auto button = make<GUI_KQ_Button>(gallery.place(caption, 250, 230));
        button->setSize(110, 26);
        button->move(70, 190);
        button->setLabel(u"SAVE"_s);
        return button;
    }

    Ref<GUIContextSaveProgress> saveProgress(GUIElement* anchor)
    {
        const auto bubble = make<GUIContextSaveProgress>(anchor, gallery.root);
        bubble->styleGUISimpleContextContainer()->bOpeningOnBuild = false;
        bubble->setSize(243, 143);
        bubble->setLocaTitle(u"label_saving2_colon"_s);
        return bubble;
    }

    // Returns how many per cent of the bubble's bar are full; -1 if it has no bar.
    static double progress(const GUIContextContainer* bubble)
    {
        const KQSprite* inlay = bubble->inlayContainer();
        for (int i = 0; i < inlay->numChildren(); ++i)
            if (const auto* bar = as<GUISavingBar>(inlay->childAt(i)))
                return bar->nProgressValue();
        return -1;
    }

    Gallery gallery;
};

} // namespace

TEST_F(FeedbackBubbleTest, LoadingFeedbackGoesWhenAllIsDone)
{
    const auto anchor = button(u"buy"_s);
    const auto bubble = make<GUIContextLoadingFeedback>(anchor, gallery.root);
    EXPECT_TRUE(bubble->bOpen());
    bubble->startProgress(u"Your pack is on its way."_s, 3);
    gallery.driver.wait(2.5);
    // The bar is a little faster than the three seconds, and waits at 97 per cent for the answer.
    EXPECT_NEAR(progress(bubble), 97, 1);
    gallery.driver.wait(10);
    EXPECT_TRUE(bubble->bOpen());
    // Before it closes, the full bar is seen for a second.
    bubble->forceFinish();
    gallery.driver.wait(0.9);
    EXPECT_FALSE(bubble->bIsDestroyed());
    gallery.driver.wait(0.2);
    EXPECT_TRUE(bubble->bIsDestroyed());

    // However quick the answer is, the text is there for two seconds.
    const auto brief = make<GUIContextLoadingFeedback>(anchor, gallery.root);
    brief->startProgress(u"Your pack is on its way."_s, 3);
    gallery.driver.wait(0.1);
    brief->forceFinish();
    gallery.driver.wait(1.8);
    EXPECT_FALSE(brief->bIsDestroyed());
    gallery.driver.wait(0.2);
    EXPECT_TRUE(brief->bIsDestroyed());

    // The player closes the bubble before the answer is there.
    const auto closed = make<GUIContextLoadingFeedback>(anchor, gallery.root);
    closed->startProgress(u"Your pack is on its way."_s, 3);
    gallery.driver.tap(QPointF(900, 700));
    EXPECT_TRUE(closed->bIsDestroyed());
    closed->forceFinish();
}

TEST_F(FeedbackBubbleTest, SaveProgressServesOneSaveAfterTheOther)
{
    const auto bubble = saveProgress(button(u"save"_s));
    EXPECT_FALSE(bubble->bOpen());
    bubble->setData({u"Plan A"_s});
    EXPECT_EQ(bubble->height(), 143);
    bubble->open();
    gallery.driver.wait(1);
    EXPECT_GT(progress(bubble), 30);
    bubble->endSaving();
    gallery.driver.wait(1.5);
    // The next save begins before the bubble has closed, which takes two seconds.
    bubble->setData({u"Plan A"_s, u"Plan B"_s, u"Plan C"_s});
    // Two more rows of 16 pixels, and 2 to spare.
    EXPECT_EQ(bubble->height(), 177);
    bubble->open();
    EXPECT_LT(progress(bubble), 2);
    gallery.driver.wait(2.5);
    EXPECT_TRUE(bubble->bOpen());
    bubble->endSaving();
    gallery.driver.wait(2.1);
    EXPECT_FALSE(bubble->bOpen());
    EXPECT_FALSE(bubble->bIsDestroyed());
    bubble->setData({u"Plan D"_s});
    EXPECT_EQ(bubble->height(), 143);
}

TEST_F(FeedbackBubbleTest, Pictures)
{
    const auto buy = button(u"loading feedback"_s);
    for (const auto& [sCaption, aEntries] :
         {std::pair(u"save progress"_s, QStringList{u"Training plan: Before the cup"_s}),
          {u"with more to save"_s, {u"Monday"_s, u"Tuesday"_s, u"Wednesday"_s}}}) {
        const auto bubble = saveProgress(button(sCaption));
        // With the listener, only one bubble would be open at a time.
        bubble->styleGUIContextContainer()->bEnableBackgroundClickListener = false;
        bubble->setData(aEntries);
        bubble->open();
    }
    make<GUIContextLoadingFeedback>(buy, gallery.root)->startProgress(u"Your pack is on its way."_s, 3);
    gallery.driver.wait(1);
    gallery.shot(u"feedback-bubbles"_s);
}
