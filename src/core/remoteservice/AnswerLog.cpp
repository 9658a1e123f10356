/*
 * Writes to the server log what is odd about one answer of the gateway. logAnswer() names the call
 * by nameOf(), then reports at most one thing about its outcome, with reasonsIn() for the text of
 * a refusal. The checks of the time stamps and of the keys follow for every answer, refused or
 * not.
 */
#include "core/remoteservice/AnswerLog.h"

#include "core/remoteservice/DataParser.h"
#include "core/remoteservice/RPCRequest.h"
#include "core/remoteservice/RemoteService.h"
#include "runtime/net/ServerLog.h"

namespace {

// Names a call as docs/gateway.md does: "processData bank new_investment".
QString nameOf(const RPCRequest& request)
{
    // The action stands at a place that depends on the operation, and stays empty for the others.
    // value() gives a default Value for a place past the end, so a call with few arguments gets a
    // name too.
    const QList<Value>& arguments = request.aArguments();
    const QString& operation = request.sCommand();
    Value action;
    if (operation == RemoteService::GET_INFO || operation == RemoteService::PROCESS_DATA)
        action = arguments.value(1);
    else if (operation == RemoteService::GET_DATA)
        action = arguments.value(1)[u"action"_s];
    else if (operation == RemoteService::SET_ELEMENT)
        action = arguments.value(2);
    return QString(operation + u' ' + arguments.value(0).toText() + u' ' + action.toText()).trimmed();
}

// Returns the reasons that the rows give for a refusal, such as "exception_error_0: No database".
QString reasonsIn(const Value& payload)
{
    QStringList reasons;
    for (const auto& [key, rows] : payload.members()) {
        if (!key.startsWith(u"exception"))
            continue;
        // Of a list only the first row is read. Code 5 and message "No database" under
        // "exception_error_0" give "exception_error_0: 5, No database"; columns without text are
        // left out.
        const Value row = rows.isList() ? rows.at(0) : rows;
        QStringList words;
        for (const QString& column : {u"code"_s, u"message"_s, u"err_message_full"_s}) {
            if (const QString text = row[column].toText(); !text.isEmpty())
                words.append(text);
        }
        reasons.append(key + u": "_s + words.join(u", "_s));
    }
    return reasons.join(u"; "_s);
}

// Logs the keys that are not made of a table, an underscore and a number.
void logKeys(const QString& call, const Value& rows)
{
    for (const QString& key : rows.keys()) {
        bool isNumbered = false;
        // For "club_12" this reads "12". Without an underscore lastIndexOf() gives -1 and the
        // whole key is read, so a bare "12" passes as a number; the test for the underscore below
        // catches it.
        key.sliced(key.lastIndexOf(u'_') + 1).toUInt(&isNumbered);
        if (!isNumbered || !key.contains(u'_'))
            ServerLog::tellOnce(u"%1: the key \"%2\" ends without \"_\" and a number"_s.arg(call, key));
        // A piece of news holds rows of its own.
        if (DataParser::typeOf(key) == DataParser::NOTIFICATION)
            logKeys(call, rows[key]);
    }
}

} // namespace

void logAnswer(const RPCRequest& request, const Value& answer, bool isOrder)
{
    const QString call = nameOf(request);
    const Value payload = answer[u"payload"_s], meta = answer[u"meta"_s];
    const QStringList keys = payload.keys();
    // The missing "ok" is tested before its value, or such an answer would be logged as a plain
    // refusal.
    if (!answer.has(u"ok"_s))
        ServerLog::tell(call + u": the answer has no \"ok\", and counts as a refusal"_s);
    else if (!answer[u"ok"_s].toBool())
        ServerLog::tell(call + u" is refused. "_s +
                        (keys.isEmpty() ? u"No exception in the payload says why"_s : reasonsIn(payload)));
    else if (request.sCommand() == RemoteService::GET_ELEMENT &&
             std::ranges::find(keys, request.aArguments()[0].toText(), &DataParser::typeOf) == keys.end())
        ServerLog::tell(call + u": the answer has no row of this table"_s);
    else if (isOrder && keys.isEmpty())
        ServerLog::tell(call + u" is done, but neither rows nor news tell what it has changed"_s);
    if (!meta[u"timestamp"_s].toBool() && !meta[u"microstamp"_s].toBool())
        ServerLog::tellOnce(u"The \"meta\" of an answer has no \"timestamp\", by which the client knows the time"_s);
    logKeys(call, payload);
}
