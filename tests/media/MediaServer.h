#pragma once

#include "runtime/base/Literal.h"
#include "support/WaitUntil.h"

#include <QHash>
#include <QTcpServer>
#include <QTcpSocket>

// Serves files over HTTP on this machine.
class MediaServer : public QTcpServer {
public:
    QHash<QString, QByteArray> files;
    int answered = 0;

    MediaServer()
    {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this] {
            QTcpSocket* socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [this, socket] { answer(socket); });
            connect(socket, &QTcpSocket::disconnected, socket, &QObject::deleteLater);
        });
    }

    QString url(const QString& file) const { return u"http://127.0.0.1:%1/%2"_s.arg(serverPort()).arg(file); }

private:
    void answer(QTcpSocket* socket)
    {
        const QByteArray request = socket->readAll();
        // The file's name begins after "GET /".
        const QString file = QString::fromUtf8(request.mid(5, request.indexOf(' ', 5) - 5));
        const QByteArray body = files.value(file);
        socket->write((files.contains(file) ? "HTTP/1.1 200 OK" : "HTTP/1.1 404 Not Found") +
                      ("\r\nConnection: close\r\nContent-Length: " + QByteArray::number(body.size())) + "\r\n\r\n" +
                      body);
        socket->disconnectFromHost();
        ++answered;
    }
};
