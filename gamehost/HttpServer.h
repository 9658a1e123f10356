#pragma once

#include <QByteArray>
#include <QHash>
#include <QString>
#include <QTcpServer>
#include <QUrlQuery>

#include <functional>

struct HttpRequest {
    QByteArray method;
    // The requested path, without a leading slash.
    QString path;
    QUrlQuery query;
    // The values of the headers by their names, which are in lower case.
    QHash<QByteArray, QByteArray> headers;
    QByteArray body;
};

struct HttpReply {
    // Closes the connection instead of an answer.
    static constexpr int HangUp = 0;

    // The HTTP status, or HangUp.
    int status = 200;
    QByteArray type = {};
    QByteArray body = {};
};

// A plain HTTP server on loopback, in the thread of its owner. It answers programs of this machine, and no web pages.
class HttpServer {
public:
    using Send = std::function<void(const HttpReply&)>;
    // Called for each request; `send` may be called later, or never.
    using Handler = std::function<void(const HttpRequest&, const Send& send)>;

    // Port 0 is any free one. Throws when the port is taken.
    HttpServer(quint16 port, Handler handler);

    quint16 port() const { return _port; }
    // Returns how many requests have arrived and wait for their answers.
    int waiting() const { return _waiting; }
    // Lets clients connect again, or ends all connections and takes no new ones.
    void setOpen(bool value);

private:
    Handler _handler;
    int _waiting = 0;
    quint16 _port = 0;
    QTcpServer _server;
};
