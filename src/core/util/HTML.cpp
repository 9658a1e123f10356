#include "core/util/HTML.h"

#include "runtime/text/Letters.h"

#include <QRegularExpression>
#include <QUrl>

QString HTML::strong(const QString& sText) { return u"<strong>"_s + sText + u"</strong>"_s; }
QString HTML::u(const QString& sText) { return u"<u>"_s + sText + u"</u>"_s; }
QString HTML::color(const QString& sText, quint32 nColor)
{
    return u"<color \"%1\">"_s.arg(nColor) + sText + u"</color>"_s;
}
QString HTML::size(const QString& sText, int nSize) { return u"<size \"%1\">"_s.arg(nSize) + sText + u"</size>"_s; }

QString HTML::withoutTags(const QString& sText)
{
    static const QRegularExpression tag(u"<[^>]*>"_s);
    return QString(sText).remove(tag);
}

QString HTML::convertsHtmlToCustomTags(const QString& sText)
{
    struct Rule {
        QRegularExpression html;
        QString markup;
    };
    static const Rule Rules[] = {
        {QRegularExpression(uR"-(<font size="([^"]*)" color="([^"]*)">(.*?)</font>)-"_s),
         uR"-(<size "\1"><color "\2">\3</color></size>)-"_s},
        {QRegularExpression(uR"-(<font size="([^"]*)">(.*?)</font>)-"_s), uR"-(<size "\1">\2</size>)-"_s},
        {QRegularExpression(uR"-(<font color="([^"]*)">(.*?)</font>)-"_s), uR"-(<color "\1">\2</color>)-"_s},
    };
    // The texts have a blank behind each address, also without further attributes. What is written otherwise is no
    // link.
    static const QRegularExpression anchor(uR"-(<a href="([^"]*)" .*?>(.*?)</a>)-"_s);
    QString text = sText;
    if (!text.contains(u'<'))
        return text;
    for (const Rule& rule : Rules)
        text.replace(rule.html, rule.markup);
    for (QRegularExpressionMatch match; (match = anchor.match(text)).hasMatch();)
        text.replace(
            match.capturedStart(), match.capturedLength(),
            u"<link Object{href:"_s + linkAddress(match.captured(1)) + u"}>"_s + match.captured(2) + u"</link>"_s);
    return text.replace(u"<b>"_s, u"<strong>"_s).replace(u"</b>"_s, u"</strong>"_s);
}

QString linkAddress(const QString& sAddress)
{
    return QString::fromLatin1(QUrl::toPercentEncoding(sAddress, ":/?#[]@!$&'()*+;=%"));
}

QString literal(const QString& text) { return Letters::isolated(escaped(text)); }

QString escaped(const QString& text)
{
    // An invisible sign. Behind a "<", "/" or "\" it keeps a tag, a "/-" or a "\n" from being read as one.
    constexpr QChar WordJoiner(0x2060);
    QString result;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar letter = text[i], next = i + 1 < text.size() ? text[i + 1] : QChar();
        const bool isFeed = letter == u'\n' || letter == u'\r' || letter == QChar::LineSeparator;
        result += isFeed ? QChar(u' ') : letter;
        if (letter == u'<' || (letter == u'/' && next == u'-') || (letter == u'\\' && next == u'n'))
            result += WordJoiner;
    }
    return result;
}

QString inOneLine(QString text) { return text.replace(u'\n', u' '); }

QString gameText(QString text)
{
    if (text.contains(u"/-")) {
        QString shown;
        // Removes each "/-", and also those that only come about by the removal.
        for (const QChar letter : text) {
            if (letter == u'-' && shown.endsWith(u'/'))
                shown.chop(1);
            else
                shown += letter;
        }
        text = shown;
    }
    return text.replace(u"\\n"_s, QString(QChar::LineSeparator)).replace(u'\n', QChar::LineSeparator);
}

Value markup(const QString& text) { return Value::record({{u"markup"_s, text}}); }

static QString describe(const Value& value, int depth)
{
    // Values from outside may be nested without end.
    constexpr int MaxDepth = 64;
    if (depth > MaxDepth)
        return u"..."_s;
    if (value.isNone())
        return u"null"_s;
    if (!value.isList() && !value.isRecord())
        return value.toText();

    QList<QString> members;
    if (value.isList()) {
        for (qsizetype i = 0; i < value.size(); ++i)
            members.append(u"%1: "_s.arg(i) + describe(value.at(i), depth + 1));
        return u"Array[ "_s + members.join(u", "_s) + u" ]"_s;
    }
    for (const auto& [name, member] : value.members())
        members.append(name + u": "_s + describe(member, depth + 1));
    return members.isEmpty() ? u"Object }"_s : u"Object{ "_s + members.join(u", "_s) + u" }"_s;
}

QString objToStr(const Value& value) { return describe(value, 0); }
