#include "runtime/base/Literal.h"

#include <QProcess>

#include <gtest/gtest.h>

// A wrong option ends the host with a message, which for screens names those that there are. Otherwise a client would
// start and show something else.
TEST(HostProgram, RefusesWhatItDoesNotKnow)
{
    const struct {
        QStringList arguments;
        const char* said;
    } cases[] = {
        {{u"--port"_s, u"abc"_s}, "\"abc\""},
        {{u"--port"_s, u"70000"_s}, "\"70000\""},
        {{u"--screen"_s, u"typo"_s}, "games_league"},
        {{u"--screen"_s, u"games_typo"_s}, "games_league"},
        {{u"kq"_s}, "--with kq"},
        {{u"--with"_s}, "--with PROGRAM"},
    };
    for (const auto& [arguments, said] : cases) {
        QProcess host;
        host.start(qEnvironmentVariable("KQ_BIN") + u"/gamehost"_s, arguments);
        EXPECT_TRUE(host.waitForFinished()) << said;
        EXPECT_EQ(host.exitCode(), 1);
        const QByteArray message = host.readAllStandardError();
        EXPECT_TRUE(message.contains(said)) << message.constData();
        host.kill();
    }
}

// Both programs tell their options, also on a machine without a screen.
TEST(Programs, TellTheirOptions)
{
    for (const auto& [program, option] : {std::pair("kq", "--gw_host"), std::pair("gamehost", "--screen")}) {
        QProcessEnvironment bare = QProcessEnvironment::systemEnvironment();
        bare.remove(u"DISPLAY"_s);
        bare.remove(u"QT_QPA_PLATFORM"_s);
        QProcess asked;
        asked.setProcessEnvironment(bare);
        asked.start(qEnvironmentVariable("KQ_BIN") + u'/' + QString::fromLatin1(program), {u"--help"_s});
        EXPECT_TRUE(asked.waitForFinished()) << program;
        EXPECT_EQ(asked.exitCode(), 0);
        EXPECT_TRUE(asked.readAllStandardOutput().contains(option)) << program;
    }
}
