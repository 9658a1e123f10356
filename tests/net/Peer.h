#pragma once

#include "support/WaitUntil.h"

#include <QTcpServer>
#include <QTcpSocket>

#include <functional>
#include <vector>

// The other side of an HTTP exchange: notes what it is asked and answers as told.
class Peer {
public:
    struct Request {
        QByteArray head;
        QByteArray body;
    };
    struct Answer {
        // The HTTP status of the answer; 0 is silence.
        int status = 200;
        QByteArray body;
        // Whether more of the answer comes by sendMore(). Such an answer does not tell its length.
        bool isOpen = false;
        // Whether the answer ends with the connection, without telling its length.
        bool hangsUp = false;
    };

    Peer()
    {
        _server.listen(QHostAddress::LocalHost);
        QObject::connect(&_server, &QTcpServer::newConnection, &_server, [this] {
            ++connections;
            ++open;
            QTcpSocket* const socket = _server.nextPendingConnection();
            QObject::connect(socket, &QTcpSocket::disconnected, socket, [this] { --open; });
            const auto received = std::make_shared<QByteArray>();
            QObject::connect(socket, &QTcpSocket::readyRead, socket, [=, this] { read(socket, *received); });
        });
    }

    QString url() const { return u"http://127.0.0.1:%1/"_s.arg(_server.serverPort()); }

    std::vector<Request> requests;
    // How many connections there have been, and how many are still open.
    int connections = 0;
    int open = 0;
    // Makes the answer; without it the peer stays silent.
    std::function<Answer(const Request&)> answer;
    // More headers for each answer, each with "\r\n" before it.
    QByteArray headers;
    // If on, the peer hangs up in place of an answer.
    bool hangsUp = false;
    // What the peer sends once, as soon as it has the head of a request and not yet all of the body.
    QByteArray earlyAnswer;

    // Goes on with an answer that is still open.
    void sendMore(const QByteArray& bytes)
    {
        for (QTcpSocket* const socket : _server.findChildren<QTcpSocket*>())
            socket->write(bytes);
    }

private:
    // Returns the length that the head of a request tells; 0 if it tells none.
    static qsizetype bodySizeIn(const QByteArray& head)
    {
        const QByteArray name = "content-length:";
        const qsizetype start = head.toLower().indexOf(name);
        return start < 0 ? 0 : head.mid(start + name.size()).split('\r').first().toLongLong();
    }

    // Adds what has arrived to the bytes `received` before. Once they hold a whole request, it is answered.
    void read(QTcpSocket* socket, QByteArray& received)
    {
        received += socket->readAll();
        // Hangs up on a client that wants TLS.
        constexpr char Handshake = 0x16;
        if (received.startsWith(Handshake))
            return socket->abort();
        const qsizetype headEnd = received.indexOf("\r\n\r\n") + 4;
        // The end of the head has not come yet.
        if (headEnd < 4)
            return;
        const QByteArray head = received.left(headEnd);
        const qsizetype bodySize = bodySizeIn(head);
        // Nor has all of the body.
        if (received.size() < headEnd + bodySize) {
            socket->write(std::exchange(earlyAnswer, {}));
            return;
        }
        requests.push_back({head, received.mid(headEnd, bodySize)});
        received.remove(0, headEnd + bodySize);
        if (hangsUp)
            return socket->abort();
        if (!answer)
            return;
        const Answer reply = answer(requests.back());
        if (reply.status == 0)
            return;
        const QByteArray bodyLength =
            reply.isOpen || reply.hangsUp ? "" : "\r\nContent-Length: " + QByteArray::number(reply.body.size());
        socket->write("HTTP/1.1 " + QByteArray::number(reply.status) + " -" + bodyLength + headers + "\r\n\r\n" +
                      reply.body);
        if (reply.hangsUp)
            socket->disconnectFromHost();
    }

    QTcpServer _server;
};
