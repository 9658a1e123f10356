#include "gamehost/KnownCalls.h"

#include "gamehost/HostFiles.h"
#include "runtime/base/Error.h"

#include <QFile>

#include <algorithm>

namespace {

// Returns the letter by which the file "calls" names the value's type.
QChar typeOf(const Value& value)
{
    if (value.isUndefined())
        return u'u';
    if (value.isNone())
        return u'n';
    return value.isText() ? u't' : value.isList() ? u'l' : value.isRecord() ? u'o' : value.isNumber() ? u'i' : u'b';
}

} // namespace

KnownCalls& KnownCalls::ofClient()
{
    static KnownCalls calls;
    return calls;
}

KnownCalls::KnownCalls()
{
    QFile file(hostFiles(u"calls"_s));
    if (!file.open(QFile::ReadOnly))
        throw Error(u"Nothing can be read from "_s + file.fileName());
    for (const QString& line : QString::fromUtf8(file.readAll()).split(u'\n', Qt::SkipEmptyParts)) {
        if (!line.startsWith(u'#'))
            _listed.insert(line.section(u'|', 0, 0).trimmed(), line.section(u'|', 1).split(u' ', Qt::SkipEmptyParts));
    }
}

bool KnownCalls::isOfTest(const QString& name) const
{
    return std::ranges::any_of(_ofTests, [&](const QString& words) { return isCalled(name, words); });
}

bool KnownCalls::has(const QString& name) const { return _listed.contains(name) || isOfTest(name); }

QStringList KnownCalls::faultsOf(const Call& call) const
{
    if (isOfTest(call.name()))
        return {};
    QStringList faults;
    if (std::ranges::any_of(call.arguments, &Value::isUndefined))
        faults.append(u"has an undefined argument"_s);
    QStringList given = call.parameters.keys();
    for (const QString& listed : _listed[call.name()]) {
        const QString name = listed.section(u':', 0, 0), types = listed.section(u':', 1);
        if (!given.removeOne(name)) {
            if (!types.endsWith(u'?'))
                faults.append(u"lacks "_s + name);
        } else if (!types.contains(typeOf(call.parameters[name]))) {
            faults.append(u"has another type of "_s + name);
        }
    }
    for (const QString& name : std::as_const(given))
        faults.append(u"has "_s + name + u" besides"_s);
    return faults;
}
