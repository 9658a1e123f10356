#pragma once

#include "gamehost/world/Ladder.h"
#include "gamehost/world/Rewards.h"
#include "gamehost/world/Tournament.h"
#include "runtime/value/Value.h"

class Honours;
class Leagues;
class Matches;
class News;
struct Call;

// Lets one manager play against another. He challenges somebody, is challenged, or searches for anybody who wants to
// play. Who wins several such matches in a row gets a cup; the gateway calls that a chain. One club in four refuses
// each challenge and one never answers, by their ids; the others accept within seconds.
//
// A row "torvel_1on1" is called an arrangement here: a challenge, and the match that comes of it.
class OneOnOne {
public:
    OneOnOne(const Host& host, Matches& matches, Leagues& leagues, const News& news, const Honours& honours);

    // Does what is due by now: answers to challenges, the end of searches, prizes, and a challenge to the player.
    void moveOn();
    // Called after the end of any match. If it was a one-on-one, its result counts for the ladder and the cup.
    void goOnAfter(const Value& match);
    // Challenges the player. Returns the challenge; undefined if he is busy.
    Value challengePlayer(const Value& rival);

private:
    // The state row has some columns twice: for a match that belongs to a cup the name ends with this suffix, for any
    // other it has none (""). Functions with a parameter `suffix` deal with one of the two.
    static constexpr Literal CUP = u"_cup";
    // Returns the suffix for the match that the call is about.
    static QString suffixOf(const Call& call);

    void sendChallenge(const Call& call, Answer& answer);
    void startSearch(const Call& call, Answer& answer);
    void cancelChallenge(const Call& call, Answer& answer);
    void cancelSearch(const Call& call, Answer& answer);
    void acceptChallenge(const Call& call, Answer& answer);
    void denyChallenge(const Call& call, Answer& answer);
    void startChain(const Call& call, Answer& answer);
    void cancelChain(const Call& call, Answer& answer);
    void answerState(const Call& call, Answer& answer) const;

    Value ownClub() const;
    // Returns the clubs that somebody plays who is not ignored.
    QList<Value> rivals() const;
    Value anyRival(quint32 seed) const;
    // Returns a rival who is about as strong as the own club.
    Value equalRival(quint32 seed) const;
    // Returns the arrangement that waits for its answer or its match; undefined if there is none.
    Value arrangementOf(const QString& suffix) const { return _state[u"running_torvel_1on1"_s + suffix]; }
    // Returns the search for an opponent; undefined if there is none.
    Value searchOf(const QString& suffix) const;
    bool isBusy() const;
    // Returns what the next match costs, in stars and in match points: the player pays either.
    Value nextCosts(const QString& suffix) const;
    // Takes the costs of that type, "stars" or "mp" (match points). Refuses the call when there is not enough.
    bool pay(Answer& answer, const Value& costs, const QString& type, int times = 1);
    // Pays back what the player has given for this challenge or search.
    void refund(const Value& entry);

    // Makes an arrangement: `first` challenges `second`. The type is "private", or "matchmaking" after a search.
    Value arrange(const Value& first, const Value& second, const QString& type, const Value& options);
    void startMatch(const QString& suffix, Value arrangement);
    // Makes the stronger team play no better than the weaker one. Tactics and tired legs count as ever.
    static void setHandicap(Value match, const Value& arrangement);
    // Notes in the arrangement that it counts for the player's cup, which he can't cancel from then on.
    void enterIntoCup(Value arrangement);
    // Ends both arrangement and search, and tells the client.
    void clear(const QString& suffix);
    // Removes the challenge that the player has received, and its news.
    void clearReceived();
    // Ends a search or a challenge when its time has come, by a match or without one.
    void endWhatIsDue(const QString& suffix);
    // Lets the rival answer the player's challenge, `waited` seconds after it was sent.
    void letRivalAnswer(const QString& suffix, const Value& challenge, double waited);
    // Lets somebody challenge the player once an hour, unless that would disturb him.
    void letRivalChallenge();
    // Counts a match for the cup. Who loses one is out.
    void finishRound(Value chain, bool isWon);
    // Tells the client the state of the one-on-ones.
    void pushState();
    // Gives the player a pack for having won more matches in a day than anybody else.
    void rewardDay() const;
    void tellNews(const QString& name, const Value& arrangement);

    // Notes in the special cup which team the player has picked to win the match.
    void addPick(Value chain, Value match, const Value& team);
    // Looks at each pick when its match begins, and when it is over. Returns whether one of them has changed.
    bool settlePicks();
    void rewardPick(const Value& pick, const QString& matchType);
    // Returns which of its type's cups this is, by the number of its rounds.
    int tierOf(const Value& chain) const;

    Host _host;
    Matches& _matches;
    const News& _news;
    const Honours& _honours;
    Rewards _rewards;
    Ladder _ladder;
    // The state row, in which the client reads how the player's one-on-ones and cups stand.
    Value _state;
    Tournament _tournament;
    // In a special cup the player picks the winner of a match of the nations' tournament. These are the special cups
    // whose match is not over.
    QList<Value> _picks;
    // When the world last moved on, and from when on somebody may challenge the player.
    double _lastMoved;
    double _nextChallenge;
};
