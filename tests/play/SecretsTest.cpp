#include "elements/registration/GUIWindowRegistration.h"
#include "elements/userInputFields/GUIUserInputPassword.h"
#include "play/Play.h"
#include "support/Console.h"

#include <QDirIterator>

namespace {

// Looks for passwords in all that others can read: what went over the wire, what the client has left on the device, its
// logs and the screen.
struct SecretsTest : Play {
    // Returns the content of all files that the client has left on the device.
    QByteArray files() const
    {
        QByteArray all;
        QDirIterator found(folder.path(), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
        while (found.hasNext()) {
            QFile file(found.next());
            EXPECT_TRUE(file.open(QIODevice::ReadOnly));
            all += file.readAll();
        }
        EXPECT_FALSE(all.isEmpty());
        return all;
    }
    void expectHidden(const QString& password)
    {
        // The digest is as good as the password, since the gateway accepts it.
        for (const QString& secret : {password, Hash::calculate(password)}) {
            EXPECT_FALSE(host.received().contains(secret.toUtf8())) << qPrintable(secret);
            EXPECT_FALSE(files().contains(secret.toUtf8())) << qPrintable(secret);
            EXPECT_FALSE(console.text().contains(secret)) << qPrintable(console.text());
            EXPECT_FALSE(driver->sees(secret)) << qPrintable(secret);
        }
    }
    // Taps the invisible spot in the header that opens the log of the client's start.
    void openDeveloperLog()
    {
        const Sprite* root = GameController::spViews()->parent();
        driver->tap(QPointF(root->x(), 0) + QPointF(532, 82) * root->scaleX());
        driver->find(u"Preloading completed"_s);
    }

    const Console console;
};

} // namespace

TEST_F(SecretsTest, ALoginGivesNothingAway)
{
    start();
    driver->tap(u"LOG IN"_s);
    // Lets the login end in an error, which goes into the log.
    host.fail(GameHost::Fault::BrokenCall, u"getData main"_s);
    enter(u"Manager name"_s, u"Robin"_s);
    driver->type(u"\nkickoff\n\n"_s);
    driver->find(u"*******"_s);
    driver->wait(3);
    openDeveloperLog();
    expectHidden(u"kickoff"_s);

    host.fail(GameHost::Fault::None);
    restart();
    driver->find(u"Password"_s);
    ASSERT_TRUE(logIn());
    // Errors are reported to the server.
    driver->expectErrors(u"A fault"_s);
    reportError(u"A fault"_s);
    driver->wait(3);
    EXPECT_EQ(host.count(u"processData log"_s), 1);
    expectHidden(u"kickoff"_s);
}

TEST_F(SecretsTest, ARegistrationTellsTheGatewayTheDigestOnly)
{
    start();
    driver->tap(u"NEW CLUB"_s);
    ASSERT_TRUE(isIn());
    make<GUIWindowRegistration>(GUIWindowRegistration::WithPassword);
    enter(u"Manager name"_s, u"Kimberley"_s);
    enter(u"Password"_s, u"Overhead-kick-7"_s);
    driver->wait(3);
    expectHidden(u"Overhead-kick-7"_s);

    host.fail(GameHost::Fault::Refusal, u"processData accountSetup"_s);
    driver->tap(u"REGISTER"_s);
    driver->wait(3);
    ASSERT_EQ(host.count(u"processData accountSetup"_s), 1);
    EXPECT_FALSE(host.received().contains("Overhead-kick-7"));
    const QString digest = Hash::calculate(u"Overhead-kick-7"_s);
    EXPECT_EQ(host.received().count(digest.toUtf8()), 1);
    EXPECT_FALSE(console.text().contains(digest)) << qPrintable(console.text());
    EXPECT_FALSE(files().contains(digest.toUtf8()));
    // After the refusal the player can send another password.
    enter(u"Password"_s, u"Overhead-kick-8"_s);
    driver->tap(u"REGISTER"_s);
    driver->wait(3);
    EXPECT_EQ(host.count(u"processData accountSetup"_s), 2);
}

TEST_F(SecretsTest, APasswordIsRatedWithoutBeingTold)
{
    ASSERT_TRUE(startAndLogIn());
    const auto field = make<GUIUserInputPassword>(GameController::spWindows());
    field->styleGUIUserInputPassword()->bEnableSecurityLevel(true);
    field->setSize(240);
    field->setInput(u"Overhead-kick-7"_s);
    driver->wait(3);
    EXPECT_EQ(host.count(u"processData checkPassword"_s), 1);
    expectHidden(u"Overhead-kick-7"_s);
    field->destroy();
}
