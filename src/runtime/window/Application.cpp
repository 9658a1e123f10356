#include "runtime/window/Application.h"

#include "runtime/base/Single.h"

namespace {

int distanceFromPlayer(Qt::ApplicationState state)
{
    switch (state) {
    case Qt::ApplicationActive:
        return 0;
    case Qt::ApplicationSuspended:
        return 2;
    default:
        return 1;
    }
}

} // namespace

Application* Application::getInstance() { return single<Application>(); }

void Application::state(Qt::ApplicationState state)
{
    const int before = distanceFromPlayer(std::exchange(_state, state));
    const int now = distanceFromPlayer(state);
    if (now == 0 && before > 0)
        dispatchEvent(Event(ACTIVATE));
    // A suspended client that comes halfway back is told nothing: its listeners know that it is in the background.
    if (now > before) {
        dispatchEvent(Event(WRITE_DOWN));
        // Whoever writes may have waited for the phone's key store, and the player be back by now.
        if (distanceFromPlayer(_state) == now)
            dispatchEvent(Event(now == 1 ? DEACTIVATE : SUSPEND));
    }
}

void Application::leave()
{
    dispatchEvent(Event(WRITE_DOWN));
    if (dispatchEvent(Event(LEAVE, !Event::Bubbles, Event::Cancelable)))
        end();
}

void Application::readParameters(const QStringList& commandLine)
{
    for (qsizetype i = 1; i < commandLine.size(); ++i) {
        const bool dashes = commandLine[i].startsWith(u"--");
        const QString argument = commandLine[i].mid(dashes ? 2 : 0);
        if (argument.contains(u'='))
            parameter(argument.section(u'=', 0, 0), argument.section(u'=', 1));
        else if (dashes && i + 1 < commandLine.size())
            parameter(argument, commandLine[++i]);
    }
}

QString Application::environment([[maybe_unused]] const QString& name)
{
#ifdef NDEBUG
    return {};
#else
    return qEnvironmentVariable(name.toLatin1().constData());
#endif
}

QString Application::version() { return QStringLiteral(KQ_VERSION); }
