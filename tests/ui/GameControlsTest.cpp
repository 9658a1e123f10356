/*
 * Builds the game's styled check boxes, buttons, stepper and spinner in a gallery and checks them
 * by their pixels and their answers to taps. The fixture owns the gallery and sets up the look
 * before a test makes its first control. Where a test shows several states side by side, it waits
 * for them to settle, takes one shot of them all, and then examines the few controls it has kept
 * hold of. The others are there for the picture alone.
 */
#include "core/events/ElementMouseEvent.h"
#include "core/style/ComponentFactory.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUICheckBoxStatistic.h"
#include "look/controls/GUICheckBoxVisibility.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUIDarkContent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct GameControlsTest : testing::Test {
    GameControlsTest() { initGameLook(); }

    template <class Button>
    void addButton(const QString& caption, double w, double h)
    {
        make<Button>(gallery.place(caption, w, h))->setSize(w, h);
    }

    Gallery gallery{0xF0F0F0};
};

} // namespace

TEST_F(GameControlsTest, ACheckBoxThatIsOffIsPaler)
{
    const auto add = [&](const QString& caption) {
        const Ref<GUICheckBox> box = ComponentFactory::createCheckBox(gallery.place(caption, 140, 20), BuildAtOnce);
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

    // The place is 140 wide and the box has a label, yet it reports a width of 16. The point (8,
    // 8) read below therefore lies halfway across it.
    EXPECT_EQ(plain->width(), 16);
    const QRgb enabled = gallery.pixel(plain->getContent(), 8, 8);
    EXPECT_EQ(enabled, 0xFF878787u);
    EXPECT_GT(qGray(gallery.pixel(disabled->getContent(), 8, 8)), 0xC0);
    disabled->enable();
    EXPECT_EQ(gallery.pixel(disabled->getContent(), 8, 8), enabled);
}

TEST_F(GameControlsTest, AButtonThatIsOffCanBeRead)
{
    const auto button = make<GUI_KQ_Button>(gallery.place(u"off"_s, 140, 40));
    button->setSize();
    button->setLabel(u"SAVE"_s);
    // Returns by how much the letters are darker than the button's face.
    const auto letters = [&] {
        // Each call waits first, so a change of state made just before it has reached the picture.
        gallery.driver.wait(1);
        const GUIText& label = *button->txtLabel();
        // The letters stand in the middle of a label that may be wider than they are. With a label
        // of 140 and a text of 40 the rectangle starts at 50. It is in the coordinates of the
        // whole picture, which is cut with it next.
        const QRectF box = label.rectTo(
            nullptr, {(label.width() - label.textWidth()) / 2, 0, double(label.textWidth()), label.textHeight()});
        const QImage picture = gallery.driver.picture().copy(box.toAlignedRect());
        // Starts at the lightest grey, so a pixel can only lower it. If the cut were empty, the
        // result would be zero or less, which the check for more than 40 would not let through.
        int nDarkest = 255;
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x)
                nDarkest = std::min(nDarkest, qGray(picture.pixel(x, y)));
        // The face is read 8 from the left edge at half height. A face of 200 with letters of 100
        // gives 100; with letters lighter than the face, the darkest pixel is about the face
        // itself and the result is near 0.
        return qGray(gallery.pixel(button->getContent(), 8, button->height() / 2)) - nDarkest;
    };
    // A button has light letters on a dark face; while it is off, dark letters on a light one.
    EXPECT_LT(letters(), 20);
    button->disable();
    EXPECT_GT(letters(), 40);
    button->enable();
    EXPECT_LT(letters(), 20);
}

TEST_F(GameControlsTest, AColouredCheckBoxHasItsColourWhileItIsSelected)
{
    struct Owner : Object {
        void onClick() { ++nClicks; }
        int nClicks = 0;
    };
    const auto owner = make<Owner>();
    GLocale::setLangString(u"label_visibility"_s, u"Visible"_s);
    const auto role = [&](const QString& caption, Rgb iconColor) {
        const auto box = make<GUICheckBoxRoles>(gallery.place(caption, 100, 20));
        box->iconSource(u"icons/feet.swf"_s);
        box->styleGUICheckBoxRoles()->iconColor = iconColor;
        // The highlight has a single colour, which the check below finds again as the opaque pixel
        // 0xFFE2BC05.
        box->styleGUICheckBoxRoles()->colorGradHighlight = {{0xE2BC05}, {1}, {0}};
        box->setSize();
        return box;
    };
    const auto plain = role(u"role"_s, UtilsColor::COLOR_WHITE);
    role(u"role, selected"_s, UtilsColor::COLOR_WHITE)->select();
    const auto tinted = role(u"role, tinted"_s, UtilsColor::COLOR_GRAY_DARK);
    tinted->select();
    role(u"role, disabled"_s, UtilsColor::COLOR_WHITE)->disable();
    make<GUICheckBoxVisibility>(gallery.place(u"hidden"_s, 100, 20))->setSize(18, 18);
    const auto eye = make<GUICheckBoxVisibility>(gallery.place(u"visible"_s, 100, 20));
    eye->setSize(18, 18);
    eye->select();
    const auto series = make<GUICheckBoxStatistic>(gallery.place(u"series"_s, 100, 20), BuildAtOnce);
    series->setLabel(u"Income"_s);
    series->select();
    gallery.driver.wait(1);
    gallery.shot(u"coloured check boxes of the game"_s);

    plain->addEventListener(ElementMouseEvent::CLICK_EVENT, {owner.get(), &Owner::onClick});
    const QRgb dark = gallery.pixel(plain->getContent(), 1, 8);
    plain->select();
    EXPECT_EQ(gallery.pixel(plain->getContent(), 1, 8), 0xFFE2BC05u);
    // Selecting by code changes the look but raises no click; the tap below raises one and
    // switches the box off again.
    EXPECT_EQ(owner->nClicks, 0);
    gallery.driver.tap(plain);
    EXPECT_EQ(owner->nClicks, 1);
    EXPECT_FALSE(plain->bIsSelected());
    EXPECT_EQ(gallery.pixel(plain->getContent(), 1, 8), dark);
}

TEST_F(GameControlsTest, ASaveButtonTurnsRedWhileSomethingIsUnsaved)
{
    GLocale::setLangString(u"label_card_caps"_s, u"CARD"_s);
    GLocale::setLangString(u"label_register_caps"_s, u"REGISTER"_s);
    const auto preset = [&](const QString& caption, GUILoadSaveButton::Type type) {
        const auto button = make<GUILoadSaveButton>(gallery.place(caption, 36, 36), type);
        button->setSize();
        return button;
    };
    preset(u"load"_s, GUILoadSaveButton::TYPE_LOAD)->setSaveStatus(true);
    preset(u"load, flashing"_s, GUILoadSaveButton::TYPE_LOAD)->setFlash(true);
    const auto save = preset(u"save"_s, GUILoadSaveButton::TYPE_SAVE);
    preset(u"unsaved"_s, GUILoadSaveButton::TYPE_SAVE)->setSaveStatus(true);
    preset(u"save, disabled"_s, GUILoadSaveButton::TYPE_SAVE)->disable();
    addButton<GUIFacebookButton>(u"register"_s, 200, 32);
    addButton<GUIContextButton>(u"context"_s, 28, 28);
    addButton<GUIButtonExpand>(u"expand"_s, 20, 20);
    addButton<GUIButtonContract>(u"contract"_s, 20, 20);
    addButton<GUICheckButton>(u"accept"_s, 32, 32);
    addButton<GUIXButton>(u"discard"_s, 32, 32);
    addButton<GUIPlayCardButton>(u"play card"_s, 32, 32);
    addButton<GUIPlayCardButton>(u"play card, wide"_s, 64, 32);
    const auto labelled = make<GUIPlayCardButton>(gallery.place(u"play card, with label"_s, 120, 32));
    labelled->bLabel = true;
    labelled->setSize(120, 32);
    gallery.driver.wait(1);
    gallery.shot(u"icon buttons of the game"_s);

    // The colour of the button's face, near its upper edge.
    const auto face = [&] { return gallery.pixel(save->getContent(), 18, 4); };
    EXPECT_EQ(face(), 0xFFFFB600u);
    save->setSaveStatus(true);
    EXPECT_EQ(face(), 0xFFDD2222u);
}

TEST_F(GameControlsTest, AStepperGoesOnByATapOnItsArrow)
{
    const auto add = [&](const QString& caption, int nItems) {
        const Ref<GUIStepper> stepper = ComponentFactory::createStepper(gallery.place(caption, 140, 20), BuildAtOnce);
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
    // The arrow is hit 12 from the right edge of the 140, at half the height of 20. The tap leads
    // from the first item to the second.
    gallery.driver.tap(plain->getContent()->localToGlobal({128, 10}));
    EXPECT_EQ(plain->getSelectedIndex(), 1);
}

TEST_F(GameControlsTest, ASpinnerTurnsToTheTappedRow)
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
    // With row 1 selected the wheel shows 9, 0, 1, 2 and 3, since it goes round. The listener is
    // added after this, so nChanges starts with the first tap.
    wheel->selectItemAt(1);
    wheel->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
    // Five rows are in view, each 22 high. The selected one comes to stand in the middle.
    const auto spot = [&](double y) { return wheel->getContent()->localToGlobal({100, y}); };
    // Returns which of the rows in the middle are marked.
    const auto highlighted = [&] {
        // The middle of row i is at 11 + 22 * i, so the rows 1 to 3 are read at 33, 55 and 77. A
        // grey below 0xE0 counts as marked, and "-x-" means that the middle row alone is.
        QString rows;
        // The first and the last of the five rows are always dark, so only those between them can tell.
        for (int i = 1; i < 4; ++i)
            rows += qGray(gallery.pixel(wheel->getContent(), 180, 11 + 22 * i)) < 0xE0 ? u'x' : u'-';
        return rows;
    };
    gallery.driver.wait(1);
    EXPECT_EQ(highlighted(), u"-x-");

    // The last of the five rows in view.
    gallery.driver.tap(spot(99));
    // The view held 9, 0, 1, 2 and 3, so its last row is item 3. The index is new at once, while
    // the wheel gets the wait below to turn there.
    EXPECT_EQ(wheel->getSelectedIndex(), 3);
    EXPECT_EQ(owner->nChanges, 1);
    gallery.driver.wait(2);
    EXPECT_EQ(highlighted(), u"-x-");
    gallery.shot(u"spinner of the game"_s);

    // A tap on the selected row changes nothing.
    gallery.driver.tap(spot(55));
    gallery.driver.wait(2);
    EXPECT_EQ(highlighted(), u"-x-");
    EXPECT_EQ(owner->nChanges, 1);

    // A touch that turns the wheel is no tap.
    gallery.driver.drag(spot(99), spot(77));
    gallery.driver.wait(2);
    // The finger went up by 22, the height of one row, which takes the selection from 3 to 4. A
    // tap on the spot where it began would have led to 5.
    EXPECT_EQ(wheel->getSelectedIndex(), 4);
    EXPECT_EQ(highlighted(), u"-x-");

    // The wheel goes round.
    wheel->selectItemAt(0);
    gallery.driver.wait(1);
    // The first row in view.
    gallery.driver.tap(spot(11));
    // With item 0 in the middle the view is 8, 9, 0, 1 and 2, and its first row is item 8.
    EXPECT_EQ(wheel->getSelectedIndex(), 8);
}
