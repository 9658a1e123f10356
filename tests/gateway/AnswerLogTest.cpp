#include "core/remoteservice/AnswerLog.h"

#include "core/remoteservice/AMFPHPRequest.h"
#include "core/remoteservice/RemoteService.h"
#include "support/Console.h"

#include <gtest/gtest.h>

namespace {

Value record(const QString& key, const Value& value) { return Value::record({{key, value}}); }

const Value AnyTime = record(u"timestamp"_s, 1);

struct GivenAnswer {
    // The operation and its arguments.
    QList<Value> call;
    Value ok;
    Value payload;
    // What the log says about the answer; nothing if it is correct.
    QString line;
    Value meta = AnyTime;
    // Whether the call was sent as an order, whose answer must tell what has changed. A "processData" may also ask.
    bool isOrder = false;
};

QString logged(const GivenAnswer& given)
{
    const Console console;
    const auto request = make<AMFPHPRequest>(nullptr, given.call.first().toText(), given.call.mid(1));
    Value answer = Value::record({{u"meta"_s, given.meta}, {u"payload"_s, given.payload}});
    if (!given.ok.isUndefined())
        answer.set(u"ok"_s, given.ok);
    logAnswer(*request, answer, given.isOrder);
    return console.text().trimmed();
}

const QList<Value> Login = {u"getData", u"main", nullptr}, Rules = {u"getElement", u"v_config_bank", 1, u"int"},
                   Order = {u"processData", u"bank", u"new_investment", Value::record()};
constexpr bool SentAsOrder = true;

} // namespace

// The author of a gateway finds his mistakes by these lines.
TEST(AnswerLog, NamesWhatIsWrongWithAnAnswer)
{
    const Value none = Value::record();
    const GivenAnswer table[] = {
        {Login, {}, none, u"getData main: the answer has no \"ok\", and counts as a refusal"_s},
        {Login, false, none, u"getData main is refused. No exception in the payload says why"_s},
        {Order, false, record(u"exception_showclient_0"_s, record(u"code"_s, u"text_poor")),
         u"processData bank new_investment is refused. exception_showclient_0: text_poor"_s},
        {Rules, false, record(u"exception_error_0"_s, Value::list({record(u"message"_s, u"No\ndata")})),
         u"getElement v_config_bank is refused. exception_error_0: No data"_s},
        {Rules, true, record(u"bank_0"_s, none), u"getElement v_config_bank: the answer has no row of this table"_s},
        {Order, true, none,
         u"processData bank new_investment is done, but neither rows nor news tell what it has changed"_s, AnyTime,
         SentAsOrder},
        {Login, true, none, u"The \"meta\" of an answer has no \"timestamp\", by which the client knows the time"_s,
         none},
        {Login, true, record(u"notification_0"_s, record(u"v_config_game"_s, none)),
         u"getData main: the key \"v_config_game\" ends without \"_\" and a number"_s},
    };
    for (const GivenAnswer& given : table)
        EXPECT_EQ(logged(given), u"Server: "_s + given.line);
    // A fault that every answer of its kind has is logged once.
    EXPECT_EQ(logged(*std::rbegin(table)), QString());

    const GivenAnswer correct[] = {
        {Rules, true, record(u"v_config_bank_0"_s, none), {}, record(u"microstamp"_s, 1.5)},
        {Order, true, none, {}},
        {Order, true, record(u"notification_0"_s, record(u"club_1"_s, none)), {}, AnyTime, SentAsOrder}};
    for (const GivenAnswer& given : correct)
        EXPECT_EQ(logged(given), QString());
}

// A server may repeat in its message what the client has sent. What looks like a token is struck out there, and columns
// such as the backtrace are not logged at all.
TEST(AnswerLog, KeepsSecretsToItself)
{
    const Value exception =
        Value::record({{u"message"_s, u"No session 5e1fb0a7c2d94e31 of Ada"}, {u"backtrace"_s, u"login(kickoff)"}});
    EXPECT_EQ(logged({Login, false, record(u"exception_error_0"_s, exception), {}}),
              u"Server: getData main is refused. exception_error_0: No session … of Ada"_s);
}
