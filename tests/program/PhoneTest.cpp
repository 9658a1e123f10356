#include "gamehost/GameHost.h"
#include "support/WaitUntil.h"

#include <QProcess>
#include <QTemporaryDir>

#include <gtest/gtest.h>

// The phone may end the client soon after the player has gone home. So what he has ordered must leave by itself, and
// not when he comes back.
TEST(Phone, SendsAllOrdersAfterThePlayerHasGoneHome)
{
    constexpr int SlowLine = 700, Soon = 8000;
    constexpr Literal Order = u"setElement trainingplan_session";
    const QTemporaryDir home;
    GameHost host;
    QProcess client;
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(u"XDG_DATA_HOME"_s, home.path());
    environment.insert(u"QT_QPA_PLATFORM"_s, u"offscreen"_s);
    environment.insert(u"KQ_USER"_s, u"Robin"_s);
    environment.insert(u"KQ_PASSWORD"_s, u"kickoff"_s);
    client.setProcessEnvironment(environment);
    client.setProcessChannelMode(QProcess::ForwardedChannels);
    client.start(QCoreApplication::applicationFilePath(), {u"--phone"_s, u"--gw_host="_s + host.address()});
    EXPECT_TRUE(waitUntil([&] { return host.count(u"getData trainingplanWeek"_s) > 0; }, 60000));
    host.delayCalls(SlowLine);
    host.delayAnswers(SlowLine);
    EXPECT_TRUE(waitUntil([&] { return host.count(Order) == 3; }, Soon)) << host.count(Order);
    client.kill();
    client.waitForFinished();
}
