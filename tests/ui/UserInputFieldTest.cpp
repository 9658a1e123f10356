#include "elements/userInputFields/GUIUserInputField.h"

#include "core/events/ElementEvent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onEvent(const Event& event) { sLog += event.type() + u' '; }
    QString taken() { return std::exchange(sLog, {}).trimmed(); }
    QString sLog;
};

void showEverything(StyleGUIUserInputField& style)
{
    style.bShowIcon = style.bShowCheckIcons = style.bShowStateText = style.bShowErrorHighlighting = true;
}

class UserInputFieldTest : public testing::Test {
protected:
    UserInputFieldTest()
    {
        Style::TEXT_DIRECTION(u"ltr"_s);
        showEverything(*field->styleGUIUserInputField());
        for (const QString& sType : {u"changeEvent"_s, u"errorEvent"_s, u"onEnter"_s})
            field->addEventListener(sType, {owner.get(), &Owner::onEvent});
        field->move(100, 400);
        field->setSize(240);
        field->initData({.sLabel = u"Manager name"_s, .sHint = u"Robin"_s});
    }
    // Taps the field, types into the window that opens for it, and closes that by the return key.
    void type(const QString& sText)
    {
        gallery.driver.tap(QPointF(200, 410));
        gallery.driver.type(sText + u'\n');
    }
    bool sees(const QString& sText) const { return gallery.driver.sees(sText); }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUIUserInputField> field = make<GUIUserInputField>(gallery.root);
};

} // namespace

TEST_F(UserInputFieldTest, ShowsWhatCameOfTheCheck)
{
    field->clearState();
    EXPECT_EQ(owner->taken(), QString());

    field->showError(u"Too short"_s);
    EXPECT_TRUE(field->bInErrorState() && sees(u"Too short"_s));
    EXPECT_EQ(owner->taken(), u"errorEvent");
    // The same error once more keeps its text and tells nothing.
    field->showError();
    EXPECT_TRUE(sees(u"Too short"_s));
    EXPECT_EQ(owner->taken(), QString());

    // The same event tells that the error is over.
    field->clearState();
    EXPECT_TRUE(field->bInNormalState());
    EXPECT_FALSE(sees(u"Too short"_s));
    EXPECT_EQ(owner->taken(), u"errorEvent");
    field->showSuccess(u"Free"_s);
    EXPECT_TRUE(field->bInSuccessState() && sees(u"Free"_s));
}

TEST_F(UserInputFieldTest, TypingEndsTheStateWhereTheOwnerWantsIt)
{
    field->showError(u"Too short"_s);
    owner->taken();
    type(u"Ro"_s);
    EXPECT_EQ(owner->taken(), u"changeEvent");
    EXPECT_TRUE(field->bInErrorState());

    field->styleGUIUserInputField()->bClearStateOnChange = true;
    type(u"b"_s);
    EXPECT_EQ(owner->taken(), u"errorEvent changeEvent");
    EXPECT_TRUE(field->bInNormalState());
    EXPECT_EQ(field->getInput(), u"Rob");
    field->setInput(u"Robin"_s);
    EXPECT_EQ(owner->taken(), QString());
}

TEST_F(UserInputFieldTest, TellsOfTheReturnKeyAfterTyping)
{
    // No input has the focus yet.
    gallery.driver.type(u"\n"_s);
    EXPECT_EQ(owner->taken(), QString());
    // The return key that closes the window for typing does nothing else.
    type(u"Robin"_s);
    EXPECT_EQ(owner->taken(), u"changeEvent");
    // Now letters change nothing. The input keeps the focus, and hears the return key.
    gallery.driver.type(u"x"_s);
    EXPECT_EQ(owner->taken(), QString());
    gallery.driver.type(u"\n"_s);
    EXPECT_EQ(owner->taken(), u"onEnter");
}

TEST_F(UserInputFieldTest, TheWindowBearsTheLabelOrATitleOfItsOwn)
{
    // Opens the window in which the player types.
    field->setFocus();
    EXPECT_TRUE(sees(u"MANAGER NAME"_s));
    gallery.driver.type(u"\n"_s);
    field->initData({.sLabel = u"Name"_s, .sTitle = u"Who are you?"_s});
    field->setFocus();
    EXPECT_TRUE(sees(u"WHO ARE YOU?"_s));
}

TEST(UserInputFieldGallery, UserInputFields)
{
    Gallery gallery(0xF0F0F0);
    Style::TEXT_DIRECTION(u"ltr"_s);
    const auto add = [&](const QString& caption, auto&& change) {
        const auto field = make<GUIUserInputField>(gallery.place(caption, 240, 80));
        showEverything(*field->styleGUIUserInputField());
        field->move(0, 14);
        field->setSize(240);
        field->initData({.sIcon = u"icons/top_manager.swf"_s, .sLabel = u"Manager name"_s, .sHint = u"Robin"_s});
        change(*field);
        return field;
    };
    add(u"empty"_s, [](GUIUserInputField&) {});
    add(u"filled"_s, [](GUIUserInputField& field) { field.setInput(u"Robin"_s); });
    add(u"error"_s, [](GUIUserInputField& field) {
        field.setInput(u"Ro"_s);
        field.showError(u"At least 3 characters"_s);
    });
    add(u"long error"_s, [](GUIUserInputField& field) {
        field.setInput(u"Robin of the Northern Shore"_s);
        field.showError(u"Somebody else has this name already. Please choose another one."_s);
    });
    add(u"success"_s, [](GUIUserInputField& field) {
        field.setInput(u"Robin"_s);
        field.showSuccess();
    });
    add(u"success with a text"_s, [](GUIUserInputField& field) {
        field.setInput(u"Robin"_s);
        field.showSuccess(u"This name is yours"_s);
    });
    add(u"disabled"_s, [](GUIUserInputField& field) {
        field.setInput(u"Robin"_s);
        field.disable();
    });
    const auto plain = make<GUIUserInputField>(gallery.place(u"the input alone"_s, 240, 80));
    plain->setSize(240);
    plain->initData({.sLabel = u"Voucher"_s, .sHint = u"ABCD-1234"_s});
    const auto typed = add(u"typing"_s, [](GUIUserInputField&) {});
    gallery.driver.wait(1);
    gallery.shot(u"user input fields"_s);
    typed->setFocus();
    gallery.driver.type(u"Ro"_s);
    gallery.driver.wait(1);
    gallery.driver.shot(u"user input fields, typing"_s);
}
