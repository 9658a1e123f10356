#include "core/events/ElementEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/controls/GUIFormField.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onEvent(const Event& event) { sLog += event.type() + u' '; }
    QString taken() { return std::exchange(sLog, {}).trimmed(); }
    QString sLog;
};

class InputFieldTest : public testing::Test {
protected:
    InputFieldTest()
    {
        Style::TEXT_DIRECTION(u"ltr"_s);
        listenTo(field);
        field->move(100, 400);
        field->styleGUIInputField()->styleGUITextInput->styleGUIText->sAlign = GUI_Enum_Alignment::RIGHT;
        field->setSize(200);
    }
    void listenTo(EventDispatcher* dispatcher)
    {
        for (const QString& sType : {u"changeEvent"_s, u"completeEvent"_s, u"focusOut"_s, u"actionEvent"_s})
            dispatcher->addEventListener(sType, {owner.get(), &Owner::onEvent});
    }
    // While the player types, a window with the text is open.
    bool isTyping() const { return Controller::spWindows()->numChildren() > 0; }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUIInputField> field = make<GUIInputField>(gallery.root);
};

} // namespace

TEST_F(InputFieldTest, HintsWhileItIsEmpty)
{
    // The field was given only a width.
    EXPECT_EQ(field->height(), 28);
    const QString sHint = u"Your name"_s;
    field->setHintText(sHint);
    EXPECT_TRUE(gallery.driver.sees(sHint));
    // A tap in the field's corner will do.
    gallery.driver.tap(QPointF(102, 402));
    gallery.driver.type(u"Ann\n"_s);
    EXPECT_EQ(owner->taken(), u"changeEvent");
    EXPECT_FALSE(gallery.driver.sees(sHint));
    field->setText({});
    EXPECT_TRUE(gallery.driver.sees(sHint));
    field->setText(u"Bob"_s);
    EXPECT_FALSE(gallery.driver.sees(sHint));
    EXPECT_EQ(owner->taken(), QString());
}

TEST_F(InputFieldTest, LooksAsBeforeWhenItIsEnabledAgain)
{
    const StyleGUIText& text = *field->styleGUIInputField()->styleGUITextInput->styleGUIText;
    // Disabling a field twice must not make it forget how it looked before.
    for (int i = 0; i < 2; ++i) {
        field->disable();
        EXPECT_EQ(owner->taken(), u"focusOut");
        // Disabled, it writes in a paler grey, and from the left.
        EXPECT_EQ(text.sAlign, u"left");
        EXPECT_EQ(text.nColor, 0x676767u);
    }
    gallery.driver.tap(field);
    EXPECT_FALSE(isTyping());
    field->enable();
    EXPECT_EQ(text.sAlign, u"right");
    EXPECT_EQ(text.nColor, 0xFFFFFFu);
    gallery.driver.tap(field);
    EXPECT_TRUE(isTyping());
}

TEST_F(InputFieldTest, AFormFieldSharesItsRoomWithALabel)
{
    const auto form = make<GUIFormField>(gallery.root, BuildAtOnce);
    listenTo(form);
    form->setLabel(u"Name"_s);
    // By itself a form field is 288 pixels wide. The input has the right half, less 4 pixels beside the label.
    EXPECT_EQ(form->width(), 288);
    EXPECT_EQ(form->getInputX(), 148);
    EXPECT_EQ(form->getInputWidth(), 140);
    // Switching the field off ends the typing, which a form field tells as "completeEvent".
    form->disable();
    EXPECT_EQ(owner->taken(), u"completeEvent");

    const auto tall = make<GUIFormField>(gallery.root);
    tall->styleGUIFormField()->sLabelPlacement = GUI_Enum_Alignment::TOP;
    tall->setSize(200, 50);
    // Below a label the input has 70 percent of the height.
    EXPECT_EQ(tall->getInputY(), 15);
    EXPECT_EQ(tall->getInputHeight(), 35);
    tall->setLabel(u"Name"_s);
    // Forms place a button beside the input by getInputY(), which takes off the height of a label that has a text.
    EXPECT_LT(tall->getInputY(), 5);
}

TEST(InputFieldGallery, InputFields)
{
    Gallery gallery;
    Style::TEXT_DIRECTION(u"ltr"_s);
    const auto add = [&](const QString& caption, const QString& sText, auto&& change, double h = 28) {
        const auto field = make<GUIInputField>(gallery.place(caption, 200, h));
        change(*field->styleGUIInputField());
        field->setSize(200, h);
        field->setHintText(u"Search for a club"_s);
        field->setText(sText);
        return field;
    };
    const auto plain = [](StyleGUIInputField&) {};
    add(u"hint"_s, {}, plain);
    add(u"plain"_s, u"Northport"_s, plain);
    add(u"long text, cut"_s, u"Northport City and Athletic Westbridge"_s, plain);
    add(u"password"_s, u"secret"_s, [](StyleGUIInputField& style) { style.styleGUITextInput->bIsPassword = true; });
    add(u"disabled"_s, u"Northport"_s, plain)->disable();
    add(u"disabled, centred"_s, u"Northport"_s, [](StyleGUIInputField& style) {
        style.bCenterTextOnDisabled = true;
    })->disable();
    add(u"error"_s, u"Northp0rt"_s, plain)->highlight(true, 0xFF0000);
    add(u"rounded"_s, u"نورثبورت"_s, [](StyleGUIInputField& style) {
        style.rounding.setAll(8);
        style.styleGUITextInput->styleGUIText->sAlign = GUI_Enum_Alignment::RIGHT;
    });
    add(
        u"several lines"_s, u"Dear fans,\nwe are proud of you and of the team that you support."_s,
        [](StyleGUIInputField& style) { style.styleGUITextInput->styleGUIText->bIsMultiline = true; }, 80);
    for (const QString& sPlacement : {u"left"_s, u"right"_s, u"top"_s, u"topright"_s, u"bottom"_s}) {
        const auto form = make<GUIFormField>(gallery.place(u"label "_s + sPlacement, 288, 50));
        form->styleGUIFormField()->sLabelPlacement = sPlacement;
        form->setSize(288, sPlacement == u"left" || sPlacement == u"right" ? 28 : 50);
        form->setLabel(u"New name"_s);
        form->setText(u"Northport"_s);
    }
    gallery.shot(u"input fields"_s);
}
