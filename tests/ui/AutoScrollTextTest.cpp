#include "core/ui/text/GUIAutoScrollText.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/util/HTML.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// As the text's style has it: the gap at either end, and the pixels that the text moves in a second.
constexpr double Margin = 8, Speed = 20;
const QString Long = u"Northport City vs. Athletic Westbridge"_s;

class AutoScrollTextTest : public testing::Test {
protected:
    double x() const { return text->txtLabel()->x(); }
    double alpha() const { return text->txtLabel()->alpha(); }

    Gallery gallery;
    Ref<GUIAutoScrollText> text = make<GUIAutoScrollText>(gallery.root);
};

} // namespace

TEST_F(AutoScrollTextTest, MovesOnlyWhatDoesNotFit)
{
    text->setSize(150, 20);
    text->setText(HTML::strong(HTML::color(u"A vs. B"_s, 0xFFD040)));
    const double xCentered = x();
    EXPECT_EQ(xCentered, std::floor((150 - text->txtLabel()->width()) / 2));
    gallery.driver.wait(3);
    EXPECT_EQ(x(), xCentered);

    // The text fades in within half a second and moves to its end. It rests there, fades out, rests, and begins anew.
    constexpr double Fade = 0.5, Rest = 0.8, Moment = 0.1;
    text->setText(Long);
    const double xEnd = 150 - Margin - text->txtLabel()->width(), nDuration = (Margin - xEnd) / Speed;
    gallery.driver.wait(Fade + nDuration + Moment);
    EXPECT_EQ(x(), xEnd);
    EXPECT_EQ(alpha(), 1);
    gallery.driver.wait(Rest + Fade + Moment);
    EXPECT_EQ(alpha(), 0);
    gallery.driver.wait(Rest + Fade + Moment);
    EXPECT_EQ(alpha(), 1);
    EXPECT_GT(x(), xEnd);

    text->setText(u"A vs. B"_s);
    gallery.driver.wait(3);
    EXPECT_EQ(x(), std::floor((150 - text->txtLabel()->width()) / 2));
    EXPECT_EQ(alpha(), 1);
}

TEST_F(AutoScrollTextTest, MovesBackWhereItDoesNotFade)
{
    text->styleGUIAutoScrollText()->bDoFade = false;
    text->setSize(150, 20);
    text->setText(Long);
    EXPECT_EQ(x(), Margin);
    const double nDuration = (Margin - (150 - Margin - text->txtLabel()->width())) / Speed;
    // There and back, with a rest of 0.8 seconds at the end.
    gallery.driver.wait(2 * nDuration + 0.9);
    EXPECT_EQ(x(), Margin);
    EXPECT_EQ(alpha(), 1);
}

TEST(AutoScrollTextGallery, ScrollingTexts)
{
    Gallery gallery;
    const auto add = [&](const QString& sText) {
        KQSprite* box = gallery.place(u"150 pixels"_s, 150, 24);
        box->graphics().beginFill(0, 0.2);
        box->graphics().drawRect(0, 0, 150, 24);
        const auto text = make<GUIAutoScrollText>(box);
        text->setSize(150, 24);
        text->setText(sText);
    };
    add(u"A vs. B"_s);
    add(Long);
    // The picture shows the first long text on its way, and the second one when it has just faded in.
    gallery.driver.wait(3.5);
    add(Long);
    gallery.driver.wait(0.6);
    gallery.shot(u"scrolling texts"_s);
}
