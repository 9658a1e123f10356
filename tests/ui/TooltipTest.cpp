/*
 * Tests the tooltips of buttons: which text a tap brings up, how long it stays, how the size
 * follows the text, and that no tooltip outlives its button. The fixture places a button whose
 * clicks an Owner counts. tapped() taps an element and returns what shown() then reads from the
 * tooltips of Controller, so a test can compare the open text and the number of clicks after the
 * same tap.
 */
#include "core/ui/context/GUITooltip.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/GUIText.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

const QString Locked = u"The arena must be rebuilt first"_s, Help = u"Books the next friendly match"_s;

struct Owner : Object {
    void onClick() { ++nClicks; }
    int nClicks = 0;
};

class TooltipTest : public testing::Test {
protected:
    TooltipTest() { button->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onClick}); }

    Ref<GUIButton> place(double x, double y)
    {
        const auto element = make<GUIButton>(gallery.root);
        element->move(x, y);
        element->setSize(100, 40);
        return element;
    }
    // Returns the text of the open tooltip; an empty one if none is open.
    static QString shown()
    {
        QString sText;
        for (int i = 0; i < Controller::spTooltips()->numChildren(); ++i) {
            const auto* tooltip = as<GUITooltip>(Controller::spTooltips()->childAt(i));
            // A closed tooltip can still be among the children, so it is skipped. The texts of
            // open ones are joined: if two were open at once, the result would equal neither text.
            if (tooltip->bOpen())
                sText += tooltip->txtComment()->sText();
        }
        return sText;
    }
    QString tapped(GUIButton* element)
    {
        gallery.driver.tap(element);
        return shown();
    }

    // The order counts: members are made from top to bottom, and place(), which makes the button,
    // needs gallery.root.
    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUIButton> button = place(400, 300);
};

} // namespace

TEST_F(TooltipTest, ATapExplainsTheStateOfTheButton)
{
    EXPECT_EQ(tapped(button), QString());
    button->disable(Locked);
    EXPECT_EQ(tapped(button), Locked);
    // Still the click of the first tap: a disabled button explains itself but does not click.
    EXPECT_EQ(owner->nClicks, 1);

    // A tooltip closes by itself after three seconds.
    gallery.driver.wait(2.5);
    EXPECT_EQ(shown(), Locked);
    gallery.driver.wait(1);
    // Now 2.5 + 1 = 3.5 seconds have passed since the tap.
    EXPECT_EQ(shown(), QString());

    button->enable();
    EXPECT_EQ(tapped(button), QString());
    button->sTooltip(Help);
    EXPECT_EQ(tapped(button), Help);
    // The three taps on the enabled button count: without a tooltip, after enable(), and with the
    // help text, which does not hold the click back.
    EXPECT_EQ(owner->nClicks, 3);

    // One tooltip is open at a time, and none after a tap elsewhere.
    const auto other = place(100, 300);
    other->disable(Locked);
    // Help was still open on the first button. Had it stayed open, both texts would come back
    // here.
    EXPECT_EQ(tapped(other), Locked);
    gallery.driver.tap(QPointF(900, 700));
    EXPECT_EQ(shown(), QString());

    // Open or not, a tooltip ends with its button.
    constexpr int Milliseconds = 1000;
    button->showToolTip(u"Saved"_s, Milliseconds);
    EXPECT_EQ(shown(), u"Saved"_s);
    // The tooltip of button is open now and that of other is closed, so both cases are covered.
    // Neither may remain among the children of spTooltips().
    button->destroy();
    other->destroy();
    EXPECT_EQ(Controller::spTooltips()->numChildren(), 0);
}

TEST_F(TooltipTest, IsAsLargeAsItsText)
{
    const auto tooltip = make<GUITooltip>(button);
    tooltip->setText(u"Yes"_s);
    const QSizeF small(tooltip->width(), tooltip->height());
    EXPECT_LT(small.width(), 80);

    // The width fits the new text, whatever was shown before. A long text gets several lines, with air around them.
    constexpr double Air = 12;
    tooltip->setText(QString(Locked).repeated(4));
    EXPECT_GT(tooltip->width(), 250);
    EXPECT_LE(tooltip->width(), GUITooltip::MAX_WIDTH + Air);
    EXPECT_GT(tooltip->height(), small.height() + 30);
    // The size must be exactly the first one again, so neither the width nor the lines of the long
    // text may linger.
    tooltip->setText(u"Yes"_s);
    EXPECT_EQ(QSizeF(tooltip->width(), tooltip->height()), small);
}

TEST_F(TooltipTest, Pictures)
{
    const auto add = [&](double x, double y, const QString& sAlign, const QString& sText, const QString& sTitle = {}) {
        const auto element = place(x, y);
        element->setLabel(sAlign);
        // The style is set before setSize(), text and title, so that it is settled whether there
        // is a title bar.
        const auto tooltip = make<GUITooltip>(element, sAlign, BuildLater);
        // Otherwise it would close when the next one opens.
        tooltip->styleGUIContextContainer()->bEnableBackgroundClickListener = false;
        tooltip->styleGUIContextContainer()->bTitleBar = !sTitle.isEmpty();
        tooltip->setSize();
        tooltip->setText(sText);
        if (!sTitle.isEmpty())
            tooltip->setTitle(sTitle);
        tooltip->open();
    };
    add(20, 40, u"right"_s, Locked);
    add(860, 40, u"left"_s, QString(Locked + u". "_s).repeated(4));
    add(100, 300, u"top"_s, u"Yes"_s);
    add(700, 300, u"bottom"_s, Help, u"Friendlies"_s);
    // Here the title is longer than the text.
    add(400, 300, u"bottom"_s, u"Yes"_s, u"Messages to other managers"_s);
    gallery.driver.shot(u"tooltips"_s);
}
