#include "runtime/net/RemotingConnection.h"
#include "runtime/net/RemotingPacket.h"

#include "runtime/base/Error.h"
#include "runtime/time/Clock.h"

#include "Peer.h"
#include "support/Console.h"

#include <QStringList>

#include <gtest/gtest.h>

namespace {

using Message = RemotingPacket::Message;

// Answers every call with its own arguments, the last call first; the method "refuse" with a fault.
Peer::Answer echo(const Peer::Request& request)
{
    RemotingPacket answer;
    const RemotingPacket question = *RemotingPacket::decoded(request.body);
    for (const Message& call : question.messages) {
        const QString end = call.target == u"refuse" ? u"/onStatus"_s : u"/onResult"_s;
        answer.messages.insert(answer.messages.begin(), {call.response + end, QString(), call.body});
    }
    return {200, answer.encoded()};
}

struct Caller : Object {
    RemotingListeners listeners()
    {
        return {{this, &Caller::onResult}, {this, &Caller::onFault}, {this, &Caller::onFailure}};
    }
    void onResult(const Value& value) { log.append(u"result "_s + value.dump()); }
    void onFault(const Value& value) { log.append(u"fault "_s + value.dump()); }
    void onFailure(const QString& text) { log.append(text); }
    void waitFor(int ends)
    {
        waitUntil([&] { return log.size() >= ends; });
        QCoreApplication::processEvents();
    }

    QStringList log;
};

} // namespace

TEST(RemotingPacket, ReadsBackWhatItWrote)
{
    RemotingPacket packet;
    packet.headers = Value::record({{u"Credentials"_s, Value::record({{u"userid"_s, u"Ann"}})}, {u"zolt"_s, nullptr}});
    // A list that occurs again is written as a reference to its first place.
    const Value shared = Value::list({u"x"});
    packet.messages = {{u"Api.get"_s, u"/1"_s, Value::list({u"", 5, shared, shared})},
                       {u"Api.set"_s, u"/2"_s, Value::list()},
                       {u"/3/onResult"_s, QString(), Value::record({{u"x"_s, shared}})}};
    const QByteArray bytes = packet.encoded();
    const std::optional<RemotingPacket> copy = RemotingPacket::decoded(bytes);
    ASSERT_TRUE(copy);
    EXPECT_TRUE(deeplyEqual(copy->headers, packet.headers));
    ASSERT_EQ(copy->messages.size(), 3u);
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(copy->messages[i].target, packet.messages[i].target);
        EXPECT_TRUE(deeplyEqual(copy->messages[i].body, packet.messages[i].body));
    }
    EXPECT_EQ(copy->messages[0].response, u"/1");
    // Cut off anywhere, it is no packet.
    for (int size = 0; size < bytes.size(); ++size)
        EXPECT_FALSE(RemotingPacket::decoded(bytes.left(size))) << size;
}

TEST(RemotingPacket, ReadsTheOlderEncoding)
{
    // One message, whose body is an object with a value of each kind. A member is the length of its name, the name, the
    // kind of its value, and the value. "000009" ends the members.
    const QByteArray bytes = QByteArray::fromHex(
        "0000 0000 0001 0001 61 0000 ffffffff 03"
        "0001 62 00 3ff8000000000000" // b: a number
        "0001 63 01 01"               // c: true
        "0001 64 05"                  // d: null
        "0001 65 08 00000000"         // e: a list with named members
        "  0001 30 02 0001 78"        //   0: a text
        "  0001 6b 06"                //   k: undefined
        "  000009"
        "0001 66 0b 4278bcfe56800000 0000" // f: a date
        "0001 67 0c 00000001 79"           // g: a long text
        "0001 68 10 0003 526f77"           // h: an object of the class "Row"
        "  0001 61 11 0405"                //   a: 5 in the newer encoding
        "  000009"
        "000009");
    const std::optional<RemotingPacket> packet = RemotingPacket::decoded(bytes);
    ASSERT_TRUE(packet);
    EXPECT_EQ(packet->messages[0].body.dump(),
              u"{b: 1.5, c: true, d: null, e: [\"x\", k: undefined], f: 1700000000000, g: \"y\", h: {a: 5}}");
    // A hundred thousand lists within each other are refused, before they exhaust the stack.
    EXPECT_FALSE(RemotingPacket::decoded(QByteArray::fromHex("0003 0000 0001 0000 0000 ffffffff") +
                                         QByteArray::fromHex("0a00000001").repeated(100'000)));
}

TEST(RemotingConnection, SendsTheCallsOfOneTurnTogether)
{
    Peer peer;
    peer.answer = echo;
    const auto caller = make<Caller>();
    const auto connection = make<RemotingConnection>(peer.url());
    connection->setHeader(u"zolt"_s, 1);
    Value list = Value::list({1});
    connection->call(u"first"_s, {list}, caller->listeners());
    connection->call(u"refuse"_s, {}, caller->listeners());
    // Calls leave at the end of the turn: each with the arguments that it was given, and all with the latest headers.
    list.append(2);
    connection->setHeader(u"zolt"_s, 2);
    EXPECT_TRUE(peer.requests.empty());
    caller->waitFor(2);
    // The last call is answered first.
    EXPECT_EQ(caller->log.join(u' '), u"fault [] result [[1]]");

    connection->call(u"third"_s, {u"x"}, caller->listeners());
    caller->waitFor(3);
    EXPECT_EQ(caller->log.last(), u"result [\"x\"]");

    ASSERT_EQ(peer.requests.size(), 2u);
    for (const Peer::Request& request : peer.requests) {
        EXPECT_TRUE(request.head.contains("application/x-amf"));
        EXPECT_EQ(RemotingPacket::decoded(request.body)->headers.dump(), u"{zolt: 2}");
    }
    EXPECT_EQ(RemotingPacket::decoded(peer.requests[0].body)->messages[0].target, u"first");
}

TEST(RemotingConnection, TellsEachOfItsCallsHowItFailed)
{
    ManualClock clock;
    Peer peer;
    const auto connection = make<RemotingConnection>(peer.url());
    // Sends two calls in one packet, and returns what each is told after that answer.
    const auto told = [&](const Peer::Answer& answer) {
        const auto caller = make<Caller>();
        peer.answer = [&](const Peer::Request&) { return answer; };
        connection->call(u"a"_s, {}, caller->listeners());
        connection->call(u"b"_s, {}, caller->listeners());
        caller->waitFor(2);
        return caller->log.join(u' ');
    };
    EXPECT_EQ(told({430, {}}), u"HTTP: Status 430 HTTP: Status 430");
    EXPECT_EQ(told({503, "<html>"}), u"HTTP: Status 503 HTTP: Status 503");
    const QString unreadable = u"fault {description: \"The answer cannot be read.\"}"_s;
    EXPECT_EQ(told({200, "<html>"}), unreadable + u' ' + unreadable);
    // Only the second call is answered. The other two messages belong to no call.
    RemotingPacket half;
    half.messages = {{u"/2/onResult"_s, QString(), 7}, {u"/9/onResult"_s, QString(), 7}, {u"x"_s, QString(), 7}};
    EXPECT_EQ(told({200, half.encoded()}), u"result 7 "_s + unreadable);
    // The connection has broken within an answer that did not tell its length, and within a packed one.
    EXPECT_EQ(told({.body = half.encoded().chopped(3), .hangsUp = true}), u"HTTP: Failed HTTP: Failed");
    const QByteArray packed = qCompress(half.encoded(), 0).mid(4);
    peer.headers = "\r\nContent-Encoding: deflate\r\nContent-Length: " + QByteArray::number(packed.size());
    EXPECT_EQ(told({.body = packed.chopped(8), .hangsUp = true}), u"HTTP: Failed HTTP: Failed");
    peer.headers = {};

    // One exchange is silent, and another one is answered meanwhile. After 65 seconds of silence an exchange fails.
    const auto silent = make<Caller>(), answered = make<Caller>();
    peer.answer = nullptr;
    peer.requests.clear();
    connection->call(u"a"_s, {}, silent->listeners());
    waitUntil([&] { return !peer.requests.empty(); });
    peer.answer = echo;
    connection->call(u"b"_s, {}, answered->listeners());
    answered->waitFor(1);
    clock.advance(60'000);
    EXPECT_TRUE(silent->log.isEmpty());
    clock.advance(10'000);
    EXPECT_EQ(silent->log.join(u' '), u"HTTP: Failed");
    EXPECT_EQ(answered->log.join(u' '), u"result []");
}

// The gateway may have done what it was asked before it hung up.
TEST(RemotingConnection, NeverSendsACallTwice)
{
    Peer peer;
    peer.answer = echo;
    const auto caller = make<Caller>();
    const auto connection = make<RemotingConnection>(peer.url());
    connection->call(u"a"_s, {}, caller->listeners());
    caller->waitFor(1);
    peer.hangsUp = true;
    connection->call(u"buy"_s, {}, caller->listeners());
    caller->waitFor(2);
    EXPECT_EQ(caller->log.last(), u"HTTP: Failed");
    EXPECT_EQ(peer.requests.size(), 2u);
}

TEST(RemotingConnection, MayEndInsideItsOwnAnswer)
{
    struct Leaver : Object {
        void onResult(const Value&)
        {
            connection = nullptr;
            throw Error(u"broken"_s);
        }
        Ref<RemotingConnection> connection;
    };
    setErrorHandler([](const QString&, const QString&) {});
    Peer peer;
    peer.answer = echo;
    const auto leaver = make<Leaver>();
    const auto caller = make<Caller>();
    leaver->connection = make<RemotingConnection>(peer.url());
    leaver->connection->call(u"a"_s, {}, caller->listeners());
    leaver->connection->call(u"b"_s, {}, {.onResult = {leaver.get(), &Leaver::onResult}});
    caller->waitFor(1);
    // The last call, "b", was answered first. What its listener has done does not keep the answer from "a".
    EXPECT_FALSE(leaver->connection);
    EXPECT_EQ(caller->log.join(u' '), u"result []");
    setErrorHandler(nullptr);
}

// The author of a server reads why the client can't use what it sends. The log names a call by its method and by the
// argument behind the signature. It keeps quiet about what may hold keys: an address's query, and the page of an error.
TEST(RemotingConnection, TellsTheLogWhatIsWrongWithAPacket)
{
    Peer peer;
    const auto packet = [](const QString& target) {
        return RemotingPacket{.messages = {{target, QString(), Value::record({{u"description"_s, u"No method"}})}}}
            .encoded();
    };
    const struct {
        int status;
        QByteArray body;
        QString line;
    } table[] = {
        {200, "<html>Welcome</html>", u"get bank: the answer is no AMF packet; of 20 bytes, 2 could be read"_s},
        {200, packet(u"/1/onStatus"_s),
         u"get bank is answered by \"/1/onStatus\" in place of \"/1/onResult\". No method"_s},
        {200, packet(u"/2/onResult"_s), u"get bank: the packet has no answer to \"/1\""_s},
        {500, "key 5e1f", peer.url() + u"flash.php: HTTP status 500"_s},
    };
    for (const auto& [status, body, line] : table) {
        Console console;
        peer.answer = [&](const Peer::Request&) { return Peer::Answer{status, body}; };
        const auto caller = make<Caller>();
        make<RemotingConnection>(peer.url() + u"flash.php?key=5e1f"_s)
            ->call(u"Api.get"_s, {u"signature", u"bank"}, caller->listeners());
        caller->waitFor(1);
        EXPECT_EQ(console.taken().trimmed(), u"Server: "_s + line);
    }
}
