#include "core/ui/controls/GUIButton.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIArrowButton.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUI_KQ_Button.h"
#include "runtime/base/Error.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onClick(const ElementMouseEvent&) { ++nClicks; }
    int takeClicks() { return std::exchange(nClicks, 0); }
    int nClicks = 0;
};

class ButtonTest : public testing::Test {
protected:
    template <class T>
    Ref<T> listenTo(const Ref<T>& button)
    {
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onClick});
        return button;
    }
    int clicksAt(double x, double y)
    {
        gallery.driver.tap(QPointF(x, y));
        return owner->takeClicks();
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(ButtonTest, AFingerMayMissItALittle)
{
    const auto button = listenTo(make<GUIButton>(gallery.root));
    button->styleGUIButton()->bDrawBG = false;
    button->move(100, 100);
    button->setSize();
    EXPECT_EQ(button->width(), 140);
    // A finger may miss its 140 x 28 pixels by 12 to the left and right, and by 6 above and below.
    for (const QPointF hit : {QPointF(100, 100), {170, 114}, {89, 95}, {251, 133}})
        EXPECT_EQ(clicksAt(hit.x(), hit.y()), 1) << hit.x();
    for (const QPointF miss : {QPointF(87, 110), {253, 110}, {150, 93}, {150, 135}})
        EXPECT_EQ(clicksAt(miss.x(), miss.y()), 0) << miss.x();
}

// A red button has a white icon. Afterwards the icon has its own colour again.
TEST_F(ButtonTest, AnIconKeepsItsTint)
{
    constexpr Rgb Grey = 0xE9E9E9;
    const auto button = make<GUI_KQ_Button>(gallery.root);
    button->styleGUIButton()->styleGUIImage->tint(Grey);
    button->setSize();
    button->addIcon(u"icons/search.swf"_s);
    EXPECT_EQ(button->imgIcon()->colorTransform(), tint(Grey));
    button->bRedColored(true);
    EXPECT_EQ(button->imgIcon()->colorTransform(), tint(0xFFFFFF));
    button->bRedColored(false);
    EXPECT_EQ(button->imgIcon()->colorTransform(), tint(Grey));
}

TEST_F(ButtonTest, ItsFaceGoesBeforeANeighboursRim)
{
    // Only clicks on the right button and on the layer beneath both are counted.
    const auto layer = listenTo(make<GUIClickLayer>(gallery.root));
    layer->setSize(400, 300);
    const auto left = make<GUIButton>(gallery.root), right = listenTo(make<GUIButton>(gallery.root));
    for (const auto& button : {left, right})
        button->setSize(100, 30);
    left->move(100, 100);
    right->move(204, 100);
    // 198 lies on the left button, and in the rim within which a finger may miss the right one.
    EXPECT_EQ(clicksAt(198, 110), 0);
    EXPECT_EQ(clicksAt(206, 110), 1);
    // Now the left button lies above the right one.
    right->getAnchor()->parent()->swapChildren(left->getAnchor(), right->getAnchor());
    EXPECT_EQ(clicksAt(198, 110), 0);
    EXPECT_EQ(clicksAt(206, 110), 1);
    EXPECT_EQ(clicksAt(92, 110), 0) << "the left button's rim goes before the layer beneath";
    EXPECT_EQ(clicksAt(50, 110), 1);
}

TEST_F(ButtonTest, ATapBetweenTwoIsForTheNearerOne)
{
    // Only clicks on the right button are counted.
    const auto left = make<GUIButton>(gallery.root), right = listenTo(make<GUIButton>(gallery.root));
    for (const auto& button : {left, right})
        button->setSize(100, 30);
    left->move(100, 100);
    right->move(210, 100);
    // The rims of both cover the gap from 200 to 210, and reach 2 points into the other button. It doesn't matter which
    // one was made first, or whether the left one waits for an answer.
    for (const bool bWaits : {false, true}) {
        if (bWaits)
            left->disableLoading();
        for (int i = 0; i < 2; ++i) {
            EXPECT_EQ(clicksAt(199, 110), 0) << bWaits;
            EXPECT_EQ(clicksAt(203, 110), 0) << bWaits;
            EXPECT_EQ(clicksAt(207, 110), 1) << bWaits;
            right->getAnchor()->parent()->swapChildren(left->getAnchor(), right->getAnchor());
        }
    }
}

TEST_F(ButtonTest, MakesRoomForItsIconOnce)
{
    const auto button = make<GUIButton>(gallery.root, BuildAtOnce);
    // The icon is a square at the right, lower than the button by its margin. The label has the rest.
    constexpr double Width = 140, Height = 28, IconMargin = 8, TextMargin = 4;
    button->addIcon(u"icons/feet.swf"_s);
    constexpr double IconSize = Height - IconMargin, IconX = Width - IconMargin - IconSize;
    EXPECT_EQ(button->imgIcon()->width(), IconSize);
    EXPECT_EQ(button->imgIcon()->x(), IconX);
    EXPECT_EQ(button->txtLabel()->width(), IconX - 2 * TextMargin);
    EXPECT_GT(button->getContent()->childIndex(button->txtLabel()),
              button->getContent()->childIndex(button->imgIcon()));
    // Another icon only changes the picture, whatever side it names.
    button->addIcon(u"icons/events.swf"_s, u"left"_s);
    EXPECT_EQ(button->imgIcon()->x(), IconX);
    EXPECT_EQ(button->imgIcon()->sImage(), u"icons/events.swf");
}

TEST_F(ButtonTest, IconAndLabelStayInTheMiddleTogether)
{
    const auto button = make<GUI_KQ_Button>(gallery.root, BuildAtOnce);
    button->addIcon(u"icons/cardslot.swf"_s, GUI_Enum_Alignment::CENTER);
    for (const QString& label : {u"+ 3"_s, u"+ 1200"_s, u"+ 12"_s}) {
        button->setLabel(label);
        const double nRight = button->txtLabel()->x() + button->txtLabel()->textWidth();
        EXPECT_NEAR(button->imgIcon()->x(), button->width() - nRight, 1) << qPrintable(label);
    }
}

TEST_F(ButtonTest, FollowsItsLabel)
{
    const auto button = make<GUIButton>(gallery.root, BuildAtOnce);
    button->styleGUIButton()->bIsAutoSized = true;
    const QString sLong = u"Confirm the transfer of all players"_s;
    button->setLabel(sLong);
    constexpr double Margin = 4;
    EXPECT_EQ(button->width(), GUIText::calcTextWidth(sLong, button->txtLabel()->styleGUIText()) + 2 * Margin);
    EXPECT_EQ(button->txtLabel()->getTextLineByIndex(0)->x(), 0);
    // The origin is the button's middle, so its left edge has stayed at 0.
    EXPECT_EQ(button->localToGlobal({}).x(), button->width() / 2);
    button->setLabel(u"OK"_s);
    EXPECT_LT(button->width(), 40);
}

TEST_F(ButtonTest, ALayerStaysDisabledWhenItGrows)
{
    const auto layer = listenTo(make<GUIClickLayer>(gallery.root));
    layer->setSize(50, 50);
    EXPECT_EQ(clicksAt(45, 45), 1);
    layer->disable(u"Not yet"_s);
    layer->resize(200, 100);
    EXPECT_FALSE(layer->bEnabled());
    layer->enable();
    EXPECT_EQ(clicksAt(190, 90), 1);
    EXPECT_EQ(clicksAt(210, 50), 0);
}

TEST_F(ButtonTest, KeepsItsLabelWhileItWaits)
{
    const auto button = make<GUIButton>(gallery.root, BuildAtOnce);
    button->setLabel(u"Buy"_s);
    button->disableLoading();
    EXPECT_TRUE(gallery.driver.sees(u"Buy"_s));
    EXPECT_TRUE(button->loadingIcon()->visible());
    button->disable(u"Not enough money"_s);
    EXPECT_FALSE(button->loadingIcon()->visible());
}

TEST_F(ButtonTest, AnArrowRefusesAnUnknownShape)
{
    const auto arrow = make<GUIArrowButton>(gallery.root);
    arrow->styleGUIArrowButton()->sGeometry = u"star"_s;
    EXPECT_THROW(arrow->setSize(40, 40), Error);
}

TEST(ButtonGallery, Buttons)
{
    Gallery gallery(0xD0D0D0);
    const auto add = [&](const QString& caption, const QString& sLabel, auto&& change, double w = 140, double h = 28) {
        const auto button = make<GUIButton>(gallery.place(caption, w, h));
        button->setSize(w, h);
        button->setLabel(sLabel);
        change(*button);
    };
    const QString sIcon = u"icons/checkmark_off.swf"_s;
    add(u"plain"_s, u"Save"_s, [](GUIButton&) {});
    add(u"pressed"_s, u"Save"_s,
        [](GUIButton& button) { button.dispatchEvent(PointerEvent(PointerEvent::MOUSE_DOWN, {}, false)); });
    add(u"disabled"_s, u"Save"_s, [](GUIButton& button) { button.disable(); });
    add(u"highlighted"_s, u"Save"_s, [](GUIButton& button) {
        button.styleGUIButton()->colorDescrBG.nColor = 0x405060;
        button.redraw();
        button.highlight();
    });
    add(u"waiting"_s, u"Save"_s, [](GUIButton& button) { button.disableLoading(); });
    add(u"long text, cut"_s, u"Confirm the transfer of all players"_s, [](GUIButton&) {});
    add(u"right to left"_s, u"حفظ التشكيلة"_s, [](GUIButton&) {});
    for (const QString& sAlign : {u"left"_s, u"right"_s, u"center"_s})
        add(u"icon "_s + sAlign, sAlign == u"center" ? QString() : u"Squad"_s,
            [&](GUIButton& button) { button.addIcon(sIcon, sAlign); });
    for (const QString& sAlign : {u"top"_s, u"bottom"_s})
        add(
            u"icon "_s + sAlign, u"Squad"_s,
            [&](GUIButton& button) {
                button.styleGUIButton()->nIconMargin = 30;
                button.addIcon(sIcon, sAlign);
            },
            80, 60);
    add(u"selected"_s, u"Squad"_s, [](GUIButton& button) {
        button.styleGUIButton()->colorDescrBG.nColor = 0x90A0B0;
        button.redraw();
        button.setSelectionState(true);
    });
    make<GUIWindowCloseButton>(gallery.place(u"close"_s, 40, 40));
    for (const QString& sDirection : {u"left"_s, u"right"_s, u"up"_s, u"down"_s}) {
        const auto arrow = make<GUIArrowButton>(gallery.place(sDirection, 40, 40));
        arrow->styleGUIArrowButton()->sDirection = sDirection;
        arrow->styleGUIArrowButton()->sGeometry =
            sDirection == u"up" || sDirection == u"down" ? u"rect"_s : u"circle"_s;
        arrow->setSize(40, 40);
    }
    gallery.driver.wait(1);
    gallery.shot(u"buttons"_s);
}
