#include "gamehost/Caller.h"
#include "gamehost/Rows.h"
#include "runtime/base/Error.h"
#include "runtime/net/HttpTransfer.h"

#include <QProcess>
#include <QTcpSocket>

#include <gtest/gtest.h>

namespace {

// Silences the host about missing arguments: the calls of these tests have only those that matter to them.
[[maybe_unused]] const ErrorHandler untold = setLackHandler([](const QString&, const QString&) {});

class GameHostTest : public testing::Test {
protected:
    QString fetch(const QString& path)
    {
        QString text;
        bool isDone = false;
        const auto keep = [&](const HttpAnswer& answer) {
            text = answer.status == 200 ? answer.text() : QString::number(answer.status);
            isDone = true;
        };
        const auto listener = make<Object>();
        HttpTransfer::get(host.address() + path,
                          {.onDone = {listener.get(), keep}, .onFailure = {listener.get(), keep}});
        waitUntil([&] { return isDone; });
        return text;
    }

    ManualClock clock;
    GameHost host;
    Ref<Caller> caller = make<Caller>(host);
};

} // namespace

TEST_F(GameHostTest, AGuestLearnsWhereTheGameIs)
{
    caller->call(u"getInfo"_s, {u"gateway", u"", Value::record()});
    EXPECT_TRUE(caller->isOk());
    EXPECT_EQ(caller->row(u"v_config_gateway"_s)[u"game_url"_s].toText(), host.address());
    EXPECT_NEAR(caller->answer[u"meta"_s][u"microstamp"_s].toNumber(), host.time(), 5);

    // A guest can read nothing else.
    caller->call(u"getElements"_s, {u"tactic", u""});
    EXPECT_FALSE(caller->isOk());
    EXPECT_EQ(host.count(u"getInfo"_s), 1);
}

TEST_F(GameHostTest, OnlyTheRightPasswordOpensASession)
{
    caller->logIn(u"Robin"_s, u"offside"_s);
    EXPECT_FALSE(caller->isOk());
    EXPECT_EQ(caller->row(u"exception_showclient"_s)[u"code"_s].toText(), wire::LOGIN_REFUSED);

    caller->logIn(u"Robin"_s, u"kickoff"_s);
    EXPECT_TRUE(caller->isOk());
    EXPECT_EQ(caller->row(u"club"_s)[u"account_id"_s].toInt(), caller->accountId);

    const Ref<Caller> later = make<Caller>(host);
    later->logInByToken(caller->token);
    EXPECT_EQ(later->accountId, caller->accountId);
    const Ref<Caller> stranger = make<Caller>(host);
    stranger->logInByToken(u"unknown");
    EXPECT_TRUE(stranger->answer[u"meta"_s][u"token_delete"_s].toBool());
}

// A page that the player has open in his browser would otherwise play in his place. It can't hide where it comes from.
TEST_F(GameHostTest, NoWebPageCanCallIt)
{
    const QByteArray port = host.address().section(u':', -1).chopped(1).toLatin1();
    const struct {
        QByteArray headers;
        bool isAnswered;
    } cases[] = {
        {"Host: 127.0.0.1:" + port, true},
        {"Host: localhost:" + port, true},
        // So a browser asks for the game's pages when the host listens on port 80.
        {"Host: 127.0.0.1", true},
        {"Host: 127.0.0.1:" + port + "\r\nOrigin: https://page.example", false},
        {"Host: 127.0.0.1:" + port + "\r\nOrigin: null", false},
        // The page's own name leads to this machine.
        {"Host: page.example:" + port, false},
        {"Host: page.example", false},
    };
    for (const auto& [headers, isAnswered] : cases) {
        QTcpSocket browser;
        browser.connectToHost(QHostAddress::LocalHost, port.toUShort());
        browser.write("POST /gateway HTTP/1.1\r\n" + headers + "\r\nContent-Length: 0\r\n\r\n");
        waitUntil(
            [&] { return browser.bytesAvailable() > 0 || browser.error() == QAbstractSocket::RemoteHostClosedError; });
        EXPECT_EQ(browser.bytesAvailable() > 0, isAnswered) << headers.constData();
    }
    EXPECT_EQ(host.requests().size(), 3);
}

// Whoever builds a call sees at his first try what he has misspelt.
TEST_F(GameHostTest, WhatItDoesNotKnowIsRefusedByName)
{
    QStringList log;
    const auto listen = [&log](const QString& message, const QString&) { log.append(message); };
    const ErrorHandler errors = setErrorHandler(listen), lacks = setLackHandler(listen);
    caller->logIn(u"Robin"_s, u"kickoff"_s);
    const Value player = host.rows().table(u"player"_s).first()[u"player_id"_s];
    const Value number = Value::record({{u"trikot_number"_s, 77}});
    const QList<std::pair<QString, QList<Value>>> misspelt = {
        {u"setElement"_s, {u"player", player, u"set_numbre", number}},
        {u"setElement"_s, {u"playr", player, u"set_number", number}},
        {u"processData"_s, {u"bank", u"new_laon"}},
        {u"processData"_s, {u"userEvents", u"resett"}},
        {u"getData"_s, {u"mastres"}},
        {u"getElements"_s, {u"playr", u""}}};
    constexpr Literal NoSignature = u"";
    for (const auto& [operation, arguments] : misspelt) {
        const QString name = Call(operation, QList<Value>{NoSignature} + arguments).name();
        caller->call(operation, arguments);
        EXPECT_FALSE(caller->isOk()) << qPrintable(name);
        EXPECT_TRUE(caller->row(u"exception_error"_s)[u"message"_s].toText().contains(name)) << qPrintable(name);
        EXPECT_TRUE(!log.isEmpty() && log.takeLast().contains(name)) << qPrintable(name);
    }
    EXPECT_NE(host.rows().byId(u"player"_s, player)[u"trikot_number"_s].toInt(), 77);

    log.clear();
    caller->call(u"setElement"_s, {u"player", player, wire::PLAYER_SET_NUMBER, Value::record({{u"number"_s, u"7"}})});
    EXPECT_EQ(log.join(u'\n').toStdString(),
              "setElement player set_number lacks trikot_number, says gamehost/calls\n"
              "setElement player set_number has number besides, says gamehost/calls");
    setErrorHandler(errors);
    setLackHandler(lacks);
}

TEST_F(GameHostTest, EveryCallOfASessionIsSigned)
{
    caller->logIn(u"Robin"_s, u"kickoff"_s);
    // The signature is made of all arguments, so they have values of every kind.
    const QList<Value> write{
        u"preferences", 0, u"",
        Value::record({{u"key"_s, u"sound"}, {u"value"_s, 0.25}, {u"on"_s, true}, {u"x"_s, nullptr}})};
    caller->call(u"setElement"_s, write);
    EXPECT_TRUE(caller->isOk());
    const QList<Value> saved = host.rows().matching(u"preferences"_s, Value::record({{u"key"_s, u"sound"}}));
    EXPECT_EQ(saved.value(0)[u"value"_s].toNumber(), 0.25);

    // An answer can bring a new seed, with which every later call must be signed.
    host.gateway().push(u"v_config_general"_s, Value::record({{u"seed"_s, u"new"}}));
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_TRUE(caller->isOk());
    EXPECT_EQ(caller->row(u"v_config_general"_s)[u"seed"_s].toText(), u"new"_s);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_FALSE(caller->isOk());
    EXPECT_TRUE(caller->row(u"exception_loggedout"_s).isRecord());
    caller->seed = u"new"_s;
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_TRUE(caller->isOk());

    host.gateway().accounts().closeAllSessions();
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_TRUE(caller->row(u"exception_loggedout"_s).isRecord());
    caller->logIn(u"Robin"_s, u"kickoff"_s);

    caller->call(u"processData"_s, {u"logout", u"", Value::record({{u"hard"_s, false}})});
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_FALSE(caller->isOk());
}

TEST_F(GameHostTest, ANewPlayerGetsAnAccount)
{
    const auto join = [&](const QString& alias) {
        const Value player = Value::record({{u"alias"_s, alias}, {u"salt"_s, caller->proofOfClient()}});
        caller->call(u"processData"_s, {u"register", u"", player});
    };
    join(u"Robin"_s);
    EXPECT_EQ(caller->row(u"exception_showclient"_s)[u"code"_s].toText(), wire::NAME_TAKEN);
    join(u"Kim"_s);
    caller->logInByToken(caller->answer[u"meta"_s][u"token"_s]);
    EXPECT_EQ(caller->row(u"account"_s)[u"alias"_s].toText(), u"Kim"_s);
    EXPECT_EQ(caller->row(u"account"_s)[u"status"_s].toText(), u"temp"_s);
}

TEST_F(GameHostTest, JudgesWhatIsTypedIntoAccountForms)
{
    caller->logIn(u"Robin"_s, u"kickoff"_s);
    // Returns the name of the field if its text will do, or else the reason why not.
    const auto check = [&](const QString& context, const QString& field, const QString& text) {
        caller->call(u"processData"_s, {context, nullptr, Value::record({{field, text}})});
        return caller->isOk() ? caller->row(u"result"_s)[u"value"_s].toText()
                              : caller->row(u"exception_showclient"_s)[u"err_message_full"_s].toText();
    };
    // The player may keep the names that he and his club have.
    EXPECT_EQ(check(u"checkManagername"_s, u"managername"_s, u"Robin"_s), u"managername");
    EXPECT_EQ(check(u"checkClubname"_s, u"clubname"_s, u"Northport City"_s), u"clubname");
    host.rows().add(u"account"_s, Value::record({{u"alias"_s, u"Kim"}, {u"email_curr"_s, u"kim@example.org"}}));
    EXPECT_EQ(check(u"checkManagername"_s, u"managername"_s, u"Kim"_s), u"This name is already taken.");
    EXPECT_EQ(check(u"checkEmail"_s, u"email"_s, u"kim@example.org"_s), u"This address already has an account.");
    EXPECT_EQ(caller->row(u"exception_showclient"_s)[u"err_failed_action"_s].toText(), u"email");
}

TEST_F(GameHostTest, SpeaksTheLanguageOfWhoCalls)
{
    host.rows().row(u"account.own"_s).set(u"lcode"_s, u"de_DE");
    caller->logIn(u"Robin"_s, u"kickoff"_s);
    EXPECT_EQ(caller->row(u"v_config_lang"_s)[u"decimal_point"_s].toText(), u",");
    // A text in a row, and one that says why a call is refused.
    caller->call(u"getData"_s, {u"getShopOffers", nullptr});
    EXPECT_TRUE(caller->row(u"card_offer"_s)[u"v_offer_text"_s].toText().startsWith(u"Ein gutes Wort"));
    // The first league is played in two languages.
    caller->call(u"getElement"_s, {u"v_league_allocation", 1});
    EXPECT_EQ(caller->row(u"v_league_allocation"_s)[u"suggestedLeague"_s][u"bestLcode"_s].toText(), u"de_DE");
    host.fail(GameHost::Fault::Refusal, u"processData"_s);
    caller->call(u"processData"_s, {u"tick"});
    EXPECT_TRUE(caller->row(u"exception_showclient"_s)[u"err_message_full"_s].toText().startsWith(u"Da ist etwas"));
}

TEST_F(GameHostTest, FailsOnDemand)
{
    using Fault = GameHost::Fault;
    const auto outcome = [&](Fault fault, const QString& words = {}) {
        host.fail(fault, words);
        caller->call(u"getInfo"_s, {u"gateway", u"", nullptr});
        host.fail(Fault::None);
        return caller->ending == u"result" ? caller->answer[u"ok"_s].toText() : caller->ending;
    };
    EXPECT_EQ(outcome(Fault::Unavailable), u"HTTP: Status 503"_s);
    EXPECT_EQ(outcome(Fault::Maintenance), u"HTTP: Status 430"_s);
    EXPECT_EQ(outcome(Fault::HangUp), u"HTTP: Failed"_s);
    EXPECT_EQ(outcome(Fault::Garbage), u"fault"_s);
    EXPECT_EQ(outcome(Fault::BrokenCall), u"fault"_s);
    EXPECT_EQ(outcome(Fault::Refusal), u"false"_s);
    EXPECT_EQ(outcome(Fault::Refusal, u"getInfo gateway"_s), u"false"_s);
    // Only whole words count.
    EXPECT_EQ(outcome(Fault::Refusal, u"getInfo gate"_s), u"true"_s);
    EXPECT_EQ(outcome(Fault::None), u"true"_s);
}

TEST(GameHostTime, AnswersLateOrNeverByTheClock)
{
    ManualClock clock;
    GameHost host;
    const Ref<Caller> caller = make<Caller>(host);
    // Time passes only while the host has the call, or a busy machine would seem to be a silent host.
    caller->whileWaiting = [&] { clock.advance(host.waiting() > 0 ? 1000 : 0); };
    host.delayCalls(20000);
    caller->call(u"getInfo"_s, {u"gateway", u"", nullptr});
    EXPECT_TRUE(caller->isOk());
    EXPECT_GE(clock.elapsedTime(), 20000);
    host.fail(GameHost::Fault::Silence);
    caller->call(u"getInfo"_s, {u"gateway", u"", nullptr});
    EXPECT_EQ(caller->ending, u"HTTP: Failed"_s);
}

TEST_F(GameHostTest, ServesItsFilesAndNoOthers)
{
    EXPECT_TRUE(fetch(u"getLocale.php?type=game&lcode=en_US&reset=false&hash=x"_s).contains(u"label_ok_caps=OK"));
    EXPECT_TRUE(fetch(wire::ASSET_CATALOGUE + u"?hash=x"_s).contains(u"\nmenu_club;"));
    EXPECT_TRUE(fetch(wire::MAINTENANCE_FILE).contains(u"\nexpires="));
    const Value rules = host.rows().table(u"v_config_general"_s).constFirst();
    for (const QString& sPage : {u"terms_url"_s, u"conditions_url"_s, u"first_steps_url"_s, u"answers_url"_s}) {
        const QString sPath = rules[sPage].toText().remove(host.address());
        EXPECT_TRUE(fetch(sPath).contains(u"<h1>"_s)) << qPrintable(sPath);
    }
    EXPECT_EQ(fetch(u"../rows/start.json"_s), u"404"_s);
    EXPECT_EQ(fetch(u"%2e%2e/rows/start.json"_s), u"404"_s);
    EXPECT_EQ(fetch(u"game/../../rows/start.json"_s), u"404"_s);
}

// The program passes its address on, and ends when its client does.
TEST(GameHostProgram, RunsBesideItsClient)
{
    // Here the client is a shell, which writes the address that it gets and ends with 3. Its script's name, $0, is the
    // last "sh", so that the address becomes $1.
    QProcess program;
    program.start(qEnvironmentVariable("KQ_BIN") + u"/gamehost"_s,
                  {u"--with"_s, u"sh"_s, u"-c"_s, u"echo $1; exit 3"_s, u"sh"_s});
    ASSERT_TRUE(program.waitForFinished());
    EXPECT_EQ(program.exitCode(), 3);
    EXPECT_TRUE(program.readAllStandardOutput().contains("--gw_host=http://127.0.0.1:"));
}
