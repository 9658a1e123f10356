#pragma once

#include "gamehost/world/Host.h"
#include "runtime/value/Value.h"

#include <QHash>

class Squads;

// The club's own youth players, and the candidates whom its scouts suggest. The client gets their rows, where all that
// nobody has found out yet is -1.
class YouthPlayers {
public:
    // The number of days on which an observation finds out more.
    static constexpr int ObservationDays = 13;

    YouthPlayers(const Host& host, Squads& squads) : _host(host), _squads(squads) {}

    QList<Value> squad() const { return present(IsRecruited); }
    QList<Value> candidates() const { return present(!IsRecruited); }
    // Adds a youth player. His row still tells all about him: reveal() must follow.
    Value add(const QString& position, double strength);
    // Adds a candidate.
    void suggest(const QString& position);
    // Adds somebody to the squad, of whom nothing but his strength is known.
    void recruit(const QString& position);
    // Takes a youth player of the squad into the first team, and returns his row there.
    Value promote(Value player);
    // Called each day. In each position a new candidate takes the place of one whom the player has not had scouted.
    void renewCandidates();
    // Writes into a youth player's row what has been found out about him, and -1 for all else.
    void reveal(Value player) const;
    // Lets some of the club's own grow stronger, and returns what the training report tells of it.
    Value train();

private:
    static constexpr bool IsRecruited = true;
    // Adds a youth player as strong as chance has it. reveal() must follow.
    Value addAny(const QString& position);
    // Returns those who are still there, either the club's own or the candidates.
    QList<Value> present(bool isRecruited) const;

    Host _host;
    Squads& _squads;
    // What each youth player is really like, by his id.
    QHash<quint32, Value> _truths;
};
