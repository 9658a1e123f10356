#pragma once

#include "runtime/time/Clock.h"
#include "runtime/value/Value.h"

class QIODevice;
class QNetworkReply;
class QNetworkRequest;

// The content of a POST.
struct HttpBody {
    struct File {
        // The name of the form's field for the file.
        QString field;
        // The file's own name.
        QString name;
        QByteArray content;
    };

    // Makes a form with the members of a record.
    static HttpBody form(const Value& variables);
    // Makes a form with the members of a record and a file.
    static HttpBody upload(const Value& variables, const File& file);

    QByteArray type;
    QByteArray bytes;
};

struct HttpAnswer {
    // Whether no whole reply came, or one that only sends the request elsewhere, or refuses it.
    bool isFailure() const { return status == 0 || status >= 300; }
    QString text() const { return QString::fromUtf8(body); }
    // Returns the body read as form data: a record of texts.
    Value variables() const;
    // Keeps a file on the phone for as long as its server allows. Who has asked for it calls this once he has read it:
    // only he can tell whether it is the file, and not the page of a public network.
    void keep() const;

    // The reply's status; 0 when none came, or not all of it.
    int status = 0;
    QByteArray body = {};
    // Whether the request has left. Then the other side may have done what it was asked, even if no answer came.
    bool hasLeft = false;
    // Whether nothing can be missing. A reply that is packed, or has not told its length, may be cut: a lost connection
    // looks like its end.
    bool isSurelyWhole = false;
    // The address under which the file may be kept; a null text for what is no file, or comes from the phone.
    QString url = {};
    // The header in which the server says for how long.
    QByteArray cacheControl = {};
};

struct HttpListeners {
    Callback<const HttpAnswer&> onDone = {};
    // Called when isFailure() holds.
    Callback<const HttpAnswer&> onFailure = {};
    // Called with the bytes sent, and the bytes to send.
    Callback<double, double> onProgress = {};
};

// The kinds of transfer. The kind decides when a transfer leaves, how much may come back, and how long that may take.
enum class HttpKind {
    // A call, or a file that the client waits for: it leaves at once, whatever else is under way.
    Call,
    // A picture, a sound or a film. Only a few of them travel at once, and the others wait.
    Media,
};

// One exchange over HTTP. A file that was kept on the phone comes from there instead. The transfer calls onDone or
// onFailure, once and in a later turn, and lives until then even if nobody holds it. It fails when the other side is
// silent for too long, or sends without end.
class HttpTransfer : public Object {
public:
    static Ref<HttpTransfer> get(const QString& url, const HttpListeners& listeners, HttpKind kind = HttpKind::Call);
    // Sends a body. The headers are a record of texts, beside those that every request has.
    static Ref<HttpTransfer> post(const QString& url, const HttpBody& body, const HttpListeners& listeners,
                                  const Value& headers = {});

    // Whether something that was posted has not left yet.
    static bool isPosting();
    // Marks a post as something that the player himself sends, such as a letter. The client waits for its end before it
    // lets him leave.
    void isSave(bool value) { _isSave = value; }
    // Whether such a post has not come to its end yet.
    static bool isSaveOpen();

    // Ends a transfer that nobody needs any more. No listener is called, and nothing more is received.
    void stop();

private:
    friend struct Maker;
    class Connections;
    struct Network;

    HttpTransfer(const HttpListeners& listeners, HttpKind kind) : _listeners(listeners), _kind(kind) {}

    // Takes care of the reply until it is finished.
    void follow(Connections* connections, QNetworkReply* reply);
    void onSent(qint64 sent, qint64 total);
    void onReceived();
    // Notes that something has come or gone, and waits for the next sign of the other side.
    void awaitMore();
    void giveUp();
    void finish();
    // Sends a POST to where the reply says. Returns false, and sends nothing, if that says nothing or leads astray.
    bool sendOn(const QNetworkReply& reply);
    void sendBody(const QNetworkRequest& request);
    HttpAnswer answerOf(QNetworkReply& reply) const;

    HttpListeners _listeners;
    HttpKind _kind;
    // The address of a file; a null text for a POST.
    QString _url;
    // What is posted, and how often it was sent on to another address.
    QByteArray _body;
    int _timesSentOn = 0;
    bool _isStopped = false;
    bool _isSave = false;
    // The set of connections of which it uses one.
    Connections* _connections = nullptr;
    QNetworkReply* _reply = nullptr;
    // The content of a POST, which ends with the reply.
    QIODevice* _content = nullptr;
    // Limits the silence of the other side.
    Timer _patience;
    // Limits the time from the first byte of the answer to the last.
    Timer _wholeAnswer;
};
