#include "runtime/window/Client.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/window/Application.h"
#include "runtime/window/Window.h"

#include <QApplication>
#include <QScreen>
#include <QSettings>
#include <QStandardPaths>

namespace {

// Returns the size that the parameter "size" names, such as "1280x720"; an empty one without it.
QSize wishedSize()
{
    const QString wish = Application::getInstance()->parameter(u"size"_s);
    return {wish.section(u'x', 0, 0).toInt(), wish.section(u'x', 1).toInt()};
}

// Returns the file with the window's size on a desktop, as the player has left it.
QSettings windowFile()
{
    return QSettings(QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) + u"/window.ini"_s,
                     QSettings::IniFormat);
}

QSize desktopSize()
{
    constexpr QSize Usual(1280, 720), TitleBar(0, 40);
    if (!wishedSize().isEmpty())
        return wishedSize();
    const QSize kept = windowFile().value(u"size"_s).toSize();
    return (kept.isEmpty() ? Usual : kept).boundedTo(QGuiApplication::primaryScreen()->availableSize() - TitleBar);
}

// Remembers the window's size if the player has changed it. The size at which a window opens by itself is not his
// choice, and neither is that of a window which fills the screen.
void keepSize(const Window& window)
{
    if (wishedSize().isEmpty() && window.windowState() == Qt::WindowNoState && window.size() != desktopSize())
        windowFile().setValue(u"size"_s, window.size());
}

} // namespace

int runClient(int argc, char** argv, void (*start)())
{
#ifdef Q_OS_ANDROID
    // Drops the arguments, which on a phone come from whichever app starts this one.
    argc = 1;
    // Gives the stage the phone's own pixels. Counted in larger units their number would be rounded, and a line at the
    // edge would stay black.
    qputenv("QT_ENABLE_HIGHDPI_SCALING", "0");
#endif
    // Keeps a phone's event loop running in the background, where Qt would stop it: what the player has ordered still
    // has to leave. The game's own timers and frames pause there all the same.
    qputenv("QT_BLOCK_EVENT_LOOPS_WHEN_SUSPENDED", "0");
    QApplication application(argc, argv);
    int result = 1;
    // A client that can't start, with wrong settings for example, says why and ends.
    try {
        Application* client = Application::getInstance();
        client->readParameters(application.arguments());
        start();
        Window window(desktopSize());
        client->addEventListener(Application::WRITE_DOWN, {client, [&] { keepSize(window); }});
        // Doesn't quit(), which would ask the window first whether it may be closed.
        client->addEventListener(Application::END, {client, [] { QCoreApplication::exit(); }});
        // Tells listeners to write down now: later on, nothing that they start would end.
        QObject::connect(&application, &QCoreApplication::aboutToQuit, &application,
                         [client] { client->dispatchEvent(Event(Application::WRITE_DOWN)); });
        result = application.exec();
    } catch (const Error& error) {
        printError(error.message(), error.callChain());
    }
    endSingles();
    return result;
}
