#pragma once

#include <QMap>
#include <QString>

// The English texts of the game. Every feature brings a file of its own; together they are the language file.
class Texts {
public:
    explicit Texts(const QString& folder);

    QString text(const QString& key) const { return _texts.value(key); }
    const QMap<QString, QString>& all() const { return _texts; }
    QByteArray languageFile() const;

private:
    QMap<QString, QString> _texts;
};
