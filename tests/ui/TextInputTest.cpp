#include "core/ui/text/GUITextInputBase.h"

#include "core/ui/text/GUIText.h"
#include "runtime/text/AllowedCharacters.h"
#include "runtime/text/TextLine.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct GUIShownInput : GUITextInputBase {
    using GUITextInputBase::GUITextInputBase;
    void setFocus(int, int) override {}
    GUIText* shown() { return as<GUIText>(getContent()->childAt(0)); }
};

class TextInputTest : public testing::Test {
protected:
    Gallery gallery;
    Ref<GUIShownInput> input = make<GUIShownInput>(gallery.root);
};

} // namespace

TEST_F(TextInputTest, HidesPasswords)
{
    input->styleGUITextInput()->bIsPassword = true;
    input->setSize(100, 20);
    input->setText(u"k9!"_s);
    EXPECT_EQ(input->shown()->sText(), u"***");
    EXPECT_EQ(input->sText(), u"k9!");
    input->resetPasswordDisplay(false);
    EXPECT_EQ(input->shown()->sText(), u"k9!");
    input->setText({});
    EXPECT_EQ(input->sText(), u"");
}

TEST_F(TextInputTest, CutsWhatHasTooManyLines)
{
    input->styleGUITextInput()->styleGUIText->bIsMultiline = true;
    input->styleGUITextInput()->nMaxLines = 2;
    input->setSize(80, 60);
    input->setText(u"/-one two\nthree\nfour\nfive"_s);
    EXPECT_EQ(input->sText(), u"one two\nthree\n");
    EXPECT_EQ(input->shown()->nTotalTextLines(), 2);
    input->setText(u"red"_s, 0xFF0000);
    input->setText(u"still red"_s);
    EXPECT_EQ(input->styleGUITextInput()->styleGUIText->nColor, 0xFF0000u);
}

TEST_F(TextInputTest, NamesCanDoWithoutSigns)
{
    const AllowedCharacters allowed(StyleGUITextInput::SPECIAL_CHARS);
    for (const QChar character : u"Äé .09م"_s)
        EXPECT_TRUE(allowed.contains(character)) << int(character.unicode());
    for (const QChar character : u"!\"^°§$%&/()=?`²³{[]}\\´+*~'#-_,;:<>|@µ€"_s)
        EXPECT_FALSE(allowed.contains(character)) << int(character.unicode());
}
