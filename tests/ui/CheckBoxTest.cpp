#include "core/ui/controls/GUICheckBox.h"

#include "core/events/ElementMouseEvent.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/controls/GUIRadioButtonBox.h"
#include "core/ui/text/GUIText.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onEvent(const ElementEvent&) { ++nEvents; }
    int taken() { return std::exchange(nEvents, 0); }
    int nEvents = 0;
};

class CheckBoxTest : public testing::Test {
protected:
    CheckBoxTest()
    {
        ComponentFactory::init({.checkBox = classOf<GUICheckBox>()});
        box->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onEvent});
        box->move(100, 100);
    }
    int tap(double x, double y)
    {
        gallery.driver.tap(QPointF(x, y));
        return owner->taken();
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUICheckBox> box = make<GUICheckBox>(gallery.root);
};

struct GUISmallBox : GUICheckBox {
    using GUICheckBox::GUICheckBox;
    void init() override
    {
        GUICheckBox::init();
        _width = _height = 16;
    }
};

} // namespace

TEST_F(CheckBoxTest, ATapChangesIt)
{
    box->setSize();
    // A finger may miss the box by 12 points to its left. Only a label widens the area that it can hit.
    EXPECT_EQ(tap(89, 95), 1);
    EXPECT_TRUE(box->bIsSelected());
    EXPECT_EQ(tap(200, 114), 0);
    box->setLabel(u"Remember me"_s);
    // The box is 28 wide, and a margin of 8 follows.
    EXPECT_EQ(box->txtLabel()->getPosition().x(), 36);
    EXPECT_EQ(tap(136 + box->txtLabel()->width(), 114), 1);
    EXPECT_FALSE(box->bIsSelected());
    box->select();
    EXPECT_EQ(owner->taken(), 0);
    // The second flag has the owner told.
    box->select(true, true);
    EXPECT_EQ(owner->taken(), 1);
}

TEST_F(CheckBoxTest, StaysDisabledWhenItIsLabelled)
{
    box->setSize();
    for (const QString& sReason : {QString(), u"Only for managers"_s}) {
        box->disable(sReason);
        box->setLabel(u"Train twice a day"_s);
        EXPECT_EQ(tap(114, 114), 0);
        box->enable();
        EXPECT_EQ(tap(114, 114), 1);
    }
}

TEST_F(CheckBoxTest, OneBoxOfARadioBoxIsChecked)
{
    ComponentFactory::init({.checkBox = classOf<GUISmallBox>()});
    const auto radio = make<GUIRadioButtonBox>(gallery.root);
    radio->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onEvent});
    radio->setSize();
    for (const QString& sLabel : {u"one"_s, u"two"_s, u"three"_s})
        radio->addItem(make<ItemDataLabel>(sLabel));
    // Three boxes of 16 points share a width of 300, and the second one stands in its middle. Above them lie a margin
    // of 8, and 6 more since there is room for boxes of 28.
    EXPECT_EQ(radio->getCheckBoxAt(1)->getPosition(), QPointF(142, 14));
    EXPECT_THROW(radio->addItem(make<ItemData>()), Error);

    const auto checked = [&] {
        QString result;
        for (int i = 0; GUICheckBox* one = radio->getCheckBoxAt(i); ++i)
            result += one->bIsSelected() ? u'x' : u'-';
        return result;
    };
    // A second tap on the same box leaves it checked.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(tap(150, 22), 1);
        EXPECT_EQ(checked(), u"-x-");
        EXPECT_EQ(radio->getSelectedIndex(), 1);
    }
    radio->selectItemAt(0);
    EXPECT_EQ(owner->taken(), 1);
    EXPECT_EQ(checked(), u"x--");
    // Chooses none, and tells nobody.
    radio->selectItemAt(-1, false);
    EXPECT_EQ(owner->taken(), 0);
    EXPECT_EQ(checked(), u"---");
}

TEST(CheckBoxGallery, CheckBoxes)
{
    ComponentFactory::init({.checkBox = classOf<GUICheckBox>()});
    Gallery gallery;
    const auto add = [&](const QString& caption, bool bRadio, auto&& change, const QString& sPlacement = u"right"_s) {
        const auto box = make<GUICheckBox>(gallery.place(caption, 140, 60));
        box->styleGUICheckBox()->bRadioButtonStyle = bRadio;
        box->styleGUICheckBox()->sLabelPlacement = sPlacement;
        box->move(sPlacement == u"right" ? 0 : 60, 20);
        box->setSize();
        box->setLabel(u"Remember me"_s);
        change(*box);
    };
    const auto plain = [](GUICheckBox&) {};
    for (const bool bRadio : {false, true}) {
        add(u"plain"_s, bRadio, plain);
        add(u"checked"_s, bRadio, [](GUICheckBox& box) { box.select(); });
        add(u"disabled"_s, bRadio, [](GUICheckBox& box) { box.disable(); });
        add(u"checked, disabled"_s, bRadio, [](GUICheckBox& box) {
            box.select();
            box.disable();
        });
    }
    for (const QString& sPlacement : {u"left"_s, u"top"_s, u"bottom"_s, u"topRight"_s})
        add(sPlacement, false, plain, sPlacement);

    ComponentFactory::init({.checkBox = classOf<GUISmallBox>()});
    for (const bool bVertical : {false, true}) {
        const auto radio = make<GUIRadioButtonBox>(gallery.place(u"radio box"_s, 300, 100));
        radio->styleGUIRadioButtonBox()->bVertical = bVertical;
        radio->styleGUIRadioButtonBox()->bDrawBackground = true;
        radio->setSize(300, 80);
        for (const QString& sLabel : {u"one"_s, u"two"_s, u"three"_s})
            radio->addItem(make<ItemDataLabel>(sLabel));
        radio->selectItemAt(1);
    }
    gallery.shot(u"check boxes"_s);
}
