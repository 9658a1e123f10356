#include "runtime/net/HttpTransfer.h"

#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/net/HttpsOnly.h"
#include "runtime/net/KeptFiles.h"
#include "runtime/net/ServerLog.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>
#include <QSet>
#include <QUrl>
#include <QUuid>

#include <deque>
#include <list>

namespace {

// The limits of an answer. Times are in milliseconds.
struct Limits {
    qint64 mostBytes;
    // The longest time in which nothing comes.
    double mostSilence;
    // The longest time from the first byte to the last.
    double mostTime;
};

// The limits of a call. They are longer than the minute after which the game itself gives up a call. The news of a year
// take 5 MB, and 20 MB from a gateway that writes each row out wherever it belongs.
constexpr Limits CallLimits{32'000'000, 65'000, 120'000};
// The limits of a picture. They are shorter, since others wait behind one that hangs.
constexpr Limits MediaLimits{16'000'000, 15'000, 120'000};

const Limits& limitsOf(HttpKind kind) { return kind == HttpKind::Call ? CallLimits : MediaLimits; }

// The number of connections that the network has for one host. Requests that hang count too, and further ones would
// wait.
constexpr int MostConnections = 6;

// The milliseconds of silence after which a connection is not used again: the phone may have slept, and the other side
// may have closed it. The client asks for news every half minute; the limit is above that, so that these questions need
// no new connection.
constexpr double MostRest = 45'000;

// Returns how long a connection may rest, in milliseconds. The other side may say that it closes the connection sooner.
// A request must still arrive before that, also over a slow network, or it is lost.
double restAllowedBy(const QNetworkReply& reply)
{
    constexpr double SlowNetwork = 3000, Second = 1000;
    const QByteArray rule = reply.rawHeader("Keep-Alive").toLower(), name = "timeout=";
    const qsizetype place = rule.indexOf(name);
    if (place < 0)
        return MostRest;
    const QByteArray seconds = rule.mid(place + name.size()).split(',').constFirst().trimmed();
    return std::clamp(seconds.toDouble() * Second - SlowNetwork, 0.0, MostRest);
}

// The body of a POST, which can be read only once. Otherwise the network would send a request again when the other side
// hangs up, although that may have done already what it was asked.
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

// Returns a name as it stands inside the quotes of a part's header.
QByteArray quoted(const QString& name)
{
    QByteArray bytes = name.toUtf8();
    bytes.replace('"', "%22").replace('\r', "%0D").replace('\n', "%0A");
    return '"' + bytes + '"';
}

// Returns where a reply sends the request; an empty address if it doesn't.
QUrl targetOf(const QNetworkReply& reply)
{
    const QUrl target = reply.attribute(QNetworkRequest::RedirectionTargetAttribute).toUrl();
    return target.isEmpty() ? QUrl() : HttpsOnly::to(reply.url().resolved(target).toString());
}

// Tells the log why nothing has come. An address may hold a secret in its query, and before the host.
void logFailure(const QNetworkReply& reply, int status)
{
    constexpr auto Secrets = QUrl::RemoveQuery | QUrl::RemoveFragment | QUrl::RemoveUserInfo;
    const QString address = reply.url().toString(Secrets);
    QString reason = reply.errorString();
    if (const QUrl target = targetOf(reply); !target.isEmpty())
        reason =
            u"HTTP status %1 sends the call to %2, where it does not go"_s.arg(status).arg(target.toString(Secrets));
    else if (status >= 300)
        reason = u"HTTP status %1"_s.arg(status);
    else if (reply.error() == QNetworkReply::OperationCanceledError)
        reason = u"the answer has come too slowly, or is too long"_s;
    else if (reply.error() == QNetworkReply::ContentReSendError)
        reason = u"the connection has ended before the answer"_s;
    ServerLog::tell(address + u": "_s + reason);
}

QString formDecoded(QByteArray bytes)
{
    return QString::fromUtf8(QByteArray::fromPercentEncoding(bytes.replace('+', ' ')));
}

} // namespace

// A set of connections that some of the transfers share. When the client ends, those under way end with it.
class HttpTransfer::Connections {
public:
    Connections() = default;
    Connections(const Connections&) = delete;
    ~Connections() { delete _manager; }

    // Whether no more transfers fit in: all connections are in use, or the running transfers have had no sign for long.
    // After such a silence the phone may have slept, and the other connections may be dead as well.
    bool isFull() const { return _running == MostConnections || (_running > 0 && isSilentFor(MostRest)); }

    // Counts one more transfer. Returns what sends it.
    QNetworkAccessManager* begin()
    {
        // Connections that have rested for too long may be dead, so the next transfer opens a new one.
        if (_running == 0 && isSilentFor(_mostRest))
            _manager->clearConnectionCache();
        ++_running;
        return _manager;
    }
    void end(const QNetworkReply& reply)
    {
        --_running;
        if (reply.error() == QNetworkReply::NoError) {
            noteSign();
            _mostRest = restAllowedBy(reply);
        }
        sendNext();
    }
    // Notes that something has come or gone on one of the connections.
    void noteSign() { _lastSign = Clock::current().elapsedTime(); }

    // Lets a transfer wait until there is room.
    void queue(HttpTransfer* transfer, const QString& url)
    {
        _queue.push_back({transfer, url});
        sendNext();
    }

private:
    bool isSilentFor(double milliseconds) const { return Clock::current().elapsedTime() - _lastSign > milliseconds; }

    void sendNext()
    {
        while (!_queue.empty() && !isFull()) {
            const auto [transfer, url] = _queue.front();
            _queue.pop_front();
            if (!transfer->_isStopped)
                transfer->follow(this, begin()->get(QNetworkRequest(HttpsOnly::to(url))));
        }
    }

    QPointer<QNetworkAccessManager> _manager = new QNetworkAccessManager(QCoreApplication::instance());
    int _running = 0;
    // The moment of the last noteSign(), in milliseconds.
    double _lastSign = 0;
    // How long the connections may rest, by what the other side has said last.
    double _mostRest = MostRest;
    std::deque<std::pair<Ref<HttpTransfer>, QString>> _queue;
};

// All connections of the client, and what it knows of its hosts.
struct HttpTransfer::Network : Object {
    static Network* current() { return single<Network>(); }

    // Notes whether a host has answered the latest transfer. Any answer shows that the phone is online. Then all hosts
    // are asked again, instead of showing their kept files for ever.
    void noteOutcome(const QString& host, bool hasAnswered)
    {
        if (hasAnswered)
            silentHosts.clear();
        else
            silentHosts.insert(host);
    }

    // Returns the kept file of an address. While its host is silent, an old file serves better than none.
    std::optional<QByteArray> keptFile(const QString& url) const
    {
        return silentHosts.contains(HttpsOnly::to(url).authority()) ? KeptFiles::findOld(url) : KeptFiles::find(url);
    }

    // Returns connections with room for a call, and makes new ones if all are in use: no call waits.
    Connections* connectionsForCall()
    {
        const auto free = std::ranges::find_if_not(calls, &Connections::isFull);
        return free == calls.end() ? &calls.emplace_back() : &*free;
    }

    std::list<Connections> calls;
    Connections media;
    // The posts that may still be under way.
    std::vector<Weak<HttpTransfer>> posts;
    // The hosts that have not answered since the latest answer of any.
    QSet<QString> silentHosts;
};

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

void HttpAnswer::keep() const
{
    // Only a file that has just come from a server has an address.
    if (!url.isNull())
        KeptFiles::keep(url, body, cacheControl);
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

Ref<HttpTransfer> HttpTransfer::get(const QString& url, const HttpListeners& listeners, HttpKind kind)
{
    const Ref<HttpTransfer> transfer = make<HttpTransfer>(listeners, kind);
    Network* const network = Network::current();
    if (const std::optional<QByteArray> kept = network->keptFile(url)) {
        callLater(
            {transfer.get(), [transfer, answer = HttpAnswer{.status = 200, .body = *kept, .isSurelyWhole = true}] {
                 std::exchange(transfer->_listeners, {}).onDone(answer);
             }});
        return transfer;
    }
    transfer->_url = url;
    (kind == HttpKind::Call ? network->connectionsForCall() : &network->media)->queue(transfer, url);
    return transfer;
}

Ref<HttpTransfer> HttpTransfer::post(const QString& url, const HttpBody& body, const HttpListeners& listeners,
                                     const Value& headers)
{
    QNetworkRequest request{HttpsOnly::to(url)};
    request.setHeader(QNetworkRequest::ContentTypeHeader, body.type);
    for (const auto& [name, value] : headers.members())
        request.setRawHeader(name.toUtf8(), value.toText().toUtf8());
    // Keeps the network from sending the request on to another address by itself: the headers may hold a session.
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::ManualRedirectPolicy);
    const Ref<HttpTransfer> transfer = make<HttpTransfer>(listeners, HttpKind::Call);
    std::vector<Weak<HttpTransfer>>& posts = Network::current()->posts;
    std::erase_if(posts, std::logical_not());
    posts.emplace_back(transfer.get());
    transfer->_body = body.bytes;
    transfer->sendBody(request);
    return transfer;
}

void HttpTransfer::sendBody(const QNetworkRequest& request)
{
    auto* const content = new OnceOnly(_body);
    Connections* const connections = Network::current()->connectionsForCall();
    QNetworkReply* const reply = connections->begin()->post(request, content);
    content->setParent(reply);
    _content = content;
    follow(connections, reply);
}

bool HttpTransfer::sendOn(const QNetworkReply& reply)
{
    constexpr int MostTimes = 5;
    const QUrl from = reply.url(), to = targetOf(reply);
    // Another host must not get what was meant for this one, and what has begun over HTTPS must not go on in the clear.
    const bool isSafe = to.host() == from.host() && (to.scheme() == u"https" || to.scheme() == from.scheme());
    // Only a POST has a _content, and is sent on here.
    if (!_content || _isStopped || !isSafe || ++_timesSentOn > MostTimes)
        return false;
    QNetworkRequest request = reply.request();
    request.setUrl(to);
    constexpr int SameAgain = 307, SameAgainForGood = 308;
    const int status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (status == SameAgain || status == SameAgainForGood) {
        sendBody(request);
        return true;
    }
    // All other replies of the kind name a page that tells what has become of the POST.
    for (const auto header : {QNetworkRequest::ContentTypeHeader, QNetworkRequest::ContentLengthHeader})
        request.setHeader(header, {});
    Connections* const connections = Network::current()->connectionsForCall();
    _content = nullptr;
    follow(connections, connections->begin()->get(request));
    return true;
}

bool HttpTransfer::isPosting()
{
    return std::ranges::any_of(Network::current()->posts, [](const Weak<HttpTransfer>& post) {
        return post && post->_reply && post->_content && !post->_content->atEnd();
    });
}

bool HttpTransfer::isSaveOpen()
{
    return std::ranges::any_of(Network::current()->posts,
                               [](const Weak<HttpTransfer>& post) { return post && post->_reply && post->_isSave; });
}

void HttpTransfer::stop()
{
    _listeners = {};
    _isStopped = true;
    // Ends the reply in a later turn: in the turn in which it was begun the network would send the request all the
    // same.
    if (_reply)
        QMetaObject::invokeMethod(_reply, &QNetworkReply::abort, Qt::QueuedConnection);
}

void HttpTransfer::follow(Connections* connections, QNetworkReply* reply)
{
    _connections = connections;
    _reply = reply;
    // The functions below hold this object until the reply is deleted.
    const Ref<HttpTransfer> self = this;
    QObject::connect(reply, &QNetworkReply::finished, reply, [self] { self->finish(); });
    QObject::connect(reply, &QNetworkReply::readyRead, reply, [self] { self->onReceived(); });
    QObject::connect(reply, &QNetworkReply::uploadProgress, reply,
                     [self](qint64 sent, qint64 total) { self->onSent(sent, total); });
    // When the client ends, replies are deleted without having finished.
    QObject::connect(reply, &QObject::destroyed, reply, [self, reply] {
        // A transfer that was sent on to another address has another reply by now.
        if (self->_reply != reply)
            return;
        self->_reply = nullptr;
        self->_patience.stop();
        self->_wholeAnswer.stop();
        // Drops the listeners at once, because one of them may hold this object.
        self->_listeners = {};
    });
    awaitMore();
}

void HttpTransfer::onSent(qint64 sent, qint64 total)
{
    awaitMore();
    // Leaves out the last report, which says 0 of 0.
    if (total > 0)
        guard([&] { _listeners.onProgress(double(sent), double(total)); });
}

void HttpTransfer::onReceived()
{
    if (!_reply)
        return;
    awaitMore();
    const Limits& limits = limitsOf(_kind);
    if (!_wholeAnswer.isActive())
        _wholeAnswer.start(limits.mostTime, {this, &HttpTransfer::giveUp});
    const qint64 announced = _reply->header(QNetworkRequest::ContentLengthHeader).toLongLong();
    if (std::max(announced, _reply->bytesAvailable()) > limits.mostBytes)
        giveUp();
}

void HttpTransfer::awaitMore()
{
    if (!_reply)
        return;
    _connections->noteSign();
    _patience.start(limitsOf(_kind).mostSilence, {this, &HttpTransfer::giveUp});
}

void HttpTransfer::giveUp() { _reply->abort(); }

void HttpTransfer::finish()
{
    _patience.stop();
    _wholeAnswer.stop();
    QNetworkReply* const reply = std::exchange(_reply, nullptr);
    reply->deleteLater();
    _connections->end(*reply);
    if (sendOn(*reply))
        return;

    HttpAnswer answer = answerOf(*reply);
    if (!_isStopped) {
        if (answer.isFailure())
            logFailure(*reply, answer.status);
        Network::current()->noteOutcome(reply->url().authority(), answer.status != 0);
    }
    // An old kept file serves better than no answer.
    if (!_url.isNull() && answer.status == 0) {
        if (const auto old = KeptFiles::findOld(_url))
            answer = {.status = 200, .body = *old, .isSurelyWhole = true};
    }
    const HttpListeners listeners = std::exchange(_listeners, {});
    guard([&] { (answer.isFailure() ? listeners.onFailure : listeners.onDone)(answer); });
}

HttpAnswer HttpTransfer::answerOf(QNetworkReply& reply) const
{
    HttpAnswer answer;
    answer.status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    // Tells by the body whether a POST has left: the network takes it only once it is connected. A GET has none, and
    // always counts as sent.
    answer.hasLeft = !_content || _content->atEnd();
    if (reply.isOpen())
        answer.body = reply.readAll();
    // The network drops the length of a packed answer, and then does not notice any more that some of it is missing.
    // Nor does it notice when an answer that is sent in chunks lacks the last ones.
    answer.isSurelyWhole =
        reply.hasRawHeader("Content-Length") || reply.attribute(QNetworkRequest::Http2WasUsedAttribute).toBool();
    // An answer that names no length ends when the connection does. If it has begun before the network waits for it,
    // the network takes that end for the loss of the POST, and reports that it can't send it again. The answer counts
    // all the same. Only OriginalContentLength tells whether a packed answer has named its length.
    const bool namedLength = reply.attribute(QNetworkRequest::OriginalContentLengthAttribute).isValid();
    const bool endsWithConnection = reply.error() == QNetworkReply::ContentReSendError && !answer.isSurelyWhole &&
                                    !namedLength && !reply.hasRawHeader("Transfer-Encoding");
    // A reply that has begun well and ended with an error counts as none. One that leads elsewhere (300 to 399) has
    // begun well for a GET, since the network follows it by itself; for a POST it is a refusal.
    const int firstRefusal = _content ? 300 : 400;
    const bool isCut = reply.error() != QNetworkReply::NoError && !endsWithConnection && answer.status < firstRefusal;
    if (isCut)
        answer.status = 0;
    if (answer.status == 200) {
        answer.url = _url;
        answer.cacheControl = reply.rawHeader("Cache-Control");
    }
    return answer;
}
