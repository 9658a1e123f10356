#include "core/events/ElementEvent.h"
#include "core/style/StyleFactory.h"
#include "look/controls/GUI_KQ_PageScrollBar.h"
#include "runtime/input/Pointer.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onChange(const ElementEvent& event)
    {
        heard << QString::number(as<GUIPageScrollBar>(event.element())->nCurrentPos());
    }
    // Returns the pages of which the bar has told since the last call.
    QString takePages() { return std::exchange(heard, {}).join(u' '); }
    QStringList heard;
};

// Every bar here has three pages, as its style says. In these tests each is 80 wide, between arrows of 30: with a
// margin of 2 at both ends, the bar is 304 wide.
class PageScrollBarTest : public testing::Test {
protected:
    PageScrollBarTest()
    {
        StyleFactory::init({.pageScrollBar = &GUIPageScrollBar::createStyle});
        bar = make<GUIPageScrollBar>(gallery.root);
        bar->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        bar->move(100, 100);
    }
    // Where the finger taps: the arrows, and the first and the last page between them.
    static constexpr double LeftArrow = 10, FirstPage = 40, LastPage = 260, RightArrow = 290;
    QPointF place(double x) { return {100 + x, 110}; }
    // Taps there. Returns the page to which the bar turns; an empty text if it stays.
    QString tapped(double x)
    {
        gallery.driver.tap(place(x));
        gallery.driver.wait(0.3);
        return owner->takePages();
    }

    Gallery gallery;
    Ref<GUIPageScrollBar> bar;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(PageScrollBarTest, TurnsPages)
{
    bar->setSize(304);
    EXPECT_EQ(owner->takePages(), u"0");
    EXPECT_EQ(tapped(RightArrow), u"1");
    EXPECT_EQ(bar->sLastDir(), u"right");
    EXPECT_EQ(tapped(LastPage), u"2");
    EXPECT_EQ(bar->sLastDir(), u"") << "only arrows have a direction";
    EXPECT_EQ(tapped(RightArrow), u"0") << "the first page follows the last";
    EXPECT_EQ(tapped(LeftArrow), u"2");
    bar->styleGUIPageScrollBar()->bCycle = false;
    EXPECT_EQ(tapped(RightArrow), QString());
    bar->styleGUIPageScrollBar()->bExactJump = false;
    EXPECT_EQ(tapped(FirstPage), u"1") << "without exact jumps the bar turns by one page towards the finger";
}

TEST_F(PageScrollBarTest, FollowsItsThumb)
{
    bar->setSize(304);
    owner->takePages();
    Pointer::getInstance()->press(place(70));
    Pointer::getInstance()->move(place(105));
    EXPECT_EQ(owner->takePages(), QString());
    Pointer::getInstance()->move(place(130));
    EXPECT_EQ(owner->takePages(), u"1");
    // The thumb has gone 60 of the 80 pixels to the next page.
    EXPECT_EQ(bar->nExactPos(), 0.75);
    Pointer::getInstance()->move(place(400));
    Pointer::getInstance()->release(place(400));
    EXPECT_EQ(owner->takePages(), u"2");
    EXPECT_EQ(tapped(LastPage), QString()) << "the tap has hit the thumb";
}

TEST(PageScrollBarGallery, PageScrollBars)
{
    Gallery gallery;
    const auto add = [&](const QString& caption, int nPage, const auto& make) {
        const Ref<GUIPageScrollBar> bar = make(gallery.place(caption, 400, 20));
        // The last page has a wrench in place of its dot.
        bar->styleGUIPageScrollBar()->nIndexSettingsTab = 2;
        bar->setSize(400);
        bar->setPosition(nPage);
    };
    StyleFactory::init({.pageScrollBar = &GUIPageScrollBar::createStyle});
    add(u"the framework's"_s, 1, [](KQSprite* parent) { return make<GUIPageScrollBar>(parent); });
    StyleFactory::init({.pageScrollBar = &GUI_KQ_PageScrollBar::createStyle});
    add(u"the game's, with settings"_s, 0, [](KQSprite* parent) { return make<GUI_KQ_PageScrollBar>(parent); });
    add(u"on the settings page"_s, 2, [](KQSprite* parent) { return make<GUI_KQ_PageScrollBar>(parent); });
    gallery.driver.wait(0.5);
    gallery.shot(u"page_scroll_bars"_s);
}
