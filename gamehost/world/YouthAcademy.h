#pragma once

#include "gamehost/world/Deck.h"
#include "gamehost/world/Host.h"
#include "gamehost/world/Purse.h"
#include "gamehost/world/Rewards.h"
#include "gamehost/world/YouthPlayers.h"

class Squads;
class YouthLeagues;
struct Call;

// Where the club's youth players are scouted, observed, lined up and promoted. Scouts suggest them, the player recruits
// those whom he likes, and each day of observation finds out more about one.
class YouthAcademy {
public:
    // Makes the club's first youth players and the candidates, and answers the client's calls about them from now on.
    YouthAcademy(const Host& host, Squads& squads, YouthLeagues& leagues);

    // Ends all observations, for a manager who begins anew.
    void endObservations();
    // Lets all happen that has become due since the last call, and tells the client what to read anew.
    void moveOn();
    // Called at midnight. Returns what the youth has gained by the day's training.
    Value train() { return _players.train(); }

private:
    void makeFirstPlayers();
    void makeFormations();
    // Lets observations find out more, and the scouts go out again.
    void beginDay();
    // Gives the club as many slots for observing as its building and a membership bring.
    void updateSlots();
    // Tells the client to read the youth players anew.
    void outdatePlayers(const QString& reason) const;
    int buildingLevel() const;
    bool isPremium() const;
    // Writes the next match and the valid upgrades into the youth's configuration, and returns that for the client.
    Value updateConfig();

    // Ends the observation of a youth player who leaves. The best of the others in his position takes his place in the
    // line-up.
    void replace(Value player, Answer& answer);

    void answerPlayers(const Call& call, Answer& answer);
    void scoutPlayer(const Call& call, Answer& answer);
    void rejectPlayer(const Call& call, Answer& answer);
    void recruitPlayer(const Call& call, Answer& answer);
    void promotePlayer(const Call& call, Answer& answer);
    void setNote(const Call& call, Answer& answer);
    // Begins or ends an observation, or lets two youth players change their slots.
    void setObserved(const Call& call, Answer& answer);
    // Returns the number of the first slot in which nobody is observed; 0 if there is none.
    int freeSlot(bool isPremium) const;
    void answerLineUps(Answer& answer);
    void saveLineUp(const Call& call, Answer& answer);
    // Returns a line-up in that formation, with the best youth player for each place.
    Value bestLineUp(const Value& formation) const;

    Host _host;
    Squads& _squads;
    YouthPlayers _players;
    YouthLeagues& _leagues;
    Deck _deck;
    Purse _purse;
    Rewards _rewards;
    // The day, the building's level and the membership when the world moved on last.
    qint64 _lastDay = 0;
    int _lastLevel = 0;
    bool _wasPremium = false;
    // The kick-off of the next match, as the client knows it. 0 for none, and also once that match has begun and the
    // client was told to ask again.
    double _toldMatchTime = 0;
};
