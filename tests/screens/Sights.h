#pragma once

#include "support/Driver.h"

#include <QHash>
#include <QSet>

#include <typeindex>

// What there is to see in the game, by the classes that the client's headers declare: screens, windows and bubbles.
// Each of them leaves its picture when it is met for the first time at a size of the screen. The pictures stay, so that
// one run goes on where another one ended.
class Sights {
public:
    explicit Sights(Driver& driver);

    // Notes what can be seen now, and takes the pictures that are still missing.
    void look();
    // Returns the classes that no run has met yet, at any size.
    QStringList missing() const;
    // Says how many of all classes of elements were met in this run.
    QString summary() const;

private:
    QString fileOf(const QString& sight) const;
    bool isSight(QString name) const;

    Driver& _driver;
    // The class from which each class of elements derives.
    QHash<QString, QString> _bases;
    // The classes of elements that were met in this run, and their names.
    QSet<std::type_index> _known;
    QSet<QString> _met;
};
