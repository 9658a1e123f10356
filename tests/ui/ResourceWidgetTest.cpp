#include "core/storage/Settings.h"
#include "core/ui/text/GUIText.h"
#include "elements/notifier/GUIBadge.h"
#include "frame/header/GUIRessourceProgressWidget.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct ResourceWidgetTest : testing::Test {
    ~ResourceWidgetTest() override { Settings::bHasEffects = false; }

    template <class Widget>
    Ref<Widget> place(const QString& caption)
    {
        const auto widget = make<Widget>(gallery.place(caption, 140, 28));
        widget->setSize(140, 28);
        widget->setIcon(u"icons/header_star.swf"_s);
        return widget;
    }
    // Returns the number that can be read, without the spaces between its thousands.
    static qint64 shown(const GUIRessourceWidget* widget)
    {
        QString digits = widget->txtLabel()->sText();
        return digits.remove(QChar(0x202F)).remove(u' ').remove(QChar(0xA0)).toLongLong();
    }

    static constexpr bool Animated = true;
    Gallery gallery = Gallery(0xD8D8D8);
};

} // namespace

TEST_F(ResourceWidgetTest, CountsToItsNewValueAndNeverBack)
{
    // Without animations, as on a phone, each new value is there at once.
    const auto widget = place<GUIRessourceWidget>(u"counting"_s);
    widget->setValue(1000, Animated);
    EXPECT_EQ(shown(widget), 1000);
    widget->setValue(900, Animated);
    EXPECT_EQ(shown(widget), 900);

    Settings::bHasEffects = true;
    widget->setValue(1'000'900, Animated);
    qint64 nLast = 900;
    for (int i = 0; i < 10; ++i) {
        gallery.driver.wait(0.1);
        EXPECT_GT(shown(widget), nLast);
        nLast = shown(widget);
    }
    // A new value that comes meanwhile makes it count on from the number that is shown.
    widget->setValue(2'000'000, Animated);
    EXPECT_EQ(shown(widget), nLast);
    gallery.driver.wait(2.5);
    EXPECT_EQ(shown(widget), 2'000'000);
}

TEST_F(ResourceWidgetTest, BlinksForAWhileAndABadgeIsHiddenAt0)
{
    const auto stars = place<GUIRessourceWidget>(u"blinking"_s);
    stars->setValue(12);
    stars->initBlink(0xFF0000);
    for (const double nFactor : {0.0, 0.25, 0.5, 0.8, 1.0}) {
        const auto widget = place<GUIRessourceProgressWidget>(QString::number(nFactor));
        widget->styleGUIRessourceProgressWidget()->bAdjustColorByValue = true;
        widget->setLabel(u"20 days"_s);
        widget->updateProgress(nFactor);
    }
    for (const quint32 nAmount : {0, 7, 12, 123}) {
        const auto badge = make<GUIBadge>(gallery.place(u"badge %1"_s.arg(nAmount), 60, 28));
        badge->setAmount(nAmount);
        EXPECT_EQ(badge->bIsVisible(), nAmount > 0);
    }
    gallery.shot(u"resource-widgets"_s);
    // The blinking has ended, and the number has its usual colour again.
    gallery.driver.wait(4);
    EXPECT_EQ(stars->txtLabel()->styleGUIText()->nColor, UtilsColor::COLOR_GRAY_DARK);
}

TEST_F(ResourceWidgetTest, ABadgeIsSeenWhileItCounts)
{
    Settings::bHasEffects = true;
    const auto badge = make<GUIBadge>(gallery.place(u"badge"_s, 28, 28));
    // Without an amount it stays hidden.
    badge->show();
    EXPECT_FALSE(badge->bIsVisible());
    badge->setAmount(5);
    gallery.driver.wait(1);
    EXPECT_EQ(badge->scaleX(), 1);
    // At 0 the badge shrinks before it is hidden. Here a new amount comes before that.
    badge->setAmount(0);
    EXPECT_TRUE(badge->bIsVisible());
    gallery.driver.wait(0.2);
    badge->setAmount(6);
    gallery.driver.wait(1);
    EXPECT_TRUE(badge->bIsVisible());
    badge->setAmount(0);
    gallery.driver.wait(1);
    EXPECT_FALSE(badge->bIsVisible());
}
