#include "core/events/ElementEvent.h"
#include "core/ui/text/GUITextInputBase.h"
#include "core/util/GLocale.h"
#include "look/controls/GUILeagueSelectorElement.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUIDarkContent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Object {
    void onComplete() { aNumbers.push_back(field->nLeague()); }
    GUILeagueSelectorElement* field = nullptr;
    std::vector<quint32> aNumbers;
};

class LeagueSelectorTest : public testing::Test {
protected:
    LeagueSelectorTest()
    {
        initGameLook();
        GLocale::setLangString(u"label_divisionnumber"_s, u"Division ##0##"_s);
    }

    Gallery gallery{0xE8E8E8};
};

} // namespace

TEST_F(LeagueSelectorTest, ALeagueIsChosenByItsNumber)
{
    const auto field = make<GUILeagueSelectorElement>(gallery.place(u"division"_s, 180, 30));
    const auto owner = make<Owner>();
    owner->field = field;
    field->setSize(180, 30);
    field->txtInput()->addEventListener(ElementEvent::COMPLETE_EVENT, {owner.get(), &Owner::onComplete});
    field->setLeagueText(u"label_divisionnumber"_s, 3);
    EXPECT_TRUE(gallery.driver.sees(u"Division 3"_s));
    gallery.shot(u"league-selector"_s);
    // What is typed, and the league's number then. Who types nothing keeps the old number, and there is room for four
    // digits.
    for (const auto& [sTyped, nNumber] : {std::pair(u"0012"_s, 12u), {u"7"_s, 7u}, {u""_s, 7u}, {u"12345"_s, 1234u}}) {
        gallery.driver.tap(field);
        EXPECT_TRUE(field->contDarkBack()->bIsVisible());
        // The old number is selected, so that typing replaces it.
        gallery.driver.type(sTyped + u'\n');
        EXPECT_FALSE(field->contDarkBack()->bIsVisible());
        EXPECT_EQ(field->nLeague(), nNumber);
        EXPECT_TRUE(gallery.driver.sees(u"Division %1"_s.arg(nNumber)));
    }
    EXPECT_EQ(owner->aNumbers, (std::vector<quint32>{12, 7, 7, 1234}));
    // An emptied field stands for no league.
    field->txtInput()->setText(u""_s);
    field->resetInputText();
    EXPECT_EQ(field->nLeague(), 0);
}
