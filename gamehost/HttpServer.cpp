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

// Whether a web page has sent this that the player has open in his browser, which could play in his place. Only browsers
// name the page's origin. A page may also have let its own name lead to this machine: then it is its own origin, but it
// asks for that name.
bool isFromWebPage(const QHash<QByteArray, QByteArray>& headers)
{
    // On port 80 no port stands behind the name.
    const QByteArray name = headers.value("host", "localhost").split(':').first();
    return headers.contains("origin") || (name != "127.0.0.1" && name != "localhost");
}

// One client connection: takes a request after the other, the next one when the last is answered.
class Connection : public QObject {
public:
    Connection(QTcpSocket* socket, const HttpServer::Handler& handler, int& waiting)
        : QObject(socket),
          _socket(socket),
          _handler(handler),
          _waiting(waiting)
    {
        if (Traffic* const traffic = trafficCounter())
            ++traffic->connections;
        connect(socket, &QTcpSocket::readyRead, this, &Connection::read);
        connect(socket, &QTcpSocket::disconnected, this, [this, socket] {
            // From now on nobody waits for the answer. The destructor would say so too late.
            setBusy(false);
            socket->deleteLater();
        });
    }

    ~Connection() override { setBusy(false); }

private:
    // Notes whether a request waits for its answer, and counts it among all that wait.
    void setBusy(bool value)
    {
        if (std::exchange(_busy, value) != value)
            _waiting += value ? 1 : -1;
    }

    void read()
    {
        _received += _socket->readAll();
        takeRequest();
    }

    // Hands the next request on, unless one still waits for its answer or the next has not come completely.
    void takeRequest()
    {
        if (_busy)
            return;
        const QByteArray separator = "\r\n\r\n";
        const qsizetype headEnd = _received.indexOf(separator);
        const bool hasHead = headEnd >= 0;
        if ((hasHead ? headEnd : _received.size()) > MaxHead)
            return _socket->abort();
        if (!hasHead)
            return;
        const QList<QByteArray> lines = _received.left(headEnd).split('\n');
        const QList<QByteArray> start = lines.first().trimmed().split(' ');
        const QHash<QByteArray, QByteArray> headers = headersIn(lines);
        const qsizetype length = bodyLength(headers);
        if (start.size() != 3 || length < 0 || length > MaxBody || isFromWebPage(headers))
            return _socket->abort();
        const qsizetype bodyStart = headEnd + separator.size();
        if (_received.size() < bodyStart + length)
            return;

        if (Traffic* const traffic = trafficCounter())
            traffic->bytes += bodyStart + length;
        const QUrl url = QUrl::fromEncoded(start[1]);
        const HttpRequest request{start[0], url.path().mid(1), QUrlQuery(url), headers,
                                  _received.mid(bodyStart, length)};
        _received.remove(0, bodyStart + length);
        setBusy(true);
        _handler(request, [self = QPointer<Connection>(this), caching = cacheHeader(request)](const HttpReply& reply) {
            if (self)
                self->send(reply, caching);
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

    // Returns -1 if the header is no number.
    static qsizetype bodyLength(const QHash<QByteArray, QByteArray>& headers)
    {
        bool isNumber = false;
        const qsizetype length = headers.value("content-length", "0").toLongLong(&isNumber);
        return isNumber ? length : -1;
    }

    // Sends the answer. The header for the client's cache goes along if it has succeeded.
    void send(const HttpReply& reply, const QByteArray& caching)
    {
        if (reply.status == HttpReply::HangUp)
            return _socket->abort();
        QByteArray head = "HTTP/1.1 " + QByteArray::number(reply.status) + " Status\r\n";
        head += "Content-Type: " + reply.type + "\r\n";
        head += "Content-Length: " + QByteArray::number(reply.body.size()) + "\r\n";
        if (reply.status == 200 && !caching.isEmpty())
            head += caching + "\r\n";
        head += "\r\n";
        // The answer goes out as it is, but counts as a real server would send it: packed.
        if (Traffic* const traffic = trafficCounter())
            traffic->bytes += head.size() + qCompress(reply.body).size();
        _socket->write(head + reply.body);
        setBusy(false);
        takeRequest();
    }

    QTcpSocket* _socket;
    const HttpServer::Handler& _handler;
    int& _waiting;
    QByteArray _received;
    bool _busy = false;
};

// In tests the client runs in this process. Its next call would go out on a connection that is closed, and nobody would
// know whether the host has got it. So the client forgets all connections.
void forgetClosedConnections()
{
    for (QNetworkAccessManager* client : QCoreApplication::instance()->findChildren<QNetworkAccessManager*>()) {
        // Calls that wait must fail first: they hear nothing more once their connection is forgotten.
        while (!std::ranges::all_of(client->findChildren<QNetworkReply*>(), &QNetworkReply::isFinished))
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        client->clearConnectionCache();
    }
}

} // namespace

HttpServer::HttpServer(quint16 port, Handler handler) : _handler(std::move(handler))
{
    QObject::connect(&_server, &QTcpServer::newConnection, &_server, [this] {
        while (QTcpSocket* socket = _server.nextPendingConnection())
            // The socket owns its connection.
            new Connection(socket, _handler, _waiting);
    });
    if (!_server.listen(QHostAddress::LocalHost, port))
        throw Error(u"The game host cannot start: "_s + _server.errorString());
    _port = _server.serverPort();
}

void HttpServer::setOpen(bool value)
{
    if (value) {
        if (!_server.isListening())
            _server.listen(QHostAddress::LocalHost, _port);
        return;
    }
    _server.close();
    for (QTcpSocket* socket : _server.findChildren<QTcpSocket*>())
        socket->abort();
    forgetClosedConnections();
}
