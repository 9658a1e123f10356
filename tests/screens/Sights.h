#pragma once

#include "support/Driver.h"

#include <QHash>
#include <QSet>

#include <typeindex>

// What there is to see in the game, by the classes that the client's headers declare: screens, windows and bubbles.
// Each that is met for the first time leaves its picture at that size. The pictures stay, so that one run goes on where
// another one ended.
class Sights {
public:
    explicit Sights(Driver& driver);

    void look();
    // Returns the classes that nobody has met at any size.
    QStringList missing() const;
    // How many classes of elements were met in this run, of how many.
    QString summary() const;

private:
    QString fileOf(const QString& sight) const;
    bool isSight(QString name) const;

    Driver& _driver;
    // Of each element the class from which it derives.
    QHash<QString, QString> _bases;
    QSet<std::type_index> _known;
    QSet<QString> _met;
};
