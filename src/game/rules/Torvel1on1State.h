#pragma once

#include "runtime/base/Object.h"

class Data_torvel_1on1;
class Data_torvel_1on1_chain;
class Data_torvel_1on1_matchmaking;
class Data_v_torvel1on1;

// How things stand in the one-on-one mode. The club can play single matches there, and the rounds of a cup, which the
// server calls a chain. These are its two contests, each with a state of its own. All who show the mode ask here, so
// that they agree at every moment. GameNotificationEventVirtualTorvel1on1 tells of each change.
class Torvel1on1State {
public:
    // Adhoc stands for the single matches.
    enum Contest { Adhoc, Cup };
    enum State {
        // One of the two managers has not answered a challenge yet.
        Challenge,
        // A match is agreed on. Its clock tells whether it has begun.
        Match,
        Searching,
        // The next opponent is to be chosen.
        BetweenRounds,
        // Nothing runs, but there was a match.
        Played,
        Free,
    };

    // Reads the state of the own club. Everything is free while nothing is known.
    Torvel1on1State();
    explicit Torvel1on1State(const Ref<Data_v_torvel1on1>& row) : _row(row) {}

    State state(Contest contest) const;
    // Returns the match of the contest, or the challenge from which it may come; nullptr for none.
    Ref<Data_torvel_1on1> arrangement(Contest contest) const;
    // Returns the challenge that waits for an answer; nullptr for none.
    Ref<Data_torvel_1on1> challenge(Contest contest) const;
    // Returns the contest's last match or challenge that is over; nullptr for none.
    Ref<Data_torvel_1on1> lastArrangement(Contest contest) const;
    // Returns the entry of the queue in which the club waits for an opponent; nullptr for none.
    Ref<Data_torvel_1on1_matchmaking> queueEntry(Contest contest) const;
    // Returns the cup that is played, or the last one.
    Ref<Data_torvel_1on1_chain> chain() const;
    bool hasActiveChain() const;
    // Whether a cup of the type is played, "standard" or "special".
    bool hasActiveChain(const QString& sType) const { return hasActiveChain() && isChainOf(sType); }
    // Whether the cup that is played, or the last one, is of the type.
    bool isChainOf(const QString& sType) const;

    // Whether the contest is in use. One contest waits while the other plays.
    bool isBusy(Contest contest) const { return arrangement(contest) || queueEntry(contest); }
    bool isBusy() const { return isBusy(Adhoc) || isBusy(Cup); }
    // Whether another manager has challenged the player and waits for an answer.
    bool isChallenged(Contest contest) const;
    // Whether the player can cancel his search, or his own challenge.
    bool mayCancel(Contest contest) const;

    const Ref<Data_v_torvel1on1>& row() const { return _row; }

private:
    Ref<Data_v_torvel1on1> _row;
};
