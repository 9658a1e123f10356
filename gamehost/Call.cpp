#include "gamehost/Call.h"

#include "gamehost/Rows.h"
#include "gamehost/Texts.h"

#include <cmath>

namespace {

constexpr Literal REFUSAL = u"exception_showclient";

// Names each row by its table and a number. The numbers have leading zeros, since the client sorts the names as texts.
Value numbered(const std::map<QString, QList<Value>>& tables)
{
    Value rows = Value::record();
    int number = 0;
    for (const auto& [table, all] : tables) {
        for (const Value& row : all)
            rows.set(table + u'_' + QString::number(number++).rightJustified(5, u'0'), row);
    }
    return rows;
}

} // namespace

Call::Call(const QString& operation, const QList<Value>& signatureAndArguments)
    : operation(operation),
      signature(signatureAndArguments.value(0).toText()),
      arguments(signatureAndArguments.mid(1)),
      context(arguments.value(0).toText())
{
    if (operation == u"getInfo" || operation == u"processData") {
        action = arguments.value(1).toText();
        parameters = arguments.value(2);
    } else if (operation == u"getData") {
        parameters = arguments.value(1);
        action = parameters[u"action"_s].toText();
    } else if (operation == u"getElements") {
        parameters = arguments.value(2);
    } else if (operation == u"setElement") {
        action = arguments.value(2).toText();
        parameters = arguments.value(3);
    }
}

QString Call::name() const { return QString(operation + u' ' + context + u' ' + action).trimmed(); }

bool isCalled(const QString& name, const QString& words)
{
    return name.startsWith(words) && (name.size() == words.size() || name[words.size()] == u' ');
}

void Answer::add(const QString& table, const Value& row)
{
    if (!_withheld.contains(table))
        _rows[table].append(row);
}

void Answer::notify(const QString& table, const Value& row)
{
    if (!_withheld.contains(table))
        _notifications[table].append(row);
}

void Answer::completeChanges(const Rows& rows)
{
    for (auto& [table, changed] : _notifications) {
        const Value whole = rows.onlyRow(table);
        for (Value& row : changed) {
            if (!whole.isRecord() || looselyEqual(row, whole))
                continue;
            const Value columns = std::exchange(row, whole.copyOfMembers());
            setColumns(row, columns);
        }
    }
}

void Answer::refuse(const QString& code, const QString& failedAction)
{
    _ok = false;
    add(REFUSAL, Value::record({{u"code"_s, code}, {u"err_failed_action"_s, failedAction}}));
}

void Answer::explainRefusal(const Texts& texts, const QString& lcode)
{
    const auto refusals = _rows.find(REFUSAL);
    if (refusals == _rows.end())
        return;
    for (Value& row : refusals->second) {
        const QString code = row[u"code"_s].toText();
        if (row.has(u"err_message_full"_s))
            continue;
        row.set(u"err_message_full"_s, texts.text(code, lcode));
        // A refusal that only this host knows, and that names no field of a form, means nothing to any screen: the
        // client shall show it as a popup.
        const bool isOfHost = code.startsWith(u"text_host_") && row[u"err_failed_action"_s].toText().isEmpty();
        row.set(u"show_as_popup"_s, isOfHost);
        row.set(u"err_header"_s, isOfHost ? texts.text(u"text_host_refused"_s, lcode) : u""_s);
    }
}

void Answer::fail(const QString& exception, const QString& message)
{
    _ok = false;
    add(exception, Value::record({{u"message"_s, message}}));
}

Value Answer::toValue(double time) const
{
    Value payload = numbered(_rows);
    if (!_notifications.empty())
        payload.set(u"notification_0"_s, numbered(_notifications));
    Value allMeta = meta.deepCopy();
    allMeta.set(u"timestamp"_s, std::floor(time));
    allMeta.set(u"microstamp"_s, time);
    return Value::record({{u"ok"_s, _ok}, {u"meta"_s, allMeta}, {u"payload"_s, payload}});
}
