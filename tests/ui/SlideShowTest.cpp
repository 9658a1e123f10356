#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/container/slideShow/GUISlideShowDot.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUISlideShowContainer.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "runtime/base/PerRun.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Slide : GUIElement {
    using GUIElement::GUIElement;
    void build() override
    {
        const auto button = make<GUI_KQ_Button>(this);
        button->setSize(90);
        button->move(20, 20);
        button->setLabel(u"Slide %1"_s.arg(++made.change()));
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &Slide::onClick});
    }
    void onClick() { ++clicks.change(); }
    static inline PerRun<int> made = 0;
    static inline PerRun<int> clicks = 0;
};

struct Owner : Object {
    void onChange(const ElementEvent& event) { seen.append(as<GUISlideShow>(event.element())->nCurrentIndex()); }
    QList<int> seen;
};

class SlideShowTest : public testing::Test {
protected:
    SlideShowTest() { initGameLook(); }

    Ref<GUI_KQ_SlideShow> show(int slides)
    {
        const auto show = make<GUI_KQ_SlideShow>(gallery.place(u"%1 slides"_s.arg(slides), 300, 140));
        show->setSize(300, 140);
        for (int i = 0; i < slides; ++i)
            // The second slide has a coloured panel behind it.
            show->addSlideElement(classOf<Slide>(), i == 1);
        show->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        return show;
    }
    // Drags from the middle of the panel by a part of its width, about 280; to the left if that is negative.
    void drag(GUISlideShow* show, double nPart)
    {
        const QPointF middle = gallery.driver.placeOf(show->contBG().get());
        gallery.driver.drag(middle, middle + QPointF(nPart * 280, 0));
        gallery.driver.wait(1);
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(SlideShowTest, GoesRoundByFingerAndByDots)
{
    const Ref<GUISlideShow> slides = show(3);
    drag(slides, -0.7);
    // Too short: the same slide comes back, which the owner hears as well.
    drag(slides, -0.2);
    drag(slides, -0.7);
    drag(slides, -0.7);
    drag(slides, 0.7);
    EXPECT_EQ(owner->seen, (QList<int>{1, 1, 2, 0, 2}));
    EXPECT_EQ(slides->slideShowControl()->nCurrentPos(), 2);
    owner->seen.clear();

    // A swipe to the right leads one slide back.
    constexpr int ToTheRight = 1;
    gallery.driver.swipe(slides->contBG().get(), ToTheRight);
    gallery.driver.wait(1);
    EXPECT_EQ(slides->nCurrentIndex(), 1);

    // A tap reaches the slide's button; a drag that begins on the button turns the slides.
    const Ref<Node> button = gallery.driver.find(u"Slide 2"_s);
    Slide::clicks = 0;
    gallery.driver.tap(button.get());
    gallery.driver.wait(1);
    EXPECT_EQ(Slide::clicks, 1);
    gallery.driver.drag(button.get(), gallery.driver.placeOf(button.get()) + QPointF(30, 0));
    gallery.driver.wait(1);
    EXPECT_EQ(Slide::clicks, 1);

    slides->slideShowControl()->setPosition(0);
    gallery.driver.wait(1);
    EXPECT_TRUE(gallery.driver.sees(u"Slide 1"_s));
}

TEST_F(SlideShowTest, KeepsWhatIsShownWhileSlidesComeAndGo)
{
    const Ref<GUISlideShow> slides = show(3);
    slides->selectSlide(2);
    const Ref<GUIElement> shown = slides->getSlideElementAt(2);
    slides->removeSlide(0);
    EXPECT_EQ(slides->getSlideElementAt(slides->nCurrentIndex()), shown);
    EXPECT_TRUE(shown->bIsVisible());
    EXPECT_EQ(slides->slideShowControl()->nCurrentPos(), 1);

    // The finger is down while the last slides go.
    Pointer::getInstance()->press(gallery.driver.placeOf(slides->contBG().get()));
    slides->clearAllSlides();
    Pointer::getInstance()->move(QPointF(10, 10));
    Pointer::getInstance()->release(QPointF(10, 10));
    gallery.driver.wait(1);
    EXPECT_EQ(slides->nCurrentIndex(), -1);
    EXPECT_FALSE(slides->slideShowControl());
    slides->addSlideElement(classOf<Slide>());
    EXPECT_EQ(slides->nCurrentIndex(), 0);
}

TEST_F(SlideShowTest, CountsEachQuickSwipe)
{
    constexpr int Swipes = 5;
    for (const int n : {7, 2}) {
        const Ref<GUISlideShow> slides = show(n);
        const QPointF middle = gallery.driver.placeOf(slides->contBG().get());
        Pointer* const finger = Pointer::getInstance();
        for (int i = 0; i < Swipes; ++i) {
            finger->press(middle);
            for (const int x : {30, 60, 90}) {
                gallery.driver.wait(0.02);
                finger->move(middle - QPointF(x, 0));
            }
            finger->release(middle - QPointF(90, 0));
            gallery.driver.wait(0.05);
        }
        gallery.driver.wait(1);
        EXPECT_EQ(slides->nCurrentIndex(), Swipes % n);
        EXPECT_TRUE(slides->getSlideElementAt(Swipes % n)->bIsVisible());
    }
}

TEST_F(SlideShowTest, TurnsByOneSlideATouchHoweverLongItIs)
{
    const Ref<GUISlideShow> slides = show(5);
    const QPointF middle = gallery.driver.placeOf(slides->contBG().get());
    const auto xOf = [&](int nIndex) { return slides->getSlideElementAt(nIndex)->localToGlobal({}).x(); };
    const double xRest = xOf(0);
    Pointer* const finger = Pointer::getInstance();
    finger->press(middle);
    for (const int x : {100, 250, 400, 550, 700}) {
        gallery.driver.wait(0.02);
        finger->move(middle + QPointF(x, 0));
    }
    EXPECT_NEAR(xOf(4), xRest, 0.01) << "the neighbour stays while the finger goes on";
    finger->release(middle + QPointF(700, 0));
    gallery.driver.wait(1);
    EXPECT_EQ(slides->nCurrentIndex(), 4);
    EXPECT_NEAR(xOf(4), xRest, 0.01);
}

TEST_F(SlideShowTest, CanBeCaughtOnItsWay)
{
    const Ref<GUISlideShow> slides = show(3);
    const QPointF middle = gallery.driver.placeOf(slides->contBG().get());
    const auto xOf = [&](int nIndex) { return slides->getSlideElementAt(nIndex)->localToGlobal({}).x(); };
    const double xRest = xOf(0);
    Pointer* const finger = Pointer::getInstance();
    // Pulls the next slide more than half into view, and lets go. It then runs on by itself.
    const auto pull = [&] {
        finger->press(middle);
        finger->move(middle - QPointF(160, 0));
        gallery.driver.wait(0.5);
        finger->release(middle - QPointF(160, 0));
    };

    pull();
    gallery.driver.wait(0.05);
    const double xOnItsWay = xOf(1);
    EXPECT_GT(xOnItsWay, xRest + 10);
    finger->press(middle);
    EXPECT_NEAR(xOf(1), xOnItsWay, 0.01);
    gallery.driver.wait(1);
    EXPECT_NEAR(xOf(1), xOnItsWay, 0.01);
    finger->move(middle + QPointF(5, 0));
    EXPECT_NEAR(xOf(1), xOnItsWay + 5, 0.01);
    EXPECT_LT(xOf(0), xRest) << "the one before follows on the left";
    EXPECT_TRUE(slides->getSlideElementAt(0)->bIsVisible());
    finger->release(middle + QPointF(5, 0));
    gallery.driver.wait(1);
    EXPECT_NEAR(xOf(1), xRest, 0.01);

    // The slides go while it runs on.
    pull();
    slides->clearAllSlides();
    gallery.driver.wait(1);
    EXPECT_EQ(slides->nCurrentIndex(), -1);
}

TEST_F(SlideShowTest, ShowsWhatItsDotsSayWhenAFingerCatchesItAtOnce)
{
    const Ref<GUISlideShow> slides = show(3);
    const QPointF middle = gallery.driver.placeOf(slides->contBG().get());
    slides->slideShowControl()->setPosition(1);
    Pointer::getInstance()->press(middle);
    Pointer::getInstance()->release(middle);
    gallery.driver.wait(1);
    EXPECT_EQ(slides->slideShowControl()->nCurrentPos(), slides->nCurrentIndex());
    EXPECT_TRUE(slides->getSlideElementAt(slides->nCurrentIndex())->bIsVisible());
}

TEST_F(SlideShowTest, ShowsWhatIsChosenWhileTheFingerHoldsIt)
{
    const Ref<GUISlideShow> slides = show(4);
    const QPointF middle = gallery.driver.placeOf(slides->contBG().get());
    Pointer* const finger = Pointer::getInstance();
    finger->press(middle);
    finger->move(middle - QPointF(160, 0));
    slides->selectSlide(2);
    finger->move(middle - QPointF(170, 0));
    finger->release(middle - QPointF(170, 0));
    gallery.driver.wait(1);
    EXPECT_EQ(slides->nCurrentIndex(), 2);
    EXPECT_EQ(slides->slideShowControl()->nCurrentPos(), 2);
    EXPECT_TRUE(slides->getSlideElementAt(2)->bIsVisible());
}

// Whoever looks for a slide taps one dot after the other, and each tap counts.
TEST_F(SlideShowTest, QuickTapsOnItsDotsAllCount)
{
    const Ref<GUISlideShow> slides = show(4);
    const auto dots = gallery.driver.parts<GUISlideShowDot>(slides->slideShowControl());
    for (const int nSlide : {1, 2, 3}) {
        gallery.driver.tapAtOnce(gallery.driver.placeOf(dots.at(nSlide).get()));
        EXPECT_EQ(slides->nCurrentIndex(), nSlide);
    }
}

// A shelf of hundreds of trophies: only what the player looks at is made, and the dots fit below it.
TEST_F(SlideShowTest, MakesHundredsOfSlidesWhenTheyAreSeen)
{
    constexpr int Many = 300;
    const Ref<GUISlideShow> slides = show(0);
    QList<int> made;
    slides->addSlides(Many, [&](KQSprite* parent, int nIndex) {
        made.append(nIndex);
        return make<Slide>(parent);
    });
    EXPECT_EQ(made, QList{0});
    drag(slides, -0.7);
    EXPECT_EQ(made, (QList{0, 1}));
    EXPECT_FALSE(slides->getSlideElementAt(2));

    GUISlideShowControl& dots = *slides->slideShowControl();
    EXPECT_LE(dots.getContent()->width(), dots.width() + 22);
    // The last dot leads to the last slides, and each slide belongs to a dot.
    const auto all = gallery.driver.parts<GUISlideShowDot>(&dots);
    EXPECT_EQ(int(all.size()), dots.nDots());
    gallery.driver.tap(all.back().get());
    gallery.driver.wait(1);
    EXPECT_GT(slides->nCurrentIndex(), Many * 9 / 10);
    EXPECT_LT(made.size(), Many / 2);
    slides->selectSlide(Many - 1);
    slides->removeSlide(Many - 1);
    slides->removeSlide(Many / 2);
    EXPECT_EQ(slides->nCurrentIndex(), Many - 3);
    EXPECT_TRUE(slides->getSlideElementAt(Many - 3)->bIsVisible());
    gallery.shot(u"hundreds of slides"_s);
}

TEST_F(SlideShowTest, Pictures)
{
    show(1);
    show(2)->selectSlide(1);
    const auto framed = make<GUISlideShowContainer>(gallery.place(u"in a frame"_s, 300, 200));
    // The first slide has a wrench in place of its dot.
    framed->styleGUISlideShowContainer()->styleGUISlideShow->styleGUISlideShowControl->nIndexSettingsTab = 0;
    framed->setSize(300, 200);
    framed->setTitle(u"Trophies"_s);
    for (int i = 0; i < 4; ++i)
        framed->slideShow()->addSlideElement(classOf<Slide>(), i == 1);
    framed->slideShow()->selectSlide(1);
    gallery.driver.wait(1);
    gallery.shot(u"slide shows"_s);
}

// Each dot stands for several of many slides.
TEST_F(SlideShowTest, ATapOnTheLitDotLeavesTheSlide)
{
    constexpr int Slides = 100, Shown = 39;
    const Ref<GUISlideShow> slides = show(Slides);
    const auto dots = gallery.driver.parts<GUISlideShowDot>(slides->slideShowControl());
    slides->selectSlide(Shown);
    gallery.driver.wait(1);
    gallery.driver.tap(dots.at(Shown * dots.size() / Slides).get());
    gallery.driver.wait(1);
    EXPECT_EQ(slides->nCurrentIndex(), Shown);
}
