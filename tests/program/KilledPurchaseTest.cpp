#include "gamehost/GameHost.h"
#include "gamehost/Rows.h"
#include "program/VirtualScreen.h"
#include "support/SecretService.h"
#include "support/WaitUntil.h"

#include <QColor>
#include <QDirIterator>

#include <gtest/gtest.h>

namespace {

constexpr int StarsInPackage = 100;

// A place on a button or tab where no letter stands. A button has this colour while it can be tapped, a tab while it is
// open.
struct Place {
    QPoint at;
    int nHue;
};
constexpr int Orange = 40, Green = 64;
constexpr Place ShopButton = {{183, 87}, Orange}, StarsTab = {{335, 87}, Green}, Buy = {{930, 400}, Orange},
                Yes = {{520, 418}, Green}, Ok = {{600, 418}, Green};

// The real program with the test store, on a phone that ends it whenever it likes.
struct KilledPurchase : testing::Test {
    KilledPurchase()
    {
        QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
        for (const QString& sFolder : {u"HOME"_s, u"XDG_DATA_HOME"_s})
            environment.insert(sFolder, phone.path());
        environment.insert(u"KQ_USER"_s, u"Robin"_s);
        environment.insert(u"KQ_PASSWORD"_s, u"kickoff"_s);
        client.setProcessEnvironment(environment);
    }
    void SetUp() override { ASSERT_TRUE(screen.isUp()); }
    void TearDown() override { kill(); }

    void start()
    {
        screen.run(client, qEnvironmentVariable("KQ_BIN") + u"/kq"_s,
                   {u"--size=1280x720"_s, u"--gw_host="_s + host.address()});
    }
    void kill()
    {
        client.kill();
        client.waitForFinished();
    }

    static bool isLit(const QImage& picture, const Place& place)
    {
        const QColor color = picture.pixelColor(place.at);
        return std::abs(color.hsvHue() - place.nHue) < 5 && color.hsvSaturation() > 140 && color.value() > 130;
    }
    // Taps through the shop to the store's dialog, and closes what comes up on the way.
    bool goToStore()
    {
        constexpr int Pause = 400, Tries = 150;
        for (int i = 0; i < Tries; ++i) {
            const QImage picture = screen.picture();
            if (isLit(picture, Yes))
                return true;
            if (isLit(picture, Ok))
                screen.tap(Ok.at);
            else if (isLit(picture, ShopButton))
                screen.tap(ShopButton.at);
            else if (!isLit(picture, StarsTab))
                screen.tap(StarsTab.at);
            else if (isLit(picture, Buy))
                screen.tap(Buy.at);
            waitUntil([] { return false; }, Pause);
        }
        return false;
    }

    // Taps on and on, since a button that has just come up takes no tap.
    bool buyUntil(const std::function<bool()>& isSo) const
    {
        constexpr int Pause = 1000, Tries = 20;
        for (int i = 0; i < Tries; ++i) {
            if (isLit(screen.picture(), Yes))
                screen.tap(Yes.at);
            if (waitUntil(isSo, Pause))
                return true;
        }
        return false;
    }

    int stars() { return host.rows().row(u"v_club_resources"_s)[u"stars"_s].toInt(); }
    // Whether a purchase is paid that the store still counts as the player's. The test store writes the receipts of
    // such purchases into the client's preferences.
    bool isOwned() const
    {
        constexpr Literal Preferences = u"kqzolt";
        for (QDirIterator files(phone.path(), {Preferences.text()}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext();) {
            QFile file(files.next());
            if (file.open(QFile::ReadOnly) && file.readAll().contains("receipt-"))
                return true;
        }
        return false;
    }

    const SecretService secrets;
    const QTemporaryDir phone;
    const VirtualScreen screen;
    GameHost host;
    QProcess client;
};

} // namespace

// The program is killed at ever later moments of a purchase. After each start the purchase has brought its stars, and
// the next one is possible.
TEST_F(KilledPurchase, BringsItsStarsOnce)
{
    const QString sBooking = u"processData SaiBookProduct"_s;
    constexpr double Slow = 2000;
    int nBookings = 0;
    const auto isHeard = [&] { return host.count(sBooking) > nBookings; };
    struct Step {
        const char* name;
        int nPackages;
        // The program is killed as soon as this holds; at once if it is empty.
        std::function<bool()> isTime;
        // How long the booking takes on its way to the host, and the answer on its way back.
        double nDelay = 0;
        double nHoldBack = 0;
    };
    const Step steps[] = {
        {"before the tap on yes", 0, {}},
        {"paid", 1, [this] { return isOwned(); }, Slow},
        {"booked, and the answer is on its way", 1, isHeard, 0, Slow},
        {"booked", 1, isHeard},
        {"no longer owned", 1, [&] { return isHeard() && !isOwned(); }},
    };
    start();
    ASSERT_TRUE(goToStore());
    for (const Step& step : steps) {
        SCOPED_TRACE(step.name);
        const int nStars = stars();
        nBookings = host.count(sBooking);
        host.delayCalls(step.nDelay);
        host.delayAnswers(step.nHoldBack, {sBooking});
        EXPECT_TRUE(!step.isTime || buyUntil(step.isTime));
        kill();
        host.delayCalls(0);
        host.delayAnswers(0);
        start();
        ASSERT_TRUE(goToStore());
        EXPECT_EQ(stars(), nStars + step.nPackages * StarsInPackage);
        EXPECT_FALSE(isOwned());
    }
}
