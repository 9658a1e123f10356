#pragma once

#include <QHash>
#include <QMap>
#include <QString>

// The texts of the game. Every feature brings a file of its own; together they are the language file. A folder beside the English
// files, named by a language, has the texts that have been translated.
class Texts {
public:
    explicit Texts(const QString& folder);

    QString text(const QString& key) const { return _english.value(key); }
    const QMap<QString, QString>& all() const { return _english; }
    // Of a code such as "en_US".
    QByteArray languageFile(const QString& lcode) const;

private:
    using Language = QMap<QString, QString>;
    static Language read(const QString& folder);

    Language _english;
    QHash<QString, Language> _translated;
};
