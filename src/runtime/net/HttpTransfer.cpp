#include "runtime/net/HttpTransfer.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <QUrl>
#include <QUuid>

namespace {

// Longer than the minute after which the game itself gives up a call, so that it gets the first word.
constexpr double MostSilence = 65'000;

// After so long a rest a phone may have slept, and the other side may have forgotten connections that still look open.
constexpr double MostRest = 10'000;

// What is under way when the client ends, ends with it.
struct Network : Object {
    ~Network() override { delete manager; }

    QPointer<QNetworkAccessManager> manager = new QNetworkAccessManager(QCoreApplication::instance());
    int running = 0;
    double restingSince = 0;
};

QNetworkAccessManager& network()
{
    Network* const network = single<Network>();
    if (network->running == 0 && Clock::current().elapsedTime() - network->restingSince > MostRest)
        network->manager->clearConnectionCache();
    return *network->manager;
}

// The body of a POST, readable once. The network would send a request again when the other side hangs up on it, although
// that may have done by then what it was asked.
class OnceOnly : public QIODevice {
public:
    explicit OnceOnly(const QByteArray& bytes) : _bytes(bytes) { open(ReadOnly | Unbuffered); }

    qint64 size() const override { return _bytes.size(); }
    bool seek(qint64 position) override { return position == pos() && QIODevice::seek(position); }

private:
    qint64 readData(char* to, qint64 most) override
    {
        const qint64 count = std::min(most, size() - pos());
        std::memcpy(to, _bytes.constData() + pos(), std::size_t(count));
        return count;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

    QByteArray _bytes;
};

// A name inside the quotes of a part's header.
QByteArray quoted(const QString& name)
{
    QByteArray bytes = name.toUtf8();
    bytes.replace('"', "%22").replace('\r', "%0D").replace('\n', "%0A");
    return '"' + bytes + '"';
}

QString formDecoded(QByteArray bytes)
{
    return QString::fromUtf8(QByteArray::fromPercentEncoding(bytes.replace('+', ' ')));
}

} // namespace

HttpBody HttpBody::form(const Value& variables)
{
    QByteArray bytes;
    for (const auto& [name, value] : variables.members()) {
        if (!bytes.isEmpty())
            bytes += '&';
        bytes += QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value.toText());
    }
    return {"application/x-www-form-urlencoded", bytes};
}

HttpBody HttpBody::upload(const Value& variables, const File& file)
{
    const QByteArray boundary = QUuid::createUuid().toByteArray(QUuid::Id128);
    const QByteArray partHead = "--" + boundary + "\r\nContent-Disposition: form-data; name=";
    QByteArray bytes;
    for (const auto& [name, value] : variables.members())
        bytes += partHead + quoted(name) + "\r\n\r\n" + value.toText().toUtf8() + "\r\n";
    bytes += partHead + quoted(file.field) + "; filename=" + quoted(file.name) +
             "\r\nContent-Type: application/octet-stream\r\n\r\n" + file.content + "\r\n--" + boundary + "--\r\n";
    return {"multipart/form-data; boundary=" + boundary, bytes};
}

Value HttpAnswer::variables() const
{
    Value variables = Value::record();
    for (const QByteArray& pair : body.split('&')) {
        const qsizetype end = pair.indexOf('=');
        if (end > 0)
            variables.set(formDecoded(pair.left(end)), formDecoded(pair.mid(end + 1)));
    }
    return variables;
}

Ref<HttpTransfer> HttpTransfer::get(const QString& url, const HttpListeners& listeners)
{
    const Ref<HttpTransfer> transfer = make<HttpTransfer>(listeners);
    transfer->follow(network().get(QNetworkRequest(QUrl(url))));
    return transfer;
}

Ref<HttpTransfer> HttpTransfer::post(const QString& url, const HttpBody& body, const HttpListeners& listeners,
                                     const Value& headers)
{
    QNetworkRequest request{QUrl(url)};
    request.setHeader(QNetworkRequest::ContentTypeHeader, body.type);
    for (const auto& [name, value] : headers.members())
        request.setRawHeader(name.toUtf8(), value.toText().toUtf8());
    const Ref<HttpTransfer> transfer = make<HttpTransfer>(listeners);
    auto* const content = new OnceOnly(body.bytes);
    QNetworkReply* const reply = network().post(request, content);
    content->setParent(reply);
    transfer->_content = content;
    transfer->follow(reply);
    return transfer;
}

void HttpTransfer::follow(QNetworkReply* reply)
{
    _reply = reply;
    ++single<Network>()->running;
    // The connections hold this object until the reply is deleted.
    const Ref<HttpTransfer> self = this;
    QObject::connect(reply, &QNetworkReply::finished, reply, [self] { self->finish(); });
    QObject::connect(reply, &QNetworkReply::downloadProgress, reply, [self] { self->awaitMore(); });
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply,
                     [self](qint64 sent, qint64 total) { self->onSent(sent, total); });
    QObject::connect(reply, &QObject::destroyed, reply, [self] {
        self->_reply = nullptr;
        self->_patience.stop();
    });
    awaitMore();
}

void HttpTransfer::onSent(qint64 sent, qint64 total)
{
    awaitMore();
    // It ends with a report of 0 of 0.
    if (total > 0)
        guard([&] { _listeners.onProgress(double(sent), double(total)); });
}

void HttpTransfer::awaitMore()
{
    if (_reply)
        _patience.start(MostSilence, {this, &HttpTransfer::giveUp});
}

void HttpTransfer::giveUp() { _reply->abort(); }

void HttpTransfer::finish()
{
    _patience.stop();
    QNetworkReply* const reply = std::exchange(_reply, nullptr);
    reply->deleteLater();
    --single<Network>()->running;
    single<Network>()->restingSince = Clock::current().elapsedTime();

    HttpAnswer answer{reply->attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt(), {}};
    // The network takes the body only once it is connected.
    answer.hasLeft = !_content || _content->atEnd();
    if (reply->isOpen())
        answer.body = reply->readAll();
    const bool isRefused = answer.status >= 400;
    if (reply->error() != QNetworkReply::NoError && !isRefused)
        answer.status = 0;
    const HttpListeners listeners = std::exchange(_listeners, {});
    guard([&] { (answer.status == 0 || isRefused ? listeners.onFailure : listeners.onDone)(answer); });
}
