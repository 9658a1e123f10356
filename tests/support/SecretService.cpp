#include "support/SecretService.h"

#include <QFile>

SecretService::SecretService()
{
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(u"HOME"_s, _home.path());
    environment.insert(u"XDG_RUNTIME_DIR"_s, _home.path());
    // A bus with the usual settings would start a locked service for whoever asks before the unlocked one is there.
    QFile settings(_home.filePath(u"bus.conf"_s));
    settings.open(QFile::WriteOnly);
    settings.write(R"(<busconfig>
        <listen>unix:tmpdir=/tmp</listen>
        <policy context="default"><allow own="*"/><allow send_destination="*"/><allow eavesdrop="true"/></policy>
    </busconfig>)");
    settings.close();
    _bus.start(u"dbus-daemon"_s, {u"--config-file"_s, settings.fileName(), u"--nofork"_s, u"--print-address"_s});
    _bus.waitForReadyRead();
    const QByteArray address = _bus.readLine().trimmed();
    qputenv("DBUS_SESSION_BUS_ADDRESS", address);
    environment.insert(u"DBUS_SESSION_BUS_ADDRESS"_s, QString::fromUtf8(address));
    QProcess service;
    service.setProcessEnvironment(environment);
    service.start(u"gnome-keyring-daemon"_s, {u"--unlock"_s, u"--components=secrets"_s});
    // With "--unlock" the service reads the password of its new keyring.
    service.write("key");
    service.closeWriteChannel();
    // The service goes to the background once it can be reached, and ends with the bus.
    service.waitForFinished();
}

SecretService::~SecretService()
{
    _bus.terminate();
    _bus.waitForFinished();
}
