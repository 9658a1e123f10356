#include "core/ui/controls/GUIWindowCloseButton.h"
#include "elements/clubSettings/GUIWindowClubSettings.h"
#include "game/calls/AccountChanges.h"
#include "play/Play.h"
#include "runtime/text/PhoneLanguage.h"

namespace {

class GermanPlayerTest : public Play {
protected:
    GermanPlayerTest() { PhoneLanguage::pretended = u"de_AT"_s; }

    void nameClub(const QString& sName)
    {
        make<GUIWindowClubSettings>();
        driver->wait(1);
        enter(u"New name:"_s, sName);
        driver->wait(1);
    }
};

} // namespace

TEST_F(GermanPlayerTest, ReadsGermanFromTheFirstWordOn)
{
    start();
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"Einnahmen werden gezählt …"_s); }));
    driver->tap(u"NEUER VEREIN"_s);
    ASSERT_TRUE(isIn());
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"Willkommen, Chef!"_s); }));
}

TEST_F(GermanPlayerTest, ReadsGermanWhileTheServerIsSilent)
{
    host.fail(GameHost::Fault::Unreachable);
    start();
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"NOCH EINMAL"_s); }, 120));
}

// Who has chosen a language keeps it, whatever the phone speaks.
TEST_F(GermanPlayerTest, KeepsTheLanguageThatHeHasChosen)
{
    ASSERT_TRUE(startAndLogIn());
    EXPECT_TRUE(driver->sees(u"Verein"_s));
    AccountChanges::getInstance()->setLanguage(u"en_US"_s, {});
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"Club"_s); }));
    restart();
    EXPECT_TRUE(driver->waitFor([this] { return driver->sees(u"counting revenues..."_s); }));
    ASSERT_TRUE(isIn());
    EXPECT_TRUE(driver->sees(u"Club"_s));
}

// Other clubs are called "VfB Mühlbach" or "Gümüşdere SK".
TEST_F(GermanPlayerTest, CallsHisClubAsItIsWritten)
{
    PhoneLanguage::pretended = u"en_US"_s;
    ASSERT_TRUE(startAndLogIn());
    nameClub(u"Harbour Rovers Süß"_s);
    shot(u"german-name"_s);
    EXPECT_TRUE(driver->sees(u"Harbour Rovers Süß"_s));
}

// The keyboard gives the last word only when the typing ends, so the window stays until he has read what is missing.
TEST_F(GermanPlayerTest, ReadsWhichLettersANameCantHave)
{
    PhoneLanguage::pretended = u"en_US"_s;
    ASSERT_TRUE(startAndLogIn());
    nameClub(u"Harbour Rovers FC東"_s);
    shot(u"typing-refused-letters"_s);
    EXPECT_TRUE(driver->sees(u"Not possible here: 東"_s));
    driver->type(u"\n"_s);
    driver->wait(1);
    EXPECT_FALSE(driver->sees(u"Not possible here: 東"_s));
    EXPECT_TRUE(driver->sees(u"Harbour Rovers FC"_s));
}
