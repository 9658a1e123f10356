#include "gamehost/HttpServer.h"

#include "gamehost/KeptByPhones.h"
#include "gamehost/Traffic.h"
#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <QTcpSocket>
#include <QUrl>

#include <optional>

namespace {

constexpr qsizetype MaxHead = 64 * 1024;
constexpr qsizetype MaxBody = 64 * 1024 * 1024;

// One client connection: takes a request after the other, the next one when the last is answered.
class Connection : public QObject {
public:
    Connection(QTcpSocket* socket, const HttpServer::Handler& handler, int& waiting)
        : QObject(socket),
          _socket(socket),
          _handler(handler),
          _waiting(waiting)
    {
        if (Traffic* const traffic = countedTraffic())
            ++traffic->connections;
        connect(socket, &QTcpSocket::readyRead, this, &Connection::read);
        connect(socket, &QTcpSocket::disconnected, this, [this, socket] {
            // A call whose connection has gone must no longer count among those that wait, even before the socket is
            // deleted.
            busy(false);
            socket->deleteLater();
        });
    }

    ~Connection() override { busy(false); }

private:
    void busy(bool value) { _waiting += int(value) - int(std::exchange(_busy, value)); }

    void read()
    {
        _received += _socket->readAll();
        takeRequest();
    }

    void takeRequest()
    {
        if (_busy)
            return;
        const qsizetype headEnd = _received.indexOf("\r\n\r\n");
        if (headEnd > MaxHead || (headEnd < 0 && _received.size() > MaxHead))
            return _socket->abort();
        if (headEnd < 0)
            return;
        const QList<QByteArray> lines = _received.left(headEnd).split('\n');
        const QList<QByteArray> start = lines.first().trimmed().split(' ');
        const QHash<QByteArray, QByteArray> headers = headersIn(lines);
        const qsizetype length = bodyLength(headers);
        if (start.size() != 3 || length < 0 || length > MaxBody)
            return _socket->abort();
        if (_received.size() < headEnd + 4 + length)
            return;

        if (Traffic* const traffic = countedTraffic())
            traffic->bytes += headEnd + 4 + length;
        const QUrl url = QUrl::fromEncoded(start[1]);
        const HttpRequest request{start[0], url.path().mid(1), QUrlQuery(url), headers,
                                  _received.mid(headEnd + 4, length)};
        _received.remove(0, headEnd + 4 + length);
        busy(true);
        _handler(request, [self = QPointer<Connection>(this), keeping = cacheControl(request)](const HttpReply& reply) {
            if (self)
                self->send(reply, keeping);
        });
    }

    static QHash<QByteArray, QByteArray> headersIn(const QList<QByteArray>& lines)
    {
        QHash<QByteArray, QByteArray> headers;
        for (const QByteArray& line : lines.mid(1)) {
            const qsizetype colon = line.indexOf(':');
            headers.insert(line.left(colon).toLower(), line.mid(colon + 1).trimmed());
        }
        return headers;
    }

    static qsizetype bodyLength(const QHash<QByteArray, QByteArray>& headers)
    {
        bool isNumber = false;
        const qsizetype length = headers.value("content-length", "0").toLongLong(&isNumber);
        return isNumber ? length : -1;
    }

    void send(const HttpReply& reply, const QByteArray& keeping)
    {
        if (reply.status == 0)
            return _socket->abort();
        const QByteArray head = "HTTP/1.1 " + QByteArray::number(reply.status) +
                                " Status\r\nContent-Type: " + reply.type +
                                "\r\nContent-Length: " + QByteArray::number(reply.body.size()) +
                                (reply.status == 200 ? keeping : QByteArray()) + "\r\n\r\n";
        if (Traffic* const traffic = countedTraffic())
            traffic->bytes += head.size() + qCompress(reply.body).size();
        _socket->write(head + reply.body);
        busy(false);
        takeRequest();
    }

    QTcpSocket* _socket;
    const HttpServer::Handler& _handler;
    int& _waiting;
    QByteArray _received;
    bool _busy = false;
};

} // namespace

HttpServer::HttpServer(quint16 port, Handler handler) : _handler(std::move(handler))
{
    QObject::connect(&_server, &QTcpServer::newConnection, &_server, [this] {
        while (QTcpSocket* socket = _server.nextPendingConnection())
            new Connection(socket, _handler, _waiting);
    });
    if (!_server.listen(QHostAddress::LocalHost, port))
        throw Error(u"The game host cannot start: "_s + _server.errorString());
    _port = _server.serverPort();
}

void HttpServer::isOpen(bool value)
{
    if (value) {
        if (!_server.isListening())
            _server.listen(QHostAddress::LocalHost, _port);
        return;
    }
    _server.close();
    for (QTcpSocket* socket : _server.findChildren<QTcpSocket*>())
        socket->abort();
    // Tells clients in this process at once. Otherwise their next call might go out on a dead connection, and be in
    // doubt. But calls that still wait have to break first: of a forgotten connection they would hear nothing more.
    for (QNetworkAccessManager* client : QCoreApplication::instance()->findChildren<QNetworkAccessManager*>()) {
        while (!std::ranges::all_of(client->findChildren<QNetworkReply*>(), &QNetworkReply::isFinished))
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        client->clearConnectionCache();
    }
}
