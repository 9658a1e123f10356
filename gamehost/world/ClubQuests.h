#pragma once

#include "gamehost/world/Rewards.h"

class LoginRewards;
class News;
struct Call;

// Asks the player's club to do things. A new player is led through the game, one stage after another: the next quests
// come when he has the rewards of the last ones.
class ClubQuests {
public:
    ClubQuests(const Ground& ground, LoginRewards& loginRewards, const News& news);

    // Starts with the first lesson.
    void beginTutorial();
    // Ends quests that are done. What the club did before it was asked counts too.
    void moveOn();
    // Reminds a manager who has not named his club on his first day.
    void beginDay();

private:
    void view(const Call& call, Answer& answer);
    void reward(const Call& call, Answer& answer);
    void passTask(const Call& call, Answer& answer);
    void resetLineUp(const Call& call, Answer& answer);

    void begin(const Value& kind);
    // Begins the tutorial's next stage, if no quest is left of the last one.
    void goOn();
    // Whether only the last step of a quest is left, and that is done already.
    bool isDoneAlready(const Value& quest) const;
    bool isTrained(const Value& program) const;
    void supply(Answer& answer);
    void priceName() const;
    // Notes how far the quest has come, after one of its tasks has changed.
    void update(Value quest) const;
    // Puts all quests into the one row that the client reads, and returns it.
    Value list() const;
    void tell(Answer& answer);

    Ground _ground;
    Deck _deck;
    Rewards _rewards;
    LoginRewards& _loginRewards;
    const News& _news;
    const Value _priceOfName;
    // The club's name when the tutorial began.
    QString _firstName;
    // The stage of the tutorial; -1 while nobody is led.
    int _stage = -1;
    bool _isReminded = false;
};
