#include "runtime/net/ServerLog.h"

#include "runtime/base/Literal.h"
#include "runtime/base/PerRun.h"

#include <QRegularExpression>
#include <QSet>

namespace {

constexpr qsizetype LongestLine = 400;

PerRun<QSet<QString>> told;

// Replaces signs by which a text from outside could begin a line of its own or command the console.
QString printable(QString text)
{
    for (QChar& unit : text) {
        if (!unit.isPrint() && !unit.isSurrogate())
            unit = u' ';
    }
    return text;
}

// Strikes out what may be a secret: long and with digits among letters, as no word and no name is.
QString withoutSecrets(QString text)
{
    static const QRegularExpression secret(u"(?=[A-Za-z+=]*[0-9])(?=[0-9+=]*[A-Za-z])[A-Za-z0-9+=]{16,}"_s);
    return text.replace(secret, u"…"_s);
}

} // namespace

void ServerLog::tell(const QString& line)
{
    qWarning("Server: %s", qUtf8Printable(withoutSecrets(printable(line)).left(LongestLine)));
}

void ServerLog::tellOnce(const QString& line)
{
    if (told->contains(line))
        return;
    told.change().insert(line);
    tell(line);
}
