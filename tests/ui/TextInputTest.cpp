#include "core/ui/text/GUITextInput.h"

#include "core/events/ElementEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "core/util/GLocale.h"
#include "runtime/text/AllowedCharacters.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <QApplication>
#include <QPlainTextEdit>

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onEvent(const ElementEvent& event)
    {
        sLog += event.type() + u' ';
        if (event.type() == destroyAt)
            event.element()->destroy();
    }
    QString taken() { return std::exchange(sLog, {}).trimmed(); }

    QString sLog;
    QString destroyAt;
};

class TextInputTest : public testing::Test {
protected:
    TextInputTest()
    {
        listenToInput();
        input->move(100, 400);
    }
    void listenToInput()
    {
        for (const Literal& type : {ElementEvent::CHANGE_EVENT, ElementEvent::COMPLETE_EVENT})
            input->addEventListener(type, {owner.get(), &Owner::onEvent});
    }
    GUIText* shown() const { return as<GUIText>(input->getContent()->childAt(0)); }
    // Returns the window in which the player types; nullptr if it isn't open.
    static GUIWindowMobileInput* window(Sprite* layer = Controller::spWindows())
    {
        return as<GUIWindowMobileInput>(layer->childAt(layer->numChildren() - 1));
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
    Ref<GUITextInputBase> input = GUITextInput::createInstance(gallery.root);
};

const QString Changed = u"changeEvent completeEvent"_s;

} // namespace

TEST_F(TextInputTest, HidesPasswords)
{
    input->styleGUITextInput()->bIsPassword = true;
    input->setSize(100, 20);
    input->setText(u"k9!"_s);
    EXPECT_EQ(shown()->sText(), u"***");
    EXPECT_EQ(input->sText(), u"k9!");
    constexpr bool AsStars = true;
    input->resetPasswordDisplay(!AsStars);
    EXPECT_EQ(shown()->sText(), u"k9!");
    input->setText({});
    EXPECT_EQ(input->sText(), u"");
}

TEST_F(TextInputTest, CutsWhatHasTooManyLines)
{
    input->styleGUITextInput()->styleGUIText->bIsMultiline = true;
    input->styleGUITextInput()->nMaxLines = 2;
    input->setSize(80, 60);
    input->setText(u"one two\nthree\nfour\nfive"_s);
    EXPECT_EQ(input->sText(), u"one two\nthree\n");
    EXPECT_EQ(shown()->nTotalTextLines(), 2);
    // A text without a colour keeps that of the text before it.
    input->setText(u"red"_s, 0xFF0000);
    input->setText(u"still red"_s);
    EXPECT_EQ(input->styleGUITextInput()->styleGUIText->nColor, 0xFF0000u);
}

TEST_F(TextInputTest, SpecialCharactersCanBeKeptOutOfNames)
{
    const AllowedCharacters allowed(StyleGUITextInput::SPECIAL_CHARS);
    for (const QChar character : u"Äé .09م"_s)
        EXPECT_TRUE(allowed.contains(character)) << int(character.unicode());
    for (const QChar character : u"!\"^°§$%&/()=?`²³{[]}\\´+*~'#-_,;:<>|@µ€"_s)
        EXPECT_FALSE(allowed.contains(character)) << int(character.unicode());
}

TEST_F(TextInputTest, ATapOpensAWindowToTypeIn)
{
    input->setSize(200, 20);
    input->setText(u"Nort"_s);
    input->disable();
    gallery.driver.tap(input);
    EXPECT_FALSE(window());
    input->enable();
    gallery.driver.tap(input);
    ASSERT_TRUE(window());
    // The window is 400 wide. It stands in the middle of the stage, near the upper edge.
    EXPECT_EQ(window()->getPosition(), QPointF(312, 64));
    // Selects the "t", which the typing replaces, and opens no second window beside this one and its veil.
    input->setFocus(3, 4);
    EXPECT_EQ(Controller::spWindows()->numChildren(), 2);
    gallery.driver.type(u"thport\n"_s);
    EXPECT_EQ(input->sText(), u"Northport");
    EXPECT_EQ(owner->taken(), Changed);
    EXPECT_EQ(Controller::spWindows()->numChildren(), 0);
    // A tap beside the window ends the typing, too. The owner hears of it although nothing was changed.
    gallery.driver.tap(input);
    gallery.driver.tap(QPointF(500, 600));
    EXPECT_EQ(owner->taken(), Changed);
    EXPECT_EQ(Controller::spWindows()->numChildren(), 0);
}

TEST_F(TextInputTest, OnlyWhatIsAllowedCanBeTyped)
{
    input->styleGUITextInput()->bNumbersOnly(true);
    input->styleGUITextInput()->nMaxChars = 3;
    input->setSize(200, 20);
    input->setFocus();
    gallery.driver.type(u"1a2-345\n"_s);
    // The window names the letters that it has refused, and stays until the player has read that.
    EXPECT_EQ(Controller::spWindows()->numChildren(), 2);
    gallery.driver.type(u"\n"_s);
    EXPECT_EQ(Controller::spWindows()->numChildren(), 0);
    EXPECT_EQ(input->sText(), u"123");
}

// The phone's keyboard puts a blank behind each word that it completes.
TEST_F(TextInputTest, ABlankBehindTheLastWordHoldsNobodyUp)
{
    GLocale::setLangString(u"label_refused_letters"_s, u"Not here: ##letters##"_s);
    input->styleGUITextInput()->nMaxChars = 5;
    input->setSize(200, 20);
    const auto type = [this](const QString& sRestrict, const QString& sTyped) {
        input->styleGUITextInput()->sRestrict = sRestrict;
        input->setText({});
        input->setFocus();
        gallery.driver.type(sTyped);
        return input->sText();
    };
    EXPECT_EQ(type(u"a-z"_s, u"rob \n"_s), u"rob");
    EXPECT_EQ(type(u"0-9"_s, u"12 \n"_s), u"12");
    // Here the field is full.
    EXPECT_EQ(type({}, u"robin \n"_s), u"robin");
    // If the word itself has lost a letter, the player still reads which one.
    EXPECT_EQ(type(u"a-z"_s, u"rµob \n"_s), QString());
    EXPECT_TRUE(gallery.driver.sees(u"Not here: µ"_s)) << "and no capital, which looks like an M";
}

// The session may end, or the phone the game, right after a letter was refused.
TEST_F(TextInputTest, WhatWasTypedIsKeptWhenTheTypingMustEnd)
{
    input->styleGUITextInput()->bNumbersOnly(true);
    input->setSize(200, 20);
    input->setFocus();
    gallery.driver.type(u"12a"_s);
    window()->endTyping();
    EXPECT_EQ(input->sText(), u"12");
    EXPECT_EQ(Controller::spWindows()->numChildren(), 0);
}

TEST_F(TextInputTest, OnlyWhatHasRoomCanBeTypedAndAllOfItIsKept)
{
    input->styleGUITextInput()->styleGUIText->bIsMultiline = true;
    input->styleGUITextInput()->nMaxLines = 2;
    input->setSize(80, 60);
    input->setFocus();
    gallery.driver.type(u"Each word of it has a place. "_s.repeated(10));
    // The field takes no more letters than can be shown, so the player sees where his text ends. Two lines of 80 points
    // have room for less than 60 letters.
    QString sTyped;
    for (const QWidget* field : QApplication::allWidgets())
        if (const auto* area = qobject_cast<const QPlainTextEdit*>(field); area && area->isVisible())
            sTyped = area->toPlainText();
    EXPECT_LT(sTyped.trimmed().size(), 60);
    // A tap beside the window ends the typing.
    gallery.driver.tap(QPointF(500, 600));
    EXPECT_EQ(input->sText(), sTyped.trimmed());
    EXPECT_EQ(shown()->nTotalTextLines(), 2);
}

TEST_F(TextInputTest, ALongTextStaysInItsField)
{
    input->styleGUITextInput()->styleGUIText->bIsMultiline = true;
    input->setSize(80, 60);
    input->setText(u"word word word word word word word word word word word word word"_s);
    EXPECT_GT(shown()->nTotalTextLines(), 4);
    // Nothing is drawn below the field, which ends at 460.
    const QImage picture = gallery.driver.picture();
    for (int y = 460; y < 500; ++y)
        for (int x = 100; x < 180; ++x)
            ASSERT_EQ(picture.pixel(x, y), picture.pixel(100, 500)) << x << ' ' << y;
}

TEST_F(TextInputTest, BlanksAroundATextAreCutExceptInPasswords)
{
    input->setSize(200, 20);
    for (const bool bIsPassword : {false, true}) {
        input->styleGUITextInput()->bIsPassword = bIsPassword;
        input->setText({});
        input->setFocus();
        gallery.driver.type(u" Robin Hood \n"_s);
        EXPECT_EQ(input->sText(), bIsPassword ? u" Robin Hood " : u"Robin Hood");
    }
}

TEST_F(TextInputTest, MayBeDestroyedWhileThePlayerTypes)
{
    input->setSize(200, 20);
    input->setFocus();
    input->destroy();
    EXPECT_EQ(Controller::spWindows()->numChildren(), 0);
    EXPECT_EQ(owner->taken(), QString());

    // The owner may destroy the input as soon as he hears of the change.
    owner->destroyAt = ElementEvent::CHANGE_EVENT;
    input = GUITextInput::createInstance(gallery.root);
    listenToInput();
    input->setSize(200, 20);
    input->setFocus();
    gallery.driver.type(u"x\n"_s);
    EXPECT_EQ(owner->taken(), u"changeEvent");
}

TEST_F(TextInputTest, TheWindowLiesAboveItsInput)
{
    // A layer like that of the popups, above the windows. In the windows' own layer the input would cover the window.
    const auto popups = make<KQSprite>();
    Controller::spWindows()->parent()->addChild(popups);
    input = GUITextInput::createInstance(popups);
    input->setSize(200, 20);
    input->setFocus();
    EXPECT_TRUE(window(popups));
    EXPECT_FALSE(window());
}

TEST(TextInputGallery, InputWindows)
{
    Gallery gallery(0xB0C0C8);
    Style::TEXT_DIRECTION(u"ltr"_s);
    const auto show = [&](const QString& sText, const QString& sShot, auto&& change) {
        const auto input = GUITextInput::createInstance(gallery.place(u"input"_s, 200, 300));
        change(*input->styleGUITextInput());
        input->setSize(200, 60);
        input->setText(sText);
        input->setFocus(0, 5);
        gallery.shot(sShot);
        input->destroy();
    };
    show(u"Northport"_s, u"input window"_s, [](StyleGUITextInput& style) { style.sMobileWindowTitle = u"Name"_s; });
    show(u"Dear fans,\nwe are proud of you."_s, u"input window, several lines"_s,
         [](StyleGUITextInput& style) { style.styleGUIText->bIsMultiline = true; });
}
