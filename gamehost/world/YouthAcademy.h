#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"
#include "gamehost/world/YouthPlayers.h"

class Squads;
class YouthLeagues;
struct Call;

// Where the club's youth is scouted, observed and lined up.
class YouthAcademy {
public:
    YouthAcademy(const Ground& ground, Squads& squads, YouthLeagues& leagues);

    // Ends all observations, since the club has just begun.
    void endObservations();
    // Lets each new day's observations find out more, and the scouts go out again.
    void moveOn();
    // Called at midnight. Returns the results of the day's training.
    Value train() { return _players.train(); }

private:
    void beginDay();
    int buildingLevel() const;
    bool isPremium() const;
    // Returns the youth's configuration, with the next match and the valid upgrades.
    Value config();

    // Frees the places in which a youth player who leaves was observed and lined up.
    void takeLeave(Value player, Answer& answer);

    void answerPlayers(const Call& call, Answer& answer);
    void scout(const Call& call, Answer& answer);
    void removeScouted(const Call& call, Answer& answer);
    void recruit(const Call& call, Answer& answer);
    void note(const Call& call, Answer& answer);
    void observe(const Call& call, Answer& answer);
    void answerLineUps(Answer& answer);
    void saveLineUp(const Call& call, Answer& answer);
    // Returns a line-up of that type, with the best youth player for each place.
    Value lineUp(const Value& type) const;

    Ground _ground;
    YouthPlayers _players;
    YouthLeagues& _leagues;
    Deck _deck;
    Purse _purse;
    qint64 _day = 0;
    int _level = 0;
    // Whether the manager is a member, and has a slot more.
    bool _isPremium = false;
    // When the next match was, at the last look; 0 for none.
    double _nextMatch = 0;
};
