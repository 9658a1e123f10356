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
QString withoutSecrets(const QString& text)
{
    // Finds each run of such signs once, since whole pages may come here.
    static const QRegularExpression run(u"[A-Za-z0-9+=]{16,}"_s), digit(u"[0-9]"_s), letter(u"[A-Za-z]"_s);
    QString result;
    qsizetype copied = 0;
    for (auto runs = run.globalMatch(text); runs.hasNext();) {
        const QRegularExpressionMatch match = runs.next();
        const QString signs = match.captured();
        if (!signs.contains(digit) || !signs.contains(letter))
            continue;
        result += QStringView(text).sliced(copied, match.capturedStart() - copied);
        result += u'…';
        copied = match.capturedEnd();
    }
    result += QStringView(text).sliced(copied);
    return result;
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
