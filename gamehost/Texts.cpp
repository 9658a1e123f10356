#include "gamehost/Texts.h"

#include "runtime/value/Json.h"

#include <QDir>
#include <QUrl>

namespace {

constexpr QChar MARK = u'\uE000';

bool hasPlaceholders(const Value& answer)
{
    if (answer.isText())
        return answer.toText().startsWith(MARK);
    for (const auto& [name, member] : answer.members()) {
        if (hasPlaceholders(member))
            return true;
    }
    return std::ranges::any_of(answer.items(), hasPlaceholders);
}

} // namespace

Texts::Texts(const QString& folder) : _english(read(folder))
{
    for (const QString& language : QDir(folder).entryList(QDir::Dirs | QDir::NoDotAndDotDot))
        _translated.insert(language, read(folder + u'/' + language));
}

QString Texts::placeholder(const QString& key) { return MARK + key; }

Texts::Language Texts::read(const QString& folder)
{
    Language texts;
    const QDir files(folder);
    for (const QString& name : files.entryList({u"*.json"_s}, QDir::Files)) {
        const Value file = readJsonFile(files.filePath(name));
        for (const Value::Member& entry : file.members())
            // A no-break space keeps a percent sign in the same line as its number.
            texts.insert(entry.first, entry.second.toText().replace(u" %"_s, u"\u00A0%"_s));
    }
    return texts;
}

Value Texts::withTexts(const Value& answer, const QString& lcode) const
{
    if (!hasPlaceholders(answer))
        return answer;
    if (answer.isText())
        return text(answer.toText().mid(1), lcode);
    Value told = answer.isList() ? Value::list() : Value::record();
    for (const Value& item : answer.items())
        told.append(withTexts(item, lcode));
    for (const auto& [name, member] : answer.members())
        told.set(name, withTexts(member, lcode));
    return told;
}

QByteArray Texts::languageFile(const QString& lcode) const
{
    Language texts = _english;
    texts.insert(translationOf(lcode));
    QByteArray form;
    for (const auto& [key, text] : texts.asKeyValueRange())
        form += (form.isEmpty() ? "" : "&") + QUrl::toPercentEncoding(key) + '=' + QUrl::toPercentEncoding(text);
    return form;
}
