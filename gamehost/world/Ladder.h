#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

#include <QHash>

class Answer;
class Leagues;
struct Call;

// Returns the points that a one-on-one brings to a club that has won it by so many goals; below 0 it has lost.
int ladderPoints(int lead);

// Ranks the player and the managers of the international leagues ("INT") by their points from one-on-ones: those of this
// week, of this season, or of all time. How often the others play, and how well, follows from their clubs' ids.
class Ladder {
public:
    Ladder(const Host& host, Leagues& leagues);

    // Begins the counting of another day, week or season when it is time. Returns whether the player won more matches
    // than anybody else on the day that has just ended.
    bool moveOn();
    // Counts another match of the player's club, which has won it by so many goals.
    void count(int lead) const;
    // Counts a cup that the player's club has won; tier 0 is the shortest one.
    void countCup(int tier) const;

private:
    void answer(const Call& call, Answer& answer);
    // A period is "day", "weekly", "season" or "alltime". Figures are the numbers of matches, victories and so on.

    // Returns the managers, the best first, each with his place now and at midnight.
    QList<Value> ranks(const QString& period);
    QList<Value> ranksAt(double time, const QString& period);
    // Returns what a club has achieved since the period began.
    Value figuresOf(quint32 club, double time, const QString& period) const;
    Value ownFigures(double time, const QString& period) const;
    double startOf(const QString& period) const;
    bool isBestOfDay() const;

    Host _host;
    Leagues& _leagues;
    // When the host started. The figures from before are made up.
    const double _hostStart;
    // When a period began, and what the player's club had achieved in all by then.
    struct Start {
        double time = 0;
        Value figures;
    };
    // The starts of this day, week and season.
    QHash<QString, Start> _starts;
};
