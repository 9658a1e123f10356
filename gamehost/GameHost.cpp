#include "gamehost/GameHost.h"

#include "core/config/WireNames.h"
#include "gamehost/Banners.h"
#include "gamehost/HostFiles.h"
#include "gamehost/KeptByPhones.h"
#include "gamehost/KnownCalls.h"
#include "gamehost/Witness.h"
#include "runtime/base/Error.h"
#include "runtime/net/RemotingPacket.h"

#include <QDir>

#include <cmath>

namespace {

// Refuses a call whose name gamehost/calls does not list. If only its arguments differ from the list, the call is
// answered, and the host's log tells of them.
void refuseUnknown(const Call& call, Answer& answer)
{
    const KnownCalls& known = KnownCalls::ofClient();
    if (!known.has(call.name())) {
        const QString lack = u"The game host knows no %1: it is not in gamehost/calls"_s.arg(call.name());
        reportError(lack);
        return answer.fail(u"exception_error"_s, lack);
    }
    for (const QString& fault : known.faultsOf(call))
        reportLack(call.name() + u' ' + fault + u", says gamehost/calls"_s);
}

HttpReply text(const QByteArray& body) { return {200, "text/plain; charset=utf-8", body}; }

// Returns the code of the first language in the header Accept-Language that the game has, or else that of English.
QString bestLanguage(const QByteArray& accepted, const QList<Value>& languages)
{
    // The phone names the dearest one first, as in "de-AT,en;q=0.5". Which country's it is does not matter.
    for (const QByteArray& wanted : accepted.split(',')) {
        const QString beginning = QString::fromLatin1(wanted.trimmed().left(2)) + u'_';
        for (const Value& language : languages) {
            if (const QString lcode = language[u"lcode"_s].toText(); lcode.startsWith(beginning))
                return lcode;
        }
    }
    return u"en_US"_s;
}

bool meetsWholePacket(GameHost::Fault fault) { return fault < GameHost::Fault::BrokenCall; }

void breakExchange(GameHost::Fault fault, const HttpServer::Send& send)
{
    switch (fault) {
    case GameHost::Fault::Silence:
        return;
    case GameHost::Fault::HangUp:
        return send({.status = HttpReply::HangUp});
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
      _texts(hostFiles(u"texts"_s)),
      _entered(&addClub(Rows(hostFiles(u"rows"_s), address(), time())))
{
    // The client asks for catalogue and language file under this version, and so gets anew what has been edited.
    const QString version = versionOfFiles();
    Value info = rows().row(u"v_config_info"_s);
    info.set(u"asset_hash"_s, version);
    info.set(u"lcode_hash"_s, version);
    for (Value account : rows().table(u"account"_s))
        account.set(u"v_lcode_hash"_s, version);
}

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
        return _server.setOpen(false);
    // None is noted too: it spares these calls a fault that has fewer words.
    if (fault != Fault::None || !words.isEmpty()) {
        _faults[words] = fault;
        return;
    }
    _faults.clear();
    _server.setOpen(true);
}

void GameHost::receive(const HttpRequest& request, const HttpServer::Send& send)
{
    if (_keepsRequests)
        _received += request.path.toUtf8() + request.query.toString().toUtf8() + request.body;
    const auto answer = [this, request, send] {
        try {
            if (request.path != wire::GATEWAY)
                return answerFile(request, send);
            // This row always tells the language of the phone that calls.
            Value info = rows().row(u"v_config_info"_s);
            info.set(u"lcode"_s,
                     bestLanguage(request.headers.value("accept-language"), rows().table(u"v_config_lang"_s)));
            answerCalls(request.body, send);
        } catch (const Error& error) {
            reportError(error.message());
            send({500, "text/plain", error.message().toUtf8()});
        }
    };
    after(_callDelay, answer);
}

void GameHost::note(const Request& request)
{
    if (_keepsRequests)
        _requests.append(request);
}

void GameHost::after(double milliseconds, const std::function<void()>& what)
{
    if (milliseconds <= 0)
        return what();
    _delays.remove_if([](const Timer& timer) { return !timer.isActive(); });
    _delays.emplace_back().start(milliseconds, {_listener.get(), what});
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
        // Of several such faults the one that Fault names last is shown.
        if (meetsWholePacket(fault))
            broken = std::max(broken, fault);
        isAnswerLost |= fault == Fault::LostAnswer;
        call.hasLostSession = fault == Fault::LostSession;
        call.isRefused = fault == Fault::BrokenCall || fault == Fault::Refusal;
        note({call.name(), call.arguments});
        // Tests keep records of all calls.
        if (witness())
            witness()(call.name(), call.arguments);
        calls.append(call);
    }
    if (broken != Fault::None)
        return breakExchange(broken, send);

    const QList<Answer> answers = answer(calls, packet->headers);
    if (isAnswerLost)
        return breakExchange(Fault::HangUp, send);
    RemotingPacket reply;
    for (qsizetype index = 0; index < calls.size(); ++index) {
        const QString& address = packet->messages[std::size_t(index)].response;
        if (faultOf(calls[index].name()) == Fault::BrokenCall) {
            reply.messages.push_back({address + u"/onStatus"_s, {}, Value::record({{u"code"_s, u"Broken"}})});
            continue;
        }
        reply.messages.push_back({address + u"/onResult"_s, {}, sentAnswer(calls[index], answers[index])});
    }
    const HttpReply done = {200, "application/x-amf", reply.encoded()};
    const bool isLate = std::ranges::any_of(calls, [this](const Call& call) { return isAnsweredLate(call); });
    after(isLate ? _answerDelay : 0, [send, done] { send(done); });
}

Value GameHost::sentAnswer(const Call& call, const Answer& answer) const
{
    const Value speaker = call.account.isRecord() ? call.account : _clubs.front().rows.row(u"v_config_info"_s);
    const Value sent = _texts.withTexts(answer.toValue(time()), speaker[u"lcode"_s].toText());
    if (!_change)
        return sent;
    // A test changes only what the client hears, and not the host's own rows, so it gets a copy.
    Value changed = sent.deepCopy();
    _change(call.name(), changed);
    return changed;
}

QList<Answer> GameHost::answer(QList<Call>& calls, const Value& headers)
{
    // All signatures are checked before the first call is answered: an answer can bring another seed for later calls.
    // The clubs share their logins, so any club's gateway can do it.
    QList<Answer> answers(calls.size());
    for (qsizetype index = 0; index < calls.size(); ++index)
        _clubs.front().gateway.accounts().identify(calls[index], headers, answers[index]);
    for (qsizetype index = 0; index < calls.size(); ++index) {
        if (_changeCall)
            _changeCall(calls[index]);
        if (answers[index].isOk())
            refuseUnknown(calls[index], answers[index]);
    }
    if (calls.isEmpty())
        return answers;
    // A packet comes from one phone, so all its calls are about the same club.
    const Call& last = calls.constLast();
    PlayedClub& club = ensureClubOf(last);
    // First all that has become due since the last packet happens.
    club.world.moveOn();
    club.gateway.answer(calls, answers);
    if (!answers.last().isOk())
        return answers;
    if (isCalled(last.name(), u"getData main"_s))
        _entered = &club;
    // The manager may have gone to another club by this phone, or by another one.
    const bool isElsewhere =
        last.login.has(PLAYED_CLUB) && !looselyEqual(last.login[PLAYED_CLUB], last.account[PLAYED_CLUB]);
    if (isElsewhere)
        answers.last() = changeClub(last, club);
    return answers;
}

Answer GameHost::changeClub(const Call& call, const PlayedClub& former)
{
    Value login = call.login;
    login.set(PLAYED_CLUB, call.account[PLAYED_CLUB]);
    _entered = &ensureClubOf(call);
    // Friends, invitations and mails belong to the manager, and come with him.
    _entered->rows.share(former.rows, {u"buddylist"_s, u"friend_invitation"_s, u"private_message"_s});
    // His stars, the "coins" of his account, and his days of premium come with him, too.
    Value resources = _entered->rows.row(u"v_club_resources"_s);
    resources.set(u"stars"_s, call.account[u"coins"_s]);
    resources.set(u"premiumDaysLeft"_s, call.account[u"v_premium_days_left"_s]);
    _entered->world.moveOn();
    return _entered->gateway.reloadAnswer(call);
}

PlayedClub& GameHost::ensureClubOf(const Call& call)
{
    if (!call.account.isRecord())
        return _clubs.front();
    // Until an answer tells a phone that its manager has gone to another club, its calls are about the old one.
    const bool opensSession = call.signature.isEmpty();
    return ensureClub(opensSession ? _clubs.front().gateway.accounts().ensureClubOf(call.account)
                                   : call.login[PLAYED_CLUB]);
}

PlayedClub& GameHost::ensureClub(const Value& clubId)
{
    const auto known =
        std::ranges::find_if(_clubs, [&](const PlayedClub& each) { return looselyEqual(each.clubId(), clubId); });
    return known == _clubs.end() ? makeClub(clubId) : *known;
}

PlayedClub& GameHost::addClub(const Rows& rows)
{
    return _clubs.emplace_back(rows, _texts, _settings, [this] { return time(); });
}

PlayedClub& GameHost::makeClub(const Value& clubId)
{
    const Rows& first = _clubs.front().rows;
    // The club's row in the list from which its manager chooses one of his clubs.
    const Value entry = first.matching(u"account_club"_s, Value::record({{u"club_id"_s, clubId}})).value(0);
    // A club that was just founded is at level 1. Only Robin's second club, which the row files name, is further: it is
    // like his first one, with another name.
    const bool isNew = entry[u"v_career_level"_s].toInt() == 1;
    Value own = isNew ? Beginnings::newClub(first, clubId) : Value::record();
    for (const QString& column : Social::clubEntryColumns() + QList{u"club_id"_s, u"account_id"_s}) {
        if (entry.has(column))
            own.set(column, entry[column]);
    }
    if (entry.has(u"v_name"_s)) {
        for (const QString& column : {u"name"_s, u"v_name_full"_s})
            own.set(column, entry[u"v_name"_s]);
    }
    Rows rows(hostFiles(u"rows"_s), address(), time(), own);
    // All clubs share the rows about logins, and about how a player is received.
    rows.share(first, {u"account"_s, u"account_club"_s, u"host_post"_s, u"login"_s, u"preferences"_s,
                       u"v_config_general"_s, u"v_config_info"_s});
    PlayedClub& club = addClub(rows);
    if (isNew)
        club.world.beginClub();
    return club;
}

bool GameHost::isAnsweredLate(const Call& call) const
{
    return std::ranges::any_of(_lateCalls,
                               [&](const QString& words) { return words.isEmpty() || isCalled(call.name(), words); });
}

GameHost::Fault GameHost::faultOf(const QString& call) const
{
    // The longest words count. The map sorts them behind shorter ones with which they begin, so the search starts at
    // the end.
    const auto fault = std::find_if(_faults.rbegin(), _faults.rend(), [&](const auto& known) {
        return known.first.isEmpty() || isCalled(call, known.first);
    });
    return fault == _faults.rend() ? Fault::None : fault->second;
}

void GameHost::answerFile(const HttpRequest& request, const HttpServer::Send& send)
{
    note({request.path, {}});
    const auto fault = _faults.find(request.path);
    if (fault == _faults.end() || fault->second == Fault::None)
        send(file(request));
    else
        breakExchange(fault->second, send);
}

HttpReply GameHost::takeLogo(const HttpRequest& request)
{
    const auto header = [&](const char* name) { return QString::fromUtf8(request.headers.value(name)); };
    const Value login = _clubs.front().gateway.accounts().sessionOf(header("zolt-token"), header("zolt-token-salt"),
                                                                    header("zolt-device"));
    if (!login.isRecord())
        return {403, "text/plain", "The session has ended."};
    return _logos.take(request, ensureClub(login[PLAYED_CLUB]));
}

HttpReply GameHost::file(const HttpRequest& request)
{
    const QString& path = request.path;
    if (path == u"ads/delivery/axmlrpc.php")
        return bannerFor(request.body);
    if (path == wire::LANGUAGE_FILE)
        return text(_texts.languageFile(request.query.queryItemValue(u"lcode"_s)));
    if (path == wire::LOGO_UPLOAD)
        return takeLogo(request);
    // Letters to the support are all accepted; nobody reads them.
    if (path == u"support/contactSupport.php")
        return text("ok");
    if (const QByteArray logo = _logos.picture(path); !logo.isEmpty())
        return {200, "image/png", logo};
    // An address that ends with "/" is a page of the game's site.
    const bool isPage = path.endsWith(u'/');
    const QString place = hostFiles(u"media/"_s) + path + (isPage ? u"index.html"_s : QString());
    QFile file(place);
    const bool leavesFolder = QDir::cleanPath(place) != place;
    if (leavesFolder || !file.open(QIODevice::ReadOnly))
        return {404, "text/plain", {}};
    // Pictures go out as texts too: the client does not ask for a file's type.
    HttpReply reply = text(file.readAll());
    if (isPage)
        reply.type = "text/html; charset=utf-8";
    constexpr int HalfAnHour = 1800;
    if (path == wire::MAINTENANCE_FILE)
        reply.body += "expires=" + QByteArray::number(qint64(time()) + HalfAnHour);
    return reply;
}
