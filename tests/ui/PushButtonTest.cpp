/*
 * Taps and swipes push buttons and checks the states they report, then how outer labels widen
 * them. Buttons from the fixture share one listener, which notes the states in the order of the
 * events, so a single sequence can cover two switches. The last test has no expectations: it draws
 * each variant switched on and off for a picture.
 */
#include "elements/pushButton/GUIPushButton.h"

#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    // The state is read during the event, so the new one is noted and not the one before the
    // touch.
    void onChange(const ElementEvent& event) { aStates.push_back(as<GUIPushButton>(event.element())->bIsSelected()); }
    std::vector<bool> aStates;
};

class PushButtonTest : public testing::Test {
protected:
    PushButtonTest() { initGameLook(); }
    // The setting is static and would stay on for later tests. Resetting it here works even if a
    // test ends early.
    ~PushButtonTest() override { Settings::bHasEffects = false; }

    // The gallery reserves 80 more than the switch is wide, which leaves room for labels beside
    // it: two of them need 78 in the test below.
    Ref<GUIPushButton> place(const QString& caption, double w = 100, double h = 35)
    {
        const auto button = make<GUIPushButton>(gallery.place(caption, w + 80, h));
        button->setSize(w, h);
        button->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
        return button;
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(PushButtonTest, ATouchChangesItOnce)
{
    const auto wide = place(u"wide"_s, 500), button = place(u"switch"_s);
    EXPECT_TRUE(button->bIsSelected());
    gallery.driver.tap(button);
    EXPECT_EQ(owner->aStates, (std::vector{false}));
    // A swipe in either direction changes the switch, whether the finger leaves it or not.
    gallery.driver.swipe(button, 1);
    gallery.driver.swipe(button, -1);
    gallery.driver.swipe(wide, 1);
    gallery.driver.swipe(wide, -1);
    gallery.driver.tap(wide);
    // After the first tap the button goes on and off again by its two swipes. The wide one starts
    // on, so its swipes give off and on, and its tap gives off.
    EXPECT_EQ(owner->aStates, (std::vector{false, true, false, false, true, false}));
    gallery.driver.tap(button);
    EXPECT_TRUE(button->bIsSelected());

    button->disable();
    // Starts a new count, so the size checked at the end covers only what comes after disabling.
    owner->aStates.clear();
    gallery.driver.tap(button);
    gallery.driver.swipe(button, 1);
    EXPECT_TRUE(button->bIsSelected());
    // With the second flag the owner is told each time, also of what is nothing new.
    button->select(false, true);
    button->select(false, true);
    // Disabling stops touches but not select(), and the second call is reported although the state
    // was false already.
    EXPECT_EQ(owner->aStates, (std::vector{false, false}));
    button->enable();
    button->stylePushButton()->bDispatchOnSelect = false;
    gallery.driver.tap(button);
    EXPECT_TRUE(button->bIsSelected());
    // The tap still turned the switch on. Only the event is held back, so the count stays at the
    // two from before.
    EXPECT_EQ(owner->aStates.size(), 2);
}

TEST_F(PushButtonTest, GrowsByTheLabelsBesideIt)
{
    const auto button = place(u"switch"_s);
    button->setOuterTextLabels(u""_s, u"DE"_s);
    // The label takes 25 pixels, 14 away from the switch. An empty text changes nothing.
    EXPECT_EQ(button->width(), 139);
    // Empty texts do not remove a label either: "DE" stays, and the width remains 100 + 14 + 25 =
    // 139.
    button->setOuterTextLabels(u""_s, u""_s);
    EXPECT_EQ(button->width(), 139);
    button->setOuterTextLabels(u"EN"_s);
    // The label on the other side adds the same again, 139 + 14 + 25 = 178, and leaves "DE" in
    // place.
    EXPECT_EQ(button->width(), 178);
    EXPECT_EQ(button->height(), 35);
}

TEST_F(PushButtonTest, Pictures)
{
    using Button = GUIPushButton;
    const Rgb green = UtilsColor::COLOR_KQ_GREEN, grey = UtilsColor::COLOR_GRAY_MIDDLE;
    // The change runs before select(), so the content for both states is there when the state is
    // chosen.
    const auto forAll = [&](const std::function<void(Button*)>& change, const QString& caption, double w, double h) {
        for (const bool bOn : {true, false}) {
            const auto button = place(caption + (bOn ? u", on"_s : u", off"_s), w, h);
            change(button);
            button->select(bOn);
        }
    };
    constexpr bool ReplacesOthers = true;
    const auto remember = [&](Button* button) {
        button->addContent(Button::ColorLayer{{green}}, Button::ColorLayer{{grey}});
        // The colour was added just before. Without the negated flag the icon would take its place
        // instead of lying on top.
        button->addContent(Button::IconLayer{u"icons/checkmark_on.swf"_s, 15, 15, 1, 0xFFFFFF},
                           Button::IconLayer{u"icons/registration_remember.swf"_s, 15, 15, 1, 0xFFFFFF},
                           !ReplacesOthers);
    };
    const auto language = [&](Button* button) {
        button->stylePushButton()->styleGUITextLabel->nColor = 0xFFFFFF;
        button->addContent(Button::FlagLayer{u"flags/de.swf"_s, 1}, Button::FlagLayer{u"flags/de.swf"_s, 0.5});
        button->setOuterTextLabels(u""_s, u"DE"_s);
    };
    forAll([](Button*) {}, u"plain"_s, 100, 35);
    forAll(remember, u"remember"_s, 75, 25);
    forAll(
        [&](Button* button) {
            remember(button);
            // The state is chosen after this call. That works because select() also acts on a
            // disabled button, so both pictures differ.
            button->disable();
        },
        u"disabled"_s, 75, 25);
    forAll(language, u"language"_s, 100, 35);
    forAll(
        [&](Button* button) {
            button->addContent(Button::ColorLayer{{0xAA0000, 0xFFFFFF, 0x0000AA}},
                               Button::ColorLayer{{0xAA0000, 0xFFFFFF, 0x0000AA}, 1, Button::LAYER_V_ORIENTATION});
            button->stylePushButton()->styleGUITextLabel->nColor = 0x333333;
            button->setButtonTextLabel(u"Shirt"_s);
            button->setInnerTextLabels(u"on"_s, u"off"_s);
        },
        u"stripes"_s, 100, 35);
    // Switched on only after the variants above were placed, so this last pair alone is built with
    // effects.
    Settings::bHasEffects = true;
    forAll(remember, u"with effects"_s, 100, 35);
    gallery.driver.wait(2);
    gallery.shot(u"push-buttons"_s);
}
