#pragma once

#include "gamehost/world/Ground.h"
#include "runtime/value/Value.h"

#include <QHash>

class Squads;

// The club's youth players and those whom its scouts suggest. What nobody has found out about them yet is sent as -1.
class YouthPlayers {
public:
    // The number of days on which an observation finds out more.
    static constexpr int ObservationDays = 13;

    YouthPlayers(const Ground& ground, Squads& squads) : _ground(ground), _squads(squads) {}

    // Returns those who play for the club.
    QList<Value> squad() const { return all(true); }
    // Returns those who wait to be scouted or taken.
    QList<Value> candidates() const { return all(false); }
    Value add(const QString& position, double strength);
    // Adds another one whom the scouts suggest.
    void suggest(const QString& position);
    // Finds a youth player for each position, every day. He takes the place of the first whom nobody wanted to see.
    void scout();
    // Writes into a youth player's row what has been found out about him, and -1 for all else.
    void reveal(Value player) const;
    // Lets some of the club's own grow stronger, and returns what the training report tells of it.
    Value train();

private:
    QList<Value> all(bool isRecruited) const;

    Ground _ground;
    Squads& _squads;
    // What the scouts don't know yet, by the youth player's id.
    QHash<quint32, Value> _secrets;
};
