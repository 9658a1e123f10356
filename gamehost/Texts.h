#pragma once

#include "runtime/value/Value.h"

#include <QHash>
#include <QMap>
#include <QString>

// The texts of the game. Every feature brings a file of its own; together they are the language file. A folder beside
// the English files, named by a language, has the texts that have been translated.
class Texts {
public:
    explicit Texts(const QString& folder);

    // Returns the text in the language of a code such as "de_DE", or else in English.
    QString text(const QString& key, const QString& lcode) const { return of(lcode).value(key, _english.value(key)); }
    const QMap<QString, QString>& all() const { return _english; }
    // Returns what a row has in place of a text, since players may read it in different languages: the text's key,
    // behind a mark that nobody types.
    static QString inRow(const QString& key);
    // Returns a copy of the answer in which words of that language take the place of such keys.
    Value inWords(const Value& answer, const QString& lcode) const;
    QByteArray languageFile(const QString& lcode) const;

private:
    using Language = QMap<QString, QString>;
    static Language read(const QString& folder);
    // Returns all that has been translated into the language.
    Language of(const QString& lcode) const { return _translated.value(lcode.section(u'_', 0, 0)); }

    Language _english;
    QHash<QString, Language> _translated;
};
