#include "container/GUIDarkContent.h"
#include "controls/GUI_KQ_CheckBox.h"
#include "controls/GUI_KQ_Spinner.h"
#include "controls/GUI_KQ_Stepper.h"
#include "controls/GameLook.h"
#include "core/ComponentFactory.h"
#include "core/events/ElementEvent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct GameControlsTest : testing::Test {
    GameControlsTest() { initGameLook(); }
    Gallery gallery{0xF0F0F0};
};

} // namespace

TEST_F(GameControlsTest, CheckBoxes)
{
    const auto add = [&](const QString& caption) {
        const Ref<GUICheckBox> box = ComponentFactory::createCheckBox(gallery.place(caption, 140, 20), true);
        box->setLabel(u"Remember me"_s);
        return box;
    };
    const auto plain = add(u"plain"_s);
    add(u"checked"_s)->select();
    const auto disabled = add(u"disabled"_s);
    disabled->disable();
    const auto checked = add(u"checked, disabled"_s);
    checked->select();
    checked->disable();
    gallery.driver.wait(1);
    gallery.shot(u"check boxes of the game"_s);

    EXPECT_EQ(plain->width(), 16);
    const QRgb enabled = gallery.pixel(plain->getContent(), 8, 8);
    EXPECT_EQ(enabled, 0xFF878787u);
    EXPECT_GT(qGray(gallery.pixel(disabled->getContent(), 8, 8)), 0xC0);
    disabled->enable();
    EXPECT_EQ(gallery.pixel(disabled->getContent(), 8, 8), enabled);
}

TEST_F(GameControlsTest, Steppers)
{
    const auto add = [&](const QString& caption, int nItems) {
        const Ref<GUIStepper> stepper = ComponentFactory::createStepper(gallery.place(caption, 140, 20), true);
        for (int i = 0; i < nItems; ++i)
            stepper->addItem(make<ItemDataLabel>(i ? u"Northport"_s : u"All matches"_s));
        return stepper;
    };
    const auto plain = add(u"plain"_s, 2);
    add(u"second item"_s, 2)->selectItemAt(1);
    add(u"empty"_s, 0);
    add(u"disabled"_s, 2)->disable();
    gallery.driver.wait(1);
    gallery.shot(u"steppers of the game"_s);
    EXPECT_EQ(plain->width(), 140);
    EXPECT_EQ(plain->height(), 20);
    gallery.driver.tap(plain->getContent()->localToGlobal({128, 10}));
    EXPECT_EQ(plain->getSelectedIndex(), 1);
}

TEST_F(GameControlsTest, Spinners)
{
    struct Owner : Object {
        void onChange() { ++nChanges; }
        int nChanges = 0;
    };
    const auto owner = make<Owner>();
    const Ref<GUISpinner> wheel = ComponentFactory::createSpinner(gallery.place(u"spinner"_s, 200, 110));
    wheel->setSize(200, 110);
    wheel->addItemColumn(u"name"_s);
    for (int i = 0; i < 10; ++i)
        wheel->addItem(make<ItemData>(Value::record({{u"name"_s, u"Country %1"_s.arg(i)}})));
    wheel->selectItemAt(1);
    wheel->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
    const auto spot = [&](double y) { return wheel->getContent()->localToGlobal({100, y}); };
    const auto highlighted = [&] {
        QString rows;
        // The outer ones are dark by themselves.
        for (int i = 1; i < 4; ++i)
            rows += qGray(gallery.pixel(wheel->getContent(), 180, 11 + 22 * i)) < 0xE0 ? u'x' : u'-';
        return rows;
    };
    gallery.driver.wait(1);
    EXPECT_EQ(highlighted(), u"-x-");

    gallery.driver.tap(spot(99));
    EXPECT_EQ(wheel->getSelectedIndex(), 3);
    EXPECT_EQ(owner->nChanges, 1);
    gallery.driver.wait(2);
    EXPECT_EQ(highlighted(), u"-x-");
    gallery.shot(u"spinner of the game"_s);

    gallery.driver.tap(spot(55));
    gallery.driver.wait(2);
    EXPECT_EQ(highlighted(), u"-x-");
    EXPECT_EQ(owner->nChanges, 1);

    // A touch that turns the wheel is no tap.
    gallery.driver.drag(spot(99), spot(77));
    gallery.driver.wait(2);
    EXPECT_EQ(wheel->getSelectedIndex(), 4);
    EXPECT_EQ(highlighted(), u"-x-");

    // It goes round.
    wheel->selectItemAt(0);
    gallery.driver.wait(1);
    gallery.driver.tap(spot(11));
    EXPECT_EQ(wheel->getSelectedIndex(), 8);
}
