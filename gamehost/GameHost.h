#pragma once

#include "core/config/BuildSettings.h"
#include "gamehost/HttpServer.h"
#include "gamehost/LogoUploads.h"
#include "gamehost/PlayedClub.h"
#include "gamehost/Texts.h"
#include "runtime/time/Clock.h"

#include <list>

// The game's server on this machine: gateway, language file, asset catalogue, maintenance file and media. Tests make
// one on the stack and let the client talk to its address.
class GameHost {
public:
    enum class Fault {
        None,
        // No connection is made any more, neither for calls nor for files.
        Unreachable,
        // Nothing ever comes back.
        Silence,
        // The connection breaks.
        HangUp,
        // An answer that nobody can read.
        Garbage,
        // HTTP status 503.
        Unavailable,
        // HTTP status 500, after which the client can't know what was done.
        ServerError,
        // HTTP status 430, the gateway's own for maintenance.
        Maintenance,

        // After the faults above no call of the packet has been carried out. Those below leave the other calls alone.

        // The call ends in a fault of the remoting.
        BrokenCall,
        // The call is answered with a failure.
        Refusal,
        // The gateway knows no session any more, not even one that has just been opened. Calls without a session are
        // answered.
        LostSession,
        // What was asked is done, but the connection breaks before the answer.
        LostAnswer,
    };
    // Something that the client has asked for: a call to the gateway, or a file by its path.
    struct Request {
        QString name;
        QList<Value> arguments;
    };

    // Port 0 is any free one.
    explicit GameHost(quint16 port = 0, const BuildSettings& settings = BuildSettings::current());

    // Returns the address of the host: "http://127.0.0.1:8484/".
    QString address() const;
    // Returns the host's time, in seconds since 1970. Setting the device's clock does not change it.
    double time() const;

    // Stops keeping what requests() and received() return. Only tests read that, and it would grow as long as the host
    // runs.
    void forgetRequests() { _keepsRequests = false; }
    const QList<Request>& requests() const { return _requests; }
    // Returns how many requests had a name that begins with these words.
    int count(const QString& words) const;
    // Returns all bytes that have come over the wire.
    const QByteArray& received() const { return _received; }

    // Makes all further calls fail whose names begin with these words; without words, every call to the gateway. If
    // several faults fit a call, the one with the longest words counts. Fault::None ends a fault, and without words all
    // of them. A file fails when the words are its path.
    void fail(Fault fault, const QString& words = {});
    // Changes each answer before it goes out, to what no server should send, but some day does.
    void alter(const std::function<void(const QString& call, Value& answer)>& change) { _change = change; }
    // Changes each call before it is carried out, for tests whose client knows the rows by other ids.
    void alterCalls(const std::function<void(Call& call)>& change) { _changeCall = change; }
    // Makes every call take that long on its way here.
    void delayCalls(double milliseconds) { _callDelay = milliseconds; }
    // Makes answers take that long on their way back, so that they tell how things stood when they left. This meets the
    // calls whose names begin with one of these words; "" stands for all calls.
    void delayAnswers(double milliseconds, const QStringList& words = {u""_s})
    {
        _answerDelay = milliseconds;
        _lateCalls = words;
    }
    // Returns how many requests have arrived and wait for their answers.
    int waiting() const { return _server.waiting(); }

    // Return what belongs to the club that was entered last. At first that is the club of Robin, the manager of the row
    // files.
    Rows& rows() { return _entered->rows; }
    Gateway& gateway() { return _entered->gateway; }
    World& world() { return _entered->world; }

private:
    void receive(const HttpRequest& request, const HttpServer::Send& send);
    void note(const Request& request);
    void answerCalls(const QByteArray& body, const HttpServer::Send& send);
    void answerFile(const HttpRequest& request, const HttpServer::Send& send);
    HttpReply file(const HttpRequest& request);
    HttpReply takeLogo(const HttpRequest& request);
    // Returns the club that the call is about. One that nobody has played yet begins now.
    PlayedClub& ensureClubOf(const Call& call);
    PlayedClub& ensureClub(const Value& clubId);
    // Begins a club that nobody has played yet, with rows of its own.
    PlayedClub& makeClub(const Value& clubId);
    // Adds a club that has these rows to _clubs.
    PlayedClub& addClub(const Rows& rows);
    QList<Answer> answer(QList<Call>& calls, const Value& headers);
    // Lets the phone follow its manager from his former club to the one that he plays now. Returns its answer.
    Answer changeClub(const Call& call, const PlayedClub& former);
    // Returns the answer as the phone gets it: in the manager's language, and altered if a test wants that.
    Value sentAnswer(const Call& call, const Answer& answer) const;
    Fault faultOf(const QString& call) const;
    bool isAnsweredLate(const Call& call) const;
    // Calls the function when that time has passed.
    void after(double milliseconds, const std::function<void()>& what);

    BuildSettings _settings;
    // When the host started: by the device's clock, and by the one that nobody can set.
    double _startTime;
    double _startElapsed;
    // A timer needs an `Object` that listens to it. The host is none, so this one listens.
    Ref<Object> _listener = make<Object>();
    HttpServer _server;
    Texts _texts;
    // The clubs that somebody has played. Robin's is the first: its gateway also answers phones whose player has no
    // club yet.
    std::list<PlayedClub> _clubs;
    PlayedClub* _entered;
    LogoUploads _logos;

    bool _keepsRequests = true;
    QList<Request> _requests;
    QByteArray _received;
    std::map<QString, Fault> _faults;
    std::function<void(const QString& call, Value& answer)> _change;
    std::function<void(Call& call)> _changeCall;
    double _callDelay = 0;
    double _answerDelay = 0;
    // The calls whose answers are delayed, by the words with which their names begin.
    QStringList _lateCalls;
    // The timers of all that is on its way.
    std::list<Timer> _delays;
};
