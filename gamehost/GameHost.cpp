#include "gamehost/GameHost.h"

#include "core/WireNames.h"
#include "gamehost/Banners.h"
#include "gamehost/Witness.h"
#include "runtime/base/Error.h"
#include "runtime/net/RemotingPacket.h"

#include <QCoreApplication>
#include <QDir>

#include <cmath>

namespace {

// The build links the host's files beside its programs, so that a changed row needs no new build.
QString hostFiles(const QString& folder)
{
    return QCoreApplication::applicationDirPath() + u"/gamehost.files/"_s + folder;
}

HttpReply text(const QByteArray& body) { return {200, "text/plain; charset=utf-8", body}; }

void breakExchange(GameHost::Fault fault, const HttpServer::Send& send)
{
    switch (fault) {
    case GameHost::Fault::Silence:
        return;
    case GameHost::Fault::HangUp:
        return send({0, {}, {}});
    case GameHost::Fault::Garbage:
        return send({200, "application/x-amf", "<html>garbage</html>"});
    case GameHost::Fault::Maintenance:
        return send({430, "text/plain", {}});
    case GameHost::Fault::ServerError:
        return send({500, "text/plain", {}});
    default:
        return send({503, "text/plain", {}});
    }
}

} // namespace

GameHost::GameHost(quint16 port, const BuildSettings& settings)
    : _settings(settings),
      _startTime(Clock::current().wallTime()),
      _startElapsed(Clock::current().elapsedTime()),
      _server(port, [this](const HttpRequest& request, const HttpServer::Send& send) { receive(request, send); }),
      _rows(hostFiles(u"rows"_s), address(), time()),
      _texts(hostFiles(u"texts"_s)),
      _gateway(_rows, _texts, _settings),
      _world({_gateway, _rows, [this] { return time(); }}),
      _logos(_gateway, _rows)
{}

QString GameHost::address() const { return u"http://127.0.0.1:"_s + QString::number(_server.port()) + u'/'; }

double GameHost::time() const { return (_startTime + Clock::current().elapsedTime() - _startElapsed) / 1000; }

int GameHost::count(const QString& words) const
{
    return int(std::count_if(_requests.begin(), _requests.end(),
                             [&](const Request& request) { return isCalled(request.name, words); }));
}

void GameHost::fail(Fault fault, const QString& words)
{
    if (fault == Fault::Unreachable)
        return _server.isOpen(false);
    if (fault != Fault::None || !words.isEmpty()) {
        _faults[words] = fault;
        return;
    }
    _faults.clear();
    _server.isOpen(true);
}

void GameHost::receive(const HttpRequest& request, const HttpServer::Send& send)
{
    _received += request.path.toUtf8() + request.query.toString().toUtf8() + request.body;
    const auto answer = [this, request, send] {
        try {
            if (request.path == wire::GATEWAY)
                answerCalls(request.body, send);
            else
                answerFile(request, send);
        } catch (const Error& error) {
            reportError(error.message());
            send({500, "text/plain", error.message().toUtf8()});
        }
    };
    after(_delay, answer);
}

void GameHost::after(double milliseconds, const std::function<void()>& what)
{
    if (milliseconds <= 0)
        return what();
    _delayed.remove_if([](const Timer& timer) { return !timer.isActive(); });
    _delayed.emplace_back().start(milliseconds, {_listener.get(), what});
}

void GameHost::answerCalls(const QByteArray& body, const HttpServer::Send& send)
{
    const std::optional<RemotingPacket> packet = RemotingPacket::decoded(body);
    if (!packet)
        return send({400, "text/plain", "This is no packet."});
    QList<Call> calls;
    Fault broken = Fault::None;
    bool isAnswerLost = false;
    for (const RemotingPacket::Message& message : packet->messages) {
        Call call(message.target.section(u'.', 1), message.body.items());
        const Fault fault = faultOf(call.name());
        if (fault < Fault::BrokenCall)
            broken = std::max(broken, fault);
        isAnswerLost |= fault == Fault::LostAnswer;
        call.hasLostSession = fault == Fault::LostSession;
        call.isRefused = fault == Fault::BrokenCall || fault == Fault::Refusal;
        _requests.append({call.name(), call.arguments});
        if (witness())
            witness()(call.name(), call.arguments);
        calls.append(call);
    }
    if (broken != Fault::None)
        return breakExchange(broken, send);

    _world.moveOn();
    const QList<Answer> answers = _gateway.answer(calls, packet->headers);
    if (isAnswerLost)
        return breakExchange(Fault::HangUp, send);
    RemotingPacket reply;
    for (qsizetype index = 0; index < calls.size(); ++index) {
        const QString& address = packet->messages[std::size_t(index)].response;
        if (faultOf(calls[index].name()) == Fault::BrokenCall) {
            reply.messages.push_back({address + u"/onStatus"_s, {}, Value::record({{u"code"_s, u"Broken"}})});
            continue;
        }
        Value answer = _texts.inWords(answers[index].toValue(time()), calls[index].account[u"lcode"_s].toText());
        if (_change) {
            // The rows in it are the host's own.
            answer = answer.deepCopy();
            _change(calls[index].name(), answer);
        }
        reply.messages.push_back({address + u"/onResult"_s, {}, answer});
    }
    const HttpReply done = {200, "application/x-amf", reply.encoded()};
    const bool isLate = std::ranges::any_of(calls, [this](const Call& call) { return isHeldBack(call); });
    after(isLate ? _holdBack : 0, [send, done] { send(done); });
}

bool GameHost::isHeldBack(const Call& call) const
{
    return std::ranges::any_of(_heldBack,
                               [&](const QString& words) { return words.isEmpty() || isCalled(call.name(), words); });
}

GameHost::Fault GameHost::faultOf(const QString& call) const
{
    const auto fault = std::find_if(_faults.rbegin(), _faults.rend(), [&](const auto& known) {
        return known.first.isEmpty() || isCalled(call, known.first);
    });
    return fault == _faults.rend() ? Fault::None : fault->second;
}

void GameHost::answerFile(const HttpRequest& request, const HttpServer::Send& send)
{
    _requests.append({request.path, {}});
    const auto fault = _faults.find(request.path);
    if (fault == _faults.end() || fault->second == Fault::None)
        send(file(request));
    else
        breakExchange(fault->second, send);
}

HttpReply GameHost::file(const HttpRequest& request)
{
    const QString& path = request.path;
    if (path == u"ads/delivery/axmlrpc.php")
        return bannerFor(request.body);
    if (path == wire::LANGUAGE_FILE)
        return text(_texts.languageFile(request.query.queryItemValue(u"lcode"_s)));
    if (path == wire::LOGO_UPLOAD)
        return _logos.take(request);
    // Whatever a player writes is welcome.
    if (path == u"support/contactSupport.php")
        return text("ok");
    if (const QByteArray logo = _logos.picture(path); !logo.isEmpty())
        return {200, "image/png", logo};
    // An address that ends so is a page of the game's site.
    const bool isPage = path.endsWith(u'/');
    const QString place = hostFiles(u"media/"_s) + path + (isPage ? u"index.html"_s : QString());
    QFile file(place);
    if (QDir::cleanPath(place) != place || !file.open(QIODevice::ReadOnly))
        return {404, "text/plain", {}};
    HttpReply reply = text(file.readAll());
    if (isPage)
        reply.type = "text/html; charset=utf-8";
    if (path == wire::MAINTENANCE_FILE)
        reply.body += "expires=" + QByteArray::number(qint64(time()) + 1800);
    return reply;
}
