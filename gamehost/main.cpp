#include "gamehost/GameHost.h"
#include "gamehost/world/Days.h"
#include "gamehost/world/MatchCourse.h"
#include "runtime/base/Error.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDateTime>
#include <QProcess>
#include <QTextStream>
#include <QUrl>

#include <sys/prctl.h>
#include <cmath>
#include <csignal>

namespace {

// Starts the host on the port that was asked for, or else on the usual one. If another host has that, it takes a free
// one, so that two checkouts can run side by side.
std::unique_ptr<GameHost> startHost(const QString& wishedPort)
{
    if (!wishedPort.isEmpty()) {
        bool isPort = false;
        const quint16 port = wishedPort.toUShort(&isPort);
        if (!isPort)
            throw Error(u"A port is a number up to 65535, and not \"%1\"."_s.arg(wishedPort));
        return std::make_unique<GameHost>(port);
    }
    try {
        return std::make_unique<GameHost>(quint16(QUrl(BuildSettings::current().gameHost).port(0)));
    } catch (const Error&) {
        return std::make_unique<GameHost>();
    }
}

// Starts a match in which Robin's club leads by 1:0 when he logs in. If another match of his is close, that one will
// do.
void startMatch(GameHost& host)
{
    constexpr int SecondsPlayed = 25 * 60;
    constexpr int TwoHours = 2 * 60 * 60;
    const Value own = host.rows().row(u"club.own"_s)[u"club_id"_s];
    for (const Value& other : host.world().matches().of(own)) {
        if (std::abs(other[u"gmt_time"_s].toNumber() - host.time()) < TwoHours)
            return;
    }
    const Value match =
        host.rows().add(u"match"_s, Value::record({{u"match_type"_s, u"friendly"},
                                                   {u"club_1_id"_s, own},
                                                   {u"club_2_id"_s, host.rows().row(u"club.estrela"_s)[u"club_id"_s]},
                                                   {u"gmt_time"_s, std::floor(host.time())}}));
    // Gives the match all that the client needs.
    host.world().moveOn();
    // The course of a match follows from the second of its kick-off, which is moved until the club leads.
    int seconds = SecondsPlayed;
    do
        host.world().matches().kickOff(match, ++seconds / 60.0);
    while (goalsAt(match, seconds) != Goals{1, 0});
}

// Returns the screens that the client can open: all of its menu, and two that are not in it.
QStringList screensOf(const Rows& rows)
{
    QStringList screens = {u"home"_s, u"tools"_s};
    for (const Value& entry : rows.row(u"v_config_game"_s)[u"user_menu_structure"_s].items()) {
        for (const Value& screen : entry[u"screens"_s].items())
            screens.append(entry[u"view"_s].toText() + u'_' + screen.toText());
    }
    return screens;
}

// Lets the client log Robin in by itself and open that screen.
void openAtLogin(const QString& screen, Rows& rows)
{
    if (const QStringList known = screensOf(rows); !known.contains(screen))
        throw Error(u"There is no screen \"%1\", but there are:\n%2"_s.arg(screen, known.join(u'\n')));
    rows.write(u"v_config_info"_s, Value::record({{u"sso"_s, true},
                                                  {u"sso_view"_s, screen.section(u'_', 0, 0)},
                                                  {u"sso_screen"_s, screen.section(u'_', 1)}}));
}

int run(const QCoreApplication& application)
{
    QCommandLineParser parser;
    parser.setApplicationDescription(u"The game's server on this machine."_s);
    parser.addHelpOption();
    parser.setOptionsAfterPositionalArgumentsMode(QCommandLineParser::ParseAsPositionalArguments);
    parser.addOptions(
        {{u"port"_s, u"Listen on this port."_s, u"number"_s},
         {u"settings"_s, u"Read keys and identifiers from this file."_s, u"file"_s},
         {u"screen"_s, u"Log Robin in by itself and open a screen, games_league for example."_s, u"name"_s},
         {u"with"_s, u"Start a program beside the host, and end with it."_s}});
    parser.addPositionalArgument(u"program"_s, u"That program, and its arguments."_s,
                                 u"[--with program [arguments...]]"_s);
    parser.process(application);
    const QStringList program = parser.positionalArguments();
    if (parser.isSet(u"with"_s) == program.isEmpty())
        throw Error(u"A program is started by --with %1"_s.arg(program.value(0, u"PROGRAM"_s)));
    if (parser.isSet(u"settings"_s))
        BuildSettings::use(BuildSettings::read(parser.value(u"settings"_s)));

    // Whoever plays on this machine has the host's days: what is paid at midnight stands under the same date in the
    // cashbook and in the balance. The host's days begin with a full hour.
    constexpr double Hour = 3600;
    days::ahead = int(std::floor(QDateTime::currentDateTime().offsetFromUtc() / Hour) * Hour);
    const std::unique_ptr<GameHost> host = startHost(parser.value(u"port"_s));
    host->forgetRequests();
    Rows& rows = host->rows();
    rows.row(u"v_config_general"_s).set(u"timezone_offset"_s, days::ahead);
    // After his login a player finds gifts and a running match. Whoever opens a single screen wants to see only that.
    if (const QString screen = parser.value(u"screen"_s); screen.isEmpty()) {
        rows.row(u"v_config_info"_s).set(u"host_greets"_s, true);
        rows.row(u"v_config_club"_s)
            .set(u"login_marathon_preset_id"_s, rows.row(u"login_marathon_preset"_s)[u"login_marathon_preset_id"_s]);
        startMatch(*host);
    } else {
        openAtLogin(screen, rows);
    }
    QTextStream(stdout) << "Game host at " << host->address() << Qt::endl;
    QProcess client;
    if (!program.isEmpty()) {
        QStringList arguments = program.mid(1);
        arguments.append(u"--gw_host="_s + host->address());
        if (parser.isSet(u"settings"_s))
            arguments.append(u"--settings="_s + parser.value(u"settings"_s));
        client.setProcessChannelMode(QProcess::ForwardedChannels);
        // However the host ends, the program ends with it.
        client.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); });
        client.start(program.first(), arguments);
        if (!client.waitForStarted())
            throw Error(program.first() + u": "_s + client.errorString());
        QObject::connect(&client, &QProcess::finished, &application, &QCoreApplication::exit);
    }
    return QCoreApplication::exec();
}

} // namespace

int main(int argc, char** argv)
{
    const QCoreApplication application(argc, argv);
    try {
        return run(application);
    } catch (const Error& error) {
        QTextStream(stderr) << error.message() << Qt::endl;
        return 1;
    }
}
