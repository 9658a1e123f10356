#pragma once

#include "gamehost/world/Rewards.h"

struct Call;

// What the player's club is asked to do. A new player is led through the game, one stage after another: the next quests come when he
// has the rewards of the last ones.
class ClubQuests {
public:
    explicit ClubQuests(const Ground& ground);

    // From the first lesson.
    void beginTutorial();

private:
    void view(const Call& call, Answer& answer);
    void reward(const Call& call, Answer& answer);
    void passTask(const Call& call, Answer& answer);
    void resetLineUp(const Call& call, Answer& answer);

    void begin(const Value& kind);
    void goOn();
    void update(Value quest) const;
    // One row holds all of them.
    Value list() const;
    void tell(Answer& answer) const;

    Ground _ground;
    Rewards _rewards;
    // None while nobody is led.
    int _stage = -1;
};
