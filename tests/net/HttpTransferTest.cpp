#include "runtime/net/HttpTransfer.h"

#include "runtime/net/KeptFiles.h"
#include "runtime/storage/StorageFile.h"

#include "Peer.h"
#include "runtime/net/HttpsOnly.h"

#include <QDir>
#include <QNetworkReply>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

struct Reader : Object {
    HttpListeners listeners()
    {
        return {{this, &Reader::onDone}, {this, &Reader::onFailure}, {this, &Reader::onProgress}};
    }
    void onDone(const HttpAnswer& answer)
    {
        answer.keep();
        end(u"done "_s, answer);
    }
    void onFailure(const HttpAnswer& answer) { end(u"failed "_s, answer); }
    void end(const QString& how, const HttpAnswer& answer)
    {
        log += how + QString::number(answer.status) + u' ' + answer.text() + u';';
    }
    void onProgress(double sent, double total)
    {
        this->sent = sent;
        this->total = total;
    }
    void waitForEnd()
    {
        waitUntil([this] { return !log.isEmpty(); });
    }

    QString log;
    double sent = 0;
    double total = 0;
};

} // namespace

TEST(HttpTransfer, EndsOnceWithTheAnswer)
{
    ManualClock clock;
    Peer peer;
    struct Case {
        int status;
        QString log;
    };
    for (const Case& c :
         {Case{200, u"done 200 Grüße;"_s}, {404, u"failed 404 Grüße;"_s}, {503, u"failed 503 Grüße;"_s}}) {
        const auto reader = make<Reader>();
        peer.answer = [&](const Peer::Request&) { return Peer::Answer{c.status, "Grüße"}; };
        HttpTransfer::get(peer.url() + u"a.txt"_s, reader->listeners());
        EXPECT_EQ(reader->log, u"");
        reader->waitForEnd();
        QCoreApplication::processEvents();
        EXPECT_EQ(reader->log, c.log);
    }
    EXPECT_TRUE(peer.requests[0].head.startsWith("GET /a.txt "));

    // Nobody listens at port 1.
    const auto reader = make<Reader>();
    HttpTransfer::get(u"http://127.0.0.1:1/"_s, reader->listeners());
    reader->waitForEnd();
    EXPECT_EQ(reader->log, u"failed 0 ;");
}

// The peer speaks no TLS. A client that has begun over HTTPS sends it nothing, since that could be a password.
TEST(HttpTransfer, WhoHasBegunOverHttpsSendsNothingInTheClear)
{
    Peer peer;
    peer.answer = [](const Peer::Request&) { return Peer::Answer{}; };
    for (const auto& [sBegin, nRequests] : {std::pair(u"https://game.example/"_s, 0), {u"http://game.example/"_s, 2}}) {
        HttpsOnly::beginAt(sBegin);
        const auto getting = make<Reader>(), posting = make<Reader>();
        HttpTransfer::get(peer.url(), getting->listeners());
        HttpTransfer::post(peer.url(), HttpBody::form(Value::record({{u"a"_s, 1}})), posting->listeners());
        getting->waitForEnd();
        posting->waitForEnd();
        EXPECT_EQ(peer.requests.size(), nRequests);
    }
}

// The port of plain HTTP becomes that of HTTPS, and any other port stays.
TEST(HttpTransfer, HttpsHasItsOwnPort)
{
    HttpsOnly::beginAt(u"https://game.example/"_s);
    for (const auto& [sNamed, sSafe] : {std::pair(u"http://game.example:80/a"_s, u"https://game.example/a"_s),
                                        {u"http://game.example:8080/a"_s, u"https://game.example:8080/a"_s},
                                        {u"https://game.example:80/a"_s, u"https://game.example:80/a"_s}})
        EXPECT_EQ(HttpsOnly::to(sNamed).toString(), sSafe);
}

TEST(HttpTransfer, KnowsWhatHasLeft)
{
    Peer peer;
    peer.hangsUp = true;
    // The peer takes what is posted and hangs up. At port 1 nobody listens.
    for (const auto& [url, hasLeft] : {std::pair(peer.url(), true), {u"http://127.0.0.1:1/"_s, false}}) {
        std::optional<bool> said;
        const auto reader = make<Reader>();
        HttpTransfer::post(url, HttpBody::form(Value::record({{u"a"_s, 1}})),
                           {.onFailure = {reader.get(), [&](const HttpAnswer& answer) { said = answer.hasLeft; }}});
        waitUntil([&] { return said.has_value(); });
        EXPECT_EQ(said, hasLeft);
    }
    // What may have been done is not posted a second time.
    EXPECT_EQ(peer.requests.size(), 1);
}

// A server may answer before it has read all that is posted, and end the answer by hanging up. The network takes that for
// a lost POST. Only an answer that names no length is whole then.
TEST(HttpTransfer, HearsAnAnswerThatEndsWithTheConnection)
{
    const QByteArray packed = qCompress("okay", 0).mid(4);
    const struct {
        QByteArray headers;
        QByteArray body;
        QString log;
    } cases[] = {
        {"", "ok", u"done 200 ok;"_s},
        {"\r\nContent-Length: 3", "ok", u"failed 0 ok;"_s},
        {"\r\nTransfer-Encoding: chunked", "2\r\nok\r\n", u"failed 0 ok;"_s},
        {"\r\nContent-Encoding: deflate\r\nContent-Length: " + QByteArray::number(packed.size()), packed.first(9),
         u"failed 0 ok;"_s},
    };
    for (const auto& c : cases) {
        Peer peer;
        peer.hangsUp = true;
        peer.earlyAnswer = "HTTP/1.1 200 -" + c.headers + "\r\n\r\n" + c.body;
        const auto reader = make<Reader>();
        // The network sends so much in several steps.
        HttpTransfer::post(peer.url(), {"text/plain", QByteArray(1'000'000, 'x')}, reader->listeners());
        reader->waitForEnd();
        EXPECT_EQ(reader->log, c.log);
        EXPECT_EQ(peer.requests.size(), 1);
    }
}

// A gateway may have moved. What is posted holds a session, which no other host must get.
TEST(HttpTransfer, PostsOnWhereItsOwnHostSendsIt)
{
    Peer peer;
    const QByteArray here = peer.url().toUtf8(), elsewhere = QByteArray(here).replace("127.0.0.1", "localhost");
    const struct {
        int status;
        QByteArray target;
        // The requests that arrive, and what comes of them.
        QByteArrayList requests;
        QString log;
    } cases[] = {
        {307, here + "new", {"POST /old a=1", "POST /new a=1"}, u"done 200 ok;"_s},
        {308, "/new", {"POST /old a=1", "POST /new a=1"}, u"done 200 ok;"_s},
        {303, "/new", {"POST /old a=1", "GET /new "}, u"done 200 ok;"_s},
        {307, elsewhere + "new", {"POST /old a=1"}, u"failed 307 ;"_s},
        {302, elsewhere + "new", {"POST /old a=1"}, u"failed 302 ;"_s},
        {307, "/old", QByteArrayList(6, "POST /old a=1"), u"failed 307 ;"_s},
    };
    for (const auto& c : cases) {
        peer.requests.clear();
        peer.headers = "\r\nLocation: " + c.target;
        peer.answer = [&](const Peer::Request& request) {
            return request.head.contains("/old ") ? Peer::Answer{c.status, {}} : Peer::Answer{200, "ok"};
        };
        const auto reader = make<Reader>();
        HttpTransfer::post(peer.url() + u"old"_s, HttpBody::form(Value::record({{u"a"_s, 1}})), reader->listeners(),
                           Value::record({{u"session"_s, u"7"_s}}));
        reader->waitForEnd();
        EXPECT_EQ(reader->log, c.log);
        QByteArrayList arrived;
        for (const Peer::Request& request : peer.requests) {
            arrived.append(request.head.left(request.head.indexOf(" HTTP")) + ' ' + request.body);
            EXPECT_TRUE(request.head.contains("session: 7"));
        }
        EXPECT_EQ(arrived, c.requests);
    }
}

TEST(HttpTransfer, PostsAFormThatReadsBack)
{
    const Value form = Value::record({{u"a b"_s, u"1+1=2 & ü"}, {u"id"_s, 7}, {u"empty"_s, u""}});
    Peer peer;
    peer.answer = [](const Peer::Request& request) { return Peer::Answer{200, request.body}; };
    const auto reader = make<Reader>();
    HttpTransfer::post(peer.url(), HttpBody::form(form), reader->listeners());
    reader->waitForEnd();
    EXPECT_TRUE(peer.requests[0].head.contains("application/x-www-form-urlencoded"));
    EXPECT_EQ((HttpAnswer{200, peer.requests[0].body}).variables().dump(),
              u"{a b: \"1+1=2 & ü\", id: \"7\", empty: \"\"}");
    EXPECT_EQ((HttpAnswer{200, "&x&=y&a+b=c+d=%C3%BC&"}).variables().dump(), u"{a b: \"c d=ü\"}");
}

TEST(HttpTransfer, UploadsAFileWithProgress)
{
    Peer peer;
    peer.answer = [](const Peer::Request&) { return Peer::Answer{200, "ok"}; };
    const auto reader = make<Reader>();
    const QByteArray content(100'000, '\n');
    const HttpBody body =
        HttpBody::upload(Value::record({{u"message"_s, u"Hi"}}), {u"file"_s, u"a\"\r\nX: ü.png"_s, content});
    HttpTransfer::post(peer.url(), body, reader->listeners());
    reader->waitForEnd();
    EXPECT_EQ(reader->log, u"done 200 ok;");
    EXPECT_EQ(reader->sent, double(body.bytes.size()));
    EXPECT_EQ(reader->total, double(body.bytes.size()));

    const QByteArray boundary = "--" + body.type.mid(body.type.indexOf('=') + 1);
    EXPECT_EQ(peer.requests[0].body,
              boundary + "\r\nContent-Disposition: form-data; name=\"message\"\r\n\r\nHi\r\n" + boundary +
                  "\r\nContent-Disposition: form-data; name=\"file\"; filename=\"a%22%0D%0AX: ü.png\"\r\n"
                  "Content-Type: application/octet-stream\r\n\r\n" +
                  content + "\r\n" + boundary + "--\r\n");
}

TEST(HttpTransfer, GivesUpASilentPeer)
{
    ManualClock clock;
    Peer peer;
    const auto reader = make<Reader>();
    HttpTransfer::get(peer.url(), reader->listeners());
    waitUntil([&] { return !peer.requests.empty(); });
    clock.advance(60'000);
    EXPECT_EQ(reader->log, u"");
    clock.advance(10'000);
    EXPECT_EQ(reader->log, u"failed 0 ;");
}

// Each call has a connection of its own. Pictures share a few, and while those hang, only other pictures wait.
TEST(HttpTransfer, NobodyWaitsForWhatHangs)
{
    constexpr int Many = 14;
    ManualClock clock;
    Peer peer;
    peer.answer = [](const Peer::Request& request) {
        return Peer::Answer{request.head.contains("silent") ? 0 : 200, {}};
    };
    std::vector<Ref<HttpTransfer>> silent;
    for (int i = 0; i < Many; ++i) {
        silent.push_back(HttpTransfer::get(peer.url() + u"silent"_s, {}, HttpKind::Media));
        HttpTransfer::get(peer.url() + u"silent/call"_s, {});
    }
    const auto call = make<Reader>(), picture = make<Reader>();
    HttpTransfer::get(peer.url(), picture->listeners(), HttpKind::Media);
    HttpTransfer::get(peer.url(), call->listeners());
    call->waitForEnd();
    EXPECT_EQ(call->log, u"done 200 ;");
    EXPECT_EQ(picture->log, u"");

    // One that is stopped before it has reached the peer would leave its connection open for others. All calls arrive, and
    // as many pictures as there are connections for them.
    constexpr int Pictures = 6;
    waitUntil([&] { return peer.requests.size() == Many + 1 + Pictures; });
    for (const Ref<HttpTransfer>& transfer : silent)
        transfer->stop();
    picture->waitForEnd();
    EXPECT_EQ(picture->log, u"done 200 ;");
    // Open are the connections of the silent calls, of the other call and of the picture.
    waitUntil([&] { return peer.open == Many + 2; });
    EXPECT_EQ(peer.open, Many + 2);
}

TEST(HttpTransfer, EndsWhatComesWithoutEnd)
{
    for (const HttpKind kind : {HttpKind::Call, HttpKind::Media}) {
        ManualClock clock;
        Peer peer;
        peer.answer = [](const Peer::Request&) { return Peer::Answer{.body = "x", .isOpen = true}; };
        const auto slow = make<Reader>();
        HttpTransfer::get(peer.url(), slow->listeners(), kind);
        const auto replies = qApp->findChildren<QNetworkReply*>();
        const QNetworkReply* const reply = *std::ranges::find_if(replies, &QNetworkReply::isRunning);
        // A byte comes every ten seconds, and the transfer ends after two minutes.
        qint64 bytes = 0;
        for (; bytes < 30 && slow->log.isEmpty(); ++bytes) {
            waitUntil([&] { return reply->bytesAvailable() > bytes; });
            clock.advance(10'000);
            peer.sendMore("x");
        }
        EXPECT_TRUE(slow->log.startsWith(u"failed 0"));
        EXPECT_EQ(bytes, 12);

        // No file of the game is nearly that large.
        peer.answer = [](const Peer::Request&) { return Peer::Answer{200, QByteArray(40'000'000, 'x')}; };
        const auto large = make<Reader>();
        HttpTransfer::get(peer.url(), large->listeners(), kind);
        large->waitForEnd();
        EXPECT_TRUE(large->log.startsWith(u"failed 0"));
    }
}

TEST(HttpTransfer, IsSilentWithoutListeners)
{
    Peer peer;
    peer.answer = [](const Peer::Request&) { return Peer::Answer{200, "ok"}; };
    const auto dropped = make<Reader>(), last = make<Reader>();
    HttpTransfer::post(peer.url(), HttpBody::form(Value::record()), dropped->listeners())->stop();
    // This reader ends at once.
    HttpTransfer::get(peer.url(), make<Reader>()->listeners());
    waitUntil([&] { return !peer.requests.empty(); });
    HttpTransfer::get(peer.url(), last->listeners());
    last->waitForEnd();
    EXPECT_EQ(dropped->log, u"");
}

TEST(HttpTransfer, TrustsNoConnectionAfterALongRest)
{
    ManualClock clock;
    Peer peer;
    peer.answer = [](const Peer::Request&) { return Peer::Answer{200, "ok"}; };
    for (const auto& [rest, connections] : {std::pair(0, 1), {30'000, 1}, {60'000, 2}}) {
        clock.advance(rest);
        const auto reader = make<Reader>();
        HttpTransfer::get(peer.url(), reader->listeners());
        reader->waitForEnd();
        EXPECT_EQ(reader->log, u"done 200 ok;");
        EXPECT_EQ(peer.connections, connections);
    }
}

// A connection that hangs breaks when the phone wakes up. One that rests beside it is as old, and is not used again.
TEST(HttpTransfer, TrustsNoConnectionOverWhichThePhoneHasSlept)
{
    constexpr double Minute = 60'000;
    ManualClock clock;
    Peer peer;
    peer.answer = [](const Peer::Request& request) {
        return Peer::Answer{request.head.contains("silent") ? 0 : 200, "ok"};
    };
    const auto get = [&](const QString& name) {
        const auto reader = make<Reader>();
        HttpTransfer::get(peer.url() + name, reader->listeners());
        return reader;
    };
    const auto hanging = get(u"silent"_s);
    get(u"beside"_s)->waitForEnd();
    EXPECT_EQ(peer.connections, 2);
    // The call may leave before the phone notices which connection has broken, or after that.
    clock.sleep(10 * Minute);
    get(u"first"_s)->waitForEnd();
    EXPECT_EQ(peer.connections, 3);
    clock.advance(0);
    hanging->waitForEnd();
    get(u"second"_s)->waitForEnd();
    EXPECT_EQ(peer.connections, 4);
}

// An order that leaves while the server closes its connection would be in doubt.
TEST(HttpTransfer, LeavesAConnectionBeforeTheServerDoes)
{
    ManualClock clock;
    Peer peer;
    peer.headers = "\r\nKeep-Alive: timeout=15, max=100";
    peer.answer = [](const Peer::Request&) { return Peer::Answer{200, "ok"}; };
    for (const auto& [rest, connections] : {std::pair(0, 1), {10'000, 1}, {14'000, 2}}) {
        clock.advance(rest);
        const auto reader = make<Reader>();
        HttpTransfer::get(peer.url(), reader->listeners());
        reader->waitForEnd();
        EXPECT_EQ(peer.connections, connections);
    }
}

// The player may pay for each byte.
TEST(HttpTransfer, AsksOnceForWhatMayBeKept)
{
    constexpr double Hour = 3'600'000;
    const QTemporaryDir phone;
    StorageFile::folder(phone.path());
    const struct {
        QByteArray cacheControl;
        QByteArray body;
        double later;
        int requests;
    } cases[] = {
        {{}, "a", 0, 2},
        {"public, max-age=3600", "b", Hour / 2, 1},
        {"max-age=3600", "c", 2 * Hour, 2},
        // The player has set the clock.
        {"max-age=3600", "d", -Hour, 2},
        {"no-cache, max-age=3600", "e", 0, 2},
        // Too large to be kept.
        {"max-age=3600", QByteArray(4'000'000, 'f'), 0, 2},
    };
    ManualClock clock;
    for (const auto& c : cases) {
        Peer peer;
        peer.headers = c.cacheControl.isNull() ? "" : "\r\nCache-Control: " + c.cacheControl;
        peer.answer = [&](const Peer::Request&) { return Peer::Answer{200, c.body}; };
        const double now = clock.wallTime();
        for (const double time : {now, now + c.later}) {
            clock.setWallTime(time);
            const auto reader = make<Reader>();
            HttpTransfer::get(peer.url(), reader->listeners());
            EXPECT_EQ(reader->log, u"");
            waitUntil([&] {
                // A kept file is handed over in a later turn, which the clock begins.
                clock.advance(0);
                return !reader->log.isEmpty();
            });
            EXPECT_EQ(reader->log, u"done 200 "_s + QString::fromUtf8(c.body) + u';');
        }
        EXPECT_EQ(int(peer.requests.size()), c.requests) << c.cacheControl.constData() << c.body.left(1).constData();
    }
    StorageFile::folder({});
}

// An old picture serves better than none.
TEST(HttpTransfer, WithoutAConnectionTheOldFileIsShown)
{
    constexpr double Hour = 3'600'000;
    const QTemporaryDir phone;
    StorageFile::folder(phone.path());
    ManualClock clock;
    Peer peer;
    peer.headers = "\r\nCache-Control: max-age=60";
    peer.answer = [](const Peer::Request&) { return Peer::Answer{200, "old"}; };
    const auto read = [&](const QString& name) {
        const auto reader = make<Reader>();
        HttpTransfer::get(peer.url() + name, reader->listeners());
        waitUntil([&] {
            clock.advance(0);
            return !reader->log.isEmpty();
        });
        return reader->log;
    };
    for (const QString& name : {u"a"_s, u"b"_s})
        EXPECT_EQ(read(name), u"done 200 old;");
    clock.advance(Hour);
    peer.hangsUp = true;
    EXPECT_EQ(read(u"a"_s), u"done 200 old;");
    // The client knows by now that nobody answers, and shows the next old file without asking.
    const std::size_t asked = peer.requests.size();
    EXPECT_EQ(read(u"b"_s), u"done 200 old;");
    EXPECT_EQ(peer.requests.size(), asked);
    EXPECT_EQ(read(u"c"_s), u"failed 0 ;");

    peer.hangsUp = false;
    peer.headers = "";
    peer.answer = [](const Peer::Request&) { return Peer::Answer{200, "new"}; };
    EXPECT_EQ(read(u"c"_s), u"done 200 new;");
    EXPECT_EQ(read(u"a"_s), u"done 200 new;");
    // The server no longer allows to keep the file.
    EXPECT_EQ(KeptFiles::findOld(peer.url() + u'a'), std::nullopt);
    StorageFile::folder({});
}

TEST(KeptFiles, AreReadAsTheyCameOrNotAtAll)
{
    const QTemporaryDir phone;
    StorageFile::folder(phone.path());
    KeptFiles::keep(u"a"_s, "content", "max-age=60");
    EXPECT_EQ(KeptFiles::find(u"a"_s), "content");
    EXPECT_EQ(KeptFiles::find(u"b"_s), std::nullopt);
    // A full disk has cut the file.
    QFile file(QDir(phone.path()).entryInfoList(QDir::Files).constFirst().filePath());
    file.resize(file.size() - 1);
    EXPECT_EQ(KeptFiles::find(u"a"_s), std::nullopt);

    KeptFiles::keep(u"a"_s, "content", "max-age=60");
    KeptFiles::forget(u"a"_s);
    EXPECT_EQ(KeptFiles::find(u"a"_s), std::nullopt);

    // All kept files together have a limit, and the latest stay.
    constexpr int Many = 30;
    for (int i = 0; i < Many; ++i)
        KeptFiles::keep(QString::number(i), QByteArray(1'000'000, 'x'), "max-age=60");
    qint64 bytes = 0;
    for (const QFileInfo& kept : QDir(phone.path()).entryInfoList(QDir::Files))
        bytes += kept.size();
    EXPECT_LE(bytes, 20'000'000);
    EXPECT_TRUE(KeptFiles::find(QString::number(Many - 1)));
    StorageFile::folder({});
}
