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
    QString text(const QString& key, const QString& lcode) const
    {
        return translationOf(lcode).value(key, _english.value(key));
    }
    const QMap<QString, QString>& all() const { return _english; }
    // Returns what stands in a row for a text, since players read it in different languages: the text's key, behind a
    // mark that nobody types.
    static QString placeholder(const QString& key);
    // Returns the answer with texts of that language in place of all placeholders.
    Value withTexts(const Value& answer, const QString& lcode) const;
    // Returns all texts of the language, as a form with a field for each.
    QByteArray languageFile(const QString& lcode) const;

private:
    using Language = QMap<QString, QString>;
    static Language read(const QString& folder);
    // Returns the texts that have been translated into the language.
    Language translationOf(const QString& lcode) const { return _translated.value(lcode.section(u'_', 0, 0)); }

    Language _english;
    QHash<QString, Language> _translated;
};
