#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class Leagues;
struct Call;

// Ranks the managers by the one-on-ones that they have won, ever, in this season or this week. How often the others
// play, and how well, follows from their clubs' ids.
class Ladder {
public:
    Ladder(const Ground& ground, Leagues& leagues);

    // Returns whether a day has ended on which the player has won more matches than anybody else.
    bool moveOn();
    // Counts another match of the player's club.
    void count(bool isWon, bool isDrawn) const;
    // Counts a cup that the player's club has won; tier 0 is the shortest one.
    void countCup(int tier) const;

private:
    void answer(const Call& call, Answer& answer);
    // Returns the managers, the best first, with the places that they had at midnight. The type is "weekly",
    // "season" or "alltime".
    QList<Value> ranks(const QString& type);
    QList<Value> ranksAt(double time, const QString& type);
    Value figuresOf(quint32 club, double time, const QString& type) const;
    Value ownFigures(double time, const QString& type) const;
    double startOf(const QString& type) const;
    bool isBestOfDay() const;

    Ground _ground;
    Leagues& _leagues;
    // When the host started. The figures from before are made up.
    const double _begun;
    // What the player's club had achieved when this day, week and season began.
    struct Past {
        double start = 0;
        Value figures;
    };
    QHash<QString, Past> _past;
};
