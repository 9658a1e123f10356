#pragma once

#include "gamehost/world/Rewards.h"

class LoginRewards;
class News;
struct Call;

// The quests, which ask the player's club to do things. They lead a new player through the game in stages: those of the
// next stage come when he has the rewards of the last ones.
class ClubQuests {
public:
    // Answers the calls about quests from now on.
    ClubQuests(const Host& host, LoginRewards& loginRewards, const News& news);

    // Begins with the first stage.
    void beginTutorial();
    // Ends quests that are done. What the club had done before it was asked counts too.
    void moveOn();
    // Reminds a manager who has not named his club on his first day.
    void beginDay();

private:
    void view(const Call& call, Answer& answer);
    void reward(const Call& call, Answer& answer);
    void passTask(const Call& call, Answer& answer);
    void resetLineUp(const Call& call, Answer& answer);

    // Adds a quest of this kind, a row of "quest".
    void begin(const Value& kind);
    // Begins the tutorial's next stage, unless a quest is left of the last one.
    void beginNextStage();
    // Whether only the last task of a quest is left, and the club has done already what that asks for.
    bool isDoneAlready(const Value& quest) const;
    // Whether the plan of the training has this program.
    bool isPlanned(const Value& program) const;
    // Gives the club what a task uses up, if it has none left: on his first day the manager may have opened all packs.
    void supplyNeeds(Answer& answer);
    // Makes another name free for a club that has never had one: it would cost nearly all of a new club's money.
    void setPriceOfName();
    // Notes how far the quest has come. Its last task is passed here if the club has done already what that asks for.
    void update(Value quest) const;
    // Writes all quests into the one row that the client reads, and returns it.
    Value updateList() const;
    // Answers with all quests, and with what their tasks use up.
    void tellAll(Answer& answer);

    Host _host;
    Deck _deck;
    Rewards _rewards;
    LoginRewards& _loginRewards;
    const News& _news;
    // What another name for the club costs from the second one on.
    const Value _priceOfName;
    // The club's name when the tutorial began. Empty once it has had another one.
    QString _firstName;
    // The tutorial's stage; NoStage before and after it.
    static constexpr int NoStage = -1;
    int _stage = NoStage;
    // Whether the manager has been told that he can name his club for nothing.
    bool _isReminded = false;
};
