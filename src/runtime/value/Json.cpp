/*
 * Turns the tree that Qt's JSON parser builds into script values. readJsonFile() opens and parses
 * the file, and throws with its path if either step fails; toValue() then converts the root and
 * calls itself for nested items and members.
 */
#include "runtime/value/Json.h"

#include "runtime/base/Error.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

namespace {

Value toValue(const QJsonValue& json)
{
    switch (json.type()) {
    case QJsonValue::Bool:
        return json.toBool();
    case QJsonValue::Double: {
        // Whole numbers that fit become integers.
        const double number = json.toDouble();
        // wrapInt() drops fractions and wraps at 32 bits, so only a number it leaves alone passes:
        // 3.0 becomes the integer 3, while 3.5 and 4294967297, which wraps to 1, stay doubles.
        return number == wrapInt(number) ? Value(wrapInt(number)) : Value(number);
    }
    case QJsonValue::String:
        return json.toString();
    case QJsonValue::Array: {
        Value list = Value::list();
        for (const QJsonValue& item : json.toArray())
            list.append(toValue(item));
        return list;
    }
    case QJsonValue::Object: {
        Value record = Value::record();
        const QJsonObject object = json.toObject();
        for (auto member = object.begin(); member != object.end(); ++member)
            record.set(member.key(), toValue(member.value()));
        return record;
    }
    default:
        return nullptr;
    }
}

} // namespace

Value readJsonFile(const QString& path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        throw Error(path + u": "_s + file.errorString());
    QJsonParseError fault;
    const QJsonDocument document = QJsonDocument::fromJson(file.readAll(), &fault);
    if (document.isNull())
        throw Error(path + u": "_s + fault.errorString() + u" at byte "_s + QString::number(fault.offset));
    return toValue(document.isArray() ? QJsonValue(document.array()) : QJsonValue(document.object()));
}
