#include "gamehost/Texts.h"

#include "runtime/value/Json.h"

#include <QDir>
#include <QUrl>

Texts::Texts(const QString& folder)
{
    const QDir files(folder);
    for (const QString& name : files.entryList({u"*.json"_s}, QDir::Files)) {
        const Value texts = readJsonFile(files.filePath(name));
        for (const Value::Member& entry : texts.members())
            _texts.insert(entry.first, entry.second.toText());
    }
}

QByteArray Texts::languageFile() const
{
    QByteArray form;
    for (const auto& [key, text] : _texts.asKeyValueRange())
        form += (form.isEmpty() ? "" : "&") + QUrl::toPercentEncoding(key) + '=' + QUrl::toPercentEncoding(text);
    return form;
}
