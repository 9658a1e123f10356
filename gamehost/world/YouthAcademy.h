#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Ground.h"
#include "gamehost/world/Purse.h"

#include <QHash>

class Squads;
class YouthLeagues;
struct Call;

// The club's youth players and those whom its scouts suggest. What nobody has found out about them yet is sent as -1.
//
//     setElement "youthplayer", id, "promote"
//
// takes one who has been observed long enough into the first team.
class YouthAcademy {
public:
    YouthAcademy(const Ground& ground, Squads& squads, YouthLeagues& leagues);

    // Each day observation finds out more, and the scouts go out again.
    void moveOn();

private:
    void beginDay();
    int buildingLevel() const;
    bool isPremium() const;
    // With what changes elsewhere.
    Value config();

    void suggest(const QString& position);
    Value add(const QString& position, double strength);
    // Puts what is known of a player into his row.
    void reveal(Value player) const;
    QList<Value> players(bool isRecruited) const;

    void answerPlayers(const Call& call, Answer& answer);
    void scout(const Call& call, Answer& answer);
    void removeScouted(const Call& call, Answer& answer);
    void recruit(const Call& call, Answer& answer);
    void promote(const Call& call, Answer& answer);
    void note(const Call& call, Answer& answer);
    void observe(const Call& call, Answer& answer);
    void answerLineUps(Answer& answer);
    void saveLineUp(const Call& call, Answer& answer);
    // The best for every place.
    Value lineUp(const Value& type) const;

    Ground _ground;
    Squads& _squads;
    YouthLeagues& _leagues;
    Deck _deck;
    Purse _purse;
    // By id: all that there is to know.
    QHash<quint32, Value> _secrets;
    qint64 _day = 0;
    int _level = 0;
    // Members have a slot more.
    bool _isPremium = false;
    // When the next match was, at the last look; 0 for none.
    double _nextMatch = 0;
};
