#include "elements/userInputFields/GUIUserInputPassword.h"

#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Counts the taps on the eye.
struct Owner : Object {
    void onAction() { ++nActions; }
    int nActions = 0;
};

} // namespace

TEST(UserInputPasswordTest, TheEyeShowsThePassword)
{
    Gallery gallery;
    const auto owner = make<Owner>();
    const auto password = make<GUIUserInputPassword>(gallery.root);
    // The eye is a button that shows and hides the password.
    password->styleGUIUserInputPassword()->sVisibilityMode = u"button"_s;
    password->addEventListener(ElementEvent::ACTION_EVENT, {owner.get(), &Owner::onAction});
    password->move(100, 200);
    password->setSize(200);
    password->setInput(u"kickoff"_s);
    const QString sStars(7, u'*');
    EXPECT_TRUE(gallery.driver.sees(sStars));

    // To the right of the field.
    const QPointF eye(310, 230);
    password->disable();
    gallery.driver.tap(eye);
    EXPECT_TRUE(gallery.driver.sees(sStars));
    password->enable();
    gallery.driver.tap(eye);
    EXPECT_TRUE(gallery.driver.sees(u"kickoff"_s));
    EXPECT_EQ(owner->nActions, 1);
    gallery.driver.tap(eye);
    EXPECT_TRUE(gallery.driver.sees(sStars));
}

TEST(UserInputPasswordGallery, PasswordFields)
{
    Gallery gallery(0xF0F0F0);
    Style::TEXT_DIRECTION(u"ltr"_s);
    GLocale::setLangString(u"label_security_no"_s, u"Not safe yet"_s);
    GLocale::setLangString(u"label_security_low"_s, u"Fairly safe"_s);
    GLocale::setLangString(u"label_security_med"_s, u"Safe"_s);
    // The eye is a "button", only a picture ("on"), or not there ("off").
    const auto add = [&](const QString& caption, const QString& sVisibilityMode, auto&& change) {
        const auto field = make<GUIUserInputPassword>(gallery.place(caption, 280, 80));
        StyleGUIUserInputPassword& style = *field->styleGUIUserInputPassword();
        style.bShowIcon = style.bShowCheckIcons = style.bShowStateText = style.bShowErrorHighlighting = true;
        style.bShowSecurityLevel = true;
        style.sVisibilityMode = sVisibilityMode;
        field->move(0, 14);
        field->setSize(240);
        field->initData({.sIcon = u"icons/registration_passwort.swf"_s, .sLabel = u"Password"_s});
        field->setInput(u"kickoff"_s);
        change(*field);
    };
    for (quint32 nLevel = 0; nLevel < 4; ++nLevel) {
        add(u"level %1"_s.arg(nLevel), nLevel % 2 ? u"on"_s : u"button"_s, [&](GUIUserInputPassword& field) {
            const bool bAsStars = nLevel < 2;
            field.changePasswordMode(bAsStars);
            field.showPasswordQuality(nLevel);
            field.showSuccess();
        });
    }
    add(u"error"_s, u"button"_s, [](GUIUserInputPassword& field) { field.showError(u"At least 8 characters"_s); });
    add(u"disabled"_s, u"button"_s, [](GUIUserInputPassword& field) { field.disable(); });
    add(u"without an eye"_s, u"off"_s, [](GUIUserInputPassword&) {});
    gallery.driver.wait(1);
    gallery.shot(u"password fields"_s);
}
