#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

#include <QSet>

// Keeps the footballers of all clubs. Only those whom somebody must know by name stand in the row files.
class Squads {
public:
    explicit Squads(const Ground& ground) : _ground(ground) {}

    // Returns the club's footballers: 25, whom it signs when somebody first asks for them.
    QList<Value> of(const Value& club);

    // Returns how many more footballers the club may sign. Each auction that it leads may bring one.
    int room(const Value& club);
    // Returns the auctions in which the club's bid is the highest.
    QList<Value> led(const Value& club) const;
    // Returns whether the footballer's club could go on playing without him: with others of its own, who stay when
    // borrowed ones go home, and a keeper among them.
    bool canSpare(const Value& player);
    // Returns a number that nobody there wears.
    int freeNumber(const Value& club);

    // Clears the figures of the last season.
    void beginSeason() const;
    // Makes the own club as strong as its best footballers, wherever its strength is shown.
    void moveOn();
    // Makes the footballer a little better at "def", "off" …, and stronger when he plays there.
    void improve(Value player, const QString& skill) const;
    // Sends the client all own footballers.
    void tellOfOwn();
    // Returns the wages that a footballer wants: more for a longer contract.
    static Value offersOf(double strength);
    // Lets the footballer go to some other club.
    void leave(Value player) const;
    // Sells the footballer to another club, and returns what that pays.
    double sell(const Value& player) const;

    // Returns a new footballer of the club, for the caller to add to the rows. The seed decides all else about him.
    Value newPlayer(const Value& club, const QString& position, double strength, int number, quint32 seed) const;

private:
    void complete(const Value& club);

    Ground _ground;
    QSet<quint32> _complete;
    // The strengths of the own footballers at the last look, the best first.
    QList<double> _strengths;
};
