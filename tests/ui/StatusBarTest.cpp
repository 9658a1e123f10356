#include "look/controls/GUIStatusBar.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/util/GLocale.h"
#include "look/controls/GUITextCounter.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Writes down the events that it hears. onReport() also ends the element that has sent one.
struct Owner : Object {
    void onEvent(const ElementEvent& event) { aEvents += event.type(); }
    void onReport(const ElementEvent& event) { event.element()->destroy(); }
    QStringList aEvents;
};

constexpr bool Centered = true;

class CountdownTest : public testing::Test {
protected:
    CountdownTest()
    {
        initGameLook();
        const std::pair<Literal, Literal> texts[] = {{u"label_counter", u"##hh##:##mm##:##ss##"},
                                                     {u"label_counter_short", u"##mm##:##ss##"},
                                                     {u"label_daysduration", u"##days## days"},
                                                     {u"label_daysduration2", u"##days## days, ##hh##:##mm##:##ss##"},
                                                     {u"label_seconds", u"##ss## s"},
                                                     {u"label_auction_countdown", u"Ends in ##counter##!"}};
        for (const auto& [key, text] : texts)
            GLocale::setLangString(key, text);
    }

    template <class T>
    Ref<T> listenedTo(const Ref<T>& element)
    {
        for (const Literal& type : {ElementEvent::COMPLETE_EVENT, ElementEvent::REPORT_EVENT})
            element->addEventListener(type, {owner.get(), &Owner::onEvent});
        return element;
    }
    Ref<GUITextCounter> counter()
    {
        const auto counter = listenedTo(make<GUITextCounter>(gallery.place(u"counter"_s, 200, 20)));
        counter->setSize(200, 20);
        return counter;
    }
    static QString shown(const GUITextCounter* counter) { return counter->txtCounter()->getDisplayedText().trimmed(); }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(CountdownTest, WritesTimesOfAnyLength)
{
    constexpr int Hour = 3600, Day = 24 * Hour;
    const struct {
        int nSeconds;
        QString sDaysOnly;
        QString sFullTime;
    } cases[] = {
        {-5, u"00:00"_s, u"00:00"_s},
        {59, u"00:59"_s, u"00:59"_s},
        {Hour, u"01:00:00"_s, u"01:00:00"_s},
        {Day + Hour, u"25:00:00"_s, u"25:00:00"_s},
        {2 * Day, u"2 days"_s, u"48:00:00"_s},
        {3 * Day + Hour + 61, u"3 days"_s, u"3 days, 01:01:01"_s},
        {14 * Day - 5, u"14 days"_s, u"13 days, 23:59:55"_s},
    };
    const auto text = counter();
    // DAYS_ONLY counts in days from two days on, FULL_TIME writes them before the clock from three days on.
    for (const auto& [nSeconds, sDaysOnly, sFullTime] : cases) {
        text->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::DAYS_ONLY;
        text->startCounter(nSeconds);
        EXPECT_EQ(shown(text), sDaysOnly);
        // This stands for FULL_TIME, which is "fullTime": capitals do not matter.
        text->styleGUITextCounter()->sDayVisualizationType = u"fulltime"_s;
        text->startCounter(nSeconds);
        EXPECT_EQ(shown(text), sFullTime);
    }
    text->styleGUITextCounter()->bSecondsOnly = true;
    text->startCounter(75, u"label_auction_countdown"_s);
    // The time has a blank of its own before it, and so has the sentence.
    EXPECT_EQ(shown(text), u"Ends in  75 s!"_s);
    EXPECT_NEAR(text->width(), text->txtCounter()->textWidth(), 1);
}

TEST_F(CountdownTest, TellsOfTheLastMinuteAndOfTheEnd)
{
    const auto text = counter();
    text->styleGUITextCounter()->bDispatchLastMinuteEvent = true;
    text->startCounter(63);
    // The text changes once a second: it says 60 now, and 59 after the next wait.
    gallery.driver.wait(3.5);
    EXPECT_TRUE(owner->aEvents.isEmpty());
    gallery.driver.wait(1);
    EXPECT_EQ(owner->aEvents, QStringList{u"reportEvent"_s});
    constexpr bool Hide = true;
    text->stopCounter(!Hide);
    gallery.driver.wait(100);
    EXPECT_TRUE(text->bIsVisible());

    // The second countdown takes the place of the first. It reports no last minute: the text does so once, until that
    // is switched on anew.
    text->startCounter(100);
    text->startCounter(10);
    // The phone is busy for longer than the countdown lasts.
    gallery.driver.clock.sleep(30'000);
    gallery.driver.wait(2);
    EXPECT_EQ(owner->aEvents, (QStringList{u"reportEvent"_s, u"completeEvent"_s}));
    EXPECT_EQ(shown(text), u"00:00"_s);
    gallery.driver.wait(5);
    EXPECT_EQ(owner->aEvents.size(), 2);

    // The owner destroys the text when it reports the last minute.
    text->addEventListener(ElementEvent::REPORT_EVENT, {owner.get(), &Owner::onReport});
    text->styleGUITextCounter()->bDispatchLastMinuteEvent = true;
    text->startCounter(10);
    gallery.driver.wait(20);
    EXPECT_EQ(owner->aEvents.size(), 3);
}

TEST_F(CountdownTest, ABarSaysHowLongItLasts)
{
    const auto bar = listenedTo(make<GUIStatusBar>(gallery.place(u"bar"_s, 300, 40)));
    bar->setSize(300, 40);
    // Less than a second is left, which the bar is told as 0.
    bar->setBar(GUIStatusBar::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s, u"label_auction_countdown"_s, !Centered,
                0);
    EXPECT_TRUE(gallery.driver.sees(u"Ends in  00:00!"_s));
    EXPECT_TRUE(owner->aEvents.isEmpty());
    gallery.driver.wait(1);
    EXPECT_EQ(owner->aEvents, QStringList{u"completeEvent"_s});

    // A countdown behind another text goes on and tells its end. resetBar() ends only one that is shown.
    bar->setBar(GUIStatusBar::KEEP_COLOR, {}, u"label_auction_countdown"_s, !Centered, 5);
    bar->setBar(GUIStatusBar::KEEP_COLOR, {}, u"Sold"_s);
    bar->resetBar();
    EXPECT_TRUE(gallery.driver.sees(u"Sold"_s));
    gallery.driver.wait(6);
    EXPECT_EQ(owner->aEvents.size(), 2);
    bar->setBar(GUIStatusBar::KEEP_COLOR, {}, u"label_auction_countdown"_s, !Centered, 5);
    bar->resetBar();
    gallery.driver.wait(6);
    EXPECT_EQ(owner->aEvents.size(), 2);
    EXPECT_FALSE(gallery.driver.sees(u"Ends"_s));
}

TEST_F(CountdownTest, Pictures)
{
    using Bar = GUIStatusBar;
    const auto bar = [&](const QString& caption) {
        const auto bar = make<Bar>(gallery.place(caption, 300, 40));
        bar->styleGUIStatusBar()->nColorIcon = 0xFFFFFF;
        bar->setSize(300, 40);
        return bar;
    };
    bar(u"text"_s)->setBar(Bar::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s, u"Say what is wrong."_s);
    bar(u"centred text"_s)->setBar(Bar::COLOR_STATUS_BAR_GREY, u"icons/lock_closed.swf"_s, u"Locked"_s, Centered);
    bar(u"countdown"_s)
        ->setBar(Bar::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s, u"label_auction_countdown"_s, !Centered, 120);
    bar(u"centred countdown"_s)
        ->setBar(Bar::COLOR_STATUS_BAR_GREEN, u"icons/hourglass.swf"_s, u"label_auction_countdown"_s, Centered,
                 200'000);
    bar(u"long text"_s)
        ->setBar(Bar::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                 u"Your club does not yet have the level for this building."_s);
    bar(u"right to left"_s)->setBar(Bar::COLOR_STATUS_BAR_GREY, u"icons/info.swf"_s, u"قل ما هو الخطأ"_s);
    bar(u"icon"_s)->setBar(Bar::COLOR_STATUS_BAR_GREEN, u"icons/lock_closed.swf"_s, {});
    bar(u"empty"_s)->setBar(Bar::KEEP_COLOR, {}, {});
    gallery.driver.wait(1.5);
    gallery.shot(u"status-bars"_s);
}
