#include "gamehost/Texts.h"

#include "runtime/value/Json.h"

#include <QDir>
#include <QUrl>

Texts::Texts(const QString& folder) : _english(read(folder))
{
    for (const QString& language : QDir(folder).entryList(QDir::Dirs | QDir::NoDotAndDotDot))
        _translated.insert(language, read(folder + u'/' + language));
}

Texts::Language Texts::read(const QString& folder)
{
    Language texts;
    const QDir files(folder);
    for (const QString& name : files.entryList({u"*.json"_s}, QDir::Files)) {
        const Value file = readJsonFile(files.filePath(name));
        for (const Value::Member& entry : file.members())
            texts.insert(entry.first, entry.second.toText());
    }
    return texts;
}

QByteArray Texts::languageFile(const QString& lcode) const
{
    Language texts = _english;
    texts.insert(_translated.value(lcode.section(u'_', 0, 0)));
    QByteArray form;
    for (const auto& [key, text] : texts.asKeyValueRange())
        form += (form.isEmpty() ? "" : "&") + QUrl::toPercentEncoding(key) + '=' + QUrl::toPercentEncoding(text);
    return form;
}
