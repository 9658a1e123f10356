#pragma once

#include "runtime/time/Clock.h"
#include "runtime/value/Value.h"

class QIODevice;
class QNetworkReply;

// What a POST carries.
struct HttpBody {
    struct File {
        // The form's name for it, and its own.
        QString field;
        QString name;
        QByteArray content;
    };

    // The variables are a record.
    static HttpBody form(const Value& variables);
    static HttpBody upload(const Value& variables, const File& file);

    QByteArray type;
    QByteArray bytes;
};

struct HttpAnswer {
    QString text() const { return QString::fromUtf8(body); }
    // The body as form data: a record of texts.
    Value variables() const;

    // 0 when none came, or not all of it.
    int status = 0;
    QByteArray body;
    // The request has left, so the other side may have done what it was asked, whatever came back.
    bool hasLeft = false;
};

struct HttpListeners {
    Callback<const HttpAnswer&> onDone = {};
    // Also for every status from 400.
    Callback<const HttpAnswer&> onFailure = {};
    // Bytes sent, and bytes to send.
    Callback<double, double> onProgress = {};
};

// One exchange over HTTP. It ends exactly once, in a later turn, and fails when the other side is silent for too long.
// Nobody needs to hold it.
class HttpTransfer : public Object {
public:
    static Ref<HttpTransfer> get(const QString& url, const HttpListeners& listeners);
    // The headers are a record of texts, beside those that every request has.
    static Ref<HttpTransfer> post(const QString& url, const HttpBody& body, const HttpListeners& listeners,
                                  const Value& headers = {});

    // It goes on, but nobody hears of it any more.
    void dropListeners() { _listeners = {}; }

private:
    friend struct Maker;
    explicit HttpTransfer(const HttpListeners& listeners) : _listeners(listeners) {}

    void follow(QNetworkReply* reply);
    void onSent(qint64 sent, qint64 total);
    void awaitMore();
    void giveUp();
    void finish();

    HttpListeners _listeners;
    QNetworkReply* _reply = nullptr;
    // What a POST carries; it ends with the reply.
    QIODevice* _content = nullptr;
    Timer _patience;
};
