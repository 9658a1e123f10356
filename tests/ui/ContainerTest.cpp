/*
 * Checks the measures of three kinds of container: how much room the title bar leaves, where the
 * title stands, and that a new size replaces the old background. The two panels draw plain shapes
 * so that their extent can be measured. Style changes are made before setSize(), and the expected
 * numbers follow from that size. The last test only draws a picture.
 */
#include "core/ui/container/GUIContainer.h"

#include "core/drawing/Pen.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/container/GUIValueContainer.h"
#include "core/ui/text/GUIText.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct GUIPanel : GUIContainer {
    using GUIContainer::GUIContainer;
    void drawBackground() override { Pen(shBG()).drawRoundRect(0, 0, _width, _height, Rounding(), 0xF0F0F0); }
    void drawTitleBar(KQSprite* bar) override
    {
        Pen(bar).drawRoundRect(0, 0, _width, styleGUIContainer()->nHeightTitleBar, Rounding(5, 5, 0, 0), 0x595959);
    }
};

struct GUIPlainPanel : GUIContent {
    using GUIContent::GUIContent;
    void drawBackground() override { Pen(getBGContainer()).drawRect(0, 0, _width, _height, 0xF0F0F0); }
};

class ContainerTest : public testing::Test {
protected:
    Gallery gallery;
    Ref<GUIPanel> panel = make<GUIPanel>(gallery.root);
};

} // namespace

TEST_F(ContainerTest, LeavesRoomForItsTitle)
{
    panel->setSize(300, 200);
    // The bar takes 22 pixels, and the title keeps 12 from the left edge and 8 from the right.
    EXPECT_EQ(panel->getContainerHeight(), 178);
    EXPECT_EQ(panel->txtTitle()->x(), 12);
    EXPECT_EQ(panel->txtTitle()->width(), 280);
    // Titles are in capitals. A null text changes nothing.
    panel->setTitle(u"Squad"_s);
    panel->setTitle(QString());
    EXPECT_EQ(panel->txtTitle()->sText(), u"SQUAD");

    // Round corners push the title further in, by half their radius at both ends.
    const auto round = make<GUIPanel>(gallery.root);
    // Half of 30 is 15, which takes the place of the usual 12 and 8 and isn't added to them: 300 -
    // 15 - 15 leaves 270.
    round->styleGUIContainer()->rounding.setAll(30);
    round->setSize(300, 200);
    EXPECT_EQ(round->txtTitle()->x(), 15);
    EXPECT_EQ(round->txtTitle()->width(), 270);
}

TEST_F(ContainerTest, MayHaveNoTitle)
{
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->setSize(300, 200);
    // Without a bar nothing is taken from the 200 pixels, and getTitleBar() gives null.
    EXPECT_EQ(panel->getContainerHeight(), 200);
    EXPECT_FALSE(panel->getTitleBar());
}

TEST_F(ContainerTest, DrawsItsBackgroundForEachSize)
{
    panel->setSize(300, 200);
    panel->resize(200, 100);
    // A background left over from the first size would still reach down to 200. Of the 100 pixels
    // the bar takes 22, which leaves 78.
    EXPECT_EQ(panel->bounds().bottom(), 100);
    EXPECT_EQ(panel->getContainerHeight(), 78);

    const auto content = make<GUIPlainPanel>(gallery.root);
    content->setSize(300, 200);
    content->resize(200, 100);
    EXPECT_EQ(content->spriteSize(), QPointF(200, 100));

    const auto value = make<GUIValueContainer>(gallery.root);
    value->setSize(300, 200);
    value->resize(150, 28);
    // The outline adds a pixel.
    EXPECT_EQ(value->spriteSize(), QPointF(151, 29));
}

TEST(ContainerGallery, Containers)
{
    Gallery gallery;
    const auto panel = make<GUIPanel>(gallery.place(u"container"_s, 300, 120));
    panel->setSize(300, 120);
    panel->setTitle(u"Training ground"_s);
    const auto text = make<GUIText>(panel->getContainer());
    text->styleGUIText()->nColor = 0x676767;
    text->styleGUIText()->bIsMultiline = true;
    text->move(12, 8);
    // 12 pixels are left free on either side, the same 12 by which the text was moved.
    text->setSize(panel->getContainerWidth() - 24);
    text->setText(u"Children stand below the title, at the container's own origin."_s);
    // The Ref isn't kept, so the picture relies on the parent to hold the panel.
    make<GUIPlainPanel>(gallery.place(u"content"_s, 200, 120))->setSize(200, 120);
    const auto value = make<GUIValueContainer>(gallery.place(u"value"_s, 150, 28));
    value->setSize(150, 28);
    const auto number = make<GUIText>(value->getContainer());
    number->styleGUIText()->nColor = 0x676767;
    number->styleGUIText()->sAlign = u"center"_s;
    // The text gets the full width of the container, so that its centre is also the container's.
    number->setSize(150);
    number->move(0, GUIText::calcTextCenteredY(28, StyleGUIText::STD));
    number->setText(u"1,250"_s);
    gallery.shot(u"containers"_s);
}
