#include "runtime/window/Client.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/window/Application.h"
#include "runtime/window/Window.h"

#include <QApplication>

namespace {

// "1280x720"
QSize desktopSize()
{
    const QString wish = Application::getInstance()->parameter(u"size"_s);
    const QSize size(wish.section(u'x', 0, 0).toInt(), wish.section(u'x', 1).toInt());
    return size.isEmpty() ? QSize(1280, 720) : size;
}

} // namespace

int runClient(int argc, char** argv, void (*start)())
{
#ifdef Q_OS_ANDROID
    // Here the arguments come from whichever app starts this one.
    argc = 1;
    // The stage has the phone's own pixels. Counted in larger units their number is rounded, and a line at the edge stays black.
    qputenv("QT_ENABLE_HIGHDPI_SCALING", "0");
#endif
    QApplication application(argc, argv);
    int result = 1;
    // A client that can't start, with wrong settings for example, says why and ends.
    try {
        Application* client = Application::getInstance();
        client->readParameters(application.arguments());
        start();
        Window window(desktopSize());
        // Later on, nothing that it starts would end.
        QObject::connect(&application, &QCoreApplication::aboutToQuit, &application,
                         [client] { client->dispatchEvent(Event(Application::WRITE_DOWN)); });
        result = application.exec();
        client->dispatchEvent(Event(Application::EXITING));
    } catch (const Error& error) {
        printError(error.message(), error.callChain());
    }
    endSingles();
    return result;
}
